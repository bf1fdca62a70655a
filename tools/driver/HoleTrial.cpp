/*
 * Tests whether a van can get stuck in the holes of a course. TryHoles takes one van to each hole
 * at a range of speeds, and IsStuckAfter plays a single approach in two phases: it drives until
 * the van is through, has fallen or stands still, and then works the pedals to get it free. An
 * attempt counts as stuck only if both phases fail.
 */
#include "tools/driver/HoleTrial.h"

#include <cstdio>

#include "Shared/Course/CourseFile.h"
#include "tools/driver/PlacedVan.h"

namespace Larkspur::Tools {
namespace {

/// Whether a van that comes to the hole so fast hangs there whatever the driver does.
bool IsStuckAfter(PlacedVan& van, Shared::FailZoneData hole, float speed) {
    constexpr float runUp = 6.5f, longestApproach = 16, beyond = 3;
    const float from = hole.position.x - hole.width / 2, to = hole.position.x + hole.width / 2;
    van.PlaceAt(from - runUp);
    const auto isOver = [&] { return van.HasFallen() || van.X() > to + beyond; };
    float still = 0;
    for (float time = 0; time < longestApproach && still < 1.2f && !isOver(); time += van.tick) {
        const float now = van.Vehicle().GetVelocity().x;
        // Between the speed and 0.4 above it neither pedal is pressed, so the van does not switch
        // between gas and brake all the time.
        van.Press(now < speed, now > speed + 0.4f);
        van.Step();
        // The first two seconds do not count, because the van is still setting off. Any movement
        // starts the count again.
        still = time > 2 && van.Vehicle().GetVelocity().Length() < 0.1f ? still + van.tick : 0;
    }
    // Forwards, backwards, and by rocking.
    constexpr float freed = 2.5f;
    // Freedom is measured from here: more than 2.5 to either side will do, as will falling or
    // getting across. After an approach that got through, isFree holds at once and no pedal is
    // tried.
    const float stand = van.X();
    const auto isFree = [&] { return isOver() || van.X() < stand - freed || van.X() > stand + freed; };
    // Seconds on a pedal, gas when positive and brake when negative.
    for (const float press : {3.0f, -3.0f, 3.0f, -3.0f, 0.7f, -0.7f, 0.7f, -0.7f, 0.7f, -0.7f, 2.0f, -4.0f}) {
        for (float time = 0; time < std::abs(press) && !isFree(); time += van.tick) {
            van.Press(press > 0, press < 0);
            van.Step();
        }
    }
    return !isFree();
}

}  // namespace

HoleTrialResult TryHoles(CrestlineSystem::TestDrive& testDrive) {
    constexpr float slowest = 0.5f, fastest = 7, step = 0.5f;
    PlacedVan van(testDrive);
    HoleTrialResult result;
    const auto course = Shared::LoadCourse(testDrive.course);
    for (const auto& obstacle : course->obstaclesData) {
        const auto* hole = dynamic_cast<const Shared::FailZoneData*>(obstacle.get());
        if (!hole) continue;
        ++result.holes;
        const int before = result.stuck;
        // Makes 14 approaches to a hole. Halves are exact as floats, so 7 itself is included.
        for (float speed = slowest; speed <= fastest; speed += step) {
            ++result.approaches;
            if (!IsStuckAfter(van, *hole, speed)) continue;
            ++result.stuck;
            std::printf("%-20s hole from %5.1f to %5.1f, at a speed of %3.1f: stuck at %5.1f, tilted by %3.0f\n", testDrive.course.c_str(),
                        hole->position.x - hole->width / 2, hole->position.x + hole->width / 2, speed, van.X(), van.Vehicle().Object().Angle());
            std::fflush(stdout);
        }
        result.holesWithStuck += result.stuck > before;
    }
    return result;
}

}  // namespace Larkspur::Tools
