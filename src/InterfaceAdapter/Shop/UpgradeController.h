#pragma once
#include "Application/Shop/GemsForCoins.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Shop/ViewUpgrade.h"

namespace Larkspur::InterfaceAdapter {

/// Raises the car's parts.
class UpgradeController : public AppController {
public:
    /// Home opens this part's card when it comes next.
    void FocusUpgradePart(Core::CarFeature carFeature);

    /// For coins.
    Engine::Task<UpgradeResultViewModel> UpgradeCarPartToNextLevelIfPossible(Core::CarFeature carFeature);
    /// For gems in place of the missing coins. Both upgrades below answer whether the part has risen.
    Engine::Task<Application::GemsForCoins> CheckGemUpgradeFeasibilityAsync(Core::CarFeature carFeature);
    Engine::Task<bool> UpgradeCarPartToNextLevelWithGemAsync(Core::CarFeature carFeature, int requiredGems);
    /// For nothing, once a round: after an advertisement.
    Engine::Task<bool> UpgradeCarPartToNextLevel(Core::CarFeature carFeature);

    static UpgradeResultViewModel::FailureType ToViewModelFailureType(Core::CarPartUpgradeFailureType failure);
};

}  // namespace Larkspur::InterfaceAdapter
