/*
 * Steps a timer by hand and checks that it counts only between resume and pause.
 */
#include <gtest/gtest.h>

#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::CrestlineSystem {
namespace {

TEST(LevelTimer, CountsOnlyWhileItRuns) {
    Engine::MainLoop loop;
    LevelTimerSubsystem timer;
    const auto drive = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            // The loop goes first, since the timer takes its time from the frame.
            loop.Step(0.1f);
            timer.ManagedUpdate();
        }
    };
    timer.StartTimer();
    drive(5);
    EXPECT_EQ(timer.ElapsedTime(), 0);
    timer.ResumeTimer();
    drive(400);
    timer.PauseTimer();
    drive(5);
    EXPECT_NEAR(timer.ElapsedTime(), 40, 0.01);
    timer.ResetTimer();
    drive(5);
    EXPECT_EQ(timer.ElapsedTime(), 0);
    EXPECT_NEAR(timer.TotalElapsedTime, 40, 0.01);
    timer.UpdateElapsedTime(75.256f);  // minutes are not split off
    // The hundredths are cut off, not rounded: 0.256 gives 25.
    EXPECT_EQ(timer.GetFormattedTime(), "75:25");
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
