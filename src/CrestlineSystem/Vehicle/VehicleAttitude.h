#pragma once
// How the van turns in the air and lands. Off the ground the gas pedal lifts the nose and the brake pedal lowers it; with one wheel
// down a pedal rocks the van back onto both. Boosters may take over, and some help is always there.
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Event.h"
#include "Engine/Math/Curve.h"

namespace Larkspur::Engine {
class Rigidbody;
}

namespace Larkspur::CrestlineSystem {

class VehicleAttitude {
public:
    /// What a physics step starts from.
    struct Situation {
        bool isFrontGrounded, isBackGrounded;
        bool isAccelerating, isBraking;
        float groundDistance;  // 0 also over a gap without a bottom

        bool IsAirborne() const { return !isFrontGrounded && !isBackGrounded; }
    };

    float rotationForceMultiplier = 1;
    Engine::Curve rotationForceCurve = Engine::Curve::Line(0, 1, 1, 1);  // by how long a pedal has turned the van, as a share of:
    float rotationForceCurveDuration = 1;
    Engine::Curve rotationAngleCurve = Engine::Curve::Line(0, 1, 90, 0.2f);  // by how far it is tilted
    bool isAirFlipResistanceEnabled = true;
    float airFlipResistanceStartAngle = 50;  // from here to 90 degrees turning on gets ever harder ...
    float airFlipRecoveryBoost = 2.5f;       // ... and turning back ever stronger, up to this factor
    float slowMotionAirRotationBoost = 2.5f;
    DESCRIBE(VehicleAttitude, rotationForceMultiplier, rotationForceCurve, rotationForceCurveDuration, rotationAngleCurve,
             isAirFlipResistanceEnabled, airFlipResistanceStartAngle, airFlipRecoveryBoost, slowMotionAirRotationBoost)

    float rotationForce = 0;  // from the handling level
    float calming = 0;        // too: how fast its turning dies away without a pedal, per second

    // ---- set by boosters
    /// While either is active the van flies at the glide angle and ignores the pedals.
    void SetTurboBoosterActive(bool isActive, float glideAngle);
    void SetGlideBooterActive(bool isActive, float glideAngle);
    bool isMonsterActive = false;
    float monsterAirRotationMultiplier = 1, monsterGroundRotationMultiplier = 1;
    /// Slows the van near the ground until a wheel is down.
    void SetSoftLandingActive(bool isActive) { _isSoftLandingActive = isActive; }
    Engine::Event<> onSoftLanded;

    /// Before the stunts are judged: what the pedals or a booster do.
    void Steer(Engine::Rigidbody& body, const Situation& situation);
    /// After it: the calm after a pedal, resistance to flips, the ceiling and the soft landing.
    void Aid(Engine::Rigidbody& body, const Situation& situation);
    void Reset();

private:
    void Rotate(Engine::Rigidbody& body, int direction, float multiplier);
    void RotateInAir(Engine::Rigidbody& body, const Situation& situation);
    void LandSoftly(Engine::Rigidbody& body, const Situation& situation);
    /// 0 at the start angle of the flip resistance, 1 at 90 degrees.
    float FlipShare(float tilt) const;

    bool _isTurboBoosterActive = false, _isGlideBoosterActive = false, _isSoftLandingActive = false;
    float _glideAngle = 0;
    int _previousRotationDirection = 0;
    int _fallenDirection = 0;  // in which a pedal turned the van until it fell over. Held on, the pedal leaves it alone, or it could not come down
    float _rotationElapsedTime = 0;
};

}  // namespace Larkspur::CrestlineSystem
