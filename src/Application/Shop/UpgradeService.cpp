/*
 * Raises the levels of the four car parts, paid for with coins, with gems, with the round's
 * voucher or with nothing. The ways to upgrade share one course: load the player's data, decide
 * whether the part may rise, raise it in memory, then hand over to FinishUpgrade, which saves and
 * reports. Check is the common gate for the questions and for the coin and gem upgrades, while the
 * voucher path leaves the decision to the player's data. The queries work on the same data and
 * leave it unsaved, except that reading the voucher may store a new one.
 */
#include "Application/Shop/UpgradeService.h"

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/TutorialService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using enum CarPartUpgradeFailureType;

namespace {

// The events have names of their own: handling is reported as Boost, suspension as Balance and
// grip as Control. A value outside the four features ends in the exception, so a new feature needs
// a case here.
AnalyticsConstants::EventPath UpgradeEvent(CarFeature feature, int level) {
    using namespace AnalyticsConstants::CarUpgrade;
    switch (feature) {
        case CarFeature::Engine: return Speed(level);
        case CarFeature::Handling: return Boost(level);
        case CarFeature::Suspension: return Balance(level);
        case CarFeature::Grip: return Control(level);
    }
    throw std::out_of_range("carFeature");
}

}  // namespace

// The methods use these pointers without a test, so this has to run before the first call.
void UpgradeService::OnInitialize() {
    _analyticsService = Services().Get<AnalyticsService>();
    _tutorialService = Services().Get<TutorialService>();
    _userRepository = Repositories().Get<Persistence::UserRepository>();
}

// Takes the current level, not the next one, as its key. Call it before a part is raised;
// afterwards it answers for the level after that.
CarUpgradeData UpgradeService::NextLevelOf(const UserData& user, CarFeature feature) const {
    return GameDesignConfig().UpgradeConfig.GetCarNextLevelUpgradeData(user.Upgrades.GetCarUpgradeLevel(feature));
}

UpgradeService::UpgradeCheck UpgradeService::Check(const UserData& user, CarFeature feature) const {
    // The level is compared first, so that a finished part gets the reason Max. With a level count
    // of 10, a part at level 10 stops here and one at level 9 goes on to the player's own check.
    if (user.Upgrades.GetCarUpgradeLevel(feature) >= GameDesignConfig().UpgradeConfig.CarUpgradeLevelCount()) return {false, Max};
    return user.CanUpgradeCarPart(feature, NextLevelOf(user, feature));
}

// Expects that the part has already been raised in memory. The save comes first, and the event
// then carries the new level, not the one before.
Task<> UpgradeService::FinishUpgrade(std::shared_ptr<UserData> user, CarFeature feature) {
    co_await _userRepository->Save(user);
    _analyticsService->NewDesignEvent(UpgradeEvent(feature, user->Upgrades.GetCarUpgradeLevel(feature)));
    constexpr int givenUpgrades = 1;  // the engine that comes with the first delivery
    // Equality makes this fire at a total of exactly 2: the given engine brings the total to 1,
    // the player's first own upgrade to 2. At 3 and above the tutorial is not told again.
    if (user->Upgrades.TotalCompletedUpgrades() == givenUpgrades + 1) _tutorialService->InformFirstUpgradeComplete();
}

Task<std::array<int, 4>> UpgradeService::GetCarPartsLevels() {
    // The parts are copied, because the loaded data is held only by a temporary that is gone after
    // this line.
    const auto parts = (co_await _userRepository->Load())->Upgrades.CarParts;
    co_return std::array{parts.EngineLevel, parts.HandlingLevel, parts.SuspensionLevel, parts.GripLevel};
}

Task<std::map<CarFeature, UpgradeService::UpgradeCheck>> UpgradeService::GetCanUpgradeMap() {
    const auto user = co_await _userRepository->Load();
    std::map<CarFeature, UpgradeCheck> checks;
    // This asks the player's data directly and not through Check, which is why Max does not come
    // from here for a finished part.
    for (const auto feature : EnumValues<CarFeature>()) checks[feature] = user->CanUpgradeCarPart(feature, NextLevelOf(*user, feature));
    co_return checks;
}

Task<bool> UpgradeService::CanUpgradeCarPart(CarFeature feature) { co_return Check(*co_await _userRepository->Load(), feature).canUpgrade; }

Task<bool> UpgradeService::CanUpgradeAnyCarPart() {
    const auto user = co_await _userRepository->Load();
    co_return std::ranges::any_of(EnumValues<CarFeature>(), [&](CarFeature feature) { return Check(*user, feature).canUpgrade; });
}

Task<int> UpgradeService::GetCoinsNeededForNextUpgrade(CarFeature feature) { co_return NextLevelOf(*co_await _userRepository->Load(), feature).CoinCost; }

