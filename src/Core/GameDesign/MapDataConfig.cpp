/*
 * Finds courses by id or by environment with a linear search; the results share the courses with
 * the table instead of copying them.
 */
#include "Core/GameDesign/MapDataConfig.h"

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {

std::shared_ptr<Shared::MapData> MapDataConfig::GetMapDataByID(const std::string& id) const {
    const auto found = std::ranges::find_if(Maps, [&](const auto& map) { return map->id == id; });
    if (found != Maps.end()) return *found;
    // Must come before the fallback, as an empty list has no front.
    if (Maps.empty()) return nullptr;
    Engine::LogError("[MapDataConfig] Map {0} not found, using the first map instead.", id);
    return Maps.front();
}

std::vector<std::shared_ptr<Shared::MapData>> MapDataConfig::GetMapsByEnvironment(Shared::EnvironmentType environmentType) const {
    std::vector<std::shared_ptr<Shared::MapData>> found;
    // Keeps the table's order; empty when no course fits.
    std::ranges::copy_if(Maps, std::back_inserter(found), [&](const auto& map) { return map->environmentType == environmentType; });
    return found;
}

}  // namespace Larkspur::Core
