/*
 * Checks the gifts of the live ops service: the wheel, the ladder, the steps of the routes, the
 * daily reward, the places of the endless challenge and shards. The tests replace designs and move
 * the clock, then compare the player's coins and belongings before and after. Many start several
 * claims before they await one, since a second tap must find the gift taken while the first is
 * still under way. The last test sets the clock wrong in both directions and shows what
 * CorrectTimes has to mend.
 */
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using namespace Shared;

struct GiftsTest : testing::Test {
    GiftsTest() { game.Start(); }
    LiveOpsService& LiveOps() { return game.Get<LiveOpsService>(); }
    // Negative hours turn the clock back.
    void Wait(double hours) { game.clock.utcNow = game.clock.utcNow + TimeSpan::FromHours(hours); }
    int Coins() { return game.User().Resources.Coins; }

    GameServices game;
};

TEST_F(GiftsTest, TheWheelTurnsThreeTimes) {
    // The last number is the weight in the draw. Item3 has 0 and never comes, so the result is
    // certain: Item4 with 500 coins.
    game.design.luckyBrambleConfig.RewardItems = {{LuckyBrambleItems::Item3, LuckyBrambleRewardType::Gem, 2, 0},
                                                  {LuckyBrambleItems::Item4, LuckyBrambleRewardType::Coin, 500, 1}};
    std::vector<LuckyBrambleItems> awards;
    LiveOps().onLuckyBrambleAward.Subscribe(awards, [&](const LuckyBrambleAwardResult& award) { awards.push_back(award.Item); });
    const int coins = Coins();
    // Nothing is awaited, so the five spins overlap until the loop runs. Three of them pay, 3 *
    // 500 = 1500, and the other two raise no award.
    for (int tap = 0; tap < 5; ++tap) LiveOps().AwardLuckyBrambleReward().Forget();  // all in one frame
    game.loop.Run(0.1f);
    EXPECT_EQ(awards, std::vector(3, LuckyBrambleItems::Item4));
    EXPECT_EQ(Coins(), coins + 1500);
    EXPECT_EQ(game.analytics.Take(), std::vector<std::string>(3, "Source coin 500 lucky_wheel coin_3"));

    auto& player = game.Get<UserService>();
    // 2.99 hours are not enough, and 0.01 more complete the three hours of rest.
    Wait(2.99);
    EXPECT_FALSE(game.Await(player.CanUseLuckyBramble()));
    Wait(0.01);
    EXPECT_TRUE(game.Await(player.CanUseLuckyBramble()));

    game.design.luckyBrambleConfig.RewardItems = {{LuckyBrambleItems::Item6, LuckyBrambleRewardType::RareShard, 1, 1}};
    game.Await(LiveOps().AwardLuckyBrambleReward());
    const auto& shards = game.User().Shards;
    // The kind of cosmetic is drawn at random, so the shard may lie in any of the four
    // collections.
    EXPECT_EQ(shards.SkinShards.size() + shards.TopperShards.size() + shards.TrailShards.size() + shards.WheelShards.size(), 1u);

    auto& owned = game.User().Cosmetics;  // nothing is left that shards could be of
    owned.OwnedSkins = EnumValues<SkinItems>();
    owned.OwnedToppers = EnumValues<TopperItems>();
    owned.OwnedTrails = EnumValues<TrailItems>();
    owned.OwnedWheels = EnumValues<WheelItems>();
    // The rare shard above was the first spin of this round, so these two are the last that the
    // wheel allows. Each shard turns into its worth in coins.
    for (const auto& [type, worth] : {std::pair(LuckyBrambleRewardType::CommonShard, 40), std::pair(LuckyBrambleRewardType::RareShard, 100)}) {
        game.design.luckyBrambleConfig.RewardItems = {{LuckyBrambleItems::Item6, type, 1, 1}};
        const int before = Coins();
        game.Await(LiveOps().AwardLuckyBrambleReward());
        EXPECT_EQ(Coins(), before + worth);
    }
    // The handler writes into a local list, while the game lives on until the fixture is
    // destroyed.
    LiveOps().onLuckyBrambleAward.UnsubscribeAll(&awards);
}

