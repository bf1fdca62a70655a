/*
 * Makes waits that the main loop ends by asking a test. What the test compares with, a frame count
 * or an end time, is read when the wait is made, not when it is awaited.
 */
#include "Engine/Tasks/FrameWait.h"

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
bool FrameWait::Enqueue(Link& place) {
    if (!MainLoop::Exists()) return false;
    MainLoop::Current().AddWait(_step, place);
    return true;
}

FrameWait NextFrame(CancellationToken token) {
    // A wait made in frame 7 ends at the first update step whose count is 8 or more.
    const long frame = MainLoop::Exists() ? Time().FrameCount() : 0;
    return {LoopStep::Update, [frame] { return Time().FrameCount() > frame; }, std::move(token)};
}

FrameWait WaitUntil(std::function<bool()> condition, CancellationToken token) {
    return {LoopStep::Update, std::move(condition), std::move(token)};
}

FrameWait Delay(double seconds, Clock clock, CancellationToken token) {
    const double end = MainLoop::Exists() ? Time().At(clock) + seconds : 0;
    return {LoopStep::Update, [clock, end] { return Time().At(clock) >= end; }, std::move(token)};
}

Task<> DelayTask(double seconds, Clock clock, CancellationToken token) { co_await Delay(seconds, clock, std::move(token)); }

}  // namespace Larkspur::Engine
