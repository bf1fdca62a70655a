#pragma once
#include "Application/Abstraction/AppService.h"
#include "Application/Wardrobe/CosmeticDto.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

/// The van's clothes. An item's type says its kind: SkinItems, TopperItems, TrailItems or WheelItems.
class CustomizeService : public AppService {
public:
    Engine::Task<CosmeticDto> GetCosmeticDto();
    Shared::VehicleCosmeticData GetEquippedCosmeticData(const Core::UserData& userData) const;

    /// False for an item that the player does not own.
    template <class TItem>
    Engine::Task<bool> EquipCosmetic(TItem item) {
        const auto user = co_await _userRepository->Load();
        const auto result = user->Cosmetics.EquipCosmetic(item);
        if (result == Core::UserCosmetics::EquipCosmeticResult::Success) co_await _userRepository->Save(user);
        co_return result != Core::UserCosmetics::EquipCosmeticResult::Error;
    }
    template <class TItem>
    Engine::Task<> AddToOwnedCosmetics(TItem item) {
        const auto user = co_await _userRepository->Load();
        if (user->Cosmetics.AddToOwnedCosmetics(item)) co_await _userRepository->Save(user);
    }

    /// By the id of an entry of the catalogue ("Toppers_12").
    template <class TItem>
    std::optional<TItem> TryGetItemById(const std::string& id) const {
        const auto found = Catalogue().FindItem(id);
        const auto* item = found ? std::get_if<TItem>(&*found) : nullptr;
        return item ? std::optional(*item) : std::nullopt;
    }
    /// Whether this id is of something that the player does not own.
    bool IsMissing(Core::UserData& user, const std::string& id) const;
    /// None for a text that is no id.
    static Shared::CosmeticType GetCosmeticTypeFromId(const std::string& id);

    /// In the catalogue's order.
    template <class TItem>
    Engine::Task<std::vector<TItem>> GetUnownedByRarity(Shared::Rarity rarity) { return GetUnowned<TItem>(rarity); }
    /// None when everything is owned. Without a rarity, any will do.
    template <class TItem>
    Engine::Task<std::optional<TItem>> FindRandomUnowned(std::optional<Shared::Rarity> rarity = {}) {
        const auto unowned = co_await GetUnowned<TItem>(rarity);
        if (unowned.empty()) co_return std::nullopt;
        co_return unowned[static_cast<std::size_t>(Engine::Randomness().Integer(static_cast<int>(unowned.size())))];
    }
    /// Of any kind, each as likely. The first epic skin when everything is owned.
    Engine::Task<std::string> FindRandomUnownedIdByRarity(Shared::Rarity rarity);

protected:
    void OnInitialize() override { _userRepository = Repositories().Get<Persistence::UserRepository>(); }

private:
    Core::ICosmeticConfig& Catalogue() const { return GameDesignConfig().CosmeticConfig; }
    /// Whether a thing that the catalogue knows has not been worn yet.
    template <class TItem>
    bool HasNew(Core::UserCosmetics& cosmetics) const;
    template <class TItem>
    Engine::Task<std::vector<TItem>> GetUnowned(std::optional<Shared::Rarity> rarity) {
        const auto user = co_await _userRepository->Load();
        const auto& owned = user->Cosmetics.template GetOwnedCosmetics<TItem>();
        std::vector<TItem> unowned;
        for (const auto& set : Catalogue().template SetsOf<TItem>()) {
            if (rarity && set.Rarity != *rarity) continue;
            for (const auto& cosmetic : set.Elements) {
                if (std::ranges::find(owned, cosmetic.Item) == owned.end()) unowned.push_back(cosmetic.Item);
            }
        }
        co_return unowned;
    }

    Persistence::UserRepository* _userRepository = nullptr;
};

}  // namespace Larkspur::Application
