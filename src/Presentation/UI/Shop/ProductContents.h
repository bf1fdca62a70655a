#pragma once
// What a product brings, from the whole of it: what it gives at once, what its boxes hold at least, and the vans in them.
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Interface/Image.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Presentation::UI {

struct ProductContent {
    Engine::Asset<Engine::Sprite> Icon;
    std::string Name;
    std::string Amount;  // "1,500", "x2"; nothing for a van
};

std::vector<ProductContent> ContentsOf(const Core::ShopProduct& product);
/// "1 gem + 30 coins"
std::string AmountInWords(const std::vector<Core::ShopBundleCurrencyItem>& currencies);

/// One of these things.
class ShopItemValueDisplay : public Engine::Component {
public:
    Engine::Ref<Engine::Image> image;
    Engine::Ref<Engine::Text> text;
    Engine::Ref<Engine::Text> nameText;  // where there is room for it
    DESCRIBE(ShopItemValueDisplay, image, text, nameText)

    void UpdateUI(const ProductContent& content);
};

/// All of them, as children of its object.
class ProductContentsDisplay : public Engine::Component {
public:
    Engine::Asset<Engine::Template> valueTemplate;
    DESCRIBE(ProductContentsDisplay, valueTemplate)

    void UpdateUI(const std::vector<ProductContent>& contents);
};

}  // namespace Larkspur::Presentation::UI
