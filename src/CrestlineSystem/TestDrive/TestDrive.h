#pragma once
// A drive on any course without the game around it: no level, no rewards, no display of anything but the road.
//
// Right arrow or right half of the window: gas. Left arrow or left half: brake. 1 to 4: the boosters. Escape: leave.
#include "CrestlineSystem/Facade/CrestlineFacade.h"

namespace Larkspur::CrestlineSystem {

class TestDrive : public Engine::Component {
public:
    std::string course = "practice";  // or "endless", which chooses courses, stack and parts by itself
    Shared::StackData stack = PracticeStack();
    Shared::VehicleCosmeticData cosmetics;
    int partLevel = 13;  // of all four parts of the van, 1 to 25
    std::uint64_t seed = 1;                      // of the endless road ...
    std::vector<Shared::EndlessFlagData> flags;  // ... and what stands beside it
    DESCRIBE(TestDrive, course, stack, partLevel)

    /// The van stands at the start and can go.
    Engine::Event<> onReady;

    enum class End { Finished, Lost, Left };
    /// From the start to the moment after the finish, the loss or Escape.
    Engine::Task<End> Drive();
    /// Between two drives the next road is put together piece by piece, which nobody should see.
    bool IsBuilding() const { return _isBuilding; }
    /// Only starts the run and its clock.
    Engine::Task<Engine::Ref<CrestlineFacade>> Start();

    /// Five parcels, wide ones below.
    static Shared::StackData PracticeStack();

private:
    void ListenTo(CrestlineFacade& run);
    static void Control(const CrestlineActions& actions);

    std::optional<End> _end;
    bool _isBuilding = false;
};

}  // namespace Larkspur::CrestlineSystem
