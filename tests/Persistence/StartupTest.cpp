/*
 * Starts the game on storages in memory and checks the save that comes out, for a new player, for
 * one with records of the previous version, and when the takeover of those is disturbed.
 * StartedDevice keeps its storages and its log between calls of Start, so a second call is a
 * restart on the same device. ReturningPlayer fills the storages with the old records before the
 * first start. The later tests call the table of old items and UserDataPatcher directly, without a
 * startup.
 */
#include "Persistence/Startup.h"

#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Persistence/LegacyDataRecovery/LegacyRecords.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Persistence/UserDataUpdater/UserDataPatcher.h"
#include "tests/Persistence/Players.h"
#include "tests/Persistence/StandInStorages.h"

namespace Larkspur::Persistence {
namespace {

using namespace Core;
using namespace Engine;

// Three chapters of ten levels, so game levels run from 0 to 29. The time limit of 60 comes back
// in the progress records that the patches fill in.
LevelConfig MakeLevels() {
    LevelConfig levels;
    for (int chapter = 1; chapter <= 3; ++chapter) levels.Chapters.push_back({chapter, std::vector<LevelData>(10)});
    for (auto& chapter : levels.Chapters) {
        for (auto& level : chapter.Levels) level.TimeLimit = 60;
    }
    return levels;
}

/// A device that the game is started on, again and again.
struct StartedDevice : StandInStorages {
    LevelConfig levels = MakeLevels();
    LogCapture log;

