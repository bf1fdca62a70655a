/*
 * Plays the films of a ScreenTheatre on a running main loop and checks how they end. PlayNextFilm
 * gives back a task whose result says whether the film ran to its end, while the screen itself is
 * looked up among the permanent roots. The fixture stops scaled time, so a film has to go by
 * unscaled time. The last test needs no screen and follows only the notice given on loading.
 */
#include "Presentation/UI/Outside/FilmScreen.h"

#include <gtest/gtest.h>

#include "Common/Utilities/ComponentList.h"
#include "Engine/ComponentList.h"
#include "Engine/Input/Input.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Storage/Preferences.h"
#include "Presentation/ComponentList.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

struct FilmScreenTest : testing::Test {
    FilmScreenTest() {
        auto& types = ComponentTypes::Get();
        Engine::RegisterComponentTypes(types);
        Common::RegisterComponentTypes(types);
        Presentation::RegisterComponentTypes(types);
        loop.Add<Input>();
        loop.Add<Interface>();
        Instantiate(*Asset<Template>("kit/camera"));
        loop.time.scale = 0;  // as during a revive
    }
    // This body runs before the members are destroyed, so the preferences are written while the
    // temporary folder still exists.
    ~FilmScreenTest() override { Preferences::Get().Flush(); }  // which film is next
    // Gives null when no film is showing, which the tests use to see that the screen has gone.
    FilmScreen* Screen() {
        for (const auto& root : loop.scenes.Permanent().Roots()) {
            if (auto* screen = root->GetComponent<FilmScreen>()) return screen;
        }
        return nullptr;
    }

    TemporaryDataFolder folder;
    MainLoop loop;
    ScreenTheatre theatre;
};

TEST_F(FilmScreenTest, PlaysAllFilmsInTurnToTheirEnd) {
    std::set<std::string> titles;
    for (int film = 0; film < 8; ++film) {
        const auto showing = theatre.PlayNextFilm();
        // After four seconds the label says 2 and the film is still running; three more seconds
        // must bring it to its end.
        loop.Run(4);
        titles.insert(Screen()->title->Shown());
        EXPECT_EQ(Screen()->secondsLeft->Shown(), "2");
        EXPECT_FALSE(showing.IsDone());
        loop.Run(3);
        ASSERT_TRUE(showing.IsDone());
        EXPECT_TRUE(showing.GetResult());
        EXPECT_FALSE(FilmScreen::IsOpen());
        EXPECT_FALSE(Screen());
    }
    // A set keeps each title once, so eight entries after eight showings mean that none was
    // repeated.
    EXPECT_EQ(titles.size(), 8);
}

TEST_F(FilmScreenTest, HasTheKeysAloneAndEndsEarlyWithEscape) {
    auto& input = Input::Current();
    const auto showing = theatre.PlayNextFilm();
    loop.Run(2);
    input.PressKey(Key::Escape);
    loop.Step(0.02f);
    // The film has taken the key for itself, so the rest of the game must not see it pressed.
    EXPECT_FALSE(input.WasPressed(Key::Escape));
    // Without the release, the press further down would not be a new one.
    input.ReleaseKey(Key::Escape);
    // About four seconds have passed by now, when an undisturbed film would still be running, so
    // only the key can have ended it.
    loop.Run(2);
    ASSERT_TRUE(showing.IsDone());
    EXPECT_FALSE(showing.GetResult());
    input.PressKey(Key::Escape);
    loop.Step(0.02f);
    EXPECT_TRUE(input.WasPressed(Key::Escape));
}

/// Reports of what films earn name them, although they earn nothing.
TEST_F(FilmScreenTest, SaysWhatItLoads) {
    Services::Films films(std::make_shared<ScreenTheatre>());
    std::optional<Services::AdDetails> loaded;
    films.onNotice.Subscribe(loaded, [&](const Services::AdNotice& notice) { loaded = notice.ad; });
    films.Load(Services::AdFormat::Interstitial, "unit 1");
    // No step of the loop lies between loading and this check, so the notice must come during Load
    // itself.
    ASSERT_TRUE(loaded);
    EXPECT_EQ(loaded->unitId + " " + loaded->format, "unit 1 Interstitial");
    EXPECT_EQ(loaded->revenue, 0);
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
