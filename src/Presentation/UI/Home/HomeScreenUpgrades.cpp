/*
 * Raises the levels of the car's parts from the home screen. A tap on a part opens the card of its
 * next upgrade, and a tap on the card leads either to the dialog for a free upgrade or straight to
 * paying with coins. From that dialog the player may pay with coins after all or watch a film. The
 * ways of paying share _isUpgrading, which lets one upgrade run at a time, and a success on any of
 * them ends in PlayUpgradeEffect.
 */
#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "InterfaceAdapter/Shop/UpgradeController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Outside/WatchFilm.h"
#include "Presentation/UI/Shop/FreeCarUpgradeModal.h"
#include "Presentation/UI/Shop/Purchasing.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::CarFeature;
namespace Reports = Core::AnalyticsConstants;

namespace {

void ReportUpgrade(const Reports::EventPath& event) { Common::MvvmRepo::GetController<AnalyticsController>()->NewDesignEvent(event); }

// The events are named after what a part improves: Engine reports speed, Suspension balance and
// Grip control. Handling leaves the switch and reports boost, as would a value outside the enum.
Reports::EventPath GetUpgradeAnalyticsEvent(CarFeature carFeature) {
    switch (carFeature) {
        case CarFeature::Engine:
            return Reports::CarUpgradeScreen::SpeedUpgradePress();
        case CarFeature::Suspension:
            return Reports::CarUpgradeScreen::BalanceUpgradePress();
        case CarFeature::Grip:
            return Reports::CarUpgradeScreen::ControlUpgradePress();
        case CarFeature::Handling:
            break;
    }
    return Reports::CarUpgradeScreen::BoostUpgradePress();
}

}  // namespace

// A part's button is seen only if upgrades are enabled and the model lists the part. When upgrades
// are disabled the card is hidden too, or it would stay open without its buttons.
void HomeScreen::UpdateUpgradeUI() {
    const auto& upgrade = Model.ViewUpgrade;
    const bool isEnabled = Model.ViewHomeButtons.IsLevelUpButtonEnabled;
    for (const auto& button : carPartButtons) {
        const auto part = std::ranges::find(upgrade.ViewCarParts, button->carFeature, &ViewCarPart::CarFeature);
        const bool isKnown = part != upgrade.ViewCarParts.end();
        button->Object().SetActive(isEnabled && isKnown);
        // The iterator may be read only when the part was found; for an unknown part it is the end
        // of the list.
        if (isKnown) button->UpdateUI(*part, upgrade.ViewFreeCarUpgrade.IsAvailableFor(part->CarFeature));
    }
    if (isEnabled) nextUpgradeCard->Refresh(upgrade);
    else nextUpgradeCard->Hide();
}

// Gives null when no button carries the feature, so callers have to test the result.
HomeCarPartButton* HomeScreen::FindCarPartButton(CarFeature carFeature) const {
    const auto found = std::ranges::find_if(carPartButtons, [&](const auto& button) { return button->carFeature == carFeature; });
    return found == carPartButtons.end() ? nullptr : found->Get();
}

// A second tap on the selected part closes the card and reports nothing, while a tap on another
// part moves the card there.
void HomeScreen::OnCarPartButtonClicked(const HomeCarPartButton& carPartButton) {
    if (nextUpgradeCard->SelectedFeature() == carPartButton.carFeature) return nextUpgradeCard->Hide();
    ReportUpgrade(Reports::MainMenu::LevelUpButtonPress());
    auto& tutorial = *GetController<TutorialController>();
    tutorial.InformUpgradeClick();
    tutorial.InformUpgradeShow();
    nextUpgradeCard->Show(Model.ViewUpgrade, carPartButton.carFeature, Rectangle::Of(carPartButton.Object()), *garageViewport,
                          carPartButton.showPanelOnRight);
}

void HomeScreen::OnNextUpgradeCardClicked() {
    const auto carFeature = nextUpgradeCard->SelectedFeature();
    // No part is selected, or an upgrade is still running; the latter includes the pause at the
    // end of PlayUpgradeEffect.
    if (!carFeature || _isUpgrading) return;
    // The free way leaves before the report, so the press event of a part is sent only when the
    // card goes directly to coins.
    if (nextUpgradeCard->IsFreeUpgradeAvailable()) return ShowFreeUpgradeModal(*carFeature);
    ReportUpgrade(GetUpgradeAnalyticsEvent(*carFeature));
    TryUpgradeCarPart(*carFeature).Forget();
}

