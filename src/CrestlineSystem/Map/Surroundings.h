#pragma once
// What lies around the road of one course: what grows and stands beside it, what has sunk into its soil, and the land that one sees
// through its holes. On the course's object, where the road's parts find it. Authored in assets/surroundings.json and assets/worlds.json.
#include "Engine/Scenes/Component.h"
#include "Shared/Course/MapConfigData.h"

namespace Larkspur::CrestlineSystem {

class Surroundings : public Engine::Component {
public:
    DESCRIBE(Surroundings)

    void Choose(const Shared::MapConfigData& mapConfig);

    const std::vector<Shared::MapRoadsideData>& Things() const { return _things; }
    /// The same at every drive, but each course has its own.
    std::uint64_t Disorder() const { return _disorder; }
    const Engine::Asset<Engine::Sprite>& Valley() const { return _valley; }

    /// Throws when the file has a mistake.
    static void Check();

private:
    std::vector<Shared::MapRoadsideData> _things;
    std::uint64_t _disorder = 0;
    Engine::Asset<Engine::Sprite> _valley;
};

}  // namespace Larkspur::CrestlineSystem
