#include "Application/Outside/NotificationService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using Shared::NotYet;

void NotificationService::OnInitialize() { NotYet(); }

Engine::Task<> NotificationService::RequestPermissionIfNeeded() { return NotYet(); }

}  // namespace Larkspur::Application
