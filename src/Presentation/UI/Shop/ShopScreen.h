#pragma once
#include "InterfaceAdapter/Shop/ShopPresenter.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Shop/ShopTab.h"

namespace Larkspur::Presentation::UI {

struct ShopScreenConfig {
    Core::ProductCategory Category = Core::ProductCategory::Offers;  // the tab to open on
};

/// Everything that is sold, on four tabs.
class ShopScreen : public Common::ConfigurableScreenOf<InterfaceAdapter::ShopViewModel, ShopScreenConfig> {
public:
    std::vector<Engine::Ref<ShopTab>> tabs;
    DESCRIBE_DERIVED(ShopScreen, View, tabs)

    /// Also opens the tab when the shop is there already: the balances above it lead to their own.
    void SetConfig(std::optional<ShopScreenConfig> config);

protected:
    void OnInitialize() override;
    void OnShow() override;
    void UpdateView() override;

private:
    /// The offers for a category without a tab.
    void ShowTab(Core::ProductCategory category);
    Engine::Task<> HandlePurchaseProduct(InterfaceAdapter::ViewProduct product);

    bool _isBuying = false;
};

}  // namespace Larkspur::Presentation::UI
