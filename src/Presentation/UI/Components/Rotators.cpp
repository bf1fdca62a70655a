/*
 * Turns objects a little each frame, either to and fro between two angles or on and on. Rotator
 * keeps the time since StartRotation and hands it to Rotate, while ObjectRotator turns without
 * waiting for a start.
 */
#include "Presentation/UI/Components/Rotators.h"

#include <cmath>

#include "Engine/Scenes/SceneObject.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Presentation::UI {

void Rotator::StartRotation() {
    // A second call changes nothing, so a running swing does not jump back to its beginning.
    if (_isRotating) return;
    _isRotating = true;
    _time = 0;
}

void Rotator::OnUpdate() {
    if (!_isRotating) return;
    const float frameTime = Engine::Time().FrameTime();
    Rotate(_time, frameTime);
    _time += frameTime;
}

void UIElementRotator::Rotate(float time, float) {
    // One way takes rotationDuration, which must not be 0: with 2 seconds, time 3 gives 1.5,
    // halfway through the way back.
    const float swing = std::fmod(time / rotationDuration, 2.0f);
    const float share = Engine::Clamp01(rotationCurve.Evaluate(swing < 1 ? swing : swing - 1));
    const float from = swing < 1 ? minRotation : maxRotation, to = swing < 1 ? maxRotation : minRotation;
    Object().SetLocalAngle(Engine::Lerp(from, to, share));
}

void UIElementContinuousRotator::Rotate(float time, float frameTime) {
    // The speed curve repeats: with a cycle of 2 seconds, time 5 reads it at 0.5.
    const float speed = speedCycleDuration > 0 ? rotationSpeed * speedCurve.Evaluate(std::fmod(time, speedCycleDuration) / speedCycleDuration) : rotationSpeed;
    Object().SetLocalAngle(Object().LocalAngle() + (rotateClockwise ? speed : -speed) * frameTime);
}

void ObjectRotator::OnUpdate() {
    const auto turn = rotation * (speed * Engine::Time().FrameTime());
    Object().SetLocalRotation(Object().LocalRotation() * Engine::Quaternion::FromEuler(turn));
}

}  // namespace Larkspur::Presentation::UI
