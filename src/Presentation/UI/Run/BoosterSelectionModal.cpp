/*
 * Shows a level or the endless challenge before the start, lets the player choose boosters and
 * reports the choice when the dialog hides. UpdateModal fills everything from the config; after
 * that the booster buttons raise events, the dialog changes its own list and sends that list back
 * to all buttons. Play, close and the leaderboard lead out, and OnHide gives the caller the
 * answer. Buying a booster and claiming the trial van are left to callbacks of the config.
 */
#include "Presentation/UI/Run/BoosterSelectionModal.h"

#include <utility>

#include "Common/MVVMBase/Router.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Shop/BoostersPurchaseModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Shared::BoosterType;
namespace BoosterMenuEvents = Core::AnalyticsConstants::BoosterMenuGame;

namespace {

void ReportBoosterMenu(const Core::AnalyticsConstants::EventPath& event) {
    Common::MvvmRepo::GetController<InterfaceAdapter::AnalyticsController>()->NewDesignEvent(event);
}

}  // namespace

void BoosterSelectionModal::OnInitialize() {
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    playButton->onClick.Subscribe(*this, [this] {
        ReportBoosterMenu(BoosterMenuEvents::PlayButtonPressed());
        // Set before Hide, because OnHide reads it to tell playing from leaving.
        _isPlaySelected = true;
        Hide().Forget();
    });
    endlessLeaderboardButton->onClick.Subscribe(*this, [this] { GoToEndlessLeaderboard(); });
    trialVehicleClaimButton->onClick.Subscribe(*this, [this] { ClaimTrialVehicle(); });
}

void BoosterSelectionModal::Close() {
    ReportBoosterMenu(BoosterMenuEvents::CloseButtonPressed());
    Modal::Close();
}

void BoosterSelectionModal::OnHide() {
    // Read and reset in one step, so that one press of play counts for one hiding. The way to the
    // leaderboard leaves it false, so the caller hears that no run starts.
    const bool isPlaying = std::exchange(_isPlaySelected, false);
    if (_modalConfig->OnUserResponse) _modalConfig->OnUserResponse(isPlaying, _selectedBoosterTypes);
}

void BoosterSelectionModal::GoToEndlessLeaderboard() {
    Hide().Forget();
    ShowModal<LoadingModal>(LoadingModal::Config());  // the leaderboard takes it away
    Router().ChangeState<EndlessLeaderboardScreen>();
}

// ---- what it shows

void BoosterSelectionModal::UpdateModal(const BoosterSelectionModalConfig& config) {
    _isPlaySelected = false;
    ShowRoad(config);
    ShowBoosters(config);
    // Asked after ShowBoosters, which may have put kept boosters into this same list. If it did,
    // the hand points at play, provided that tutorial is on, and no longer at a booster. The two
    // hands are never shown together here.
    const bool isAskingForBooster = config.SelectedBoosters->empty() && config.ShowBoosterTutorial;
    boosterPokeyHand->SetActive(isAskingForBooster);
    playPokeyHand->SetActive(!isAskingForBooster && config.ShowPlayTutorial);
    ShowTrialVehicle(config.ViewTrialVehicle);
}

void BoosterSelectionModal::ShowRoad(const BoosterSelectionModalConfig& config) {
    const auto& texts = Texts::Get();
    const bool isChallenge = config.GameMode == Core::GameMode::Challenge;
    // The texts of both modes are filled each time; the mode only decides which group is visible.
    levelName->SetText(config.LevelName);
    campaignLevelStats->SetActive(!isChallenge);
    endlessLevelStats->SetActive(isChallenge);
    endlessLeaderboardButton->Object().SetActive(isChallenge);
    targetTimeText->SetText(texts("booster_menu_target", config.LevelTargetTime));
    recordTimeText->SetText(texts("booster_menu_best", config.RecordTime));
    for (int star = 0; const auto& display : starDisplays) {
        // With two stars collected, displays 0 and 1 turn on and the rest turn off.
        if (star++ < config.CollectedStarsCount) display->TurnOn(false);
        else display->TurnOff();
    }
    bestRecordLabel->SetText(texts("booster_menu_best_distance", config.BestRecord));
    lastRecordLabel->SetText(texts("booster_menu_last_distance", config.LastRecord));
    endlessLevelTypeText->SetText(config.EndlessLevelTypeText);
}

