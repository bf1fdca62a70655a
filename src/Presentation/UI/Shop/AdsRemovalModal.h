/*
 * Declares a dialog that offers one thing to confirm or to close; the config brings the texts and
 * the action, and the modal adds only widgets and reports.
 */
#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

struct AdsRemovalModalConfig : Common::ModalConfig {
    // Both go into longer texts as they are, so the caller has to format the numbers.
    std::string CoinsText, GemsText;  // what comes with it
    std::function<void()> OnConfirm;
};

/// The game without advertisements.
class AdsRemovalModal : public Common::Modal<AdsRemovalModalConfig> {
public:
    using Config = AdsRemovalModalConfig;
    Engine::Ref<Engine::Button> closeButton, confirmButton;
    Engine::Ref<Engine::Text> gemText, coinText;
    DESCRIBE_DERIVED(AdsRemovalModal, IModal, closeButton, confirmButton, gemText, coinText)

    void Close() override;

protected:
    void OnInitialize() override;
    void UpdateModal(const AdsRemovalModalConfig& config) override;
    void OnShow() override;
};

}  // namespace Larkspur::Presentation::UI
