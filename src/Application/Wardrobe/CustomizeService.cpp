/*
 * Joins two sources: the player's record, loaded from the user repository, and the catalogue in
 * the game design. From them it builds the data for showing the wardrobe, tells which items are
 * new or missing, and draws a random item that the player lacks. The repository pointer is set in
 * OnInitialize, so nothing that loads the record may run before that.
 */
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::Rarity;

namespace {

/// Of several sets of one rarity only the first counts.
template <class TCosmetic>
CosmeticDto::ByRarity<TCosmetic> ByRarity(const std::vector<CosmeticSetConfig<TCosmetic>>& sets) {
    CosmeticDto::ByRarity<TCosmetic> byRarity;
    // Indexing a map inserts the key, so a rarity without a set still gets an empty list.
    for (const auto rarity : EnumValues<Rarity>()) byRarity[rarity];
    // Goes backwards so that the first set is written last and wins: of two epic sets A and B, B
    // is entered and then replaced by A.
    for (auto set = sets.rbegin(); set != sets.rend(); ++set) byRarity[set->Rarity] = set->Elements;
    return byRarity;
}

template <class TItem>
CosmeticDto::Icons<TItem> IconsOf(const CosmeticConfig& catalogue) {
    CosmeticDto::Icons<TItem> icons;
    for (const auto item : EnumValues<TItem>()) icons[item] = catalogue.GetIcon(item);
    return icons;
}

}  // namespace

Task<CosmeticDto> CustomizeService::GetCosmeticDto() {
    const auto user = co_await _userRepository->Load();
    const auto& catalogue = Catalogue();
    // The first two pointers share ownership of the whole user record but point at a part of it,
    // so the record lives as long as the result does. The fields must stay in the order of the
    // struct, as designated initializers require.
    co_return CosmeticDto{
        .UserCosmetics = {user, &user->Cosmetics},
        .UserShards = {user, &user->Shards},
        .SkinsByRarity = ByRarity(catalogue.Skins),
        .ToppersByRarity = ByRarity(catalogue.Toppers),
        .TrailsByRarity = ByRarity(catalogue.Trails),
        .WheelsByRarity = ByRarity(catalogue.Wheels),
        .SkinIcons = IconsOf<Shared::SkinItems>(catalogue),
        .TopperIcons = IconsOf<Shared::TopperItems>(catalogue),
        .TrailIcons = IconsOf<Shared::TrailItems>(catalogue),
        .WheelIcons = IconsOf<Shared::WheelItems>(catalogue),
        .RequiredShards = catalogue.RequiredShards,
        .AnyNewCosmetics = HasNew<Shared::SkinItems>(user->Cosmetics) || HasNew<Shared::TopperItems>(user->Cosmetics) ||
                           HasNew<Shared::TrailItems>(user->Cosmetics) || HasNew<Shared::WheelItems>(user->Cosmetics),
        .CurrentCosmeticData = GetEquippedCosmeticData(*user),
    };
}

Shared::VehicleCosmeticData CustomizeService::GetEquippedCosmeticData(const UserData& userData) const {
    return Catalogue().GetVehicleData(userData.Cosmetics.EquippedSet());
}

template <class TItem>
bool CustomizeService::HasNew(UserCosmetics& cosmetics) const {
    return std::ranges::any_of(cosmetics.GetNewCosmetics<TItem>(), [&](TItem item) { return Catalogue().FindRarity(item).has_value(); });
}

bool CustomizeService::IsMissing(UserData& user, const std::string& id) const {
    // The argument only carries the type. For "Toppers_12" the other three kinds find no item of
    // theirs and say false, so the toppers decide. An id that the catalogue lacks gives false as
    // well, just like an owned one.
    const auto isMissing = [&]<class TItem>(TItem) {
        const auto& owned = user.Cosmetics.GetOwnedCosmetics<TItem>();
        const auto item = TryGetItemById<TItem>(id);
        return item && std::ranges::find(owned, *item) == owned.end();
    };
    return isMissing(Shared::SkinItems()) || isMissing(Shared::TopperItems()) || isMissing(Shared::TrailItems()) || isMissing(Shared::WheelItems());
}

Shared::CosmeticType CustomizeService::GetCosmeticTypeFromId(const std::string& id) {
    // Takes "Toppers" from "Toppers_12"; without an underscore the whole text is the name. The
    // catalogue is not asked, so a result other than None does not prove that the item exists.
    return EnumFromName<Shared::CosmeticType>(id.substr(0, id.find('_'))).value_or(Shared::CosmeticType::None);
}

Task<std::string> CustomizeService::FindRandomUnownedIdByRarity(Rarity rarity) {
    std::vector<std::vector<std::string>> kinds;
    const auto add = [&](const auto& items) {
        // A kind with nothing left must stay out, because drawFrom needs a list with at least one
        // entry.
        if (items.empty()) return;
        auto& ids = kinds.emplace_back();
        for (const auto item : items) ids.push_back(CosmeticId(item));
    };
    add(co_await GetUnownedByRarity<Shared::WheelItems>(rarity));
    add(co_await GetUnownedByRarity<Shared::SkinItems>(rarity));
    add(co_await GetUnownedByRarity<Shared::TrailItems>(rarity));
    add(co_await GetUnownedByRarity<Shared::TopperItems>(rarity));
    // Needs an epic skin set with at least one element in the catalogue, whatever rarity was asked
    // for.
    if (kinds.empty()) co_return Catalogue().FindSet<Shared::SkinItems>(Rarity::Epic)->Elements.front().Id();
    const auto drawFrom = [](const auto& list) { return list[static_cast<std::size_t>(Randomness().Integer(static_cast<int>(list.size())))]; };
    // Draws the kind first and then the item, so the size of a kind does not matter: with 1 wheel
    // and 9 skins missing, the wheel comes up in half of the draws and each skin in one of 18.
    co_return drawFrom(drawFrom(kinds));
}

}  // namespace Larkspur::Application
