// What the buttons of a run's panels do.
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Run/LevelController.h"
#include "InterfaceAdapter/Shop/UpgradeController.h"
#include "Presentation/UI/Run/GameplayCommands.h"
#include "Presentation/UI/Run/GameplayFlow.h"
#include "Presentation/UI/Run/PurchaseCommands.h"
#include "Presentation/UI/Run/ReviveCommands.h"

namespace Larkspur::Presentation::UI {

using namespace InterfaceAdapter;
namespace Reports = Core::AnalyticsConstants;

// Ties the panels' buttons to the parts. Handlers of the HUD and the revive panels start their
// work and forget it, while the other panels get the task back and can wait for it.
void GameplayScreen::BindPanels() {
    // Captures nothing and is copied into the handlers, which run after this method has returned.
    const auto report = [](const std::vector<std::string>& event) { GetController<AnalyticsController>()->NewDesignEvent(event); };

    hudPanel->BindDependency(Presenter());
    hudPanel->onCountdownCompleted.Subscribe(*this, [this] { _flow->StartDriving().Forget(); });
    hudPanel->onPauseClick.Subscribe(*this, [this, report] {
        // A click during the countdown, in a pause or after a loss does nothing and is not
        // reported either.
        if (!IsDriving()) return;
        report(Reports::Game::PauseButtonPress());
        _flow->PauseAsync().Forget();
    });
    hudPanel->onCoinClick.Subscribe(*this, [this, report] {
        if (!IsDriving()) return;
        report(Reports::Game::CoinIndicatorPress());
        _commands->AskToLeaveForShop().Forget();
    });

    pausePanel->BindDependencies({.OnResumeClick = [this] { return _flow->ResumeAsync(); },
                                  .OnRetryClick = [this] { return _commands->RestartGame(); },
                                  .OnHomeClick = [this] { return _commands->LoseGame(true); }});
    // LevelIndex() is read when the panel asks, not when it is bound, as the level changes from
    // run to run while the binding stays.
    retryPanel->BindDependencies({.OnRetryClick = [this] { return _commands->RestartGame(); },
                                  .OnQuitClick = [this] { return _commands->LoseGame(false); },
                                  .LoadLoseRun = [this] { return GetController<LevelController>()->FinishLostRun(LevelIndex()); },
                                  .OnUpgradeHintClick =
                                      [this](Core::CarFeature feature) {
                                          // The part is chosen before the run is given up, so that
                                          // the choice stands when the player gets out of it.
                                          GetController<UpgradeController>()->FocusUpgradePart(feature);
                                          return _commands->LoseGame(false);
                                      },
                                  .OnUpgradeHintShown = [] { GetController<AnalyticsController>()->ReportHookSeen("Upgrade_Hint"); }});

    const auto decline = [this](bool isTimeout) { _revives->Decline(isTimeout).Forget(); };
    // One handler serves both offers, and whether the time ran out or the player closed the panel
    // goes on to Decline.
    reviveAdPanel->OnCloseClicked = reviveCoinPanel->OnCloseClicked = decline;
    reviveAdPanel->OnReviveClick = [this] { _revives->ReviveForFilm().Forget(); };
    reviveCoinPanel->OnReviveClick = [this](int coins) { _revives->ReviveForCoins(coins).Forget(); };

    // Closing the offer without saving leads to the retry panel, not out of the run.
    savePowerUpPanel->BindDependencies({.OnPayGemClick = [this] { return _purchases->SaveBoostersByGem(); },
                                        .OnWatchAdsClick = [this] { return _purchases->SaveBoostersByFilm(); },
                                        .OnCloseClick = [this] { return retryPanel->Show(); }});
    boosterShopPanel->BindDependencies([this](Shared::BoosterType booster) { return _purchases->BuyBooster(booster); });
}

}  // namespace Larkspur::Presentation::UI
