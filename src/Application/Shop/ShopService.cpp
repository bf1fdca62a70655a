/*
 * Runs a purchase from the check to the reports. Purchase asks IsAvailable, shows the film if the
 * product is paid that way, then takes gems and hands over the contents under one claim on the
 * user repository. ProcessPurchase passes the contents on to the live-ops, user and advertisement
 * services and records what was bought. Events and analytics follow only after the claim has
 * ended. Two tables at the top tie shop items to report names and to exclusive vehicles.
 */
#include "Application/Shop/ShopService.h"

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AdvertisementService.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Persistence::UserRepository;

namespace {

/// Reports of purchases have names of their own.
struct PurchaseName {
    const char* category;
    const char* product;
};

// An item without a row, such as the free box, can still be bought; its purchase just sends no
// design event.
const std::map<ShopItems, PurchaseName>& PurchaseNames() {
    using enum ShopItems;
    static const std::map<ShopItems, PurchaseName> names = {
        {CoinPack1, {"Coin_Purchase", "1k_Coins"}},
        {CoinPack2, {"Coin_Purchase", "10k_Coins"}},
        {CoinPack3, {"Coin_Purchase", "100k_Coins"}},
        {NoAds, {"Offer_Purchase", "Remove Ad"}},
        {MechanicToolBox, {"Box_Purchase", "Mechanic's Box"}},
        {NewCommonBox, {"Box_Purchase", "Common Box"}},
        {NewRareBox, {"Box_Purchase", "Rare Box"}},
        {NewEpicBox, {"Box_Purchase", "Epic Box"}},
        {NewMoppetBox, {"Box_Purchase", "Moppet's Box"}},
        {BramblesOffer, {"Offer_Purchase", "Bramble's Offer"}},
        {MagicOffer, {"Offer_Purchase", "Magic Offer"}},
        {StarterOffer, {"Offer_Purchase", "Starter Pack"}},
        {NewGemPack1, {"Gem_Purchase", "Gem100"}},
        {NewGemPack2, {"Gem_Purchase", "Gem500"}},
        {NewGemPack3, {"Gem_Purchase", "Gem2500"}},
        {ExclusiveGarageHalloween, {"Offer_Purchase", "Halloween Car"}},
        {ExclusiveGarageChristmas, {"Offer_Purchase", "Christmas Car"}},
        {ExclusiveGarageEgypt, {"Offer_Purchase", "Egypt Car"}},
        {ExclusiveGarageTurkey, {"Offer_Purchase", "Turkey Car"}},
        {ExclusiveGarageUnitedKingdom, {"Offer_Purchase", "United Kingdom Car"}},
        {ExclusiveGarageUnitedStates, {"Offer_Purchase", "UnitedStates Car"}},
        {StarterPackModal1, {"Offer_Purchase", "Starter Pack Modal 1"}},
        {StarterPackModal2, {"Offer_Purchase", "Starter Pack Modal 2"}},
        {StarterPackModal3, {"Offer_Purchase", "Starter Pack Modal 3"}},
    };
    // Returned by reference, so that the find and end of two separate calls belong to the same map
    // and can be compared.
    return names;
}

// A row here is what makes an item a vehicle: the ownership check, the gift and the list of garage
// products all go by this table.
const std::map<ShopItems, Shared::ExclusiveGarageVehicles> garageVehicles = {
    {ShopItems::ExclusiveGarageHalloween, Shared::ExclusiveGarageVehicles::Halloween},
    {ShopItems::ExclusiveGarageChristmas, Shared::ExclusiveGarageVehicles::Christmas},
    {ShopItems::ExclusiveGarageEgypt, Shared::ExclusiveGarageVehicles::Egypt},
    {ShopItems::ExclusiveGarageTurkey, Shared::ExclusiveGarageVehicles::Turkey},
    {ShopItems::ExclusiveGarageUnitedKingdom, Shared::ExclusiveGarageVehicles::UnitedKingdom},
    {ShopItems::ExclusiveGarageUnitedStates, Shared::ExclusiveGarageVehicles::UnitedStates},
};

}  // namespace

