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
int UsualPartLevel(int levelIndex) { return static_cast<int>(std::lround(1 + 12 * std::sqrt(static_cast<float>(levelIndex) / 39))); }

const Shared::StackData& StackOf(const LevelData& level) {
    const auto* stack = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->stackConfig.GetStackByID(level.StackID);
    if (!stack) throw std::invalid_argument("there is no stack \"" + level.StackID + "\"");
    return *stack;
}

DriveResult DriveLevel(const LevelData& level, int partLevel, DrivingStyle style = DrivingStyle::Careful, std::uint64_t seed = 1) {
    CrestlineSystem::TestDrive drive;
    drive.course = level.MapID;
    drive.partLevel = partLevel;
    drive.stack = StackOf(level);
    return DriveCourse(drive, {.style = style, .seed = seed});
}

constexpr int firstStrictLevel = 20;

/// Several drives of one kind.
struct Series {
    int drives = 0, finished = 0, parcels = 0, flips = 0;
    float time = 0, slowest = 0, fastest = 1000;  // of those that finished
    float AverageTime() const { return finished > 0 ? time / static_cast<float>(finished) : 0; }
    float AverageParcels() const { return finished > 0 ? static_cast<float>(parcels) / static_cast<float>(finished) : 0; }
};

Series DriveOften(const LevelData& level, int partLevel, DrivingStyle style, int drives) {
    Series series{.drives = drives};
    for (int drive = 1; drive <= drives; ++drive) {
        const auto result = DriveLevel(level, partLevel, style, static_cast<std::uint64_t>(drive));
        if (!result.IsFinished()) continue;
        ++series.finished;
        series.parcels += result.parcels;
        series.flips += result.flips;
        series.time += result.time;
        series.slowest = std::max(series.slowest, result.time);
        series.fastest = std::min(series.fastest, result.time);
    }
    return series;
}

int StarsAfter(const LevelData& level, float time) {
    return (time < level.Star1Time) + (time < level.Star1Time + level.Star2Time) + (time < level.Star1Time + level.Star2Time + level.Star3Time);
}

/// The scripted driver never hesitates: a good player needs a little longer and keeps three stars. One who takes his time keeps one. From
/// level 20 on, the first parts are good for one star at most.
void TimeStars(LevelData& level, const Series& careful, const Series& timid, const Series& withFirstParts) {
    const bool isStrict = level.LevelNumber() >= firstStrictLevel;
    const float one = std::ceil(std::max(timid.slowest * 1.2f, careful.AverageTime() * 1.8f));
    float three = std::ceil(careful.AverageTime() * (isStrict ? 1.12f : 1.2f));
    float two = std::round((three + one) / 2);
    if (isStrict) {
        two = std::min(two, std::floor(withFirstParts.fastest - 0.5f));
        constexpr float shareOfThree = 0.6f;  // of what lies between a usual van and the first
        three = std::min(three, std::floor(Engine::Lerp(careful.AverageTime(), two, shareOfThree) + 0.5f));
    }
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

bool TimeLevels(const std::vector<std::string>& courses, bool writesStars) {
    const auto path = Engine::AssetFolder() / "design/level.json";
    auto file = Engine::ReadFile(path);
    auto& levels = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->levelConfig;
    bool isFair = true;
    std::printf("                                                                     | needs | finished by players who are        | flips of | first parts\n"
                "level course               length parts  time stars   air  parcels    | parts | careful timid clumsy  on the gas   | 4 drives |  time stars\n");
    for (int index = 0; index < levels.LevelsCount(); ++index) {
        auto& level = *levels.GetLevelByIndex(index);
        if (!courses.empty() && std::ranges::find(courses, level.MapID) == courses.end()) continue;
        const int parts = UsualPartLevel(index);
        const auto usual = DriveLevel(level, parts);
        const auto first = DriveOften(level, 1, DrivingStyle::Careful, 4);
        const auto careful = DriveOften(level, parts, DrivingStyle::Careful, 7), timid = DriveOften(level, parts, DrivingStyle::Timid, 7);
        const auto clumsy = DriveOften(level, parts, DrivingStyle::Clumsy, 10), heavy = DriveOften(level, parts, DrivingStyle::HoldsGas, 4);
        const auto flips = DriveOften(level, parts, DrivingStyle::Flips, 4);
        if (writesStars) {
            TimeStars(level, careful, timid, first);
            WriteStars(file, level);
        }
        int needed = 1;
        const auto hasTwoStars = [&] {
            const auto drive = DriveLevel(level, needed);
            return drive.IsFinished() && StarsAfter(level, drive.time) >= 2;
        };
        while (needed < 25 && !hasTwoStars()) needed += 2;
        const int firstStars = StarsAfter(level, first.fastest);
        isFair = isFair && careful.finished == careful.drives && timid.finished == timid.drives && (index + 1 < firstStrictLevel || firstStars <= 1);
        std::printf("%-5s %-20s %6.0f %5d %5.1f %5d %5.1f %4.1f of %zu    | %5d | %d of %d  %d of %d  %2d of %d  %d of %d, %3.1f  | %8d | %5.1f %s%s\n", level.ID.c_str(),
                    level.MapID.c_str(), usual.distance, parts, careful.AverageTime(), StarsAfter(level, careful.AverageTime()), usual.airTime,
                    careful.AverageParcels(), StackOf(level).packages.size(), needed, careful.finished, careful.drives, timid.finished, timid.drives,
                    clumsy.finished, clumsy.drives, heavy.finished, heavy.drives, heavy.AverageParcels(), flips.flips, first.fastest,
                    first.finished > 0 ? std::to_string(firstStars).c_str() : "not finished",
                    index < 3 ? Engine::Format(", {0} high jumps, {1} landed level", usual.highJumps, usual.levelLandings).c_str() : "");
        std::fflush(stdout);
    }
    if (writesStars && !(std::ofstream(path) << file).flush()) throw Engine::DataError(path.string(), "", "cannot be written");
    return isFair;
}

}  // namespace Larkspur::Tools
