#pragma once
// Drives of levels as players meet them: with their stacks and time limits, and with the parts that one usually has there.
#include "tools/driver/CourseDrive.h"

namespace Larkspur::Tools {

struct UsualLevel {
    Core::LevelData level;
    int parts = 1;  // of 25: what a player's are worth when he comes to it, as docs/economy.md expects it
};
int ChapterOf(const Core::LevelData& level);
/// By their own names ("2-4"), those of their chapters ("2") or their courses; all when there are none.
std::vector<UsualLevel> FindLevels(const std::vector<std::string>& names);
/// Of 25: what a player's level of a part is worth, from 1 up.
int PartLevelOf(int playersLevel);
/// So many player's levels below these: he can only own what one of his levels is worth.
int FewerParts(int parts, int playersLevels);
/// So much better than his other first parts is the engine of whoever has made his first delivery, which brings him one.
constexpr int freeEngine = 3;

const Shared::StackData& StackOf(const Core::LevelData& level);

DriveResult DriveLevel(const Core::LevelData& level, int partLevel, DriveOptions options);

/// As the game counts them: the smaller of what time and parcels allow.
int StarsOf(const Core::LevelData& level, const DriveResult& result);
inline bool HasThreeStars(const Core::LevelData& level, const DriveResult& result) { return result.IsFinished() && StarsOf(level, result) == 3; }

/// Drives of one kind, on one level or on those of a chapter.
struct Series {
    int drives = 0, arrived = 0, threeStars = 0, lostParcels = 0, flips = 0;
    float time = 0, slowest = 0, fastest = 180;  // of those that arrived

    void Add(const Core::LevelData& level, const DriveResult& drive);
    void Add(const Series& other);
    /// In percent.
    float Share(int count) const { return 100.0f * static_cast<float>(count) / static_cast<float>(std::max(drives, 1)); }
    float Average(int count) const { return Share(count) / 100; }
    float AverageTime() const { return arrived > 0 ? time / static_cast<float>(arrived) : 0; }
};

}  // namespace Larkspur::Tools
