/*
 * Ties the van's parts together. OnCreated connects stunts, landings and health to hang time,
 * chatter and hood; Initialize records the starting poses, restarts the van and hands its
 * updatables to the caller. Each physics step takes one picture of wheels, pedals and ground
 * distance, then drives, steers, tracks stunts, lifts and aids in that order. The ground distance
 * comes from ManagedLateUpdate, so a step works with what the last late update measured. Levels
 * and booster factors are stored apart, and ApplyParts derives the working values from both.
 */
#include "CrestlineSystem/Vehicle/Vehicle.h"

#include <limits>

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;
using Shared::UpgradeType;

void Vehicle::OnCreated() {
    _body = Object().GetComponent<Rigidbody>();
    stuntTracker.onAirborne.Subscribe(*this, [this] { hangTime.Launch(GetVelocity()); });
    stuntTracker.onLanded.Subscribe(*this, [this](const Shared::StuntLanding& landing) {
        hangTime.Land();
        ReactTo(landing);
    });
    health.onHealthChanged.Subscribe(*this, [this](float share) {
        if (share <= hoodDamage->openHealthThreshold) hoodDamage->Open();
    });
    health.Reset();
    wheels.EnableHydraulics(false);
    // Read before ApplyParts first runs, because that writes the wheels' suspension: the authored
    // damping and angle are the base of every later calculation.
    _suspension = wheels.front.joint->Suspension();
    ApplyParts();
}

Task<Shared::UpdatableCollection> Vehicle::Initialize(Shared::VehicleConfigData config, Shared::StackData stackData, Ref<IVehicleBooster> stackFreeze,
                                                      Shared::RunType runType) {
    _body->SetType(BodyType::Dynamic);
    _defaultPosition = Object().Position();
    _defaultRotation = Object().Rotation();
    for (auto* body : Object().GetComponentsInChildren<Rigidbody>(true)) {
        // The main body is left out, as Restart places it by its world pose. The others are kept
        // in local terms, so they fit wherever the van stands when it is set upright.
        if (body != _body) _parts.push_back({body, body->Object().LocalPosition(), body->Object().LocalRotation()});
    }
    _stackFreeze = stackFreeze;
    stack->onLastPackageHitFloor.Subscribe(*this, [this] { onLastPackageHitFloor.Raise(); });
    stack->onAnyPackageJointBroke.Subscribe(*this, [this] { chatter->PlayReaction(ChatterReaction::DroppedPackage); });
    cosmeticsApplicator->ReplaceSkinHandler(config.CosmeticConfig);
    Shared::UpdatableCollection updatables{{cosmeticsApplicator.Get(), engineRpmSound.Get(), chatter.Get()}, {this}, {this}};
    updatables.Concat({stack->Initialize(std::move(stackData), runType), {}, {}});

    // Goes on a frame later, when the bodies are awake again, so the levels are set on a van that
    // has been reset.
    co_await RestartAsync();
    if (runType != Shared::RunType::Endless) {  // there the levels follow the distance
        SetEngineUpgradeLevel(config.CarEngineLevel);
        SetGripUpgradeLevel(config.CarGripLevel);
        SetHandlingUpgradeLevel(config.CarHandlingLevel);
        SetSuspensionUpgradeLevel(config.CarSuspensionLevel);
    }
    co_return updatables;
}

/// Only stunts are worth a word.
void Vehicle::ReactTo(const Shared::StuntLanding& landing) const {
    if (!landing.IsStunt) return;
    // The order decides which line is heard: a crash comes before a flip, and a flip before a
    // perfect landing. A perfect landing after one backflip therefore gets the Flip line.
    if (landing.IsCrashed) chatter->PlayReaction(ChatterReaction::NearCrash);
    else if (landing.BackFlips + landing.FrontFlips > 0) chatter->PlayReaction(ChatterReaction::Flip);
    else if (landing.IsPerfect) chatter->PlayReaction(ChatterReaction::PerfectLanding);
}

