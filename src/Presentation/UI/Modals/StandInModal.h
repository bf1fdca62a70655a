#pragma once
#include "Common/MVVMBase/Modal.h"

namespace Larkspur::Presentation::UI {

/// Stands where a dialog will be built: a card with its name and an X.
template <class TConfig>
class StandInModal : public Common::Modal<TConfig> {
public:
    Engine::Ref<Engine::Button> closeButton;
    DESCRIBE_DERIVED(StandInModal, Common::IModal, closeButton)

protected:
    void OnInitialize() override {
        closeButton->onClick.Subscribe(*this, [this] { this->Close(); });
    }
    void UpdateModal(const TConfig&) override {}
};

}  // namespace Larkspur::Presentation::UI
