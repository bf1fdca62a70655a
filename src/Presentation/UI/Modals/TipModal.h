#pragma once
#include "Common/MVVMBase/Modal.h"

namespace Larkspur::Presentation::UI {

/// Base of dialogs that say what stands in their template, and go.
template <class TConfig>
class TipModal : public Common::Modal<TConfig> {
public:
    Engine::Ref<Engine::Button> closeButton;
    DESCRIBE_DERIVED(TipModal, Common::IModal, closeButton)

protected:
    void OnInitialize() override {
        if (!closeButton) return;
        closeButton->onClick.Subscribe(*this, [this] { this->Close(); });
        this->enterButton = this->escapeButton = closeButton;
    }
    void UpdateModal(const TConfig&) override {}
};

}  // namespace Larkspur::Presentation::UI
