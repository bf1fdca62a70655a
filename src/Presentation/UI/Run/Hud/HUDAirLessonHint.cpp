/*
 * Turns the van's angle into one of two pedal hands and passes the matching tilt hint to the
 * controller. Angles count only after SetVisible(true), and Hide ends that until the next such
 * call.
 */
#include "Presentation/UI/Run/Hud/HUDAirLessonHint.h"

#include <cmath>
#include <utility>

#include "Common/MVVMBase/MvvmRepo.h"
#include "InterfaceAdapter/Run/GameplayController.h"

namespace Larkspur::Presentation::UI {

using Shared::TiltHint;

void HUDAirLessonHint::SetVisible(bool isVisible) {
    _isVisible = isVisible;
    if (!isVisible) Hide();
}

void HUDAirLessonHint::OnVehicleRotationChanged(float angle) {
    if (!_isVisible) return;
    // Brings the angle into -180 to 180: 350 becomes -10, which at a threshold of 10 is still
    // level.
    const float tilt = std::remainder(angle, 360.0f);
    const bool isLevel = std::abs(tilt) <= levelTiltThreshold;
    hintRoot->SetActive(true);
    brakeHand->SetActive(!isLevel && tilt > 0);
    gasHand->SetActive(!isLevel && tilt < 0);
    // Within the level range the last hint stays, so it does not flip around zero; only with none
    // yet is one picked.
    if (!isLevel || _currentHint == TiltHint::None) ShowTiltHint(tilt >= 0 ? TiltHint::Clockwise : TiltHint::CounterClockwise);
}

void HUDAirLessonHint::Hide() {
    _isVisible = false;
    for (const auto& object : {hintRoot, brakeHand, gasHand}) object->SetActive(false);
    ShowTiltHint(TiltHint::None);
}

void HUDAirLessonHint::ShowTiltHint(TiltHint hint) {
    if (std::exchange(_currentHint, hint) != hint) Common::MvvmRepo::GetController<InterfaceAdapter::GameplayController>()->ShowTiltHint(hint);
}

}  // namespace Larkspur::Presentation::UI
