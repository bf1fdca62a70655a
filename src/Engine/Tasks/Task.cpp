/*
 * Carries coroutines from one wait to the next. A wait puts itself into up to two rings, its queue
 * and that of its token, and whichever resumes it first takes it out of both. A finished task
 * wakes those who await it, and ending an owner cancels the coroutines in its ring.
 */
#include "Engine/Tasks/Task.h"

#include <utility>

#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {

Link TaskPromiseBase::freeTasks;

void LogCaught(std::string_view whose) {
    try {
        // Throws the error being handled once more to learn its type, so this may be called only
        // inside a catch block.
        throw;
    } catch (const Cancelled&) {
    } catch (const std::exception& error) {
        LogError("{0} has failed: {1}", whose, error);
    } catch (...) {
        LogError("{0} has failed", whose);
    }
}

CancellationSource::CancellationSource() { _token._state = std::make_shared<CancellationToken::State>(); }

void CancellationSource::Cancel() {
    // Keeps the state alive, for a resumed coroutine may destroy this source.
    const auto state = _token._state;
    if (std::exchange(state->isCancelled, true)) return;
    while (!state->waits.IsAlone()) Wait::Of(*state->waits.Next()).Cancel();
}

bool Wait::Suspend(std::coroutine_handle<> coroutine, TaskPromiseBase& promise) {
    // On false the coroutine goes on at once, and End throws the error stored here.
    if (promise._isEnding || _token.IsCancelled()) {
        _error = std::make_exception_ptr(Cancelled());
        return false;
    }
    if (!Enqueue(_place)) return false;
    if (_token._state) _tokenPlace.JoinEndOf(_token._state->waits);
    _coroutine = coroutine;
    _promise = &promise;
    promise._wait = this;
    return true;
}

void Wait::Resume(std::exception_ptr error) {
    _error = std::move(error);
    _place.Leave();
    _tokenPlace.Leave();
    _promise->_wait = nullptr;
    // Must come last: the coroutine may destroy this wait.
    _coroutine.resume();
}

void Wait::Cancel() { Resume(std::make_exception_ptr(Cancelled())); }

void Wait::End() {
    if (_error) std::rethrow_exception(_error);
}

TaskStateBase::~TaskStateBase() {
    if (!error || isObserved) return;
    try {
        std::rethrow_exception(error);
    } catch (...) {
        LogCaught("A task that nobody waits for");
    }
}

void TaskStateBase::Finish() {
    // Set before anybody is woken, so whoever awaits the task from now on does not queue.
    isDone = true;
    Link ready;
    ready.TakeAllOf(waits);
    while (!ready.IsAlone()) Wait::Of(*ready.Next()).Resume();
}

void TaskPromiseBase::EndAll(Link& tasks) {
    while (!tasks.IsAlone()) {
        auto& promise = LinkOf<TaskPromiseBase>::Of(*tasks.Next());
        // Leaving first lets the loop end even if the coroutine catches Cancelled and goes on; its
        // next wait then throws again.
        promise._place.Leave();
        promise._isEnding = true;
        if (promise._wait) promise._wait->Cancel();
    }
}

}  // namespace Larkspur::Engine
