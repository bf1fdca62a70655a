#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Styles/ModalButtonStyle.h"

namespace Larkspur::Presentation::UI {

/// A button of a dialog that is made for a record: it looks and sounds like what it does.
class OverlayButton : public Engine::Component {
public:
    Engine::Ref<Engine::Text> buttonText;
    DESCRIBE(OverlayButton, buttonText)

    void UpdateUI(ButtonStyle buttonStyle, std::string text);
};

}  // namespace Larkspur::Presentation::UI
