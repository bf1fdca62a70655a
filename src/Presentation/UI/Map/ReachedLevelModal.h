/*
 * A tip dialog that puts the text of its record into one label; its closing button comes wholly
 * from TipModal.
 */
#pragma once
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Modals/TipModal.h"

namespace Larkspur::Presentation::UI {

struct ReachedLevelModalConfig : Common::ModalConfig {
    std::string Level;
};

/// A level that is new.
class ReachedLevelModal : public TipModal<ReachedLevelModalConfig> {
public:
    using Config = ReachedLevelModalConfig;

    Engine::Ref<Engine::Text> levelText;
    DESCRIBE_DERIVED(ReachedLevelModal, TipModal, levelText)

protected:
    // TipModal's own version does nothing, so nothing is lost by not calling it.
    void UpdateModal(const Config& config) override { levelText->SetText(config.Level); }
};

}  // namespace Larkspur::Presentation::UI