// ---- for a film

void HomeScreen::ShowFreeUpgradeModal(CarFeature carFeature) {
    const auto& parts = Model.ViewUpgrade.ViewCarParts;
    // The part must be among ViewCarParts, since the result is read at once. UpdateUpgradeUI shows
    // buttons only for parts that are.
    const auto& part = *std::ranges::find(parts, carFeature, &ViewCarPart::CarFeature);
    FreeCarUpgradeModalConfig config;
    // The cost is looked up with the present level, not the next one: a part at level 3 asks with
    // 3.
    config.RequiredCoins = FormatForPlayer("{0:N0}", GameDesignConfig().UpgradeConfig.GetCarNextLevelUpgradeData(part.Level).CoinCost);
    config.PartName = Style<CarPartStyle>().Get(carFeature).Title.Text();
    config.Level = part.Level;
    config.Descriptions = Texts::Get()(Format("CarPart_{0}", carFeature));
    config.CoinTextColor = HomeNextUpgradeCard::PriceColour(part.IsUpgradeReady);
    config.CarPartSprite = Style<CarPartStyle>().Get(carFeature).Sprite;
    // Both callbacks copy the feature and not the reference to the part, which points into the
    // model and may be outdated when the player taps.
    config.OnUpgradeWithCoinClicked = [this, carFeature] { TryUpgradeCarPart(carFeature).Forget(); };
    config.OnUpgradeWithAdClicked = [this, carFeature] { ProcessRewardedAdUpgradeAsync(carFeature).Forget(); };
    ShowModal<FreeCarUpgradeModal>(std::move(config));
}

Task<> HomeScreen::ProcessRewardedAdUpgradeAsync(CarFeature carFeature) {
    if (_isUpgrading) co_return;
    // Taken before the film starts, so no other upgrade can begin while it plays.
    const Busy busy(_isUpgrading);
    const auto film = WatchFilm();
    co_await WhenAny(film);
    // Hidden before the result is read, so the dialog goes whether or not the film earned the
    // upgrade.
    HideModal<FreeCarUpgradeModal>();
    // Without a reward from the film the upgrade is not even requested, and the effect needs both
    // to succeed.
    if (film.GetResult() && co_await GetController<UpgradeController>()->UpgradeCarPartToNextLevel(carFeature)) co_await PlayUpgradeEffect();
}

// ---- for coins, or gems in their place

Task<> HomeScreen::TryUpgradeCarPart(CarFeature carFeature) {
    if (_isUpgrading) co_return;
    const Busy busy(_isUpgrading);
    auto& upgrades = *GetController<UpgradeController>();
    const auto result = co_await upgrades.UpgradeCarPartToNextLevelIfPossible(carFeature);
    bool isUpgraded = result.IsSuccess;
    // Only a lack of coins leads to the offer of gems; after any other failure the method ends
    // without an effect.
    if (result.Failure == UpgradeResultViewModel::FailureType::NotEnoughCoin) {
        ReportUpgrade(Reports::CarUpgradeScreen::PartUpgradeNotEnoughCoinPress());
        const auto gems = co_await upgrades.CheckGemUpgradeFeasibilityAsync(carFeature);
        // The player is asked first, and a refusal ends the expression before any gems are
        // requested. The amount sent is the one from the check that the question was built on.
        isUpgraded = co_await AskForGemsInstead(gems) && co_await upgrades.UpgradeCarPartToNextLevelWithGemAsync(carFeature, gems.RequiredGems);
    }
    if (isUpgraded) co_await PlayUpgradeEffect();
}

/// Until it is over the card takes no tap: the next level has another price, which wants to be read.
Task<> HomeScreen::PlayUpgradeEffect() {
    // Unscaled time keeps the pause at 0.4 seconds even if the game's clock is slowed or stopped.
    // The callers await it while they hold _isUpgrading, and that is what keeps the card from
    // taking taps.
    constexpr double secondsToRead = 0.4;
    Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::CarUpgrade);
    uiVehicle->ShakeOnUpgrade();
    co_await Delay(secondsToRead, Clock::Unscaled);
}

}  // namespace Larkspur::Presentation::UI
