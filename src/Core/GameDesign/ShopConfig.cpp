/*
 * Looks up products by category, by item or by place among the starter packs. The products are
 * handed out as pointers and references into AllProducts, so they hold only while that list is
 * unchanged.
 */
#include "Core/GameDesign/ShopConfig.h"

#include <algorithm>
#include <array>
#include <stdexcept>

namespace Larkspur::Core {
namespace {

// The position in this array is the pack's index, in both directions.
constexpr std::array starterPackItems{ShopItems::StarterPackModal1, ShopItems::StarterPackModal2, ShopItems::StarterPackModal3};

}  // namespace

std::vector<const ShopProduct*> ShopConfig::GetProducts(ProductCategory productCategory) const {
    std::vector<const ShopProduct*> products;
    for (const auto& product : AllProducts) {
        if (product.Category == productCategory) products.push_back(&product);
    }
    return products;
}

const ShopProduct& ShopConfig::GetProduct(ShopItems item) const {
    const auto found = std::ranges::find(AllProducts, item, &ShopProduct::Item);
    if (found == AllProducts.end()) throw std::logic_error(Engine::Format("the shop does not sell {0}", item));
    return *found;
}

// A negative index becomes a huge one in the cast, so that at() throws for it too.
const ShopProduct& ShopConfig::GetStarterPackByIndex(int index) const { return GetProduct(starterPackItems.at(static_cast<std::size_t>(index))); }

std::optional<int> ShopConfig::GetStarterPackIndex(ShopItems shopItem) {
    const auto found = std::ranges::find(starterPackItems, shopItem);
    return found == starterPackItems.end() ? std::nullopt : std::optional(static_cast<int>(found - starterPackItems.begin()));
}

}  // namespace Larkspur::Core
