#pragma once
// Drives a run like a player of some practice: as fast as the road ahead allows, level in the air. It looks ten times a second and acts
// a tenth of a second late.
#include <functional>

#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "Engine/Math/Random.h"
#include "tools/driver/RoadAhead.h"

namespace Larkspur::Tools {

/// Habits of players. A course that needs no luck is finished by the first two, always.
/// Careful: as fast as the road allows. Timid: at three quarters of what his van can. Clumsy: sees late, and now and then his foot slips. HoldsGas: never lifts his foot,
/// so that what is left of the stack shows what a light one is worth. Flips: turns over in every long jump. Learner: lifts his foot before
/// what he sees as a crest or a hole, and knows from the first lessons that the gas lifts a nose that points down; he never brakes. Hasty:
/// full gas on the ground; in the air he lifts his foot once the van tips over backwards. Human: means to drive like the careful one, but acts
/// 0.3 s late, and misjudges how the van lies in the air.
DEFINE_ENUM(DrivingStyle, Careful, Timid, Clumsy, HoldsGas, Flips, Learner, Hasty, Human)

class ScriptedDriver {
public:
    /// The seed decides when a clumsy driver's foot slips.
    explicit ScriptedDriver(CrestlineSystem::CrestlineFacade& run, DrivingStyle style = DrivingStyle::Careful, std::uint64_t seed = 1);
    ScriptedDriver(const ScriptedDriver&) = delete;

    /// Once a frame.
    void Drive();
    /// How it presses the pedals: those of the van itself, if nothing else is said.
    std::function<void(bool isGas, bool isBrake)> press;

private:
    enum class Pedal { None, Gas, Brake };
    Pedal Decide();
    Pedal DriveAsLearned() const;
    Pedal DriveHastily() const;
    Pedal Roll(const RoadAhead& road);
    float ChooseSpeed(const RoadAhead& road) const;
    Pedal Fly(const RoadAhead& road);
    Pedal Steer(const RoadAhead& road) const;
    void LookForWarnings();
    /// A wreck that warns of what comes stands close ahead.
    bool IsWarned() const;

    CrestlineSystem::CrestlineFacade& _run;
    CrestlineSystem::Vehicle& _van;
    DrivingStyle _style;
    std::vector<float> _warnings;  // x of all wrecks
    float _warningsSeenFrom = -1000;
    Engine::Random _random;
    double _nextLook = 0;
    double _lastProgress = 0;  // when it was last further than ever before
    float _farthest = -1000, _runUpUntil = -1000, _lastX = -1000;
    int _setbacks = 0;
    Pedal _decision = Pedal::None;
    Pedal _pending = Pedal::None;  // what a human decided a look earlier still
    float _misjudged = 0;  // so many degrees, during this leap
    std::optional<float> _flipStart;  // the van's rotation when it took off for a flip
    int _looksInAir = 0;
};

}  // namespace Larkspur::Tools
