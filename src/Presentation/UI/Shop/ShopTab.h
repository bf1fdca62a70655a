#pragma once
#include "Engine/Interface/ScrollView.h"
#include "Presentation/UI/Shop/ShopItemDisplay.h"

namespace Larkspur::Presentation::UI {

/// A tab of the shop with its shelf.
class ShopTab : public Engine::Component {
public:
    Engine::Event<const InterfaceAdapter::ViewProduct&> onPurchase;

    Core::ProductCategory category = Core::ProductCategory::Offers;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> board;
    Engine::Ref<Engine::Text> label;
    Engine::Ref<Engine::ScrollView> shelf;
    Engine::Asset<Engine::Template> tileTemplate, freeBoxTemplate;
    DESCRIBE(ShopTab, category, button, board, label, shelf, tileTemplate, freeBoxTemplate)

    /// An open tab shows its shelf, from the left end on, and cannot be tapped.
    void SetOpen(bool isOpen);
    /// Draws into the tiles that are there, as long as the products are the same.
    void UpdateUI(const std::vector<InterfaceAdapter::ViewProduct>& products);
    const std::vector<Engine::Ref<ShopItemDisplay>>& Tiles() const { return _tiles; }

    void OnCreated() override;

private:
    void MakeTiles(const std::vector<InterfaceAdapter::ViewProduct>& products);

    std::vector<Engine::Ref<ShopItemDisplay>> _tiles;
};

}  // namespace Larkspur::Presentation::UI
