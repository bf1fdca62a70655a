#include "tools/driver/LevelTrial.h"

#include <cstdio>
#include <fstream>
#include <regex>

#include "Engine/Assets/Files.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "tools/driver/AtOnce.h"
#include "tools/driver/LevelDrives.h"

namespace Larkspur::Tools {
namespace {

using Core::LevelData;
using enum DrivingStyle;

/// What is on the van: what one usually has there, two player's levels less, the first of all with the engine that everybody gets for his
/// first delivery, or the best.
enum class Parts { Usual, Fewer, First, Best };
struct Kind {
    const char* name;
    DrivingStyle style;
    Parts parts = Parts::Usual;
};
constexpr Kind kinds[] = {{"gas held", HoldsGas}, {"gas, fewer", HoldsGas, Parts::Fewer}, {"gas, first", HoldsGas, Parts::First}, {"gas, best", HoldsGas, Parts::Best},
                          {"hasty", Hasty}, {"learner", Learner}, {"human", Human}, {"careful", Careful}, {"fewer parts", Careful, Parts::Fewer},
                          {"first parts", Careful, Parts::First}, {"best parts", Careful, Parts::Best}, {"timid", Timid}, {"clumsy", Clumsy}, {"flips", Flips}};

/// How many of 100 arrive, on the average of a chapter: who holds the gas less and less, who drives with care nearly always.
struct Goal {
    DrivingStyle style;
    Parts parts;
    std::array<int, 5> fewest, most;  // in chapters 1, 2, 3, 4 and all later ones
    bool IsMet(int chapter, float share) const {
        const auto index = static_cast<std::size_t>(std::min(chapter, 5) - 1);
        return share >= static_cast<float>(fewest[index]) && share <= static_cast<float>(most[index]);
    }
    /// On every level, too: other goals let one road of a chapter be hard and another easy.
    bool IsSure() const { return fewest.back() >= 95; }
};
constexpr std::array<int, 5> none{0, 0, 0, 0, 0}, all{100, 100, 100, 100, 100};
constexpr Goal goals[] = {{HoldsGas, Parts::Usual, {95, 70, 25, 0, 0}, {100, 85, 45, 25, 25}},
                          {HoldsGas, Parts::Fewer, none, {100, 100, 45, 25, 25}},
                          {HoldsGas, Parts::First, none, {100, 100, 45, 25, 25}},
                          {HoldsGas, Parts::Best, none, {100, 100, 45, 25, 25}},
                          {Hasty, Parts::Usual, {95, 75, 75, 75, 75}, {100, 90, 90, 90, 90}},
                          {Learner, Parts::Usual, {99, 95, 95, 95, 95}, all},
                          {Careful, Parts::Usual, {99, 98, 98, 98, 98}, all},
                          {Careful, Parts::Fewer, {99, 99, 95, 95, 95}, all},
                          {Careful, Parts::First, {99, 99, 90, 60, 0}, {100, 100, 100, 100, 50}},
                          {Careful, Parts::Best, {99, 95, 95, 95, 95}, all},
                          {Timid, Parts::Usual, {99, 98, 98, 98, 98}, all}};
const Goal* GoalOf(const Kind& kind) {
    const auto* goal = std::ranges::find_if(goals, [&](const Goal& each) { return each.style == kind.style && each.parts == kind.parts; });
    return goal == std::end(goals) ? nullptr : goal;
}
constexpr float fewestThreeStars = 70;  // careful drivers, on every level
constexpr int lastForgivingLevel = 20;  // from here on the first parts are never good for three stars, and seldom for one

int PartLevel(Parts parts, int usual) {
    constexpr int first = 1, best = 25, playersLevelsLess = 2;
    return parts == Parts::First ? first : parts == Parts::Best ? best : parts == Parts::Fewer ? FewerParts(usual, playersLevelsLess) : usual;
}

constexpr int longestDrive = 180;  // where no time limit is set

/// The scripted driver never hesitates: a good player needs a little longer and keeps three stars. One who takes his time keeps one, and so
/// does one whose parts are behind. On late roads the time is up for those who have never bought any.
void TimeStars(LevelData& level, const std::vector<Series>& series) {
    const auto of = [&](DrivingStyle style, Parts parts = Parts::Usual) {
        return series[static_cast<std::size_t>(std::ranges::find_if(kinds, [&](const Kind& kind) { return kind.style == style && kind.parts == parts; }) - kinds)];
    };
    const bool isStrict = level.LevelNumber() > lastForgivingLevel;
    const float careful = of(Careful).AverageTime(), slowest = std::max(of(Timid).slowest, of(Human).slowest), withFewerParts = of(Careful, Parts::Fewer).slowest;
    float withFirstParts = of(Careful, Parts::First).fastest;
    constexpr float seldom = 25;  // who holds the gas is stopped by most roads; only where he is not, the time has to
    if (const auto held = of(HoldsGas, Parts::First); held.Share(held.arrived) > seldom) withFirstParts = std::min(withFirstParts, held.fastest);
    const float one = isStrict ? std::max({slowest * 1.05f, withFewerParts * 1.01f, std::min(withFirstParts - 0.5f, careful * 1.5f)})
                               : std::max(std::max(slowest, withFewerParts) * 1.2f, careful * 1.8f);
    const float enough = isStrict ? std::min(std::ceil(careful * 1.12f), std::floor(withFirstParts - 0.5f)) : std::ceil(careful * 1.2f);
    constexpr float shortest = 3;  // or the last two stars seem to go together
    const float limit = std::ceil(one), three = std::min(enough, limit - 2 * shortest), two = std::round((three + limit) / 2);
    level.Star1Time = three;
    level.Star2Time = two - three;
    level.Star3Time = limit - two;
    level.TimeLimit = static_cast<int>(limit);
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
        constexpr int levelsOfAChapter = 5;
        std::vector<Series> sums;
        int count = 0, chapter = 0;
        for (auto [level, parts] : FindLevels(_options.levels)) {
            if (ChapterOf(level) != chapter) {
                sums.assign(_kinds.size(), {});
                count = 0;
                chapter = ChapterOf(level);
            }
            if (_options.writesStars) level.TimeLimit = longestDrive;
            const auto drives = Drive(level, parts);
            if (_options.writesStars) {
                TimeStars(level, Sum(level, drives));
                WriteStars(file, level);
            }
            const auto series = Sum(level, drives);
            PrintLevel(level, parts, series);
            for (std::size_t kind = 0; kind < _kinds.size(); ++kind) sums[kind].Add(series[kind]);
            if (++count == levelsOfAChapter) PrintChapter(chapter, sums);
        }
        if (_options.writesStars && !(std::ofstream(path) << file).flush()) throw Engine::DataError(path.string(), "", "cannot be written");
        return _isFair;
    }

private:
    /// One of each kind, then the next of each kind.
    std::vector<DriveResult> Drive(const LevelData& level, int parts) const {
        return DoAtOnce(std::max(_options.drives, 1) * static_cast<int>(_kinds.size()), _options.atOnce, [&](int job) {
            const auto& kind = _kinds[static_cast<std::size_t>(job) % _kinds.size()];
            DriveOptions drive{.style = kind.style, .seed = 1 + static_cast<std::size_t>(job) / _kinds.size()};
            if (kind.parts == Parts::First && level.LevelNumber() > 1) drive.partsAhead[static_cast<std::size_t>(Shared::UpgradeType::Engine)] = freeEngine;
            return DriveLevel(level, PartLevel(kind.parts, parts), drive);
        });
    }
    std::vector<Series> Sum(const LevelData& level, const std::vector<DriveResult>& drives) const {
        std::vector<Series> series(_kinds.size());
        for (std::size_t job = 0; job < drives.size(); ++job) series[job % _kinds.size()].Add(level, drives[job]);
        return series;
    }

