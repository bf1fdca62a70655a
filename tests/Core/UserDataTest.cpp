/*
 * Checks the player's save: its exact JSON text, what happens to incomplete, older or broken
 * documents, and the rules for progress, upgrades, money, cosmetics, shards, achievements and
 * country. The document tests send text through ReadSave and WriteSave, which wrap the reading and
 * writing of a whole UserData. The others build the objects directly and check return values, the
 * state afterwards and often the log. Time zones are switched for the whole process by a scope
 * object, so tests that use it cannot run at the same time as others in one process.
 */
#include "Core/User/UserData.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "Engine/Math/Random.h"

namespace Larkspur::Core {
namespace {

using Engine::DateTime;

// Compared as text, so the order of members, the indentation and the form of numbers and dates all
// count. Enums are stored as numbers, and a time that was not set is written as year 1 without a
// zone. The equipped topper and wheel have values here although the lists of owned items are
// empty.
constexpr const char* NewPlayerDocument = R"({
  "Progress": {
    "PlayerLevel": 1,
    "GameLevel": 0,
    "IsReadyLevelLootBox": false,
    "DeliveredBoxesCount": 0,
    "CompletedDeliveriesCount": 0,
    "GameLevelProgresses": [],
    "LevelAttempts": [],
    "AirLessonGoodLandings": 0,
    "SeenHooks": [],
    "IsCosmeticTutorialPending": false,
    "LevelsWithLootBox": []
  },
  "Settings": {
    "IsSfxMute": false,
    "IsMusicMute": false,
    "Language": "en",
    "Country": null
  },
  "Resources": {
    "Gems": 3,
    "Coins": 50,
    "StarAmount": 0,
    "ReadyToClaimLootBoxes": [],
    "VipPass": false,
    "RemoveAds": false,
    "Depots": []
  },
  "Upgrades": {
    "CarParts": {
      "EngineLevel": 1,
      "HandlingLevel": 1,
      "SuspensionLevel": 1,
      "GripLevel": 1
    },
    "FreeUpgradeVouchers": []
  },
  "Cosmetics": {
    "OwnedSkins": [],
    "OwnedToppers": [],
    "OwnedTrails": [],
    "OwnedWheels": [],
    "OwnedExclusiveVehicles": [],
    "NewSkins": [],
    "NewToppers": [],
    "NewTrails": [],
    "NewWheels": [],
    "EquippedSkin": 0,
    "EquippedTopper": 1,
    "EquippedTrail": 0,
    "EquippedWheel": 7,
    "UnlockData": []
  },
  "Boosters": {
    "TotalTurboBoostConsumableUsed": 0,
    "TotalJumpGlideConsumableUsed": 0,
    "TotalMonsterMiniConsumableUsed": 0,
    "TotalStackFreezeConsumableUsed": 0
  },
  "LiveOps": {
    "LastLuckyBrambleUsageTime": "0001-01-01T00:00:00",
    "LuckyBrambleUsageCount": 0,
    "LadderData": {
      "LadderUsageTime": "0001-01-01T00:00:00",
      "LadderRewardIndex": 0,
      "FourthRewardId": null
    },
    "FreeRouteRewards": [],
    "VipRouteRewards": [],
    "DepotRouteRewards": [],
    "LastFreeBoxObtainTime": "0001-01-01T00:00:00",
    "LootBoxCycleCounter": 0,
    "LootBoxCycleRepeatTimes": 0,
    "LootBoxCounter": 0,
    "StarterOfferPurchased": false,
    "MagicOfferPurchased": false,
    "DailyReward": null,
    "PaidEndlessPlace": null,
    "PaidInOtherWeeks": [],
    "UntoldEndlessRewards": [],
    "LostFreeEndlessPlayingTime": "0001-01-01T00:00:00"
  },
  "Shards": {
    "SkinShards": [],
    "TopperShards": [],
    "TrailShards": [],
    "WheelShards": []
  },
  "AreCarLevelsInitialized": false,
  "FirstTimeUserOpenGame": "0001-01-01T00:00:00",
  "LastSaveTime": "0001-01-01T00:00:00",
  "Achievements": {
    "AchievementDatas": [],
    "ShouldShowNotification": false,
    "HasAchievements": false
  }
})";