TEST_F(GiftsTest, TheLadderHasAnEnd) {
    game.User().Progress.GameLevel = 10;
    const auto steps = game.Await(LiveOps().GetLadderRewardItems());
    // At level 10 a bonus of 30 is added to the amount in the design. The list has to show it
    // already, because the payment below is compared with the list.
    EXPECT_EQ(steps.at(0).Amount, game.design.ladderConfig.RewardItems.at(0).Amount + 30);  // as it is paid
    const int coins = Coins();
    for (int tap = 0; tap < 6; ++tap) LiveOps().AwardLadderReward().Forget();
    game.loop.Run(0.1f);
    EXPECT_EQ(Coins(), coins + steps[0].Amount);
    // Six taps climb four steps. An index of 4 stands behind the last one, and the two taps left
    // over give nothing.
    EXPECT_EQ(game.Await(LiveOps().GetAvailableLadderIndex()), 4);
    EXPECT_EQ(game.User().Resources.ReadyToClaimLootBoxes.size(), 1u);

    // The item of the last step may be complete before that comes.
    auto& ladder = game.User().LiveOps.LadderData;
    const auto epic = CosmeticId(game.design.cosmeticConfig.FindSet<WheelItems>(Rarity::Epic)->Elements.front().Item);
    ladder.FourthRewardId = epic;
    game.Await(LiveOps().GetLadderRewardItems());
    // Asking again keeps the promised item as long as the player can still use it.
    EXPECT_EQ(ladder.FourthRewardId, epic);
    // Four shards complete the wheel, so the promise has lost its use and another item must take
    // its place.
    game.Await(LiveOps().IncreaseShardById(epic, 4));
    game.Await(LiveOps().GetLadderRewardItems());
    EXPECT_NE(ladder.FourthRewardId, epic);

    Wait(4);
    // Four hours to the point are not yet enough here; the ladder opens again just after them,
    // from its first step.
    EXPECT_EQ(game.Await(LiveOps().GetAvailableLadderIndex()), 4);
    Wait(0.01);
    EXPECT_EQ(game.Await(LiveOps().GetAvailableLadderIndex()), 0);
}

TEST_F(GiftsTest, StepsOfTheRoadsAreGivenOnce) {
    // Two steps hold the same wheel, so whichever is claimed later finds it owned.
    game.design.routeRewardConfig.FreeRoute = {{.rewardType = RouteRewardType::Currency, .currencyReward = {UserSoftCurrencies::Coin, 50}},
                                               {.rewardType = RouteRewardType::Wheel, .wheelReward = WheelItems::Wood},
                                               {.rewardType = RouteRewardType::Wheel, .wheelReward = WheelItems::Wood}};
    game.design.routeRewardConfig.VipRoute = game.design.routeRewardConfig.FreeRoute;
    auto& user = game.User();
    user.Progress.GameLevel = 1;
    const int coins = Coins();
    // Both claims are under way before one is awaited. The step must be marked as taken before the
    // second gets to look, or 50 coins would be paid twice.
    const auto first = LiveOps().TryClaimFreeRouteReward(0), second = LiveOps().TryClaimFreeRouteReward(0);
    EXPECT_TRUE(game.Await(first));
    EXPECT_FALSE(game.Await(second));
    EXPECT_EQ(Coins(), coins + 50);
    EXPECT_FALSE(game.Await(LiveOps().TryClaimFreeRouteReward(2)));   // not there yet
    EXPECT_FALSE(game.Await(LiveOps().TryClaimFreeRouteReward(17)));  // there is none
    // The step is within reach, but the pass is missing. With VipPass set, the same claim succeeds
    // below.
    EXPECT_FALSE(game.Await(LiveOps().TryClaimVipRouteReward(0)));

    user.Progress.GameLevel = 9;
    user.Resources.VipPass = true;
    EXPECT_TRUE(game.Await(LiveOps().TryClaimFreeRouteReward(1)));
    EXPECT_TRUE(game.Await(LiveOps().TryClaimFreeRouteReward(2)));  // owned by now: pays its worth
    EXPECT_GT(Coins(), coins + 50);
    EXPECT_TRUE(game.Await(LiveOps().TryClaimVipRouteReward(0)));
    // Level 9 is one short of the first depot step, which opens at 10.
    EXPECT_FALSE(game.Await(LiveOps().TryClaimDepotRouteReward(0)));
    user.Progress.GameLevel = 10;
    EXPECT_TRUE(game.Await(LiveOps().TryClaimDepotRouteReward(0)));
    EXPECT_EQ(user.Resources.Depots.size(), 1u);
    const auto steps = LiveOps().FetchFreeRouteRewards(user);
    EXPECT_EQ(steps[0].User, (UserRouteReward{0, 1, RouteState::Claimed}));
}

