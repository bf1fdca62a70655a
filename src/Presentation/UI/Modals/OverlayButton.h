#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

DEFINE_ENUM(ButtonStyle, Default = 10, Ok = 20, Cancel = 30, Confirm = 40, Yes = 50, No = 60)

/// A button of a dialog: it looks and sounds like what it does.
class OverlayButton : public Engine::Component {
public:
    struct Look {
        ButtonStyle Style = ButtonStyle::Default;
        Engine::Colour TextColor;
        Engine::Asset<Engine::Sprite> OverlaySprite;
        DESCRIBE(Look, Style, TextColor, OverlaySprite)
    };

    Engine::Event<> onClick;

    Engine::Ref<Engine::Text> buttonText;
    std::vector<Look> looks;
    DESCRIBE(OverlayButton, buttonText, looks)

    void UpdateUI(ButtonStyle buttonStyle, std::string text);

    void OnCreated() override;

private:
    ButtonStyle _style = ButtonStyle::Default;
};

}  // namespace Larkspur::Presentation::UI
