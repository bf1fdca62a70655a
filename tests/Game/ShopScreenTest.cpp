/*
 * Buys things in the shop of the whole game and checks the balances, the dialogs and the open tab.
 * The fixture starts with 100 coins and 36 gems and reaches the shop by the coin button of the top
 * bar, so the tests begin on the tab for coins. Purchases and films run on game time, and the
 * balance labels count towards their new values, so the tests let the loop run before they read
 * them.
 */
#include <gtest/gtest.h>

#include "Presentation/UI/Shop/NotEnoughResourceModal.h"
#include "Presentation/UI/Shop/Purchasing.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Presentation/UI/Shop/ShopScreen.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;
using Core::ShopItems;

class ShopScreenTest : public WholeGame {
protected:
    ShopScreenTest() {
        Start(R"({ "Progress": { "GameLevel": 2 }, "Resources": { "Coins": 100, "Gems": 36 } })");
        bar = Find<MainLayout>();
        bar->coinButton->Tap();
        Run(0.5f);
        // Stays empty if another view is on top, which is why the tests assert the shop before
        // they use it.
        shop = dynamic_cast<ShopScreen*>(MvvmRepo::TopView());
    }

    std::string Balances() const { return bar->gems->label->Shown() + " gems, " + bar->coins->label->Shown() + " coins"; }
    // Searches the tabs whether open or not, so a tile can be held before its tab is shown; a
    // missing item throws and ends the test.
    ShopItemDisplay& Tile(ShopItems item) const {
        for (const auto& tab : shop->tabs) {
            for (const auto& tile : tab->Tiles()) {
                if (tile->Item() == item) return *tile;
            }
        }
        throw std::out_of_range("no tile for " + EnumName(item));
    }
    // The tab whose shelf is active counts as open, and its label names it.
    std::string OpenTab() const {
        for (const auto& tab : shop->tabs) {
            if (tab->shelf->Object().IsActive()) return tab->label->Shown();
        }
        return "none";
    }

    Ref<MainLayout> bar;
    Ref<ShopScreen> shop;
};

TEST_F(ShopScreenTest, SellsOnceForTwoTapsInAFrame) {
    ASSERT_TRUE(shop);
    const Ref<ShopItemDisplay> tile = Tile(ShopItems::CoinPack1);
    // Both taps come before the next step. One sale takes 15 gems and adds 350 coins, from 36 and
    // 100 to 21 and 450; a second would leave 6 and 800.
    for (int tap = 0; tap < 2; ++tap) tile->price->button->Tap();
    Run(0.1f);
    EXPECT_NE(Balances(), "21 gems, 450 coins");  // it counts
    Run(1);
    EXPECT_EQ(Balances(), "21 gems, 450 coins");
    EXPECT_TRUE(tile);  // the same tile shows the new state
}

TEST_F(ShopScreenTest, OffersGemsToThoseWhoLackThem) {
    ASSERT_TRUE(shop);
    auto& missing = *MvvmRepo::GetModal<NotEnoughResourceModal>();
    auto& thanks = *MvvmRepo::GetModal<ResourcePurchasedModal>();
    // This pack costs more than the 36 gems in the save, so the tap leads to the question and not
    // to a sale.
    Tile(ShopItems::CoinPack3).price->button->Tap();
    Run(0.5f);
    ASSERT_TRUE(missing.IsShown());
    // Two taps may bring the 2 gems only once: 38 at the end, not 40.
    for (int tap = 0; tap < 2; ++tap) missing.confirmButton->Tap();
    // Goes on in steps of a second until the thanks appear, for 20 s at most.
    for (int second = 0; second < 20 && !thanks.IsShown(); ++second) Run(1);
    EXPECT_FALSE(missing.IsShown());
    EXPECT_EQ(thanks.bodyText->Shown(), "2 gems");
    EXPECT_TRUE(log.Has(LogLevel::Information, "UI:Shop_Screen:2gems_Button_Press"));
    Run(1);
    EXPECT_EQ(Balances(), "38 gems, 100 coins");
    thanks.Close();
    Run(0.5f);

    // Gems for coins that are missing; who lacks both gets the gems at once.
    auto question = AskForGemsInstead({.HasEnoughGems = false, .RequiredGems = 50, .CoinShortfall = 1000});
    Run(0.5f);
    EXPECT_EQ(missing.titleText->Shown(), "Not Enough Coins");
    missing.Close();
    Run(0.5f);
    // Closing the dialog counts as a no, so the waiting task must end with false and not stay
    // open.
    EXPECT_TRUE(question.IsDone() && !question.GetResult());
}

TEST_F(ShopScreenTest, OpensTheTabThatWasAskedFor) {
    ASSERT_TRUE(shop);
    EXPECT_EQ(OpenTab(), "Coins");
    bar->gemButton->Tap();  // from the shop into the shop
    EXPECT_EQ(OpenTab(), "Gems");
    bar->homeButton->Tap();
    Run(1);  // until the garage is awake
    bar->coinButton->Tap();
    Run(0.5f);
    // The button for coins decides the tab, though the shop was last left on gems.
    EXPECT_EQ(OpenTab(), "Coins");

    const auto& freeBox = Tile(ShopItems::FreeBox);
    EXPECT_FALSE(freeBox.price->Object().IsActive());  // nothing is known yet
    shop->tabs.back()->button->Tap();
    Run(0.5f);
    EXPECT_EQ(OpenTab(), "Boxes");
    EXPECT_EQ(freeBox.price->label->Shown(), "Free");
    freeBox.price->button->Tap();
    // The button goes off once the box has been taken; until then the film may need several
    // seconds.
    for (int second = 0; second < 20 && freeBox.price->button->interactable; ++second) Run(1);
    // Only the start of the countdown is compared, as the rest depends on how long the wait above
    // took.
    EXPECT_TRUE(freeBox.price->label->Shown().starts_with("03:59")) << freeBox.price->label->Shown();
}

}  // namespace
}  // namespace Larkspur::Game
