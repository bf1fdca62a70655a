/*
 * Checks buying in ShopService: what a product costs and gives, when it is refused, and what is
 * left after an error. A purchase can be begun without being awaited, which lets a test start two
 * at once or look for a wait in between. Money, boxes and shards are read from the user and
 * boosters from GameplayService, while the products come from game.design, which some tests change
 * after the start.
 */
#include "Application/Shop/ShopService.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using namespace Shared;
using enum PurchaseOutcome;

struct ShopTest : testing::Test {
    ShopTest() { game.Start(); }
    ShopService& Shop() { return game.Get<ShopService>(); }
    PurchaseOutcome Buy(ShopItems item) { return game.Await(Shop().Purchase(item)).Outcome; }

    GameServices game;
};

/// Two taps in one frame on everything that there is, with gems for one.
TEST_F(ShopTest, ChargesOnce) {
    for (const auto& product : game.design.shopConfig.AllProducts) {
        if (product.PayType != ShopPayType::Gem) continue;
        auto& user = game.User();
        // Set anew for each product, so what the last one left over cannot pay for a second
        // purchase.
        user.Resources.Gems = product.GemPrice;
        const auto first = Shop().Purchase(product.Item), second = Shop().Purchase(product.Item);
        EXPECT_EQ(game.Await(first).Outcome, Succeeded) << EnumName(product.Item);
        EXPECT_NE(game.Await(second).Outcome, Succeeded) << EnumName(product.Item);
        EXPECT_LT(user.Resources.Gems, product.GemPrice) << EnumName(product.Item);
    }
    EXPECT_EQ(game.User().Cosmetics.OwnedExclusiveVehicles.size(), 6u);
}

TEST_F(ShopTest, SellsNothingThatIsOwned) {
    auto& resources = game.User().Resources;
    resources.Gems = 1000;
    for (const auto item : {ShopItems::VipPass, ShopItems::NoAds, ShopItems::ExclusiveGarageEgypt}) {
        EXPECT_EQ(Buy(item), Succeeded);
        const int gems = resources.Gems;
        // Refused, not NotEnoughGems: owning the thing is what stops the second purchase, and it
        // costs no gems.
        EXPECT_EQ(Buy(item), Refused);
        EXPECT_EQ(resources.Gems, gems);
    }
    EXPECT_TRUE(resources.VipPass && resources.RemoveAds);
}

TEST_F(ShopTest, SaysWhatIsMissing) {
    std::string told;
    Shop().onAnyPurchaseFailed.Subscribe(told, [&](PurchaseFailureType type, int price) { told = Format("{0} {1}", type, price); });
    // One gem short of 120. The event tells the full price, not the 1 that is missing.
    game.User().Resources.Gems = 119;
    EXPECT_EQ(Buy(ShopItems::VipPass), NotEnoughGems);
    EXPECT_EQ(told, "NotEnoughResourcesGem 120");
    EXPECT_FALSE(game.User().Resources.VipPass);
    // The handler writes to a local string and the game outlives it, so it is taken off by the
    // same key before the test ends.
    Shop().onAnyPurchaseFailed.UnsubscribeAll(&told);
}

TEST_F(ShopTest, GivesEverythingInOneWrite) {
    game.design.shopConfig.AllProducts = {{.Item = ShopItems::StarterPackModal2,
                                           .PayType = ShopPayType::Gem,
                                           .GemPrice = 10,
                                           .CurrencyBundle = {{UserSoftCurrencies::Coin, 70}},
                                           .BoosterBundle = {{BoosterType::TurboBoost, 2}},
                                           .LootBoxBundle = {{.LootBoxType = LootBoxType::NewCommonBox, .Amount = 3, .CoinAmount = 500}},
                                           .ShardItemsBundle = {{Rarity::Epic, 3}}}};
    int told = 0;
    game.Get<LiveOpsService>().onLootBoxGiven.Subscribe(told, [&](const LootBox&) { ++told; });
    auto& user = game.User();
    user.Resources.Gems = 10;
    const int coins = user.Resources.Coins;
    const auto purchase = Shop().Purchase(ShopItems::StarterPackModal2);
    ASSERT_TRUE(purchase.IsDone());  // without a wait in between
    int shards = 0;
    // Shards may be spread over several cosmetics, so the sum is what counts.
    for (const auto& [cosmetic, amount] : purchase.GetResult().Shards) shards += amount;
    EXPECT_EQ(shards, 3);
    // Just the 70 of the currency bundle. The 500 of the boxes are reported as a source, but they
    // are not in the purse yet.
    EXPECT_EQ(user.Resources.Coins, coins + 70);
    EXPECT_EQ(user.Resources.ReadyToClaimLootBoxes.size(), 3u);
    EXPECT_EQ(game.Get<GameplayService>().GetBoosterAmount(BoosterType::TurboBoost), 2);
    game.loop.Run(0.1f);
    // Three boxes from one bundle raise the event once, not three times.
    EXPECT_EQ(told, 1);
    const auto events = game.analytics.Take();
    for (const auto* event : {"Source coin 500 shop Starter_Pack_2", "Offer_Purchase/Starter Pack Modal 2/0"}) {
        EXPECT_EQ(std::ranges::count(events, event), 1) << event;
    }
    game.Get<LiveOpsService>().onLootBoxGiven.UnsubscribeAll(&told);

    // With an error in the middle the player has his gems again, and nothing else.
    game.design.shopConfig.AllProducts[0].CurrencyBundle = {};
    // Without the exclusive sets the garage product cannot be given, so its purchase throws, and
    // awaiting it passes the error on to the test.
    game.design.cosmeticConfig.Exclusives.clear();
    game.design.shopConfig.AllProducts.push_back({.Item = ShopItems::ExclusiveGarageEgypt, .PayType = ShopPayType::Gem, .GemPrice = 5, .CurrencyBundle = {{UserSoftCurrencies::Coin, 9}}});
    user.Resources.Gems = 5;
    // A copy of the whole user, so the comparison would also find the 9 coins of the bundle if
    // they had stayed.
    const auto before = user;
    EXPECT_THROW(game.Await(Shop().Purchase(ShopItems::ExclusiveGarageEgypt)), std::logic_error);
    EXPECT_EQ(user, before);
}

