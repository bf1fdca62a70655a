/*
 * Gives a dialog's button its sound, words, sprite and text colour by its style.
 */
#include "Presentation/UI/Modals/OverlayButton.h"

#include "Presentation/UI/Components/InterfaceSounds.h"

namespace Larkspur::Presentation::UI {

void OverlayButton::UpdateUI(ButtonStyle buttonStyle, std::string text) {
    const bool isRefusal = buttonStyle == ButtonStyle::Cancel || buttonStyle == ButtonStyle::No;
    // The sound is optional: a button without this component is simply passed over.
    if (auto* audio = Object().GetComponent<ButtonAudio>()) {
        audio->uiSoundType = isRefusal ? Common::UISoundType::GenericNegativeButton : Common::UISoundType::GenericPositiveButton;
    }
    buttonText->SetText(std::move(text));
    const auto* look = Style<ModalButtonStyle>().GetOverlayButtonStyleConfig(buttonStyle);
    // A style without an entry keeps the sprite and colour the button already has; its sound and
    // words are set by then.
    if (!look) return;
    Object().GetComponent<Engine::Image>()->sprite = look->OverlaySprite;
    buttonText->colour = look->TextColor;
}

}  // namespace Larkspur::Presentation::UI
