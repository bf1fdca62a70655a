#pragma once
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "tools/driver/ScriptedDriver.h"

namespace Larkspur::Tools {

/// How a scripted drive went.
struct DriveResult {
    const char* end = "out of time";
    float distance = 0, time = 0, airTime = 0, topSpeed = 0;
    int parcels = 0, flips = 0;
    bool IsFinished() const { return std::string_view(end) == "finished"; }
};

/// Through the real game, faster than real time. One seed always gives the same drive. A recording is a file for its sound.
DriveResult DriveCourse(CrestlineSystem::TestDrive& testDrive, DrivingStyle style, std::uint64_t seed, const std::string& recording = {});

/// Drives every level with the parts that a player usually has there, and prints one table. When asked, writes the star times that follow
/// into assets/design/level.json.
void TimeLevels(bool writesStars);

}  // namespace Larkspur::Tools
