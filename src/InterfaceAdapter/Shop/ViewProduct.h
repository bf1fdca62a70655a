#pragma once
#include <string>
#include <vector>

#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Basics/Event.h"

namespace Larkspur::Application {
class ShopService;
}

namespace Larkspur::InterfaceAdapter {

/// A product as every screen shows it: tiles, offers, and the packs beside prices that are too high.
struct ViewProduct {
    Core::ShopItems ShopItem = Core::ShopItems::Unknown;
    Core::ProductCategory Category = Core::ProductCategory::Offers;
    Core::ShopPayType PayType{};
    std::string GemPrice;  // "0" for what an advertisement pays
    std::string Discount;  // "+25%", or nothing
    std::string UndiscountedGemPrice;  // what it would cost without; or nothing
    Core::ShopProductTag ProductTag = Core::ShopProductTag::NoTag;

    // What it gives at once, and what its boxes hold at least.
    std::string CoinAmount, GemsAmount;
    std::string RareShardAmount, EpicShardAmount;
    std::string BoxCommonShardAmount, BoxRareShardAmount, BoxEpicShardAmount, BoxCoinAmount, BoxGemAmount;
    std::vector<Shared::ExclusiveGarageVehicles> BoxExclusiveVehicles;

    /// Its English name, which events are sent under: players read its term. Throws std::out_of_range for an item that was never sold.
    std::string Description() const;
};

ViewProduct MapProduct(const Core::ShopProduct& product);

/// Passes every purchase on to a presenter's event.
void RelayPurchases(Application::ShopService& shop, Engine::Lifetime& presenter, Engine::Event<const ViewProduct&>& onPurchaseSucceed);

}  // namespace Larkspur::InterfaceAdapter
