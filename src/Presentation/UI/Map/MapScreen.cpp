/*
 * Runs the map each time it is shown: it places the van, then sends it past every waiting box to
 * the current level, and after that lets new stars fly and a new medal appear. InternalOnShow must
 * place the van before OnShow starts this sequence. Each showing has its own cancellation source,
 * which OnHide cancels, so the sequence stops at its next check. _shownStars lags behind the model
 * until the stars have flown, and every refresh of the view respects that.
 */
#include "Presentation/UI/Map/MapScreen.h"

#include "Common/MVVMBase/Router.h"
#include "InterfaceAdapter/Map/AchievementController.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "Presentation/UI/Map/AchievementGalleryScreen.h"
#include "Presentation/UI/Map/MedalSharing.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
namespace Events = Core::AnalyticsConstants;

namespace {

void Report(const Events::EventPath& event) { Common::MvvmRepo::GetController<AnalyticsController>()->NewDesignEvent(event); }

}  // namespace

void MapScreen::OnInitialize() {
    // Takes the stars held at the start as already shown, so that only later ones fly.
    RememberStars().Forget();
    mapPanel->onLevelButtonSelected.Subscribe(*this, &MapScreen::OnLevelButtonSelected);
    mapPanel->onLockedLevelSelected.Subscribe(*this, [] { Report(Events::LevelSelection::UnavailableLevel()); });
    mapPanel->onLostBoxPressed.Subscribe(*this, [] { Report(Events::Map::LostBoxPress()); });
    mapPanel->onGalleryPressed.Subscribe(*this, [this] { Router().ChangeState<AchievementGalleryScreen>(); });
    mapPanel->onPlayButtonClicked.Subscribe(*this, [this] {
        Report(Events::Map::PlayButtonPress());
        StartLevel(Model.GameLevelIndex);
    });
}

// ------------------------------------------------------------- each showing

Task<> MapScreen::InternalOnShow() {
    co_await ViewOf::InternalOnShow();
    // The first time it stands before the first box that waits.
    const auto& rewards = Model.ReadyLevelRewards;
    // The van stays where it last stood. Otherwise, with boxes waiting at 3 and 5, it starts on 2,
    // and with none, on the current level.
    const int start = mapPanel->PointerLevel().value_or(rewards.empty() ? Model.GameLevelIndex : rewards.front() - 1);
    mapPanel->PutPointerOn(start);
    // Asks the panel again, since PutPointerOn may have settled on another button than start; it
    // has just set the level, so there is one.
    _firstChapter = GameDesignConfig().LevelConfig.GetChapterIndexByLevelIndex(*mapPanel->PointerLevel());
    // Only the opening chapter and its neighbours are waited for; ShowMapPanel reads from distance
    // 2 onwards while the map is already in use.
    co_await mapPanel->ReadCloth(_firstChapter, 0, 1);
}

void MapScreen::OnShow() {
    Report(Events::Map::ShowScreen());
    GetController<CrashlyticsController>()->LogScreen("Map");
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton,
                             .HomeButtonAnalytics = Events::Map::HomeButtonPress(),
                             .CoinIndicatorAnalytics = Events::Map::CoinIndicatorPress(),
                             .GemIndicatorAnalytics = Events::Map::GemIndicatorPress()});
    // A cancelled source cannot be used for the next showing, so each gets a new one.
    _showing = CancellationSource();
    ShowMapPanel(_showing.Token()).Forget();
}

Task<> MapScreen::ShowMapPanel(CancellationToken token) {
    constexpr double secondsToAppear = 5 * UIChapter::SecondsPerLevel;
    mapPanel->ReadCloth(_firstChapter, 2, static_cast<int>(mapPanel->cloths.size())).Forget();
    {
        // Input stays blocked until the stars are done. The block ends before the medal comes, and
        // also when a cancellation throws.
        const MapPanel::Rest resting(*mapPanel);
        co_await Delay(secondsToAppear, token);
        // Walks over a copy, because each claim refreshes the views, and with them the list in
        // Model may change.
        for (const int level : std::vector(Model.ReadyLevelRewards)) {
            co_await ClaimLevelRewardAsync(level, token);
            token.ThrowIfCancelled();
        }
        co_await mapPanel->MovePointerTo(Model.GameLevelIndex);
        // MovePointerTo takes no token, so a map hidden during the drive is noticed only here.
        token.ThrowIfCancelled();
        co_await ShowNewStars();
        token.ThrowIfCancelled();
    }
    co_await ShowAchievementModalAsync(token);
}

