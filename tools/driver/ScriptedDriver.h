#pragma once
// Drives a run by simple rules, like a player of some practice: gas on the road, level in the air, careful before drops. It looks ten
// times a second and acts a tenth of a second late.
#include "CrestlineSystem/Facade/CrestlineFacade.h"

namespace Larkspur::Tools {

class ScriptedDriver {
public:
    explicit ScriptedDriver(CrestlineSystem::CrestlineFacade& run) : _run(run), _van(run.vehicleSubsystem->Vehicle()) {}
    /// A driver who only knows the gas: what is left of the stack behind him shows what a light foot is worth.
    bool onlyHoldsGas = false;

    /// Once a frame.
    void Drive();

private:
    enum class Pedal { None, Gas, Brake };
    Pedal Decide();
    Pedal Steer() const;
    bool IsDropAhead() const;

    CrestlineSystem::CrestlineFacade& _run;
    CrestlineSystem::Vehicle& _van;
    double _nextLook = 0;
    double _lastProgress = 0;  // when it was last further than ever before
    float _farthest = -1000;
    Pedal _decision = Pedal::None;
};

}  // namespace Larkspur::Tools
