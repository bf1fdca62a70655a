#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Math/Vectors.h"
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"
#include "InterfaceAdapter/Run/ViewStuntReward.h"

namespace Larkspur::InterfaceAdapter {

/// Tells the road's screen what happens in the run.
class GameplayPresenter : public AppPresenter<GameplayViewModel> {
public:
    // The run
    Engine::Event<Shared::GameplayState> onGameStateChanged;
    Engine::Event<Engine::Vector3> onRespawnPointReached;
    Engine::Event<> onVehicleRevived;
    Engine::Event<> onPackageDropped;
    Engine::Event<> onCoinCollected;
    Engine::Event<const std::string& /*label*/> onFlagReached;
    Engine::Event<const std::string& /*id*/> onTutorialPointReached;

    // Boosters
    Engine::Event<Shared::BoosterType> onBoosterFinished;
    Engine::Event<Shared::BoosterType, float /*from 0 to 1*/> onActiveBoosterElapsedTime;
    Engine::Event<Shared::BoosterType> onBoosterReady;  // it can be used again

    // Where the van is, and how it moves
    Engine::Event<int /*metres*/> onRemainingDistanceChanged;
    Engine::Event<int /*metres*/> onTravelledDistanceChanged;
    Engine::Event<float /*from 0 to 1*/> onVehiclePositionOverLevelProgress;
    Engine::Event<float /*from 0 to 1*/> onVehicleRpmCalculated;
    Engine::Event<float /*degrees*/> onVehicleRotationChanged;

    // Stunts
    Engine::Event<> onStuntAirborne;
    Engine::Event<> onStuntLanded;
    Engine::Event<const ViewStuntReward&> onStuntRewarded;
    Engine::Event<bool /*isVisible*/> onAirLessonHintChanged;

    // The purse
    Engine::Event<int /*balance*/> onUserCoinsValueChanged;
    Engine::Event<Core::PurchaseFailureType, int /*price*/> onAnyPurchaseFailed;
    Engine::Event<const ViewProduct&> onPurchaseSucceed;

    bool IsPaused() const;
    bool IsGameRunning() const;
    /// Of the present try.
    Core::LoseReason LoseReason() const;
    /// Where in the world the stack ends; none without parcels.
    std::optional<Engine::Vector3> HighestParcel() const;
    int StarsLostWithParcels() const;
    /// On this road, as they will be paid.
    int CollectedCoins() const;
    /// For those who lack gems.
    ViewProduct GetFirstGemPackProduct() const;
    Engine::Task<GameplayViewModel> Fetch() override;

protected:
    void Initialize() override;
};

}  // namespace Larkspur::InterfaceAdapter
