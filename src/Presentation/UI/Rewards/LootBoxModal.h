#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Presentation/UI/Rewards/LootBoxPanel.h"

namespace Larkspur::Presentation::UI {

struct LootBoxModalConfig : Common::ModalConfig {
    std::vector<InterfaceAdapter::ViewLootBox> LootBoxesReadyToClaim;  // opened in this order
    UI::LootBoxActions LootBoxActions;
};

/// Opens one box after another in its panel, and goes after the last. Opened again meanwhile, it takes in the boxes that are new.
class LootBoxModal : public Common::Modal<LootBoxModalConfig> {
public:
    Engine::Ref<LootBoxPanel> lootBoxPanel;
    DESCRIBE_DERIVED(LootBoxModal, IModal, lootBoxPanel)

    std::vector<Common::IPanel*> Panels() const override { return {lootBoxPanel.Get()}; }
    void Close() override {
        Answer([this] { TellThatItIsClosed(); });
    }
    bool GoBack() override { return lootBoxPanel->GoBack(); }
    bool GoOn() override { return lootBoxPanel->GoOn(); }

protected:
    void UpdateModal(const LootBoxModalConfig& config) override;
    void OnHide() override;

private:
    Engine::Task<> OpenBoxes();
    Engine::Task<> OpenBox(InterfaceAdapter::ViewLootBox box);
    void TellThatItIsClosed();

    std::vector<InterfaceAdapter::ViewLootBox> _boxes;  // the first is being opened
    std::function<void()> _onClose;                     // of this opening, until it is told
    bool _isOpening = false;
};

}  // namespace Larkspur::Presentation::UI
