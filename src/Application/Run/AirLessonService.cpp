#include "Application/Run/AirLessonService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

void AirLessonService::OnInitialize() { Shared::NotYet(); }

}  // namespace Larkspur::Application
