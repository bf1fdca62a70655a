#pragma once
// Moves values over time, from code.
//
//   MoveTo(flag, {0, 0.9f}, {.seconds = 0.35f, .ease = Ease::BackOut});
//   _bobbing = MoveBy(coin, {0, 0.2f}, {.seconds = 1, .ease = Ease::SineInOut, .rounds = Endless, .isBackAndForth = true});
//   co_await FadeTo(*sprite, 0, {.seconds = 0.6f});                                  // one after the other is a sequence
//   Animate(*this, _shownCoins, 120, {.clock = Clock::Unscaled});                     // any member of a component
//   Animate(*this, {.seconds = 2}, [this](float share) { label->text = ...; });       // anything
//
// An animation ends with the object or component that it belongs to; whoever awaits it then gets Cancelled, like from any task.
#include <cmath>
#include <functional>
#include <memory>

#include "Engine/Animation/Ease.h"
#include "Engine/Scenes/SceneObject.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Engine {

constexpr int Endless = 0;

struct Timing {
    float seconds = 0.3f;  // of one round
    Ease ease = Ease::QuadraticOut;
    float overshoot = UsualOvershoot;  // of the Back eases
    float delay = 0;
    int rounds = 1;
    bool isBackAndForth = false;  // every second round goes back
    Clock clock = Clock::Scaled;
    CancellationToken token;
};

/// A running animation. It may be dropped: the animation goes on.
class Animation {
public:
    Animation() = default;
    Animation(Task<> task, std::shared_ptr<bool> isStopped) : _task(std::move(task)), _isStopped(std::move(isStopped)) {}

    bool IsRunning() const { return _task && !_task->IsDone() && !*_isStopped; }
    /// Leaves everything where it is. Whoever awaits it goes on at the next update.
    void Stop() {
        if (_isStopped) *_isStopped = true;
    }
    /// For WhenAll and the like.
    Task<> GetTask() const { return _task ? *_task : Finished(); }
    auto operator co_await() const { return GetTask().operator co_await(); }

private:
    std::optional<Task<>> _task;
    std::shared_ptr<bool> _isStopped;
};

/// Calls `apply` once a frame with the share of the way that is done, the last time with exactly 1 (0 when it ends on the way back).
Animation Animate(Lifetime& owner, Timing timing, std::function<void(float share)> apply);

/// From whatever the value is when the delay is over.
template <class T>
Animation Animate(Lifetime& owner, T& value, std::type_identity_t<T> to, Timing timing) {
    return Animate(owner, std::move(timing), [&value, from = std::optional<T>(), to](float share) mutable {
        if (!from) from = value;
        if constexpr (std::integral<T>) value = static_cast<T>(std::lround(Lerp<double>(*from, to, share)));
        else value = Lerp(*from, to, share);
    });
}

/// Anything with a colour.
template <class Renderer>
Animation FadeTo(Renderer& renderer, float alpha, Timing timing) { return Animate(renderer, renderer.colour.a, alpha, std::move(timing)); }

// Poses are relative to the parent. "To" takes the object to a pose; "By" adds to it and leaves room for other motion.
Animation MoveTo(SceneObject& object, Vector3 position, Timing timing);
Animation MoveBy(SceneObject& object, Vector3 way, Timing timing);
Animation ScaleTo(SceneObject& object, Vector3 scale, Timing timing);
Animation RotateTo(SceneObject& object, float angle, Timing timing);
/// May be more than a whole turn.
Animation RotateBy(SceneObject& object, float degrees, Timing timing);

// Swings round where the object is, ever less, and leaves it there. The first swing goes all the way.
constexpr float UsualSwings = 10;  // a second
Animation PunchScale(SceneObject& object, float growth, Timing timing, float swings = UsualSwings);
Animation ShakePosition(SceneObject& object, Vector3 way, Timing timing, float swings = UsualSwings);
Animation ShakeAngle(SceneObject& object, float degrees, Timing timing, float swings = UsualSwings);

}  // namespace Larkspur::Engine
