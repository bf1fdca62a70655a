#pragma once
// All design tables. Each is a file of the folder: cosmeticConfig is cosmetic.json. The maps are the courses.
#include "Core/GameDesign/GameDesignConfig.h"

namespace Larkspur::Presentation::GameDesign {

struct GameDesignStartupConfig {
    Core::CosmeticConfig cosmeticConfig;
    Core::ShopConfig shopConfig;
    Core::GameBalanceConfig gameBalanceConfig;
    Core::LootBoxConfig lootBoxConfig;
    Core::DailyRewardConfig dailyRewardConfig;
    Core::RouteRewardConfig routeRewardConfig;
    Core::BoosterConfig boosterConfig;
    Core::LevelConfig levelConfig;
    Core::CarPartsConfig carPartsConfig;
    Core::CharacterConfig characterConfig;
    Core::MapDataConfig mapDataConfig;
    Core::UpgradeConfig upgradeConfig;
    Core::StackConfig stackConfig;
    Core::ChallengeConfig challengeConfig;
    Core::AbTestConfig abTestConfig;
    Core::AppUpdateConfig appUpdateConfig;
    Core::AchievementConfig achievementConfig;
    Core::EndlessRewardConfig endlessRewardConfig;
    Core::LuckyBrambleConfig luckyBrambleConfig;
    Core::LadderConfig ladderConfig;
    Core::ReviveConfig reviveConfig;
    Core::SlotMachineRewardConfig slotMachineRewardConfig;
    Core::BoosterShopConfig boosterShopConfig;
    Core::CoreLoopConfig coreLoopConfig;
    Core::DriverConfig driverConfig;
    DESCRIBE(GameDesignStartupConfig, cosmeticConfig, shopConfig, gameBalanceConfig, lootBoxConfig, dailyRewardConfig, routeRewardConfig, boosterConfig,
             levelConfig, carPartsConfig, characterConfig, upgradeConfig, stackConfig, challengeConfig, abTestConfig, appUpdateConfig,
             achievementConfig, endlessRewardConfig, luckyBrambleConfig, ladderConfig, reviveConfig, slotMachineRewardConfig, boosterShopConfig,
             coreLoopConfig, driverConfig)

    /// A bundle of these tables; every call gives a new one.
    Core::GameDesignConfig Run();
};

/// Reads NAME.json of this folder below assets. Throws DataError when it is wrong or no table has this name.
void ReadTable(GameDesignStartupConfig& config, const std::string& folder, const std::string& name);

}  // namespace Larkspur::Presentation::GameDesign

namespace Larkspur::Engine {

template <>
struct AssetKind<Presentation::GameDesign::GameDesignStartupConfig> {
    static constexpr const char* Name = "folder of design tables";
    static bool Exists(const std::string& name);
    /// Throws DataError for a wrong file, and std::runtime_error naming every rule that the tables break.
    static std::unique_ptr<Presentation::GameDesign::GameDesignStartupConfig> Open(const std::string& name);
};

}  // namespace Larkspur::Engine
