/*
 * Forwards each breadcrumb to CrashlyticsService as it comes. Screens and modals have separate
 * calls, and a button is logged together with the screen or modal it belongs to, so the same
 * button name can be told apart in two places.
 */
#include "InterfaceAdapter/Outside/CrashlyticsController.h"

#include "Application/Outside/CrashlyticsService.h"

namespace Larkspur::InterfaceAdapter {

using Application::CrashlyticsService;

void CrashlyticsController::LogScreen(const std::string& screenName) { Service<CrashlyticsService>().LogScreen(screenName); }
void CrashlyticsController::LogModal(const std::string& modalName) { Service<CrashlyticsService>().LogModal(modalName); }
void CrashlyticsController::LogScreenButton(const std::string& screenName, const std::string& buttonName) {
    Service<CrashlyticsService>().LogScreenButton(screenName, buttonName);
}
void CrashlyticsController::LogModalButton(const std::string& modalName, const std::string& buttonName) {
    Service<CrashlyticsService>().LogModalButton(modalName, buttonName);
}

}  // namespace Larkspur::InterfaceAdapter
