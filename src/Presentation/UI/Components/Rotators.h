#pragma once
#include "Engine/Math/Curve.h"
#include "Engine/Math/Vectors.h"
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Presentation::UI {

/// Turns its object while it runs. It begins by itself, or when it is told.
class Rotator : public Engine::Component {
public:
    bool startAutomatically = true;
    DESCRIBE(Rotator, startAutomatically)

    void StartRotation();
    void StopRotation() { _isRotating = false; }

    void OnEnabled() override { _isRotating = startAutomatically, _time = 0; }
    void OnUpdate() override;

protected:
    virtual void Rotate(float time, float frameTime) = 0;

private:
    bool _isRotating = false;
    float _time = 0;
};

/// Swings it between two angles.
class UIElementRotator : public Rotator {
public:
    float minRotation = -25, maxRotation = 25;  // degrees
    float rotationDuration = 1.5f;              // seconds there, and as many back
    Engine::Curve rotationCurve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    DESCRIBE_DERIVED(UIElementRotator, Rotator, minRotation, maxRotation, rotationDuration, rotationCurve)

protected:
    void Rotate(float time, float frameTime) override;
};

/// Spins it without end.
class UIElementContinuousRotator : public Rotator {
public:
    float rotationSpeed = 30;  // degrees a second
    bool rotateClockwise = true;  // the way in which angles grow
    Engine::Curve speedCurve = Engine::Curve::Line(0, 1, 1, 1);  // what the speed is multiplied with, over a cycle
    float speedCycleDuration = 0;                                // seconds; 0: the speed stays
    DESCRIBE_DERIVED(UIElementContinuousRotator, Rotator, rotationSpeed, rotateClockwise, speedCurve, speedCycleDuration)

protected:
    void Rotate(float time, float frameTime) override;
};

/// Turns it about its own three axes without end.
class ObjectRotator : public Engine::Component {
public:
    Engine::Vector3 rotation;  // degrees a second
    float speed = 1;
    DESCRIBE(ObjectRotator, rotation, speed)
    void OnUpdate() override;
};

}  // namespace Larkspur::Presentation::UI
