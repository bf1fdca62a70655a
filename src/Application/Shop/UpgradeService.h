#pragma once
#include <array>
#include <map>
#include <utility>

#include "Application/Abstraction/AppService.h"
#include "Application/Shop/GemsForCoins.h"
#include "Core/User/UserData.h"

namespace Larkspur::Application {

/// The upgrade that a player who has lost can reach soonest.
struct UpgradeHint {
    Core::CarFeature Feature = Core::CarFeature::Engine;
    int CoinCost = 0;
    bool IsAffordable = false;
    DESCRIBE(UpgradeHint, Feature, CoinCost, IsAffordable)
};

/// The levels of the four car parts, and what raises them.
class UpgradeService : public AppService {
public:
    using UpgradeCheck = Core::UserData::UpgradeCheck;

    /// Of engine, handling, suspension and grip.
    Engine::Task<std::array<int, 4>> GetCarPartsLevels();
    Engine::Task<std::map<Core::CarFeature, UpgradeCheck>> GetCanUpgradeMap();
    Engine::Task<bool> CanUpgradeCarPart(Core::CarFeature feature);
    Engine::Task<bool> CanUpgradeAnyCarPart();
    /// 0 at the highest level.
    Engine::Task<int> GetCoinsNeededForNextUpgrade(Core::CarFeature feature);
    /// The free upgrade of the present round.
    Engine::Task<Core::FreeUpgradeVoucher> GetFreeUpgradeVoucher();
    /// None while the nearest upgrade is far away.
    Engine::Task<std::optional<UpgradeHint>> GetUpgradeHint();

    /// For coins.
    Engine::Task<UpgradeCheck> TryUpgradeCarPartToNextLevel(Core::CarFeature feature);
    /// For gems in place of the missing coins. Both answer whether the part has risen.
    Engine::Task<GemsForCoins> CheckGemUpgradeFeasibilityAsync(Core::CarFeature feature);
    Engine::Task<bool> UpgradeCarPartToNextLevelWithGemAsync(Core::CarFeature feature, int requiredGems);
    /// For the round's voucher.
    Engine::Task<bool> UpgradeCarPartToNextLevel(Core::CarFeature feature);
    /// For nothing.
    Engine::Task<> GrantFreeUpgrade(Core::CarFeature feature);

    /// The part that home shows next. Consuming it forgets it.
    void FocusFeature(Core::CarFeature feature) { _focusedFeature = feature; }
    std::optional<Core::CarFeature> FocusedFeature() const { return _focusedFeature; }
    std::optional<Core::CarFeature> ConsumeFocusedFeature() { return std::exchange(_focusedFeature, std::nullopt); }

protected:
    void OnInitialize() override;

private:
    std::optional<Core::CarFeature> _focusedFeature;
};

}  // namespace Larkspur::Application
