#pragma once
#include "InterfaceAdapter/Wardrobe/ExclusiveGarageViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// Vans that are sold with all their clothes.
class ExclusiveGarageScreen : public Common::ScreenOf<InterfaceAdapter::ExclusiveGarageViewModel> {
public:
    DESCRIBE_DERIVED(ExclusiveGarageScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_garage"}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
