/*
 * Runs the customizing screen: a van on a stage, the cosmetic panel, the level-up modal and the
 * lesson in putting something on. The model and the panel's chosen kind together decide what the
 * stage shows; a change of either goes through Dress and UpdateNamePlate. The lesson is a chain of
 * coroutines, from RunCosmeticTutorial through TeachToDress to FindLessonTile. The screen can be
 * left during its waits, so IsShown is asked again between the steps.
 */
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"

#include "Common/MVVMBase/Router.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "InterfaceAdapter/Wardrobe/UpgradePresenter.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/ForceTutorialModal.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Wardrobe/ExclusiveGarageScreen.h"
#include "Presentation/UI/Wardrobe/LevelupModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Shared::CosmeticType;

void UpgradeScreen::OnInitialize() {
    cosmeticPanel->onCosmeticTypeChanged.Subscribe(*this, [this](CosmeticType) { UpdateCosmeticsView(); });
    cosmeticPanel->onEquipAnyItem.Subscribe(*this, [this] { uiVehicle->ShakeOnUpgrade(); });
    GetPresenter<UpgradePresenter>()->onPlayerLevelUp.Subscribe(*this, [this](int level) { ShowLevelUpModal(level).Forget(); });
    exclusiveGarageButton->onClick.Subscribe(*this, [this] {
        GetController<AnalyticsController>()->NewDesignEvent(Core::AnalyticsConstants::CustomizationScreen::ExclusiveCarsButtonPress());
        Router().ChangeState<ExclusiveGarageScreen>();
    });
}

// ---- the screen comes and goes

void UpgradeScreen::OnStartShowing() { cosmeticPanel->ResetTabs(); }

void UpgradeScreen::OnShow() {
    using namespace Core::AnalyticsConstants;
    GetController<CrashlyticsController>()->LogScreen("Upgrade");
    GetController<AnalyticsController>()->NewDesignEvent(CarUpgradeScreen::ShowScreen());
    GetController<AnalyticsController>()->NewDesignEvent(CarUpgradeScreen::CustomizeButtonPress());
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton,
                             .Title = "title_customize",
                             .CoinIndicatorAnalytics = CarUpgradeScreen::CoinIndicatorPress(),
                             .GemIndicatorAnalytics = CarUpgradeScreen::GemIndicatorPress()});
    GetController<AdvertisementController>()->HideBannerAds();
    // The screen can be shown again while an earlier lesson still waits; the flag keeps a second
    // one from starting beside it.
    if (Model.IsCosmeticTutorialPending && !_isCosmeticTutorialRunning) RunCosmeticTutorial().Forget();
}

void UpgradeScreen::OnStartHiding() {
    uiVehicle->HideTrail();
    if (_isCosmeticTutorialRunning) HideModal<ForceTutorialModal>();
}

// ---- the stage

void UpgradeScreen::UpdateView() {
    cosmeticPanel->UpdatePanel(Model.CosmeticGroups);
    Dress();
    UpdateNamePlate();
}

// Unlike UpdateView this leaves the panel alone and turns the view: to the rear end for toppers
// and trails, to the front for the other kinds.
void UpgradeScreen::UpdateCosmeticsView() {
    constexpr float secondsOfMove = 0.5f;
    const auto type = cosmeticPanel->CurrentCosmeticType();
    viewAnimator->Play(type == CosmeticType::Toppers || type == CosmeticType::Trails ? "RearEnd" : "FrontEnd", secondsOfMove);
    Dress();
    UpdateNamePlate();
}

/// The trail blows only while trails are chosen.
void UpgradeScreen::Dress() {
    const bool isTrail = cosmeticPanel->CurrentCosmeticType() == CosmeticType::Trails;
    // For a kind other than trails the second argument is true, so SetAllCosmetics switches the
    // trail's container off and builds no particles.
    uiVehicle->SetAllCosmetics(Model.CurrentCarCosmetics, !isTrail, true);
    if (isTrail) uiVehicle->ShowTrail();
    else uiVehicle->HideTrail();
}

void UpgradeScreen::UpdateNamePlate() {
    const auto& all = Model.CosmeticGroups;
    const auto type = cosmeticPanel->CurrentCosmeticType();
    const auto& groups = type == CosmeticType::Wheels ? all.Wheels : type == CosmeticType::Toppers ? all.Toppers : type == CosmeticType::Trails ? all.Trails : all.Skins;
    for (const auto& group : groups) {
        const auto worn = std::ranges::find_if(group.Items, &CosmeticView::IsEquipped);
        // If nothing of this kind is worn in any group, the loop ends without a write and the
        // plate keeps its former text and colour.
        if (worn == group.Items.end()) continue;
        const auto& style = Style<CosmeticStyle>();
        rarityLabel->SetText(style.GetRarityTitle(group.Rarity));
        rarityTag->colour = style.GetRarityColour(group.Rarity);
        nameLabel->SetTerm(Format("{0}_{1}", type, worn->Item));
    }
}

