#pragma once
// The clock of a run. A restart zeroes the time of the present try, a revive sets it back; the total goes on.
#include <string>

#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/Component.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

class LevelTimerSubsystem : public Engine::Component, public Shared::IFrameUpdatable {
public:
    DESCRIBE(LevelTimerSubsystem)

    Shared::UpdatableCollection GetUpdatables() { return {{this}, {}, {}}; }
    int UpdateInterval() const override { return 1; }
    void ManagedUpdate() override;

    /// Zeroes both times. The clock stands until ResumeTimer.
    void StartTimer();
    void ResetTimer();
    void StopTimer() { _isRunning = false; }
    void PauseTimer() { _isRunning = false; }
    void ResumeTimer() { _isRunning = true; }

    bool IsRunning() const { return _isRunning; }
    float ElapsedTime() const { return _elapsedTime; }
    void UpdateElapsedTime(float value) { _elapsedTime = value; }
    float TotalElapsedTime = 0;
    /// Seconds and hundredths: "75:25".
    std::string GetFormattedTime() const;

private:
    float _elapsedTime = 0;
    bool _isRunning = false;
};

}  // namespace Larkspur::CrestlineSystem
