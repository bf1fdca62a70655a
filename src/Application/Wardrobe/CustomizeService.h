#pragma once
#include "Application/Abstraction/AppService.h"
#include "Application/Wardrobe/CosmeticDto.h"
#include "Core/User/UserData.h"

namespace Larkspur::Application {

/// The van's clothes. An item's type says its kind: SkinItems, TopperItems, TrailItems or WheelItems.
class CustomizeService : public AppService {
public:
    Engine::Task<CosmeticDto> GetCosmeticDto();
    Shared::VehicleCosmeticData GetEquippedCosmeticData(const Core::UserData& userData) const;
    Shared::VehicleCosmeticData GetTrialVehicleCosmeticData(int index) const { return GameDesignConfig().CosmeticConfig.GetTrialVehicleCosmeticData(index); }

    /// False for an item that is not owned, or worn already.
    template <class TItem>
    Engine::Task<bool> EquipCosmetic(TItem item);
    template <class TItem>
    Engine::Task<> AddToOwnedCosmetics(TItem item);

    /// By the id of a catalogue entry ("Toppers_12"); none when the catalogue lacks it.
    template <class TItem>
    std::optional<TItem> TryGetItemById(const std::string& id) const;
    Shared::CosmeticType GetCosmeticTypeFromId(const std::string& id) const;

    // What the player does not own yet
    template <class TItem>
    Engine::Task<std::vector<TItem>> GetUnownedByRarity(Shared::Rarity rarity);
    /// Without a rarity: of any. The first item of its kind when everything is owned.
    template <class TItem>
    Engine::Task<TItem> FindRandomUnowned(std::optional<Shared::Rarity> rarity = {});
    /// Of any kind. Empty when everything is owned.
    Engine::Task<std::string> FindRandomUnownedIdByRarity(Shared::Rarity rarity);

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
