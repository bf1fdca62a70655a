#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Interface/Image.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

struct SavePowerUpPanelConfig {
    std::function<Engine::Task<>()> OnPayGemClick, OnWatchAdsClick, OnCloseClick;
};

/// Offers to keep the boosters of a lost run: one to four of them.
class SavePowerUpPanel : public Common::Panel {
public:
    Engine::Ref<Engine::Button> payGemsButton, watchAdsButton, closeButton;
    std::vector<Engine::Ref<Engine::Image>> powerupIcons;  // in a row that closes up round those that are shown
    DESCRIBE_DERIVED(SavePowerUpPanel, View, payGemsButton, watchAdsButton, closeButton, powerupIcons)

    bool InitialShown() const override { return false; }
    void BindDependencies(SavePowerUpPanelConfig config) { _config = std::move(config); }
    /// Before it is shown.
    void UpdatePanel(const std::vector<Shared::BoosterType>& boosterTypes);

protected:
    void OnInitialize() override;

private:
    SavePowerUpPanelConfig _config;
};

}  // namespace Larkspur::Presentation::UI
