#pragma once
#include "InterfaceAdapter/Settings/SettingsViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// Sound, language and country, and who to write to.
class SettingsScreen : public Common::ScreenOf<InterfaceAdapter::SettingsViewModel> {
public:
    DESCRIBE_DERIVED(SettingsScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
