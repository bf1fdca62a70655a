#pragma once
// The driven van: one body on the object of this component, with two wheels, a roof rack and whatever else hangs on it. Its authored
// values are all in assets/templates/van/van.json.
//
// It does nothing before Initialize, which needs the ground to be there. The stack of parcels stands beside it, not below it.
#include "CrestlineSystem/Abstraction/IVehicle.h"
#include "CrestlineSystem/Abstraction/IVehicleBooster.h"
#include "CrestlineSystem/Stack/VehicleStack.h"
#include "CrestlineSystem/Vehicle/CarHoodDamage.h"
#include "CrestlineSystem/Vehicle/EngineRpmSound.h"
#include "CrestlineSystem/Vehicle/MrBrambleChatter.h"
#include "CrestlineSystem/Vehicle/VehicleAttitude.h"
#include "CrestlineSystem/Vehicle/VehicleCosmetics.h"
#include "CrestlineSystem/Vehicle/VehicleHangTime.h"
#include "CrestlineSystem/Vehicle/VehicleHealth.h"
#include "CrestlineSystem/Vehicle/VehicleMotor.h"
#include "CrestlineSystem/Vehicle/VehicleStuntTracker.h"
#include "CrestlineSystem/Vehicle/VehicleTiltHint.h"
#include "Shared/Simulation/VehicleConfigData.h"
#include "Shared/Simulation/VehicleData.h"

namespace Larkspur::CrestlineSystem {

class Vehicle : public Engine::Component, public IVehicle, public Shared::ILateUpdatable, public Shared::IFixedUpdatable {
public:
    bool isActive = true;  // when off, the van is left to itself
    Shared::VehicleData vehicleData;
    float hundredthMultiplier = 0.01f;  // turns grip and suspension values into friction and Hz
    // What these two parts also do, by their level: 0 is the first, 1 the last.
    Engine::Curve airCalmingCurve = Engine::Curve::Line(0, 0, 1, 0);         // see VehicleAttitude::calming
    Engine::Curve suspensionDampingCurve = Engine::Curve::Line(0, 1, 1, 1);  // of the springs' authored damping
    VehicleWheels wheels;
    VehicleMotor motor;
    VehicleAttitude attitude;
    VehicleStuntTracker stuntTracker;
    VehicleHangTime hangTime;
    VehicleHealth health;
    Engine::Ref<VehicleTiltHint> tiltHint;
    Engine::Ref<VehicleCosmeticsApplicator> cosmeticsApplicator;
    Engine::Ref<EngineRpmSound> engineRpmSound;
    Engine::Ref<MrBrambleChatter> chatter;
    Engine::Ref<CarHoodDamage> hoodDamage;
    Engine::Ref<VehicleStack> stack;
    Engine::Ref<Engine::SceneObject> groundProbe;  // from where the ground below is looked for
    float highSpeed = 15;                          // from which on the air is seen to rush by
    DESCRIBE(Vehicle, isActive, vehicleData, hundredthMultiplier, airCalmingCurve, suspensionDampingCurve, wheels, motor, attitude,
             stuntTracker, hangTime, health, tiltHint, cosmeticsApplicator, engineRpmSound, chatter, hoodDamage, stack, groundProbe, highSpeed)
    float parachuteHeight = 0;  // above the stack, while one is open

    /// Once a run. The boosters' stack freeze is given up when the van turns over.
    Engine::Task<Shared::UpdatableCollection> Initialize(Shared::VehicleConfigData config, Shared::StackData stackData,
                                                         Engine::Ref<IVehicleBooster> stackFreeze, Shared::RunType runType);

    // ---- pedals
    void Gas();
    void ReleaseGas();
    void Brake() { motor.isBraking = true; }
    void ReleaseBrake() { motor.isBraking = false; }
    void SetRunComplete();
    /// The run is lost: the driver takes his feet off.
    void WindDownEngineSound();

    /// Back to the start with a new stack, whose parcels are to be called from now on; or set upright where it is.
    std::optional<Shared::UpdatableReplace> Restart(bool defaultPosition);

    // ---- levels from 1 up; others are clamped
    void SetEngineUpgradeLevel(int level) override { SetLevel(_levels.engine, level); }
    void SetGripUpgradeLevel(int level) override { SetLevel(_levels.grip, level); }
    void SetSuspensionUpgradeLevel(int level) override { SetLevel(_levels.suspension, level); }
    void SetHandlingUpgradeLevel(int level) override { SetLevel(_levels.handling, level); }
    void SetBreakForce(int force) override { stack->SetBreakForce(force); }
    /// What a booster makes of what the parts' levels give. {} is the normal van.
    struct PartFactors {
        float speed = 1, grip = 1, suspensionFrequency = 1, suspensionDamping = 1;
    };
    void SetPartFactors(PartFactors factors);

    Engine::Rigidbody& Body() const { return *_body; }
    Engine::Vector3 GetPosition() const override { return Object().Position(); }
    Engine::Vector2 GetVelocity() const override { return _body->Velocity(); }
    float GetStackHeight() const override { return stack->GetStackHeight(); }
    float GetParachuteHeight() const override { return parachuteHeight; }
    bool IsGrounded() const { return wheels.back.IsGrounded() || wheels.front.IsGrounded(); }

    Engine::Event<float> onVehicleRotationChanged;  // degrees from 0 to 360, every frame

    int LateUpdateInterval() const override { return 1; }
    int FixedUpdateInterval() const override { return 1; }
    void ManagedLateUpdate() override;
    void ManagedFixedUpdate() override;
    void OnCreated() override;

private:
    struct PartPose {
        Engine::Ref<Engine::Rigidbody> body;
        Engine::Vector3 position;
        Engine::Quaternion rotation;
    };

    struct PartLevels {
        int engine = 1, grip = 1, handling = 1, suspension = 1;
    };

    void SetLevel(int& level, int newLevel);
    void ApplyParts();
    Engine::Task<> RestartAsync();
    void ReactTo(const Shared::StuntLanding& landing) const;
    void Float();
    void ReleaseFrozenStack();

    Engine::Rigidbody* _body = nullptr;
    Engine::Ref<IVehicleBooster> _stackFreeze;
    Engine::Vector3 _defaultPosition;
    Engine::Quaternion _defaultRotation;
    std::vector<PartPose> _parts;  // all other bodies below this object, where they belong
    PartLevels _levels;
    PartFactors _factors;
    Engine::JointSuspension _suspension;  // as authored
    float _groundedDistance = 0;  // 0 where nothing is below
    float _airHeight = 0;         // infinite there
};

}  // namespace Larkspur::CrestlineSystem