Task<FreeUpgradeVoucher> UpgradeService::GetFreeUpgradeVoucher() {
    const auto user = co_await _userRepository->Load();
    const auto drawnBefore = user->Upgrades.FreeUpgradeVouchers.size();
    const auto voucher = user->Upgrades.GetCurrentFreeUpgrade();
    // Asking for the current voucher can add one to the list. A grown list is saved at once, so
    // that the same voucher is found after a restart; otherwise the save is spared.
    if (user->Upgrades.FreeUpgradeVouchers.size() != drawnBefore) co_await _userRepository->Save(user);
    co_return voucher;
}

Task<std::optional<UpgradeHint>> UpgradeService::GetUpgradeHint() {
    const auto user = co_await _userRepository->Load();
    std::optional<UpgradeHint> nearest;
    for (const auto feature : EnumValues<CarFeature>()) {
        const auto check = Check(*user, feature);
        // Parts that lack nothing but coins stay in the running. Those held back for another
        // reason are passed over, since saving coins would not help them.
        if (!check.canUpgrade && check.failureType != NotEnoughCoin) continue;
        const int cost = NextLevelOf(*user, feature).CoinCost;
        // A cost of 0 marks a part without a next level. The strict comparison keeps the earlier
        // feature when two cost the same.
        if (cost > 0 && (!nearest || cost < nearest->CoinCost)) nearest = {feature, cost, check.canUpgrade};
    }
    const float closeRatio = GameDesignConfig().CoreLoopConfig.UpgradeHintCloseRatio;
    // The coins must reach the given share of the cost. With a ratio of 0.5 and a cost of 200, a
    // player with 100 coins gets the hint and one with 99 does not.
    if (nearest && closeRatio * static_cast<float>(nearest->CoinCost) > static_cast<float>(user->Resources.Coins)) nearest.reset();
    co_return nearest;
}

Task<UpgradeService::UpgradeCheck> UpgradeService::TryUpgradeCarPartToNextLevel(CarFeature feature) {
    const auto user = co_await _userRepository->Load();
    const auto check = Check(*user, feature);
    if (!check.canUpgrade) co_return check;
    // Read before the part rises, because the same price is needed again for the report below.
    const auto next = NextLevelOf(*user, feature);
    user->UpgradeCarPartToNextLevelByCoin(feature, next);
    co_await FinishUpgrade(user, feature);
    _analyticsService->NewResourceEvent(AnalyticsResourceFlowType::Sink, AnalyticsConstants::GetResourceCurrency(UserSoftCurrencies::Coin),
                                        static_cast<float>(next.CoinCost), AnalyticsConstants::GetResourceItemType(GameDomains::Upgrade),
                                        AnalyticsConstants::GetResourceItemId(feature));
    // This is the check from before the upgrade, so canUpgrade is true here and tells the caller
    // that the part has risen.
    co_return check;
}

Task<GemsForCoins> UpgradeService::CheckGemUpgradeFeasibilityAsync(CarFeature feature) {
    const auto user = co_await _userRepository->Load();
    co_return GemsForCoins::For(NextLevelOf(*user, feature).CoinCost, user->Resources);
}

Task<bool> UpgradeService::UpgradeCarPartToNextLevelWithGemAsync(CarFeature feature, int requiredGems) {
    const auto user = co_await _userRepository->Load();
    const auto check = Check(*user, feature);
    // A lack of coins is let through, as it is what the gems make up for. Other reasons, such as
    // the highest level, still refuse.
    if (!check.canUpgrade && check.failureType != NotEnoughCoin) co_return false;
    // A refusal by the player's data returns before FinishUpgrade, so nothing is saved or
    // reported.
    if (!user->UpgradeCarPartToNextLevelByGem(feature, NextLevelOf(*user, feature), requiredGems)) co_return false;
    co_await FinishUpgrade(user, feature);
    co_return true;
}

Task<bool> UpgradeService::UpgradeCarPartToNextLevel(CarFeature feature) {
    const auto user = co_await _userRepository->Load();
    // Neither coins nor Check are asked here: the player's data alone decides whether the free
    // upgrade may be used for this part.
    if (!user->TryUpgradeCarPartToNextLevelForFree(feature)) co_return false;
    co_await FinishUpgrade(user, feature);
    co_return true;
}

Task<> UpgradeService::GrantFreeUpgrade(CarFeature feature) {
    const auto user = co_await _userRepository->Load();
    // Only the highest level stops a gift. Missing coins or a level difference to the other parts
    // do not matter here.
    if (Check(*user, feature).failureType == Max) co_return;
    user->Upgrades.UpgradeCarPartToNextLevel(feature);
    co_await FinishUpgrade(user, feature);
}

}  // namespace Larkspur::Application
