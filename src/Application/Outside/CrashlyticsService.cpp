#include "Application/Outside/CrashlyticsService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using Shared::NotYet;

void CrashlyticsService::OnInitialize() {}

void CrashlyticsService::LogScreen(const std::string&) { NotYet(); }
void CrashlyticsService::LogModal(const std::string&) { NotYet(); }
void CrashlyticsService::LogScreenButton(const std::string&, const std::string&) { NotYet(); }
void CrashlyticsService::LogModalButton(const std::string&, const std::string&) { NotYet(); }

}  // namespace Larkspur::Application
