/*
 * Turns a box into what the player sees when it is opened. MapLootBox makes one CosmeticRewards
 * for each kind of cosmetic, and all four write to the same view and the same sum of coins. Whole
 * items come first, then shards. The sum joins the currencies only after that, so it covers
 * everything the box pays in coins.
 */
#include "InterfaceAdapter/Rewards/LootBoxViewModel.h"

#include "Application/Rewards/CosmeticGifts.h"
#include "Common/MVVMBase/MvvmRepo.h"

namespace Larkspur::InterfaceAdapter {

using Application::CosmeticDto;
using Application::CosmeticGifts;

namespace {

/// Adds what the catalogue knows of a kind; the rest comes from other versions of the game.
template <class TItem, class TCosmetic>
class CosmeticRewards {
public:
    CosmeticRewards(const CosmeticDto& dto, const CosmeticDto::ByRarity<TCosmetic>& catalogue, const CosmeticDto::Icons<TItem>& icons, const CosmeticGifts& gifts,
                    ViewLootBox& view, int& coins)
        : _dto(dto), _catalogue(catalogue), _icons(icons), _gifts(gifts), _view(view), _coins(coins) {}

    // An item worth coins is not shown itself: it only adds to the sum. With a first item that
    // pays 200 and a second that pays 0, the sum grows by 200 and only the second is listed.
    void AddWhole(const Core::LootBox& box, const std::vector<TItem>& items) const {
        for (const auto& item : items) {
            auto view = Describe(item);
            if (!view) continue;
            const int coins = _gifts.CoinsForItem(item);
            _coins += coins;
            // Compares addresses, so only the first entry of the list can carry the mark, not a
            // later duplicate of the same item. If the first entry pays coins, nothing from this
            // list is marked.
            if (coins == 0) _view.CosmeticRewards.push_back({.CosmeticView = *view, .HasAd = &item == &items.front() && box.IsAdReward(item)});
        }
    }
    // One pile can be split: of 10 shards with 4 useful, the view shows 4, and the coins for the
    // pile go into the sum. With none useful, only the coins remain.
    void AddShards(const std::vector<Core::CosmeticShard<TItem>>& shards) const {
        for (const auto& shard : shards) {
            auto view = Describe(shard.Item);
            if (!view) continue;
            _coins += _gifts.CoinsForShards(shard.Item, shard.Amount);
            view->GatheredShard = _gifts.UsefulShards(shard.Item, shard.Amount);
            view->OwnedShared = _dto.UserShards->GetCosmeticShardsAmount(shard.Item);
            view->MaxShared = _dto.RequiredShards;
            if (view->GatheredShard > 0) _view.CosmeticRewards.push_back({.CosmeticView = *view});
        }
    }

private:
    // Goes through the rarities until one lists the item; that group gives the rarity. An item in
    // none of them yields an empty optional, and the callers skip it without paying coins.
    std::optional<CosmeticView> Describe(TItem item) const {
        for (const auto& [rarity, cosmetics] : _catalogue) {
            if (std::ranges::find(cosmetics, item, &TCosmetic::Item) == cosmetics.end()) continue;
            return CosmeticView{.CosmeticType = Shared::KindOf(item), .Item = static_cast<int>(item), .Icon = _icons.at(item), .Rarity = rarity};
        }
        return {};
    }

    // All references: the view, the sum and the rest must outlive this helper, which suits its use
    // inside a single MapLootBox call.
    const CosmeticDto& _dto;
    const CosmeticDto::ByRarity<TCosmetic>& _catalogue;
    const CosmeticDto::Icons<TItem>& _icons;
    const CosmeticGifts& _gifts;
    ViewLootBox& _view;
    int& _coins;
};

}  // namespace

ViewLootBox MapLootBox(const Core::LootBox& box, const CosmeticDto& dto, Core::UserData& user) {
    auto& catalogue = Common::MvvmRepo::GameDesignConfig().CosmeticConfig;
    ViewLootBox view{.ID = box.ID, .LootBoxType = box.LootBoxType};
    // Vehicles that the catalogue's exclusive sets do not name are left out. A box with nothing
    // else then counts as empty.
    std::ranges::copy_if(box.Vehicles, std::back_inserter(view.VehicleRewards), [&](auto vehicle) {
        return std::ranges::find(catalogue.Exclusives, vehicle, &Core::ExclusiveSetConfig::Vehicle) != catalogue.Exclusives.end();
    });

    int coins = 0;  // for what he owns already
    const CosmeticGifts gifts(catalogue, user);
    const CosmeticRewards skins(dto, dto.SkinsByRarity, dto.SkinIcons, gifts, view, coins);
    const CosmeticRewards toppers(dto, dto.ToppersByRarity, dto.TopperIcons, gifts, view, coins);
    const CosmeticRewards trails(dto, dto.TrailsByRarity, dto.TrailIcons, gifts, view, coins);
    const CosmeticRewards wheels(dto, dto.WheelsByRarity, dto.WheelIcons, gifts, view, coins);
    skins.AddWhole(box, box.SkinRewards);
    toppers.AddWhole(box, box.TopperRewards);
    trails.AddWhole(box, box.TrailRewards);
    wheels.AddWhole(box, box.WheelRewards);
    skins.AddShards(box.SkinShardRewards);
    toppers.AddShards(box.TopperShardRewards);
    trails.AddShards(box.TrailShardRewards);
    wheels.AddShards(box.WheelShardRewards);

    // Works on a copy, since the box is const and the coins for owned items are added as one more
    // entry.
    auto currencies = box.CurrencyRewards;
    if (coins > 0) currencies.push_back({Core::UserSoftCurrencies::Coin, coins});
    for (const auto& reward : currencies) {
        // With 100 coins owned, a box of 50 coins and 30 more for owned items gives two entries:
        // 50 on top of 100, then 30 on top of 150.
        int owned = static_cast<int>(user.Resources.GetResourceAmount(reward.Currency));
        for (const auto& earlier : view.CurrencyRewards) {
            if (earlier.Currency == reward.Currency) owned += earlier.GatheredAmount;  // each begins where the one before ends
        }
        view.CurrencyRewards.push_back({.Currency = reward.Currency, .GatheredAmount = reward.Amount, .OwnedAmount = owned});
    }
    return view;
}

}  // namespace Larkspur::InterfaceAdapter
