#include "tools/driver/LevelTrial.h"

#include <cstdio>
#include <fstream>
#include <regex>

#include "Engine/Assets/Files.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "tools/driver/AtOnce.h"
#include "tools/driver/CourseDrive.h"

namespace Larkspur::Tools {
namespace {

using Core::LevelData;
using enum DrivingStyle;

struct Kind {
    const char* name;
    DrivingStyle style;
    bool hasFirstParts = false;
};
constexpr Kind kinds[] = {{"gas held", HoldsGas}, {"hasty", Hasty}, {"learner", Learner}, {"careful", Careful}, {"first parts", Careful, true},
                          {"timid", Timid},       {"clumsy", Clumsy}, {"flips", Flips}};

/// How many of 100 arrive, on the average of a chapter: who holds the gas less and less, who drives with care nearly always.
struct Goal {
    DrivingStyle style;
    std::array<int, 4> fewest, most;  // in chapters 1, 2, 3 and all later ones
    bool IsMet(int chapter, float share) const {
        const auto index = static_cast<std::size_t>(std::min(chapter, 4) - 1);
        return share >= static_cast<float>(fewest[index]) && share <= static_cast<float>(most[index]);
    }
    bool IsSure() const { return most.back() == 100; }
};
constexpr Goal goals[] = {{HoldsGas, {95, 70, 25, 0}, {100, 85, 45, 25}},
                          {Hasty, {95, 75, 75, 75}, {100, 90, 90, 90}},
                          {Learner, {99, 95, 95, 95}, {100, 100, 100, 100}},
                          {Careful, {99, 98, 98, 98}, {100, 100, 100, 100}},
                          {Timid, {99, 98, 98, 98}, {100, 100, 100, 100}}};
const Goal* GoalOf(const Kind& kind) {
    const auto* goal = std::ranges::find(goals, kind.style, &Goal::style);
    return goal == std::end(goals) ? nullptr : goal;
}
constexpr float fewestThreeStars = 70;  // careful drivers, on every level
constexpr int firstStrictLevel = 20;  // from here on the first parts are never good for three stars

/// Of 25: what a player's parts are worth when he comes to a level, as docs/economy.md expects it.
int UsualPartLevel(int levelIndex) { return static_cast<int>(std::lround(1 + 12 * std::sqrt(static_cast<float>(levelIndex) / 39))); }

const Shared::StackData& StackOf(const LevelData& level) {
    const auto* stack = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->stackConfig.GetStackByID(level.StackID);
    if (!stack) throw std::invalid_argument("there is no stack \"" + level.StackID + "\"");
    return *stack;
}

int ChapterOf(const LevelData& level) { return std::stoi(level.ID); }

DriveResult DriveLevel(const LevelData& level, int partLevel, DrivingStyle style, std::uint64_t seed) {
    CrestlineSystem::TestDrive drive;
    drive.course = level.MapID;
    drive.partLevel = partLevel;
    drive.stack = StackOf(level);
    return DriveCourse(drive, {.style = style, .seed = seed});
}

/// Drives of one kind, on one level or on those of a chapter.
struct Series {
    int drives = 0, arrived = 0, threeStars = 0, lostParcels = 0, flips = 0;
    float time = 0, slowest = 0, fastest = 1000;  // of those that arrived

