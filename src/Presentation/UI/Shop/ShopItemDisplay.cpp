/*
 * Draws a shop tile from a view product and passes taps on. UpdateUI stores the product, sets
 * pictures and texts, and ends with the virtual ShowPrice, which the free box replaces by its own
 * with a countdown. The free box also polls for its state while enabled, and each answer redraws
 * its price.
 */
#include "Presentation/UI/Shop/ShopItemDisplay.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Core::ShopProductTag;

void ShopItemDisplay::OnCreated() {
    price->button->onClick.Subscribe(*this, [this] { HandlePurchase(); });
}

void ShopItemDisplay::UpdateUI(InterfaceAdapter::ViewProduct viewProduct) {
    _product = std::move(viewProduct);
    const auto& shop = Style<ShopStyle>();
    const auto& style = shop.GetProductStyle(_product.ShopItem);
    const bool isBest = _product.ProductTag == ShopProductTag::BestValue;
    card->sprite = isBest ? "goods/card-gold" : "kit/card";
    itemImage->sprite = style.Sprite;
    backgroundImage->sprite = style.Background;
    nameText->SetText(style.Title.Text());
    tagBand->Object().SetActive(_product.ProductTag != ShopProductTag::NoTag);
    tagBand->sprite = isBest ? "kit/band-yellow" : "kit/band-red";
    tagText->SetText(shop.GetProductTagString(_product.ProductTag));
    tagText->colour = isBest ? Ink : Colour{1, 0.957f, 0.871f, 1};
    discountPanel->SetActive(!_product.Discount.empty());
    discountText->SetText(_product.Discount);

    // One amount is told in words, several by their pictures.
    const auto& product = Common::MvvmRepo::GameDesignConfig().ShopConfig.GetProduct(_product.ShopItem);
    const auto contents = ContentsOf(product);
    // A lone booster also gives one entry, but without a currency bundle it is shown by its
    // picture.
    const bool isOneAmount = contents.size() == 1 && !product.CurrencyBundle.empty();
    itemValues->Object().SetActive(!contents.empty() && !isOneAmount);
    itemValues->UpdateUI(contents);
    descriptionText->Object().SetActive(isOneAmount || contents.empty());
    // Three cases: one currency amount in words, else the style's description, else an empty text.
    descriptionText->SetText(isOneAmount ? AmountInWords(product.CurrencyBundle) : style.Description ? style.Description.Text() : std::string());
    ShowPrice();
}

void ShopItemDisplay::ShowPrice() {
    if (_product.PayType == Core::ShopPayType::Ads) price->ShowFilm();
    else price->ShowGems(_product.GemPrice, _product.UndiscountedGemPrice);
}

/// Nothing is known until the first answer.
void FreeBoxShopItemDisplay::ShowPrice() {
    price->Object().SetActive(_freeBoxData.has_value());
    animator->SetEnabled(_freeBoxData && _freeBoxData->IsReady);
    if (!_freeBoxData) return;
    if (_freeBoxData->IsReady) price->ShowFilm();
    else price->ShowCountdown(_freeBoxData->RemainTimeString);
}

// Each enabling and disabling raises _check, so an older loop stops at its next test. Enabled
// gives 1, disabled 2, enabled again 3: the loop with 1 ends, the one with 3 runs on.
Task<> FreeBoxShopItemDisplay::CheckRegularly(int check) {
    constexpr double checkInterval = 1;
    // The tile may be enabled before ShopScreen has set the source in UpdateView.
    co_await WaitUntil([this] { return OnFreeBoxDataRequested != nullptr; });
    while (check == _check) {
        _freeBoxData = co_await OnFreeBoxDataRequested();
        ShowPrice();
        co_await Delay(checkInterval);
    }
}

}  // namespace Larkspur::Presentation::UI
