#pragma once
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Wardrobe/ExclusiveGarageViewModel.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

/// A van in the hall, with the four things that it wears beside it while it stands in front.
class GarageItemDisplay : public Engine::Component {
public:
    Engine::Ref<UIVehicle> uiVehicle;
    Engine::Ref<Engine::SceneObject> rightPanel;
    Engine::Ref<Engine::Image> skinImage, topperImage, trailImage, wheelImage;
    Engine::Ref<Engine::Text> nameText, subtitle;
    DESCRIBE(GarageItemDisplay, uiVehicle, rightPanel, skinImage, topperImage, trailImage, wheelImage, nameText, subtitle)

    void UpdateUI(const InterfaceAdapter::GarageItemView& view);
    void ShowInFront(bool isInFront);
};

}  // namespace Larkspur::Presentation::UI
