/*
 * Taps the buttons of the top bar in the whole game and checks which screen they lead to and which
 * event they log. The Tap helper puts both into one string, such as "ShopScreen UI:Here:Gems", so
 * one comparison covers the route and the report. The second test checks how the balances rise
 * above a dialog that deals in them and sink back when it closes.
 */
#include <gtest/gtest.h>

#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Shop/OffersModal.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;

class TopBarTest : public WholeGame {
protected:
    TopBarTest() {
        Start();
        bar = Find<MainLayout>();
    }

    /// The screen that a tap leads to, and the event that it sends.
    std::string Tap(const Ref<Button>& button) {
        // Remembers the length of the log, so that only lines written after the tap are searched.
        const auto before = log.Lines().size();
        EXPECT_TRUE(button->Tap());
        loop.Run(1, 0.02f);
        std::string event;
        for (auto line = log.Lines().begin() + static_cast<std::ptrdiff_t>(before); line != log.Lines().end(); ++line) {
            // The first event after the tap wins; later ones, such as those of the opened screen,
            // are passed over.
            if (const auto path = line->text.find("UI:"); path != std::string::npos && event.empty()) event = line->text.substr(path);
        }
        // Without an event the string ends in the space, as in "SettingsScreen " for the back
        // button.
        return MvvmRepo::TopView()->Object().Name() + " " + event;
    }

    Ref<MainLayout> bar;
};

TEST_F(TopBarTest, LeadsToShopSettingsAndHome) {
    EXPECT_FALSE(bar->homeButton->Object().IsActive());
    EXPECT_EQ(Tap(bar->coinButton), "ShopScreen UI:Main_Menu:Coin_Indicator_Press");
    EXPECT_EQ(bar->title->Shown(), "Shop");
    EXPECT_EQ(Tap(bar->homeButton), "HomeScreen UI:Main_Menu:Show_Screen");
    EXPECT_EQ(Tap(bar->settingButton), "SettingsScreen UI:Main_Menu:Settings_Button_Press");
    EXPECT_TRUE(log.Has(LogLevel::Information, "Screen/Settings"));
    EXPECT_FALSE(bar->title->Object().IsActive());

    int tapsBack = 0;
    // The new setup brings its own callback and event for gems: the three parts come out as
    // "UI:Here:Gems".
    bar->UpdateConfig(
        {.ButtonSetup = ButtonSetup::DisplayBackButton, .OnBackButtonClicked = [&] { ++tapsBack; }, .GemIndicatorAnalytics = {"UI", "Here", "Gems"}});
    EXPECT_EQ(Tap(bar->backButton), "SettingsScreen ");
    EXPECT_EQ(tapsBack, 1);
    EXPECT_EQ(Tap(bar->gemButton), "ShopScreen UI:Here:Gems");
}

TEST_F(TopBarTest, LiftsTheBalancesAboveDialogsThatDealInThem) {
    EXPECT_FALSE(bar->balances->overridesSorting);
    auto& offer = *MvvmRepo::GetModal<OffersModal>();
    offer.InternalShow({{}, Core::ShopItems::StarterPackModal1});
    loop.Run(0.5f, 0.02f);
    EXPECT_TRUE(bar->balances->overridesSorting);
    // The balances share the order of the dialog, so they follow it if that order changes.
    EXPECT_EQ(bar->balances->sortingOrder, offer.Object().GetComponent<Canvas>()->sortingOrder);
    // Lifted to be seen, not to be used: the tap must fail until the dialog has closed.
    EXPECT_FALSE(bar->coinButton->Tap());
    offer.Close();
    loop.Run(1, 0.02f);
    EXPECT_FALSE(bar->balances->overridesSorting);
    EXPECT_TRUE(bar->coinButton->Tap());
}

}  // namespace
}  // namespace Larkspur::Game
