/*
 * Answers questions about the item data by turning an enum value into its name and searching the
 * stored lists for it. Stored ids are then resolved through LegacyItemConstants, so callers get
 * items and not texts. Nothing is cached: each call searches anew.
 */
#include "Persistence/LegacyDataRecovery/LegacyRecords.h"

#include <strings.h>

#include <algorithm>

namespace Larkspur::Persistence {

int LegacyUserItemsData::GetResourceAmount(LegacyUserSoftCurrencies currency) const {
    const auto name = Engine::EnumName(currency);
    const auto entry = std::ranges::find_if(m_userCurrencyData, [&](const auto& each) { return strcasecmp(each.m_currencyName.c_str(), name.c_str()) == 0; });
    // A stored -5 gives 0, just as a missing entry does.
    return entry == m_userCurrencyData.end() ? 0 : std::max(entry->m_quantity, 0);
}

const UserItemData* LegacyUserItemsData::FindCategory(GameItemCategory category) const {
    // Compares with case, unlike the currencies above.
    const auto entry = std::ranges::find(m_userItemData, Engine::EnumName(category), &UserItemData::m_itemType);
    return entry == m_userItemData.end() ? nullptr : &*entry;
}

std::vector<const GameItem*> LegacyUserItemsData::GetUserOwnedItems(GameItemCategory category) const {
    std::vector<const GameItem*> items;
    if (const auto* data = FindCategory(category)) {
        for (const auto& id : data->m_ownedItems) {
            if (const auto* item = LegacyItemConstants::FindGameItem(category, id)) items.push_back(item);
        }
    }
    return items;
}

const GameItem* LegacyUserItemsData::GetCurrentlyEquippedItem(GameItemCategory category) const {
    if (const auto* data = FindCategory(category)) {
        // An unknown id is passed over, so one stale entry in front doesn't hide the item behind
        // it.
        for (const auto& id : data->m_equipedItems) {
            if (const auto* item = LegacyItemConstants::FindGameItem(category, id)) return item;
        }
    }
    return nullptr;
}

}  // namespace Larkspur::Persistence