    void PrintTitle() const {
        std::printf("Of 100 drives: how many arrive, how many with three stars; and how many parcels each loses. Who flips: how many flips he lands, too.\n%-60s", "");
        for (const auto& kind : _kinds) std::printf(" | %-14s", kind.name);
        std::printf("\n%-5s %-20s %5s %6s %5s %5s %5s %5s", "level", "course", "parts", "length", "time", "first", "lull", "sight");
        for (const auto& kind : _kinds) std::printf(" | %4s %4s %4s", "end", "***", kind.style == Flips ? "lost flip" : "lost");
        std::printf("\n");
    }
    void PrintLevel(const LevelData& level, int parts, const std::vector<Series>& series) {
        const auto usual = DriveLevel(level, parts, {});
        std::printf("%-5s %-20s %5d %6.0f %5.1f %5.1f %5.1f %5.1f", level.ID.c_str(), level.MapID.c_str(), parts, usual.distance, usual.time, usual.firstEvent,
                    usual.longestLull, usual.latestSight);
        for (std::size_t index = 0; index < _kinds.size(); ++index) {
            const auto& kind = _kinds[index];
            const auto& drives = series[index];
            const auto* goal = GoalOf(kind);
            const bool isSure = goal && goal->IsSure();  // the others may find one road of a chapter hard and another easy
            const bool hasTooFewStars = kind.style == Careful && kind.parts == Parts::Usual && drives.Share(drives.threeStars) < fewestThreeStars;
            const bool hasTooManyStars = kind.parts == Parts::First && drives.threeStars > 0 && level.LevelNumber() > lastForgivingLevel;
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

}  // namespace Larkspur::Tools
