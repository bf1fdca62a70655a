#include "Application/Shop/UpgradeService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

void UpgradeService::OnInitialize() {}

Task<std::array<int, 4>> UpgradeService::GetCarPartsLevels() { return NotYet(); }
Task<std::map<CarFeature, UpgradeService::UpgradeCheck>> UpgradeService::GetCanUpgradeMap() { return NotYet(); }
Task<bool> UpgradeService::CanUpgradeCarPart(CarFeature) { return NotYet(); }
Task<bool> UpgradeService::CanUpgradeAnyCarPart() { return NotYet(); }
Task<int> UpgradeService::GetCoinsNeededForNextUpgrade(CarFeature) { return NotYet(); }
Task<FreeUpgradeVoucher> UpgradeService::GetFreeUpgradeVoucher() { return NotYet(); }
Task<std::optional<UpgradeHint>> UpgradeService::GetUpgradeHint() { return NotYet(); }
Task<UpgradeService::UpgradeCheck> UpgradeService::TryUpgradeCarPartToNextLevel(CarFeature) { return NotYet(); }
Task<GemsForCoins> UpgradeService::CheckGemUpgradeFeasibilityAsync(CarFeature) { return NotYet(); }
Task<bool> UpgradeService::UpgradeCarPartToNextLevelWithGemAsync(CarFeature, int) { return NotYet(); }
Task<bool> UpgradeService::UpgradeCarPartToNextLevel(CarFeature) { return NotYet(); }
Task<> UpgradeService::GrantFreeUpgrade(CarFeature) { return NotYet(); }

}  // namespace Larkspur::Application
