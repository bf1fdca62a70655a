// What the driver does, the boosters, and the data of the run's screens.
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"
#include "Core/GameDesign/BoosterTraits.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::BoosterType;
using Shared::VehicleState;

namespace {

constexpr auto cannotAccelerate = "Game is not started. Cannot accelerate.";
constexpr auto cannotBrake = "Game is not active. Cannot brake.";

}  // namespace

// ---- the pedals

bool GameplayService::CanDrive(const char* refusal) const {
    if (!_isGameRunning) LogWarning("{0}", refusal);
    return _isGameRunning;
}

void GameplayService::Accelerate() {
    // This check also protects the facade: _isGameRunning is true only while there is one. The
    // other pedals rely on the same rule.
    if (!CanDrive(cannotAccelerate)) return;
    _crestlineFacade->Actions().Accelerate();
    onVehicleStateChanged.Raise(VehicleState::Accelerated);
}

void GameplayService::StopAcceleration() {
    if (!CanDrive(cannotAccelerate)) return;
    _attempt.hasReleasedGas = true;
    _crestlineFacade->Actions().StopAcceleration();
    onVehicleStateChanged.Raise(VehicleState::AccelerationFinished);
}

void GameplayService::DecelerateStart() {
    if (!CanDrive(cannotBrake)) return;
    // Counted when the pedal goes down, so a long press is one braking.
    ++_attempt.brakeCount;
    _crestlineFacade->Actions().Brake();
    onVehicleStateChanged.Raise(VehicleState::Braked);
}

void GameplayService::DecelerateEnd() {
    if (!CanDrive(cannotBrake)) return;
    _crestlineFacade->Actions().StopBrake();
    onVehicleStateChanged.Raise(VehicleState::BrakeStopped);
}

void GameplayService::ShowTiltHint(Shared::TiltHint hint) {
    if (_crestlineFacade) _crestlineFacade->Actions().ShowTiltHint(hint);
}

void GameplayService::SetHighAirHeight(float height) {
    // Asks for a facade and not for a running game, because AirLessonService calls this while
    // Started is being raised, when _isGameRunning is still false.
    if (_crestlineFacade) _crestlineFacade->Actions().SetHighAirHeight(height);
}

// ---- the boosters

bool GameplayService::ActiveBooster(BoosterType boosterType) {
    if (!_crestlineFacade) return false;
    if (!CanDrive("Game is not started")) return false;
    // Also keeps the amount from falling below zero: past this check the entry exists and holds at
    // least one.
    if (GetBoosterAmount(boosterType) <= 0) {
        LogWarning("[GameplayService] The player has no {0} left.", boosterType);
        return false;
    }
    // The booster is taken only after the driving has accepted it. With 2 in stock a refusal
    // leaves 2, and a success leaves 1.
    if (!_crestlineFacade->Actions().ActivateBooster(boosterType)) return false;
    --_boosterAmounts[boosterType];
    // Not awaited, so listeners of onBoosterUsed must not count on the total in the save being up
    // to date.
    BookBoosterUse(boosterType).Forget();
    onBoosterUsed.Raise(boosterType);
    return true;
}

/// The count is stored with the next save, whoever makes it.
Task<> GameplayService::BookBoosterUse(BoosterType boosterType) {
    const auto user = co_await _userService->FetchUserData();
    user->Boosters.IncreaseTotalBoosterUsed(boosterType);
    const auto& booster = Core::TraitsOf(boosterType);
    // The traits hold member pointers that choose this booster's achievement list and its counter,
    // so no switch over the types is needed here.
    for (const auto& achievement : GameDesignConfig().AchievementConfig.UsedBoosters.*booster.Achievements) {
        // Each step that has been reached is unlocked again, not just the newest. With steps at 10
        // and 50 and a total of 50, both are requested. The total already includes this use.
        if (achievement.RequirePointCount <= user->Boosters.*booster.Used) Infrastructures().Get<Core::IAchievement>()->UnlockAchievement(achievement.AchievementId).Forget();
    }
}

int GameplayService::GetBoosterAmount(BoosterType boosterType) const {
    const auto found = _boosterAmounts.find(boosterType);
    // A booster that was never granted has no entry and reads as zero. The lookup adds none, which
    // operator[] would do.
    return found == _boosterAmounts.end() ? 0 : found->second;
}

std::map<BoosterType, int> GameplayService::GetBoosterAmounts() const {
    std::map<BoosterType, int> amounts;
    for (const auto boosterType : EnumValues<BoosterType>()) amounts[boosterType] = GetBoosterAmount(boosterType);
    return amounts;
}

// A missing entry starts at zero, so this works for the first grant as well as for later ones.
void GameplayService::IncreaseBooster(BoosterType boosterType, int amount) { _boosterAmounts[boosterType] += amount; }
void GameplayService::ClearBoosters() { _boosterAmounts.clear(); }

// The booster goes into the amounts in memory, and no save is made. Nothing is awaited either:
// co_return is there to make this a coroutine, as its Task return type asks.
Task<> GameplayService::GrantTutorialBooster(BoosterType boosterType) {
    IncreaseBooster(boosterType, 1);
    _userService->RecordBoosterGrantAnalytics(boosterType, 1, Core::GameDomains::CampaignGame, Core::GameResourceDomain::LevelUp);
    co_return;
}

// ---- the screens

Task<GameplayDto> GameplayService::GetGameplayDataDto() {
    const auto user = co_await _userService->FetchUserData();
    const auto& shop = *Services().Get<ShopService>();
    // Works after the run too, since these values are kept in the service and not read from the
    // facade. The delivered parcels stay at zero until Finish has booked them.
    co_return GameplayDto{.GameplayStatus = {_respawnPointsRatios, CollectedCoins(), DeliveredPackageAmount()},
                          .UserData = user,
                          .BoosterAmounts = GetBoosterAmounts(),
                          .CoinPack1 = shop.GetProduct(Core::ShopItems::CoinPack1),
                          .NewGemPack1 = shop.GetProduct(Core::ShopItems::NewGemPack1)};
}

}  // namespace Larkspur::Application
