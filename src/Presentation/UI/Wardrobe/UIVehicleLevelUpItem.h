#pragma once
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Image.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// How much of what a new level asks for is there. It shines once that is all.
class UIVehicleLevelUpItem : public Engine::Component {
public:
    Engine::Ref<Engine::Animator> shineAnimator;
    Engine::Ref<Engine::CanvasGroup> shineElement;
    Engine::Ref<Engine::Image> fillImage;
    Engine::Ref<Engine::Text> ownedCountLabel, requiredCountLabel;
    DESCRIBE(UIVehicleLevelUpItem, shineAnimator, shineElement, fillImage, ownedCountLabel, requiredCountLabel)

    void UpdateUI(int owned, int required);
    Engine::Task<> PlayAnimations();

private:
    bool _isShining = false;
    float _targetFillAmount = 0;
};

}  // namespace Larkspur::Presentation::UI
