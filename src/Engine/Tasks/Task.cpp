#include "Engine/Tasks/Task.h"

#include <utility>

#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {

Link TaskPromiseBase::freeTasks;

CancellationSource::CancellationSource() { _token._state = std::make_shared<CancellationToken::State>(); }

void CancellationSource::Cancel() {
    const auto state = _token._state;
    if (std::exchange(state->isCancelled, true)) return;
    while (!state->waits.IsAlone()) Wait::Of(*state->waits.Next()).Cancel();
}

bool Wait::Suspend(std::coroutine_handle<> coroutine, TaskPromiseBase& promise) {
    if (promise._isEnding || _token.IsCancelled()) {
        _isCancelled = true;
        return false;
    }
    if (!Enqueue(_place)) return false;
    if (_token._state) _tokenPlace.JoinEndOf(_token._state->waits);
    _coroutine = coroutine;
    _promise = &promise;
    promise._wait = this;
    return true;
}

void Wait::Resume() {
    _place.Leave();
    _tokenPlace.Leave();
    _promise->_wait = nullptr;
    _coroutine.resume();
}

void Wait::Cancel() {
    _isCancelled = true;
    Resume();
}

void Wait::End() {
    if (_isCancelled) throw Cancelled();
}

TaskStateBase::~TaskStateBase() {
    if (!error || isObserved) return;
    try {
        std::rethrow_exception(error);
    } catch (const Cancelled&) {
    } catch (const std::exception& failure) {
        LogError("[Task] A task that nobody waits for has failed: {0}", failure);
    }
}

void TaskStateBase::Finish() {
    isDone = true;
    Link ready;
    ready.TakeAllOf(waits);
    while (!ready.IsAlone()) Wait::Of(*ready.Next()).Resume();
}

void TaskPromiseBase::EndAll(Link& tasks) {
    while (!tasks.IsAlone()) {
        auto& promise = LinkOf<TaskPromiseBase>::Of(*tasks.Next());
        promise._place.Leave();
        promise._isEnding = true;
        if (promise._wait) promise._wait->Cancel();
    }
}

}  // namespace Larkspur::Engine
