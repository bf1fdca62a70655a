/*
 * Drives one ad format through its states: asks the network for a load, shows what is loaded, and
 * turns notices into State changes and events. State links the parts: RequestLoad and Show set it,
 * OnNotice and the timer in EndLoad move it on, and the coroutines here and in the derived formats
 * wait for it to change. LoadAndWaitForResult calls TryLoadAds of the derived format, which comes
 * back to RequestLoad. State is set before the network is called, so that an answer from inside
 * the call is not overwritten.
 */
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkSubsystem.h"

#include <utility>

#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;
using Core::AdState;
using Services::AdNotice;

namespace {

// Takes the place of the zone in events about ads loaded ahead or without a zone.
constexpr auto cache = "Cache";

}  // namespace

MaxSdkSubsystem::MaxSdkSubsystem(Services::AdNetwork& network, const MaxSdkConfig& config, Core::AdsType adsType, Services::AdFormat format,
                                 double loadingTimeout)
    : AdsType(adsType), Network(network), _config(config), _format(format), _loadingTimeout(loadingTimeout) {
    Network.onNotice.Subscribe(*this, &MaxSdkSubsystem::OnNotice);
    // Set in the body, because CurrentUnitId is declared before _config, which HighUnitId reads.
    CurrentUnitId = HighUnitId();
}

// Without this the network could still call an object that is gone.
MaxSdkSubsystem::~MaxSdkSubsystem() { Network.onNotice.UnsubscribeAll(this); }

void MaxSdkSubsystem::SwitchToHighUnitId() {
    CurrentUnitId = HighUnitId();
    LogInformation("[{0}] SwitchToHighUnitId()", AdsType);
}
void MaxSdkSubsystem::SwitchToFallbackUnitId() {
    CurrentUnitId = FallbackUnitId();
    LogInformation("[{0}] SwitchToFallbackUnitId()", AdsType);
}
void MaxSdkSubsystem::ToggleSwitchCurrentUnitId() {
    if (CurrentUnitId != FallbackUnitId()) SwitchToFallbackUnitId();
    else SwitchToHighUnitId();
}

std::string MaxSdkSubsystem::Placement() const {
    const auto zone = CurrentRequest.ZoneString();
    return zone.empty() ? cache : zone;
}

Task<> MaxSdkSubsystem::LoadAndWaitForResult() {
    constexpr int attempts = 5;
    constexpr double pause = 3;
    // WaitingForRetry also remains after the last failed attempt, which keeps later reload passes
    // from starting over.
    if (State == AdState::Loading || State == AdState::WaitingForRetry) co_return;
    SwitchToHighUnitId();
    // With a high id A and a fallback B, failing attempts run A, B, A, B, A, with 3 seconds after
    // each.
    for (int attempt = 0; attempt < attempts && State != AdState::Ready; ++attempt) {
        co_await TryLoadAds(true);
        co_await WaitUntil([this] { return State != AdState::Loading; });
        if (State != AdState::LoadingFailed && State != AdState::ShowingFailed && State != AdState::TimedOut) co_return;
        State = AdState::WaitingForRetry;
        co_await Delay(pause);
        // A show during the pause may have started a load of its own, whose id must not be changed
        // under it.
        if (State == AdState::WaitingForRetry) ToggleSwitchCurrentUnitId();
    }
}

bool MaxSdkSubsystem::RequestLoad(bool isCaching) {
    const auto high = HighUnitId(), fallback = FallbackUnitId();
    Network.SetParameter("disable_b2b_ad_unit_ids", high + "," + fallback);
    // Repeats are made by this class, so the network is told to make none of its own.
    for (const auto& unitId : {high, fallback}) Network.SetUnitParameter(_format, unitId, "disable_auto_retries", "true");
    if (State == AdState::Loading || State == AdState::Ready || State == AdState::Showing) return false;

    State = AdState::Loading;
    _isCaching = isCaching;
    onAdRequested.Raise(AdsType, isCaching ? cache : CurrentRequest.ZoneString());
    EndLoad(++_load).Forget();
    try {
        Network.Load(_format, CurrentUnitId);
    } catch (const std::exception& error) {
        LogWarning("[{0}] Failed to load ad: {1}", AdsType, error);
        // True is returned even so; the failed State tells the caller's retry what happened.
        State = AdState::LoadingFailed;
    }
    return true;
}

