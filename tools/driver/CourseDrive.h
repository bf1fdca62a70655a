#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Core/GameDesign/LevelConfig.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "tools/driver/ScriptedDriver.h"

namespace Larkspur::Tools {

/// How a scripted drive went.
struct DriveResult {
    const char* end = "out of time";
    float distance = 0, time = 0, airTime = 0, topSpeed = 0;
    int parcels = 0, flips = 0;
    float longestLull = 0;  // seconds in which the van only rolled along
    float firstEvent = 0;   // so long it did at the start
    float latestSight = 0;  // of all longer jumps: for how long, at the least, one saw the place before the van landed there
    bool IsFinished() const { return std::string_view(end) == "finished"; }
};

/// A booster that is fired as soon as the van comes to a place.
struct BoosterShot {
    Shared::BoosterType booster = Shared::BoosterType::TurboBoost;
    float x = 0;
};

struct DriveOptions {
    DrivingStyle style = DrivingStyle::Careful;
    std::uint64_t seed = 1;    // one seed always gives the same drive; each sets off at another moment, so that what swings stands elsewhere
    std::string recording;     // a file for its sound, with the music
    std::string onlyGroup;     // of the mixer: nothing else is heard
    bool usesBoosters = false;  // one after the other
    std::optional<BoosterShot> shot;
    float longest = 180;       // seconds; then the time is up
    std::array<int, 4> partsAhead{};  // by how many of the 25 levels engine, handling, springs and tyres are better than the drive's other parts
    bool isTold = false;       // prints where the van flew, landed and lost parcels
};

/// Through the real game, faster than real time.
DriveResult DriveCourse(CrestlineSystem::TestDrive& testDrive, const DriveOptions& options);

}  // namespace Larkspur::Tools
