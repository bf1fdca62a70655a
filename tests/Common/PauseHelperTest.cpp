/*
 * Checks how pauses and slow motion share the main loop's time scale. Requests are counted for
 * each requester, and time stands still until the last one is cancelled or its owner is gone.
 */
#include "Common/TimeToolkit/PauseHelper.h"

#include <gtest/gtest.h>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {
namespace {

TEST(PauseHelper, NobodyEndsSomebodyElsesPause) {
    Engine::MainLoop loop;
    auto& pause = PauseHelper::Instance();
    const PauseRequest panel, lesson;
    pause.NewPauseRequest(panel);
    pause.NewPauseRequest(lesson);
    pause.NewPauseRequest(panel);
    pause.CancelPauseRequest(lesson);
    // The lesson has no request left, so this must not use up one of the panel's two.
    pause.CancelPauseRequest(lesson);
    EXPECT_EQ(loop.time.scale, 0);
    pause.CancelPauseRequest(panel);
    EXPECT_EQ(loop.time.scale, 0);  // it was added twice
    pause.CancelPauseRequest(panel);
    EXPECT_EQ(loop.time.scale, 1);
    {
        const PauseRequest dialog;
        pause.NewPauseRequest(dialog);
        pause.NewPauseRequest(dialog);
    }
    EXPECT_EQ(loop.time.scale, 1);  // a pause ends with whoever asked for it
}

TEST(PauseHelper, KeepsSlowMotionThroughAPause) {
    Engine::MainLoop loop;
    auto& pause = PauseHelper::Instance();
    const PauseRequest panel;
    pause.NewPauseRequest(panel);
    // The 0.01 is raised to 0.05. The fixed step follows at once, 0.02 * 0.05 = 0.001, while the
    // scale waits for the pause to end.
    pause.StartSlowMotion(0.01f);
    EXPECT_EQ(loop.time.scale, 0);
    EXPECT_FLOAT_EQ(loop.time.fixedStep, 0.001f);  // the slowest there is
    pause.CancelPauseRequest(panel);
    EXPECT_FLOAT_EQ(loop.time.scale, 0.05f);
    EXPECT_TRUE(pause.IsSlowMotionActive());
    pause.StopSlowMotion();
    EXPECT_FLOAT_EQ(loop.time.fixedStep, 0.02f);
    EXPECT_FALSE(pause.IsSlowMotionActive());
}

}  // namespace
}  // namespace Larkspur::Common
