#pragma once
// Pulsing arrows round the van that tell a new player which way to tilt it.
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::CrestlineSystem {

class VehicleTiltHint : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> target;  // the arrows stay there
    Engine::Ref<Engine::SceneObject> clockwiseArrows, counterClockwiseArrows;
    float pulseAmount = 0.08f;
    float pulseSpeed = 8;
    DESCRIBE(VehicleTiltHint, target, clockwiseArrows, counterClockwiseArrows, pulseAmount, pulseSpeed)

    void Show(Shared::TiltHint hint);

    void OnStart() override { Show(_hint); }
    void OnLateUpdate() override;

private:
    Shared::TiltHint _hint = Shared::TiltHint::None;
};

}  // namespace Larkspur::CrestlineSystem