void BoosterSelectionModal::ShowBoosters(const BoosterSelectionModalConfig& config) {
    // A reference into the caller's shared list, so the pointer must not be null. The caller's
    // boosters stand first and survive the cut: X, Y with Y, Z, W kept from before gives X, Y, Z,
    // W and is trimmed to X, Y, Z. Later clicks change only the dialog's copy, which the caller
    // receives in OnUserResponse.
    auto& selected = *config.SelectedBoosters;
    if (config.PreserveSelectedBoosters) {
        for (const auto booster : _selectedBoosterTypes) {
            if (std::ranges::count(selected, booster) == 0) selected.push_back(booster);
        }
    }
    if (selected.size() > BoosterButton::MaximumChoice) selected.resize(BoosterButton::MaximumChoice);
    _selectedBoosterTypes = selected;

    // The references go before the objects they point to are destroyed.
    _boosterButtons.clear();
    while (!boostersParent->Children().empty()) boostersParent->Children().front()->DestroyNow();
    for (const auto& booster : config.Boosters) {
        auto& button = *Instantiate(*boosterButtonPrefab, &*boostersParent).GetComponent<BoosterButton>();
        // Filled silently and before subscribing, since the preselected boosters are already in
        // the list and are no choice of the player.
        button.UpdateUI(booster, _selectedBoosterTypes, true);
        button.onBoosterSelectChange.Subscribe(*this, [this](BoosterType type, bool isSelected) { HandleBoosterSelected(type, isSelected); });
        button.onAddBoosterClick.Subscribe(*this, [this](BoosterType type) { HandleAddBooster(type); });
        _boosterButtons.push_back(button);
    }
}

// ---- boosters

void BoosterSelectionModal::HandleBoosterSelected(BoosterType boosterType, bool isSelected) {
    // Ends the echo: the loop below updates the buttons with notification on, and an event that
    // only repeats what the list already says stops here.
    if ((std::ranges::count(_selectedBoosterTypes, boosterType) > 0) == isSelected) return;
    if (!isSelected) {
        std::erase(_selectedBoosterTypes, boosterType);
    } else if (_selectedBoosterTypes.size() < BoosterButton::MaximumChoice) {
        _selectedBoosterTypes.push_back(boosterType);
        ReportBoosterMenu(BoosterMenuEvents::AvailableBoosterPressed());
    }
    // Every button is told, not just the pressed one, because the third choice locks the others
    // and giving one up opens them again.
    for (const auto& button : _boosterButtons) button->UpdateUI(_selectedBoosterTypes, false);
    if (_modalConfig->ShowBoosterTutorial && isSelected && _modalConfig->OnTutorialBoosterSelected) _modalConfig->OnTutorialBoosterSelected();
    boosterPokeyHand->SetActive(false);
    playPokeyHand->SetActive(_modalConfig->ShowPlayTutorial);
}

/// There is none of it: this dialog stays open below the one that sells it.
void BoosterSelectionModal::HandleAddBooster(BoosterType boosterType) {
    ReportBoosterMenu(BoosterMenuEvents::AvailableBoosterPressed());
    const auto& texts = Texts::Get();
    // The type comes from a button that was built from this same list, so the search has a match
    // to dereference.
    const auto& offered = *std::ranges::find(_modalConfig->Boosters, boosterType, &InterfaceAdapter::ViewUserBooster::BoosterType);
    // Binds booster and mode into a call without arguments. An empty callback stays empty;
    // wrapped, it would look usable and throw when called. The inner lambda copies the callback,
    // so it does not depend on this dialog's config.
    const auto buy = [boosterType, mode = _modalConfig->GameMode](const auto& purchase) -> std::function<void()> {
        if (!purchase) return {};
        return [=] { purchase(boosterType, mode); };
    };
    BoostersPurchaseModalConfig config;
    config.Title = texts(Format("Booster_{0}", boosterType));
    config.Message = texts("purchasing_booster", config.Title);
    config.BoosterType = boosterType;
    config.Cost = FormatForPlayer("{0:N0}", offered.CoinPrice);
    config.OnCoinPurchase = buy(_modalConfig->OnBoosterCoinPurchaseClick);
    config.OnAdsPurchase = buy(_modalConfig->OnBoosterAdPurchaseClick);
    ShowModal<BoostersPurchaseModal>(std::move(config));
}

// ---- the van on trial

void BoosterSelectionModal::ShowTrialVehicle(const InterfaceAdapter::ViewTrialVehicle& trial) {
    trialVehicleObject->SetActive(trial.IsTrialVehicleAvailable);
    // Without a trial the object is hidden and the cosmetics are not read.
    if (!trial.IsTrialVehicleAvailable) return;
    ShowTrialClaimed(trial.HasUnlockedTrial);
    trialUIVehicle->SetAllCosmetics(trial.TrialVehicleCosmetics);
    trialVehicleNameText->SetTerm(Core::CosmeticId(trial.TrialVehicleCosmetics.Skin));
}

void BoosterSelectionModal::ShowTrialClaimed(bool isClaimed) {
    trialVehicleClaimButton->Object().SetActive(!isClaimed);
    checkMarkObject->SetActive(isClaimed);
}

void BoosterSelectionModal::ClaimTrialVehicle() {
    ReportBoosterMenu(BoosterMenuEvents::SkinFreeTrialPressed());
    // The button changes only when the answer comes, and an answer of false leaves it in place.
    // The answer refers to this dialog, so it must come while the dialog exists.
    if (_modalConfig->OnClaimTrialVehicle) _modalConfig->OnClaimTrialVehicle([this](bool isClaimed) { ShowTrialClaimed(isClaimed); });
}

}  // namespace Larkspur::Presentation::UI
