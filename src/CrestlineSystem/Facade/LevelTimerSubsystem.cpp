/*
 * Adds the frame time to the present try and to the total, but only while the clock runs.
 */
#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"

#include "Engine/Basics/Format.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

void LevelTimerSubsystem::ManagedUpdate() {
    if (!_isRunning) return;
    _elapsedTime += Engine::Time().FrameTime();
    TotalElapsedTime += Engine::Time().FrameTime();
}

void LevelTimerSubsystem::StartTimer() {
    TotalElapsedTime = 0;
    ResetTimer();
}

void LevelTimerSubsystem::ResetTimer() {
    _elapsedTime = 0;
    _isRunning = false;
}

std::string LevelTimerSubsystem::GetFormattedTime() const {
    // Both parts are cut off, not rounded, and minutes are not split off: 5.5 gives 5 and 550 %
    // 100 = 50.
    return Engine::Format("{0:00}:{1:00}", static_cast<int>(_elapsedTime), static_cast<int>(_elapsedTime * 100) % 100);
}

}  // namespace Larkspur::CrestlineSystem
