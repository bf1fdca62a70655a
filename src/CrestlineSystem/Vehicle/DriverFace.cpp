/*
 * Changes the driver's picture on events of the van and on its state in each frame. Everything
 * goes through Show, which sets a face and the time it ends; OnUpdate then brings the calm face
 * back. A later face replaces the present one at once.
 */
#include "CrestlineSystem/Vehicle/DriverFace.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void DriverFace::OnStart() {
    constexpr float jump = 10, fall = 1.2f;  // a jump ends with its landing
    vehicle->stuntTracker.onHighAir.Subscribe(*this, [this] { Show(cheering, jump); });
    vehicle->stuntTracker.onLanded.Subscribe(*this, &DriverFace::JudgeLanding);
    vehicle->stack->onAnyPackageJointBroke.Subscribe(*this, [this] { Show(shocked, fall); });
    vehicle->health.onVehicleDamaged.Subscribe(*this, [this](float) { Show(worried, fall); });
}

void DriverFace::JudgeLanding(const Shared::StuntLanding& landing) {
    constexpr float moment = 0.3f, opinion = 1.6f;
    // A crash outweighs flips. After a plain landing, a cheer that is still showing is cut from
    // its ten seconds to 0.3.
    if (landing.IsCrashed) Show(grumpy, opinion);
    else if (landing.IsPerfect || landing.BackFlips + landing.FrontFlips > 0) Show(proud, opinion);
    else if (picture->sprite == cheering) Show(cheering, moment);
}

void DriverFace::Show(const Face& face, float seconds) {
    // The calm face is saved only while no other is showing, or a passing one would be kept as
    // calm.
    if (_until == 0) _calm = picture->sprite;
    picture->sprite = face;
    _until = Time().Scaled() + seconds;
}

void DriverFace::OnUpdate() {
    constexpr float closed = 0.13f, soonTooFar = 32, moment = 0.3f, tooSteep = 0.4f;
    const double now = Time().Scaled();
    const bool isTippingOver = !vehicle->IsGrounded() && std::abs(WrapAngle(vehicle->Object().Angle())) > soonTooFar;
    const bool isLabouring = vehicle->motor.GetNoise().strain > tooSteep;
    // Renewed in every frame while the cause lasts, so the face goes 0.3 seconds after it ends.
    // Shock is not replaced.
    if ((isTippingOver || isLabouring) && picture->sprite != shocked) Show(worried, moment);  // there is still time to lift the foot, or to buy parts
    if (_until > 0 && now >= _until) {
        picture->sprite = _calm;
        _until = 0;
    }
    if (now < _nextBlink) return;
    // The first update only sets a time. A blink that falls due during another face is left out.
    if (_nextBlink > 0 && _until == 0) Show(blink, closed);
    _nextBlink = now + blinkInterval.Choose(_random);
}

}  // namespace Larkspur::CrestlineSystem