void ShopService::OnInitialize() {
    _advertisementService = Services().Get<AdvertisementService>();
    _analyticsService = Services().Get<AnalyticsService>();
    _liveOpsService = Services().Get<LiveOpsService>();
    _userService = Services().Get<UserService>();
    _userRepository = Repositories().Get<UserRepository>();
    _timeProvider = Infrastructures().Get<ITimeProvider>();
}

// An empty result also serves as the test for whether an item is a vehicle at all.
std::optional<Shared::ExclusiveGarageVehicles> ShopService::GetVehicle(ShopItems item) {
    const auto found = garageVehicles.find(item);
    return found == garageVehicles.end() ? std::nullopt : std::optional(found->second);
}

std::map<Shared::ExclusiveGarageVehicles, ShopProduct> ShopService::GetVehicleProducts() const {
    std::map<Shared::ExclusiveGarageVehicles, ShopProduct> products;
    // GetProduct throws for an item that is not sold, so one row without a product in the shop
    // config makes the whole call fail.
    for (const auto& [item, vehicle] : garageVehicles) products.emplace(vehicle, GetProduct(item));
    return products;
}

/// The starter and the magic offer take turns.
Task<std::vector<ShopProduct>> ShopService::GetAvailableOffers() {
    // Any answer other than the magic offer, including none, leaves the starter offer in the list.
    const bool isMagic = co_await _liveOpsService->GetAvailablePopupOffer() == ShopItems::MagicOffer;
    const auto hidden = isMagic ? ShopItems::StarterOffer : ShopItems::MagicOffer;
    std::vector<ShopProduct> offers;
    for (const auto* offer : GameDesignConfig().ShopConfig.GetProducts(ProductCategory::Offers)) {
        if (offer->Item != hidden) offers.push_back(*offer);
    }
    co_return offers;
}

Task<bool> ShopService::IsAvailable(const ShopProduct& product) {
    // The free box depends on its timer alone; what it holds and what the player owns play no
    // part.
    if (product.Item == ShopItems::FreeBox) co_return co_await IsFreeBoxReady();
    const auto user = co_await _userRepository->Load();
    const auto vehicle = GetVehicle(product.Item);
    const auto& vehicles = user->Cosmetics.OwnedExclusiveVehicles;
    // True if at least one of the lasting things in the product is still missing from the save.
    const bool isNew = (product.VipPass && !user->Resources.VipPass) || (product.RemoveAds && !user->Resources.RemoveAds) ||
                       (vehicle && std::ranges::find(vehicles, *vehicle) == vehicles.end());
    // Contents that can be had again keep a product on sale. One that removes ads and holds gems
    // can be bought twice; one that only removes ads is refused once they are gone. A product with
    // nothing in it is refused too.
    const bool holdsMore = !product.CurrencyBundle.empty() || !product.BoosterBundle.empty() || !product.ShardItemsBundle.empty() || !product.LootBoxBundle.empty();
    co_return isNew || holdsMore;
}

Task<PurchaseResult> ShopService::Purchase(ShopItems item) {
    // A reference into the shop config that is used after every await below, so the config must
    // stay in place until the purchase is done.
    const auto& product = GetProduct(item);
    // Comes before the film and the gems, so that nobody watches or pays for something that is
    // then refused.
    if (!co_await IsAvailable(product)) co_return PurchaseResult{PurchaseOutcome::Refused};
    if (product.PayType == ShopPayType::Ads) {
        const auto film = co_await _advertisementService->ShowRewarded(RewardedAdsRequest(AdvertiseZones::SHOP_LOOT));
        if (film.Status != AdsStatus::RewardReceived) {
            // Only Closed counts as the player's own choice; every other status without a reward
            // becomes AdFailed. No event is raised for either.
            co_return PurchaseResult{film.Status == AdsStatus::Closed ? PurchaseOutcome::AdClosed : PurchaseOutcome::AdFailed};
        }
    }
    const auto user = co_await _userRepository->Load();
    PurchaseResult result{PurchaseOutcome::Succeeded};
    {
        // The claim lasts to the end of this block. It covers both taking the gems and giving the
        // goods, and is released before listeners of the events below run.
        const UserRepository::Claim claim(*_userRepository);
        // The order of the conditions matters: gems are taken only if the pay type is Gem, and a
        // failed attempt skips the gifts.
        if (product.PayType == ShopPayType::Gem && !co_await _userService->TryDecreaseResource(UserSoftCurrencies::Gem, static_cast<std::uint32_t>(product.GemPrice),
                                                                                               GameDomains::Shop, GameResourceDomain::Shop, item)) {
            result.Outcome = PurchaseOutcome::NotEnoughGems;
        } else {
            result.Shards = co_await ProcessPurchase(product);
        }
    }
    if (result.Outcome == PurchaseOutcome::NotEnoughGems) {
        // Raised for a lack of gems only. Refused purchases and films that failed are told to the
        // caller by the outcome alone.
        onAnyPurchaseFailed.Raise(PurchaseFailureType::NotEnoughResourcesGem, product.GemPrice);
        co_return result;
    }
    onPurchaseSucceed.Raise(item);
    if (const auto name = PurchaseNames().find(item); name != PurchaseNames().end()) {
        // The last part is the player's game level, so purchases can be told apart by progress.
        _analyticsService->NewDesignEvent({name->second.category, name->second.product, std::to_string(user->Progress.GameLevel)});
    }
    co_return result;
}

