#pragma once
// What most dialogs are given. Texts come as they are to be read; an empty one leaves the dialog's own.
#include "Common/MVVMBase/Modal.h"
#include "Presentation/UI/Modals/OverlayButton.h"

namespace Larkspur::Presentation::UI {

struct MessageModalConfig : Common::ModalConfig {
    std::string Title, Message;
};

// ---- A dialog with buttons of its own

struct FixedButtonModalConfig : MessageModalConfig {};

struct OneButtonModalConfig : FixedButtonModalConfig {
    std::function<void()> OnConfirm;
};

struct TwoButtonModalConfig : OneButtonModalConfig {
    std::function<void()> OnCancel;
};

struct OneButtonWithAppVersionModalConfig : OneButtonModalConfig {
    std::string AppVersion;
};

struct TwoButtonWithAppVersionModalConfig : TwoButtonModalConfig {
    std::string AppVersion;
};

// ---- A dialog whose row of buttons is made for it

struct ButtonConfig {
    std::string Text;
    std::function<void()> OnClick;
    ButtonStyle Style = ButtonStyle::Default;
};

struct DynamicModalConfig : MessageModalConfig {
    std::vector<ButtonConfig> CustomButtons;
    Engine::Asset<Engine::Sprite> Picture;  // without one the dialog shows its own
};

}  // namespace Larkspur::Presentation::UI
