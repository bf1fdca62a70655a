/*
 * Gathers one reference to each design table in a plain struct, so that whoever holds the bundle
 * reaches the tables through it. The aliases above the struct settle the access: those with const
 * give a read-only view, the others let their holder change the bound table, and the change shows
 * to everyone who reads that table. As the members are references, a bundle needs all its tables
 * when it is created and cannot be pointed at others later. A copy of it refers to the same
 * tables.
 */
#pragma once
// Everything that designers decide: the tables of assets/design in one bundle. It owns nothing; the tables live as long as the process.
#include "Core/GameDesign/AbTestConfig.h"
#include "Core/GameDesign/AchievementConfig.h"
#include "Core/GameDesign/AppUpdateConfig.h"
#include "Core/GameDesign/BoosterConfig.h"
#include "Core/GameDesign/CarPartsConfig.h"
#include "Core/GameDesign/ChallengeConfig.h"
#include "Core/GameDesign/CharacterConfig.h"
#include "Core/GameDesign/CoreLoopConfig.h"
#include "Core/GameDesign/CosmeticConfig.h"
#include "Core/GameDesign/DriverConfig.h"
#include "Core/GameDesign/GameBalanceConfig.h"
#include "Core/GameDesign/LevelConfig.h"
#include "Core/GameDesign/LootBoxConfig.h"
#include "Core/GameDesign/MapDataConfig.h"
#include "Core/GameDesign/ReviveConfig.h"
#include "Core/GameDesign/RewardConfigs.h"
#include "Core/GameDesign/ShopConfig.h"
#include "Core/GameDesign/StackConfig.h"
#include "Core/GameDesign/UpgradeConfig.h"

namespace Larkspur::Core {

/// How the game sees the tables. Only these change while it runs: the ladder gets its ids, the others remote values.
using ILadderConfig = LadderConfig;
using ICarPartConfig = CarPartsConfig;
using IChallengeConfig = ChallengeConfig;
using IAbTestConfig = AbTestConfig;
using IAppUpdateConfig = AppUpdateConfig;

using ILevelConfig = const LevelConfig;
using ICosmeticConfig = const CosmeticConfig;
using IShopConfig = const ShopConfig;
using IGameBalanceConfig = const GameBalanceConfig;
using ILootBoxConfig = const LootBoxConfig;
using IDailyRewardConfig = const DailyRewardConfig;
using IRouteRewardConfig = const RouteRewardConfig;
using ICharacterConfig = const CharacterConfig;
using IMapDataConfig = const MapDataConfig;
using IBoosterConfig = const BoosterConfig;
using IUpgradeConfig = const UpgradeConfig;
using IStackConfig = const StackConfig;
using IAchievementConfig = const AchievementConfig;
using IEndlessRewardConfig = const EndlessRewardConfig;
using ILuckyBrambleConfig = const LuckyBrambleConfig;
using IReviveConfig = const ReviveConfig;
using ISlotMachineRewardConfig = const SlotMachineRewardConfig;
using IBoosterShopConfig = const BoosterShopConfig;
using ICoreLoopConfig = const CoreLoopConfig;
using IDriverConfig = const DriverConfig;

// A const bundle does not make its tables const: through a const GameDesignConfig& the ladder or
// the challenges can still be changed. Only the const in the aliases prevents writing.
struct GameDesignConfig {
    // The member bears the name of its type, which hides the type inside the struct; the alias
    // lets both names stand together.
    ICosmeticConfig& CosmeticConfig;
    IShopConfig& ShopConfig;
    IGameBalanceConfig& GameBalanceConfig;
    ILootBoxConfig& LootBoxConfig;
    IDailyRewardConfig& DailyRewardConfig;
    IRouteRewardConfig& RouteRewardConfig;
    // Read-only here, so SetChapterLevelIndexes cannot be called through it: the levels must be
    // numbered on the table itself.
    ILevelConfig& LevelConfig;
    ICarPartConfig& CarPartConfig;
    ICharacterConfig& CharacterConfig;
    // The const covers the list, not the courses: the shared pointers in it lead to MapData that
    // can be changed.
    IMapDataConfig& MapDataConfig;
    IBoosterConfig& BoosterConfig;
    IUpgradeConfig& UpgradeConfig;
    IStackConfig& StackConfig;
    IChallengeConfig& ChallengeConfig;
    IAbTestConfig& AbTestConfig;
    IAppUpdateConfig& AppUpdateConfig;
    IAchievementConfig& AchievementConfig;
    IEndlessRewardConfig& EndlessRewardConfig;
    ILuckyBrambleConfig& LuckyBrambleConfig;
    ILadderConfig& LadderConfig;
    IReviveConfig& ReviveConfig;
    ISlotMachineRewardConfig& SlotMachineRewardConfig;
    IBoosterShopConfig& BoosterShopConfig;
    ICoreLoopConfig& CoreLoopConfig;
    IDriverConfig& DriverConfig;
};

}  // namespace Larkspur::Core