Task<std::map<CosmeticItem, int>> ShopService::ProcessPurchase(const ShopProduct& product) {
    constexpr auto domain = GameDomains::Shop;
    constexpr auto source = GameResourceDomain::Shop;
    const auto user = co_await _userRepository->Load();
    // Lasting goods are given even if the player has them already, which happens when a product
    // stays on sale for its other contents.
    if (product.RemoveAds) co_await _advertisementService->GiveNoAds();
    if (product.VipPass) co_await _userService->GiveVipPass();
    for (const auto& [currency, amount] : product.CurrencyBundle) co_await _liveOpsService->Give(CurrencyReward{currency, amount}, domain, source, product.Item);
    for (const auto& [booster, amount] : product.BoosterBundle) co_await _liveOpsService->Give(BoosterReward{booster, amount}, domain, source, product.Item);
    std::map<CosmeticItem, int> shards;
    for (const auto& bundle : product.ShardItemsBundle) {
        // Adds up, because two bundles may pick the same item: 5 and 3 shards for it come back as
        // one entry of 8.
        for (const auto& [cosmetic, amount] : co_await ClaimShards(bundle)) shards[cosmetic] += amount;
    }
    for (const auto& boxes : product.LootBoxBundle) {
        // The flag tells whether more boxes of this bundle follow. For an amount of 3 it is true,
        // true, false; for 0 none is given.
        for (int left = boxes.Amount; left > 0; --left) co_await _liveOpsService->GiveLootBox(boxes.LootBoxType, left > 1);
    }
    if (const auto vehicle = GetVehicle(product.Item)) co_await _liveOpsService->Give(*vehicle, domain, source);

    // Starter packs report coins and gems under an item id of their own. The check for an empty
    // bundle is needed because front() below requires an element, and only that first bundle is
    // reported.
    if (const auto pack = ShopConfig::GetStarterPackIndex(product.Item); pack && !product.LootBoxBundle.empty()) {
        const auto report = [&](UserSoftCurrencies currency, int amount) {
            _analyticsService->NewResourceEvent(AnalyticsResourceFlowType::Source, AnalyticsConstants::GetResourceCurrency(currency), static_cast<float>(amount),
                                                AnalyticsConstants::GetResourceItemType(domain), AnalyticsConstants::StarterPack::ItemId(*pack));
        };
        report(UserSoftCurrencies::Coin, product.LootBoxBundle.front().CoinAmount);
        report(UserSoftCurrencies::Gem, product.LootBoxBundle.front().GemAmount);
    }
    // Without the restart the box would not have to be waited for again after it was given.
    if (product.Item == ShopItems::FreeBox) co_await RestartFreeBoxTimer();
    // These marks are set on the loaded user only and reach the save through the call below, so
    // they must stay above it.
    if (product.Item == ShopItems::MagicOffer) user->LiveOps.MagicOfferPurchased = true;
    if (product.Item == ShopItems::StarterOffer) user->LiveOps.StarterOfferPurchased = true;
    co_await _userRepository->Save(user);
    co_return shards;
}

}  // namespace Larkspur::Application
