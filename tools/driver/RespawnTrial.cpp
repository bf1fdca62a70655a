/*
 * Checks that a van revived at a respawn point gets over the next hole. Each pair of level and
 * reviver is one job with its own PlacedVan; it tries every approach of the course three times and
 * returns how often the van failed at each. The printing afterwards finds the approaches again, so
 * both passes rely on FindApproaches giving the same order for the same course.
 */
#include "tools/driver/RespawnTrial.h"

#include <cstdio>

#include "Shared/Course/CourseFile.h"
#include "tools/driver/AtOnce.h"
#include "tools/driver/LevelDrives.h"
#include "tools/driver/PlacedVan.h"

namespace Larkspur::Tools {
namespace {

/// A driver and his van.
struct Reviver {
    const char* name;
    enum class Parts { First, Usual, Best } parts;
    DrivingStyle style = DrivingStyle::Careful;
    // At 0 he never does, since no place is both past the hole's edge and before it.
    float rolls = 0;  // so far before the hole he lifts his foot
};
constexpr std::array<Reviver, 4> revivers{{{"with the first parts", Reviver::Parts::First},
                                           {"with the usual parts", Reviver::Parts::Usual},
                                           {"with the best parts", Reviver::Parts::Best},
                                           {"with any parts, for those who lift their foot too early", Reviver::Parts::Best, DrivingStyle::Learner, 3}}};

/// A respawn point and the hole behind it.
struct Approach {
    float start = 0, from = 0, to = 0;
};
// Pairs each respawn point with the nearest hole that begins less than 30 beyond it; points
// without one are left out. From 100, holes beginning at 110 and 125 give the one at 110, and a
// single one at 131 gives nothing.
std::vector<Approach> FindApproaches(const std::string& courseName) {
    constexpr float longestRunUp = 30;  // farther on every van is as fast as it gets
    const auto course = Shared::LoadCourse(courseName);
    std::vector<Approach> approaches;
    for (const auto& point : course->respawnPoints) {
        // The end of the run-up serves as the nearest edge so far, and the hole's end stays 0
        // until one is found.
        Approach next{point.x, point.x + longestRunUp};
        for (const auto& obstacle : course->obstaclesData) {
            const auto* hole = dynamic_cast<const Shared::FailZoneData*>(obstacle.get());
            const float from = hole ? hole->position.x - hole->width / 2 : 0;
            if (from > point.x && from < next.from) next = {point.x, from, from + hole->width};
        }
        if (next.to > 0) approaches.push_back(next);
    }
    return approaches;
}

/// Each round he looks at other moments, and what swings stands elsewhere.
bool Arrives(PlacedVan& van, const Approach& approach, const Reviver& reviver, int round) {
    constexpr float longest = 40, beyond = 4.5f, slow = 2, between = 0.14f;
    van.PlaceAt(approach.start);
    van.Press(true, false);
    // Gas is held for 0, 0.14 or 0.28 seconds before the driver takes over.
    for (float time = 0; time < between * static_cast<float>(round); time += van.tick) van.Step();
    ScriptedDriver driver(van.Run(), reviver.style);
    // A van that hangs runs out of its 40 seconds and counts as failed, like one that falls.
    for (float time = 0; time < longest && !van.HasFallen(); time += van.tick) {
        const float x = van.X();
        if (x > approach.to + beyond) return true;
        // At a speed of 2 or less he drives on, or the van could come to a stand before the hole.
        if (x > approach.from - reviver.rolls && x < approach.from && van.Vehicle().GetVelocity().x > slow) van.Press(false, false);
        else driver.Drive();
        van.Step();
    }
    return false;
}

}  // namespace

bool TryRespawns(const std::vector<std::string>& names, int atOnce) {
    constexpr std::size_t mostPoints = 16;
    constexpr int rounds = 3, bestParts = 25;
    auto levels = FindLevels(names);
    if (names.empty()) {
        for (const auto& course : Shared::CourseNames()) {
            if (course.starts_with("late-")) levels.push_back({{.ID = "week", .MapID = course, .StackID = "five"}, bestParts});  // which every van has so far out
        }
    }
    // Revivers change fastest: job 6 is the third reviver on the second level.
    const auto levelOf = [&](std::size_t job) -> const UsualLevel& { return levels[job / revivers.size()]; };
    const auto reviverOf = [](std::size_t job) -> const Reviver& { return revivers[job % revivers.size()]; };
    const auto falls = DoAtOnce(static_cast<int>(levels.size() * revivers.size()), atOnce, [&](int job) {
        const auto& [level, usualParts] = levelOf(static_cast<std::size_t>(job));
        const auto& reviver = reviverOf(static_cast<std::size_t>(job));
        // Where the usual parts are already the best, the first reviver gets those too.
        const bool hasFirstParts = reviver.parts == Reviver::Parts::First && usualParts < bestParts;
        CrestlineSystem::TestDrive drive;
        drive.course = level.MapID;
        drive.stack = StackOf(level);
        drive.partLevel = hasFirstParts ? 1 : reviver.parts == Reviver::Parts::Usual ? usualParts : bestParts;
        PlacedVan van(drive);
        if (hasFirstParts && level.LevelNumber() > 1) van.Vehicle().SetEngineUpgradeLevel(1 + freeEngine);
        std::array<int, mostPoints> count{};
        for (std::size_t index = 0; const auto& approach : FindApproaches(level.MapID)) {
            // A seventeenth approach makes at() throw instead of writing past the array.
            for (int round = 0; round < rounds; ++round) count.at(index) += !Arrives(van, approach, reviver, round);
            ++index;
        }
        return count;
    });
    bool isFair = true;
    for (std::size_t job = 0; job < falls.size(); ++job) {
        const auto& level = levelOf(job).level;
        for (std::size_t index = 0; const auto& approach : FindApproaches(level.MapID)) {
            // The index moves on before the skip below, or later counts would go to the wrong
            // approach.
            const int count = falls[job][index++];
            if (count == 0) continue;
            isFair = false;
            std::printf("%s %s: %d of %d revives at %.1f do not get over the hole at %.1f %s\n", level.ID.c_str(), level.MapID.c_str(), count, rounds, approach.start,
                        approach.from, reviverOf(job).name);
        }
    }
    return isFair;
}

}  // namespace Larkspur::Tools
