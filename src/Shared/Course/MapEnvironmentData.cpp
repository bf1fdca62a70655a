#include "Shared/Course/MapEnvironmentData.h"

namespace Larkspur::Shared {

const MapEnvironmentData& BaseMapConfig::GetEnvironmentByType(EnvironmentType environmentType) const {
    const auto found = std::ranges::find(environments, environmentType, &MapEnvironmentData::environmentType);
    if (found == environments.end()) throw std::out_of_range("there is no look for the environment " + Engine::EnumName(environmentType));
    return *found;
}

}  // namespace Larkspur::Shared
