/*
 * Plays three starts of the game, one with a cancelled sign-in and two with a good one, and checks
 * which achievement ids reach the callback. Sign-in and achievements are built anew for each
 * start, while the preferences and the folder with the achievement file last through the whole
 * test. The second good start therefore has to learn from what was kept that nothing is new.
 */
#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/Infrastructures/Achievement/GpgAchievement.h"
#include "Presentation/Infrastructures/Authentication/GpgAuthentication.h"
#include "tests/Persistence/StandInStorages.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using namespace Engine;

struct ScriptedSignIn : Services::PlatformSignIn {
    explicit ScriptedSignIn(Services::SignInStatus status) : answer{status, "1", "Ada"} {}
    Services::SignInAnswer answer;
    Task<Services::SignInAnswer> Authenticate() override { co_return answer; }
};

/// Each win asks again for everything that the player has reached so far.
TEST(Achievements, AreToldOnceToWhoeverIsSignedIn) {
    const TemporaryDataFolder folder;
    const LogCapture log;
    MainLoop loop;
    Persistence::StandInPreferences preferences;
    std::vector<std::string> told;
    const auto play = [&](Services::SignInStatus status) {
        GpgAuthentication authentication(std::make_shared<ScriptedSignIn>(status));
        authentication.BindDependency(preferences);
        GpgAchievement achievements([&] { return std::make_shared<Services::FileAchievements>(folder.path / "achievements.json"); },
                                    [&](const std::string& id) { told.push_back(id); });
        achievements.BindDependency(authentication);
        authentication.Initialize().Forget();
        achievements.Initialize().Forget();
        loop.Run(0.1f);
        bool areUnlocked = true;
        // The call stands before the &&, so each id is asked for even after one has failed. The
        // repeated id has to succeed again without a second report.
        for (const char* id : {"parcels-10", "deliveries-1", "parcels-10"}) areUnlocked = achievements.UnlockAchievement(id).GetResult() && areUnlocked;
        return areUnlocked;
    };
    EXPECT_FALSE(play(Services::SignInStatus::Canceled));
    EXPECT_TRUE(log.Has(LogLevel::Error, "The social system has not been initialized."));
    EXPECT_TRUE(told.empty());
    EXPECT_TRUE(play(Services::SignInStatus::Success));
    EXPECT_TRUE(play(Services::SignInStatus::Success));
    // Two entries after nine requests. The cancelled start told nothing, and it must not have
    // marked the ids as told either.
    EXPECT_EQ(told, (std::vector<std::string>{"parcels-10", "deliveries-1"}));
}

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