/// The network may never answer.
Task<> MaxSdkSubsystem::EndLoad(int load) {
    co_await Delay(_loadingTimeout, Clock::Unscaled);
    // The number ties the timer to its load: the timer of load 3 finds _load at 4 and leaves load
    // 4 alone.
    if (load == _load && State == AdState::Loading) State = AdState::TimedOut;
}

Task<> MaxSdkSubsystem::RetryLoad(bool isCaching) {
    constexpr int maximumRetryCount = 1;
    if (State == AdState::Ready || _retryCounter >= maximumRetryCount) {
        // Back to 0 after a success or a used-up repeat, so that the next load has its repeat
        // again.
        _retryCounter = 0;
        co_return;
    }
    ++_retryCounter;
    co_await TryLoadAds(isCaching);
}

void MaxSdkSubsystem::Show(Core::AdsRequest request) {
    CurrentRequest = request;
    State = AdState::Showing;
    try {
        Network.Show(_format, CurrentUnitId);
    } catch (const std::exception& error) {
        OnAdFailedToShow(Format("{0}", error));
    }
}

void MaxSdkSubsystem::OnNotice(const AdNotice& notice) {
    // The network tells its notices to the subsystems of all formats alike.
    if (notice.format != _format) return;
    switch (notice.kind) {
        case AdNotice::Loaded:
            if (State != AdState::Showing) State = AdState::Ready;  // an answer may come late
            // The first answer after a caching load is named "Cache". The exchange clears the
            // mark, so later ones take the zone of the last request.
            onAdLoaded.Raise(AdsType, std::exchange(_isCaching, false) ? cache : Placement());
            if (const auto& ad = notice.ad) onAdInfoReady.Raise({ad->unitId, ad->format, ad->placement, ad->creativeId, ad->revenue, ad->revenuePrecision});
            break;
        case AdNotice::LoadFailed:
            // A failed load must not end a show in progress, whose coroutine would take the
            // changed State for its outcome.
            if (State != AdState::Showing) OnLoadFailed(notice.error);
            break;
        case AdNotice::Displayed: onAdDisplayed.Raise(CurrentRequest); break;
        case AdNotice::DisplayFailed: OnAdFailedToShow(notice.error); break;
        case AdNotice::Clicked: onAdClicked.Raise(CurrentRequest); break;
        case AdNotice::RevenuePaid:
            // Missing, zero or negative revenue is not passed on.
            if (notice.ad && notice.ad->revenue > 0) onAdRevenuePaid.Raise(CurrentRequest, CurrentUnitId, notice.ad->revenue, "USD");
            break;
        case AdNotice::RewardReceived: OnRewardReceived(); break;
        case AdNotice::Hidden:
            // Raised before OnHidden, so that a listener still finds the State from before the
            // closing.
            onAdClosed.Raise(CurrentRequest);
            OnHidden();
            break;
    }
}

void MaxSdkSubsystem::OnAdFailedToShow(const std::string& errorMessage) {
    // Ends the waits in TryShowAd. A banner that fails to load comes here as well, which is why
    // LoadAndWaitForResult counts ShowingFailed among the failed loads.
    State = AdState::ShowingFailed;
    LogWarning("[{0}] Failed to show ad: {1}", AdsType, errorMessage.empty() ? "unknown error" : errorMessage);
    onAdFailedToShow.Raise(AdsType, Placement());
}

}  // namespace Larkspur::Presentation::Infrastructures
