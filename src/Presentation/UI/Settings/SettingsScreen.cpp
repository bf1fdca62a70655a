/*
 * Frames a visit to the settings: showing the screen logs it, sets up the main layout and opens
 * the panel on its main page, and hiding it reports how the sound switches were left.
 */
#include "Presentation/UI/Settings/SettingsScreen.h"

#include "InterfaceAdapter/Outside/CrashlyticsController.h"

namespace Larkspur::Presentation::UI {

namespace Events = Core::AnalyticsConstants;

void SettingsScreen::OnShow() {
    GetController<InterfaceAdapter::CrashlyticsController>()->LogScreen("Settings");
    _analyticsController->NewDesignEvent(Events::Settings::ShowScreen());
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .HomeButtonAnalytics = Events::Settings::HomeButtonPressed()});
    settingsPanel->Show().Forget();
    settingsPanel->ShowSettingsContainer();
}

// Read on leaving, so only the final positions are reported, however often the switches were
// moved.
void SettingsScreen::OnHide() {
    _analyticsController->NewDesignEvent(Events::SettingsState::MusicState(settingsPanel->IsMusicOn()));
    _analyticsController->NewDesignEvent(Events::SettingsState::SfxState(settingsPanel->IsSfxOn()));
}

}  // namespace Larkspur::Presentation::UI
