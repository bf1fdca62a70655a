#pragma once
// What lies around the road of one course: what grows and stands beside it, what has sunk into its soil, and the land that one sees
// through its holes. On the course's object, where the road's parts find it. Authored in assets/surroundings.json and assets/worlds.json.
#include "Engine/Scenes/Component.h"
#include "Shared/Course/MapConfigData.h"

namespace Larkspur::CrestlineSystem {

/// Water on the road, from one end of its dip to the other, in the course's space.
struct Pond {
    float from = 0, to = 0, surface = 0;
};

class Surroundings : public Engine::Component {
public:
    DESCRIBE(Surroundings)

    void Choose(const Shared::MapConfigData& mapConfig);

    const std::vector<Shared::MapRoadsideData>& Things() const { return _things; }
    /// Nothing grows there.
    const std::vector<Pond>& Ponds() const { return _ponds; }
    /// The same at every drive, but each course has its own.
    std::uint64_t Disorder() const { return _disorder; }
    const Engine::Asset<Engine::Sprite>& Valley() const { return _valley; }

    /// Throws when the file has a mistake.
    static void Check();

private:
    std::vector<Shared::MapRoadsideData> _things;
    std::vector<Pond> _ponds;
    std::uint64_t _disorder = 0;
    Engine::Asset<Engine::Sprite> _valley;
};

}  // namespace Larkspur::CrestlineSystem
