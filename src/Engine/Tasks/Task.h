#pragma once
// Awaitable tasks on the main loop.
//
//   Task<int> Shop::CountCoins() {          // a coroutine: it starts at once and runs to its first real wait
//       co_await Delay(0.5);
//       co_return 3;
//   }
//
// A task may be awaited by several, or by nobody: then its failure is logged. Awaiting a finished task does not wait.
// A coroutine whose object (or whose first parameter, taken by reference) is a Lifetime belongs to it: when that life ends, the
// coroutine's wait throws Cancelled, and so does whoever awaits the task. All others end with the main loop.
// Take parameters by value; start no coroutine in a capturing lambda that dies first; after a wait, look list entries up again.
// Everything here is for the main thread; RunOnWorker leaves it and comes back.
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <string_view>
#include <tuple>
#include <variant>
#include <vector>

#include "Engine/Basics/Life.h"

namespace Larkspur::Engine {

/// Thrown by a wait that will never end: its object is gone, its token was cancelled, or the game closes. Nothing has gone wrong then, so
/// it is no std::exception: who catches errors need not think of it. Whoever cancels a part of his own work catches it.
class Cancelled {};

/// For the handler of a catch (...) around a part of the game whose mistake must not end the game: logs the error and whose it was.
void LogCaught(std::string_view whose);

class Wait;
class TaskPromiseBase;

/// Says to waits and long operations that nobody needs them any more. An empty token is never cancelled.
class CancellationToken {
public:
    CancellationToken() = default;
    bool IsCancelled() const { return _state && _state->isCancelled; }
    void ThrowIfCancelled() const {
        if (IsCancelled()) throw Cancelled();
    }

private:
    friend class CancellationSource;
    friend class Wait;
    struct State {
        bool isCancelled = false;
        Link waits;
    };
    std::shared_ptr<State> _state;
};

class CancellationSource {
public:
    CancellationSource();
    CancellationToken Token() const { return _token; }
    bool IsCancelled() const { return _token.IsCancelled(); }
    /// Every wait that carries the token throws Cancelled, at once.
    void Cancel();

private:
    CancellationToken _token;
};

/// A coroutine that stands still, and the queue in which it does. Base of everything that can be awaited.
class Wait {
public:
    explicit Wait(CancellationToken token = {}) : _place(*this), _tokenPlace(*this), _token(std::move(token)) {}
    Wait(const Wait&) = delete;
    virtual ~Wait() = default;

    bool await_ready() const noexcept { return false; }
    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> coroutine) { return Suspend(coroutine, coroutine.promise()); }
    void await_resume() { End(); }

    /// Lets the coroutine go on, with an error if there is one. The wait may be gone afterwards.
    void Resume(std::exception_ptr error = {});
    /// Lets the coroutine go on with Cancelled. The wait may be gone afterwards.
    void Cancel();

    static Wait& Of(Link& place) { return LinkOf<Wait>::Of(place); }

protected:
    /// Takes its place in a queue; false if there is nothing to wait for.
    virtual bool Enqueue(Link& place) = 0;
    void End();

private:
    bool Suspend(std::coroutine_handle<> coroutine, TaskPromiseBase& promise);

    LinkOf<Wait> _place, _tokenPlace;
    CancellationToken _token;
    std::coroutine_handle<> _coroutine;
    TaskPromiseBase* _promise = nullptr;
    std::exception_ptr _error;
};

/// What a task and whoever awaits it share.
class TaskStateBase {
public:
    ~TaskStateBase();
    bool isDone = false;
    bool isObserved = false;  // somebody got the result or the error
    std::exception_ptr error;
    Link waits;

    void Finish();
};

template <class T>
class TaskState : public TaskStateBase {
public:
    std::optional<T> result;
};
template <>
class TaskState<void> : public TaskStateBase {};

/// The part of a coroutine's frame that does not depend on its result.
class TaskPromiseBase {
public:
    /// Cancels the coroutines of a ring, one after the other, until it is empty.
    static void EndAll(Link& tasks);
    static void EndAllFree() { EndAll(freeTasks); }

protected:
    template <class... Parameters>
    explicit TaskPromiseBase(Parameters&... parameters) : _place(*this) {
        _place.JoinEndOf(OwnerOf(parameters...));
    }

private:
    friend class Wait;

    static Link& OwnerOf() { return freeTasks; }
    template <class First, class... Rest>
    static Link& OwnerOf(First& first, Rest&...) {
        if constexpr (std::is_base_of_v<Lifetime, std::remove_cv_t<First>>) return const_cast<std::remove_cv_t<First>&>(first)._tasks;
        else return freeTasks;
    }

    static Link freeTasks;
    LinkOf<TaskPromiseBase> _place;
    Wait* _wait = nullptr;   // where the coroutine stands; none while it runs
    bool _isEnding = false;  // its next wait throws Cancelled
};

template <class T>
class TaskPromise;

