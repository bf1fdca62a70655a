#pragma once
#include "Common/MVVMBase/Panel.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"
#include "Presentation/UI/Settings/SoundToggleHandler.h"

namespace Larkspur::Presentation::UI {

/// What its buttons do. Each is awaited before the panel goes.
struct PausePanelConfig {
    std::function<Engine::Task<>()> OnResumeClick, OnRetryClick, OnHomeClick;
};

/// The run stands still: go on, start again or leave; music and sound.
class PausePanel : public Common::Panel {
public:
    Engine::Ref<Engine::Button> resumeButton, retryButton, homeButton;
    Engine::Ref<SoundToggleHandler> soundToggleHandler;
    DESCRIBE_DERIVED(PausePanel, View, resumeButton, retryButton, homeButton, soundToggleHandler)

    bool InitialShown() const override { return false; }
    void BindDependencies(PausePanelConfig config) { _config = std::move(config); }
    void InitializeData(const InterfaceAdapter::ViewPausePanel& data);

protected:
    void OnInitialize() override;
    void OnShow() override;

private:
    Engine::Task<> Leave(std::function<Engine::Task<>()> action);

    PausePanelConfig _config;
    bool _isLeaving = false;
};

}  // namespace Larkspur::Presentation::UI
