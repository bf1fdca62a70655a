/*
 * Gives the game the device's own time, in UTC or local. There is nothing to fetch, so it counts
 * as initialized from construction, and Initialize only lets a frame pass.
 */
#pragma once
#include "Core/Infrastructures/Platform.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// The clock of this device.
class LocalTimeProvider : public Core::ITimeProvider {
public:
    LocalTimeProvider() { FinishInitialization(true); }
    Engine::Task<> Initialize() override { co_await Engine::NextFrame(); }
    Engine::DateTime UtcNow() const override { return Engine::DateTime::UtcNow(); }
    Engine::DateTime LocalNow() const override { return Engine::DateTime::Now(); }
};

}  // namespace Larkspur::Presentation::Infrastructures