/// A document with every kind of entry. ID is the only member that a reader replaces.
constexpr const char* FullDocument =
    R"({"Progress":{"PlayerLevel":3,"GameLevel":7,"IsReadyLevelLootBox":true,"DeliveredBoxesCount":31,"CompletedDeliveriesCount":9,)"
    R"("GameLevelProgresses":[{"LevelIndex":0,"BestCompletionTime":42.5,"CollectedStars":3},{"LevelIndex":1,"BestCompletionTime":20.0,"CollectedStars":1}],)"
    R"("LevelAttempts":[{"LevelIndex":3,"BestRouteProgress":0.1,"LossStreak":2}],"AirLessonGoodLandings":3,"SeenHooks":["garage"],"IsCosmeticTutorialPending":true,"LevelsWithLootBox":[7]},)"
    R"("Settings":{"IsSfxMute":true,"IsMusicMute":false,"Language":"de","Country":"CH"},)"
    R"("Resources":{"Gems":12,"Coins":345,"StarAmount":6,"ReadyToClaimLootBoxes":[{"LootBoxType":8,"ID":"0f8fad5b-d9cb-469f-a165-70867728950e",)"
    R"("CurrencyRewards":[{"Currency":1,"Amount":50}],"SkinRewards":[7],"TopperRewards":[],"TrailRewards":[31],"WheelRewards":[],)"
    R"("SkinShardRewards":[{"Item":2,"Amount":1}],"TopperShardRewards":[],"TrailShardRewards":[],"WheelShardRewards":[{"Item":41,"Amount":2}],)"
    R"("Vehicles":[70],"AdReward":4}],"VipPass":true,"RemoveAds":false,"Depots":[0,2]},)"
    R"("Upgrades":{"CarParts":{"EngineLevel":2,"HandlingLevel":3,"SuspensionLevel":2,"GripLevel":2},"FreeUpgradeVouchers":[{"Feature":1,"LevelIndex":1,"IsConsumed":true}]},)"
    R"("Cosmetics":{"OwnedSkins":[0,999],"OwnedToppers":[1],"OwnedTrails":[0],"OwnedWheels":[7,41],"OwnedExclusiveVehicles":[10],"NewSkins":[],"NewToppers":[],"NewTrails":[],"NewWheels":[41],)"
    R"("EquippedSkin":0,"EquippedTopper":1,"EquippedTrail":0,"EquippedWheel":7,"UnlockData":[{"Rarity":0,"CosmeticType":2,"TapToUnlockPressed":true}]},)"
    R"("Boosters":{"TotalTurboBoostConsumableUsed":1,"TotalJumpGlideConsumableUsed":2,"TotalMonsterMiniConsumableUsed":3,"TotalStackFreezeConsumableUsed":4},)"
    R"("LiveOps":{"LastLuckyBrambleUsageTime":"2026-05-01T12:34:56.78Z","LuckyBrambleUsageCount":2,"LadderData":{"LadderUsageTime":"2026-05-01T12:00:00Z","LadderRewardIndex":3,"FourthRewardId":"Skins_22"},)"
    R"("FreeRouteRewards":[{"RouteIndex":0,"RouteNumber":1,"RouteState":2}],"VipRouteRewards":[],"DepotRouteRewards":[],"LastFreeBoxObtainTime":"0001-01-01T00:00:00",)"
    R"("LootBoxCycleCounter":4,"LootBoxCycleRepeatTimes":1,"LootBoxCounter":5,"StarterOfferPurchased":true,"MagicOfferPurchased":false,)"
    R"("DailyReward":{"LastClaimedTime":"2026-04-30T08:00:00Z","LastClaimedDay":2,"BrokenStreakTime":"0001-01-01T00:00:00","BrokenStreakDay":0},"PaidEndlessPlace":null,"PaidInOtherWeeks":[],"UntoldEndlessRewards":[{"ItemType":1,"CoinAmount":1500,"Skin":0,"Position":3}],"LostFreeEndlessPlayingTime":"0001-01-01T00:00:00"},)"
    R"("Shards":{"SkinShards":[{"Item":40,"Amount":2}],"TopperShards":[],"TrailShards":[],"WheelShards":[]},)"
    R"("AreCarLevelsInitialized":true,"FirstTimeUserOpenGame":"2026-04-30T08:00:00Z","LastSaveTime":"2026-05-01T14:34:56.7890123+02:00",)"
    R"("Achievements":{"AchievementDatas":[{"ChapterIndex":1,"CosmeticSet":{"Skin":0,"Topper":1,"Trail":0,"Wheel":7},"IsShared":false},{"ChapterIndex":2,"CosmeticSet":null,"IsShared":true}],)"
    R"("ShouldShowNotification":true,"HasAchievements":true}})";

