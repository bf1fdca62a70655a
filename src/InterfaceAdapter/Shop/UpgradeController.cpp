/*
 * Takes a car part to its next level by one of three ways, each settled in UpgradeService, and
 * then rebuilds the layout, upgrade and home views. The coin way also tells why it failed, in the
 * view's own terms. The gem way is preceded by a check whose answer goes to the caller, who then
 * passes the gem amount in.
 */
#include "InterfaceAdapter/Shop/UpgradeController.h"

#include "Application/Shop/UpgradeService.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::UpgradeService;

void UpgradeController::FocusUpgradePart(Core::CarFeature carFeature) { Service<UpgradeService>().FocusFeature(carFeature); }

Task<UpgradeResultViewModel> UpgradeController::UpgradeCarPartToNextLevelIfPossible(Core::CarFeature carFeature) {
    const auto [isUpgraded, failure] = co_await Service<UpgradeService>().TryUpgradeCarPartToNextLevel(carFeature);
    // A refusal skips the refresh; its reason still goes back in the result below.
    if (isUpgraded) co_await UpdateViews<LayoutViewModel, UpgradeViewModel, HomeViewModel>();
    co_return UpgradeResultViewModel{.IsSuccess = isUpgraded, .Failure = ToViewModelFailureType(failure)};
}

// Refreshes nothing and returns the service's task as it is.
Task<Application::GemsForCoins> UpgradeController::CheckGemUpgradeFeasibilityAsync(Core::CarFeature carFeature) {
    return Service<UpgradeService>().CheckGemUpgradeFeasibilityAsync(carFeature);
}

Task<bool> UpgradeController::UpgradeCarPartToNextLevelWithGemAsync(Core::CarFeature carFeature, int requiredGems) {
    const bool isUpgraded = co_await Service<UpgradeService>().UpgradeCarPartToNextLevelWithGemAsync(carFeature, requiredGems);
    // Unlike the coin way, this refreshes even when the answer is false.
    co_await UpdateViews<LayoutViewModel, UpgradeViewModel, HomeViewModel>();
    co_return isUpgraded;
}

Task<bool> UpgradeController::UpgradeCarPartToNextLevel(Core::CarFeature carFeature) {
    const bool isUpgraded = co_await Service<UpgradeService>().UpgradeCarPartToNextLevel(carFeature);
    co_await UpdateViews<LayoutViewModel, UpgradeViewModel, HomeViewModel>();
    co_return isUpgraded;
}

// Keeps the views free of the core's enum. A failure type added there reads as None until it gets
// a case here.
UpgradeResultViewModel::FailureType UpgradeController::ToViewModelFailureType(Core::CarPartUpgradeFailureType failure) {
    using enum UpgradeResultViewModel::FailureType;
    switch (failure) {
        case Core::CarPartUpgradeFailureType::Max: return Max;
        case Core::CarPartUpgradeFailureType::NotEnoughCoin: return NotEnoughCoin;
        case Core::CarPartUpgradeFailureType::LevelDifference: return LevelDifference;
        default: return None;
    }
}

}  // namespace Larkspur::InterfaceAdapter
