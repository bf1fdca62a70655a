/*
 * Measures whether better parts ever make a road harder. For one player's level after another it
 * drives the roads whose usual parts are no better than that level's, with every choice of parts,
 * and compares each choice with the first, where all parts are alike. The same round has the same
 * driver, road and seed in every choice, so Comparison sees differences between pairs of drives. A
 * loss beyond chance makes the result false.
 */
#include "tools/driver/PartTrial.h"

#include <cstdio>

#include "tools/driver/AtOnce.h"
#include "tools/driver/LevelDrives.h"

namespace Larkspur::Tools {
namespace {

using Core::LevelData;

constexpr std::array drivers{DrivingStyle::Careful, DrivingStyle::Learner, DrivingStyle::Human};
constexpr int bestPlayersLevel = 10;

/// What is on the van: all parts of one level, or all but one.
struct Choice {
    const char* name;
    // With -1 no part is ahead; a number equal to the count of parts puts all of them ahead.
    int ahead = -1;  // the part that is a level further, by its number
};
constexpr std::array<Choice, 6> choices{{{"all alike"}, {"engine ahead", 0}, {"handling ahead", 1}, {"springs ahead", 2}, {"tyres ahead", 3}, {"all ahead", 4}}};

/// How much better one choice of parts is than another on the same drives.
class Comparison {
public:
    void Add(float difference) {
        ++_count;
        _sum += difference;
        _squares += difference * difference;
    }
    /// More than chance explains.
    bool IsWorse() const {
        // The mean must lie 2.6 standard errors below zero. With 60 drives, six arrivals fewer and
        // none more give -0.1 against -0.101, which still passes as chance; seven give -0.117
        // against -0.108 and count.
        constexpr float sure = 2.6f, noDifference = 1e-6f;
        const float mean = _sum / _count, variance = _squares / _count - mean * mean;
        // Rounding can push a variance near zero below it; the root would then be no number, and
        // no loss would show.
        return mean < -sure * std::sqrt(std::max(variance, noDifference) / _count);
    }

private:
    float _count = 0, _sum = 0, _squares = 0;
};

}  // namespace

bool TryParts(const LevelTrialOptions& options) {
    const auto levels = FindLevels(options.levels);
    std::printf("Of 100 drives: how many arrive, how many with three stars; how many parcels each loses, and how long it takes.\n%-12s", "parts  roads");
    for (const auto& choice : choices) std::printf(" | %-20s", choice.name);
    std::printf("\n");
    bool isFair = true;
    for (int parts = 1; parts < bestPlayersLevel; ++parts) {
        std::vector<LevelData> roads;
        for (const auto& each : levels) {
            if (each.parts <= PartLevelOf(parts)) roads.push_back(each.level);
        }
        if (roads.empty()) continue;
        const int perChoice = static_cast<int>(roads.size() * drivers.size()) * options.drives;
        // Drivers change fastest, then roads, then seeds. With 2 roads and 20 drives perChoice is
        // 120, so job 127 is round 7 of the second choice: the learner on the first road with seed
        // 2.
        const auto levelOf = [&](int job) -> const LevelData& { return roads[static_cast<std::size_t>(job % perChoice) / drivers.size() % roads.size()]; };
        const auto drives = DoAtOnce(perChoice * static_cast<int>(choices.size()), options.atOnce, [&](int job) {
            const auto& choice = choices[static_cast<std::size_t>(job / perChoice)];
            const int round = job % perChoice;
            DriveOptions drive{.style = drivers[static_cast<std::size_t>(round) % drivers.size()], .seed = 1 + static_cast<std::uint64_t>(round) / (drivers.size() * roads.size())};
            const int step = PartLevelOf(parts + 1) - PartLevelOf(parts);
            for (int part = 0; part < std::ssize(drive.partsAhead); ++part) {
                if (choice.ahead == part || choice.ahead == std::ssize(drive.partsAhead)) drive.partsAhead[static_cast<std::size_t>(part)] = step;
            }
            return DriveLevel(levelOf(job), PartLevelOf(parts), drive);
        });
        std::printf("%5d %6zu", parts, roads.size());
        for (int choice = 0; choice < std::ssize(choices); ++choice) {
            Series series;
            Comparison arrived, stars, parcels;
            for (int round = 0; round < perChoice; ++round) {
                const auto& level = levelOf(round);
                // The first choice fills the first perChoice results, so the round alone finds its
                // partner there. That choice is compared with itself and never bears a mark.
                const auto &drive = drives[static_cast<std::size_t>(choice * perChoice + round)], &before = drives[static_cast<std::size_t>(round)];
                series.Add(level, drive);
                arrived.Add(static_cast<float>(drive.IsFinished() - before.IsFinished()));
                stars.Add(static_cast<float>(HasThreeStars(level, drive) - HasThreeStars(level, before)));
                parcels.Add(static_cast<float>(drive.parcels - before.parcels));
            }
            const auto mark = [&](const Comparison& comparison) {
                isFair = isFair && !comparison.IsWorse();
                return comparison.IsWorse() ? '!' : ' ';
            };
            std::printf(" | %3.0f%c %3.0f%c %4.2f%c %4.1f", series.Share(series.arrived), mark(arrived), series.Share(series.threeStars), mark(stars),
                        series.Average(series.lostParcels), mark(parcels), series.AverageTime());
        }
        std::printf("\n");
        std::fflush(stdout);
    }
    return isFair;
}

}  // namespace Larkspur::Tools