/// The home screen opens the dialog of every box that is given, some frames later; or never, if the box cannot be read. Then it offers the
/// box itself.
Task<> MapScreen::ClaimLevelRewardAsync(int levelIndex, CancellationToken token) {
    constexpr double secondsToSeeIt = 0.5, patience = 1;
    const auto type = co_await mapPanel->MovePointerToReward(levelIndex);
    co_await Delay(secondsToSeeIt, token);
    const auto& dialog = *GetModal<LootBoxModal>();
    co_await GetController<UserController>()->ClaimLootBox(type, levelIndex);
    const auto late = DelayTask(patience, Clock::Unscaled, token);
    // Two waits: the first ends when the dialog opens or the second of patience is over, the next
    // when no dialog is shown. If it never opened, the second wait is over at once and the van
    // drives on.
    co_await WaitUntil([&] { return dialog.IsShown() || late.IsDone(); }, token);
    co_await WaitUntil([&] { return !dialog.IsShown(); }, token);
    // Brings the claimed reward up to date, so that UpdateMap can take its box away.
    co_await Common::MvvmRepo::UpdateViews<MapViewModel>();
}

Task<> MapScreen::ShowAchievementModalAsync(CancellationToken token) {
    if (!Model.AchievementView) co_return;
    co_await ShowMedal(*this, *Model.AchievementView);
    // Comes before the marking: if the map was hidden meanwhile, the medal stays unmarked.
    token.ThrowIfCancelled();
    co_await GetController<AchievementController>()->MarkNotificationAsShownAsync();
    co_await Common::MvvmRepo::UpdateViews<MapViewModel>();  // which still announces it
}

// ------------------------------------------------------------- what it shows

void MapScreen::UpdateView() {
    mapPanel->UpdateMap(Model);
    DisplayLostBox().Forget();
}

Task<> MapScreen::RememberStars() { _shownStars = (co_await GetPresenter<MapPresenter>()->Fetch()).CollectedStars; }

/// New stars are not counted yet: they fly there once the van has arrived.
Task<> MapScreen::DisplayLostBox() {
    const auto type = co_await GetPresenter<MapPresenter>()->GetNextLootBoxRewardType();
    // Follows the count down but not up: with 12 shown, 2 collected gives 2, while 15 collected
    // stays at 12 until ShowNewStars.
    _shownStars = std::min(_shownStars, Model.CollectedStars);
    mapPanel->lostBoxButtonDisplay->DisplayLostBox(_shownStars, type);
}

Task<> MapScreen::ShowNewStars() {
    constexpr int mostStars = 3;
    // With 12 shown and 17 collected, 3 stars fly, and the animation gets 17 - 3 = 14 as its other
    // count.
    const int stars = Model.CollectedStars, newStars = std::min(mostStars, stars - _shownStars);
    if (newStars <= 0) co_return;
    // Set before anything is awaited, so a second call in the meantime finds no new stars.
    _shownStars = stars;
    const auto type = co_await GetPresenter<MapPresenter>()->GetNextLootBoxRewardType();
    // On level 0 this asks for -1 and gets the first button.
    const auto& lastWon = mapPanel->FindUILevelButton(Model.GameLevelIndex - 1);
    co_await mapPanel->lostBoxButtonDisplay->PlayStarAnimation(lastWon.starHandler->Object(), newStars, stars - newStars, type);
}

// ------------------------------------------------------------- driving

void MapScreen::OnLevelButtonSelected(const ViewLevel& level) {
    Report(level.LevelIndex < Model.GameLevelIndex ? Events::LevelSelection::PreviousLevel() : Events::Map::CurrentLevelPress());
    StartLevel(level.LevelIndex);
}

void MapScreen::StartLevel(int levelIndex) { Common::MvvmRepo::GetScreen<GameplayScreen>()->StartLevel(levelIndex, Model.ViewTrialVehicle).Forget(); }

}  // namespace Larkspur::Presentation::UI
