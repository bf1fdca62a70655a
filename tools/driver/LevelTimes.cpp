#include <cstdio>
#include <fstream>
#include <regex>

#include "Engine/Assets/Files.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "tools/driver/CourseDrive.h"

namespace Larkspur::Tools {
namespace {

using Core::LevelData;

/// Of 25: what a player's parts are worth when he comes to a level, as docs/economy.md expects it.
int UsualPartLevel(int levelIndex) { return 1 + levelIndex * 14 / 39; }

DriveResult DriveLevel(const LevelData& level, int partLevel) {
    const auto& design = *Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design");
    CrestlineSystem::TestDrive drive;
    drive.course = level.MapID;
    drive.partLevel = partLevel;
    if (const auto* stack = design.stackConfig.GetStackByID(level.StackID)) drive.stack = *stack;
    return DriveCourse(drive, DrivingStyle::Careful, 1);
}

int StarsAfter(const LevelData& level, float time) {
    return (time < level.Star1Time) + (time < level.Star1Time + level.Star2Time) + (time < level.Star1Time + level.Star2Time + level.Star3Time);
}

/// The scripted driver never hesitates. A good player needs a little longer and keeps three stars, a careful one keeps one. The first
/// levels give everybody time; from level 20 on, the first parts are good for one star at most.
void TimeStars(LevelData& level, float usualTime, float timeWithFirstParts) {
    const bool isStrict = level.LevelNumber() >= 20;
    const float most = isStrict ? std::floor(timeWithFirstParts - 0.5f) : std::ceil(usualTime * 1.5f);  // for two stars
    const float two = std::min(std::ceil(usualTime * 1.5f), most);
    const float three = std::min(std::ceil(usualTime * (isStrict ? 1.1f : 1.2f)), two - 1);
    const float one = std::ceil(usualTime * 2.1f);
    level.Star1Time = three;
    level.Star2Time = two - three;
    level.Star3Time = one - two;
    level.TimeLimit = static_cast<int>(one);
}

/// The file is written by hand: only the star times of this level's line change.
void WriteStars(std::string& file, const LevelData& level) {
    const auto start = file.find("\"ID\": \"" + level.ID + "\"");
    const auto end = file.find('}', start);
    auto line = file.substr(start, end - start);
    line = std::regex_replace(line, std::regex(", \"(TimeLimit|Star[123]Time)\": [0-9.]+"), "");
    line.erase(line.find_last_not_of(' ') + 1);
    line += Engine::Format(", \"TimeLimit\": {0}, \"Star1Time\": {1}, \"Star2Time\": {2}, \"Star3Time\": {3} ", level.TimeLimit, level.Star1Time,
                           level.Star2Time, level.Star3Time);
    file.replace(start, end - start, line);
}

}  // namespace

void TimeLevels(bool writesStars) {
    const auto path = Engine::AssetFolder() / "design/level.json";
    auto file = Engine::ReadFile(path);
    auto& levels = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->levelConfig;
    std::printf("%-5s %-20s %6s %5s %6s %5s %5s %7s  %-14s %s\n", "level", "course", "length", "parts", "time", "stars", "air", "parcels", "first parts",
                "needs for two stars");
    for (int index = 0; index < levels.LevelsCount(); ++index) {
        auto& level = *levels.GetLevelByIndex(index);
        const auto usual = DriveLevel(level, UsualPartLevel(index)), first = DriveLevel(level, 1);
        if (writesStars) {
            TimeStars(level, usual.time, first.time);
            WriteStars(file, level);
        }
        int needed = 1;
        while (needed < 25 && StarsAfter(level, DriveLevel(level, needed).time) < 2) needed += 3;
        std::printf("%-5s %-20s %6.0f %5d %6.1f %5d %5.1f %4d/%-2zu  %4.1f, %d stars  %d%s\n", level.ID.c_str(), level.MapID.c_str(), usual.distance,
                    UsualPartLevel(index), usual.time, StarsAfter(level, usual.time), usual.airTime, usual.parcels,
                    Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->stackConfig.GetStackByID(level.StackID)->packages.size(),
                    first.time, StarsAfter(level, first.time), needed, usual.IsFinished() ? "" : "  NOT FINISHED");
    }
    if (writesStars && !(std::ofstream(path) << file).flush()) throw Engine::DataError(path.string(), "", "cannot be written");
}

}  // namespace Larkspur::Tools
