#pragma once
// A warning: a ghost of the van races ahead of the camera, takes off from the next crest, turns over and stays on its roof.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

class CrashMarker : public ObstacleOf<Shared::CrashMarkerData> {
public:
    Engine::Ref<Engine::SceneObject> crashCar;
    float startOffset = -4;         // where it starts to drive, from the marker
    float triggerLead = 6;          // how far before that the camera sets it off
    float driveSpeed = 11;
    float climbSlope = 0.05f;       // ground that rises more is a climb ...
    float crestSlope = -0.02f;      // ... after which it takes off where the ground falls more than this
    float maxLaunchAngle = 35;
    float airGravityScale = 0.8f;
    float spinSpeed = 120, maxSpin = 200;
    float rideHeight = 0.9f, roofHeight = 1.7f;  // of its middle above the ground, on its wheels and on its roof
    float settleDuration = 0.25f;
    DESCRIBE(CrashMarker, crashCar, startOffset, triggerLead, driveSpeed, climbSlope, crestSlope, maxLaunchAngle, airGravityScale, spinSpeed, maxSpin,
             rideHeight, roofHeight, settleDuration)

    void ReSetup() override { Generate(); }
    void ManagedUpdate() override;

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return 4; }

private:
    enum class State { Waiting, Driving, Airborne, Settling, Crashed };
    /// The height of the ground.
    std::optional<float> TryGetGround(float x) const;
    float GetSlopeAngle(float x, float groundY) const;
    void TryStart();
    void Drive(float seconds);
    void Launch();
    void Fly(float seconds);
    void Settle(float seconds);
    void ApplyPose();

    State _state = State::Waiting;
    bool _isArmed = false;     // the camera was far enough away since the last reset
    Engine::Vector2 _position, _velocity;
    float _angle = 0, _spin = 0;
    bool _hasClimbed = false;
    float _rampAngle = 0;      // the steepest climb so far
    float _settleStartAngle = 0, _settleTurn = 0, _settleElapsed = 0;
};

}  // namespace Larkspur::CrestlineSystem