// ------------------------------------------------------------- pedals

void Vehicle::Gas() {
    motor.isAccelerating = true;
    cosmeticsApplicator->GasHandler();
}

void Vehicle::ReleaseGas() {
    motor.isAccelerating = false;
    cosmeticsApplicator->ReleaseGasHandler();
}

void Vehicle::SetRunComplete() {
    motor.SetRunComplete(*_body);
    chatter->topics = MrBrambleChatter::Topics::None;
}

void Vehicle::WindDownEngineSound() {
    ReleaseGas();
    ReleaseBrake();
    engineRpmSound->WindDown();
    chatter->topics = MrBrambleChatter::Topics::LostParcels;
}

// ------------------------------------------------------------- restart

std::optional<Shared::UpdatableReplace> Vehicle::Restart(bool defaultPosition) {
    // Not awaited, since this method has to return at once. The bodies are woken only after a
    // frame's wait, when the pose set below is already in place.
    RestartAsync().Forget();
    Object().SetRotation(_defaultRotation);
    if (defaultPosition) {
        Object().SetPosition(_defaultPosition);
        return stack->Restart();
    }
    for (const auto& part : _parts) {
        part.body->Object().SetLocalPosition(part.position);
        part.body->Object().SetLocalRotation(part.rotation);
    }
    // The stack was not restarted on this path, so the caller has no updatables to replace.
    return {};
}

/// Takes all movement out of the van. Its bodies may move again from the next frame on.
Task<> Vehicle::RestartAsync() {
    attitude.Reset();
    health.Reset();
    hoodDamage->Reset();
    stuntTracker.Reset();
    hangTime.Land();
    tiltHint->Show(Shared::TiltHint::None);
    motor.Reset(wheels);
    engineRpmSound->Restart();
    chatter->topics = MrBrambleChatter::Topics::All;
    _body->Sleep();
    for (const auto& part : _parts) part.body->Sleep();
    co_await NextFrame();
    _body->WakeUp();
    for (const auto& part : _parts) part.body->WakeUp();
}

// ------------------------------------------------------------- upgrades

void Vehicle::SetLevel(int& level, int newLevel) {
    // With a best level of 10, 0 becomes 1 and 14 becomes 10. std::clamp needs BestLevel() to be
    // at least 1.
    newLevel = std::clamp(newLevel, 1, vehicleData.BestLevel());
    if (level == newLevel) return;
    level = newLevel;
    ApplyParts();
}

// Replaces the whole set: a factor that the caller leaves out goes back to 1, and is not kept from
// the call before.
void Vehicle::SetPartFactors(PartFactors factors) {
    _factors = factors;
    ApplyParts();
}

// Starts from the stored levels, factors and authored suspension, not from its own last results,
// so repeated calls don't pile up. A change to a level or a factor has no effect until this has
// run.
void Vehicle::ApplyParts() {
    const auto value = [&](UpgradeType type, int level) { return static_cast<float>(vehicleData.GetValueAtLevel(type, level)); };
    const auto at = [&](const Curve& curve, int level) { return curve.Evaluate(vehicleData.ShareOf(level)); };
    motor.motorSpeed = value(UpgradeType::Engine, _levels.engine) * _factors.speed;
    // The weaker of the two parts sets the limit: an engine good for 40 on tyres good for 30
    // climbs 30.
    motor.steepestClimb = std::min(at(motor.engineClimb, _levels.engine), at(motor.tyreClimb, _levels.grip));
    attitude.rotationForce = value(UpgradeType::Handling, _levels.handling);
    attitude.calming = at(airCalmingCurve, _levels.handling);
    wheels.SetFriction(hundredthMultiplier * value(UpgradeType::Grip, _levels.grip) * _factors.grip);
    // A suspension value of 300 gives 3 Hz at the default multiplier, before the booster's factor.
    // Damping is the authored ratio times curve and factor: 0.5 with a curve value of 1 and a
    // factor of 2 gives 1.
    wheels.SetSuspension({hundredthMultiplier * value(UpgradeType::Suspension, _levels.suspension) * _factors.suspensionFrequency,
                          _suspension.dampingRatio * at(suspensionDampingCurve, _levels.suspension) * _factors.suspensionDamping, _suspension.angle});
}

