#pragma once
#include "InterfaceAdapter/Shop/ShopViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

struct ShopScreenConfig {
    Core::ProductCategory Category = Core::ProductCategory::Offers;  // the tab to open on
};

/// Everything that is sold, on four tabs.
class ShopScreen : public Common::ConfigurableScreenOf<InterfaceAdapter::ShopViewModel, ShopScreenConfig> {
public:
    DESCRIBE_DERIVED(ShopScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_shop"}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
