#include "InterfaceAdapter/Rewards/LootBoxViewModel.h"

namespace Larkspur::InterfaceAdapter {

using Application::CosmeticDto;

namespace {

/// Adds items that the catalogue knows; others come from older versions of the game.
template <class TItem, class TCosmetic>
class CosmeticRewards {
public:
    CosmeticRewards(const CosmeticDto& dto, const CosmeticDto::ByRarity<TCosmetic>& catalogue, const CosmeticDto::Icons<TItem>& icons)
        : _dto(dto), _catalogue(catalogue), _icons(icons) {}

    void AddWhole(const Core::LootBox& box, const std::vector<TItem>& items, std::vector<ViewCosmeticReward>& rewards) const {
        for (const auto& item : items) {
            if (auto view = Describe(item)) rewards.push_back({.CosmeticView = *view, .HasAd = &item == &items.front() && box.IsAdReward(item)});
        }
    }
    void AddShards(const std::vector<Core::CosmeticShard<TItem>>& shards, std::vector<ViewCosmeticReward>& rewards) const {
        for (const auto& shard : shards) {
            auto view = Describe(shard.Item);
            if (!view) continue;
            view->GatheredShard = shard.Amount;
            view->OwnedShared = _dto.UserShards->GetCosmeticShardsAmount(shard.Item);
            view->MaxShared = _dto.RequiredShards;
            rewards.push_back({.CosmeticView = *view});
        }
    }

private:
    std::optional<CosmeticView> Describe(TItem item) const {
        for (const auto& [rarity, cosmetics] : _catalogue) {
            if (std::ranges::find(cosmetics, item, &TCosmetic::Item) == cosmetics.end()) continue;
            return CosmeticView{.CosmeticType = Shared::KindOf(item), .Item = static_cast<int>(item), .Icon = _icons.at(item), .Rarity = rarity};
        }
        return {};
    }

    const CosmeticDto& _dto;
    const CosmeticDto::ByRarity<TCosmetic>& _catalogue;
    const CosmeticDto::Icons<TItem>& _icons;
};

}  // namespace

ViewLootBox MapLootBox(const Core::LootBox& box, const CosmeticDto& dto, const Core::UserResources& resources) {
    ViewLootBox view{.ID = box.ID, .LootBoxType = box.LootBoxType, .VehicleRewards = box.Vehicles};
    for (const auto& reward : box.CurrencyRewards) {
        view.CurrencyRewards.push_back({.Currency = reward.Currency,
                                        .GatheredAmount = reward.Amount,
                                        .OwnedAmount = static_cast<int>(resources.GetResourceAmount(reward.Currency))});
    }
    const CosmeticRewards skins(dto, dto.SkinsByRarity, dto.SkinIcons);
    const CosmeticRewards toppers(dto, dto.ToppersByRarity, dto.TopperIcons);
    const CosmeticRewards trails(dto, dto.TrailsByRarity, dto.TrailIcons);
    const CosmeticRewards wheels(dto, dto.WheelsByRarity, dto.WheelIcons);
    auto& rewards = view.CosmeticRewards;
    skins.AddWhole(box, box.SkinRewards, rewards);
    toppers.AddWhole(box, box.TopperRewards, rewards);
    trails.AddWhole(box, box.TrailRewards, rewards);
    wheels.AddWhole(box, box.WheelRewards, rewards);
    skins.AddShards(box.SkinShardRewards, rewards);
    toppers.AddShards(box.TopperShardRewards, rewards);
    trails.AddShards(box.TrailShardRewards, rewards);
    wheels.AddShards(box.WheelShardRewards, rewards);
    return view;
}

}  // namespace Larkspur::InterfaceAdapter