// Throws Engine::DataError for text that cannot be converted; members that are absent or null take
// the values of a new player instead.
UserData ReadSave(const std::string& text) { return Engine::ReadStored<UserData>(text, "save"); }
// Writes without line breaks or indentation, the layout in which FullDocument is given, so the two
// can be compared directly.
std::string WriteSave(const UserData& user) { return Engine::WriteJson(Engine::ToValue(user), Engine::JsonLayout::Compact); }

/// Puts the process into a zone of its own for a test.
struct TimeZone {
    // In a POSIX zone text the sign is reversed: "UTC-2" is two hours ahead of UTC and "UTC-9"
    // nine. The last argument of setenv replaces a value already there, and tzset makes the C
    // library read it again.
    explicit TimeZone(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }
    // Removes the variable and does not bring back an earlier value, so once any of these objects
    // ends, the system's own zone applies, even if another is still alive.
    ~TimeZone() {
        unsetenv("TZ");
        tzset();
    }
};

TEST(UserDataDocument, OfANewPlayerIsExact) {
    EXPECT_EQ(Engine::WriteJson(Engine::ToValue(UserData()), Engine::JsonLayout::Indented), NewPlayerDocument);
}

TEST(UserDataDocument, ComesBackAsItWas) {
    // LastSaveTime in the document ends in +02:00. Only with a local zone two hours ahead of UTC
    // can that offset be written again and the texts be equal.
    const TimeZone zone("UTC-2");
    auto user = ReadSave(FullDocument);
    auto& box = user.Resources.ReadyToClaimLootBoxes.at(0);
    // Reading gives the box a new ID of the usual 36 characters in place of the stored one. The
    // test puts the old one back before writing, so that the rest of the text can be compared.
    EXPECT_NE(box.ID, "0f8fad5b-d9cb-469f-a165-70867728950e");
    EXPECT_EQ(box.ID.size(), 36u);
    EXPECT_EQ(user, user);
    box.ID = "0f8fad5b-d9cb-469f-a165-70867728950e";
    EXPECT_EQ(WriteSave(user), FullDocument);
}

TEST(UserDataDocument, OfAnotherVersionKeepsWhatANewPlayerHas) {
    // Mixes what other versions may bring: a null list, a null section, a section with one member
    // of several, and names that nobody knows. The known values are kept, the unknown names are
    // ignored and the gaps are filled as for a new player.
    const auto user = ReadSave(R"({"Progress":{"GameLevel":5,"LevelAttempts":null,"FutureFeature":[1]},"Resources":null,
        "Upgrades":{"CarParts":{"GripLevel":2}},"LiveOps":{"LostFreeEndlessPlayingTime":"2026-05-01T00:00:00"},
        "Achievements":{"HasAchievements":true},"Future":{}})");
    EXPECT_EQ(user.Progress.GameLevel, 5);
    EXPECT_EQ(user.Progress.PlayerLevel, 1);
    EXPECT_EQ(user.Resources, UserResources());
    EXPECT_EQ(user.Upgrades.CarParts.GripLevel, 2);
    // This member is written to the document, but a stored value is not taken over: the first of
    // May in the text reads back as a time that was not set.
    EXPECT_EQ(user.LiveOps.LostFreeEndlessPlayingTime, DateTime());
    // The answer comes from the achievements themselves, which are absent here, and not from the
    // true in the document.
    EXPECT_FALSE(user.Achievements.HasAchievements());
    ASSERT_EQ(user.Upgrades.FreeUpgradeVouchers.size(), 10u);  // drawn because the save had none
    // The vouchers are drawn at random, so only what holds for each draw is checked: the first is
    // not for the engine, and the rounds count from 1, which gives the tenth voucher round 10.
    EXPECT_NE(user.Upgrades.FreeUpgradeVouchers[0].Feature, CarFeature::Engine);
    EXPECT_EQ(user.Upgrades.FreeUpgradeVouchers[9].LevelIndex, 10);
    // A bare null gives exactly a default UserData, whose voucher list is empty, so nothing is
    // drawn in this case.
    EXPECT_EQ(ReadSave("null"), UserData());
}

