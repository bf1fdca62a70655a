/*
 * Measures how hard the levels are by driving them with several styles and part levels, prints a
 * row for each, and on request derives new star times and writes them to the level file.
 * TimeLevels leads: DriveOften collects a Series per style, TimeStars turns three of these into
 * times, and WriteStars puts them into the text of the file, which is held in memory until the
 * end. The new times go into the level first, because the star counts and the verdict of the same
 * row are judged by them.
 */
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
    // Keeps the default limit of DriveOptions, not the level's own, so that a limit which is about
    // to be replaced cannot cut short the drives it is derived from.
    return DriveCourse(drive, {.style = style, .seed = seed});
}

// Counted from 1: TimeStars compares it with LevelNumber(), TimeLevels with index + 1, and the two
// have to agree.
constexpr int firstStrictLevel = 20;

/// Several drives of one kind.
struct Series {
    // Drives that do not finish add to the first number only, so finished below drives means that
    // some failed.
    int drives = 0, finished = 0, parcels = 0, flips = 0;
    // Kept one by one, since the stars can only be counted once the level has its final times.
    std::vector<DriveResult> results;  // of those that finished
    float time = 0, slowest = 0, fastest = 1000;  // of those that finished
    float AverageTime() const { return finished > 0 ? time / static_cast<float>(finished) : 0; }
    float AverageParcels() const { return finished > 0 ? static_cast<float>(parcels) / static_cast<float>(finished) : 0; }
};

Series DriveOften(const LevelData& level, int partLevel, DrivingStyle style, int drives) {
    Series series{.drives = drives};
    for (int drive = 1; drive <= drives; ++drive) {
        // Seeds run from 1, so different styles and parts meet the same starts and differ in
        // nothing else.
        const auto result = DriveLevel(level, partLevel, style, static_cast<std::uint64_t>(drive));
        if (!result.IsFinished()) continue;
        ++series.finished;
        series.results.push_back(result);
        series.parcels += result.parcels;
        series.flips += result.flips;
        series.time += result.time;
        series.slowest = std::max(series.slowest, result.time);
        series.fastest = std::min(series.fastest, result.time);
    }
    return series;
}

int CountThreeStars(const LevelData& level, const Series& series) {
    return static_cast<int>(std::ranges::count_if(series.results, [&](const DriveResult& result) { return StarsOf(level, result) == 3; }));
}

/// The scripted driver never hesitates: a good player needs a little longer and keeps three stars. One who takes his time keeps one. From
/// level 20 on, the first parts are never good for three.
void TimeStars(LevelData& level, const Series& careful, const Series& timid, const Series& withFirstParts) {
    const bool isStrict = level.LevelNumber() >= firstStrictLevel;
    // Say the careful average is 51 seconds and the slowest timid drive takes 70: 91.8 beats 84,
    // and one star lasts until 92.
    const float one = std::ceil(std::max(timid.slowest * 1.2f, careful.AverageTime() * 1.8f));
    // The same average of 51 gives 57.12 on a strict level, rounded up to 58.
    float three = std::ceil(careful.AverageTime() * (isStrict ? 1.12f : 1.2f));
    // Puts the limit at least half a second below the fastest drive with first parts: if that took
    // 57, 58 comes down to 56. Without a finished drive there is no such time to go by.
    if (isStrict && withFirstParts.finished > 0) three = std::min(three, std::floor(withFirstParts.fastest - 0.5f));
    const float two = std::round((three + one) / 2);
    // Stored as slices, the way StarsOf uses them up: 56, 74 and 92 become 56, 18 and 18, which
    // add up to the time limit again.
    level.Star1Time = three;
    level.Star2Time = two - three;
    level.Star3Time = one - two;
    level.TimeLimit = static_cast<int>(one);
}

/// The file is written by hand: only the star times of this level's line change.
void WriteStars(std::string& file, const LevelData& level) {
    // Relies on the layout of the file: the ID is spelt with one space after the colon, and the
    // fields to change stand after it and before the next closing brace. If the ID is not found,
    // substr throws.
    const auto start = file.find("\"ID\": \"" + level.ID + "\"");
    const auto end = file.find('}', start);
    auto line = file.substr(start, end - start);
    // Takes the comma before a field along with it, so the rest stays a proper list wherever the
    // old times stood. They are put back at the end, and a second run with the same times changes
    // nothing.
    line = std::regex_replace(line, std::regex(", \"(TimeLimit|Star[123]Time)\": [0-9.]+"), "");
    line.erase(line.find_last_not_of(' ') + 1);
    line += Engine::Format(", \"TimeLimit\": {0}, \"Star1Time\": {1}, \"Star2Time\": {2}, \"Star3Time\": {3} ", level.TimeLimit, level.Star1Time,
                           level.Star2Time, level.Star3Time);
    file.replace(start, end - start, line);
}

}  // namespace