TEST_F(ShopTest, GivesABoxForFreeNowAndThen) {
    EXPECT_EQ(Buy(ShopItems::FreeBox), Succeeded);
    EXPECT_EQ(Buy(ShopItems::FreeBox), Refused);  // before the film
    EXPECT_EQ(game.Await(Shop().GetFreeBoxReadyTime()), TimeSpan::FromHours(game.design.lootBoxConfig.FreeBoxIntervalHours));
    // With the clock set back 2500 days the wait does not grow by that time; it stays at one
    // interval.
    game.clock.utcNow = game.clock.utcNow - TimeSpan::FromDays(2500);  // an empty battery
    EXPECT_EQ(game.Await(Shop().GetFreeBoxReadyTime()), TimeSpan::FromHours(game.design.lootBoxConfig.FreeBoxIntervalHours));
    game.clock.utcNow = game.clock.utcNow + TimeSpan::FromDays(2500);
    // Half a second before the interval is over, the box is given already.
    game.clock.utcNow = game.clock.utcNow + TimeSpan::FromHours(game.design.lootBoxConfig.FreeBoxIntervalHours) - TimeSpan::FromSeconds(0.5);
    EXPECT_EQ(Buy(ShopItems::FreeBox), Succeeded);
}

TEST_F(ShopTest, ShowsOneOfTwoOffers) {
    const auto items = [&] {
        std::vector<ShopItems> offers;
        for (const auto& offer : game.Await(Shop().GetAvailableOffers())) offers.push_back(offer.Item);
        return offers;
    };
    EXPECT_EQ(items(), (std::vector{ShopItems::StarterOffer, ShopItems::BramblesOffer}));
    // Four days after the first opening the starter offer has made room for the magic one, while
    // the second place stays as it is.
    game.User().FirstTimeUserOpenGame = game.clock.utcNow - TimeSpan::FromDays(4);
    EXPECT_EQ(items(), (std::vector{ShopItems::MagicOffer, ShopItems::BramblesOffer}));
}

TEST_F(ShopTest, ShardsOfASkinMakeTheSkin) {
    const auto& epic = game.design.cosmeticConfig.FindSet<SkinItems>(Rarity::Epic)->Elements;
    auto& cosmetics = game.User().Cosmetics;
    // The player gets the epic skins but one, so the shards have no other skin to go to.
    for (const auto& skin : epic) {
        if (skin.Item != epic[2].Item) cosmetics.OwnedSkins.push_back(skin.Item);
    }
    EXPECT_EQ(game.Await(Shop().ClaimSkinShardAsync(Rarity::Epic, 3)), epic[2].Item);
    // With the fourth shard the skin is his. No epic skin is missing after that, and the next
    // claim returns nullopt.
    EXPECT_EQ(game.Await(Shop().ClaimSkinShardAsync(Rarity::Epic, 1)), epic[2].Item);
    EXPECT_TRUE(std::ranges::count(cosmetics.OwnedSkins, epic[2].Item));
    EXPECT_EQ(game.Await(Shop().ClaimSkinShardAsync(Rarity::Epic, 1)), std::nullopt);
}

}  // namespace
}  // namespace Larkspur::Application
