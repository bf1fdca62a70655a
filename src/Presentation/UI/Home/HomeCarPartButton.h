#pragma once
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Shop/ViewUpgrade.h"

namespace Larkspur::Presentation::UI {

/// A part of the van: a tap shows what raising it costs. It moves while that can be paid.
class HomeCarPartButton : public Engine::Component {
public:
    Core::CarFeature carFeature = Core::CarFeature::Engine;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Text> levelText;
    Engine::Ref<Engine::SceneObject> notificationObject;
    Engine::Ref<Engine::Animator> bump;
    bool showPanelOnRight = false;
    DESCRIBE(HomeCarPartButton, carFeature, button, levelText, notificationObject, bump, showPanelOnRight)

    void UpdateUI(const InterfaceAdapter::ViewCarPart& part, bool isFreeUpgradeAvailable);

private:
    void SetBump(bool shouldBump);
};

}  // namespace Larkspur::Presentation::UI
