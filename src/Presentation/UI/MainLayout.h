#pragma once
#include "Common/MVVMBase/Screen.h"

namespace Larkspur::Presentation::UI {

/// The bar above the menu's screens. What it shows comes with the services behind it; until then nobody shows it.
class MainLayout : public Common::ILayout {
public:
    Engine::Ref<Engine::CanvasGroup> group;
    DESCRIBE_DERIVED(MainLayout, View, group)
    void ToggleInteraction(bool value) override { group->interactable = value; }
};

}  // namespace Larkspur::Presentation::UI
