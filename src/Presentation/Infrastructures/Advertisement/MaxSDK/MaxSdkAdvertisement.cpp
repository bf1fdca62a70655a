/*
 * Offers three formats as one provider and keeps them loaded. Initialize starts the SDK and then a
 * reload loop, which sleeps until StartAdCaching has brought about a first pass through banner,
 * interstitial and rewarded. From then on the loop looks after formats that are neither loaded,
 * loading nor showing. The show methods for these formats initialize on demand, hand the request
 * to the subsystem and wrap its status in a result. Events of the subsystems come out through this
 * object.
 */
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkAdvertisement.h"

#include <utility>

#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Presentation/Infrastructures/Advertisement/ForwardAdEvents.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;
using Core::AdsStatus;
using Core::AdState;

// The subsystems keep a reference to config, so it must outlive this object, as the default from
// MaxSdkConfig::Get does. The network must not be null, since it is dereferenced here.
MaxSdkAdvertisement::MaxSdkAdvertisement(std::shared_ptr<Services::AdNetwork> network, std::function<bool()> isNetworkReachable, const MaxSdkConfig& config)
    : _network(std::move(network)),
      _initializer(*_network, std::move(isNetworkReachable)),
      _banner(*_network, config),
      _interstitial(*_network, config),
      _rewarded(*_network, config) {
    ForwardAdEvents(_banner, *this);
    ForwardAdEvents(_interstitial, *this);
    ForwardAdEvents(_rewarded, *this);
}

Task<> MaxSdkAdvertisement::Initialize() {
    if (_isInitialized) co_return;
    const bool hasSucceeded = co_await _initializer.Initialize();
    // Two callers may wait for the same attempt and both see it succeed. The exchange lets just
    // the first of them start the loop.
    if (!hasSucceeded || std::exchange(_isInitialized, true)) co_return;
    StartPeriodicReloadLoop().Forget();
}

// ---- loading ahead

void MaxSdkAdvertisement::StartAdCaching() {
    if (_isAdCachingStarted) return;
    if (!_isInitialized) {
        LogError("[MaxSdkAdvertisement] Cannot start ad caching: the SDK is not initialized");
        return;
    }
    // Set after the check above, so that a call which came too early can be made again.
    _isAdCachingStarted = true;
    InitialLoadAndCacheAds().Forget();
}

/// One after the other, so that a drive is not disturbed.
Task<> MaxSdkAdvertisement::InitialLoadAndCacheAds() {
    constexpr double pause = 2;
    try {
        // Returns when the ad is loaded or its attempts are used up, so a format without an ad
        // delays the next ones but does not stop them.
        co_await _banner.LoadAndWaitForResult();
        co_await Delay(pause);
        co_await _interstitial.LoadAndWaitForResult();
        co_await Delay(pause);
        co_await _rewarded.LoadAndWaitForResult();
    } catch (const std::exception& error) {
        LogError("[MaxSdkAdvertisement] Error during ad caching: {0}", error);
    }
    // Set after an error too, otherwise the reload loop would wait for ever. Formats that the
    // error skipped get their load from that loop.
    _isInitialCacheDone = true;
}

Task<> MaxSdkAdvertisement::StartPeriodicReloadLoop() {
    constexpr double pause = 10;
    co_await WaitUntil([this] { return _isInitialCacheDone; });
    for (;;) {
        // Counted from the end of a pass, as the reloads are awaited: a pass of 15 seconds puts
        // about 25 between two starts.
        co_await Delay(pause);
        LogInformation("[MaxSdkAdvertisement] StartPeriodicReloadLoop: Start");
        co_await ReloadIfNeeded(&_banner);
        co_await EndOfFrame();
        co_await ReloadIfNeeded(&_interstitial);
        co_await EndOfFrame();
        co_await ReloadIfNeeded(&_rewarded);
        LogInformation("[MaxSdkAdvertisement] StartPeriodicReloadLoop: End");
    }
}

/// An error costs this pass, and no later one.
Task<> MaxSdkAdvertisement::ReloadIfNeeded(MaxSdkSubsystem* subsystem) {
    // Closed, RewardReceived and the failures go on to a new load. So does WaitingForRetry, but
    // LoadAndWaitForResult turns back at once there.
    if (subsystem->State == AdState::Loading || subsystem->State == AdState::Ready || subsystem->State == AdState::Showing) co_return;
    try {
        co_await subsystem->LoadAndWaitForResult();
    } catch (const std::exception& error) {
        LogError("[MaxSdkAdvertisement] Error during reloading: {0}", error);
    }
}

// ---- showing

Task<bool> MaxSdkAdvertisement::IsReady() {
    // A failed start is tried again with the next show, so ads can still come once the device is
    // back online.
    if (!_isInitialized) co_await Initialize();
    co_return _isInitialized;
}

Task<Core::BannerAdsResult> MaxSdkAdvertisement::ShowBanner(Core::BannerAdsRequest adsRequest) {
    if (!co_await IsReady()) co_return Core::BannerAdsResult{adsRequest, AdsStatus::Failed};
    co_return Core::BannerAdsResult{adsRequest, co_await _banner.TryShowAd(adsRequest)};
}

Task<Core::InterstitialAdsResult> MaxSdkAdvertisement::ShowInterstitial(Core::InterstitialAdsRequest adsRequest) {
    if (!co_await IsReady()) co_return Core::InterstitialAdsResult{adsRequest, AdsStatus::Failed};
    // TryShowAd would report Failed for a load that is still under way.
    if (_interstitial.State == AdState::Loading) co_return Core::InterstitialAdsResult{adsRequest, AdsStatus::Ignored};
    co_return Core::InterstitialAdsResult{adsRequest, co_await _interstitial.TryShowAd(adsRequest)};
}

Task<Core::RewardedAdsResult> MaxSdkAdvertisement::ShowRewarded(Core::RewardedAdsRequest adsRequest) {
    if (!co_await IsReady()) co_return Core::RewardedAdsResult{adsRequest, AdsStatus::Failed};
    // Answered at once, where TryShowAd would hold the player for up to 8 seconds.
    if (_rewarded.State == AdState::Loading) co_return Core::RewardedAdsResult{adsRequest, AdsStatus::Ignored};
    co_return Core::RewardedAdsResult{adsRequest, co_await _rewarded.TryShowAd(adsRequest)};
}

/// Nobody is greeted with an advertisement.
Task<Core::AppOpenAdsResult> MaxSdkAdvertisement::ShowOpenApp(Core::AppOpenAdsRequest adsRequest) {
    co_return Core::AppOpenAdsResult{adsRequest, AdsStatus::Ignored};
}

void MaxSdkAdvertisement::HideBanner() {
    if (_isInitialized) _banner.HideBanner();
}
// The banner is left out, as it stays Showing until it is hidden. A rewarded ad counts until its
// result is settled, which may be up to a second after its dismissal.
bool MaxSdkAdvertisement::AnyOngoingAds() const { return _interstitial.State == AdState::Showing || _rewarded.State == AdState::Showing; }
std::optional<Core::BannerSize> MaxSdkAdvertisement::GetBannerPixelSize() const { return _banner.GetPixelSize(); }

void MaxSdkAdvertisement::ShowDebugger() {
    _network->ShowCreativeDebugger();
    _network->ShowMediationDebugger();
}

}  // namespace Larkspur::Presentation::Infrastructures