TEST_F(GiftsTest, EveryDayBringsMore) {
    for (int day = 1; day <= 8; ++day) {
        const auto status = LiveOps().GetDailyRewardData();
        // The week starts over after its seventh day: for day 8, (8 - 1) % 7 + 1 = 1.
        EXPECT_EQ(status.CurrentDay, (day - 1) % 7 + 1);
        const int writes = game.files.writes;
        const auto first = LiveOps().ClaimDailyReward(game.clock.utcNow), second = LiveOps().ClaimDailyReward(game.clock.utcNow);
        EXPECT_TRUE(game.Await(first));
        EXPECT_FALSE(game.Await(second));
        // The claim has to reach the files at once, or a restart would offer the gift again.
        EXPECT_GT(game.files.writes, writes);
        // A little more than a day, so that the next gift is due and the streak still holds.
        Wait(25);
    }
    Wait(48);  // a day was missed
    // The last claim is 25 + 48 = 73 hours old, so the streak is broken. Nothing can be claimed at
    // this moment; a day later the count stands at 1 again.
    EXPECT_FALSE(LiveOps().GetDailyRewardData().CanClaim);
    Wait(24);
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 1);
}

TEST_F(GiftsTest, APlaceIsPaidOnceAWeek) {
    // The challenge is open on each day of the week, so the opening hours do not disturb the
    // claims below.
    game.design.challengeConfig.EndlessConfig = {.IsAvailable = true, .FromDayOfWeek = DayOfWeek::Monday, .ToDayOfWeek = DayOfWeek::Sunday, .ToHour = 24};
    game.design.endlessRewardConfig.Rewards = {{.ItemType = EndlessRewardType::Coin, .CoinAmount = 2500, .Position = 1},
                                               {.ItemType = EndlessRewardType::Coin, .CoinAmount = 1000, .Position = 4}};
    const int before = Coins();
    // A better place pays just the difference to what the week has already paid: 2500 - 1000 =
    // 1500 for place 1 after place 4. Place 9 lies below the last reward, and falling back to 4
    // brings nothing.
    const struct {
        int position, paid;
    } claims[] = {{9, 0}, {4, 1000}, {4, 0}, {1, 1500}, {4, 0}};
    for (const auto& claim : claims) {
        const int coins = Coins();
        const auto rewards = game.Await(LiveOps().TryClaimEndlessRewards(claim.position));
        EXPECT_EQ(rewards.empty() ? 0 : rewards[0].CoinAmount, claim.paid);
        EXPECT_EQ(Coins(), coins + claim.paid);
        // Five times 3 hours are 15 in all, so the claims stay within one week.
        Wait(3);
    }
    EXPECT_EQ(Coins(), before + 2500);
    Wait(7 * 24);
    EXPECT_EQ(game.Await(LiveOps().TryClaimEndlessRewards(4)).size(), 1u);
    Wait(-7 * 24);  // the clock was a week ahead
    // The first week has had its best place paid. The claim made in the later week must not make
    // it forget that.
    EXPECT_EQ(game.Await(LiveOps().TryClaimEndlessRewards(1)).size(), 0u);
}

/// The driver climbs from place to place, and each of them gives it.
TEST_F(GiftsTest, APrizeToWearComesOnce) {
    game.design.endlessRewardConfig.Rewards = {{.ItemType = EndlessRewardType::Skin, .Skin = Shared::SkinItems::Flames, .Position = 1},
                                               {.ItemType = EndlessRewardType::Skin, .Skin = Shared::SkinItems::Flames, .Position = 2}};
    const int coins = Coins();
    EXPECT_EQ(game.Await(LiveOps().TryClaimEndlessRewards(2)).size(), 1u);
    EXPECT_EQ(game.User().Cosmetics.EquippedSkin, Shared::SkinItems::Flames);
    // The skin is already owned from place 2. Unlike a step of the routes, a second copy here is
    // not turned into coins.
    EXPECT_EQ(game.Await(LiveOps().TryClaimEndlessRewards(1)).size(), 0u);
    EXPECT_EQ(Coins(), coins);
}

/// The dialog stayed open for the night, and the home screen behind it has looked again since.
TEST_F(GiftsTest, AGiftIsPaidAsItWasOffered) {
    game.Await(LiveOps().ClaimDailyReward(game.clock.utcNow));
    Wait(40);
    // The offer carries the time at which it was made, 40 hours after the last claim, when day 2
    // was still due.
    const auto offer = LiveOps().GetDailyRewardData();
    ASSERT_EQ(offer.CurrentDay, 2);
    Wait(10);
    // After 50 hours a new look finds the streak broken, but the claim below passes the time of
    // the offer and is judged by that.
    EXPECT_FALSE(LiveOps().GetDailyRewardData().CanClaim);
    const int before = Coins();
    EXPECT_TRUE(game.Await(LiveOps().ClaimDailyReward(offer.Time)));
    // The same offer must not be paid twice.
    EXPECT_FALSE(game.Await(LiveOps().ClaimDailyReward(offer.Time)));
    EXPECT_GT(Coins(), before);
    Wait(20);
    // The late claim counted as day 2, so the streak goes on.
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 3);
}

