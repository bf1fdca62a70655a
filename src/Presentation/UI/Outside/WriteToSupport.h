#pragma once
#include <string>

#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// Begins a mail with this subject to those who read what players write. Where nothing opens mails, a dialog tells the address.
Engine::Task<> WriteToSupport(std::string subject);

}  // namespace Larkspur::Presentation::UI
