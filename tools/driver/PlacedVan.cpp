/*
 * Starts a run in a main loop of its own and puts the van where a trial wants it. The run gets on
 * only as the loop is stepped, so starting and reviving both step until their result is there.
 */
#include "tools/driver/PlacedVan.h"

#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::Tools {

using namespace Engine;

PlacedVan::PlacedVan(CrestlineSystem::TestDrive& testDrive) {
    Randomness() = Random(1);
    _loop.Add<PhysicsWorld>();
    _loop.scenes.Create("Driver");
    const auto start = testDrive.Start();
    while (!start.IsDone()) Step();
    _run = start.GetResult();
    _run->Events().onEnterFailZone().Subscribe(*_run, [this] { _hasFallen = true; });
}

void PlacedVan::PlaceAt(float x) {
    Press(false, false);
    _run->Actions().Restart();
    // The ray looks for the road from a height of 100 down; the van is set 1 above it.
    const auto ground = PhysicsWorld::Current().CastRay({x, 100}, {0, -1}, PhysicsWorld::Unlimited, LayerMask({"Road"}));
    const auto revival = _run->Actions().ReviveVehicle({x, ground.point.y + 1, 0}, 0);
    while (!revival.IsDone()) Step();
    for (float time = 0; time < 1; time += tick) Step();
    // Cleared last, so that a fall before or during the second of settling is not counted.
    _hasFallen = false;
}

void PlacedVan::Press(bool gas, bool brake) const {
    gas ? _run->Actions().Accelerate() : _run->Actions().StopAcceleration();
    brake ? _run->Actions().Brake() : _run->Actions().StopBrake();
}

}  // namespace Larkspur::Tools