// ------------------------------------------------------------- every step and every frame

void Vehicle::ManagedFixedUpdate() {
    if (!isActive) return;
    // Taken once before the motor drives, so that Steer, the stunt tracker and Aid all judge the
    // same moment.
    const VehicleAttitude::Situation situation{wheels.front.IsGrounded(), wheels.back.IsGrounded(), motor.isAccelerating, motor.isBraking, _groundedDistance};
    motor.Drive(*_body, wheels);
    const auto& noise = motor.GetNoise();
    engineRpmSound->UpdateMotorData(noise.isAccelerating, noise.isBraking, noise.speed, noise.strain);
    attitude.Steer(*_body, situation);

    const bool isDynamic = _body->Type() == BodyType::Dynamic;
    if (!isDynamic) hangTime.Land();
    // Gets _airHeight and not _groundedDistance: over a bottomless gap the latter is 0, which
    // would look like being on the ground.
    stuntTracker.Track(situation.isFrontGrounded, situation.isBackGrounded, _body->Rotation(), _airHeight, Time().fixedStep, isDynamic);
    if (hangTime.LiftRatio() > 0) Float();
    attitude.Aid(*_body, situation);
    ReleaseFrozenStack();
}

// Parts and parcels have bodies of their own, so each needs the lift as well; otherwise the van
// would float without them.
void Vehicle::Float() {
    hangTime.Lift(*_body);
    for (const auto& part : _parts) hangTime.Lift(*part.body);
    for (const auto& package : stack->ActiveStackPackages()) hangTime.Lift(package->Body());
}

/// Frozen parcels touch nothing: upside down the van would lie on the ground with the stack sunk into it.
void Vehicle::ReleaseFrozenStack() {
    constexpr float upsideDownAngleThreshold = 0.8f;
    // This z is a quaternion component, the sine of half the angle for a turn about the z axis.
    // 0.8 is thus passed at about 106 degrees, and abs makes it hold for either way round.
    if (std::abs(Object().Rotation().z) <= upsideDownAngleThreshold || !_stackFreeze || !_stackFreeze->IsActive()) return;
    // The van's own up, which points towards the ground once it has turned over. The ray runs from
    // the roof rack along the height of the frozen stack, so a hit means that ground lies where
    // the parcels are.
    const auto up = (Object().Rotation() * Vector3{0, 1, 0}).XY();
    const auto hit = PhysicsWorld::Current().CastRay(stack->roofRack->Object().Position().XY(), up, stack->FrozenStackHeight(), GroundLayers());
    if (hit && hit.distance > 0) _stackFreeze->Deactivate();
}

void Vehicle::ManagedLateUpdate() {
    constexpr Vector2 probeSize{2, 1};
    const auto ground = PhysicsWorld::Current().CastBox(groundProbe->Position().XY(), probeSize, {0, -1}, PhysicsWorld::Unlimited, GroundLayers());
    _groundedDistance = ground.distance;
    _airHeight = ground ? ground.distance : std::numeric_limits<float>::infinity();
    health.TrackFall(_groundedDistance, IsGrounded());
    wheels.ShowHydraulics();
    // Only speed towards positive x counts: a fast fall or rolling backwards doesn't show the
    // effect.
    cosmeticsApplicator->ToggleHighSpeedParticle(GetVelocity().x > highSpeed);
    const float angle = Object().Angle();
    // Negative angles are moved up by a full turn: -90 is raised as 270.
    onVehicleRotationChanged.Raise(angle < 0 ? angle + 360 : angle);
}

}  // namespace Larkspur::CrestlineSystem
