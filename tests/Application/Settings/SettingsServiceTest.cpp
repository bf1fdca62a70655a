/*
 * Checks that SettingsService writes into the loaded user and switches the language of the game,
 * and that choosing the saved language again has no effect.
 */
#include "Application/Settings/SettingsService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;

TEST(SettingsService, KeepsWhatThePlayerSets) {
    GameServices game;
    UserData save;
    save.Settings.Language = "de";
    game.files.Put(Persistence::UserRepository::FileName, save);
    game.Start();
    EXPECT_EQ(game.languages.code, "de");

    auto& settings = game.Get<SettingsService>();
    game.Await(settings.SetSfx(false));
    game.Await(settings.SetMusic(true));
    game.Await(settings.SetUserCountry("XA"));
    game.Await(settings.SetUserCountry("Patchland"));
    const auto stored = game.Await(settings.FetchAll());
    // FetchAll hands out the user's own settings, not a copy. The setters take "on" where the
    // fields hold "mute", so false is stored as true.
    EXPECT_EQ(stored.get(), &game.User().Settings);
    EXPECT_TRUE(stored->IsSfxMute);
    EXPECT_FALSE(stored->IsMusicMute);
    EXPECT_EQ(stored->Country, "XA");

    // A mark that shows whether the code is touched: "de" is saved already, so nothing is set and
    // nothing reported.
    game.languages.code = "as it was";
    game.Await(settings.SetCurrentLanguage("de"));
    EXPECT_EQ(game.languages.code, "as it was");
    game.Await(settings.SetCurrentLanguage("fr"));
    EXPECT_EQ(game.languages.code, "fr");
    ASSERT_EQ(game.analytics.events.size(), 1u);
    EXPECT_TRUE(game.analytics.events[0].starts_with(R"(LANGUAGE_CHANGE {"language_selection":"fr","device_language":)")) << game.analytics.events[0];
}

}  // namespace
}  // namespace Larkspur::Application
