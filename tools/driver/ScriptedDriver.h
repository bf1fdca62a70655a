#pragma once
// Drives a run by simple rules, like a player of some practice: gas on the road, level in the air, careful before drops. It looks ten
// times a second and acts a tenth of a second late.
#include "CrestlineSystem/Facade/CrestlineFacade.h"

namespace Larkspur::Tools {

enum class DrivingStyle {
    Careful,
    HoldsGas,  // never lifts his foot: what is left of the stack shows what a light one is worth
    Flips      // turns over in every long jump
};

class ScriptedDriver {
public:
    explicit ScriptedDriver(CrestlineSystem::CrestlineFacade& run, DrivingStyle style = DrivingStyle::Careful)
        : _run(run), _van(run.vehicleSubsystem->Vehicle()), _style(style) {}

    /// Once a frame.
    void Drive();

private:
    enum class Pedal { None, Gas, Brake };
    Pedal Decide();
    Pedal Fly();
    Pedal Steer() const;
    float SecondsToLanding() const;
    bool IsDropAhead() const;

    CrestlineSystem::CrestlineFacade& _run;
    CrestlineSystem::Vehicle& _van;
    DrivingStyle _style;
    double _nextLook = 0;
    double _lastProgress = 0;  // when it was last further than ever before
    float _farthest = -1000;
    Pedal _decision = Pedal::None;
    std::optional<float> _flipStart;  // the van's rotation when it took off for a flip
    int _looksInAir = 0;
};

}  // namespace Larkspur::Tools
