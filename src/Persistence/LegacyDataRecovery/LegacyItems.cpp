#include "Persistence/LegacyDataRecovery/LegacyItems.h"

#include <unordered_map>

#include "Engine/Assets/Files.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Persistence {

using namespace Engine;

namespace {

struct CataloguedItem {
    GameItemCategory category;
    GameItem item;
};

std::unordered_map<std::string, CataloguedItem> LoadLegacyItems() {
    const std::string file = "legacy-items.json", name = "assets/" + file;
    std::unordered_map<std::string, CataloguedItem> catalogue;
    for (auto& [category, items] : ReadAuthored<std::map<std::string, std::vector<GameItem>>>(ReadAuthoredFile(file), name)) {
        const auto known = EnumFromName<GameItemCategory>(category);
        if (!known) throw DataError(name, category, "is no category");
        for (auto& item : items) {
            const auto id = item.ID;
            if (!catalogue.try_emplace(id, *known, std::move(item)).second) throw DataError(name, category, "the id \"" + id + "\" stands here twice");
        }
    }
    return catalogue;
}

}  // namespace

const GameItem* LegacyItemConstants::FindGameItem(GameItemCategory gameItemCategoryType, const std::string& gameItemId) {
    static const auto catalogue = LoadLegacyItems();
    const auto found = catalogue.find(gameItemId);
    return found != catalogue.end() && found->second.category == gameItemCategoryType ? &found->second.item : nullptr;
}

}  // namespace Larkspur::Persistence
