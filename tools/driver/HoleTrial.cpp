#include "tools/driver/HoleTrial.h"

#include <cstdio>

#include "CrestlineSystem/Vehicle/VehicleWheels.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Shared/Course/CourseFile.h"

namespace Larkspur::Tools {
namespace {

using namespace Engine;

constexpr float tick = 0.02f;  // a frame

class Trial {
public:
    Trial(MainLoop& loop, CrestlineSystem::CrestlineFacade& run) : _loop(loop), _run(run), _van(run.vehicleSubsystem->Vehicle()) {
        run.Events().onEnterFailZone().Subscribe(run, [this] { _hasFallen = true; });
    }

    /// Whether a van that comes to the hole so fast hangs there whatever the driver does.
    bool IsStuckAfter(Shared::FailZoneData hole, float speed) {
        constexpr float runUp = 6.5f, longestApproach = 16, beyond = 3;
        const float from = hole.position.x - hole.width / 2, to = hole.position.x + hole.width / 2;
        PlaceAt(from - runUp);
        _hasFallen = false;
        const auto isOver = [&] { return _hasFallen || X() > to + beyond; };
        float still = 0;
        for (float time = 0; time < longestApproach && still < 1.2f && !isOver(); time += tick) {
            const float now = _van.GetVelocity().x;
            Press(now < speed, now > speed + 0.4f);
            _loop.Step(tick);
            still = time > 2 && _van.GetVelocity().Length() < 0.1f ? still + tick : 0;
        }
        // Forwards, backwards, and by rocking.
        constexpr float freed = 2.5f;
        const float stand = X();
        const auto isFree = [&] { return isOver() || X() < stand - freed || X() > stand + freed; };
        for (const float press : {3.0f, -3.0f, 3.0f, -3.0f, 0.7f, -0.7f, 0.7f, -0.7f, 0.7f, -0.7f, 2.0f, -4.0f}) {
            for (float time = 0; time < std::abs(press) && !isFree(); time += tick) {
                Press(press > 0, press < 0);
                _loop.Step(tick);
            }
        }
        Press(false, false);
        return !isFree();
    }

    Vector2 Place() const { return _van.GetPosition().XY(); }
    float Tilt() const { return _van.Object().Angle(); }

private:
    float X() const { return _van.GetPosition().x; }
    void Press(bool gas, bool brake) const {
        if (gas) _run.Actions().Accelerate();
        else _run.Actions().StopAcceleration();
        if (brake) _run.Actions().Brake();
        else _run.Actions().StopBrake();
    }
    void PlaceAt(float x) {
        _run.Actions().Restart();
        const auto ground = PhysicsWorld::Current().CastRay({x, 100}, {0, -1}, PhysicsWorld::Unlimited, LayerMask({"Road"}));
        const auto revival = _run.Actions().ReviveVehicle({x, ground.point.y + 1, 0}, 0);
        while (!revival.IsDone()) _loop.Step(tick);
        for (float time = 0; time < 1; time += tick) _loop.Step(tick);
    }

    MainLoop& _loop;
    CrestlineSystem::CrestlineFacade& _run;
    CrestlineSystem::Vehicle& _van;
    bool _hasFallen = false;
};

}  // namespace

HoleTrialResult TryHoles(CrestlineSystem::TestDrive& testDrive) {
    constexpr float slowest = 0.5f, fastest = 7, step = 0.5f;
    Randomness() = Random(1);
    MainLoop loop;
    loop.Add<PhysicsWorld>();
    loop.scenes.Create("Driver");
    const auto start = testDrive.Start();
    while (!start.IsDone()) loop.Step(tick);
    Trial trial(loop, *start.GetResult());

    HoleTrialResult result;
    const auto course = Shared::LoadCourse(testDrive.course);
    for (const auto& obstacle : course->obstaclesData) {
        const auto* hole = dynamic_cast<const Shared::FailZoneData*>(obstacle.get());
        if (!hole) continue;
        ++result.holes;
        const int before = result.stuck;
        for (float speed = slowest; speed <= fastest; speed += step) {
            ++result.approaches;
            if (!trial.IsStuckAfter(*hole, speed)) continue;
            ++result.stuck;
            std::printf("%-20s hole from %5.1f to %5.1f, at a speed of %3.1f: stuck at %5.1f, tilted by %3.0f\n", testDrive.course.c_str(),
                        hole->position.x - hole->width / 2, hole->position.x + hole->width / 2, speed, trial.Place().x, trial.Tilt());
            std::fflush(stdout);
        }
        result.holesWithStuck += result.stuck > before;
    }
    return result;
}

}  // namespace Larkspur::Tools
