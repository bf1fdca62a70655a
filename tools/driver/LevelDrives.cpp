/*
 * Connects the level design to DriveCourse: it picks levels by name, estimates the parts a player
 * has there, drives with the level's stack and time limit, and rates the result. FindLevels
 * supplies level and parts, DriveLevel makes a DriveResult of them, and Series::Add sums such
 * results up by way of StarsOf.
 */
#include "tools/driver/LevelDrives.h"

#include <set>

#include "Presentation/GameDesign/GameDesignStartupConfig.h"

namespace Larkspur::Tools {

using Core::LevelData;

const Shared::StackData& StackOf(const LevelData& level) {
    const auto* stack = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->stackConfig.GetStackByID(level.StackID);
    if (!stack) throw std::invalid_argument("there is no stack \"" + level.StackID + "\"");
    return *stack;
}

// Reads the digits up to the dash: "2-4" gives 2. An ID that does not begin with a number throws.
int ChapterOf(const LevelData& level) { return std::stoi(level.ID); }

std::vector<UsualLevel> FindLevels(const std::vector<std::string>& names) {
    std::vector<UsualLevel> found;
    std::set<std::string> unknown(names.begin(), names.end());
    float index = 0;
    for (const auto& chapter : Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->levelConfig.Chapters) {
        for (const auto& level : chapter.Levels) {
            // The index also counts levels that are not wanted, so the parts do not depend on the
            // names asked for. The first level gives 1, index 10 gives 7 and index 39 gives 13.
            const int parts = static_cast<int>(std::lround(1 + 12 * std::sqrt(index++ / 39)));
            bool isWanted = names.empty();
            for (const auto& name : {level.ID, level.MapID, std::to_string(ChapterOf(level))}) {
                isWanted = isWanted || std::ranges::find(names, name) != names.end();
                // Whatever is left after all levels matched nothing, and a misspelt name throws
                // instead of being passed over.
                unknown.erase(name);
            }
            if (isWanted) found.push_back({level, parts});
        }
    }
    if (!unknown.empty()) throw std::invalid_argument("there is no level, chapter or course " + *unknown.begin());
    return found;
}

int PartLevelOf(int playersLevel) {
    return Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->carPartsConfig.GetEngineData(playersLevel).Speed;
}

int FewerParts(int parts, int playersLevels) {
    const auto& levels = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->carPartsConfig.EngineDatas;
    const auto nearest = std::ranges::min_element(levels, {}, [parts](const Core::EngineData& level) { return std::abs(level.Speed - parts); });
    // With Speeds of 1, 4, 7 and 10, parts of 8 are nearest to 7, and two levels fewer give 1.
    // Only the lower end is held, so playersLevels must not be negative.
    return levels[static_cast<std::size_t>(std::max<std::ptrdiff_t>(nearest - levels.begin() - playersLevels, 0))].Speed;
}

DriveResult DriveLevel(const LevelData& level, int partLevel, DriveOptions options) {
    CrestlineSystem::TestDrive drive;
    drive.course = level.MapID;
    drive.partLevel = partLevel;
    drive.stack = StackOf(level);
    // Replaces whatever limit the caller set; the options are a copy, so his own stay as they are.
    options.longest = static_cast<float>(level.TimeLimit);
    return DriveCourse(drive, options);
}

int StarsOf(const LevelData& level, const DriveResult& result) {
    float time = result.time;
    int byTime = 3;
    for (const float star : {level.Star1Time, level.Star2Time, level.Star3Time}) {
        // The star times are slices that follow each other. With 40, 10 and 10, a time of 45 uses
        // up the first only and leaves two stars; exactly 40 does so too.
        time -= star;
        byTime -= time >= 0;
    }
    const int count = static_cast<int>(StackOf(level).packages.size());
    const int byParcels = result.parcels == count ? 3 : result.parcels >= count - 2 ? 2 : 1;
    return std::min(std::max(byTime, 1), byParcels);
}

void Series::Add(const LevelData& level, const DriveResult& drive) {
    ++drives;
    // Parcels are counted before the check below, so drives that never arrive add their losses as
    // well.
    lostParcels += static_cast<int>(StackOf(level).packages.size()) - drive.parcels;
    if (!drive.IsFinished() || drive.time > static_cast<float>(level.TimeLimit)) return;
    ++arrived;
    threeStars += StarsOf(level, drive) == 3;
    flips += drive.flips;
    time += drive.time;
    slowest = std::max(slowest, drive.time);
    fastest = std::min(fastest, drive.time);
}

void Series::Add(const Series& other) {
    // Summing the counts weighs drives, not levels: 3 of 4 and 1 of 1 make 80 percent.
    drives += other.drives;
    arrived += other.arrived;
    threeStars += other.threeStars;
    lostParcels += other.lostParcels;
    flips += other.flips;
}

}  // namespace Larkspur::Tools