/// Also one from the time when weeks were stored with the zone in which they were driven.
TEST(UserDataDocument, KnowsThePaidWeekInEveryTimeZone) {
    // The first form has an offset and means 23:00 on 14 March in UTC, the second has none. Both
    // must be found as the week ending on 15 March, so it is the written date that counts and not
    // the instant.
    for (const auto* end : {"2027-03-15T00:00:00+01:00", "2027-03-15T00:00:00"}) {
        const TimeZone london("UTC0");
        auto user = ReadSave(std::string(R"({"LiveOps":{"PaidEndlessPlace":{"Position":4,"ChallengeEnd":")") + end + "\"}}}");
        EXPECT_EQ(user.LiveOps.GetPaidEndlessPosition(DateTime(2027, 3, 15, 0, 0, 0, Engine::DateTimeKind::Local)), 4) << end;
        // A second week must not push out the first: after writing and reading both are found, the
        // older with 4 and the newer with 9.
        user.LiveOps.SetPaidEndlessPosition(9, DateTime(2027, 3, 22, 0, 0, 0, Engine::DateTimeKind::Local));
        // Moves the process nine hours ahead between paying and reading, as for a player who
        // travels. The save is then written and read in the new zone.
        const TimeZone tokyo("UTC-9");
        user = ReadSave(WriteSave(user));
        EXPECT_EQ(user.LiveOps.GetPaidEndlessPosition(DateTime(2027, 3, 15)), 4);
        EXPECT_EQ(user.LiveOps.GetPaidEndlessPosition(DateTime(2027, 3, 22)), 9);
        // A week that was not paid for gives 0, not an error.
        EXPECT_EQ(user.LiveOps.GetPaidEndlessPosition(DateTime(2027, 3, 29)), 0);
    }
}

TEST(UserDataDocument, ThatCannotBeConvertedIsRefusedWhole) {
    // Each text breaks one thing: a word or a fraction for an integer, 3000000000 above the int
    // limit of 2147483647, a number for a bool, an unreadable date, a list for an object, an
    // unknown item name, a missing brace, a list as the whole document, and no text at all. One
    // bad member refuses everything, so no half-read save can come out.
    for (const auto* text : {R"({"Resources":{"Coins":"many"}})", R"({"Resources":{"Coins":1.5}})", R"({"Resources":{"Coins":3000000000}})",
                             R"({"Settings":{"IsSfxMute":1}})", R"({"LastSaveTime":"yesterday"})", R"({"Progress":[]})",
                             R"({"Cosmetics":{"OwnedSkins":["Flammes"]}})", R"({"Progress":{"GameLevel":5})", "[]", ""}) {
        EXPECT_THROW(ReadSave(text), Engine::DataError) << text;
    }
}

