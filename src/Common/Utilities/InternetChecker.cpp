/*
 * Keeps one checker alive and polls the connection from it. Instance() creates it on demand,
 * OnCreated registers it and starts the loop, and each round stores the result of Probe and raises
 * the event only on a change.
 */
#include "Common/Utilities/InternetChecker.h"

#include <utility>

#include "Engine/Basics/Log.h"
#include "Engine/Network/Http.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

Ref<InternetChecker> theInternetChecker;

}  // namespace

InternetChecker& InternetChecker::Instance() {
    // AddComponent must have run OnCreated by the time it returns: that sets the reference used
    // below.
    if (!theInternetChecker) SceneObject::Create("InternetChecker").AddComponent<InternetChecker>();
    return *theInternetChecker;
}

void InternetChecker::OnCreated() {
    if (theInternetChecker) {
        Object().Destroy();
        return;
    }
    theInternetChecker = *this;
    Object().MoveToScene(MainLoop::Current().scenes.Permanent());
    CheckAgainAndAgain().Forget();
}

Task<> InternetChecker::CheckAgainAndAgain() {
    constexpr double forceInternetCheckInterval = 10;
    while (true) {
        const bool isOnline = co_await Probe();
        // The state is stored before the event is raised, so handlers already read the new one. A
        // first successful probe raises nothing, as the state starts as true.
        if (isOnline != std::exchange(_currentInternetState, isOnline)) onInternetStateChanged.Raise(isOnline);
        // Counted from the end of a probe: one that takes 8 s puts 18 s between two starts.
        co_await Delay(forceInternetCheckInterval, Clock::Unscaled);
    }
}

Task<bool> InternetChecker::Probe() const {
    constexpr double pingRequestTimeout = 8;  // of game time; a paused game relies on the request's own limit
    if (!_isNetworkReachable()) co_return false;
    CancellationSource request;
    try {
        const auto answer = co_await WithTimeout(HttpGet({_address}, request.Token()), pingRequestTimeout);
        co_return answer.IsSuccess();
    } catch (const TimedOut&) {
        request.Cancel();
        LogWarning("[InternetChecker] HttpClient Ping Canceled");
    } catch (const HttpError& error) {
        LogError("[{0}] HttpClient Ping Failed: {1}", "InternetChecker", error);
    }
    co_return false;
}

}  // namespace Larkspur::Common
