#pragma once
#include <optional>

#include "Engine/Input/Input.h"
#include "tools/driver/ScriptedDriver.h"

namespace Larkspur::Tools {

/// The scripted driver in the real game: whatever run is on, he drives it by the keys, as soon as the HUD lets him.
class HudDriver {
public:
    explicit HudDriver(DrivingStyle style = DrivingStyle::Careful, std::uint64_t seed = 1) : _style(style), _seed(seed) {}
    HudDriver(const HudDriver&) = delete;

    /// Once a frame.
    void Drive();
    /// Once a frame as well: he brakes until the van stands, and again when it rolls off.
    void Stand();
    /// Takes his feet off the pedals.
    void Rest() { Press(false, false); }
    /// The run that he drives; none between two.
    CrestlineSystem::CrestlineFacade* Run() const { return _run.Get(); }

private:
    void Press(bool isGas, bool isBrake);
    static void Hold(Engine::Key key, bool isHeld, bool& wasHeld);

    DrivingStyle _style;
    std::uint64_t _seed;
    Engine::Ref<CrestlineSystem::CrestlineFacade> _run;
    std::optional<ScriptedDriver> _driver;
    bool _isGas = false, _isBrake = false, _isBooster = false;  // held
};

}  // namespace Larkspur::Tools