TEST(UserData, WithMoreProgressWins) {
    const auto save = [](int level, int deliveries, int boxes, int second) {
        UserData user;
        user.Progress.GameLevel = level;
        user.Progress.CompletedDeliveriesCount = deliveries;
        user.Progress.DeliveredBoxesCount = boxes;
        user.LastSaveTime = DateTime(2026, 5, 1, 12, 0, second);
        return user;
    };
    // Sorted from least to most progress. The level counts first, then completed deliveries, then
    // delivered boxes, then the save time: level 2 with one delivery beats level 1 with nine.
    const UserData inOrder[] = {save(1, 9, 9, 9), save(2, 1, 9, 9), save(2, 2, 1, 9), save(2, 2, 2, 1), save(2, 2, 2, 2)};
    for (const auto& one : inOrder) {
        // The addresses of elements in one array follow their order, so the expected answer is
        // whether one stands after the other. It is false for an element against itself: equal
        // progress is not more.
        for (const auto& other : inOrder) EXPECT_EQ(one.HasMoreProgressThan(other), &one > &other);
    }
    // The limit of 39 makes levels 40 and 39 count the same. With equal deliveries and boxes the
    // save time decides, and second 1 is earlier than second 2.
    EXPECT_FALSE(save(40, 1, 1, 1).HasMoreProgressThan(save(39, 1, 1, 2), 39));

    const TimeZone zone("UTC-2");
    auto inSummer = save(1, 1, 1, 0), anHourLater = inSummer;
    // 02:30 at +02:00 is 00:30 in UTC, an hour before 01:30Z, although its clock shows the larger
    // number. Save times must therefore be compared as instants.
    inSummer.LastSaveTime = *DateTime::Parse("2026-10-25T02:30:00+02:00");
    anHourLater.LastSaveTime = *DateTime::Parse("2026-10-25T01:30:00Z");
    EXPECT_TRUE(anHourLater.HasMoreProgressThan(inSummer));
}

TEST(CarParts, RiseTogether) {
    // The levels stand in the order engine, handling, suspension, grip. The raised level may
    // differ by at most one from each other part: an engine going from 2 to 3 is too far above 1,
    // and going from 1 to 2 it is close enough to a grip at 3 but not at 4. Level 10 is the
    // highest.
    const struct {
        CarParts parts;
        CarFeature feature;
        bool canRise;
    } table[] = {
        {{1, 1, 1, 1}, CarFeature::Engine, true}, {{2, 1, 1, 1}, CarFeature::Engine, false}, {{2, 1, 1, 1}, CarFeature::Handling, true},
        {{10, 10, 10, 9}, CarFeature::Grip, true},            {{10, 10, 10, 10}, CarFeature::Grip, false},           {{1, 1, 1, 1}, static_cast<CarFeature>(9), true},
        {{1, 1, 1, 3}, CarFeature::Engine, true}, {{1, 1, 1, 4}, CarFeature::Engine, false},
    };
    for (const auto& row : table) {
        EXPECT_EQ(row.parts.CanUpgradeCarPart(row.feature), row.canRise) << Engine::Format("{0} {1}", row.parts, row.feature);
    }
    UserUpgrades upgrades{.CarParts = {3, 2, 2, 2}};
    // Each level above 1 counts as one completed upgrade: 2 for the engine and 1 for each of the
    // other three make 5.
    EXPECT_EQ(upgrades.TotalCompletedUpgrades(), 5);
    EXPECT_EQ(upgrades.MinPartLevel(), 2);
    upgrades.CarParts.GripLevel = 10;
    // At the highest level the call changes nothing and returns 10 again.
    EXPECT_EQ(upgrades.UpgradeCarPartToNextLevel(CarFeature::Grip), 10);
}

/// A player at the second level of every part, with a voucher for the grip.
struct UpgradesTest : testing::Test {
    UpgradesTest() {
        user.Upgrades.CarParts = {2, 2, 2, 2};
        // The lowest part level is the current round, here 2, so only the second voucher applies.
        // The first belongs to a past round and the third to a later one.
        user.Upgrades.FreeUpgradeVouchers = {{CarFeature::Handling, 1, false}, {CarFeature::Grip, 2, false}, {CarFeature::Grip, 3, false}};
        user.Resources.Coins = 100;
    }
    UserData user;
    const CarUpgradeData next{.Level = 3, .CoinCost = 80};
};

