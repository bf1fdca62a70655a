#pragma once
// Cosmetics that are given away, whole or in shards, by boxes, roads, the wheel, the ladder or the shop. Enough shards become the item,
// wherever they come from. What the player owns already pays the worth of its shards in coins; whoever shows a gift says so before.
#include <algorithm>

#include "Core/GameDesign/GameDesignConfig.h"
#include "Core/User/UserData.h"

namespace Larkspur::Application {

class CosmeticGifts {
public:
    CosmeticGifts(Core::ICosmeticConfig& catalogue, Core::UserData& user) : _catalogue(catalogue), _user(user) {}

    /// 0 while the player lacks it.
    template <class TItem>
    int CoinsForItem(TItem item) const { return IsOwned(item) ? _catalogue.RequiredShards * WorthOf(item) : 0; }
    /// For those shards that he has no use for.
    template <class TItem>
    int CoinsForShards(TItem item, int amount) const { return (amount - UsefulShards(item, amount)) * WorthOf(item); }

    /// Of any reward: 0 for what the player can use.
    int CoinsFor(const Core::Reward& reward) const {
        if (const auto* cosmetic = std::get_if<Core::CosmeticItem>(&reward)) return std::visit([&](auto item) { return CoinsForItem(item); }, *cosmetic);
        if (const auto* shards = std::get_if<Core::ShardReward>(&reward)) return std::visit([&](auto item) { return CoinsForShards(item, shards->Amount); }, shards->Item);
        return 0;
    }

    /// What he gets instead of it: itself while some of it is of use to him, or coins.
    Core::Reward InsteadOf(const Core::Reward& reward) const {
        const int coins = CoinsFor(reward);
        const auto* shards = std::get_if<Core::ShardReward>(&reward);
        const bool isUseful = shards && std::visit([&](auto item) { return UsefulShards(item, shards->Amount) > 0; }, shards->Item);
        return coins > 0 && !isUseful ? Core::CurrencyReward{Core::UserSoftCurrencies::Coin, coins} : reward;
    }

    /// Those that bring him nearer to the item.
    template <class TItem>
    int UsefulShards(TItem item, int amount) const { return IsOwned(item) ? 0 : std::clamp(MissingShards(item), 0, amount); }

    /// These two change the save and answer the coins that it pays as well; they still have to be given.
    template <class TItem>
    int GiveItem(TItem item) {
        const int coins = CoinsForItem(item);
        if (!IsOwned(item)) _user.Cosmetics.AddToOwnedCosmetics(item);
        return coins;
    }
    template <class TItem>
    int GiveShards(TItem item, int amount) {
        const int coins = CoinsForShards(item, amount);
        if (IsOwned(item)) return coins;
        if (const int useful = UsefulShards(item, amount); useful > 0) _user.Shards.IncreaseCosmeticShards(item, useful);
        if (MissingShards(item) <= 0) _user.Cosmetics.AddToOwnedCosmetics(item);
        return coins;
    }

private:
    template <class TItem>
    bool IsOwned(TItem item) const {
        const auto& owned = _user.Cosmetics.GetOwnedCosmetics<TItem>();
        return std::ranges::find(owned, item) != owned.end();
    }
    template <class TItem>
    int MissingShards(TItem item) const { return _catalogue.RequiredShards - _user.Shards.GetCosmeticShardsAmount(item); }
    template <class TItem>
    int WorthOf(TItem item) const { return _catalogue.GetShardWorth(_catalogue.FindRarity(item).value_or(Shared::Rarity::Common)); }

    Core::ICosmeticConfig& _catalogue;
    Core::UserData& _user;
};

using Core::CosmeticItem;

/// Draws cosmetics that the player still lacks, none of them twice, and none that waits for him in a box.
class MissingCosmetics {
public:
    MissingCosmetics(Core::ICosmeticConfig& catalogue, Core::UserData& user);

    /// Of any kind, each as likely, or of the kind given.
    std::optional<CosmeticItem> Draw(const std::vector<Shared::Rarity>& rarities, std::optional<Shared::CosmeticType> kind = {});
    /// Of any kind, each as likely; of that kind the one that lacks the fewest shards.
    std::optional<CosmeticItem> DrawNearest(Shared::Rarity rarity);
    bool Has(const std::vector<Shared::Rarity>& rarities, std::optional<Shared::CosmeticType> kind = {}) const { return !List(rarities, kind).empty(); }

private:
    /// One list for each kind that is not empty, in the catalogue's order.
    std::vector<std::vector<CosmeticItem>> List(const std::vector<Shared::Rarity>& rarities, std::optional<Shared::CosmeticType> kind) const;

    Core::ICosmeticConfig& _catalogue;
    Core::UserData& _user;
    std::vector<CosmeticItem> _taken;
};

}  // namespace Larkspur::Application
