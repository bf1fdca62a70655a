/*
 * Checks motions that unfold over time by driving a MainLoop by hand and reading positions, scales
 * and colours back at chosen moments. The easing curves are tested first, on their own. Each later
 * test makes its loop before its scene object, starts a motion and lets time pass with Run or
 * Step. The motion's handle can stop it or give up its task, and a component's coroutine can await
 * a motion directly.
 */
#include "Engine/Animation/Animate.h"

#include <gtest/gtest.h>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

TEST(Ease, StartsAtNothingEndsAtAllAndMovesInItsManner) {
    for (const auto ease : EnumValues<Ease>()) {
        EXPECT_NEAR(Evaluate(ease, 0), 0, 1e-5) << EnumName(ease);
        EXPECT_NEAR(Evaluate(ease, 1), 1, 1e-5) << EnumName(ease);
    }
    // The ends are alike for all curves, so middle values tell them apart. SineInOut at 0.25 is (1
    // - cos 45°) / 2 = 0.1464; BounceIn at 0.5 mirrors BounceOut: 1 - 0.7656 = 0.2344.
    const struct {
        Ease ease;
        float share, expected;
    } table[] = {{Ease::Linear, 0.3f, 0.3f},       {Ease::SineIn, 0.5f, 0.2929f},     {Ease::SineInOut, 0.25f, 0.1464f}, {Ease::QuadraticIn, 0.5f, 0.25f},
                 {Ease::QuadraticOut, 0.5f, 0.75f}, {Ease::CubicInOut, 0.25f, 0.0625f}, {Ease::BackOut, 0.5f, 1.0877f},    {Ease::BackInOut, 0.25f, -0.0997f},
                 {Ease::ElasticOut, 0.5f, 1.0156f}, {Ease::BounceOut, 0.5f, 0.7656f},   {Ease::BounceIn, 0.5f, 0.2344f}};
    for (const auto& [ease, share, expected] : table) EXPECT_NEAR(Evaluate(ease, share), expected, 1e-3) << EnumName(ease);
    EXPECT_GT(Evaluate(Ease::BackOut, 0.5f, 3), Evaluate(Ease::BackOut, 0.5f));
}

TEST(Animation, AddsToOtherMotionForthAndBackUntilStopped) {
    MainLoop loop;
    auto& coin = SceneObject::Create("Coin");
    auto bobbing = MoveBy(coin, {0, 0.2f}, {.seconds = 1, .ease = Ease::SineInOut, .rounds = Endless, .isBackAndForth = true});
    coin.SetPosition({7, 3});
    loop.Run(0.5f);
    EXPECT_NEAR(coin.Position().y, 3.1f, 1e-4);
    // A jump in mid-flight must survive, since the motion adds its change instead of setting a
    // place: 3.1 + 1 + 0.1 gives 4.2. Five seconds later a downward leg ends, leaving the new base
    // of 4.
    coin.SetPosition(coin.Position() + Vector3(1, 1));
    loop.Run(0.5f);
    EXPECT_NEAR(coin.Position().y, 4.2f, 1e-4);
    loop.Run(5);
    EXPECT_NEAR(coin.Position().y, 4, 1e-4);
    EXPECT_NEAR(coin.Position().x, 8, 1e-6);
    loop.Run(0.5f);
    bobbing.Stop();
    EXPECT_FALSE(bobbing.IsRunning());
    loop.Run(0.5f);
    EXPECT_NEAR(coin.Position().y, 4.1f, 1e-4);
}

TEST(Animation, SwingsRoundWhereTheThingIs) {
    MainLoop loop;
    auto& badge = SceneObject::Create("Badge");
    float largest = 0, smallest = 9;
    const auto punch = PunchScale(badge, 0.2f, {.seconds = 0.4f});
    ShakePosition(badge, {5, 0}, {.seconds = 0.3f});
    for (int frame = 0; frame < 50; ++frame) {
        loop.Step(0.01f);
        largest = std::max(largest, badge.LocalScale().y);
        smallest = std::min(smallest, badge.LocalScale().y);
    }
    EXPECT_FALSE(punch.IsRunning());
    EXPECT_NEAR(largest, 1.2f, 0.01f);
    EXPECT_NEAR(smallest, 0.85f, 0.01f);  // the second swing is smaller
    EXPECT_NEAR(badge.LocalScale().x, 1, 1e-5);
    EXPECT_NEAR(badge.LocalPosition().x, 0, 1e-5);
}

struct Counter : Component {
    int coins = 10;
    Colour colour;
    std::string story;

    Task<> CountAndFade() {
        co_await Animate(*this, coins, 20, {.seconds = 1, .ease = Ease::Linear});
        story += "counted ";
        co_await FadeTo(*this, 0, {.seconds = 1, .delay = 1, .clock = Clock::Unscaled});
        story += "faded";
    }
};

TEST(Animation, CanBeAwaitedAndRunsOnItsClock) {
    MainLoop loop;
    auto& counter = SceneObject::Create("Counter").AddComponent<Counter>();
    const auto task = counter.CountAndFade();
    loop.Run(0.5f);
    EXPECT_EQ(counter.coins, 15);
    // Slightly more than the second that counting takes, so the awaiting coroutine has gone on to
    // the fade.
    loop.Run(0.54f);
    EXPECT_EQ(counter.coins, 20);
    loop.time.scale = 0;
    // About 1.94 seconds in, the fade's own delay is still running. It counts unscaled time, so a
    // scale of 0 does not hold it up.
    loop.Run(0.9f);
    EXPECT_EQ(counter.colour.a, 1);
    EXPECT_EQ(counter.story, "counted ");
    loop.Run(1.1f);
    EXPECT_EQ(counter.colour.a, 0);
    EXPECT_EQ(counter.story, "counted faded");
    EXPECT_TRUE(task.IsDone());
}

TEST(Animation, EndsWithItsObjectOrToken) {
    MainLoop loop;
    auto& flag = SceneObject::Create("Flag");
    CancellationSource hidden;
    const auto rising = MoveTo(flag, {0, 1}, {.seconds = 1});
    const auto growing = ScaleTo(flag, {2, 2, 2}, {.seconds = 1, .token = hidden.Token()});
    loop.Step(0.1f);
    hidden.Cancel();
    EXPECT_TRUE(rising.IsRunning());
    // The token ends only the motion it was given to, and does so at once, without another step.
    EXPECT_THROW(growing.GetTask().GetResult(), Cancelled);
    flag.DestroyNow();
    EXPECT_THROW(rising.GetTask().GetResult(), Cancelled);
    loop.Run(1);
}

}  // namespace
}  // namespace Larkspur::Engine
