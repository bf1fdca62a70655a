#pragma once
// The clocks of the running game. Scaled time stands still when the scale is 0; unscaled time does not; real time also runs on
// while a frame takes long. No frame counts for more than 0.1 s on the first two.
#include <algorithm>

#include "Engine/Basics/Enum.h"

namespace Larkspur::Engine {

DEFINE_ENUM(Clock, Scaled, Unscaled, Real)

class GameTime {
public:
    float scale = 1;
    /// Scaled seconds between two physics steps.
    float fixedStep = 0.02f;

    float FrameTime() const { return _frameTime; }
    float UnscaledFrameTime() const { return _unscaledFrameTime; }
    /// How far the scaled clock is on its way from the last physics step to the next, from 0 to 1.
    float StepShare() const { return std::clamp(static_cast<float>((_scaled - _fixed) / fixedStep), 0.0f, 1.0f); }
    /// Since the start of the loop.
    double Scaled() const { return _scaled; }
    double Unscaled() const { return _unscaled; }
    double Real() const { return _real; }
    double At(Clock clock) const { return clock == Clock::Scaled ? _scaled : clock == Clock::Unscaled ? _unscaled : _real; }
    long FrameCount() const { return _frameCount; }

    static constexpr float LongestFrame = 0.1f;

private:
    friend class MainLoop;
    float _frameTime = 0, _unscaledFrameTime = 0;
    double _scaled = 0, _unscaled = 0, _real = 0, _fixed = 0;
    long _frameCount = 0;
};

/// The clocks of the current main loop.
GameTime& Time();

}  // namespace Larkspur::Engine
