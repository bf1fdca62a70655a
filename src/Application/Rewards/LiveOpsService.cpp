// The offer of the moment and the trial vehicle.
#include "Application/Rewards/LiveOpsService.h"

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"
#include "Engine/Basics/ApplicationVersion.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

void LiveOpsService::OnInitialize() {
    _userRepository = Repositories().Get<Persistence::UserRepository>();
    _dailyRewardRepository = Repositories().Get<Persistence::DailyRewardRepository>();
    _trialVehicleRepository = Repositories().Get<Persistence::TrialVehicleRepository>();
    _customizeService = Services().Get<CustomizeService>();
    _userService = Services().Get<UserService>();
    _gameplayService = Services().Get<GameplayService>();
    _analyticsService = Services().Get<AnalyticsService>();
    _timeProvider = Infrastructures().Get<ITimeProvider>();
}

// Pulls stored moments that lie in the future back to now, as happens when the clock was ahead and
// has been set right. A first start stored ten days ahead would otherwise give
// GetAvailablePopupOffer a negative age and hold back its later offer for thirteen days.
Task<> LiveOpsService::CorrectTimes() {
    const auto user = co_await _userRepository->Load();
    const auto now = _timeProvider->UtcNow();
    if (now < ApplicationVersionDate()) co_return;  // an empty clock battery: the stored moments are right
    bool isChanged = false;
    // Moments up to now stay as they are, and the flag spares the save when none had to move.
    const auto correct = [&](DateTime& time) {
        if (time <= now) return;
        time = now;
        isChanged = true;
    };
    correct(user->FirstTimeUserOpenGame);
    correct(user->LiveOps.LastLuckyBrambleUsageTime);
    correct(user->LiveOps.LadderData.LadderUsageTime);
    correct(user->LiveOps.LastFreeBoxObtainTime);
    // The |= always evaluates its right side, so the daily reward is corrected even if an earlier
    // moment already set the flag; || would skip it.
    if (auto& daily = user->LiveOps.DailyReward) isChanged |= daily->CorrectTime(now);
    if (isChanged) co_await _userRepository->Save(user);

    // The trial has a repository of its own, so it is checked and saved apart from the user.
    auto trial = _trialVehicleRepository->Load();
    if (trial.LastUseTime <= now) co_return;
    trial.LastUseTime = now;
    _trialVehicleRepository->Save(trial);
}

Task<ShopItems> LiveOpsService::GetAvailablePopupOffer() {
    const auto user = co_await _userRepository->Load();
    const auto& bought = user->LiveOps;
    // Once the starter offer is bought, this one follows, whatever the age or other purchases.
    if (bought.StarterOfferPurchased) co_return ShopItems::BramblesOffer;
    const auto age = _timeProvider->UtcNow() - user->FirstTimeUserOpenGame;
    // Exactly three days is still too early. Once the magic offer is bought, the starter offer
    // returns until it is bought too.
    co_return age.TotalDays() > 3 && !bought.MagicOfferPurchased ? ShopItems::MagicOffer : ShopItems::StarterOffer;
}

Shared::VehicleCosmeticData LiveOpsService::GetTrialVehicleCosmetics() const {
    return GameDesignConfig().CosmeticConfig.GetTrialVehicleCosmeticData(_trialVehicleRepository->Load().TrialIndex);
}
bool LiveOpsService::IsTrialVehicleAvailable() const { return _trialVehicleRepository->Load().IsTrialAvailable(_timeProvider->UtcNow()); }
bool LiveOpsService::HasUnlockedTrial() const { return _trialVehicleRepository->Load().HasUnlockedTrial(_timeProvider->UtcNow()); }

// Works on a copy, so the use counts only once Save has written it back.
void LiveOpsService::RecordTrialUsage() {
    auto trial = _trialVehicleRepository->Load();
    trial.RecordTrialUsage(_timeProvider->UtcNow());
    _trialVehicleRepository->Save(trial);
}

}  // namespace Larkspur::Application
