#pragma once
// What the road's screen needs to set up a run.
#include <optional>

#include "Common/MVVMBase/Presenter.h"
#include "Core/GameDesign/ReviveConfig.h"
#include "InterfaceAdapter/Map/ViewLevel.h"
#include "InterfaceAdapter/Shop/ViewProduct.h"
#include "InterfaceAdapter/Shop/ViewUserBooster.h"

namespace Larkspur::InterfaceAdapter {

/// How a lost run of this mode can go on.
struct ReviveConfigData {
    std::vector<Core::ReviveStageConfig> Stages;
    int MaxRevives = 0;
};

struct GameInfo {
    Core::GameMode GameMode = Core::GameMode::Campaign;
    std::string LevelName;
    ViewLevel LevelData;
    bool IsFirstTimePlayChallenge = false;
    std::vector<float> MoppetPositions;  // of the respawn points, from 0 to 1
    InterfaceAdapter::ReviveConfigData ReviveConfigData;
    float TimeLimitMultiplier = 1;
    int SoftHelpBonusSeconds = 0;  // what that gives over all three stars
    float MinRewardedAirtime = 0, BigAirSeconds = 0, HugeAirSeconds = 0;
    bool CanLoseOnTimer = true;
};

/// A booster button of the HUD.
struct GameplayViewBooster {
    Shared::BoosterType Type = Shared::BoosterType::TurboBoost;
    bool IsShowTutorial = false;
    int Count = 0;
};

struct BoosterInfo {
    std::vector<GameplayViewBooster> AvailableBoosters;  // those that the player has
    std::vector<ViewUserBooster> UnlockedBoosters;       // every kind, also those that are still to come
    bool IsBoosterModalAvailable = false;
    bool IsBoosterTutorialPending = false;  // none was ever used

    std::optional<Shared::BoosterType> TutorialBoosterType() const {
        return UnlockedBoosters.empty() ? std::nullopt : std::optional(UnlockedBoosters.front().BoosterType);
    }
};

struct ViewPausePanel {
    bool IsMusicEnabled = false;
    bool IsSfxEnabled = false;
    bool IsRetryEnabled = false;
    bool IsHomeEnabled = false;
    DESCRIBE(ViewPausePanel, IsMusicEnabled, IsSfxEnabled, IsRetryEnabled, IsHomeEnabled)
};

struct UIState {
    bool ShowHUDTutorial = false;
    ViewPausePanel PausePanel;
    bool IsShowOutroPanel = false;
    bool IsCountDownEnabled = false;
};

struct PlayerEconomy {
    int Coins = 0;
    bool IsShopOpen = false;  // not on the first roads
    ViewProduct GemPack, CoinPack;
};

/// What can be bought before the countdown.
struct BoosterShopInfo {
    std::vector<ViewUserBooster> BoosterShopItems;
    bool CanShowBoosterShop = false;
};

struct GameplayViewModel : Common::ViewModel {
    GameInfo Info;
    BoosterInfo Boosters;
    UIState UI;
    PlayerEconomy Economy;
    InterfaceAdapter::BoosterShopInfo BoosterShopInfo;
};

}  // namespace Larkspur::InterfaceAdapter
