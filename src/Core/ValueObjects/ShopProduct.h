#pragma once
// What the shop offers: each product with its price and everything it grants.
#include <cmath>
#include <vector>

#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "Engine/Basics/Describe.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Core {

/// The numbers are identities: never renumber, gaps stay gaps.
DEFINE_ENUM(ShopItems, Unknown = -1, GemPack1 = 0, GemPack2 = 1, GemPack3 = 2, GemPack4 = 3, GemPack5 = 4, GemPack6 = 5, CoinPack1 = 6,
            CoinPack2 = 7, CoinPack3 = 8, StarterPack = 9, SpenderPack = 10, VipPack = 11, SecondClassPack = 12, VipPass = 13, NoAds = 14,
            FreeBox = 15, MechanicToolBox = 16, DecoratorToolBox = 17, PileOfBoxes = 18, StackOfBoxes = 19, MountainOfBoxes = 20, Offer1 = 21,
            Offer2 = 22, Offer3 = 23, Offer4 = 24, Offer5 = 25, Offer6 = 26, Offer7 = 27, Offer8 = 28, Offer9 = 29, Offer10 = 30,
            NewFreeBox = 31, NewCommonBox = 32, NewRareBox = 33, NewEpicBox = 34, NewMoppetBox = 35, BramblesOffer = 36, MagicOffer = 37,
            StarterOffer = 38, NewGemPack1 = 39, NewGemPack2 = 40, NewGemPack3 = 41, ExclusiveGarageHalloween = 42, ExclusiveGarageChristmas = 43,
            ExclusiveGarageEgypt = 44, ExclusiveGarageTurkey = 45, ExclusiveGarageUnitedKingdom = 46, ExclusiveGarageUnitedStates = 47,
            StarterPackModal1 = 51, StarterPackModal2 = 52, StarterPackModal3 = 53)

/// The shelf that a product stands on.
DEFINE_ENUM(ProductCategory, Offers = 0, Gems = 1, Coins = 2, LootBoxes = 3, NonConsumable = 4, ExtraOffers = 5)

/// For gems, or for watching an advertisement.
DEFINE_ENUM(ShopPayType, Gem = 1, Ads = 2)

DEFINE_ENUM(ShopProductTag, NoTag = 0, Popular = 1, BestValue = 2)

DEFINE_ENUM(PurchaseFailureType, NotEnoughResourcesGem = 0, NotEnoughResourcesCoin = 1)

struct ShopBundleCurrencyItem {
    UserSoftCurrencies CurrencyType = UserSoftCurrencies::Gem;
    int Amount = 0;
    DESCRIBE(ShopBundleCurrencyItem, CurrencyType, Amount)
};

struct ShopBundleBoosterItem {
    Shared::BoosterType BoosterType = Shared::BoosterType::TurboBoost;
    int Amount = 0;
    DESCRIBE(ShopBundleBoosterItem, BoosterType, Amount)
};

/// `Amount` boxes. The other amounts and the vehicles are what the shop says is inside; the box's own design decides.
struct ShopBundleLootBoxItem {
    Core::LootBoxType LootBoxType = Core::LootBoxType::FreeBox;
    int Amount = 0;
    int CoinAmount = 0, GemAmount = 0;
    int CommonShardAmount = 0, RareShardAmount = 0, EpicShardAmount = 0;
    std::vector<Shared::ExclusiveGarageVehicles> Vehicles;
    DESCRIBE(ShopBundleLootBoxItem, LootBoxType, Amount, CoinAmount, GemAmount, CommonShardAmount, RareShardAmount, EpicShardAmount, Vehicles)
};

struct ShopBundleShardItem {
    Shared::Rarity Rarity = Shared::Rarity::Common;
    int Amount = 0;
    DESCRIBE(ShopBundleShardItem, Rarity, Amount)
};

/// What it grants is given in this order: no advertisements, the VIP pass, currencies, boosters, shards, loot boxes.
struct ShopProduct {
    ShopItems Item = ShopItems::GemPack1;
    ProductCategory Category = ProductCategory::Offers;
    ShopPayType PayType{};  // neither until a table says so
    int DiscountPercent = 0;  // shown when above 0
    ShopProductTag ProductTag = ShopProductTag::NoTag;
    int GemPrice = 0;
    bool VipPass = false;
    bool RemoveAds = false;
    bool IsShowOnShop = true;
    std::vector<ShopBundleCurrencyItem> CurrencyBundle;
    std::vector<ShopBundleBoosterItem> BoosterBundle;
    std::vector<ShopBundleLootBoxItem> LootBoxBundle;
    std::vector<ShopBundleShardItem> ShardItemsBundle;
    DESCRIBE(ShopProduct, Item, Category, PayType, DiscountPercent, ProductTag, GemPrice, VipPass, RemoveAds, IsShowOnShop, CurrencyBundle,
             BoosterBundle, LootBoxBundle, ShardItemsBundle)

    int UndiscountedGemPrice() const { return static_cast<int>(std::lround(GemPrice / (1 - DiscountPercent / 100.0))); }
};

}  // namespace Larkspur::Core