// ---- a new level of the player

Task<> UpgradeScreen::ShowLevelUpModal(int level) {
    co_await NextFrame();
    LevelupModalConfig config;
    config.Level = std::to_string(level);
    config.OnNext = [this] { OnNextLevelUpModalClicked().Forget(); };
    ShowModal<LevelupModal>(std::move(config));
}

Task<> UpgradeScreen::OnNextLevelUpModalClicked() {
    co_await WaitBehind<AdvertLoadingModal>(GetController<AdvertisementController>()->TryShowLevelUpInterstitialAds(), MessageModalConfig());
    // The current screen is asked for after the advert, not at the click. Only a delivery is left
    // for home; elsewhere the player stays.
    if (dynamic_cast<DeliveryScreen*>(Router().Current())) Router().ChangeState<HomeScreen>();
}

// ---- the lesson: put something on, then go home

Task<> UpgradeScreen::RunCosmeticTutorial() {
    const Busy busy(_isCosmeticTutorialRunning);
    co_await Attempt(TeachToDress());
    // FindLessonTile locks the list, and TeachToDress has several early returns after that, so the
    // lock is released here, behind all of them.
    cosmeticPanel->SetScrollLocked(false);
}

Task<> UpgradeScreen::TeachToDress() {
    constexpr double secondsToAdmire = 1.4;  // the dim would cover what the van has just put on
    co_await WaitUntil([] { return !AnyModalShowing(); });
    if (!IsShown()) co_return;

    // Not awaited yet: the task is kept until UpdateModal has put the tile and the hand into this
    // same modal.
    const auto dim = ShowModal<ForceTutorialModal>(ForceTutorialModalConfig());  // nothing can be tapped until the tile is there
    const auto tile = co_await FindLessonTile();
    if (!IsShown()) co_return;
    if (tile) {
        const Ref<SceneObject> hand = Instantiate(*cosmeticPokeyPointerTemplate, &tile->Object());
        UpdateModal<ForceTutorialModal>(ForceTutorialModalConfig{{}, tile->Object(), {hand}, {}});
        co_await dim;
        // The hand hangs under the tile, and a group destroys its tiles when it rebuilds, so it
        // may be gone already.
        if (hand) hand->Destroy();
        if (!IsShown()) co_return;
    } else {
        HideModal<ForceTutorialModal>();
    }
    // Also runs when no tile was found, so the lesson does not stay open for a player with nothing
    // to put on.
    co_await GetController<TutorialController>()->CompleteCosmeticTutorial();
    if (tile) co_await Delay(secondsToAdmire, Clock::Unscaled);
    co_await WaitUntil([] { return !AnyModalShowing(); });
    auto* bar = dynamic_cast<MainLayout*>(Layout.Get());
    // Without a tile nothing was put on, so the hint toward home is left out. It also needs a
    // MainLayout, which owns the hand and the home button.
    if (!tile || !bar || !IsShown()) co_return;
    const Ref<SceneObject> hand = bar->GetPokeyHand();
    hand->SetActive(true);
    co_await ShowModal<ForceTutorialModal>(ForceTutorialModalConfig{{}, bar->HomeButton().Object(), {hand}, {}});
    // This hand belongs to the bar, so it is switched off and not destroyed like the one on the
    // tile.
    hand->SetActive(false);
}

// Gives an empty reference when there is nothing to teach with or its tile is not found. Otherwise
// it chooses the tab, scrolls to the tile and locks the list, so that the tile stays put under the
// pointing hand.
Task<Ref<UICosmeticItem>> UpgradeScreen::FindLessonTile() {
    constexpr float secondsToScroll = 0.4f;
    constexpr double secondsOfView = 0.6;
    const auto cosmetic = cosmeticPanel->TryGetTutorialCosmetic();
    if (!cosmetic) co_return Ref<UICosmeticItem>();
    // FindItem knows only tiles of the present kind, so the tab has to change first.
    cosmeticPanel->SelectTab(cosmetic->type);
    co_await Delay(secondsOfView, Clock::Unscaled);
    auto* found = cosmeticPanel->FindItem(cosmetic->item);
    if (!found) co_return Ref<UICosmeticItem>();
    const Ref<UICosmeticItem> tile = *found;
    co_await cosmeticPanel->ScrollTo(tile, secondsToScroll);
    cosmeticPanel->SetScrollLocked(true);
    co_await NextFrame();
    co_return tile;
}

}  // namespace Larkspur::Presentation::UI
