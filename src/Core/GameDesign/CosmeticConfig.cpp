#include "Core/GameDesign/CosmeticConfig.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {
namespace {

using Shared::Rarity;
using Sprite = CosmeticConfig::Sprite;

template <class TCosmetic>
std::vector<TCosmetic> AllOf(const std::vector<CosmeticSetConfig<TCosmetic>>& sets) {
    std::vector<TCosmetic> all;
    for (const auto& set : sets) all.insert(all.end(), set.Elements.begin(), set.Elements.end());
    return all;
}

template <class TCosmetic>
const CosmeticSetConfig<TCosmetic>* FindSet(const std::vector<CosmeticSetConfig<TCosmetic>>& sets, Rarity rarity) {
    const auto found = std::ranges::find(sets, rarity, &CosmeticSetConfig<TCosmetic>::Rarity);
    return found == sets.end() ? nullptr : &*found;
}

template <class TCosmetic>
const CosmeticSetConfig<TCosmetic>& GetSet(const std::vector<CosmeticSetConfig<TCosmetic>>& sets, Rarity rarity) {
    const auto* set = FindSet(sets, rarity);
    if (!set) throw std::logic_error(Engine::Format("there is no set of {0} {1}", rarity, TCosmetic::RecordName()));
    return *set;
}

template <class TCosmetic>
const std::vector<TCosmetic>* ElementsOf(const std::vector<CosmeticSetConfig<TCosmetic>>& sets, Rarity rarity) {
    const auto* set = FindSet(sets, rarity);
    return set ? &set->Elements : nullptr;
}

template <class TCosmetic, class TItem>
const TCosmetic* FindItem(const std::vector<TCosmetic>& elements, TItem item) {
    const auto found = std::ranges::find(elements, item, &TCosmetic::Item);
    return found == elements.end() ? nullptr : &*found;
}

template <class TCosmetic, class TItem>
const TCosmetic* FindItem(const std::vector<CosmeticSetConfig<TCosmetic>>& sets, TItem item) {
    for (const auto& set : sets) {
        if (const auto* found = FindItem(set.Elements, item)) return found;
    }
    return nullptr;
}

template <class TCosmetic, class TItem>
const TCosmetic& GetItem(const std::vector<CosmeticSetConfig<TCosmetic>>& sets, TItem item, TItem defaultItem) {
    const auto* found = FindItem(sets, item);
    if (!found) found = FindItem(sets, defaultItem);
    if (!found) throw std::logic_error(Engine::Format("the catalogue lacks the {0} {1}", TCosmetic::RecordName(), item));
    return *found;
}

template <class TCosmetic, class TItem>
Rarity RarityOf(const std::vector<CosmeticSetConfig<TCosmetic>>& sets, TItem item) {
    const auto found = std::ranges::find_if(sets, [&](const auto& set) { return FindItem(set.Elements, item); });
    return found == sets.end() ? Rarity::Common : found->Rarity;
}

template <class TCosmetic>
Sprite IconOf(const TCosmetic* cosmetic, Sprite TCosmetic::*icon) { return cosmetic ? cosmetic->*icon : Sprite(); }

}  // namespace

std::vector<SkinCosmetic> CosmeticConfig::GetAllSkins() const { return AllOf(Skins); }
std::vector<TopperCosmetic> CosmeticConfig::GetAllToppers() const { return AllOf(Toppers); }
std::vector<TrailCosmetic> CosmeticConfig::GetAllTrails() const { return AllOf(Trails); }
std::vector<WheelCosmetic> CosmeticConfig::GetAllWheels() const { return AllOf(Wheels); }

const std::vector<SkinCosmetic>* CosmeticConfig::GetSkinsByRarity(Rarity rarity) const { return ElementsOf(Skins, rarity); }
const std::vector<TopperCosmetic>* CosmeticConfig::GetToppersByRarity(Rarity rarity) const { return ElementsOf(Toppers, rarity); }
const std::vector<TrailCosmetic>* CosmeticConfig::GetTrailsByRarity(Rarity rarity) const { return ElementsOf(Trails, rarity); }
const std::vector<WheelCosmetic>* CosmeticConfig::GetWheelsByRarity(Rarity rarity) const { return ElementsOf(Wheels, rarity); }

