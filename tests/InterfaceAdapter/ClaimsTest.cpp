/*
 * Runs claims, purchases and settings through their controllers and checks both the answer and the
 * views that are told to fetch anew. GameAdapters collects the names of those views in one string,
 * and each TakeRefreshed empties it, so an expectation covers just the calls since the one before.
 * A purchase also depends on the game loop, which has to run before the same pack can be bought
 * again.
 */
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "InterfaceAdapter/Settings/SettingsController.h"
#include "InterfaceAdapter/Shop/ShopController.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using namespace Engine;
using Application::PurchaseOutcome;

TEST(Claims, RefreshWhatTheyHaveChanged) {
    GameAdapters game;
    game.Start();
    auto& liveOps = game.Controller<LiveOpsController>();
    // An unknown box and a Vip reward are both turned down, and a refused claim must leave the
    // views alone.
    EXPECT_FALSE(game.Await(liveOps.TryClaimLootBox("no such box")));
    EXPECT_FALSE(game.Await(liveOps.ClaimReward({.Type = Core::VipRewardType::Vip}, {.Index = 0})));
    EXPECT_EQ(game.TakeRefreshed(), "");
    EXPECT_TRUE(game.Await(liveOps.ClaimReward({.Type = Core::VipRewardType::Free}, {.Index = 0})));
    EXPECT_TRUE(game.Await(liveOps.TryClaimDailyRewards(DateTime::UtcNow())));
    // Two claims went through since the last look, and Layout was refreshed twice.
    EXPECT_EQ(game.TakeRefreshed(), "Layout Layout ");
    game.Await(liveOps.AwardLadder());
    EXPECT_EQ(game.TakeRefreshed(), "Layout Home ");
}

TEST(Claims, APurchaseLastsUntilTheNewPricesAreShown) {
    GameAdapters game;
    game.Start();
    auto& shop = game.Controller<ShopController>();
    const auto pack = Core::ShopItems::NewGemPack1;  // for a film, which takes its time
    // Both are started before either is awaited, so the second press meets a purchase that is
    // still under way and must be refused.
    const auto first = shop.Purchase(pack), second = shop.Purchase(pack);
    EXPECT_EQ(game.Await(first).Outcome, PurchaseOutcome::Succeeded);
    EXPECT_EQ(game.Await(second).Outcome, PurchaseOutcome::Refused);
    EXPECT_EQ(game.TakeRefreshed(), "Shop Layout Home Upgrade ExclusiveGarage ");
    EXPECT_EQ(game.Await(shop.Purchase(pack)).Outcome, PurchaseOutcome::Refused);  // nobody has read them yet
    // Gives the views their frames to fetch; after that the shop takes the same pack again.
    game.loop.Run(0.5f);
    EXPECT_EQ(game.Await(shop.Purchase(pack)).Outcome, PurchaseOutcome::Succeeded);
}

TEST(SettingsPresenter, ShowsWhatIsSet) {
    GameAdapters game;
    game.Start();
    game.Await(game.Controller<SettingsController>().UpdateLanguage({{"Deutsch", "de"}}));
    game.Await(game.Controller<SettingsController>().UpdateCountry("XB"));
    const auto model = game.Fetch<SettingsViewModel>();
    EXPECT_TRUE(model.IsMusicEnabled && model.IsSfxEnabled);
    EXPECT_EQ(model.SelectedLanguage.LanguageData.Code, "de");
    EXPECT_EQ(model.SelectedCountryISOCode, "XB");
    EXPECT_EQ(model.AvailableLanguages.size(), 2u);
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
