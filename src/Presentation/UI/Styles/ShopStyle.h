#pragma once
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Assets/Sprite.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/Styles/Style.h"

namespace Larkspur::Presentation::UI {

/// Products, their shelves and the ribbons on them.
struct ShopStyle {
    struct ProductStyleItem {
        Core::ShopItems Product = Core::ShopItems::Unknown;
        Engine::Asset<Engine::Sprite> Sprite, Background;
        Engine::Term Title;
        Engine::Term Description;  // of what cannot be counted
        DESCRIBE(ProductStyleItem, Product, Sprite, Background, Title, Description)
    };
    struct CategoryStyleItem {
        Core::ProductCategory Category = Core::ProductCategory::Offers;
        Engine::Term Title;
        DESCRIBE(CategoryStyleItem, Category, Title)
    };
    static constexpr const char* File = "shop";
    std::vector<ProductStyleItem> ProductStyles;
    std::vector<CategoryStyleItem> CategoryStyles;
    Engine::Term popularString, bestValueString;
    DESCRIBE(ShopStyle, ProductStyles, CategoryStyles, popularString, bestValueString)

    /// Empty, and an error in the log, for a product without an entry.
    ProductStyleItem GetProductStyle(Core::ShopItems productItem) const;
    /// Empty without a tag.
    std::string GetProductTagString(Core::ShopProductTag productTag) const;
};

}  // namespace Larkspur::Presentation::UI
