#pragma once
#include <memory>
#include <string>
#include <vector>

#include "Shared/Course/MapData.h"

namespace Larkspur::Core {

/// The courses.
struct MapDataConfig {
    std::vector<std::shared_ptr<Shared::MapData>> Maps;

    /// For an id that no course has: the first course, and an error in the log. Null without any course.
    std::shared_ptr<Shared::MapData> GetMapDataByID(const std::string& id) const;
    std::vector<std::shared_ptr<Shared::MapData>> GetMapsByEnvironment(Shared::EnvironmentType environmentType) const;
};

}  // namespace Larkspur::Core
