/*
 * Gathers what the roadside, soil and holes of one course show, and holds it for the road's parts
 * to read. Choose starts from the things of the course's environment, then adds the finds of its
 * world and its own landmarks from surroundings.json.
 */
#include "CrestlineSystem/Map/Surroundings.h"

#include <algorithm>

#include "Engine/Assets/Files.h"
#include "Shared/Course/CourseFile.h"

namespace Larkspur::CrestlineSystem {
namespace {

using Shared::MapRoadsideData;
using Sprites = std::vector<Engine::Asset<Engine::Sprite>>;

struct WorldSurroundings {
    Shared::EnvironmentType environment = Shared::EnvironmentType::City;
    Engine::Asset<Engine::Sprite> valley;  // seen through holes in the road
    Sprites finds;                         // deep in the soil
    DESCRIBE(WorldSurroundings, environment, valley, finds)
};

struct Landmarks {
    std::string course;
    Sprites sprites;
    DESCRIBE(Landmarks, course, sprites)
};

struct SurroundingsFile {
    std::vector<WorldSurroundings> worlds;
    std::vector<Landmarks> landmarks;
    DESCRIBE(SurroundingsFile, worlds, landmarks)
};

// Read at the first call and then kept, so references into it stay valid.
const SurroundingsFile& File() {
    static const auto file = Engine::ReadAuthored<SurroundingsFile>(Engine::ReadAuthoredFile("surroundings.json"), "assets/surroundings.json");
    return file;
}

}  // namespace

void Surroundings::Choose(const Shared::MapConfigData& mapConfig) {
    const auto& map = *mapConfig.MapData;
    _things = mapConfig.EnvironmentData().roadsideData;
    _disorder = std::hash<std::string>()(map.id);
    for (const auto& obstacle : map.obstaclesData) {
        const auto* water = dynamic_cast<const Shared::WaterAreaData*>(obstacle.get());
        // The position is the middle of the water: at x 10 and y 0, 4 wide and 2 high, it gives a
        // pond from 8 to 12 with its surface at 1.
        if (water) _ponds.push_back({water->position.x - water->width / 2, water->position.x + water->width / 2, water->position.y + water->height / 2});
    }
    const auto& [worlds, landmarks] = File();
    if (const auto world = std::ranges::find(worlds, map.environmentType, &WorldSurroundings::environment); world != worlds.end()) {
        _valley = world->valley;
        _things.push_back({.sprites = world->finds, .spacing = 19, .depth = -0.03f, .drop = 4.2f});
        // The same finds in reverse order, deeper and wider apart, so that the lower row does not
        // look like a copy of the upper.
        _things.push_back({.sprites = {world->finds.rbegin(), world->finds.rend()}, .spacing = 23, .depth = -0.03f, .drop = 6.4f});
    }
    if (const auto own = std::ranges::find(landmarks, map.id, &Landmarks::course); own != landmarks.end()) {
        _things.push_back({.sprites = own->sprites, .spacing = 36, .depth = 2.2f, .isWide = true});
    }
}

void Surroundings::Check() {
    const auto courses = Shared::CourseNames();  // in alphabetical order
    for (const auto& own : File().landmarks) {
        // The search halves a sorted list; in another order it would miss courses that exist and
        // throw for them.
        if (std::ranges::binary_search(courses, own.course)) continue;
        throw Engine::DataError("assets/surroundings.json", "landmarks", "there is no course \"" + own.course + "\"");
    }
}

}  // namespace Larkspur::CrestlineSystem
