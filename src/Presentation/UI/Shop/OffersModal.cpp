/*
 * Presents one shop offer with its price, contents and exclusive vehicle, and runs the purchase
 * from its buy button. UpdateModal fills the widgets from the product named in the config, and
 * ShowVehicle dresses the vehicle preview. A press on the buy button starts BuyOffer unless
 * _isBuying is set; it goes through the common Buy function and hides the modal after a success.
 */
#include "Presentation/UI/Shop/OffersModal.h"

#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "Presentation/UI/Shop/Purchasing.h"
#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Shared::ExclusiveGarageVehicles;
namespace PackEvents = Core::AnalyticsConstants::StarterPack;

void OffersModal::OnInitialize() {
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    buyButton->button->onClick.Subscribe(*this, [this] {
        if (!_isBuying) BuyOffer().Forget();
    });
}

void OffersModal::Close() {
    Report(PackEvents::XButtonPressed);
    Modal::Close();
}

void OffersModal::Report(Core::AnalyticsConstants::EventPath (*event)(int)) const {
    // Products that have no starter pack index send no event.
    if (const auto pack = Core::ShopConfig::GetStarterPackIndex(_modalConfig->OfferItem)) GetController<InterfaceAdapter::AnalyticsController>()->NewDesignEvent(event(*pack));
}

void OffersModal::UpdateModal(const OffersModalConfig& modalConfig) {
    const auto& product = GameDesignConfig().ShopConfig.GetProduct(modalConfig.OfferItem);
    const bool isDiscounted = product.DiscountPercent > 0;
    titleText->SetText(Style<ShopStyle>().GetProductStyle(product.Item).Title.Text());
    popularTag->SetActive(product.ProductTag == Core::ShopProductTag::Popular);
    discountTag->SetActive(isDiscounted);
    if (isDiscounted) discountText->SetText(Texts::Get()("discount", product.DiscountPercent));
    // An empty second string makes PriceButton hide the old price.
    buyButton->ShowGems(std::to_string(product.GemPrice), isDiscounted ? std::to_string(product.UndiscountedGemPrice()) : std::string());

    auto contents = ContentsOf(product);
    // ContentsOf leaves the amount empty for vans alone. They are dropped here because ShowVehicle
    // presents the vehicle.
    std::erase_if(contents, [](const ProductContent& content) { return content.Amount.empty(); });
    itemValues->UpdateUI(contents);
    for (const auto& box : product.LootBoxBundle) {
        // Boxes without vehicles are passed over, and the first vehicle found is the only one
        // shown.
        if (!box.Vehicles.empty()) return ShowVehicle(box.Vehicles.front());
    }
}

void OffersModal::ShowVehicle(ExclusiveGarageVehicles vehicle) {
    const auto& catalogue = GameDesignConfig().CosmeticConfig;
    const auto& clothes = catalogue.GetExclusiveVehicleData(vehicle);
    const auto show = [](const Ref<Image>& image, const Asset<Sprite>& sprite) {
        // Switched both ways, so a slot hidden for one vehicle comes back for the next that has a
        // sprite.
        image->Object().SetActive(static_cast<bool>(sprite));
        if (sprite) image->sprite = sprite;
    };
    show(trailImage, clothes.TrailIcon);
    show(topperImage, clothes.Topper);
    show(wheelImage, clothes.Wheel);
    show(skinImage, catalogue.GetIcon(clothes.Skin));
    carModel->SetTerm(Style<ExclusiveVehicleStyle>().GetName(vehicle).name);
    uiVehicle->SetAllCosmetics(clothes);
}

Task<> OffersModal::BuyOffer() {
    const Busy busy(_isBuying);
    Report(PackEvents::BuyButtonPressed);
    // Kept in a local because the modal may be given another offer during the wait. A purchase of
    // the first offer then succeeds without hiding the second.
    const auto item = _modalConfig->OfferItem;
    const auto purchase = co_await Buy(item);
    if (purchase.Outcome == Application::PurchaseOutcome::Succeeded && item == _modalConfig->OfferItem) co_await Hide();
}

}  // namespace Larkspur::Presentation::UI
