/*
 * Answers for the looks of products and the texts of their ribbons. A product without an entry is
 * logged as an error, yet the caller still gets a style to work with.
 */
#include "Presentation/UI/Styles/ShopStyle.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::UI {

ShopStyle::ProductStyleItem ShopStyle::GetProductStyle(Core::ShopItems productItem) const {
    if (const auto* found = FindEntry(ProductStyles, &ProductStyleItem::Product, productItem)) return *found;
    Engine::LogError("Couldn't find style of product {0}", productItem);
    return {};
}

std::string ShopStyle::GetProductTagString(Core::ShopProductTag productTag) const {
    switch (productTag) {
        case Core::ShopProductTag::Popular: return popularString.Text();
        case Core::ShopProductTag::BestValue: return bestValueString.Text();
        // Leaves the switch for the same empty string that a value without a case gets.
        case Core::ShopProductTag::NoTag: break;
    }
    return {};
}

}  // namespace Larkspur::Presentation::UI
