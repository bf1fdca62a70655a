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

/// What else a drive is for.
struct DriveExtras {
    std::string recording;     // a file for its sound, with the music
    std::string onlyGroup;     // of the mixer: nothing else is heard
    bool usesBoosters = false;  // one after the other
};

/// Through the real game, faster than real time. One seed always gives the same drive.
DriveResult DriveCourse(CrestlineSystem::TestDrive& testDrive, DrivingStyle style, std::uint64_t seed, const DriveExtras& extras = {});

/// Drives every level with the parts that a player usually has there, and prints one table. When asked, writes the star times that follow
/// into assets/design/level.json.
void TimeLevels(bool writesStars);

}  // namespace Larkspur::Tools