int StarsOf(const LevelData& level, const DriveResult& result) {
    float time = result.time;
    int byTime = 3;
    // With slices of 56, 18 and 18, a time of 60 leaves 4 after the first and less than nothing
    // after the second: two stars.
    for (const float star : {level.Star1Time, level.Star2Time, level.Star3Time}) {
        time -= star;
        byTime -= time >= 0;
    }
    const int count = static_cast<int>(StackOf(level).packages.size());
    // Of 8 parcels, all 8 allow three stars, 6 or 7 allow two, and fewer allow one.
    const int byParcels = result.parcels == count ? 3 : result.parcels >= count - 2 ? 2 : 1;
    return std::min(std::max(byTime, 1), byParcels);
}

bool TimeLevels(const std::vector<std::string>& courses, bool writesStars) {
    const auto path = Engine::AssetFolder() / "design/level.json";
    auto file = Engine::ReadFile(path);
    const auto& levels = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->levelConfig;
    bool isFair = true;
    std::printf("                                                 seconds of     |       | careful drivers | others who finished       |   | first parts\n"
                "level course               length parts  time   lull sight  air | needs | end    3 stars  | timid clumsy  on the gas  |flips| time  stars\n");
    for (int index = 0; index < levels.LevelsCount(); ++index) {
        // A copy, so new star times hold for this row and the file but leave the loaded design
        // alone.
        auto level = *levels.GetLevelByIndex(index);
        if (!courses.empty() && std::ranges::find(courses, level.MapID) == courses.end()) continue;
        // Goes by the place among all levels, so a choice of courses does not change the parts.
        const int parts = UsualPartLevel(index);
        // A single drive with seed 1; length, lull, sight and air in the table come from it.
        const auto usual = DriveLevel(level, parts);
        const auto first = DriveOften(level, 1, DrivingStyle::Careful, 4);
        const auto careful = DriveOften(level, parts, DrivingStyle::Careful, 7), timid = DriveOften(level, parts, DrivingStyle::Timid, 7);
        const auto clumsy = DriveOften(level, parts, DrivingStyle::Clumsy, 10), heavy = DriveOften(level, parts, DrivingStyle::HoldsGas, 4);
        const auto flips = DriveOften(level, parts, DrivingStyle::Flips, 4);
        if (writesStars) {
            TimeStars(level, careful, timid, first);
            WriteStars(file, level);
        }
        // Looks for the least parts that earn two stars, in steps of two: failing with 1, 3 and 5
        // and passing with 7 gives 7. The search ends at 25 without driving it, so 25 means that
        // nothing up to 23 was enough.
        int needed = 1;
        const auto hasTwoStars = [&] {
            const auto drive = DriveLevel(level, needed);
            return drive.IsFinished() && StarsOf(level, drive) >= 2;
        };
        while (needed < 25 && !hasTwoStars()) needed += 2;
        const int threeStars = CountThreeStars(level, careful), threeWithFirstParts = CountThreeStars(level, first);
        // Careful, timid and first-part drivers must all arrive, and more than half of the careful
        // ones, 4 of 7, need three stars. From the twentieth level on, no drive with first parts
        // may have them. One unfair level settles the answer, but the other rows are still
        // printed.
        isFair = isFair && careful.finished == careful.drives && timid.finished == timid.drives && first.finished == first.drives && 2 * threeStars > careful.drives &&
                 (index + 1 < firstStrictLevel || threeWithFirstParts == 0);
        std::printf("%-5s %-20s %6.0f %5d %5.1f  %5.1f %5.1f %4.1f | %5d | %d of %d %d, %3.1f/%zu | %d of %d %2d of %d %d of %d, %3.1f | %2d | %d of %d %5.1f %d%s\n", level.ID.c_str(),
                    level.MapID.c_str(), usual.distance, parts, careful.AverageTime(), usual.longestLull, usual.latestSight, usual.airTime, needed, careful.finished,
                    careful.drives, threeStars, careful.AverageParcels(), StackOf(level).packages.size(), timid.finished, timid.drives, clumsy.finished, clumsy.drives,
                    heavy.finished, heavy.drives, heavy.AverageParcels(), flips.flips, first.finished, first.drives, first.AverageTime(), threeWithFirstParts,
                    index < 3 ? Engine::Format(", {0} high jumps, {1} landed level", usual.highJumps, usual.levelLandings).c_str() : "");
        std::fflush(stdout);
    }
    // The file is opened only now, so an exception during the drives leaves it as it was.
    if (writesStars && !(std::ofstream(path) << file).flush()) throw Engine::DataError(path.string(), "", "cannot be written");
    return isFair;
}

}  // namespace Larkspur::Tools
