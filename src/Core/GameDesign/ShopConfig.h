#pragma once
#include <optional>
#include <vector>

#include "Core/ValueObjects/ShopProduct.h"

namespace Larkspur::Core {

/// Everything that the shop sells.
struct ShopConfig {
    std::vector<ShopProduct> AllProducts;  // the shop keeps this order
    DESCRIBE(ShopConfig, AllProducts)

    std::vector<const ShopProduct*> GetProducts(ProductCategory productCategory) const;
    /// Throws std::logic_error when it is not sold.
    const ShopProduct& GetProduct(ShopItems item) const;

    /// The starter packs are offered one after another: places 0 to 2. Another place throws std::out_of_range.
    const ShopProduct& GetStarterPackByIndex(int index) const;
    /// None for everything else.
    static std::optional<int> GetStarterPackIndex(ShopItems shopItem);
};

}  // namespace Larkspur::Core
