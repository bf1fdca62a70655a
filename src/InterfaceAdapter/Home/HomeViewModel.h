#pragma once
// All that the home screen shows: the van and its parts, the rewards that wait, and which doors are open already.
#include "InterfaceAdapter/Map/ViewTrialVehicle.h"
#include "InterfaceAdapter/Rewards/ViewLiveOps.h"
#include "InterfaceAdapter/Shop/ViewUpgrade.h"

namespace Larkspur::InterfaceAdapter {

struct ViewHomeNotifications {
    bool HasCustomizeNotification = false;  // new clothes in the wardrobe
    bool HasMapNotification = false;        // a box or a medal waits on the map
};

struct ViewUserData {
    int GameLevel = 0;  // the next level, from 0
    Shared::VehicleCosmeticData CurrentCarCosmetics;
};

struct ViewTutorial {
    bool ShouldAutoPlayFirstLevel = false;
    bool IsShowPlayTutorial = false;
    bool IsShowUpgradeTutorial = false;
    bool IsShowCosmeticTutorial = false;
};

struct ViewUpdate {
    bool IsForceUpdateAvailable = false;
    bool IsSoftUpdateAvailable = false;
    std::string UpdateLink;
};

struct ViewHomeButtons {
    bool IsCustomizeButtonEnabled = true;
    bool IsVipButtonEnabled = false;
    bool IsLevelUpButtonEnabled = false;
    bool IsLuckyBrambleButtonEnabled = false;
    bool IsShopButtonEnabled = false;
    bool IsLayoutDetailsEnabled = false;  // the balances in the top bar
    bool IsMapButtonEnabled = false;
    bool IsEndlessButtonEnabled = false;  // the weekly challenge
};

struct HomeViewModel : Common::ViewModel {
    InterfaceAdapter::ViewHomeNotifications ViewHomeNotifications;
    InterfaceAdapter::ViewUserData ViewUserData;
    InterfaceAdapter::ViewLiveOps ViewLiveOps;
    InterfaceAdapter::ViewTutorial ViewTutorial;
    InterfaceAdapter::ViewUpdate ViewUpdate;
    InterfaceAdapter::ViewHomeButtons ViewHomeButtons;
    InterfaceAdapter::ViewUpgrade ViewUpgrade;
    bool IsInternetRequired = false;
    InterfaceAdapter::ViewTrialVehicle ViewTrialVehicle;
    bool IsMusicMuted = false;
    bool IsSfxMuted = false;
};

}  // namespace Larkspur::InterfaceAdapter
