#include "CrestlineSystem/MapCamera/MapCameraSubsystem.h"

#include "CrestlineSystem/MapCamera/RoadSight.h"

#include "Engine/Math/Random.h"
#include "Engine/Scenes/SceneObject.h"
#include "Engine/Time/GameTime.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

namespace {

/// An upright window shows as much of the road as a wide one, and more of sky and soil.
float Enlargement(const Camera& camera) {
    constexpr float authoredAspect = 16.0f / 9;
    return std::max(authoredAspect / camera.Aspect(), 1.0f);
}

}  // namespace

Shared::UpdatableCollection MapCameraSubsystem::Initialize(Ref<IVehicle> vehicle) {
    constexpr float minHeight = 5.1f, maxHeight = 7.6f, mostOfTheRange = 2.0f / 3;
    mainOrthographicCamera->obliqueness = Shared::CrestlineConstants::CameraObliqueness;
    _vehicle = vehicle;
    _stackHeight = vehicle->GetStackHeight();
    const float share = _stackHeight > minHeight ? (_stackHeight - minHeight) / (maxHeight - minHeight) : 0;
    _stackZoom = share * (mainMaxZoom - mainMinZoom) * mostOfTheRange;
    StepClose();
    return {{this}, {}, {}};
}

void MapCameraSubsystem::StepClose() {
    _targetZoomPercentage = 0;
    mainOrthographicCamera->size = (mainMinZoom + _stackZoom) * Enlargement(*mainOrthographicCamera);
    if (auto* sight = Object().GetComponent<RoadSight>()) sight->Restart();
}

void MapCameraSubsystem::ReactToLanding(const Shared::StuntLanding& landing) {
    if (landing.IsPerfect) _shakeTimeLeft = perfectLandingShakeDuration;
}

void MapCameraSubsystem::Restart() {
    Move(-_shakeOffset);
    _shakeOffset = {};
    _shakeTimeLeft = 0;
}

void MapCameraSubsystem::ManagedUpdate() {
    Move(-_shakeOffset);  // all else works on the steady place
    _shakeOffset = {};
    Zoom();
    Follow();
    if (_shakeTimeLeft > 0 && perfectLandingShakeDuration > 0) Shake();
}

void MapCameraSubsystem::Zoom() {
    constexpr float depotEnd = 1, fullZoomSpeed = 10, zoomPerSecond = 0.5f;
    const float speed = std::abs(_vehicle->GetVelocity().x);
    if (speed > 0) _targetZoomPercentage = speed / fullZoomSpeed;
    if (Object().Position().x < depotEnd) _targetZoomPercentage = 0;
    const float wanted = Lerp(mainMinZoom + _stackZoom, mainMaxZoom, _targetZoomPercentage) * Enlargement(*mainOrthographicCamera);
    auto& size = mainOrthographicCamera->size;
    size = Lerp(size, wanted, Clamp01(Time().UnscaledFrameTime() * zoomPerSecond));
}

namespace {

/// Sinks and widens the picture as far as the road ahead asks for it. Answers how far it sinks.
float LookAhead(RoadSight& sight, const IVehicle& vehicle, float stackHeight, float middle, float& size) {
    constexpr float rideHeight = 0.9f, headroom = 0.4f;
    const auto van = vehicle.GetPosition().XY();
    sight.Look(van, vehicle.GetVelocity().x, middle, size, van.y - rideHeight + stackHeight + vehicle.GetParachuteHeight() + headroom);
    size = std::max(size, sight.Size());
    return sight.Drop();
}

}  // namespace

/// A spring that does not swing, solved for the time of this frame.
void MapCameraSubsystem::Follow() {
    const float time = Time().UnscaledFrameTime(), stiffness = 2 / cameraDamp;
    constexpr float leap = 4;  // nobody drives so far in a frame: the van was put elsewhere
    const auto van = _vehicle->GetPosition().XY();
    auto* sight = Object().GetComponent<RoadSight>();
    const bool isLost = sight && sight->IsLost(van);  // then he falls out of the picture
    auto target = isLost ? Object().Position().XY() : van + vehicleOffset;
    if (std::abs(Object().Position().x - target.x) > leap) StepClose();  // the countdown must not show it from as far as the crash
    if (sight && !isLost) target.y -= LookAhead(*sight, *_vehicle, _stackHeight, target.y, mainOrthographicCamera->size);
    const auto offset = Object().Position().XY() - target;
    const auto change = (_velocity + offset * stiffness) * time;
    const float left = offset.Length() > leap ? 0 : std::exp(-stiffness * time);
    _velocity = (_velocity - change * stiffness) * left;
    _displacement = -((offset + change) * left);
    Object().SetPosition(Vector3(target - _displacement, Object().Position().z));
}

void MapCameraSubsystem::Shake() {
    _shakeTimeLeft -= Time().UnscaledFrameTime();
    _shakeOffset = Randomness().InUnitCircle() * (perfectLandingShakeStrength * Clamp01(_shakeTimeLeft / perfectLandingShakeDuration));
    Move(_shakeOffset);
}

}  // namespace Larkspur::CrestlineSystem
