/*
 * Loads and shows advertisements in three formats, each on top of the State kept by
 * MaxSdkSubsystem. A show needs State Ready; without it the banner and the rewarded format load
 * and wait, while the interstitial loads in the background and fails at once. Show then sets
 * Showing. A banner is reported straight away, whereas the other two wait until network notices
 * have moved State or the flags of the show, and turn what they find into an AdsStatus.
 */
#include "Presentation/Infrastructures/Advertisement/MaxSDK/AdSubsystems.h"

#include <cmath>

#include "Presentation/Infrastructures/Advertisement/WaitAtMost.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;
using Core::AdsStatus;
using Core::AdState;
using Services::AdFormat;

// ---- banner

MaxSdkBannerSubsystem::MaxSdkBannerSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config)
    : MaxSdkSubsystem(network, config, Core::AdsType::Banner, AdFormat::Banner, 20) {}

// Done as soon as the load is asked for, perhaps with State still Loading; whoever needs the
// outcome waits for State to change.
Task<> MaxSdkBannerSubsystem::TryLoadAds(bool isCaching) {
    RequestLoad(isCaching);
    co_return;
}

Task<AdsStatus> MaxSdkBannerSubsystem::TryShowAd(Core::AdsRequest request) {
    if (State == AdState::Showing) co_return AdsStatus::BannerDisplayed;
    if (State != AdState::Ready) {
        co_await TryLoadAds(false);
        co_await EndOfFrame();
        // Needs no limit of its own, since EndLoad turns a load without an answer into TimedOut
        // after 20 seconds.
        co_await WaitUntil([this] { return State != AdState::Loading; });
        if (State != AdState::Ready) co_return State == AdState::TimedOut ? AdsStatus::Timeout : AdsStatus::Failed;
    }
    Show(request);
    // Show may come back with ShowingFailed, for instance when the network throws.
    if (State != AdState::Showing) co_return AdsStatus::Failed;
    onAdDisplayed.Raise(CurrentRequest);
    co_return AdsStatus::BannerDisplayed;
}

void MaxSdkBannerSubsystem::HideBanner() {
    Network.HideBanner(CurrentUnitId);
    // Closed counts as not loaded, so the next show or reload pass asks for a new load.
    State = AdState::Closed;
}

Core::BannerSize MaxSdkBannerSubsystem::GetPixelSize() const {
    auto size = CurrentUnitId.empty() ? Vector2() : Network.BannerSize(CurrentUnitId);
    if (size.y <= 0) size = {320, Network.IsTablet() ? 90.0f : 50.0f};
    const float scale = Network.PixelsPerPoint();
    return {static_cast<int>(std::nearbyint(scale * size.x)), static_cast<int>(std::nearbyint(scale * size.y))};
}

// ---- interstitial

MaxSdkInterstitialSubsystem::MaxSdkInterstitialSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config)
    : MaxSdkSubsystem(network, config, Core::AdsType::Interstitial, AdFormat::Interstitial, 30) {}

Task<> MaxSdkInterstitialSubsystem::TryLoadAds(bool isCaching) {
    if (RequestLoad(isCaching)) co_await RetryLoad(isCaching);
}

Task<AdsStatus> MaxSdkInterstitialSubsystem::TryShowAd(Core::AdsRequest request) {
    if (State == AdState::Showing) co_return AdsStatus::Ignored;
    if (State != AdState::Ready) {
        TryLoadAds(false).Forget();
        co_return AdsStatus::Failed;
    }
    Show(request);
    // OnHidden sets Closed, and a failed display sets ShowingFailed. After 30 seconds with
    // neither, TimedOut frees State; left at Showing, it would block further loads and shows.
    if (!co_await WaitAtMost(showingTimeout, [this] { return State != AdState::Showing; })) State = AdState::TimedOut;
    co_return State == AdState::TimedOut ? AdsStatus::Timeout : State == AdState::Closed ? AdsStatus::Closed : AdsStatus::Failed;
}

// ---- rewarded

MaxSdkRewardedSubsystem::MaxSdkRewardedSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config)
    : MaxSdkSubsystem(network, config, Core::AdsType::Rewarded, AdFormat::Rewarded, 30) {}

// Waits for the outcome before RetryLoad judges it. RetryLoad calls back into this method, and its
// counter ends that: failure, counter 1, second load, failure, counter back to 0.
Task<> MaxSdkRewardedSubsystem::TryLoadAds(bool isCaching) {
    if (!RequestLoad(isCaching)) co_return;
    co_await WaitUntil([this] { return State != AdState::Loading; });
    co_await RetryLoad(isCaching);
}

Task<AdsStatus> MaxSdkRewardedSubsystem::TryShowAd(Core::AdsRequest request) {
    constexpr double loadingPatience = 8, rewardGrace = 1;
    if (State == AdState::Showing) co_return AdsStatus::Ignored;
    // Set ahead of the load, because the events of loading take their zone from it.
    CurrentRequest = request;
    if (State != AdState::Ready) {
        TryLoadAds(false).Forget();
        co_await EndOfFrame();
        // Shorter than the 30 seconds a load may take. The load runs on after Timeout is returned
        // and may serve a later request.
        if (!co_await WaitAtMost(loadingPatience, [this] { return State != AdState::Loading; })) co_return AdsStatus::Timeout;
        if (State != AdState::Ready) co_return State == AdState::TimedOut ? AdsStatus::Timeout : AdsStatus::Failed;
    }
    // Cleared before Show, since they still hold the outcome of the last show and notices of this
    // one may set them at once.
    _isRewardEarned = _isAdDismissed = false;
    onAdLoaded.Raise(request.AdsType, request.ZoneString());
    Show(request);
    const bool isOver = co_await WaitAtMost(showingTimeout, [this] { return _isAdDismissed || State == AdState::ShowingFailed; });
    // A reward told 0.4 seconds after the dismissal still counts; with none after 1 second the
    // result is Closed.
    if (_isAdDismissed && State != AdState::ShowingFailed) co_await WaitAtMost(rewardGrace, [this] { return _isRewardEarned; });

    // Asked first, so that an earned reward outweighs a timeout.
    if (_isRewardEarned) {
        State = AdState::RewardReceived;
        co_return AdsStatus::RewardReceived;
    }
    if (State == AdState::ShowingFailed) co_return AdsStatus::Failed;
    State = isOver ? AdState::Closed : AdState::TimedOut;
    co_return isOver ? AdsStatus::Closed : AdsStatus::Timeout;
}

// The event goes out at once, while the flag lets the waiting TryShowAd return its result.
void MaxSdkRewardedSubsystem::OnRewardReceived() {
    _isRewardEarned = true;
    onAdRewardReceived.Raise(CurrentRequest);
}

}  // namespace Larkspur::Presentation::Infrastructures
