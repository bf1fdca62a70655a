/*
 * Shows a van part's level, and marks and bumps the button while the part can be raised by paying
 * or for free.
 */
#include "Presentation/UI/Home/HomeCarPartButton.h"

namespace Larkspur::Presentation::UI {

void HomeCarPartButton::UpdateUI(const InterfaceAdapter::ViewCarPart& part, bool isFreeUpgradeAvailable) {
    levelText->SetText(Engine::Texts::Get()("car_part_level", part.Level));
    const bool canBeRaised = part.CanUpgrade && (part.IsUpgradeReady || isFreeUpgradeAvailable);
    notificationObject->SetActive(canBeRaised);
    SetBump(canBeRaised);
}

void HomeCarPartButton::SetBump(bool shouldBump) {
    // Without this return, each refresh would reset the scale in the middle of a running bump.
    if (bump->IsEnabled() == shouldBump) return;
    bump->SetEnabled(shouldBump);
    // The animator may stop at any size, so the scale goes back to normal.
    bump->Object().SetLocalScale({1, 1, 1});
}

}  // namespace Larkspur::Presentation::UI
