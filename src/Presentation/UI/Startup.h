#pragma once
#include "Common/MVVMBase/MvvmRepo.h"

namespace Larkspur::Presentation::UI {

/// Every screen and modal of the game with its template. A new one is a class, a template and a line here.
Common::MvvmRepo::Config ListScreensAndModals();

}  // namespace Larkspur::Presentation::UI
