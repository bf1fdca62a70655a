#pragma once
#include <array>
#include <map>
#include <utility>

#include "Application/Abstraction/AppService.h"
#include "Application/Shop/GemsForCoins.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

class AnalyticsService;
class TutorialService;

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
    /// For parts at the highest level the reason is LevelDifference.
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
    Core::CarUpgradeData NextLevelOf(const Core::UserData& user, Core::CarFeature feature) const;
    UpgradeCheck Check(const Core::UserData& user, Core::CarFeature feature) const;
    /// Stores and reports a part that has risen.
    Engine::Task<> FinishUpgrade(std::shared_ptr<Core::UserData> user, Core::CarFeature feature);

    AnalyticsService* _analyticsService = nullptr;
    TutorialService* _tutorialService = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;
    std::optional<Core::CarFeature> _focusedFeature;
};

}  // namespace Larkspur::Application
