/*
 * Carries an obstacle from its record to a built object and puts it to sleep away from the camera.
 * Load must come before OnEnabled, because Generate reads the record.
 */
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"

#include "CrestlineSystem/Map/CameraView.h"

namespace Larkspur::CrestlineSystem {

void Obstacle::Load(std::shared_ptr<const Shared::ObstacleData> data, const Shared::MapEnvironmentData& environment) {
    _data = std::move(data);
    // Kept as a plain pointer, so the environment must outlive the obstacle.
    _environment = &environment;
    Object().SetLocalPosition(_data->position);
    Read(*_data);
}

void Obstacle::OnEnabled() {
    Cleanup();
    Generate();
    _rigidBodies.clear();
    for (auto* body : Object().GetComponentsInChildren<Engine::Rigidbody>()) _rigidBodies.emplace_back(body);
    _isAwake = true;
}

void Obstacle::ManagedUpdate() {
    const auto view = FindCameraView();
    if (!view) return;
    const float reach = _data->cameraBoundsWidth > 0 ? _data->cameraBoundsWidth : CalculateCameraBoundsWidth();
    // With a view 20 wide and a reach of 4, it is awake while less than 24 from the view's middle.
    SetActive(std::abs(CentreX() - view->Centre()) < view->Width() + reach);
}

void Obstacle::SetActive(bool isActive) {
    if (isActive == _isAwake) return;
    _isAwake = isActive;
    OnActiveChanged(isActive);
}

// The list dates from the last OnEnabled; a class that makes new bodies in ReSetup needs its own
// override.
void Obstacle::OnActiveChanged(bool isActive) {
    for (const auto& body : _rigidBodies) {
        if (body) body->SetSimulated(isActive);
    }
}

}  // namespace Larkspur::CrestlineSystem
