/*
 * Starts the whole game in a temporary data folder and follows it from the splash to the home
 * screen or the first road. Some tests store a save first and play a returning player; the others
 * start as a new one, with nothing stored, a damaged save or a folder that cannot be written. The
 * game moves only when the loop is stepped, but the disk works in real time and has to be waited
 * for separately. Objects are found by their path below the first root, screens and modals through
 * MvvmRepo.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "Engine/Basics/Log.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Text/Texts.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "InterfaceAdapter/Startup.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/Infrastructures/Startup.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Screens/SplashScreen.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using Presentation::UI::HomeScreen;

class BootTest : public testing::Test {
protected:
    // Scenes are built from registered component types, so this has to come before the first load.
    static void SetUpTestSuite() { RegisterComponentTypes(); }
    BootTest() {
        loop.Add<PhysicsWorld>();
        loop.Add<Input>();
    }
    // The save must be on the disk before the game looks for it; Start alone is the start of a new
    // player.
    void StartAgain() {
        StoreFirstSave();
        Start();
    }
    // The load goes on while the loop is stepped, so the scene is not complete when this returns.
    void Start() { loop.scenes.Load("Game", SceneLoading::Single).Forget(); }
    // Gives null for a path that is not there, which the tests use to see that the splash is gone.
    // The scene must have a root already.
    SceneObject* Find(const char* path) const { return loop.scenes.Active().Roots()[0]->Find(path); }
    // Closing happens here because the loop, the log and the folder still exist; members are
    // destroyed only after this body.
    ~BootTest() override { Close(); }

    // Declared first and so destroyed last: the loop and all that may still write go before the
    // folder does.
    TemporaryDataFolder folder;
    LogCapture log;
    MainLoop loop;
};

TEST_F(BootTest, EndsInTheHomeScreenFromWhichOneDrives) {
    StartAgain();
    loop.Run(0.1f, 0.01f);
    ASSERT_TRUE(Find("Splash"));
    EXPECT_FALSE(Find("Splash/Comic")->IsActive());
    while (Find("Splash")) loop.Step(0.02f);
    auto& home = *Larkspur::Common::MvvmRepo::GetScreen<HomeScreen>();
    EXPECT_EQ(home.Object().GetComponent<CanvasGroup>()->alpha, 1);  // nothing black is seen between the two
    loop.Run(1, 0.02f);
    // A start that reaches the home screen may still have logged an error on its way, so each line
    // is checked.
    for (const auto& line : log.Lines()) EXPECT_NE(line.level, LogLevel::Error) << line.text;
    EXPECT_TRUE(home.IsShown() && home.Object().IsActive());
    EXPECT_FALSE(Find("Splash"));
    EXPECT_FALSE(Find("Runner"));

    home.playButton->onClick.Raise();
    loop.Run(0.1f, 0.02f);
    EXPECT_TRUE(Larkspur::Common::MvvmRepo::GetModal<Presentation::UI::LoadingModal>()->IsShown());
    // Eight seconds of game time, 400 frames, for the road to load and the cover to go.
    loop.Run(8, 0.02f);
    EXPECT_TRUE(loop.scenes.Find("CrestlineScene"));
    EXPECT_FALSE(home.Object().IsActive());
    Input::Current().PressKey(Key::Right);
    loop.Run(0.5f, 0.02f);
    EXPECT_FALSE(Larkspur::Common::MvvmRepo::AnyModalShowing());
}

TEST_F(BootTest, TellsNewPlayersTheStory) {
    Start();
    loop.Run(0.03f, 0.01f);
    // The Ref turns empty when the panel is destroyed, which the loop below waits for; a plain
    // reference would be left dangling.
    const Ref comic = Find("Splash/Comic")->GetComponent<Presentation::UI::IntroComicPanel>();
    EXPECT_FALSE(comic->skipButton->Object().IsActive());
    loop.Run(3, 0.02f);
    EXPECT_TRUE(comic->Object().IsActive() && comic->skipButton->Object().IsActive());
    EXPECT_FALSE(Find("Splash/Bar")->IsActive());
    comic->skipButton->onClick.Raise();
    auto& cover = *Larkspur::Common::MvvmRepo::GetModal<Presentation::UI::LoadingModal>();
    // Stops in the very frame in which the comic vanishes, after a second at most. The cover must
    // be up at that moment, so running on for a fixed time would miss the gap this looks for.
    for (int step = 0; step < 50 && comic; ++step) loop.Step(0.02f);
    EXPECT_FALSE(comic);
    EXPECT_TRUE(cover.CanBeTouched()) << "an empty garage is seen before the first road";
    const auto events = ReadFile(DataFolder() / "analytics/design-events.txt");
    for (const char* status : {"Start", "Complete"}) EXPECT_NE(events.find(Format(R"("{0}","progression":"Tutorial_v2:Comic1")", status)), std::string::npos) << events;
    // Waits up to 250 * 0.02 = 5 seconds for the cover to go, and no longer than needed.
    for (int step = 0; step < 250 && cover.IsShown(); ++step) loop.Step(0.02f);
    EXPECT_TRUE(Larkspur::Common::MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>()->IsShown());
}

TEST_F(BootTest, SaysWhereASaveIsThatCannotBeRead) {
    std::filesystem::create_directories(DataFolder() / "Data");
    // The stream is a temporary, so the file is written and closed before the game starts. It does
    // not create folders, hence the line before.
    std::ofstream(DataFolder() / "Data/WXUserData_Config.kfx") << "damaged";
    Start();
    loop.Run(3, 0.02f);
    auto& dialog = *Larkspur::Common::MvvmRepo::GetModal<Presentation::UI::GenericErrorModal>();
    ASSERT_TRUE(dialog.IsShown());
    EXPECT_EQ(dialog.bodyText->Shown(), Texts::Get()("save_unreadable_body", (DataFolder() / "Data").string()));
    // Files are written in the background, so the copy can be relied on only after a flush. The
    // unreadable save is kept under another name and not lost.
    SafeFile::FlushAll();
    EXPECT_EQ(ReadFile(DataFolder() / "Data/WXUserData_Config.kfx.damaged"), "damaged");
    // The start waits for the dialog. Once it is closed, the game goes on to the first road as for
    // a new player.
    dialog.Close();
    loop.Run(3, 0.02f);
    EXPECT_TRUE(Larkspur::Common::MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>()->IsShown());
}

TEST_F(BootTest, SaysOnceThatNothingIsStored) {
    std::filesystem::create_directories(DataFolder());
    // A plain file now has the name that the folder of the save needs, so nothing can be stored.
    std::ofstream(DataFolder() / "Data") << "in the way of the save";
    Start();
    loop.Run(3, 0.02f);
    // The loop is not stepped here, so only real time passes: at least five seconds before it
    // gives up.
    for (int wait = 0; wait < 5000 && Presentation::Infrastructures::Startup::CanStoreUserData(); ++wait) {  // the disk has a thread of its own
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    Find("Splash/Comic")->GetComponent<Presentation::UI::IntroComicPanel>()->skipButton->onClick.Raise();
    loop.Run(0.2f, 0.02f);
    auto& dialog = *Larkspur::Common::MvvmRepo::GetModal<Presentation::UI::GenericErrorModal>();
    EXPECT_TRUE(dialog.IsShown());
    EXPECT_EQ(dialog.titleText->Shown(), Texts::Get()("nothing_stored"));

    // Leaving the home screen and coming back is the occasion on which the message could appear a
    // second time.
    dialog.Hide().Forget();
    auto& home = *Larkspur::Common::MvvmRepo::GetScreen<HomeScreen>();
    home.Hide().Forget();
    loop.Run(1, 0.02f);
    home.Show().Forget();
    loop.Run(1, 0.02f);
    // The same dialog may be open for some other reason, so its title counts as well.
    EXPECT_FALSE(dialog.IsShown() && dialog.titleText->Shown() == Texts::Get()("nothing_stored"));
}

TEST_F(BootTest, SaysSoWhenItFailsAndTriesAgain) {
    StartAgain();
    // The subscription lasts as long as this object, and the optional lets the test end it halfway
    // through.
    std::optional<Lifetime> saboteur(std::in_place);
    InterfaceAdapter::Startup::onProgressChange.Subscribe(*saboteur, [](float progress) {
        // Fails late, past three quarters of the progress, when much of the game has been set up
        // and the next attempt has to cope with that.
        if (progress > 0.75f) throw std::runtime_error("a screen is broken");
    });
    loop.Run(5, 0.02f);
    const auto failures = std::ranges::count_if(log.Lines(), [](const LogLine& line) { return line.text.starts_with("[GameRunner] Initialize failed: "); });
    // Exactly one failure in five seconds means that the game does not try again on its own.
    EXPECT_EQ(failures, 1);
    auto& panel = *Find("Splash/Error")->GetComponent<Presentation::UI::SplashErrorPanel>();
    EXPECT_EQ(panel.titleLabel->Shown(), Texts::Get()("not_started"));

    // The subscription has to go before the button is pressed, or the second attempt would fail in
    // the same way.
    saboteur.reset();
    panel.quitButton->onClick.Raise();
    loop.Run(5, 0.02f);
    EXPECT_FALSE(Find("Splash"));
    EXPECT_TRUE(Larkspur::Common::MvvmRepo::GetScreen<HomeScreen>()->IsShown());
}

}  // namespace
}  // namespace Larkspur::Game
