/*
 * Plays a run by looking at the road at intervals and pressing one pedal, or none, until the next
 * look. Each call of Drive first carries out what an earlier look decided and only then decides
 * anew, which gives the driver his reaction time. Most styles go through Decide, which keeps track
 * of progress and hands over to Roll on the ground and to Fly in the air; the others have short
 * rules of their own. Roll picks a speed by trying several on a RoadAhead, Fly turns the van
 * towards the slope on which it will land.
 */
#include "tools/driver/ScriptedDriver.h"

#include "CrestlineSystem/Map/Obstacles/CrashMarker.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Tools {
namespace {

using namespace Engine;

constexpr float lookEvery = 0.1f, beginnersLookEvery = 0.15f, clumsyLookEvery = 0.22f;
constexpr float humanDelay = 2 * beginnersLookEvery;
// Above the speeds a van reaches, so as a wish it means gas without a limit.
constexpr float fullSpeed = 99;

float PauseBetweenLooks(DrivingStyle style) {
    switch (style) {
        case DrivingStyle::Clumsy: return clumsyLookEvery;
        case DrivingStyle::Learner:
        case DrivingStyle::Human:
        case DrivingStyle::Hasty: return beginnersLookEvery;
        default: return lookEvery;
    }
}

}  // namespace

ScriptedDriver::ScriptedDriver(CrestlineSystem::CrestlineFacade& run, DrivingStyle style, std::uint64_t seed)
    : _run(run), _van(run.vehicleSubsystem->Vehicle()), _style(style), _random(seed) {
    // Both pedals are set at each press, so the one no longer wanted is let go. The function holds
    // `this`; a copied driver would go on pressing through the old one.
    press = [this](bool isGas, bool isBrake) {
        isGas ? _run.Actions().Accelerate() : _run.Actions().StopAcceleration();
        isBrake ? _run.Actions().Brake() : _run.Actions().StopBrake();
    };
}

void ScriptedDriver::LookForWarnings() {
    _warnings.clear();
    const auto& road = _run.CurrentRunType() == Shared::RunType::Endless ? _run.endlessSubsystem->Object() : _run.campaignSubsystem->Object();
    for (const auto* marker : road.GetComponentsInChildren<CrestlineSystem::CrashMarker>(true)) _warnings.push_back(marker->Object().Position().x);
}

bool ScriptedDriver::IsWarned() const {
    constexpr float sight = 12;
    const float x = _van.GetPosition().x;
    return std::ranges::any_of(_warnings, [x](float warning) { return warning > x - 1 && warning < x + sight; });
}

void ScriptedDriver::Drive() {
    if (Time().Scaled() < _nextLook) return;
    _nextLook = Time().Scaled() + PauseBetweenLooks(_style);
    if (_style == DrivingStyle::HoldsGas) return press(true, false);
    // The exchange puts one more look between deciding and pressing: what a human decides at one
    // look waits in _pending at the next and is pressed at the third, 2 * 0.15 = 0.3 s later.
    const auto decided = _style == DrivingStyle::Human ? std::exchange(_pending, _decision) : _decision;
    press(decided == Pedal::Gas, decided == Pedal::Brake);
    _decision = _style == DrivingStyle::Learner ? DriveAsLearned() : _style == DrivingStyle::Hasty ? DriveHastily() : Decide();
    constexpr int slipsOnceIn = 12;
    if (_style == DrivingStyle::Clumsy && _random.Integer(slipsOnceIn) == 0) _decision = static_cast<Pedal>(_random.Integer(3));
}

ScriptedDriver::Pedal ScriptedDriver::DriveHastily() const {
    constexpr float tipsOver = 25;
    // In the air the gas lifts the nose, so he lets go at 25 degrees, before it carries the van
    // over.
    return _van.IsGrounded() || WrapAngle(_van.Object().Angle()) < tipsOver ? Pedal::Gas : Pedal::None;
}

ScriptedDriver::Pedal ScriptedDriver::DriveAsLearned() const {
    constexpr float slowest = 6.5f, noseDown = -10, nearest = 1.5f, farthest = 6, step = 0.5f, sharp = 0.45f;
    const auto place = _van.GetPosition().XY();
    const RoadAhead road(place);
    if (road.IsEmpty()) return Pedal::Gas;
    if (!_van.IsGrounded()) return WrapAngle(_van.Object().Angle()) < noseDown ? Pedal::Gas : Pedal::None;
    if (_van.GetVelocity().x < slowest) return Pedal::Gas;
    for (float x = place.x + nearest; x < place.x + farthest; x += step) {
        const float before = road.HeightAt(x) - road.HeightAt(x - nearest), behind = road.HeightAt(x + nearest) - road.HeightAt(x);
        // Compares the rise over 1.5 units before x with that over the 1.5 after it; a bend of
        // more than 0.675 makes him lift his foot. A climb of 0.5 followed by a fall of 0.3 gives
        // 0.8 and counts, an even slope gives 0 however steep it is.
        if (before - behind > sharp * nearest) return Pedal::None;
    }
    return Pedal::Gas;
}

ScriptedDriver::Pedal ScriptedDriver::Decide() {
    constexpr float leap = 8;
    const float x = _van.GetPosition().x;
    // Setting _farthest behind the van makes the progress check below succeed at this very look,
    // which also restarts the clock for being stuck.
    if (x < _lastX - leap) _farthest = _runUpUntil = x - 1;  // put back onto the road: what came before is forgotten
    _lastX = x;
    constexpr float lookAgainAfter = 30;  // an endless road grows
    if (x > _warningsSeenFrom + lookAgainAfter) {
        _warningsSeenFrom = x;
        LookForWarnings();
    }
    if (x > _farthest + 0.5f) {
        _farthest = x;
        _lastProgress = Time().Scaled();
    }
    const RoadAhead road(_van.GetPosition().XY());
    if (road.IsEmpty()) return Pedal::Gas;
    if (!_van.IsGrounded()) return Fly(road);
    _looksInAir = 0;
    _flipStart.reset();
    constexpr float mostMisjudged = 12;
    // Drawn anew at each look on the ground, so the last value before the take-off holds for the
    // whole leap.
    if (_style == DrivingStyle::Human) _misjudged = _random.Number(-mostMisjudged, mostMisjudged);
    return Roll(road);
}

