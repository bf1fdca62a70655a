/*
 * Starts the chosen advertisement provider on demand and leads every request through it. A show
 * request first makes sure that the provider is ready, starting it if need be. Full-screen
 * requests then enter one queue, which a single loop empties from the front, while banners go
 * straight to the provider. The queue also serves as the sign that an advertisement is in
 * progress, which holds back those shown when the game opens or returns.
 */
#include "Presentation/Infrastructures/Advertisement/Advertisement.h"

#include "Core/Infrastructures/RemoteConfig.h"
#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/Infrastructures/Advertisement/ForwardAdEvents.h"
#include "Presentation/Infrastructures/Advertisement/WaitAtMost.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;
using Core::AdsStatus;

namespace {

// Applies twice in one start, first to the dependencies and then to the provider, so a start may
// take about 60 s before it fails.
constexpr double initializationTimeout = 30;  // unscaled seconds

double Now() { return Time().Real(); }

}  // namespace

std::shared_ptr<Core::IAdsProvider> AdsProvidersConfig::Make(Core::AdsProviderType adsProviderType) const {
    // With two entries of the same type the first one wins.
    const auto found = std::ranges::find(Providers, adsProviderType, &AdsProviderConfig::ProviderType);
    if (found != Providers.end()) return found->Make();
    throw std::out_of_range(Format("AdsProviderType could not be found in AdsProviderConfig List. RequestedType={0}", adsProviderType));
}

