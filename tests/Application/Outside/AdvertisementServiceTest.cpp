/*
 * Checks when the advertisement service may interrupt the player, when it asks for a starter pack
 * instead, and what it counts. The fixture sets the pauses and the first level with ads, puts the
 * player exactly on that level and collects each requested pack in a list. The tests let time pass
 * through the loop, raise the events of the ad provider by hand, and compare the service's answers
 * with the packs and the statistics.
 */
#include "Application/Outside/AdvertisementService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using enum AdvertiseZones;

struct AdvertisementsTest : testing::Test {
    AdvertisementsTest() {
        // The two pauses differ widely, 60 after an interstitial and 300 after a rewarded film, so
        // a test can tell which of them holds an ad back.
        game.design.abTestConfig = {.InterstitialCooldownTimer = 60, .SeqRewardedInterstitialAdInterval = 300, .AdsStartLevelIndex = 6};
        game.Start();
        game.User().Progress.GameLevel = 6;
        game.Get<AdvertisementService>().onStarterPackModalRequested.Subscribe(*this, [this](ShopItems pack) { packs.push_back(pack); });
    }
    // The list is destroyed before the game, being declared after it, so the handler that writes
    // into it has to go first.
    ~AdvertisementsTest() override { game.Get<AdvertisementService>().onStarterPackModalRequested.UnsubscribeAll(this); }

    AdvertisementService& Ads() { return game.Get<AdvertisementService>(); }
    bool Interrupt(AdvertiseZones zone = FINISH_LEVEL) { return game.Await(Ads().TryShowInterstitialAds(zone)); }

    GameServices game;
    std::vector<ShopItems> packs;
};

TEST_F(AdvertisementsTest, InterruptSeldom) {
    EXPECT_TRUE(Interrupt());
    EXPECT_FALSE(Interrupt());
    game.loop.Run(61, 0.1f);
    EXPECT_TRUE(Interrupt());

    game.advertisement.onAdRewardReceived.Raise(RewardedAdsRequest(REVIVE));
    // 290 is long past the 60 of the last interstitial, so the refusal comes from the 300 after
    // the film. The 11 below make it 301.
    game.loop.Run(290, 0.1f);
    EXPECT_FALSE(Interrupt());
    EXPECT_TRUE(game.Await(Ads().TryShowReviveVehicleAd()));  // what the player asks for comes always
    game.loop.Run(11, 0.1f);
    EXPECT_TRUE(Interrupt());
    game.loop.Run(61, 0.1f);

    // The pause has run out by now, so the level alone decides: 5 is one short of
    // AdsStartLevelIndex, and 6 itself is enough.
    game.User().Progress.GameLevel = 5;
    EXPECT_FALSE(Interrupt() || game.Await(Ads().TryShowBanner(BANNER)) || game.Await(Ads().TryShowBootAppOpenAds()));
    game.User().Progress.GameLevel = 6;
    EXPECT_TRUE(game.Await(Ads().TryShowBanner(BANNER)) && game.Await(Ads().TryShowBootAppOpenAds()));
    game.Await(Ads().GiveNoAds());
    EXPECT_FALSE(Interrupt() || game.Await(Ads().TryShowBanner(BANNER)) || game.Await(Ads().TryShowBootAppOpenAds()));
    EXPECT_EQ(game.Await(Ads().TryShowRewardedAd()), AdsStatus::RewardReceived);
}

/// With interstitials switched off they come where one would have been due, also after a film, but only to who can pay.
TEST_F(AdvertisementsTest, OfferThreeStarterPacks) {
    game.design.abTestConfig.IsInterstitialAdsEnabled = false;
    game.design.abTestConfig.InterstitialCooldownTimer = 0;
    EXPECT_FALSE(Interrupt(LEVEL_UP));
    EXPECT_TRUE(packs.empty());  // nobody listens there
    EXPECT_FALSE(Interrupt());
    EXPECT_TRUE(packs.empty());
    game.User().Resources.Gems = 100;
    game.advertisement.onAdRewardReceived.Raise(RewardedAdsRequest(RUN_REFRESH_REQUEST));
    // Five deliveries for three packs show that none is offered twice. They take 5 seconds in all,
    // so the 300 after a film do not hold offers back.
    for (int delivery = 0; delivery < 5; ++delivery) {
        game.loop.Run(1);
        EXPECT_FALSE(Interrupt());
    }
    EXPECT_EQ(packs, (std::vector{ShopItems::StarterPackModal1, ShopItems::StarterPackModal2, ShopItems::StarterPackModal3}));
}

/// On a second device nobody knows what was offered on the first.
TEST_F(AdvertisementsTest, OfferNoVanThatThePlayerHas) {
    game.design.abTestConfig.IsInterstitialAdsEnabled = false;
    game.User().Resources.Gems = 100;
    // One vehicle is owned and the other still lies in an unclaimed box. Both count as had, which
    // rules out the first two packs.
    game.User().Cosmetics.OwnedExclusiveVehicles = {Shared::ExclusiveGarageVehicles::Taxi};
    game.User().Resources.AddLootBox({.Vehicles = {Shared::ExclusiveGarageVehicles::LondonPolice}});
    for (int delivery = 0; delivery < 3; ++delivery) {
        game.loop.Run(61);
        Interrupt();
    }
    EXPECT_EQ(packs, std::vector{ShopItems::StarterPackModal3});
}

TEST_F(AdvertisementsTest, AreCounted) {
    game.User().Resources.Gems = 100;
    // A banner leaves the screen to the game, so it does not count as a full-screen ad.
    game.advertisement.onAdDisplayed.Raise(BannerAdsRequest(BANNER));
    EXPECT_FALSE(Ads().WasFullScreenAdShownRecently(120));
    game.advertisement.onAdDisplayed.Raise(RewardedAdsRequest(REVIVE));
    game.advertisement.onAdRewardReceived.Raise(RewardedAdsRequest(REVIVE));
    game.advertisement.onAdDisplayed.Raise(InterstitialAdsRequest(FINISH_LEVEL));
    EXPECT_TRUE(Ads().WasFullScreenAdShownRecently(120));
    const auto statistics = game.Await(game.analytics.getUserStatistics());
    EXPECT_EQ(statistics.RewardedDisplayedCount, 1);
    EXPECT_EQ(statistics.RewardedGotRewardCount, 1);
    EXPECT_EQ(statistics.IntersetialDisplayedCount, 1);
    EXPECT_EQ(packs, std::vector{ShopItems::StarterPackModal1});
}

}  // namespace
}  // namespace Larkspur::Application
