/*
 * Holds the old files as plain structs whose members are named a second time in a DESCRIBE list.
 * The player and item records build on LegacyServerEntity and so carry a server time as text. Only
 * the item data has lookups of its own: they take an enum value, find the stored entry by the
 * enum's name, and hand back items of LegacyItemConstants instead of the stored ids.
 */
#pragma once
// The save of the previous version of the game, as it lies on disk: four files that are only read, to bring a player's progress along.
// Members have the names that the files hold; the mapper says which of them count.
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Core/User/UserCosmetics.h"
#include "Engine/Time/DateTime.h"
#include "Persistence/LegacyDataRecovery/LegacyItems.h"

namespace Larkspur::Persistence {

// The time stays text and is parsed anew at each call of ServerTime, so a damaged one shows there
// as an empty optional.
struct LegacyServerEntity {
    std::string serverTime;
    DESCRIBE(LegacyServerEntity, serverTime)

    /// Nothing for a text that is no date and time.
    std::optional<Engine::DateTime> ServerTime() const { return Engine::DateTime::Parse(serverTime); }
};

// ------------------------------------------------------------- "game_player_data"

struct LegacyUserSettings {
    // Both flags say what is silent, so the defaults leave sound and music on.
    bool IsSFXMute = false;
    bool IsMusicMute = false;
    DESCRIBE(LegacyUserSettings, IsSFXMute, IsMusicMute)
};

struct PlayerSlotData {
    // A whole number, unlike serverTime, which is text: the two can't be compared without a
    // conversion.
    std::int64_t StartTime = 0;
    std::string WorkOrderId;
    bool HasSpecialPackage = false;
    // The default 0 could also be a stored index, so the number alone doesn't tell whether there
    // is a package; HasSpecialPackage is a flag of its own.
    int SpecialPackageIndex = 0;
    DESCRIBE(PlayerSlotData, StartTime, WorkOrderId, HasSpecialPackage, SpecialPackageIndex)
};

// These are kept as a list and not as a map, so the type doesn't rule out two entries with the
// same WorkOrderId.
struct WorkOrderRecord {
    std::string WorkOrderId;
    int UseCount = 0;
    DESCRIBE(WorkOrderRecord, WorkOrderId, UseCount)
};

struct SpecialEvents {
    // Kept as text and not parsed here. One that begins with 4 and then 5 means 5 April, not 4
    // May.
    std::string StartDate, LatestChallengeStartDate, EndDate;  // month first
    // Fractions are possible: 0.5 is twelve hours.
    float ChallengeDurationInDays = 0;
    int ChallengeRequirements = 0;
    bool ReplacesSprites = false;
    std::string RewardItemID;
    DESCRIBE(SpecialEvents, StartDate, LatestChallengeStartDate, EndDate, ChallengeDurationInDays, ChallengeRequirements, ReplacesSprites, RewardItemID)
};

struct LegacyGamePlayerData : LegacyServerEntity {
    // As the default is 0, a record that was never filled doesn't pass for such a save.
    int PlayerLevel = 0;  // above 0 in every save worth bringing along
    std::int64_t LostBoxChallengeLockStartTime = 0;
    int LostBoxChallengeState = 0;
    std::vector<PlayerSlotData> SlotData;
    LegacyUserSettings UserSettings;
    bool UnclaimedSpecialPackageAvailable = false;
    std::int64_t FreeLootboxStartTime = 0;
    bool IsFreeLootboxActive = false;
    int TotalPackagesDelivered = 0;
    std::int64_t BoosterTokenStartTime = 0;
    bool BoosterTokenTimerEnabled = false;
    std::vector<WorkOrderRecord> WorkOrderRecords;
    int SpecialPackageCounter = 0;
    std::vector<int> RatingPromptLevels;
    // Nothing ties the length of this list to that of RatingPromptLevels, so an index that fits
    // one must be checked against the other. std::vector<bool> packs its elements, so one of them
    // can't be bound to a bool&; take it by value.
    std::vector<bool> RatingPopupBools;
    std::vector<Core::CosmeticsUnlockData> TapToUnlockData;
    // Four separate flags and not one state: the type allows combinations such as claimed but not
    // completed, and whoever reads them has to choose which flag counts.
    bool ChallengeActive = false, ChallengeCompleted = false, ChallengeRewardClaimed = false, ChallengeCompletedPopupShown = false;
    std::int64_t ChallengeStartTime = 0, ChallengeEndTime = 0;
    std::int64_t TimeWhichLastRunWasFinished = 0;
    std::int64_t EndDateOfMostRecentEvent = 0;
    int ChallengeProgress = 0;
    SpecialEvents CurrentSpecialEvent;
    // Names the base as well, so that serverTime belongs to this record too. A new member has to
    // be added both above and here.
    DESCRIBE_DERIVED(LegacyGamePlayerData, LegacyServerEntity, PlayerLevel, LostBoxChallengeLockStartTime, LostBoxChallengeState, SlotData,
                     UserSettings, UnclaimedSpecialPackageAvailable, FreeLootboxStartTime, IsFreeLootboxActive, TotalPackagesDelivered,
                     BoosterTokenStartTime, BoosterTokenTimerEnabled, WorkOrderRecords, SpecialPackageCounter, RatingPromptLevels,
                     RatingPopupBools, TapToUnlockData, ChallengeActive, ChallengeCompleted, ChallengeRewardClaimed,
                     ChallengeCompletedPopupShown, ChallengeStartTime, ChallengeEndTime, TimeWhichLastRunWasFinished, EndDateOfMostRecentEvent,
                     ChallengeProgress, CurrentSpecialEvent)
};

// ------------------------------------------------------------- "item_data"

/// The names stand in the file, in any case.
DEFINE_ENUM(LegacyUserSoftCurrencies, GemConsumable = 0, GoldConsumable = 1, BoosterMachineConsumable = 2, BalloonStackConsumable = 3,
            JumpGlideConsumable = 4, MonsterMiniConsumable = 5, StackFreezeConsumable = 6, TurboBoostConsumable = 7, TokenEngineConsumable = 8,
            TokenHandlingConsumable = 9, TokenSuspensionConsumable = 10, TokenGripConsumable = 11, BoosterTokenConsumable = 12,
            LostPackageConsumable = 13, LootBoxConsumable = 14, RewardConsumable = 15)

struct LegacyUserSoftCurrencyData {
    // Holds an enum name such as GemConsumable; "gemconsumable" finds the same currency.
    std::string m_currencyName;
    // Can be negative as stored; GetResourceAmount raises such a value to 0, but a direct read
    // doesn't.
    int m_quantity = 0;
    DESCRIBE(LegacyUserSoftCurrencyData, m_currencyName, m_quantity)
};

/// The items of one category, by their ids.
struct UserItemData {
    // Upper and lower case count here, unlike in m_currencyName: an entry in another case isn't
    // found and its items are left out.
    std::string m_itemType;  // the category's name
    std::vector<std::string> m_ownedItems;
    // A list, although one item is asked for: GetCurrentlyEquippedItem takes the first id that
    // resolves. Of "x", "a", "b", where "x" is unknown, it gives the item of "a". The spelling of
    // the member is the file's.
    std::vector<std::string> m_equipedItems;
    DESCRIBE(UserItemData, m_itemType, m_ownedItems, m_equipedItems)
};

/// Of two entries for the same currency or category, the first counts.
struct LegacyUserItemsData : LegacyServerEntity {
    std::vector<LegacyUserSoftCurrencyData> m_userCurrencyData;
    std::vector<UserItemData> m_userItemData;
    DESCRIBE_DERIVED(LegacyUserItemsData, LegacyServerEntity, m_userCurrencyData, m_userItemData)

