/*
 * Passes each report on to IAnalytics and keeps a failed send from disturbing the game. The
 * New...Event methods hold no state and share one path: each wraps its call in a lambda, which
 * TrySend runs at once and whose exceptions it logs as a warning. ReportHookSeen goes through the
 * player's save first, which remembers what has been reported before. OnInitialize fetches both
 * dependencies, so it has to run before anything is sent.
 */
#include "Application/Outside/AnalyticsService.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

// Runs send before it returns, so the callers' lambdas may capture their arguments by reference.
// What derives from std::exception ends here in the log; kind serves only to name the event there.
template <class Send>
void TrySend(const char* kind, Send send) {
    try {
        send();
    } catch (const std::exception& error) {
        LogWarning("[AnalyticsService] Failed to send {0} event: {1}", kind, error);
    }
}

}  // namespace

void AnalyticsService::OnInitialize() {
    _analytics = Infrastructures().Get<IAnalytics>();
    _userRepository = Repositories().Get<Persistence::UserRepository>();
}

void AnalyticsService::NewDesignEvent(const std::vector<std::string>& hierarchy) {
    TrySend("design", [&] { _analytics->NewDesignEvent(hierarchy); });
}
void AnalyticsService::NewDesignEvent(float value, const std::vector<std::string>& hierarchy) {
    TrySend("design", [&] { _analytics->NewDesignEvent(value, hierarchy); });
}
void AnalyticsService::NewProgressionEvent(AnalyticsProgressionStatus progressionStatus, AnalyticsProgressionType type, const std::string& workOrderId) {
    TrySend("progression", [&] { _analytics->NewProgressionEvent(progressionStatus, type, workOrderId); });
}
void AnalyticsService::NewProgressionEventV2(AnalyticsProgressionStatus progressionStatus, const std::string& progressType,
                                             const std::string& progressTitle, std::optional<int> score) {
    TrySend("progression v2", [&] { _analytics->NewProgressionEventV2(progressionStatus, progressType, progressTitle, score); });
}
void AnalyticsService::NewResourceEvent(AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                                        const std::string& itemId) {
    TrySend("resource", [&] { _analytics->NewResourceEvent(flowType, currency, amount, itemType, itemId); });
}

// The hook is taken by value because the coroutine still needs it after its waits, when the
// caller's string may be gone. A hook already in the list ends the call without a save or an
// event.
Task<> AnalyticsService::ReportHookSeen(std::string hook) {
    const auto user = co_await _userRepository->Load();
    auto& seen = user->Progress.SeenHooks;
    if (std::ranges::find(seen, hook) != seen.end()) co_return;
    seen.push_back(hook);
    // Saved before it is reported: if the save throws, no event goes out.
    co_await _userRepository->Save(user);
    NewDesignEvent(AnalyticsConstants::CoreLoop::HookSeen(hook));
}

}  // namespace Larkspur::Application
