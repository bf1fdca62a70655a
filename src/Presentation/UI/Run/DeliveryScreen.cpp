/*
 * Shows the result of a delivery and leads out of it. OnShow logs the visit, notes the time and
 * starts ShowResult, which fills the panel, shows it and waits for the stars before a pending
 * review is requested. The panel's onNextClick starts the way out: analytics, tutorial, banner,
 * interstitial, then a wait until no modal is open, and only then home or the next level. Each of
 * these steps is awaited in turn except the banner, so the screen does not change under an
 * advertisement or an offer.
 */
#include "Presentation/UI/Run/DeliveryScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Router.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Outside/ReviewController.h"
#include "InterfaceAdapter/Run/LevelController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/OffersModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;

void DeliveryScreen::OnInitialize() {
    deliveryPanel->onNextClick.Subscribe(*this, [this] { OnNextClick().Forget(); });
    GetController<AdvertisementController>()->onOfferModalRequested.Subscribe(*this, [this](Core::ShopItems item) {
        // The subscription is made once at initialization and outlasts a single visit, so requests
        // that come while another screen is up are ignored here.
        if (IsShown()) ShowModal<OffersModal>(OffersModalConfig{{}, item});
    });
}

void DeliveryScreen::OnShow() {
    GetController<CrashlyticsController>()->LogScreen("Delivery");
    GetController<AnalyticsController>()->NewDesignEvent(Core::AnalyticsConstants::DeliveryScreen::ShowScreen());
    _shownSince = Time().Real();
    Common::AudioPlayer::Instance().PlayPhrase(phrase, Common::MusicType::Intro);
    ShowResult().Forget();
}

/// However the screen was left: the next delivery starts with a card that is not there yet.
void DeliveryScreen::OnHide() { deliveryPanel->Hide(true).Forget(); }

Task<> DeliveryScreen::ShowResult() {
    HideModal<LoadingModal>();
    // The task is kept instead of awaited at once, because the panel has to be shown while the
    // stars are still to come.
    const auto stars = deliveryPanel->InitializeData(Model, *GetPresenter<DeliveryPresenter>());
    co_await deliveryPanel->Show();
    co_await stars;
    // The player may have tapped next while the stars were rising; then the panel is gone and no
    // review is requested over whatever follows.
    if (deliveryPanel->IsShown()) co_await GetController<ReviewController>()->TryRequestPendingReview();
}

Task<> DeliveryScreen::OnNextClick() {
    auto& analytics = *GetController<AnalyticsController>();
    analytics.NewDesignEvent(static_cast<float>(Time().Real() - _shownSince), Core::AnalyticsConstants::DeliveryScreen::TimeSpentInScreen());
    analytics.NewDesignEvent(Core::AnalyticsConstants::DeliveryScreen::NextButtonPressed());
    GetController<TutorialController>()->InformDeliveryNext();
    GetController<AdvertisementController>()->TryShowBanner(Core::AdvertiseZones::FINISH_LEVEL).Forget();
    co_await TryShowInterstitialAd();
    co_await WaitForOffer();
    if (Model.ShouldReturnHome) GoHome();
    else co_await GoToNextLevel();
}

Task<> DeliveryScreen::TryShowInterstitialAd() {
    try {
        co_await WaitBehind<AdvertLoadingModal>(GetController<AdvertisementController>()->TryShowFinishLevelInterstitialAds(), MessageModalConfig());
    } catch (const std::exception& error) {
        // The exception ends here, so a failed advertisement cannot keep the player from the next
        // level or home.
        LogError("[DeliveryScreen] An advertisement failed: {0}", error);
    }
}

Task<> DeliveryScreen::WaitForOffer() {
    constexpr float untilItsBox = 0.2f;  // of one that was bought: it comes some frames later
    const auto& offer = *GetModal<OffersModal>();
    if (offer.IsShown()) {
        co_await WaitUntil([&] { return !offer.IsShown(); });
        // Unscaled, so the pause also passes while game time stands still.
        co_await Delay(untilItsBox, Clock::Unscaled);
    }
    // Catches the box of a purchase as well as modals that were open without an offer; changing
    // the screen earlier would cut them off.
    co_await WaitUntil([] { return !AnyModalShowing(); });
}

void DeliveryScreen::GoHome() {
    auto& levels = *GetController<LevelController>();
    // The selection moves on only if there is a further level: of 10 levels, index 8 becomes 9,
    // but index 9 stays, as 9 + 1 is not below 10.
    if (levels.SelectedLevelIndex() + 1 < levels.LevelsCount()) levels.SetNextLevelAsSelected();
    Router().ChangeState<HomeScreen>();
}

Task<> DeliveryScreen::GoToNextLevel() {
    const auto& levels = *GetController<LevelController>();
    const auto report = [](const char* problem) { GetController<CrashlyticsController>()->LogScreenButton("DeliveryScreen", problem); };
    const int next = levels.SelectedLevelIndex() + 1;
    // Indices start at 0, so with 10 levels a next index of 10 is already past the end; the player
    // is sent home instead.
    if (next >= levels.LevelsCount()) {
        LogError("[DeliveryScreen] Next level index {0} is out of range (count={1}).", next, levels.LevelsCount());
        report("Next_OutOfRange");
        Router().ChangeState<HomeScreen>();
        co_return;
    }
    // The gameplay screen does the actual start; a refused or failed one is only reported here,
    // under separate names that keep the two apart.
    switch (co_await Common::MvvmRepo::GetScreen<GameplayScreen>()->StartLevel(next)) {
        case RoadStart::Driving: break;
        case RoadStart::Refused: report("Next_StartFailed"); break;
        case RoadStart::Failed: report("Next_Exception"); break;
    }
}

}  // namespace Larkspur::Presentation::UI
