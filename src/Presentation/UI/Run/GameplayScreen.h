#pragma once
#include "Common/MVVMBase/Screen.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"

namespace Larkspur::Presentation::UI {

/// A run, seen from the driver's seat.
class GameplayScreen : public Common::ScreenOf<InterfaceAdapter::GameplayViewModel> {
public:
    DESCRIBE_DERIVED(GameplayScreen, View)

protected:
    void OnShow() override { Layout->Hide().Forget(); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
