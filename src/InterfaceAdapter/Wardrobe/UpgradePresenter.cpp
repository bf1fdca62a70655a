/*
 * Fetch gathers the tutorial's state and one CosmeticDto, then runs MapGroups once for each of the
 * four kinds. All groups and the current outfit come from that same dto, so they agree with each
 * other.
 */
#include "InterfaceAdapter/Wardrobe/UpgradePresenter.h"

#include "Application/Run/TutorialService.h"
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::CosmeticDto;
using Shared::Rarity;

namespace {

// TItem chooses the user's owned, new and equipped entries. The catalogue must hold all four
// rarities and `icons` every item in it, since both are read with at().
template <class TItem, class TCosmetic>
std::vector<CosmeticsGroupView> MapGroups(const CosmeticDto& dto, const CosmeticDto::ByRarity<TCosmetic>& catalogue, const CosmeticDto::Icons<TItem>& icons) {
    const auto& owned = dto.UserCosmetics->GetOwnedCosmetics<TItem>();
    const auto& isNew = dto.UserCosmetics->GetNewCosmetics<TItem>();
    const auto holds = [](const std::vector<TItem>& items, TItem item) { return std::ranges::find(items, item) != items.end(); };

    std::vector<CosmeticsGroupView> groups;
    bool anyNew = false;
    // A rarity without items still gets its group, so positions are fixed: index 2 is Epic. The
    // reference `group` is good only until the next emplace_back, hence its use within one round.
    for (const auto rarity : {Rarity::Common, Rarity::Rare, Rarity::Epic, Rarity::Exclusive}) {
        auto& group = groups.emplace_back();
        group.Rarity = rarity;
        for (const TCosmetic& cosmetic : catalogue.at(rarity)) {
            const TItem item = cosmetic.Item;
            const bool isOwned = holds(owned, item);
            // An owned item shows full shards whatever the user's count: with 10 required, an
            // owned one shows 10 of 10, and one not owned with 4 gathered shows 4 of 10.
            group.Items.push_back({.CosmeticType = Shared::KindOf(item),
                                   .Item = static_cast<int>(item),
                                   .IsEquipped = dto.UserCosmetics->GetEquippedCosmetic<TItem>() == item,
                                   .IsOwned = isOwned,
                                   .IsNew = holds(isNew, item),
                                   .Icon = icons.at(item),
                                   .GatheredShard = isOwned ? dto.RequiredShards : dto.UserShards->GetCosmeticShardsAmount(item),
                                   .MaxShared = dto.RequiredShards,
                                   .Rarity = rarity});
            anyNew = anyNew || group.Items.back().IsNew;
        }
    }
    // Needs a second pass, because a new item may turn up in a later rarity: a new epic must also
    // mark the common group, which was finished before it.
    for (auto& group : groups) group.AnyNewItem = anyNew;
    return groups;
}

}  // namespace

Task<UpgradeViewModel> UpgradePresenter::Fetch() {
    const bool isTutorialPending = co_await Service<Application::TutorialService>().IsCosmeticTutorialPending();
    const auto dto = co_await Service<Application::CustomizeService>().GetCosmeticDto();
    UpgradeViewModel model;
    model.CosmeticGroups.Skins = MapGroups(dto, dto.SkinsByRarity, dto.SkinIcons);
    model.CosmeticGroups.Wheels = MapGroups(dto, dto.WheelsByRarity, dto.WheelIcons);
    model.CosmeticGroups.Toppers = MapGroups(dto, dto.ToppersByRarity, dto.TopperIcons);
    model.CosmeticGroups.Trails = MapGroups(dto, dto.TrailsByRarity, dto.TrailIcons);
    model.CurrentCarCosmetics = dto.CurrentCosmeticData;
    model.IsCosmeticTutorialPending = isTutorialPending;
    co_return model;
}

}  // namespace Larkspur::InterfaceAdapter
