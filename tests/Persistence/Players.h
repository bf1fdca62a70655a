#pragma once
// Saves to try things with.
#include "Core/User/UserData.h"

namespace Larkspur {

/// Has won all of 40 levels and owns nearly everything: every list of the save is filled.
inline Core::UserData LatePlayer() {
    using namespace Core;
    UserData user;
    user.Progress.GameLevel = 39;
    user.Progress.PlayerLevel = 12;
    user.Progress.CompletedDeliveriesCount = 812;
    user.Progress.DeliveredBoxesCount = 4060;
    for (int level = 0; level < 40; ++level) {
        user.Progress.UpdateGameLevelProgress(level, 31.57f + static_cast<float>(level), 3);
        user.Progress.GetLevelAttempt(level).BestRouteProgress = 0.731f;
        user.Progress.SeenHooks.push_back("hook_" + std::to_string(level));
    }
    user.Settings.Country = "CH";
    user.Resources.Coins = 123'456;
    user.Resources.Depots = {0, 1, 2};
    const auto own = [&]<class TItem>(TItem) {
        for (const auto item : Engine::EnumValues<TItem>()) {
            user.Cosmetics.AddToOwnedCosmetics(item);
            user.Shards.IncreaseCosmeticShards(item, 7);
        }
    };
    own(Shared::SkinItems());
    own(Shared::TopperItems());
    own(Shared::TrailItems());
    own(Shared::WheelItems());
    user.Cosmetics.OwnedExclusiveVehicles = Engine::EnumValues<Shared::ExclusiveGarageVehicles>();
    user.Cosmetics.UnlockData.resize(12);
    for (int box = 0; box < 10; ++box) {
        LootBox lootBox;
        lootBox.CurrencyRewards = {{UserSoftCurrencies::Coin, 250}, {UserSoftCurrencies::Gem, 3}};
        lootBox.SkinRewards = {Shared::SkinItems::Taxi};
        lootBox.WheelShardRewards = {{Shared::WheelItems::Bling, 5}};
        user.Resources.AddLootBox(lootBox);
    }
    user.Upgrades.InitializeFreeUpgradesIfNeeded();
    for (int step = 0; step < 31; ++step) {
        for (auto* route : {&user.LiveOps.FreeRouteRewards, &user.LiveOps.VipRouteRewards, &user.LiveOps.DepotRouteRewards}) {
            route->push_back({step, step, RouteState::Claimed});
        }
    }
    for (int chapter = 1; chapter <= 4; ++chapter) user.Achievements.AchievementDatas.push_back({chapter, CosmeticSet(), true});
    user.AreCarLevelsInitialized = true;
    user.FirstTimeUserOpenGame = Engine::DateTime(2024, 5, 1, 12, 34, 56, Engine::DateTimeKind::Utc);
    return user;
}

/// As far as copies of a save are compared.
inline Core::UserData PlayerAtLevel(int gameLevel) {
    Core::UserData user;
    user.Progress.GameLevel = gameLevel;
    return user;
}

}  // namespace Larkspur
