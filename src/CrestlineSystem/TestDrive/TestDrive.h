#pragma once
// A drive on any course without the game around it: no level, no rewards, no display of anything but the road.
#include "CrestlineSystem/Facade/CrestlineFacade.h"

namespace Larkspur::CrestlineSystem {

class TestDrive {
public:
    std::string course = "practice";  // or "endless", which chooses courses, stack and parts by itself
    Shared::StackData stack = PracticeStack();
    int partLevel = 13;  // of all four parts of the van, 1 to 25

    /// Starts the run and its clock.
    Engine::Task<Engine::Ref<CrestlineFacade>> Start() const;

    /// Five parcels, wide ones below.
    static Shared::StackData PracticeStack();
};

}  // namespace Larkspur::CrestlineSystem