TEST_F(UpgradesTest, CostCoins) {
    user.UpgradeCarPartToNextLevelByCoin(CarFeature::Grip, next);
    EXPECT_EQ(user.Upgrades.CarParts.GripLevel, 3);
    EXPECT_EQ(user.Resources.Coins, 20);
    EXPECT_TRUE(user.Upgrades.FreeUpgradeVouchers[1].IsConsumed);  // bought what was free
    EXPECT_FALSE(user.Upgrades.FreeUpgradeVouchers[2].IsConsumed);
    // The grip is at 3 now but the other parts keep the round at 2, and the voucher of that round
    // is used up.
    EXPECT_FALSE(user.TryUpgradeCarPartToNextLevelForFree(CarFeature::Grip));

    const auto before = user;
    EXPECT_EQ(user.CanUpgradeCarPart(CarFeature::Grip, next).failureType, CarPartUpgradeFailureType::LevelDifference);  // it outweighs the coins
    EXPECT_EQ(user.CanUpgradeCarPart(CarFeature::Handling, next).failureType, CarPartUpgradeFailureType::NotEnoughCoin);
    // A purchase that is not allowed must leave the whole user as it was; 20 coins do not pay for
    // 80.
    user.UpgradeCarPartToNextLevelByCoin(CarFeature::Handling, next);
    EXPECT_EQ(user, before);
    // Exactly the price is enough.
    user.Resources.Coins = 80;
    EXPECT_TRUE(user.CanUpgradeCarPart(CarFeature::Handling, next).canUpgrade);
}

TEST_F(UpgradesTest, CostGemsInPlaceOfMissingCoins) {
    // The price is 60 above the 100 coins at hand, and the caller states how many gems make up for
    // it. A new player has 3 gems, so 4 are refused without any change, while 3 are taken together
    // with all the coins.
    const CarUpgradeData dear{.Level = 3, .CoinCost = 160};
    const auto before = user;
    EXPECT_FALSE(user.UpgradeCarPartToNextLevelByGem(CarFeature::Grip, dear, 4));
    EXPECT_EQ(user, before);
    EXPECT_TRUE(user.UpgradeCarPartToNextLevelByGem(CarFeature::Grip, dear, 3));
    EXPECT_EQ(user.Upgrades.CarParts.GripLevel, 3);
    EXPECT_EQ(user.Resources.Gems, 0);
    EXPECT_EQ(user.Resources.Coins, 0);
    EXPECT_TRUE(user.Upgrades.FreeUpgradeVouchers[1].IsConsumed);
}

TEST_F(UpgradesTest, AreFreeOnceARound) {
    const Engine::LogCapture log;
    // Refused because the handling voucher is for round 1 and the round is 2.
    EXPECT_FALSE(user.TryUpgradeCarPartToNextLevelForFree(CarFeature::Handling));
    EXPECT_TRUE(user.TryUpgradeCarPartToNextLevelForFree(CarFeature::Grip));
    EXPECT_EQ(user.Resources.Coins, 100);
    // Raises the round to 4, for which the fixture has no voucher, so one is made up and a warning
    // is logged.
    user.Upgrades.CarParts = {4, 4, 4, 4};
    auto& fallback = user.Upgrades.GetCurrentFreeUpgrade();
    EXPECT_EQ(fallback.LevelIndex, 4);
    EXPECT_TRUE(log.Has(Engine::LogLevel::Warning, "no voucher for the current round=4; synthesizing a fallback."));
    // The same address shows that the voucher was stored by the first call and found by the
    // second. A new one each time would forget that it had been used.
    EXPECT_EQ(&user.Upgrades.GetCurrentFreeUpgrade(), &fallback);
}

