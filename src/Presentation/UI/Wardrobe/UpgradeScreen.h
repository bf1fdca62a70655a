#pragma once
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// The wardrobe: what the van wears.
class UpgradeScreen : public Common::ScreenOf<InterfaceAdapter::UpgradeViewModel> {
public:
    DESCRIBE_DERIVED(UpgradeScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_customize"}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