    void Add(const LevelData& level, const DriveResult& drive) {
        ++drives;
        lostParcels += static_cast<int>(StackOf(level).packages.size()) - drive.parcels;
        if (!drive.IsFinished()) return;
        ++arrived;
        threeStars += StarsOf(level, drive) == 3;
        flips += drive.flips;
        time += drive.time;
        slowest = std::max(slowest, drive.time);
        fastest = std::min(fastest, drive.time);
    }
    void Add(const Series& other) {
        drives += other.drives;
        arrived += other.arrived;
        threeStars += other.threeStars;
        lostParcels += other.lostParcels;
        flips += other.flips;
    }
    /// In percent.
    float Share(int count) const { return 100.0f * static_cast<float>(count) / static_cast<float>(std::max(drives, 1)); }
    float Average(int count) const { return Share(count) / 100; }
    float AverageTime() const { return arrived > 0 ? time / static_cast<float>(arrived) : 0; }
};

/// The scripted driver never hesitates: a good player needs a little longer and keeps three stars. One who takes his time keeps one.
void TimeStars(LevelData& level, const Series& careful, const Series& timid, const Series& withFirstParts) {
    const bool isStrict = level.LevelNumber() >= firstStrictLevel;
    const float one = std::ceil(std::max(timid.slowest * 1.2f, careful.AverageTime() * 1.8f));
    float three = std::ceil(careful.AverageTime() * (isStrict ? 1.12f : 1.2f));
    if (isStrict && withFirstParts.arrived > 0) three = std::min(three, std::floor(withFirstParts.fastest - 0.5f));
    const float two = std::round((three + one) / 2);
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

class LevelTrial {
public:
    explicit LevelTrial(const LevelTrialOptions& options) : _options(options) {
        const bool hasAll = options.styles.empty() || options.writesStars;
        std::ranges::copy_if(kinds, std::back_inserter(_kinds), [&](const Kind& kind) { return hasAll || std::ranges::find(options.styles, kind.style) != options.styles.end(); });
    }

    bool Run() {
        const auto path = Engine::AssetFolder() / "design/level.json";
        auto file = Engine::ReadFile(path);
        PrintTitle();
        const auto& config = Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design")->levelConfig;
        std::vector<bool> isFound(_options.levels.size());
        int index = 0;
        for (const auto& chapter : config.Chapters) {
            std::vector<Series> sums(_kinds.size());
            int count = 0;
            for (auto level : chapter.Levels) {
                const int parts = UsualPartLevel(index++);
                if (!IsWanted(level, isFound)) continue;
                const auto series = Drive(level, parts);
                if (_options.writesStars) {
                    TimeStars(level, Find(series, Careful), Find(series, Timid), Find(series, Careful, true));
                    WriteStars(file, level);
                }
                PrintLevel(level, parts, series);
                for (std::size_t kind = 0; kind < _kinds.size(); ++kind) sums[kind].Add(series[kind]);
                ++count;
            }
            if (count == std::ssize(chapter.Levels)) PrintChapter(ChapterOf(chapter.Levels.front()), sums);
        }
        for (std::size_t word = 0; word < isFound.size(); ++word) {
            if (!isFound[word]) throw std::invalid_argument("there is no level, chapter or course " + _options.levels[word]);
        }
        if (_options.writesStars && !(std::ofstream(path) << file).flush()) throw Engine::DataError(path.string(), "", "cannot be written");
        return _isFair;
    }

private:
    bool IsWanted(const LevelData& level, std::vector<bool>& isFound) const {
        bool isWanted = _options.levels.empty();
        for (std::size_t word = 0; word < isFound.size(); ++word) {
            const auto& name = _options.levels[word];
            if (name == level.ID || name == level.MapID || name == std::to_string(ChapterOf(level))) isWanted = isFound[word] = true;
        }
        return isWanted;
    }

    std::vector<Series> Drive(const LevelData& level, int parts) const {
        const auto drives = DoAtOnce(std::max(_options.drives, 1) * static_cast<int>(_kinds.size()), _options.atOnce, [&](int job) {
            const auto& kind = _kinds[static_cast<std::size_t>(job) % _kinds.size()];
            return DriveLevel(level, kind.hasFirstParts ? 1 : parts, kind.style, 1 + static_cast<std::size_t>(job) / _kinds.size());
        });
        std::vector<Series> series(_kinds.size());
        for (std::size_t job = 0; job < drives.size(); ++job) series[job % _kinds.size()].Add(level, drives[job]);
        return series;
    }
    const Series& Find(const std::vector<Series>& series, DrivingStyle style, bool hasFirstParts = false) const {
        const auto kind = std::ranges::find_if(_kinds, [&](const Kind& each) { return each.style == style && each.hasFirstParts == hasFirstParts; });
        return series[static_cast<std::size_t>(kind - _kinds.begin())];
    }

    void PrintTitle() const {
        std::printf("Of 100 drives: how many arrive, how many with three stars; and how many parcels each loses. Who flips: how many flips he lands, too.\n%-60s", "");
        for (const auto& kind : _kinds) std::printf(" | %-14s", kind.name);
        std::printf("\n%-5s %-20s %5s %6s %5s %5s %5s %5s", "level", "course", "parts", "length", "time", "first", "lull", "sight");
        for (const auto& kind : _kinds) std::printf(" | %4s %4s %4s", "end", "***", kind.style == Flips ? "lost flip" : "lost");
        std::printf("\n");
    }
    void PrintLevel(const LevelData& level, int parts, const std::vector<Series>& series) {
        const auto usual = DriveLevel(level, parts, Careful, 1);
        std::printf("%-5s %-20s %5d %6.0f %5.1f %5.1f %5.1f %5.1f", level.ID.c_str(), level.MapID.c_str(), parts, usual.distance, usual.time, usual.firstEvent,
                    usual.longestLull, usual.latestSight);
        for (std::size_t index = 0; index < _kinds.size(); ++index) {
            const auto& kind = _kinds[index];
            const auto& drives = series[index];
            const auto* goal = GoalOf(kind);
            const bool isSure = goal && goal->IsSure();  // the others may find one road of a chapter hard and another easy
            const bool hasTooFewStars = kind.style == Careful && !kind.hasFirstParts && drives.Share(drives.threeStars) < fewestThreeStars;
            const bool hasTooManyStars = kind.hasFirstParts && drives.threeStars > 0 && level.LevelNumber() >= firstStrictLevel;
            PrintSeries(kind, drives, isSure && !goal->IsMet(ChapterOf(level), drives.Share(drives.arrived)), hasTooFewStars || hasTooManyStars);
        }
        std::printf("\n");
        std::fflush(stdout);
    }
    void PrintChapter(int chapter, const std::vector<Series>& series) {
        std::printf("%-60s", Engine::Format("chapter {0}", chapter).c_str());
        for (std::size_t index = 0; index < _kinds.size(); ++index) {
            const auto* goal = GoalOf(_kinds[index]);
            PrintSeries(_kinds[index], series[index], goal && !goal->IsMet(chapter, series[index].Share(series[index].arrived)), false);
        }
        std::printf("\n\n");
    }
    void PrintSeries(const Kind& kind, const Series& drives, bool missesGoal, bool missesStars) {
        std::printf(" | %3.0f%c %3.0f%c %4.1f", drives.Share(drives.arrived), missesGoal ? '!' : ' ', drives.Share(drives.threeStars), missesStars ? '!' : ' ',
                    drives.Average(drives.lostParcels));
        if (kind.style == Flips) std::printf(" %4.1f", drives.Average(drives.flips));
        _isFair = _isFair && !missesGoal && !missesStars;
    }

    const LevelTrialOptions& _options;
    std::vector<Kind> _kinds;
    bool _isFair = true;
};

}  // namespace

bool TryLevels(const LevelTrialOptions& options) { return LevelTrial(options).Run(); }

int StarsOf(const LevelData& level, const DriveResult& result) {
    float time = result.time;
    int byTime = 3;
    for (const float star : {level.Star1Time, level.Star2Time, level.Star3Time}) {
        time -= star;
        byTime -= time >= 0;
    }
    const int count = static_cast<int>(StackOf(level).packages.size());
    const int byParcels = result.parcels == count ? 3 : result.parcels >= count - 2 ? 2 : 1;
    return std::min(std::max(byTime, 1), byParcels);
}

}  // namespace Larkspur::Tools