TEST(UserResources, KeepThreeCurrencies) {
    using enum UserSoftCurrencies;
    const Engine::LogCapture log;
    UserResources wallet;
    // A new player starts with 3 gems and 50 coins, so 7 more gems make 10; 51 coins are refused
    // and 50 leave exactly 0.
    EXPECT_EQ(wallet.IncreaseResource(Gem, 7), 10u);
    EXPECT_FALSE(wallet.TryDecreaseResource(Coin, 51));
    EXPECT_TRUE(wallet.TryDecreaseResource(Coin, 50));
    EXPECT_EQ(wallet.GetResourceAmount(Coin), 0u);
    // The amount is unsigned and one above the largest int, so the balance stops at 2147483647 and
    // does not wrap to a negative number.
    EXPECT_EQ(wallet.IncreaseResource(Star, 2147483648u), 2147483647u);  // more than a balance can hold
    EXPECT_TRUE(log.Lines().empty());

    // A currency that the wallet does not hold yields 0, and this one call logs three errors.
    EXPECT_EQ(wallet.IncreaseResource(TokenGrip, 5), 0u);
    EXPECT_EQ(log.Count(Engine::LogLevel::Error), 3);
    EXPECT_TRUE(log.Has(Engine::LogLevel::Error, "Not supported or deprecated soft currency : TokenGrip"));
    // Taking zero succeeds even for a currency that is not supported, and adding zero returns the
    // balance as it is.
    EXPECT_TRUE(wallet.TryDecreaseResource(TokenGrip, 0));
    EXPECT_EQ(wallet.IncreaseResource(Gem, 0), 10u);
    EXPECT_EQ(log.Count(Engine::LogLevel::Warning), 2);
}

TEST(UserResources, KnowBoxesAndDepots) {
    const Engine::LogCapture log;
    UserResources wallet;
    const LootBox box;
    wallet.AddLootBox(box);
    wallet.AddLootBox(box);
    // Three boxes go in and one unboxing leaves two, so a second box with the same ID is kept and
    // an unboxing removes just one of them.
    wallet.AddLootBox({});
    EXPECT_TRUE(wallet.TryUnboxLootBox(box.ID));
    EXPECT_FALSE(wallet.TryUnboxLootBox("no such box"));
    EXPECT_EQ(wallet.ReadyToClaimLootBoxes.size(), 2u);
    EXPECT_EQ(wallet.GetCurrentDepotName(), "depot_0");
    // The last entry is 1 but the name is depot_3, so the name does not simply follow the last
    // entry.
    wallet.Depots = {0, 2, 1};
    EXPECT_EQ(wallet.GetCurrentDepotName(), "depot_3");
}

TEST(UserCosmetics, AreNewUntilWorn) {
    using enum UserCosmetics::EquipCosmeticResult;
    const Engine::LogCapture log;
    UserCosmetics cosmetics;
    EXPECT_EQ(cosmetics.EquipCosmetic(Shared::TopperItems::DefaultTopper), Error);  // worn from the start, but not owned
    EXPECT_TRUE(log.Has(Engine::LogLevel::Error, "Error: Cannot equip the skin: The user doesn't own TopperItems: DefaultTopper"));
    EXPECT_TRUE(cosmetics.AddToOwnedCosmetics(Shared::TopperItems::DefaultTopper));
    // The item is worn already, so this call does not take the mark of being new from it; the list
    // still has one entry.
    EXPECT_EQ(cosmetics.EquipCosmetic(Shared::TopperItems::DefaultTopper), AlreadyEquipped);
    EXPECT_EQ(cosmetics.NewToppers.size(), 1u);

    EXPECT_TRUE(cosmetics.AddToOwnedCosmetics(Shared::SkinItems::Taxi));
    // The vehicle brings a set of four items. The skin is owned already, which logs a warning and
    // adds no second entry, but the rest of the set must still be added.
    cosmetics.AddToOwnedExclusives(Shared::ExclusiveGarageVehicles::Taxi, {Shared::SkinItems::Taxi, Shared::TopperItems::Taxi, Shared::TrailItems::Taxi, Shared::WheelItems::Taxi});
    EXPECT_TRUE(log.Has(Engine::LogLevel::Warning, "The user already owned the SkinItems: Taxi"));
    EXPECT_EQ(cosmetics.OwnedSkins.size(), 1u);
    EXPECT_EQ(cosmetics.OwnedWheels.size(), 1u);
    EXPECT_EQ(cosmetics.EquipCosmetic(Shared::SkinItems::Taxi), Success);
    // Wearing the skin for the first time takes it off the list of new ones.
    EXPECT_TRUE(cosmetics.NewSkins.empty());
    EXPECT_EQ(cosmetics.EquippedSkin, Shared::SkinItems::Taxi);
}

