/*
 * Passes design events and seen hooks to AnalyticsService, adding nothing of its own.
 */
#include "InterfaceAdapter/Outside/AnalyticsController.h"

#include "Application/Outside/AnalyticsService.h"

namespace Larkspur::InterfaceAdapter {

using Application::AnalyticsService;

// Started and not awaited: the caller goes on at once and does not learn how the report ended.
void AnalyticsController::ReportHookSeen(std::string hook) { Service<AnalyticsService>().ReportHookSeen(std::move(hook)).Forget(); }
void AnalyticsController::NewDesignEvent(const std::vector<std::string>& hierarchy) { Service<AnalyticsService>().NewDesignEvent(hierarchy); }
void AnalyticsController::NewDesignEvent(float value, const std::vector<std::string>& hierarchy) {
    Service<AnalyticsService>().NewDesignEvent(value, hierarchy);
}

}  // namespace Larkspur::InterfaceAdapter
