/*
 * Turns a core product into the texts and lists that the shop's screens show, and gives each sold
 * item its English name. MapProduct does the turning, with small helpers that read amounts out of
 * the product's bundles. RelayPurchases uses it to pass on a finished purchase as a ready
 * ViewProduct. Description works on the mapped texts, so the view must be filled before it is
 * asked.
 */
#include "InterfaceAdapter/Shop/ViewProduct.h"

#include <algorithm>
#include <stdexcept>

#include "Application/Shop/ShopService.h"

namespace Larkspur::InterfaceAdapter {

namespace {

/// The first item of this currency counts; empty without one.
std::string AmountOf(Core::UserSoftCurrencies currency, const Core::ShopProduct& product) {
    // Amounts are not added up: coins of 500 and then 200 give "500".
    const auto found = std::ranges::find(product.CurrencyBundle, currency, &Core::ShopBundleCurrencyItem::CurrencyType);
    return found == product.CurrencyBundle.end() ? std::string() : std::to_string(found->Amount);
}

// Adds up all items of one rarity: rare 10, epic 5 and rare 20 give "30" for rare. Without a match
// it gives "0", not an empty text as AmountOf does.
std::string ShardsOf(Shared::Rarity rarity, const Core::ShopProduct& product) {
    std::int64_t sum = 0;
    for (const auto& item : product.ShardItemsBundle)
        if (item.Rarity == rarity) sum += item.Amount;
    return std::to_string(sum);
}

/// Each bundle of boxes counts once, however many boxes it is.
std::string InBoxes(int Core::ShopBundleLootBoxItem::* amount, const Core::ShopProduct& product) {
    // The member pointer picks which amount to add, so one loop serves shards, coins and gems.
    // Bundles with 40 and 10 give "50", and no boxes give "0". The 64-bit sum leaves room beyond a
    // single int amount.
    std::int64_t sum = 0;
    for (const auto& item : product.LootBoxBundle) sum += item.*amount;
    return std::to_string(sum);
}

}  // namespace

ViewProduct MapProduct(const Core::ShopProduct& product) {
    using enum Core::UserSoftCurrencies;
    using Core::ShopBundleLootBoxItem;
    // Discount and old price hang on the same test, so they are filled or empty together: 40
    // percent gives "+40%" and a price, 0 gives neither.
    ViewProduct view{.ShopItem = product.Item,
                     .Category = product.Category,
                     .PayType = product.PayType,
                     .GemPrice = std::to_string(product.GemPrice),
                     .Discount = product.DiscountPercent > 0 ? Engine::Format("+{0}%", product.DiscountPercent) : std::string(),
                     .UndiscountedGemPrice = product.DiscountPercent > 0 ? std::to_string(product.UndiscountedGemPrice()) : std::string(),
                     .ProductTag = product.ProductTag,
                     .CoinAmount = AmountOf(Coin, product),
                     .GemsAmount = AmountOf(Gem, product),
                     .RareShardAmount = ShardsOf(Shared::Rarity::Rare, product),
                     .EpicShardAmount = ShardsOf(Shared::Rarity::Epic, product),
                     .BoxCommonShardAmount = InBoxes(&ShopBundleLootBoxItem::CommonShardAmount, product),
                     .BoxRareShardAmount = InBoxes(&ShopBundleLootBoxItem::RareShardAmount, product),
                     .BoxEpicShardAmount = InBoxes(&ShopBundleLootBoxItem::EpicShardAmount, product),
                     .BoxCoinAmount = InBoxes(&ShopBundleLootBoxItem::CoinAmount, product),
                     .BoxGemAmount = InBoxes(&ShopBundleLootBoxItem::GemAmount, product)};
    // Vehicles are joined in bundle order, and one found in two bundles is listed twice.
    for (const auto& item : product.LootBoxBundle)
        view.BoxExclusiveVehicles.insert(view.BoxExclusiveVehicles.end(), item.Vehicles.begin(), item.Vehicles.end());
    return view;
}

void RelayPurchases(Application::ShopService& shop, Engine::Lifetime& presenter, Engine::Event<const ViewProduct&>& onPurchaseSucceed) {
    // The lambda holds the shop and the event by reference, so both must outlive the subscription,
    // which is tied to the presenter.
    shop.onPurchaseSucceed.Subscribe(presenter, [&](Core::ShopItems item) {
        // Without a listener the product is neither looked up nor mapped.
        if (onPurchaseSucceed.HasSubscribers()) onPurchaseSucceed.Raise(MapProduct(shop.GetProduct(item)));
    });
}

std::string ViewProduct::Description() const {
    // An empty amount stays empty, so no unit stands alone; "500" becomes "500 gems".
    const auto amountOf = [](const std::string& amount, const char* unit) { return amount.empty() ? amount : amount + unit; };
    using enum Core::ShopItems;
    // Events go out under these names, so changing a text changes what they are recorded as.
    switch (ShopItem) {
        case GemPack1: case GemPack2: case GemPack3: case GemPack4: case GemPack5: case GemPack6:
        case NewGemPack1: case NewGemPack2: case NewGemPack3: return amountOf(GemsAmount, " gems");
        case CoinPack1: case CoinPack2: case CoinPack3: return amountOf(CoinAmount, " coins");
        case StarterPack: return "Starter Pack";
        case SpenderPack: return "Spender Pack";
        case VipPack: return "Vip Pack";
        case SecondClassPack: return "Second Class Pack";
        case VipPass: return "Vip Route";
        case NoAds: return "Remove All Ads";
        // Both free boxes share one name, so it cannot tell them apart.
        case FreeBox: case NewFreeBox: return "Free Box";
        case MechanicToolBox: return "Tool Box";
        case DecoratorToolBox: return "Paint Box";
        case PileOfBoxes: return "Pile of Boxes";
        case StackOfBoxes: return "Stack of Boxes";
        case MountainOfBoxes: return "Mount of Boxes";
        case NewCommonBox: return "Common Box";
        case NewRareBox: return "Rare Box";
        case NewEpicBox: return "Epic Box";
        case NewMoppetBox: return "Moppet Box";
        case BramblesOffer: return "Bramble Offer";
        case MagicOffer: return "Magic Offer";
        case StarterOffer: return "Starter Offer";
        case ExclusiveGarageHalloween: return "Exclusive Garage Halloween";
        case ExclusiveGarageChristmas: return "Exclusive Garage Christmas";
        case ExclusiveGarageEgypt: return "Exclusive Garage Egypt";
        case ExclusiveGarageTurkey: return "Exclusive Garage Turkey";
        case ExclusiveGarageUnitedKingdom: return "Exclusive Garage United Kingdom";
        case ExclusiveGarageUnitedStates: return "Exclusive Garage United States";
        case StarterPackModal1: return "Starter Pack Modal 1";
        case StarterPackModal2: return "Starter Pack Modal 2";
        case StarterPackModal3: return "Starter Pack Modal 3";
        // A new shop item needs a case above before its name is asked for. A view left at its
        // default item, Unknown, ends here too.
        default: throw std::out_of_range("a product without a name: " + Engine::EnumName(ShopItem));
    }
}

}  // namespace Larkspur::InterfaceAdapter
