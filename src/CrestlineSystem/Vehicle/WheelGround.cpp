/*
 * Finds the ground under a wheel each frame, moves the object to the point of contact and drives
 * the effects for that kind of ground. EffectsOn picks or makes them; Roll feeds them speed and
 * slip, and Leave quiets them when the wheel lifts off or changes ground. For the sound, Roll and
 * Leave just set a target loudness, which GroundEffects::OnUpdate fades towards.
 */
#include "CrestlineSystem/Vehicle/WheelGround.h"

#include <utility>

#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void GroundEffects::OnEnabled() {
    _loudest = rolling->volume;
    rolling->volume = 0;
}

void GroundEffects::Roll(float speed, float slip) {
    constexpr float leastSlip = 1, leastSpeed = 2;
    const bool isSlipping = std::abs(slip) > leastSlip;
    Object().SetLocalScale({(isSlipping ? slip : speed) < 0 ? -1.0f : 1.0f, 1, 1});  // it flies where the tyre pushes it
    dust->isEmitting = isSlipping || std::abs(speed) > leastSpeed;
    dust->rate = std::abs(slip) * dustBySlip + std::abs(speed) * dustBySpeed;
    crumbs->isEmitting = isSlipping;
    crumbs->rate = std::abs(slip) * crumbsBySlip;
    _loudness = std::min(std::abs(speed) / loudestSpeed, 1.0f);
}

void GroundEffects::Leave() {
    dust->isEmitting = crumbs->isEmitting = false;
    _loudness = 0;
}

/// The wheels of a fast van often leave the road for a moment: that must not chop the sound. A van that is paused makes none.
void GroundEffects::OnUpdate() {
    constexpr float timeToChange = 0.12f, inaudible = 0.01f;
    const float change = Time().UnscaledFrameTime() / timeToChange * _loudest;
    // A full fade takes 0.12 s of real time, so a frame of 0.06 s moves the volume by at most half
    // of _loudest. At time scale 0 the target is 0, and unscaled time lets the fade still finish.
    rolling->volume += std::clamp(_loudness * Clamp01(Time().scale) * _loudest - rolling->volume, -change, change);
    const bool isAudible = rolling->volume > inaudible * _loudest;
    if (isAudible && !rolling->IsPlaying()) rolling->Play();
    else if (!isAudible && rolling->IsPlaying()) rolling->Stop();
}

GroundEffects& WheelGround::EffectsOn(const Collider& ground) {
    // Ground that is not found falls back to index 0, so kinds must hold at least one entry.
    const auto found = std::ranges::find(kinds, ground.Material(), &GroundKind::ground);
    const auto index = found == kinds.end() ? 0 : static_cast<std::size_t>(found - kinds.begin());
    _effects.resize(kinds.size());
    if (!_effects[index]) _effects[index] = Instantiate(*kinds[index].effects, &Object()).GetComponent<GroundEffects>();
    return *_effects[index];
}

void WheelGround::OnUpdate() {
    const auto& body = *tyre->Body();
    const float radius = tyre->Radius() * tyre->Object().WorldScale().x;
    const auto middle = tyre->Object().Position();
    // Swapped before the early return, so that the speed of the fall is known at touchdown.
    const auto velocity = std::exchange(_velocity, body.Velocity());
    // On a slope the ground lies radius / cos(angle) straight below the middle; three radii reach
    // it up to about 70 degrees.
    const auto ground = tyre->IsTouching(GroundLayers()) ? PhysicsWorld::Current().CastRay(middle.XY(), {0, -1}, radius * 3, GroundLayers()) : CastHit();
    if (!ground) {
        if (_current) _current->Leave();
        _current = nullptr;
        return;
    }
    const Vector2 along{ground.normal.y, -ground.normal.x};
    Object().SetPose(middle - Vector3{ground.normal * radius}, Quaternion::AboutZ(std::atan2(along.y, along.x) * RadiansToDegrees));

    auto& effects = EffectsOn(*ground.collider);
    // Has to be read before _current is set. Rolling on to another kind of ground is no landing.
    const bool hasLanded = !_current;
    if (_current && _current.Get() != &effects) _current->Leave();
    _current = effects;
    const float speed = Dot(_velocity, along);
    // With a radius of 0.5, -1146 degrees a second is about 10 units a second at the rim; at speed
    // 8 the slip is 2.
    effects.Roll(speed, -body.AngularVelocity() * DegreesToRadians * radius - speed);
    const float impact = -Dot(velocity, ground.normal);
    if (!hasLanded || impact < landingSpeed) return;
    effects.Land();
    onLanded.Raise(impact);
}

}  // namespace Larkspur::CrestlineSystem
