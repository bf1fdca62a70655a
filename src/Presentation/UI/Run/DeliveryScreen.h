#pragma once
#include "InterfaceAdapter/Run/DeliveryViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// A delivery that was made, and what it earned.
class DeliveryScreen : public Common::ScreenOf<InterfaceAdapter::DeliveryViewModel> {
public:
    DESCRIBE_DERIVED(DeliveryScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
