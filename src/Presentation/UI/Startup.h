#pragma once
#include "Common/MVVMBase/MvvmRepo.h"

namespace Larkspur::Presentation::UI {

/// Every screen and modal of the game. A new one is a class, a template and a row here, which also makes its type known to templates.
Common::MvvmRepo::Config ListScreensAndModals();

}  // namespace Larkspur::Presentation::UI
