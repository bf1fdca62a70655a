#include "Application/Outside/AnalyticsService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

void AnalyticsService::OnInitialize() { _analytics = Infrastructures().Get<IAnalytics>(); }

void AnalyticsService::NewDesignEvent(const std::vector<std::string>&) { NotYet(); }
void AnalyticsService::NewDesignEvent(float, const std::vector<std::string>&) { NotYet(); }
void AnalyticsService::NewProgressionEvent(AnalyticsProgressionStatus, AnalyticsProgressionType, const std::string&) { NotYet(); }
void AnalyticsService::NewProgressionEventV2(AnalyticsProgressionStatus, const std::string&, const std::string&, std::optional<int>) { NotYet(); }
void AnalyticsService::NewResourceEvent(AnalyticsResourceFlowType, const std::string&, float, const std::string&, const std::string&) { NotYet(); }
Task<> AnalyticsService::ReportHookSeen(std::string) { return NotYet(); }

}  // namespace Larkspur::Application
