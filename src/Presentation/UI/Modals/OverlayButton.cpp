#include "Presentation/UI/Modals/OverlayButton.h"

#include "Common/GameAudio/AudioPlayer.h"

namespace Larkspur::Presentation::UI {

void OverlayButton::OnCreated() {
    Object().GetComponent<Engine::Button>()->onClick.Subscribe(*this, [this] {
        const bool isNegative = _style == ButtonStyle::Cancel || _style == ButtonStyle::No;
        Common::AudioPlayer::Instance().PlayUISoundEffect(isNegative ? Common::UISoundType::GenericNegativeButton : Common::UISoundType::GenericPositiveButton);
        onClick.Raise();
    });
}

void OverlayButton::UpdateUI(ButtonStyle buttonStyle, std::string text) {
    _style = buttonStyle;
    buttonText->SetText(std::move(text));
    const auto* look = Style<ModalButtonStyle>().GetOverlayButtonStyleConfig(buttonStyle);
    if (!look) return;
    Object().GetComponent<Engine::Image>()->sprite = look->OverlaySprite;
    buttonText->colour = look->TextColor;
}

}  // namespace Larkspur::Presentation::UI
