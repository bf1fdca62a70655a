/*
 * Couples a button with its two pictures, so that whether it can be pressed and how it looks
 * change together in SetInteractable.
 */
#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Image.h"

namespace Larkspur::Presentation::UI {

/// The button that doubles the coins of a delivery. It looks different while it cannot be used.
class DoubleCoinButtonHandler : public Engine::Component {
public:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> baseImage, topImage;
    Engine::Asset<Engine::Sprite> topDisableImage, topEnableImage, baseDisableImage, baseEnableImage;
    DESCRIBE(DoubleCoinButtonHandler, button, baseImage, topImage, topDisableImage, topEnableImage, baseDisableImage, baseEnableImage)

    void OnButtonClicked(std::function<void()> callback) { button->onClick.Subscribe(*this, std::move(callback)); }
    // The way to switch the button on or off: setting interactable directly would leave both
    // pictures in their old state.
    void SetInteractable(bool interactable) {
        button->interactable = interactable;
        baseImage->sprite = interactable ? baseEnableImage : baseDisableImage;
        topImage->sprite = interactable ? topEnableImage : topDisableImage;
    }
    // Shows or removes the button's whole object; interactability and pictures keep what
    // SetInteractable gave them.
    void ActivateButton(bool active) { button->Object().SetActive(active); }
};

}  // namespace Larkspur::Presentation::UI
