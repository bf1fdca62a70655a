#pragma once
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// Whether it came about within so many seconds. They pass while the game stands still as well, since a film may be asked for then.
inline Engine::Task<bool> WaitAtMost(double seconds, std::function<bool()> condition) {
    const double end = Engine::Time().Unscaled() + seconds;
    co_await Engine::WaitUntil([&] { return condition() || Engine::Time().Unscaled() >= end; });
    co_return condition();
}

}  // namespace Larkspur::Presentation::Infrastructures
