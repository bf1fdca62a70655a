/*
 * Starts the ad SDK and waits up to 10 seconds for its answer. Callers of Initialize share a
 * running attempt. The answer arrives through the onStarted event, whose handler sets the two
 * flags that the attempt and its callers read.
 */
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkInitializer.h"

#include "Engine/Basics/Log.h"
#include "Presentation/Infrastructures/Advertisement/WaitAtMost.h"

namespace Larkspur::Presentation::Infrastructures {

using namespace Engine;

MaxSdkInitializer::MaxSdkInitializer(Services::AdNetwork& network, std::function<bool()> isNetworkReachable)
    : _network(network), _isNetworkReachable(std::move(isNetworkReachable)) {
    // Subscribed before Start is called, so that an immediate answer is not missed.
    _network.onStarted.Subscribe(*this, &MaxSdkInitializer::OnSdkInitialized);
}

Task<bool> MaxSdkInitializer::Initialize() {
    if (_isInitialized) {
        LogWarning("MaxSdkInitializer is already initialized. Calling initialize method again is unnecessary.");
        co_return true;
    }
    if (_attempt && !_attempt->IsDone()) LogWarning("MaxSdkInitializer is being initialized already. Wait until the SDK is started.");
    else _attempt = TryInitialize();
    // A copy of the task, because another caller may put a new attempt into _attempt while this
    // one is suspended.
    const auto attempt = *_attempt;
    co_await attempt;
    co_return _isInitialized;
}

Task<> MaxSdkInitializer::TryInitialize() {
    constexpr double patience = 10;
    co_await NextFrame();
    if (!_isNetworkReachable()) {
        LogError("[MaxSdkAdvertisement] Initializing: Internet is not reachable");
        co_return;
    }
    try {
        // Cleared before Start, so that an answer given inside Start counts and one left from an
        // earlier attempt does not.
        _isAnswered = false;
        _network.Start();
        // Giving up ends just the wait: a success told later still sets _isInitialized.
        if (!co_await WaitAtMost(patience, [this] { return _isAnswered; })) LogError("[MaxSdkAdvertisement] Initialization timeout reached.");
    } catch (const std::exception& error) {
        LogError("MaxSdkInitializer initialization error: {0}", error);
    }
}

void MaxSdkInitializer::OnSdkInitialized(bool hasSucceeded) {
    // Kept apart from _isInitialized, so that a refusal ends the wait at once instead of after 10
    // seconds.
    _isAnswered = true;
    if (hasSucceeded) _isInitialized = true;
    else LogError("[MaxSdkInitializer] The SDK could not be started");
}

}  // namespace Larkspur::Presentation::Infrastructures