ScriptedDriver::Pedal ScriptedDriver::Roll(const RoadAhead& road) {
    // Stuck, or waited long enough: on with it; then back, farther each time, and once more with a run-up.
    constexpr double patience = 4, forwards = 2, backwards = 2;
    constexpr float stillClimbing = 1;
    const double stuckFor = Time().Scaled() - _lastProgress;
    const double back = backwards * (1 + _setbacks % 3);
    // With no setback yet: normal driving for 4 s without progress, gas until 6 s, brake until 8
    // s, then a run-up under full gas to 4 units past the farthest point. The next rounds go back
    // for 4 and 6 s, then for 2 again.
    if (stuckFor > patience + forwards + back) {
        ++_setbacks;
        _lastProgress = Time().Scaled();
        _runUpUntil = _farthest + 4;
    } else if (stuckFor > patience + forwards && _van.GetVelocity().x < stillClimbing) {
        return Pedal::Brake;
    }
    if (stuckFor > patience || _van.GetPosition().x < _runUpUntil) return Pedal::Gas;

    constexpr float slack = 0.4f, hardBrakeFrom = 1.2f;
    constexpr float warnedSpeed = 6;
    const float speed = _van.GetVelocity().x, wish = std::min(ChooseSpeed(road), IsWarned() ? warnedSpeed : fullSpeed);
    // The gap between the two limits keeps the pedals from alternating: for a wish of 6 he gives
    // gas below 5.6, brakes above 7.2 and rolls in between.
    if (speed < wish - slack) return Pedal::Gas;
    return speed > wish + hardBrakeFrom ? Pedal::Brake : Pedal::None;
}

/// The first that ends in no wall and no hard landing; else the softest landing.
float ScriptedDriver::ChooseSpeed(const RoadAhead& road) const {
    constexpr float timidShare = 0.75f;  // of what his van can
    constexpr float tooSlow = 3;  // where this ends in a hole, a timid driver takes heart
    constexpr float bearable = 11, wheelSize = 0.49f, reached = 0.9f;
    // A motorSpeed of 2000 degrees a second gives 34.9 * 0.49 = 17.1 units a second, of which 15.4
    // count as reached.
    const float topSpeed = reached * _van.motor.motorSpeed * DegreesToRadians * wheelSize;
    const std::array fast{fullSpeed, 10.0f, 8.5f, 7.0f, 5.5f, 4.0f, 2.5f, 0.0f}, slow{timidShare * topSpeed / reached, 7.0f, 8.5f, 10.0f, fullSpeed, 4.0f, 2.5f, 0.0f};
    float best = fullSpeed, bestImpact = 1000;
    const auto forecastAt = [&](float speed) { return road.Drive(_van.GetVelocity(), speed, topSpeed); };
    const bool isSlow = _style == DrivingStyle::Timid && !road.Drive({tooSlow, 0}, tooSlow, topSpeed).isStopped;
    for (const float speed : isSlow ? slow : fast) {
        const auto forecast = forecastAt(speed);
        // Ties go to the speed tried first. If every speed ends at a wall, `best` is still
        // fullSpeed.
        if (forecast.isStopped || forecast.impact >= bestImpact) continue;
        best = speed;
        bestImpact = forecast.impact;
        if (bestImpact < bearable) break;
    }
    return best;
}

/// The brake turns the nose down. Each new press turns the van on, so the pedal is pumped until the rest comes by itself.
ScriptedDriver::Pedal ScriptedDriver::Fly(const RoadAhead& road) {
    constexpr float enoughTime = 1.8f, enoughTurn = 290;
    constexpr int rhythm = 4;  // three looks down, one up
    // Asked at the first look in the air only, so a flip is begun right after the take-off or not
    // at all.
    if (++_looksInAir == 1 && _style == DrivingStyle::Flips && road.SecondsToLanding(_van.GetVelocity()) > enoughTime) _flipStart = _van.Body().Rotation();
    if (!_flipStart || std::abs(_van.Body().Rotation() - *_flipStart) > enoughTurn) return Steer(road);
    return _looksInAir % rhythm == 0 ? Pedal::None : Pedal::Brake;
}

/// Lands as steep as the ground is there.
ScriptedDriver::Pedal ScriptedDriver::Steer(const RoadAhead& road) const {
    const bool isHuman = _style == DrivingStyle::Human;
    const float slack = _style == DrivingStyle::Clumsy || isHuman ? 12 : 5, foreseen = isHuman ? humanDelay : 2 * lookEvery;
    const auto velocity = _van.GetVelocity();
    const float slope = std::atan(road.SlopeAt(_van.GetPosition().x + velocity.x * road.SecondsToLanding(velocity))) * RadiansToDegrees;
    const float coming = WrapAngle(_van.Object().Angle() + foreseen * _van.Body().AngularVelocity());
    // With a slope of 27 degrees, the van at 10 and turning by 20 a second, 0.2 s ahead it lies at
    // 14; 13 are missing, more than the slack of 5, so gas.
    const float missing = std::clamp(slope, -35.0f, 35.0f) - coming + _misjudged;
    return missing > slack ? Pedal::Gas : missing < -slack ? Pedal::Brake : Pedal::None;
}

}  // namespace Larkspur::Tools
