#pragma once
// The camera of a run. It follows the van, steps back when it drives fast or carries a high stack, and shakes when it lands perfectly.
#include "CrestlineSystem/Abstraction/IMapCamera.h"
#include "CrestlineSystem/Abstraction/IVehicle.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Simulation/StuntLanding.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

class MapCameraSubsystem : public Engine::Component, public IMapCamera, public Shared::IFrameUpdatable {
public:
    Engine::Ref<Engine::Camera> mainOrthographicCamera;
    Engine::Vector2 vehicleOffset;  // from the van to the middle of the picture
    float mainMinZoom = 3.8f;       // half of the height that one sees at rest
    float mainMaxZoom = 7;          // and at 10 units a second
    float cameraDamp = 0.0125f;     // seconds by which it lags behind
    float perfectLandingShakeDuration = 0.25f;
    float perfectLandingShakeStrength = 0.12f;  // units
    Engine::Ref<Engine::ParticleSystem> snow, christmasSnow;  // before the camera; the course switches them on
    DESCRIBE(MapCameraSubsystem, snow, christmasSnow, mainOrthographicCamera, vehicleOffset, mainMinZoom, mainMaxZoom, cameraDamp, perfectLandingShakeDuration,
             perfectLandingShakeStrength)

    /// Follows this van from now on. Its stack must stand already: it decides how much room there has to be.
    Shared::UpdatableCollection Initialize(Engine::Ref<IVehicle> vehicle);
    void ReactToLanding(const Shared::StuntLanding& landing);
    /// Ends the shaking.
    void Restart();

    Engine::Vector2 CameraDisplacement() const override { return _displacement; }

    int UpdateInterval() const override { return 1; }
    void ManagedUpdate() override;

private:
    /// As near as where a van stands.
    void StepClose();
    void Zoom();
    void Follow();
    void Shake();
    void Move(Engine::Vector2 way) { Object().SetPosition(Object().Position() + way); }

    Engine::Ref<IVehicle> _vehicle;
    float _stackHeight = 0;  // above the road, which starts at 0; later stacks are built at other heights
    float _stackZoom = 0, _targetZoomPercentage = 0;
    Engine::Vector2 _velocity, _displacement, _shakeOffset;
    float _shakeTimeLeft = 0;
};

}  // namespace Larkspur::CrestlineSystem
