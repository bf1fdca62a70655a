/*
 * Ties the settings view model to a single panel: UpdateView hands the whole Model on, while
 * OnShow and OnHide deal with the layout and the events around a visit.
 */
#pragma once
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Settings/SettingsPanel.h"

namespace Larkspur::Presentation::UI {

/// Sound, language and country, and who to write to.
class SettingsScreen : public Common::ScreenOf<InterfaceAdapter::SettingsViewModel> {
public:
    Engine::Ref<SettingsPanel> settingsPanel;
    DESCRIBE_DERIVED(SettingsScreen, View, settingsPanel)

    std::vector<Common::IPanel*> Panels() const override { return {settingsPanel.Get()}; }

protected:
    // Has to run before OnShow and OnHide, which use the pointer without a check.
    void OnInitialize() override { _analyticsController = GetController<InterfaceAdapter::AnalyticsController>(); }
    void OnShow() override;
    void OnHide() override;
    void UpdateView() override { settingsPanel->InitializeData(Model); }

private:
    InterfaceAdapter::AnalyticsController* _analyticsController = nullptr;
};

}  // namespace Larkspur::Presentation::UI
