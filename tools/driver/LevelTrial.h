#pragma once
#include <string>
#include <vector>

#include "tools/driver/ScriptedDriver.h"

namespace Larkspur::Tools {

struct LevelTrialOptions {
    std::vector<std::string> levels;  // "2-4", "2" for a chapter, or a course; all when there are none
    std::vector<DrivingStyle> styles;  // all when there are none
    int drives = 20;  // of each kind
    int atOnce = 3;
    bool writesStars = false;  // into assets/design/level.json, as they follow from these drives
};

/// Drives levels with their stacks and the parts that a player usually has there, by players of all habits, and prints one table.
/// False when a road is unfair, or a chapter too hard or too easy for one of them: what misses its mark bears a "!".
bool TryLevels(const LevelTrialOptions& options);

}  // namespace Larkspur::Tools