TEST(UserShards, CollectByItem) {
    UserShards shards;
    shards.IncreaseCosmeticShards(Shared::WheelItems::Cookie, 2);
    shards.IncreaseCosmeticShards(Shared::WheelItems::Cookie, 1);
    EXPECT_EQ(shards.GetCosmeticShardsAmount(Shared::WheelItems::Cookie), 3);
    // The cast makes a skin with the same number as the wheel. It has no shards, because each kind
    // of item is counted in its own list.
    EXPECT_EQ(shards.GetCosmeticShardsAmount(static_cast<Shared::SkinItems>(Shared::WheelItems::Cookie)), 0);
    EXPECT_EQ(shards.WheelShards.size(), 1u);
}

TEST(UserProgress, KeepsTheBestOfEachLevel) {
    UserProgress progress;
    progress.UpdateGameLevelProgress(3, 50, 1);
    progress.UpdateGameLevelProgress(3, 60, 3);
    // The best time and the most stars are kept separately: times of 50, 60 and 40 leave 40, and
    // stars of 1, 3 and 2 leave 3, a pair that no single run reached.
    progress.UpdateGameLevelProgress(3, 40, 2);
    ASSERT_EQ(progress.GameLevelProgresses.size(), 1u);
    EXPECT_EQ(*progress.TryGetGameLevelProgressByIndex(3), (GameLevelProgress{3, 40, 3}));
    EXPECT_EQ(progress.TryGetGameLevelProgressByIndex(0), nullptr);
    // Creates the entry if there is none and returns a reference to the stored one, so the write
    // lasts and the second call finds it without adding another.
    progress.GetLevelAttempt(2).LossStreak = 4;
    EXPECT_EQ(progress.GetLevelAttempt(2).LossStreak, 4);
    EXPECT_EQ(progress.LevelAttempts.size(), 1u);
}

TEST(UserAchievements, NotifyUntilShared) {
    const Engine::LogCapture log;
    UserAchievements achievements;
    // The flag alone is not enough: without an achievement there is nothing to return.
    achievements.ShouldShowNotification = true;
    EXPECT_EQ(achievements.GetLatestAchievementIfNotificationActive(), nullptr);
    achievements.ShouldShowNotification = false;
    EXPECT_TRUE(achievements.AddAchievementData({.ChapterIndex = 1}, true));
    EXPECT_TRUE(achievements.AddAchievementData({.ChapterIndex = 2}, false));
    // A chapter is stored once; a second entry for it is refused, even with other content.
    EXPECT_FALSE(achievements.AddAchievementData({.ChapterIndex = 1, .IsShared = true}, true));
    EXPECT_EQ(achievements.GetLatestAchievementIfNotificationActive()->ChapterIndex, 2);
    EXPECT_FALSE(achievements.MarkAchievementAsShared(3));
    // Sharing chapter 1 ends the notification, although chapter 2, the latest, has not been
    // shared.
    EXPECT_TRUE(achievements.MarkAchievementAsShared(1));
    EXPECT_EQ(achievements.GetLatestAchievementIfNotificationActive(), nullptr);
}

TEST(UserData, KnowsCountriesByTwoLetters) {
    const Engine::LogCapture log;
    UserData user;
    EXPECT_FALSE(user.TryGetUserCountry());
    // Covers no text, small letters, three letters and a digit. The last is one letter but two
    // bytes in UTF-8, so checking the length alone would let it through. Each is refused with a
    // warning and the country stays unset.
    for (const auto* wrong : {"", "ch", "CHE", "C1", "Ü"}) user.SetUserCountry(wrong);
    EXPECT_FALSE(user.TryGetUserCountry());
    EXPECT_EQ(log.Count(Engine::LogLevel::Warning), 5);
    user.SetUserCountry("CH");
    EXPECT_EQ(user.TryGetUserCountry(), "CH");
}

}  // namespace
}  // namespace Larkspur::Core