Advertisement::Advertisement(AdsProvidersConfig adsProvidersConfig, std::function<bool()> isNetworkReachable)
    : _adsProvidersConfig(std::move(adsProvidersConfig)), _isNetworkReachable(std::move(isNetworkReachable)) {
    MainLoop::Current().onFocusChanged.Subscribe(*this, &Advertisement::OnFocusChanged);
    onAdInfoReady.Subscribe(*this, [this](const Core::BrambleAdInfo& info) {
        auto format = info.AdFormat;
        std::ranges::transform(format, format.begin(), [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
        // Keeps only the first revenue of a format containing "inter" in any case, scaled to a
        // thousand shows: 0.004 gives 4. The value -1 means that none has come yet, so later ones
        // are ignored.
        if (_firstInterstitialEcpm == -1 && format.find("inter") != std::string::npos) _firstInterstitialEcpm = info.Revenue * 1000;
    });
}

void Advertisement::BindDependencies(Core::ILocalPrefsStorage& localPrefsStorage, Core::IInstallReference& installReferenceInstance,
                                     Core::IRemoteConfig& remoteConfigInstance) {
    _localPrefsStorage = &localPrefsStorage;
    _installReference = &installReferenceInstance;
    _remoteConfig = &remoteConfigInstance;
}

// ---- the start

Task<> Advertisement::Initialize() {
    if (IsInitialized()) {
        LogWarning("You have already initialized the Advertisement class.");
        co_return;
    }
    if (!_isNetworkReachable()) {
        LogError("Couldn't initialize advertisement. The Internet is to reachable.");
        FinishInitialization(false);
        co_return;
    }
    if (!co_await AreDependenciesReady() || !CreateProvider()) {
        // Passes on the present state instead of false, because another call may have finished the
        // start during the wait.
        FinishInitialization(IsInitialized());
        co_return;
    }
    // Ends with whichever comes first. The provider itself is then asked for the outcome, so it
    // does not matter which of the two it was.
    co_await WhenAny(_currentProvider->Initialize(), DelayTask(initializationTimeout, Clock::Unscaled));
    // Read after the wait: when two starts overlap, only the one that finishes first begins the
    // caching.
    const bool isFirst = !IsInitialized();
    FinishInitialization(_currentProvider->IsInitialized());
    if (!IsInitialized()) LogError("[Advertisement] TryInitialize{0}: Initialize was failed or timed out", _currentProvider->NameInAnalytics());
    else if (isFirst && _isCachingRequested) _currentProvider->StartAdCaching();
}

Task<bool> Advertisement::AreDependenciesReady() const {
    const bool areReady = co_await WaitAtMost(initializationTimeout, [this] {
        // The pointers are null until BindDependencies was called, so each is tested before its
        // use.
        return _remoteConfig && _remoteConfig->IsInitializeFinished() && _installReference && _installReference->IsInitialized();
    });
    if (!areReady) LogError("[Advertisement] Initialize: remote values or the install reference are missing.");
    co_return areReady;
}

bool Advertisement::CreateProvider() {
    // A repeated start keeps the provider it has, so its events are not forwarded a second time.
    if (_currentProvider) return true;
    try {
        _currentProvider = _adsProvidersConfig.Make(_installReference->GetConfig().AdsProviderType);
        ForwardAdEvents(*_currentProvider, *this);
    } catch (const std::exception& error) {
        LogError("Couldn't initialize advertisement. The current provider cannot be instantiated. {0}", error);
    }
    return _currentProvider != nullptr;
}

Task<bool> Advertisement::IsReady() {
    // A failed start is not final, since the next request tries again.
    if (!IsInitialized()) co_await Initialize();
    co_return IsInitialized();
}

/// Comes once, after the start of the game, and often before the provider is there.
void Advertisement::StartAdCaching() {
    // Remembered for Initialize, which begins the caching once the provider is ready.
    _isCachingRequested = true;
    if (IsInitialized()) _currentProvider->StartAdCaching();
}

// ---- the queue

namespace {

// Reduces the different result types to their status, so that one queue can hold them all. The
// callers put the request back into the answer.
template <class TResult>
Task<AdsStatus> StatusOf(Task<TResult> show) { co_return (co_await show).Status; }

}  // namespace

Task<Core::RewardedAdsResult> Advertisement::ShowRewarded(Core::RewardedAdsRequest adsRequest) {
    if (!co_await IsReady()) co_return Core::RewardedAdsResult{adsRequest, AdsStatus::Timeout};
    // The request is captured by value because the show may run much later, after others in the
    // queue.
    co_return Core::RewardedAdsResult{adsRequest, co_await Queue([this, adsRequest] { return StatusOf(_currentProvider->ShowRewarded(adsRequest)); })};
}

Task<Core::InterstitialAdsResult> Advertisement::ShowInterstitial(Core::InterstitialAdsRequest adsRequest) {
    if (!co_await IsReady()) co_return Core::InterstitialAdsResult{adsRequest, AdsStatus::Timeout};
    co_return Core::InterstitialAdsResult{adsRequest, co_await Queue([this, adsRequest] { return StatusOf(_currentProvider->ShowInterstitial(adsRequest)); })};
}

Task<Core::AppOpenAdsResult> Advertisement::ShowOpenApp(Core::AppOpenAdsRequest adsRequest) {
    if (!co_await IsReady()) co_return Core::AppOpenAdsResult{adsRequest, AdsStatus::Timeout};
    // Asked only once the provider is ready, because a positive answer starts the 30 s and a
    // launch is counted on the way. A request that ends in Timeout uses up neither.
    if (!IsAppOpenDue(adsRequest)) co_return Core::AppOpenAdsResult{adsRequest, AdsStatus::Ignored};
    co_return Core::AppOpenAdsResult{adsRequest, co_await Queue([this, adsRequest] { return StatusOf(_currentProvider->ShowOpenApp(adsRequest)); })};
}

Task<AdsStatus> Advertisement::Queue(Show show) {
    AdQueueItem item{std::move(show), {}};
    // The task is taken before the item moves into the queue.
    const auto result = item.result.GetTask();
    _adRequestQueue.push_back(std::move(item));
    // A size of 1 means that the queue was empty and no loop is running. With more items the
    // running loop will reach this one, and a second loop would show two at once.
    if (_adRequestQueue.size() == 1) StartAdQueue().Forget();
    co_return co_await result;
}

Task<> Advertisement::StartAdQueue() {
    constexpr double pause = 0.5;
    while (!_adRequestQueue.empty()) {
        co_await Delay(pause, Clock::Unscaled);
        const auto status = co_await TryShow(_adRequestQueue.front().show);
        // The answer goes out before the second pause, so the caller need not wait for it.
        _adRequestQueue.front().result.SetResult(status);
        co_await Delay(pause, Clock::Unscaled);
        // Removed only after the pause, so a request arriving meanwhile finds a filled queue and
        // starts no second loop. Two shows in a row are thus 1 s apart.
        _adRequestQueue.pop_front();
    }
}

/// Neither an error nor silence of one show may reach who asked for it, or keep the next one waiting.
Task<AdsStatus> Advertisement::TryShow(Show show) {
    constexpr double patience = 60;  // the provider has limits of its own
    try {
        // The wait has to be inside the try block, as errors of the show surface here and would
        // otherwise end the queue loop.
        co_return co_await WithTimeout(show(), patience, Clock::Unscaled);
    } catch (const TimedOut&) {
        LogError("[Advertisement] StartAdQueue: no answer");
        co_return AdsStatus::Timeout;
    } catch (const std::exception& error) {
        LogError("[Advertisement] StartAdQueue: {0}", error);
        co_return AdsStatus::Failed;
    }
}

bool Advertisement::AnyOngoingAds() const { return !_adRequestQueue.empty() || (_currentProvider && _currentProvider->AnyOngoingAds()); }

// ---- banner

Task<Core::BannerAdsResult> Advertisement::ShowBanner(Core::BannerAdsRequest adsRequest) {
    // Banners do not cover the screen and so skip the queue.
    if (!co_await IsReady()) co_return Core::BannerAdsResult{adsRequest, AdsStatus::Timeout};
    co_return co_await _currentProvider->ShowBanner(adsRequest);
}

void Advertisement::HideBanner() {
    if (IsInitialized()) _currentProvider->HideBanner();
    else LogWarning("[Advertisement] SDK not initialized. Ignoring hide banner method call..");
}

// ---- when the game opens or comes back to the front

bool Advertisement::IsAppOpenDue(const Core::AppOpenAdsRequest& adsRequest) {
    constexpr double minimumSequentialAppOpenTime = 30;
    constexpr int launches = 3;
    constexpr auto gameLaunchKey = "GameLaunchCount";
    if (AnyOngoingAds() || Now() - _lastAppOpenDisplayTime < minimumSequentialAppOpenTime) return false;
    if (adsRequest.Zone == Core::AdvertiseZones::SPLASH_LOGIN) {
        // Counted across launches in the local storage: the counts 1 and 2 are refused, 3 is let
        // through, then 6.
        const int launch = _localPrefsStorage->GetInt(gameLaunchKey, 0) + 1;
        _localPrefsStorage->SetInt(gameLaunchKey, launch);
        if (launch % launches != 0) return false;
    }
    // Marks the approval and not the display, so a show that fails later also holds back the next
    // one for 30 s.
    _lastAppOpenDisplayTime = Now();
    return true;
}

void Advertisement::OnFocusChanged(bool isFocused) {
    constexpr double appOpenFocusLossTime = 5;
    if (!IsInitialized()) return;
    if (!isFocused) {
        // Example: focus lost at 100 s and regained at 104 s does nothing, while a return at 106 s
        // asks for an advertisement if that is allowed.
        _lastFocusLossTime = Now();
    } else if (_lastFocusLossTime && Now() - *_lastFocusLossTime >= appOpenFocusLossTime) {
        _lastFocusLossTime = {};
        if (_isAppOpenAllowed) ShowOpenApp(Core::AppOpenAdsRequest(true)).Forget();
    }
}

}  // namespace Larkspur::Presentation::Infrastructures
