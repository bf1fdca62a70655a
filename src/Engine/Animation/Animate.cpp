/*
 * Calls a function with an eased share of the way until the rounds are over or it is stopped, and
 * builds the usual motions on that. RunAnimation is the loop; Animate starts it and shares a stop
 * flag with it. The "To" motions remember where they began and write absolute values, while the
 * "By" motions and the swings add just the change since the last call. They keep this state in
 * their lambdas, and the object held there by reference is also the owner that ends the animation.
 */
#include "Engine/Animation/Animate.h"

#include <numbers>
#include <utility>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

/// As a coroutine whose first parameter is the owner it ends with the owner.
Task<> RunAnimation(Lifetime& /*owner*/, Timing timing, std::function<void(float)> apply, std::shared_ptr<const bool> isStopped) {
    const double start = Time().At(timing.clock) + timing.delay;
    while (!*isStopped) {
        const double passed = Time().At(timing.clock) - start;
        if (passed >= 0) {
            const double round = timing.seconds > 0 ? passed / timing.seconds : timing.rounds;
            const bool isOver = timing.rounds != Endless && round >= timing.rounds;
            // At the end the last round counts as the current one with a share of 1, so its
            // direction decides where it stops: two rounds back and forth end at 0. Before that,
            // 1.2 s passed in rounds of 0.5 s make 2.4, so two are done and the share is 0.4.
            const auto done = isOver ? timing.rounds - 1 : static_cast<long>(round);
            const float share = isOver ? 1 : static_cast<float>(round - static_cast<double>(done));
            const bool isOnWayBack = timing.isBackAndForth && done % 2 == 1;
            apply(Evaluate(timing.ease, isOnWayBack ? 1 - share : share, timing.overshoot));
            if (isOver) co_return;
        }
        co_await NextUpdate(timing.token);
    }
}

}  // namespace

Animation Animate(Lifetime& owner, Timing timing, std::function<void(float)> apply) {
    auto isStopped = std::make_shared<bool>(false);
    return {RunAnimation(owner, std::move(timing), std::move(apply), isStopped), isStopped};
}

Animation MoveTo(SceneObject& object, Vector3 position, Timing timing) {
    return Animate(object, std::move(timing), [&object, from = std::optional<Vector3>(), position](float share) mutable {
        // Read at the first call, after the delay, so that motion before then still counts.
        if (!from) from = object.LocalPosition();
        object.SetLocalPosition(Lerp(*from, position, share));
    });
}

Animation MoveBy(SceneObject& object, Vector3 way, Timing timing) {
    return Animate(object, std::move(timing), [&object, way, done = Vector3()](float share) mutable {
        // With a way of 2, going from share 0.25 to 0.5 adds 0.5 and keeps what others have moved
        // meanwhile.
        const auto before = std::exchange(done, way * share);
        object.SetLocalPosition(object.LocalPosition() + (done - before));
    });
}

Animation ScaleTo(SceneObject& object, Vector3 scale, Timing timing) {
    return Animate(object, std::move(timing), [&object, from = std::optional<Vector3>(), scale](float share) mutable {
        if (!from) from = object.LocalScale();
        object.SetLocalScale(Lerp(*from, scale, share));
    });
}

Animation RotateTo(SceneObject& object, float angle, Timing timing) {
    // The angle is not wrapped: from 170 to -170 it turns back through 0.
    return Animate(object, std::move(timing), [&object, from = std::optional<float>(), angle](float share) mutable {
        if (!from) from = object.LocalAngle();
        object.SetLocalAngle(Lerp(*from, angle, share));
    });
}

Animation RotateBy(SceneObject& object, float degrees, Timing timing) {
    return Animate(object, std::move(timing), [&object, degrees, done = 0.0f](float share) mutable {
        const float before = std::exchange(done, degrees * share);
        object.SetLocalAngle(object.LocalAngle() + (done - before));
    });
}

namespace {

/// Calls `add` with what the offset has changed by since the last time. The offset starts and ends at 0 and reaches from 1 to -1.
Animation Swing(SceneObject& object, Timing timing, float swingsPerSecond, std::function<void(float change)> add) {
    // Whole swings let the sine end at 0: 10 a second for 0.36 s make 3.6, rounded to 4.
    const float swings = std::max(1.0f, std::round(swingsPerSecond * timing.seconds));
    return Animate(object, std::move(timing), [swings, add = std::move(add), before = 0.0f](float share) mutable {
        const float done = share * swings;
        // Falls in steps: four swings have strengths 1, 0.75, 0.5 and 0.25, and the sine makes
        // them alternate in sign.
        const float strength = 1 - std::floor(done) / swings;
        // Set to 0 at the end, so that the changes of a full run cancel out.
        const float now = share < 1 ? strength * std::sin(std::numbers::pi_v<float> * done) : 0;
        add(now - std::exchange(before, now));
    });
}

}  // namespace

Animation PunchScale(SceneObject& object, float growth, Timing timing, float swings) {
    return Swing(object, std::move(timing), swings, [&object, growth](float change) { object.SetLocalScale(object.LocalScale() + Vector3{1, 1, 1} * (growth * change)); });
}

Animation ShakePosition(SceneObject& object, Vector3 way, Timing timing, float swings) {
    return Swing(object, std::move(timing), swings, [&object, way](float change) { object.SetLocalPosition(object.LocalPosition() + way * change); });
}

Animation ShakeAngle(SceneObject& object, float degrees, Timing timing, float swings) {
    return Swing(object, std::move(timing), swings, [&object, degrees](float change) { object.SetLocalAngle(object.LocalAngle() + degrees * change); });
}

}  // namespace Larkspur::Engine
