// The settings screen in the whole game, used by taps.
#include <gtest/gtest.h>

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Network/OpenLink.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Settings/SettingsScreen.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Larkspur::Common::MvvmRepo;

// Opens the settings screen over a save with the music muted, 1240 coins and the country XC. The
// tests tap its buttons and read back the labels and the events in the log.
class SettingsTest : public WholeGame {
protected:
    SettingsTest() {
        Start(R"({"Progress":{"GameLevel":2},"Resources":{"Coins":1240},"Settings":{"IsMusicMute":true,"Country":"XC"}})");
        // The home screen has to go first, as the settings are shown directly here and not through
        // the top bar.
        MvvmRepo::GetScreen<HomeScreen>()->Hide().Forget();
        screen = MvvmRepo::GetScreen<SettingsScreen>();
        screen->Show().Forget();
        loop.Run(0.5f, 0.02f);
        panel = screen->settingsPanel.Get();
    }
    // The language belongs to the process and not to this game, so a test that switched to German
    // would otherwise leave it to the tests after it.
    ~SettingsTest() override { Texts::Get().ChangeLanguage("en"); }

    // Half a second passes after the tap, enough for the lists and the rows to change places
    // before the next check.
    void Tap(const Ref<Button>& button) {
        EXPECT_TRUE(button->Tap());
        loop.Run(0.5f, 0.02f);
    }
    // Collects the events in the order of the log. The two spaces before "Settings:" are part of
    // the search and are then cut off, so "...  Settings:Language:Deutsch" gives
    // "Settings:Language:Deutsch".
    std::vector<std::string> Events() const {
        std::vector<std::string> events;
        for (const auto& line : log.Lines()) {
            if (const auto path = line.text.find("  Settings:"); path != std::string::npos) events.push_back(line.text.substr(path + 2));
        }
        return events;
    }
    // Counts the entries of a list from 0; at() throws if the list is shorter than the test
    // expects.
    template <class TButton>
    TButton& Choice(const Ref<ScrollView>& list, std::size_t number) {
        return *list->content->Object().Children().at(number)->template GetComponent<TButton>();
    }

    SettingsScreen* screen = nullptr;
    SettingsPanel* panel = nullptr;
};

TEST_F(SettingsTest, SwitchesSoundsAndReportsThemAtTheEnd) {
    auto& switches = *panel->soundToggleHandler;
    // Gives the position of the knob as a share of its reach: -1 is off, 1 is on, and values
    // between them mean that it is still moving.
    const auto place = [](const Ref<Switch>& which) { return Rectangle::Of(which->knob->Object()).AnchoredPosition().x / which->reach; };
    EXPECT_FLOAT_EQ(place(switches.music), -1);  // as stored
    EXPECT_FLOAT_EQ(place(switches.sfx), 1);

    switches.SfxToggle();
    // Two steps only, so the knob is caught on its way.
    loop.Run(0.04f, 0.02f);
    EXPECT_GT(place(switches.sfx), 0);  // it slides
    EXPECT_LT(place(switches.sfx), 1);
    // Turned back in the middle of the slide, it must return to the on side and not finish the
    // first movement.
    switches.SfxToggle();
    loop.Run(0.5f, 0.02f);
    EXPECT_FLOAT_EQ(place(switches.sfx), 1);
    switches.SfxToggle();
    loop.Run(0.5f, 0.02f);
    EXPECT_FLOAT_EQ(place(switches.sfx), -1);
    // The music was muted from the start, so both sounds are off now.
    EXPECT_TRUE(panel->sleepingCat->IsActive());

    screen->Hide().Forget();
    loop.Run(0.5f, 0.02f);
    // Three taps on the effects make one event with the final state, written when the screen is
    // hidden. The music is reported too, though nobody touched it.
    EXPECT_EQ(Events(), (std::vector<std::string>{"Settings:Music_State:Off", "Settings:Sfx_State:Off"}));
}

TEST_F(SettingsTest, SpeaksAnotherLanguageAtOnce) {
    // Held from before the change: the same label has to show the new language without being built
    // again.
    const auto& language = *panel->settingsContainer->Find("Rows/Language/Label")->GetComponent<Text>();
    EXPECT_EQ(language.Shown(), "Language");
    Tap(panel->languageButton);
    EXPECT_FALSE(panel->settingsContainer->IsActive());
    // The choice closes the list by itself, unlike that of a country, which keeps its list open.
    Tap(Choice<LanguageSelectionButton>(panel->languageScrollRect, 0).button);
    EXPECT_TRUE(panel->settingsContainer->IsActive());
    EXPECT_EQ(language.Shown(), "Sprache");
    // Numbers follow the language as well: 1240 coins now have a point between the thousands.
    EXPECT_EQ(Find<MainLayout>()->coins->label->Shown(), "1.240");
    EXPECT_EQ(panel->languageText->Shown(), "Deutsch");
    EXPECT_EQ(panel->countryText->Shown(), "Lavendeltal");
    // The list of countries is not open at this moment, but its entries must already be
    // translated.
    EXPECT_EQ(Choice<CountrySelectionButton>(panel->countryScrollRect, 0).text->Shown(), "Naschküste");
    EXPECT_EQ(Events(), std::vector<std::string>{"Settings:Language:Deutsch"});
}

TEST_F(SettingsTest, KeepsTheCountriesOpenUntilThePlayerGoesBack) {
    Tap(panel->countryButton);
    auto& chosen = Choice<CountrySelectionButton>(panel->countryScrollRect, 4);
    // Entry 2 is the stored country XC; entry 4, tapped next, is XE, as the last check shows.
    EXPECT_TRUE(Choice<CountrySelectionButton>(panel->countryScrollRect, 2).selectedTickObject->IsActive());
    Tap(chosen.button);
    EXPECT_TRUE(chosen.selectedTickObject->IsActive());
    EXPECT_TRUE(panel->countryContainer->IsActive());
    // The first step back leaves only the list; the screen itself must stay.
    EXPECT_TRUE(screen->GoBack());
    EXPECT_TRUE(screen->IsShown());
    EXPECT_TRUE(panel->settingsContainer->IsActive());
    EXPECT_EQ(panel->countryText->Shown(), Texts::Get()("Land_XE"));
}

TEST_F(SettingsTest, WritesToSupport) {
    {
        // Catches the link in place of a mail program and lasts only for this block, so the second
        // tap below meets the real way of opening links.
        const LinkCapture links;
        Tap(panel->emailSupportButton);
        EXPECT_EQ(links.opened, std::vector<std::string>{"mailto:bramble@example.com?subject=Mr%20Bramble%20Larkspur%20In-App%20Support"});
    }
    EXPECT_FALSE(panel->moreGamesButton->Object().IsActive());  // there is no such page

    const std::string path = getenv("PATH");
    setenv("PATH", "/nowhere", 1);  // a device without a mail program
    Tap(panel->emailSupportButton);
    // Restored before the checks, because the environment is shared by the whole process.
    setenv("PATH", path.c_str(), 1);
    const auto& dialog = *MvvmRepo::GetModal<GenericSmallModal>();
    EXPECT_TRUE(dialog.IsShown());
    // Without a mail program the player must at least be able to read the address.
    EXPECT_NE(dialog.bodyText->Shown().find("bramble@example.com"), std::string::npos);
}

}  // namespace
}  // namespace Larkspur::Game
