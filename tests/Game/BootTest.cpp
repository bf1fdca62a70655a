#include <gtest/gtest.h>

#include "Application/Startup.h"
#include "Engine/Basics/Log.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "InterfaceAdapter/Startup.h"
#include "Presentation/UI/Screens/HomeScreen.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using Presentation::UI::HomeScreen;

class BootTest : public testing::Test {
protected:
    static void SetUpTestSuite() { RegisterComponentTypes(); }
    BootTest() {
        Application::Startup::Clear();
        loop.Add<PhysicsWorld>();
        loop.scenes.Load("Game", SceneLoading::Single).Forget();
    }
    ~BootTest() override { Application::Startup::Clear(); }

    TemporaryDataFolder folder;
    LogCapture log;
    MainLoop loop;
};

TEST_F(BootTest, EndsInTheHomeScreenFromWhichOneDrives) {
    loop.Run(0.1f, 0.01f);
    ASSERT_TRUE(loop.scenes.Active().Roots()[0]->Find("Splash"));
    loop.Run(3, 0.02f);
    for (const auto& line : log.Lines()) EXPECT_NE(line.level, LogLevel::Error) << line.text;
    auto& home = *Larkspur::Common::MvvmRepo::GetScreen<HomeScreen>();
    EXPECT_TRUE(home.IsShown() && home.Object().IsActive());
    EXPECT_FALSE(loop.scenes.Active().Roots()[0]->Find("Splash"));
    EXPECT_FALSE(loop.scenes.Active().Roots()[0]->Find("Runner"));

    home.playButton->onClick.Raise();
    loop.Run(5, 0.02f);
    EXPECT_TRUE(loop.scenes.Find("CrestlineScene"));
    EXPECT_FALSE(home.Object().IsActive());
}

TEST_F(BootTest, SaysSoWhenItFails) {
    Lifetime saboteur;
    InterfaceAdapter::Startup::onProgressChange.Subscribe(saboteur, [](float progress) {
        if (progress > 0.75f) throw std::runtime_error("a screen is broken");
    });
    loop.Run(5, 0.02f);
    EXPECT_TRUE(loop.IsQuitting());
    EXPECT_EQ(loop.Failure(), "a screen is broken");
    const auto failures = std::ranges::count_if(log.Lines(), [](const LogLine& line) { return line.text.starts_with("[GameRunner] Initialize failed: "); });
    EXPECT_EQ(failures, 1);
    EXPECT_FALSE(loop.scenes.Active().Roots()[0]->Find("Splash"));
}

}  // namespace
}  // namespace Larkspur::Game