    /// Never negative.
    int GetResourceAmount(LegacyUserSoftCurrencies currency) const;
    // A result of 0 doesn't tell an empty purse from a currency without an entry.
    int Gems() const { return GetResourceAmount(LegacyUserSoftCurrencies::GemConsumable); }
    int Coins() const { return GetResourceAmount(LegacyUserSoftCurrencies::GoldConsumable); }
    // Asks about the category as a whole, not about one item. The list is built just to see
    // whether it is empty, so a category whose stored ids are all unknown counts as not owned.
    bool DoesUserOwnItem(GameItemCategory category) const { return !GetUserOwnedItems(category).empty(); }
    /// In stored order, without ids that the game never had.
    std::vector<const GameItem*> GetUserOwnedItems(GameItemCategory category) const;
    /// Null when nothing of the category is.
    const GameItem* GetCurrentlyEquippedItem(GameItemCategory category) const;

private:
    // Null when no entry has the category's name; the callers then answer as if nothing were owned
    // or equipped. The pointer leads into m_userItemData, so it must not be used after that list
    // has changed.
    const UserItemData* FindCategory(GameItemCategory category) const;
};

// ------------------------------------------------------------- "AnalyticsUserData" and "UserPropertyEventHelperData"

struct LegacyAnalyticsUserData {
    // The login times are texts here, not whole numbers like the times of LegacyGamePlayerData.
    std::string FirstVersion, CurrentVersion, FirstLoginTime, LastLoginTime, GooglePlayUserID, ABTestGroup, RepositoryVersion;
    // A float has about seven significant digits, so sums of cents are inexact: compare with a
    // tolerance, not with ==.
    float NoOfUSDSpent = 0;
    int NoOfLootBoxesOpened = 0, NoOfIAPCount = 0, TotalCosmeticsUnlocked = 0, TotalGemsSpent = 0;
    bool VIPPassStatus = false, RemoveAds = false;
    // The item data has amounts of gems and gold too, and nothing here keeps the two in step.
    int CurrentGem = 0, CurrentGold = 0, CurrentTokenEngine = 0, CurrentTokenHandling = 0, CurrentTokenSuspension = 0, CurrentTokenGrip = 0;
    int PlayerLevel = 0;
    int GameLevel = 0;
    // NoOfIntersetialAdsWatched is spelled as in the file; with another spelling the stored value
    // would no longer match its member.
    int MaxClaimedDailyReward = 0, TotalPlayCount = 0, NoOfIntersetialAdsWatched = 0, NoOfRewardedAdsShown = 0, NoOfRewardedAdsWatched = 0;
    int NoOfFreeLootBoxesOpened = 0, NoOfCosmeticsPurchased = 0, TotalGemsSpentOnSaveBooster = 0, TotalCoinsSpent = 0, TotalBoosterTokenSpent = 0;
    int TotalTurboBoostConsumableUsed = 0, TotalJumpGlideConsumableUsed = 0, TotalMonsterMiniConsumableUsed = 0;
    int TotalBalloonStackConsumableUsed = 0, TotalStackFreezeConsumableUsed = 0;
    int AccumulatedEarnedGems = 0, AccumulatedEarnedCoins = 0, AccumulatedEarnedBoosterTokens = 0, AccumulatedEarnedLostPackages = 0;
    DESCRIBE(LegacyAnalyticsUserData, FirstVersion, CurrentVersion, FirstLoginTime, LastLoginTime, GooglePlayUserID, ABTestGroup,
             RepositoryVersion, NoOfUSDSpent, NoOfLootBoxesOpened, NoOfIAPCount, TotalCosmeticsUnlocked, TotalGemsSpent, VIPPassStatus, RemoveAds,
             CurrentGem, CurrentGold, CurrentTokenEngine, CurrentTokenHandling, CurrentTokenSuspension, CurrentTokenGrip, PlayerLevel, GameLevel,
             MaxClaimedDailyReward, TotalPlayCount, NoOfIntersetialAdsWatched, NoOfRewardedAdsShown, NoOfRewardedAdsWatched,
             NoOfFreeLootBoxesOpened, NoOfCosmeticsPurchased, TotalGemsSpentOnSaveBooster, TotalCoinsSpent, TotalBoosterTokenSpent,
             TotalTurboBoostConsumableUsed, TotalJumpGlideConsumableUsed, TotalMonsterMiniConsumableUsed, TotalBalloonStackConsumableUsed,
             TotalStackFreezeConsumableUsed, AccumulatedEarnedGems, AccumulatedEarnedCoins, AccumulatedEarnedBoosterTokens,
             AccumulatedEarnedLostPackages)
};

// Overlaps with LegacyAnalyticsUserData: purchases and dollars spent are counted in both, under
// different names, and the two counts can differ.
struct LegacyUserPropertyEventHelperData {
    int m_iapCount = 0;
    float m_usdSpent = 0;
    int m_rewardedAdCount = 0, m_interstitialAdCount = 0, m_gemsSpent = 0, m_totalLootboxesOpened = 0, m_requestAttemptsCount = 0;
    DESCRIBE(LegacyUserPropertyEventHelperData, m_iapCount, m_usdSpent, m_rewardedAdCount, m_interstitialAdCount, m_gemsSpent,
             m_totalLootboxesOpened, m_requestAttemptsCount)
};

}  // namespace Larkspur::Persistence
