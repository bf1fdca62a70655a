/*
 * Declares the hint that picks a pedal hand from the van's angle and remembers what it last told
 * the controller.
 */
#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

/// Shows which pedal brings the van level in the air.
class HUDAirLessonHint : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> hintRoot, brakeHand, gasHand;
    // Exactly this much tilt, either way, still counts as level and shows no hand.
    float levelTiltThreshold = 10;  // degrees
    DESCRIBE(HUDAirLessonHint, hintRoot, brakeHand, gasHand, levelTiltThreshold)

    void SetVisible(bool isVisible);
    void OnVehicleRotationChanged(float angle);
    void Hide();

private:
    void ShowTiltHint(Shared::TiltHint hint);

    bool _isVisible = false;
    Shared::TiltHint _currentHint = Shared::TiltHint::None;
};

}  // namespace Larkspur::Presentation::UI
