/*
 * Loads the looks that courses share and finds the one for an environment.
 */
#include "Shared/Course/MapEnvironmentData.h"

#include "Engine/Assets/Files.h"

namespace Larkspur::Shared {

const MapEnvironmentData& BaseMapConfig::GetEnvironmentByType(EnvironmentType environmentType) const {
    // The first match wins. The result refers into the list, so it is valid only while this
    // configuration lives and its list stays unchanged.
    const auto found = std::ranges::find(environments, environmentType, &MapEnvironmentData::environmentType);
    if (found == environments.end()) throw std::out_of_range("there is no look for the environment " + Engine::EnumName(environmentType));
    return *found;
}

std::shared_ptr<const BaseMapConfig> BaseMapConfig::Load() {
    return std::make_shared<const BaseMapConfig>(Engine::ReadAuthored<BaseMapConfig>(Engine::ReadAuthoredFile("worlds.json"), "assets/worlds.json"));
}

}  // namespace Larkspur::Shared
