/*
 * Shows owned against required as two labels and a bar; UpdateUI has to come before
 * PlayAnimations, which reads the target and the shine stored there.
 */
#include "Presentation/UI/Wardrobe/UIVehicleLevelUpItem.h"

#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void UIVehicleLevelUpItem::UpdateUI(int owned, int required) {
    ownedCountLabel->SetText(Format("{0}/", owned));
    requiredCountLabel->SetText(std::to_string(required));
    _isShining = owned >= required;
    // With 3 of 4 the bar goes to 0.75; max keeps a requirement of 0 from dividing by zero.
    _targetFillAmount = static_cast<float>(owned) / static_cast<float>(std::max(required, 1));
}

Task<> UIVehicleLevelUpItem::PlayAnimations() {
    constexpr float FillTweenDuration = 2;
    if (_isShining) {
        shineAnimator->SetBool("ShineInOut", true);
        shineElement->alpha = 0;
        // Not awaited, so the glow comes up while the bar fills.
        Animate(*shineElement, shineElement->alpha, 1, {.seconds = FillTweenDuration});
    }
    fillImage->fill = 0;
    co_await Animate(*fillImage, fillImage->fill, _targetFillAmount, {.seconds = FillTweenDuration, .ease = Ease::SineInOut});
    if (_isShining) shineAnimator->SetTrigger("ActivateShine");
}

}  // namespace Larkspur::Presentation::UI