    // Every start gets a new main loop and new repositories, and only the storages carry over. The
    // save is returned as a copy, so that results of several starts can be compared.
    UserData Start() {
        MainLoop loop;
        const auto start = Startup::Run(files, cloud, preferences, levels, documents);
        loop.Run(1);
        return *start.GetResult()->Get<UserRepository>()->Load().GetResult();
    }
    bool HasMigrated() { return preferences.GetBool("ThePlayerUseNewData", false); }
};

// Mixes usable entries with odd ones: a name in another case, unknown names and ids, a negative
// amount, repeated entries, and an id under the wrong rarity. The expectations for the returning
// player show which of them count.
LegacyUserItemsData PreviousItems() {
    return {{},
            {{"goldconsumable", 120}, {"LostPackageConsumable", 7}, {"Nonsense", 1}, {"GoldConsumable", 5}, {"RewardConsumable", -4}},
            {{"CommonSkinNonConsumable", {"ADwi9vwuk"}, {}},
             {"RareSkinNonConsumable", {"43WCf9XGD", "ADwi9vwuk", "never there"}, {"never there", "43WCf9XGD"}},
             {"EpicSkinNonConsumable", {"UGGEv5JL"}, {"UGGEv5JL"}},
             {"EpicSkinNonConsumable", {"jKaFWV70"}, {}},  // a second entry of the category
             {"no category", {"ADwi9vwuk"}, {}},
             {"VipRewardNonConsumable", {"Vc1OCNBI", "S4uyGiPl", "V18Eget2B", "JOJMcNkJ", "uKzUiN7m", "JOJMcNkJ"}, {}},
             {"NonConsumablePurchases", {"R814VrJO"}, {}}}};
}

struct ReturningPlayer : StartedDevice {
    ReturningPlayer() {
        LegacyGamePlayerData player;
        player.PlayerLevel = 7;
        player.UserSettings.IsMusicMute = true;
        player.RatingPopupBools = {true, false};
        files.Put("game_player_data", player);
        files.Put("item_data", PreviousItems());
        LegacyAnalyticsUserData analytics;
        analytics.GameLevel = 12;
        analytics.PlayerLevel = 9;
        analytics.TotalTurboBoostConsumableUsed = 12;
        files.Put("AnalyticsUserData", analytics);
        preferences.SetInt("DELIVERY_COMPLETE_COUNT_KEY", 30);
        // These two counts were kept in the preferences and not in a record, so the takeover has
        // to read from both storages.
        preferences.SetInt("DELIVER_BOX_COUNT_KEY", 150);
    }
};

TEST(PersistenceStartup, GivesANewPlayerASave) {
    StartedDevice device;
    const auto user = device.Start();
    EXPECT_EQ(user.Resources.Coins, 50);
    EXPECT_EQ(user.Cosmetics.OwnedToppers, std::vector{Shared::TopperItems::DefaultTopper});
    EXPECT_TRUE(user.AreCarLevelsInitialized);
    // There was nothing to take over, so the flag stays unset.
    EXPECT_FALSE(device.HasMigrated());

    const auto second = device.Start();  // has drawn the free upgrades
    auto third = device.Start();
    // Each start saves again with a later time. It is evened out below, so that the comparison
    // covers everything else.
    EXPECT_GT(third.LastSaveTime, second.LastSaveTime);
    third.LastSaveTime = second.LastSaveTime;
    EXPECT_EQ(third, second);
}

TEST(PersistenceStartup, TakesOverThePreviousSaveOnce) {
    ReturningPlayer device;
    const auto user = device.Start();
    // The analytics record says 9 and the game data 7, and the 9 is kept.
    EXPECT_EQ(user.Progress.PlayerLevel, 9);
    EXPECT_EQ(user.Progress.GameLevel, 12);
    EXPECT_EQ(user.Progress.CompletedDeliveriesCount, 30);
    EXPECT_EQ(user.Progress.DeliveredBoxesCount, 150);
    EXPECT_EQ(user.Progress.GameLevelProgresses.size(), 12u);  // the patches have run too
    // Game level 12 gives car level 3, as in the table of the patcher test.
    EXPECT_EQ(user.Upgrades.CarParts.GripLevel, 3);
    EXPECT_TRUE(user.Settings.IsMusicMute);
    // The lower-case entry of 120 counts. The later GoldConsumable of 5 is neither added to it nor
    // put in its place.
    EXPECT_EQ(user.Resources.Coins, 120);
    EXPECT_EQ(user.Resources.Gems, 0);
    EXPECT_EQ(user.Resources.StarAmount, 3);
    EXPECT_TRUE(user.Resources.RemoveAds);
    EXPECT_FALSE(user.Resources.VipPass);
    EXPECT_EQ(user.Resources.Depots, (std::vector{2, 1}));
    EXPECT_EQ(user.Boosters.TotalTurboBoostConsumableUsed, 12);
    using enum Shared::SkinItems;
    // One skin from the first entry of each rarity, then the default one. The second entry of the
    // epic category and the unknown ids add nothing.
    EXPECT_EQ(user.Cosmetics.OwnedSkins, (std::vector{PolkaDots, WantedPoster, BumbleBeeStripe, DefaultSkin}));
    // Two skins were marked as equipped, a rare and an epic one. The unknown id is passed over and
    // the rare skin, which comes first, is worn.
    EXPECT_EQ(user.Cosmetics.EquippedSkin, WantedPoster);
    EXPECT_EQ(user.Cosmetics.OwnedTrails, std::vector{Shared::TrailItems::DefaultTrail});
    EXPECT_EQ(user.Cosmetics.EquippedTopper, Shared::TopperItems::DefaultTopper);
    EXPECT_EQ(user.LiveOps.FreeRouteRewards, (std::vector<UserRouteReward>{{1, 1, RouteState::Claimed}, {5, 5, RouteState::Claimed}}));
    EXPECT_EQ(user.LiveOps.VipRouteRewards, (std::vector<UserRouteReward>{{0, 1, RouteState::Claimed}}));
    EXPECT_TRUE(device.HasMigrated());
    // Unknown names and ids are skipped without an error in the log.
    EXPECT_EQ(device.log.Count(LogLevel::Error), 0);

    // The old records are still there, but the flag is set. The next start therefore begins anew
    // at level 0 instead of taking them over again.
    device.files.texts.erase("WXUserData");
    EXPECT_EQ(device.Start().Progress.GameLevel, 0);
}

TEST(PersistenceStartup, LosesNothingWhenTheMigrationIsDisturbed) {
    ReturningPlayer device;
    device.files.isFull = true;
    EXPECT_EQ(device.Start().Progress.GameLevel, 12);
    // The player gets the progress in memory, but the save did not reach the disk. Setting the
    // flag now would leave the old records unused at the next start, which would then find no
    // save.
    EXPECT_FALSE(device.HasMigrated());
    device.files.isFull = false;
    // With room on the disk the takeover is repeated from the old records, and this time the flag
    // is set.
    auto user = device.Start();
    EXPECT_EQ(user.Progress.GameLevel, 12);
    EXPECT_TRUE(device.HasMigrated());

    user.Progress.GameLevel = 20;  // the player goes on, and the flag gets lost
    device.files.Put("WXUserData", user);
    device.preferences.DeleteString("ThePlayerUseNewData");
    // A save that is already there wins over the old records, which still say 12. The flag is
    // simply set again.
    EXPECT_EQ(device.Start().Progress.GameLevel, 20);
    EXPECT_TRUE(device.HasMigrated());

    ReturningPlayer damaged;
    // Cuts the item record off in the middle, so that it cannot be read. The progress comes from
    // other records and survives, and the takeover counts as done.
    damaged.files.texts["item_data"].resize(100);
    EXPECT_EQ(damaged.Start().Progress.GameLevel, 12);
    EXPECT_TRUE(damaged.HasMigrated());
}

TEST(LegacyItems, HaveTodaysNumbers) {
    using enum GameItemCategory;
    const auto find = &LegacyItemConstants::FindGameItem;
    EXPECT_EQ(find(CoinConsumable, "CoinPack1ID")->Value, 1000);
    // Ids are matched with their case and only within their category. A miss gives a null pointer.
    EXPECT_EQ(find(CoinConsumable, "coinpack1id"), nullptr);
    EXPECT_EQ(find(GemConsumable, "CoinPack1ID"), nullptr);
    // Two ids of one category must lead to different entries. Two misses would both be null and
    // fail here.
    EXPECT_NE(find(Area, "o5LY5xCW"), find(Area, "sO9NqjNQM"));
    // The expected names are taken from the numbers of the enums, so a shifted enum or a changed
    // table entry is noticed.
    const std::tuple<GameItemCategory, const char*, std::string> cosmetics[] = {
        {CommonWheelNonConsumable, "L8eVKIgiJ", EnumName(Shared::WheelItems(7))},
        {RareTopperNonConsumable, "Za6oa4Ybb", EnumName(Shared::TopperItems(51))},
        {EpicTrailNonConsumable, "hxYIkhHOt", EnumName(Shared::TrailItems(45))},
        {EpicSkinNonConsumable, "7R2Kehfx", EnumName(Shared::SkinItems(29))},
    };
    for (const auto& [category, id, name] : cosmetics) EXPECT_EQ(find(category, id)->Name, name);
    // Adds up the collections of all categories, so that a lost or doubled entry shows even when
    // no test looks it up.
    std::size_t items = 0;
    for (const auto category : EnumValues<GameItemCategory>()) items += LegacyItemConstants::FindCollection(category).size();
    EXPECT_EQ(items, 573u);
}

// ------------------------------------------------------------- patches

TEST(UserDataPatcher, BringsOldSavesUpToDateOnce) {
    auto levels = MakeLevels();
    const struct {
        // Each row gives the level before the patches and what is expected after them. -1 is
        // raised to 0, while 30 and 999 are lowered to 29, the last of the 30 levels. The
        // achievements match one for every ten levels: 9 gives none, 12 gives one, 25 gives two.
        int gameLevel;
        int patchedLevel, records, carLevel, achievements;
    } table[] = {{0, 0, 0, 1, 0}, {-1, 0, 0, 1, 0}, {5, 5, 5, 2, 0}, {9, 9, 9, 3, 0}, {12, 12, 12, 3, 1}, {25, 25, 25, 5, 2}, {30, 29, 29, 5, 2}, {999, 29, 29, 5, 2}};
    for (const auto& row : table) {
        SCOPED_TRACE(row.gameLevel);
        auto user = PlayerAtLevel(row.gameLevel);
        // Set beforehand to see what the patches do with it: it is switched off when they hand out
        // achievements and left alone otherwise.
        user.Achievements.ShouldShowNotification = true;
        UserDataPatcher::PatchUserData(user, levels);
        EXPECT_EQ(user.Progress.GameLevel, row.patchedLevel);
        ASSERT_EQ(user.Progress.GameLevelProgresses.size(), row.records);
        // Records are numbered from 0, so level 12 ends with the record of level 11. Its 60 is the
        // time limit from MakeLevels.
        if (row.records > 0) EXPECT_EQ(user.Progress.GameLevelProgresses.back(), (GameLevelProgress{row.records - 1, 60, 3}));
        EXPECT_EQ(user.Upgrades.CarParts, (CarParts{row.carLevel, row.carLevel, row.carLevel, row.carLevel}));
        ASSERT_EQ(user.Achievements.AchievementDatas.size(), row.achievements);
        if (row.achievements > 0) EXPECT_EQ(user.Achievements.AchievementDatas.back(), (AchievementData{row.achievements, CosmeticSet(), true}));
        EXPECT_EQ(user.Achievements.ShouldShowNotification, row.achievements == 0);

        // A second run must change nothing at all, because the patches meet saves that they have
        // already been through.
        const auto once = user;
        UserDataPatcher::PatchUserData(user, levels);
        EXPECT_EQ(user, once);
    }
}

TEST(UserDataPatcher, LeavesWhatIsThere) {
    auto levels = MakeLevels();
    auto user = PlayerAtLevel(12);
    // One record is enough to keep the patches from filling in the others, although level 12 would
    // give twelve.
    user.Progress.UpdateGameLevelProgress(0, 20, 1);
    // With the flag set, the car levels are not worked out from the game level but only brought
    // into range: 12 becomes 10, 0 and -1 become 1, and 4 stays.
    user.AreCarLevelsInitialized = true;
    LootBox box;
    box.CurrencyRewards = {{UserSoftCurrencies::TokenEngine, 2}, {UserSoftCurrencies::Coin, 50}, {UserSoftCurrencies::LootBox, 1}, {UserSoftCurrencies(99), 1}};
    user.Resources.AddLootBox(box);
    user.Upgrades.CarParts = {12, 4, 0, -1};  // no delivery would start with the first and the last two
    UserDataPatcher::PatchUserData(user, levels);
    EXPECT_EQ(user.Progress.GameLevelProgresses.size(), 1u);
    EXPECT_EQ(user.Upgrades.CarParts, (CarParts{10, 4, 1, 1}));
    // Of the four rewards only the coins stay. The token, the loot box inside a loot box and the
    // currency numbered 99 are taken out.
    EXPECT_EQ(user.Resources.ReadyToClaimLootBoxes[0].CurrencyRewards, (std::vector<CurrencyReward>{{UserSoftCurrencies::Coin, 50}}));
}

}  // namespace
}  // namespace Larkspur::Persistence
