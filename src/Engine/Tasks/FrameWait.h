#pragma once
// Waits of coroutines for the steps of the main loop. Without a main loop none of them waits.
#include <functional>
#include <stdexcept>

#include "Engine/Tasks/Task.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Engine {

enum class LoopStep { Update, LateUpdate, EndOfFrame };

class FrameWait : public Wait {
public:
    /// Ends at the first such step at which `isDue` says so; without it, at the next one.
    FrameWait(LoopStep step, std::function<bool()> isDue, CancellationToken token)
        : Wait(std::move(token)), _step(step), _isDue(std::move(isDue)) {}

    bool IsDue() const { return !_isDue || _isDue(); }

protected:
    bool Enqueue(Link& place) override;

private:
    LoopStep _step;
    std::function<bool()> _isDue;
};

/// This frame's update step if it is still to come, else the next frame's.
inline FrameWait NextUpdate(CancellationToken token = {}) { return {LoopStep::Update, {}, std::move(token)}; }
inline FrameWait NextLateUpdate(CancellationToken token = {}) { return {LoopStep::LateUpdate, {}, std::move(token)}; }
/// After this frame has been drawn.
inline FrameWait EndOfFrame(CancellationToken token = {}) { return {LoopStep::EndOfFrame, {}, std::move(token)}; }
/// The update step of the next frame.
FrameWait NextFrame(CancellationToken token = {});
/// Asks once a frame, at the update step.
FrameWait WaitUntil(std::function<bool()> condition, CancellationToken token = {});
FrameWait Delay(double seconds, Clock clock = Clock::Scaled, CancellationToken token = {});
inline FrameWait Delay(double seconds, CancellationToken token) { return Delay(seconds, Clock::Scaled, std::move(token)); }

/// The same wait as a task, for WhenAny and the like.
Task<> DelayTask(double seconds, Clock clock = Clock::Scaled, CancellationToken token = {});

/// Thrown by WithTimeout.
class TimedOut : public std::runtime_error {
public:
    TimedOut() : std::runtime_error("timed out") {}
};

/// The task's result if it comes within so many seconds; else throws TimedOut. The task itself goes on.
template <class T>
Task<T> WithTimeout(Task<T> task, double seconds, Clock clock = Clock::Scaled) {
    CancellationSource enough;
    const auto limit = DelayTask(seconds, clock, enough.Token());
    co_await WhenAny(task, limit);
    if (task.IsDone()) {
        enough.Cancel();
        co_return task.GetResult();
    }
    limit.GetResult();  // the game may be closing
    throw TimedOut();
}

}  // namespace Larkspur::Engine