template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    explicit Task(std::shared_ptr<TaskState<T>> state) : _state(std::move(state)) {}

    bool IsDone() const { return _state->isDone; }
    bool HasFailed() const { return _state->isDone && _state->error; }
    /// The result of a finished task, or its error, thrown.
    T GetResult() const { return Take(); }

    /// Starts the task without waiting for it: its failure will be logged.
    void Forget() const {}

    auto operator co_await() const {
        struct Awaiter : Wait {
            explicit Awaiter(std::shared_ptr<TaskState<T>> state) : state(std::move(state)) {}
            std::shared_ptr<TaskState<T>> state;
            bool await_ready() const noexcept { return state->isDone; }
            T await_resume() {
                End();
                return Task(state).Take();
            }
            bool Enqueue(Link& place) override {
                place.JoinEndOf(state->waits);
                return true;
            }
        };
        return Awaiter(_state);
    }

private:
    T Take() const {
        _state->isObserved = true;
        if (_state->error) std::rethrow_exception(_state->error);
        if constexpr (std::is_void_v<T>) return;
        else if constexpr (std::is_copy_constructible_v<T>) return *_state->result;
        else return std::move(*_state->result);
    }

    std::shared_ptr<TaskState<T>> _state;
};

template <class T>
class TaskPromiseOf : public TaskPromiseBase {
public:
    using TaskPromiseBase::TaskPromiseBase;

    Task<T> get_return_object() { return Task<T>(state); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept {
        struct Finish {
            bool await_ready() noexcept { return false; }
            void await_suspend(std::coroutine_handle<TaskPromise<T>> coroutine) noexcept {
                const auto state = std::move(coroutine.promise().state);
                coroutine.destroy();
                state->Finish();
            }
            void await_resume() noexcept {}
        };
        return Finish{};
    }
    void unhandled_exception() { state->error = std::current_exception(); }

    std::shared_ptr<TaskState<T>> state = std::make_shared<TaskState<T>>();
};

template <class T>
class TaskPromise : public TaskPromiseOf<T> {
public:
    template <class... Parameters>
    explicit TaskPromise(Parameters&... parameters) : TaskPromiseOf<T>(parameters...) {}
    template <class Value>
    void return_value(Value&& value) { this->state->result.emplace(std::forward<Value>(value)); }
};
template <>
class TaskPromise<void> : public TaskPromiseOf<void> {
public:
    template <class... Parameters>
    explicit TaskPromise(Parameters&... parameters) : TaskPromiseOf<void>(parameters...) {}
    void return_void() {}
};

/// A task that is finished from outside, by a callback. The first result wins, later ones are ignored.
template <class T = void>
class Completion {
public:
    Task<T> GetTask() const { return Task<T>(_state); }
    bool IsDone() const { return _state->isDone; }

    template <class... Value>
    void SetResult(Value&&... value) {
        if (_state->isDone) return;
        if constexpr (!std::is_void_v<T>) _state->result.emplace(std::forward<Value>(value)...);
        Finish();
    }
    void SetError(std::exception_ptr error) {
        if (_state->isDone) return;
        _state->error = std::move(error);
        Finish();
    }

private:
    void Finish() const {
        const auto state = _state;  // whoever goes on may destroy this object
        state->Finish();
    }
    std::shared_ptr<TaskState<T>> _state = std::make_shared<TaskState<T>>();
};

template <class T>
Task<T> Finished(T value) { co_return value; }
inline Task<> Finished() { co_return; }

/// Waits for all of them and hands over their results. All of them run at the same time: they were started before.
template <class... Results>
Task<std::tuple<Results...>> WhenAll(Task<Results>... tasks) {
    co_return std::tuple<Results...>{co_await tasks...};
}
/// Waits for all of them; the first error is thrown once all have ended.
template <class T>
Task<> WhenAll(std::vector<Task<T>> tasks) {
    std::exception_ptr error;
    for (std::size_t index = 0; index < tasks.size(); ++index) {
        try {
            co_await tasks[index];
        } catch (...) {
            if (!error) error = std::current_exception();
        }
    }
    if (error) std::rethrow_exception(error);
}

/// The index of the task that ends first. The others go on.
template <class... Results>
Task<std::size_t> WhenAny(Task<Results>... tasks) {
    Completion<std::size_t> first;
    std::size_t index = 0;
    const auto report = []<class T>(Task<T> task, Completion<std::size_t> first, std::size_t index) -> Task<> {
        try {
            co_await task;
        } catch (...) {  // its own awaiter gets the error
        }
        first.SetResult(index);
    };
    (report(tasks, first, index++).Forget(), ...);
    co_return co_await first.GetTask();
}

/// Runs a function on a worker thread; the awaiting coroutine goes on on the main loop.
void PostToWorker(std::function<void()> work, std::function<void()> thenOnMainLoop);

template <class Function, class T = std::invoke_result_t<Function>>
Task<T> RunOnWorker(Function function) {
    struct Shared {
        std::exception_ptr error;
        std::conditional_t<std::is_void_v<T>, std::monostate, std::optional<T>> result;
    };
    const auto shared = std::make_shared<Shared>();
    Completion<> done;
    PostToWorker(
        [shared, function = std::move(function)]() mutable {
            try {
                if constexpr (std::is_void_v<T>) function();
                else shared->result.emplace(function());
            } catch (...) {
                shared->error = std::current_exception();
            }
        },
        [done]() mutable { done.SetResult(); });
    co_await done.GetTask();
    if (shared->error) std::rethrow_exception(shared->error);
    if constexpr (!std::is_void_v<T>) co_return std::move(*shared->result);
}

}  // namespace Larkspur::Engine