Sprite CosmeticConfig::GetSkinIcon(Shared::SkinItems item) const { return IconOf(FindItem(Skins, item), &SkinCosmetic::SkinIcon); }
Sprite CosmeticConfig::GetTopperIcon(Shared::TopperItems item) const { return IconOf(FindItem(Toppers, item), &TopperCosmetic::TopperSprite); }
Sprite CosmeticConfig::GetTrailIcon(Shared::TrailItems item) const { return IconOf(FindItem(Trails, item), &TrailCosmetic::Icon); }
Sprite CosmeticConfig::GetWheelIcon(Shared::WheelItems item) const { return IconOf(FindItem(Wheels, item), &WheelCosmetic::WheelSprite); }

Sprite CosmeticConfig::GetSkinIcon(Rarity rarity, Shared::SkinItems item) const {
    return IconOf(FindItem(GetSet(Skins, rarity).Elements, item), &SkinCosmetic::SkinIcon);
}
Sprite CosmeticConfig::GetTopperIcon(Rarity rarity, Shared::TopperItems item) const {
    return IconOf(FindItem(GetSet(Toppers, rarity).Elements, item), &TopperCosmetic::TopperSprite);
}
Sprite CosmeticConfig::GetTrailIcon(Rarity rarity, Shared::TrailItems item) const {
    return IconOf(FindItem(GetSet(Trails, rarity).Elements, item), &TrailCosmetic::Icon);
}
Sprite CosmeticConfig::GetWheelIcon(Rarity rarity, Shared::WheelItems item) const {
    return IconOf(FindItem(GetSet(Wheels, rarity).Elements, item), &WheelCosmetic::WheelSprite);
}

Rarity CosmeticConfig::GetRarityOfSkin(Shared::SkinItems item) const { return RarityOf(Skins, item); }
Rarity CosmeticConfig::GetRarityOfTopper(Shared::TopperItems item) const { return RarityOf(Toppers, item); }
Rarity CosmeticConfig::GetRarityOfTrail(Shared::TrailItems item) const { return RarityOf(Trails, item); }
Rarity CosmeticConfig::GetRarityOfWheel(Shared::WheelItems item) const { return RarityOf(Wheels, item); }

int CosmeticConfig::GetShardWorth(Rarity rarity) const {
    const auto found = std::ranges::find(ShardWorths, rarity, &ShardWorth::Rarity);
    return found == ShardWorths.end() ? 0 : found->Coins;
}

int CosmeticConfig::GetUnlockLevel(Shared::CosmeticType cosmeticType, Rarity rarity) const {
    switch (cosmeticType) {
        case Shared::CosmeticType::Wheels: return GetSet(Wheels, rarity).UnlockLevel;
        case Shared::CosmeticType::Skins: return GetSet(Skins, rarity).UnlockLevel;
        case Shared::CosmeticType::Toppers: return GetSet(Toppers, rarity).UnlockLevel;
        case Shared::CosmeticType::Trails: return GetSet(Trails, rarity).UnlockLevel;
        case Shared::CosmeticType::None: break;
    }
    Engine::LogWarning("Unsupported cosmetic type: {0}", cosmeticType);
    return 0;
}

const CosmeticSet& CosmeticConfig::GetExclusiveSet(Shared::ExclusiveGarageVehicles exclusiveVehicle) const {
    const auto found = std::ranges::find(Exclusives, exclusiveVehicle, &ExclusiveSetConfig::Vehicle);
    if (found == Exclusives.end()) throw std::logic_error(Engine::Format("the exclusive vehicle {0} has no set", exclusiveVehicle));
    return found->Set;
}

Shared::VehicleCosmeticData CosmeticConfig::GetVehicleData(const CosmeticSet& set) const {
    const CosmeticSet defaults;
    const auto& topper = GetItem(Toppers, set.Topper, defaults.Topper);
    const auto& trail = GetItem(Trails, set.Trail, defaults.Trail);
    return {.Skin = GetItem(Skins, set.Skin, defaults.Skin).Item,
            .Wheel = GetItem(Wheels, set.Wheel, defaults.Wheel).WheelSprite,
            .Topper = topper.TopperSprite,
            .Trail = trail.TrailParticle,
            .Cabin = CabinSprite,
            .BrambleHead = BrambleHead,
            .Arial = topper.ArialSprite,
            .Hood = HoodSprite,
            .TrailIcon = trail.Icon};
}

Shared::VehicleCosmeticData CosmeticConfig::GetTrialVehicleCosmeticData(int index) const {
    return GetExclusiveVehicleData(AvailableTrialCars.at(static_cast<std::size_t>(index)));
}

}  // namespace Larkspur::Core
