/*
 * Stands in for reminders by finishing its start after one frame and ignoring what it is asked.
 */
#pragma once
#include "Core/Infrastructures/Platform.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// Reminds nobody.
class MockLocalNotification : public Core::ILocalNotification {
public:
    Engine::Task<> Initialize() override {
        co_await Engine::NextFrame();
        FinishInitialization(true);
    }
    // Each call returns the same id 0, so an id from here tells no two reminders apart.
    int ScheduleNotification(const std::string&, Engine::DateTime, const std::string&) override { return 0; }
    void CancelNotification(int) override {}
    Engine::Task<> RequestPermission() override { co_return; }
};

}  // namespace Larkspur::Presentation::Infrastructures
