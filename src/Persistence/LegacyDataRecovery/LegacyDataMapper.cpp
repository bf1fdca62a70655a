/*
 * Begins with a default UserData and lets one helper after another fill its own section from the
 * old records; what no helper touches keeps its default. The owned VIP rewards are read twice:
 * MapResources takes the depots, MapLiveOps all the others.
 */
#include "Persistence/LegacyDataRecovery/LegacyDataMapper.h"

#include <algorithm>

namespace Larkspur::Persistence {

using namespace Core;

namespace {

/// Item numbers that are told apart. The other purchases remove advertisements; the other rewards are numbered by their steps.
constexpr int vipPassPurchase = 1;
constexpr int freeLevel01A = 0, freeLevel01B = 1, vipLevel01A = 31, vipLevel01B = 32;

void MapProgress(UserProgress& progress, const LegacyGamePlayerData& player, const LegacyAnalyticsUserData& analytics, int completedDeliveriesCount,
                 int deliveredBoxesCount) {
    // The highest source wins, and the level never falls below that of a new save: 7 in the game
    // data and 9 in the analytics give 9. The two counts below simply replace what was there.
    progress.PlayerLevel = std::max({progress.PlayerLevel, player.PlayerLevel, analytics.PlayerLevel});
    progress.GameLevel = std::max(progress.GameLevel, analytics.GameLevel);
    progress.CompletedDeliveriesCount = completedDeliveriesCount;
    progress.DeliveredBoxesCount = deliveredBoxesCount;
}

void MapResources(UserResources& resources, const LegacyUserItemsData& items) {
    resources.Coins = items.Coins();
    resources.Gems = items.Gems();
    // At most 3 are carried over: 5 becomes 3, 2 stays 2.
    resources.StarAmount = std::min(items.GetResourceAmount(LegacyUserSoftCurrencies::LostPackageConsumable), 3);

    // This assignment must come before the loop, which can only switch the flag on; after it, it
    // could wipe out a true set by a purchase.
    resources.RemoveAds = items.DoesUserOwnItem(GameItemCategory::RemoveAds);
    for (const auto* purchase : items.GetUserOwnedItems(GameItemCategory::NonConsumablePurchases)) {
        // The VIP pass alone does not remove advertisements; any other purchase in this category
        // does.
        if (purchase->ItemType == vipPassPurchase) resources.VipPass = true;
        else resources.RemoveAds = true;
    }

    for (const auto* reward : items.GetUserOwnedItems(GameItemCategory::VipRewardNonConsumable)) {
        if (reward->VipRewardType != VipRewardType::Depot) continue;
        // Level 10 gives depot 0 and level 30 gives depot 2; the division drops the remainder, so
        // 15 gives 0 as well. The search below keeps each depot from being listed twice.
        const int depot = reward->Level / 10 - 1;
        if (std::ranges::find(resources.Depots, depot) == resources.Depots.end()) resources.Depots.push_back(depot);
    }
}

void MapBoosters(UserBoosters& boosters, const LegacyAnalyticsUserData& analytics) {
    // A negative count in the old record becomes 0.
    boosters.TotalTurboBoostConsumableUsed = std::max(0, analytics.TotalTurboBoostConsumableUsed);
    boosters.TotalJumpGlideConsumableUsed = std::max(0, analytics.TotalJumpGlideConsumableUsed);
    boosters.TotalMonsterMiniConsumableUsed = std::max(0, analytics.TotalMonsterMiniConsumableUsed);
    boosters.TotalStackFreezeConsumableUsed = std::max(0, analytics.TotalStackFreezeConsumableUsed);
}

/// What is owned of all three rarities, and what is worn: a common item before a rare one before an epic one.
template <class TItem>
void MapCosmetic(UserCosmetics& cosmetics, const LegacyUserItemsData& items, GameItemCategory common, GameItemCategory rare, GameItemCategory epic) {
    const GameItem* equipped = nullptr;
    for (const auto category : {common, rare, epic}) {
        for (const auto* item : items.GetUserOwnedItems(category)) cosmetics.GetOwnedCosmetics<TItem>().push_back(static_cast<TItem>(item->ItemType));
        // Once an item is found, later categories are no longer asked, though their owned items
        // are still collected.
        if (!equipped) equipped = items.GetCurrentlyEquippedItem(category);
    }
    // With nothing worn in all three categories, the default of the new save stays.
    if (equipped) cosmetics.GetEquippedCosmetic<TItem>() = static_cast<TItem>(equipped->ItemType);
}

// The categories must be passed as common, rare, epic, since that order decides which worn item
// wins. The enum itself lists epic before rare.
void MapCosmetics(UserCosmetics& cosmetics, const LegacyUserItemsData& items) {
    using enum GameItemCategory;
    MapCosmetic<Shared::SkinItems>(cosmetics, items, CommonSkinNonConsumable, RareSkinNonConsumable, EpicSkinNonConsumable);
    MapCosmetic<Shared::TopperItems>(cosmetics, items, CommonTopperNonConsumable, RareTopperNonConsumable, EpicTopperNonConsumable);
    MapCosmetic<Shared::TrailItems>(cosmetics, items, CommonTrailNonConsumable, RareTrailNonConsumable, EpicTrailNonConsumable);
    MapCosmetic<Shared::WheelItems>(cosmetics, items, CommonWheelNonConsumable, RareWheelNonConsumable, EpicWheelNonConsumable);
}

void MapLiveOps(UserLiveOps& liveOps, const LegacyUserItemsData& items) {
    for (const auto* reward : items.GetUserOwnedItems(GameItemCategory::VipRewardNonConsumable)) {
        if (reward->VipRewardType == VipRewardType::Depot) continue;
        // Normally the reward's level stands in both places: level 7 gives {7, 7}. The four
        // special item numbers override this whatever their level: 31 gives {0, 1} and 32 gives
        // {1, 1}. Only the type Free goes to the free route; the rest goes to the VIP one.
        UserRouteReward claimed{reward->Level, reward->Level, RouteState::Claimed};
        if (reward->ItemType == freeLevel01A || reward->ItemType == vipLevel01A) claimed = {0, 1, RouteState::Claimed};
        if (reward->ItemType == freeLevel01B || reward->ItemType == vipLevel01B) claimed = {1, 1, RouteState::Claimed};
        (reward->VipRewardType == VipRewardType::Free ? liveOps.FreeRouteRewards : liveOps.VipRouteRewards).push_back(claimed);
    }
}

}  // namespace

UserData LegacyDataMapper::Map(const LegacyGamePlayerData& gamePlayerData, const LegacyUserItemsData& userItemsData,
                               const LegacyAnalyticsUserData& userAnalyticsData, int completedDeliveriesCount, int deliveredBoxesCount) {
    UserData user;
    MapProgress(user.Progress, gamePlayerData, userAnalyticsData, completedDeliveriesCount, deliveredBoxesCount);
    MapResources(user.Resources, userItemsData);
    MapBoosters(user.Boosters, userAnalyticsData);
    user.Settings.IsSfxMute = gamePlayerData.UserSettings.IsSFXMute;
    user.Settings.IsMusicMute = gamePlayerData.UserSettings.IsMusicMute;
    MapCosmetics(user.Cosmetics, userItemsData);
    MapLiveOps(user.LiveOps, userItemsData);
    return user;
}

}  // namespace Larkspur::Persistence
