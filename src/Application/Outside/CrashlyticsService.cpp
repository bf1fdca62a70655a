/*
 * Hands the names of screens, modals and buttons straight on to ICrashlytics, unchanged and
 * without keeping any of them.
 */
#include "Application/Outside/CrashlyticsService.h"

namespace Larkspur::Application {

// Has to come before the first Log call, since those use the pointer without asking whether it is
// set.
void CrashlyticsService::OnInitialize() { _crashlytics = Infrastructures().Get<Core::ICrashlytics>(); }

void CrashlyticsService::LogScreen(const std::string& screenName) { _crashlytics->LogScreen(screenName); }
void CrashlyticsService::LogModal(const std::string& modalName) { _crashlytics->LogModal(modalName); }
void CrashlyticsService::LogScreenButton(const std::string& screenName, const std::string& buttonName) {
    _crashlytics->LogScreenButton(screenName, buttonName);
}
void CrashlyticsService::LogModalButton(const std::string& modalName, const std::string& buttonName) {
    _crashlytics->LogModalButton(modalName, buttonName);
}

}  // namespace Larkspur::Application