TEST_F(GiftsTest, ShardsAreCalledCoinsOnlyWhenNoneIsOfUse) {
    auto& catalogue = game.design.cosmeticConfig;
    const auto wheel = catalogue.FindSet<WheelItems>(Rarity::Epic)->Elements.front().Item;
    CosmeticGifts gifts(catalogue, game.User());
    // One shard is missing. Of the two offered next at least one is of use, so the reward stays as
    // it is and is not split.
    gifts.GiveShards(wheel, catalogue.RequiredShards - 1);
    const Reward two = ShardReward{wheel, 2};
    EXPECT_TRUE(std::holds_alternative<ShardReward>(gifts.InsteadOf(two)));
    gifts.GiveShards(wheel, 1);
    // The wheel is complete now and both shards are useless, so both are paid: twice the worth of
    // an epic one.
    EXPECT_EQ(std::get<CurrencyReward>(gifts.InsteadOf(two)).Amount, 2 * catalogue.GetShardWorth(Rarity::Epic));
}

/// The player's clock was a year ahead once.
TEST_F(GiftsTest, AWrongClockLocksNothingForGood) {
    // The claim, the ladder step and the three spins below are all stored with times that lie a
    // year ahead once the clock is right again.
    Wait(365 * 24);
    game.Await(LiveOps().ClaimDailyReward(game.clock.utcNow));
    game.Await(LiveOps().AwardLadderReward());
    for (int spin = 0; spin < 3; ++spin) game.Await(LiveOps().AwardLuckyBrambleReward());
    Wait(-365 * 24);
    const auto spin = TimeSpan::FromHours(UserService::HoursOfWheelRest), ladder = TimeSpan::FromHours(game.design.ladderConfig.CoolDownTime);
    // The wait is never shown longer than one full rest, although the stored time is a year away.
    EXPECT_EQ(game.Await(LiveOps().GetTimeUntilNextSpin()), spin);  // also where the clock is not to be trusted
    EXPECT_EQ(game.Await(LiveOps().GetTimeUntilNextLadder()), ladder);
    // Without this correction the stored times would keep the gifts locked for a year. After it an
    // ordinary rest is enough, and the day already claimed still counts.
    game.Await(LiveOps().CorrectTimes());
    Wait(25);
    EXPECT_EQ(game.Await(LiveOps().GetTimeUntilNextLadder()), TimeSpan());
    EXPECT_TRUE(game.Await(game.Get<UserService>().CanUseLuckyBramble()));
    EXPECT_EQ(game.Await(LiveOps().GetAvailableLadderIndex()), 0);
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 2);

    game.Await(LiveOps().ClaimDailyReward(game.clock.utcNow));
    Wait(25 + 7 * 24);  // a week ahead: the streak seems to break
    EXPECT_FALSE(LiveOps().GetDailyRewardData().CanClaim);
    // Back at the right time, 25 hours after the claim of day 2. The look into the future must not
    // have cost the streak.
    Wait(-7 * 24);
    game.Await(LiveOps().CorrectTimes());
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 3);

    Wait(-30 * 24);  // one start with the clock a month behind
    game.Await(LiveOps().CorrectTimes());
    // Seen from a month earlier the claim lies in the future, so nothing is due. The correction
    // made here must be undone once the clock is right, or day 3 would be lost.
    EXPECT_FALSE(LiveOps().GetDailyRewardData().CanClaim);
    Wait(30 * 24);
    game.Await(LiveOps().CorrectTimes());
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 3);
    Wait(-30 * 24);
    game.Await(LiveOps().CorrectTimes());
    // 30 days back and 32 forward leave the clock 2 days later than before. With the 25 hours from
    // above the claim is 73 hours old.
    Wait(32 * 24);
    EXPECT_FALSE(LiveOps().GetDailyRewardData().CanClaim);  // this time it really broke
    Wait(25);
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 1);

    // exchange keeps the right time aside while the correction runs at the very start of 1970. The
    // day must be the same afterwards.
    const auto now = std::exchange(game.clock.utcNow, DateTime(1970, 1, 1, 0, 5));  // an empty clock battery
    game.Await(LiveOps().CorrectTimes());
    game.clock.utcNow = now;
    EXPECT_EQ(LiveOps().GetDailyRewardData().CurrentDay, 1);
}

}  // namespace
}  // namespace Larkspur::Application
