/*
 * Reads the authored item file once, checks it and answers lookups from the result. FindGameItem
 * builds on FindCollection, which triggers the loading.
 */
#include "Persistence/LegacyDataRecovery/LegacyItems.h"

#include <algorithm>
#include <map>
#include <set>
#include <stdexcept>

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Persistence {

using namespace Engine;

namespace {

std::map<GameItemCategory, std::vector<GameItem>> LoadLegacyItems() {
    const std::string file = "legacy-items.json", name = "assets/" + file;
    std::map<GameItemCategory, std::vector<GameItem>> collections;
    // One set serves all categories, so an id repeated in a different category is refused too.
    std::set<std::string> ids;
    for (auto& [category, items] : ReadAuthored<std::map<std::string, std::vector<GameItem>>>(ReadAuthoredFile(file), name)) {
        const auto known = EnumFromName<GameItemCategory>(category);
        if (!known) throw DataError(name, category, "is no category");
        for (const auto& item : items) {
            if (!ids.insert(item.ID).second) throw DataError(name, category, "the id \"" + item.ID + "\" stands here twice");
        }
        collections[*known] = std::move(items);
    }
    return collections;
}

}  // namespace

const std::vector<GameItem>& LegacyItemConstants::FindCollection(GameItemCategory gameItemCategoryType) {
    // Initialised once, even with several threads calling. If loading throws, the next call tries
    // again.
    static const auto collections = LoadLegacyItems();
    const auto found = collections.find(gameItemCategoryType);
    // Also reached for a real category that the file does not name; one with an empty list returns
    // that list.
    if (found == collections.end()) throw std::out_of_range("gameItemCategoryType");
    return found->second;
}

// The pointer leads into the static collections and stays valid while they live. Only an unknown
// id gives null; a missing category still throws.
const GameItem* LegacyItemConstants::FindGameItem(GameItemCategory gameItemCategoryType, const std::string& gameItemId) {
    const auto& items = FindCollection(gameItemCategoryType);
    const auto found = std::ranges::find(items, gameItemId, &GameItem::ID);
    return found == items.end() ? nullptr : &*found;
}

}  // namespace Larkspur::Persistence
