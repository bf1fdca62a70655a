/*
 * Searches the catalogue by id, rarity or vehicle and puts together the look of a van. A set names
 * the items, GetVehicleData finds each in the catalogue and collects its sprites, and the
 * exclusive and trial vehicles go the same way once their set is found. Lookups that fail differ:
 * some give nothing or 0, others throw.
 */
#include "Core/GameDesign/CosmeticConfig.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {

std::optional<CosmeticItem> CosmeticConfig::FindItem(const std::string& id) const {
    std::optional<CosmeticItem> found;
    const auto search = [&](const auto& sets) {
        for (const auto& set : sets)
            for (const auto& cosmetic : set.Elements)
                if (cosmetic.Id() == id) found = cosmetic.Item;
    };
    search(Skins);
    search(Toppers);
    search(Trails);
    search(Wheels);
    return found;
}

int CosmeticConfig::GetShardWorth(Shared::Rarity rarity) const {
    const auto found = std::ranges::find(ShardWorths, rarity, &ShardWorth::Rarity);
    return found == ShardWorths.end() ? 0 : found->Coins;
}

int CosmeticConfig::GetUnlockLevel(Shared::CosmeticType cosmeticType, Shared::Rarity rarity) const {
    switch (cosmeticType) {
        case Shared::CosmeticType::Wheels: return GetSet<Shared::WheelItems>(rarity).UnlockLevel;
        case Shared::CosmeticType::Skins: return GetSet<Shared::SkinItems>(rarity).UnlockLevel;
        case Shared::CosmeticType::Toppers: return GetSet<Shared::TopperItems>(rarity).UnlockLevel;
        case Shared::CosmeticType::Trails: return GetSet<Shared::TrailItems>(rarity).UnlockLevel;
        case Shared::CosmeticType::None: break;
    }
    // Reached by None and by a value outside the enum; a known kind without a set of that rarity
    // throws in GetSet instead.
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
    const auto get = [this](auto item, auto defaultItem) -> const auto& {
        const auto* holder = FindSetWith(item);
        // The fallback overwrites item, a copy, so that the last line looks for the same item that
        // holder was found with; for the replaced one Find could give null.
        if (!holder) holder = FindSetWith(item = defaultItem);
        if (!holder) throw std::logic_error("the catalogue lacks " + CosmeticId(item));
        return *holder->Find(item);
    };
    const auto& topper = get(set.Topper, defaults.Topper);
    const auto& trail = get(set.Trail, defaults.Trail);
    return {.Skin = get(set.Skin, defaults.Skin).Item,
            .Wheel = get(set.Wheel, defaults.Wheel).WheelSprite,
            .Topper = topper.TopperSprite,
            .Trail = trail.TrailParticle,
            .Cabin = CabinSprite,
            .BrambleHead = BrambleHead,
            .Arial = topper.ArialSprite,
            .Hood = HoodSprite,
            .TrailIcon = trail.Icon};
}

Shared::VehicleCosmeticData CosmeticConfig::GetTrialVehicleCosmeticData(int index) const {
    // A negative index becomes a huge unsigned number, so at() throws for it too.
    return GetExclusiveVehicleData(AvailableTrialCars.at(static_cast<std::size_t>(index)));
}

}  // namespace Larkspur::Core
