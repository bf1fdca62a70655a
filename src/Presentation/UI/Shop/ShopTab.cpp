/*
 * Keeps a tab's button and its scrolling row of tiles. UpdateUI redraws the tiles in place, and
 * MakeTiles rebuilds them only when the products or their order differ. Taps on a tile are passed
 * on through onPurchase.
 */
#include "Presentation/UI/Shop/ShopTab.h"

#include "Engine/Interface/LayoutGroup.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::ViewProduct;

void ShopTab::OnCreated() {
    label->SetTerm(GetEntry(Style<ShopStyle>().CategoryStyles, &ShopStyle::CategoryStyleItem::Category, category).Title.name);
}

void ShopTab::SetOpen(bool isOpen) {
    button->interactable = !isOpen;
    board->sprite = isOpen ? "goods/tab-open" : "goods/tab";
    label->colour = isOpen ? Ink : Colour{1, 0.957f, 0.871f, 1};
    // Movement is stopped before the position is reset, or leftover scrolling could carry the
    // content away again.
    shelf->StopMovement();
    shelf->content->SetAnchoredPosition({});
    shelf->Object().SetActive(isOpen);
}

void ShopTab::UpdateUI(const std::vector<ViewProduct>& products) {
    // Compares ids in order, so a new price alone keeps the tiles.
    if (!std::ranges::equal(_tiles, products, {}, [](const auto& tile) { return tile->Item(); }, &ViewProduct::ShopItem)) MakeTiles(products);
    for (std::size_t place = 0; place < products.size(); ++place) _tiles[place]->UpdateUI(products[place]);
}

void ShopTab::MakeTiles(const std::vector<ViewProduct>& products) {
    auto& row = shelf->content->Object();
    for (const auto& tile : _tiles) tile->Object().DestroyNow();
    _tiles.clear();
    for (const auto& product : products) {
        auto& tile = *Instantiate(*(product.ShopItem == Core::ShopItems::FreeBox ? freeBoxTemplate : tileTemplate), &row).GetComponent<ShopItemDisplay>();
        tile.OnPurchased.Subscribe(*this, [this](const ViewProduct& wanted) { onPurchase.Raise(wanted); });
        _tiles.emplace_back(tile);
    }
    // A few goods stand in the middle of the shelf, many reach beyond it.
    const auto& layout = *row.GetComponent<LayoutGroup>();
    // Starts one spacing short, as n tiles have n - 1 gaps: padding 20 + 20, spacing 10 and three
    // tiles of 100 give 30 + 3 * 110 = 360. A shelf 500 wide keeps the content at 500, one of 300
    // leaves it 360 to scroll.
    float length = layout.padding.left + layout.padding.right - layout.spacing;
    for (const auto& tile : _tiles) length += Rectangle::Of(tile->Object()).Size().x + layout.spacing;
    shelf->content->SetWidth(std::max(Rectangle::Of(shelf->Object()).Size().x, length));
}

}  // namespace Larkspur::Presentation::UI
