/*
 * Carries what happens in the run, the air lesson and the shop over to events of the presenter, so
 * that the screen needs to listen in one place only. Initialize makes these connections; most
 * events pass through unchanged, while coins, landings and stunt rewards are filtered or reshaped
 * on the way. The getters keep no copies: they ask the services at the moment of the call.
 */
#include "InterfaceAdapter/Run/GameplayPresenter.h"

#include "Application/Run/AirLessonService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::GameplayService;
using Application::ShopService;

void GameplayPresenter::Initialize() {
    // The event fires for every soft currency, but the screen's purse shows coins. The value
    // passed on is the new balance, not the difference.
    Service<Application::UserService>().onSoftCurrencyChange.Subscribe(*this, [this](Core::UserSoftCurrencies currency, std::uint32_t balance) {
        if (currency == Core::UserSoftCurrencies::Coin) onUserCoinsValueChanged.Raise(static_cast<int>(balance));
    });

    auto& run = Service<GameplayService>();
    Relay(run.onGameStateChanged, onGameStateChanged);
    Relay(run.onRespawnPointReached, onRespawnPointReached);
    Relay(run.onVehicleRevived, onVehicleRevived);
    Relay(run.onPackageJointBroke, onPackageDropped);
    Relay(run.onCoinCollected, onCoinCollected);
    Relay(run.onFlagReached, onFlagReached);
    Relay(run.onTutorialPointReached, onTutorialPointReached);
    Relay(run.onBoosterFinished, onBoosterFinished);
    Relay(run.onActiveBoosterElapsedTime, onActiveBoosterElapsedTime);
    Relay(run.onBoosterReady, onBoosterReady);
    Relay(run.onRemainingDistanceCalculated, onRemainingDistanceChanged);
    Relay(run.onTravelledDistanceCalculated, onTravelledDistanceChanged);
    Relay(run.onRatioVehiclePositionCalculated, onVehiclePositionOverLevelProgress);
    Relay(run.onVehicleRpmCalculated, onVehicleRpmCalculated);
    Relay(run.onVehicleRotationChanged, onVehicleRotationChanged);
    Relay(run.onStuntAirborne, onStuntAirborne);
    // The screen learns only that the van has landed; the details of the landing are dropped.
    run.onStuntLanded.Subscribe(*this, [this](const Shared::StuntLanding&) { onStuntLanded.Raise(); });
    run.onStuntRewarded.Subscribe(*this, [this](const Application::StuntReward& reward) {
        // Asked at each reward and not once at the start, since the mode can differ from run to
        // run. A stunt worth 50 coins is announced with 50 on a campaign level and with 0 on an
        // endless run, where type and combo are still told.
        const bool isPaid = !Service<GameplayService>().IsEndlessRun();
        onStuntRewarded.Raise({.Type = reward.Type, .Coins = isPaid ? reward.Coins : 0, .IsCombo = reward.IsCombo});
    });
    Relay(Service<Application::AirLessonService>().onHintVisibilityChanged, onAirLessonHintChanged);

    auto& shop = Service<ShopService>();
    Relay(shop.onAnyPurchaseFailed, onAnyPurchaseFailed);
    RelayPurchases(shop, *this, onPurchaseSucceed);
}

bool GameplayPresenter::IsPaused() const { return Service<GameplayService>().IsPaused(); }
bool GameplayPresenter::IsGameRunning() const { return Service<GameplayService>().IsGameRunning(); }
Core::LoseReason GameplayPresenter::LoseReason() const { return Service<GameplayService>().LoseReason(); }
std::optional<Vector3> GameplayPresenter::HighestParcel() const { return Service<GameplayService>().HighestParcel(); }

// Works out how many of the three stars are gone through lost parcels. The last argument stays 0,
// so on a given level the answer depends on the parcels on board alone: if they still earn 2
// stars, it is 3 - 2 = 1. An endless run has no stars to lose and gives 0.
int GameplayPresenter::StarsLostWithParcels() const {
    const auto& run = Service<GameplayService>();
    return run.IsEndlessRun() ? 0 : 3 - Service<Application::LevelService>().CalculateCollectedStars(run.CurrentLevelIndex(), run.ParcelsOnBoard(), 0);
}

int GameplayPresenter::CollectedCoins() const { return static_cast<int>(Service<GameplayService>().CollectedCoins()); }

ViewProduct GameplayPresenter::GetFirstGemPackProduct() const { return MapProduct(Service<ShopService>().GetProduct(Core::ShopItems::NewGemPack1)); }

}  // namespace Larkspur::InterfaceAdapter
