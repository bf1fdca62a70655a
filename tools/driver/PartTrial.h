#pragma once
#include "tools/driver/LevelTrial.h"

namespace Larkspur::Tools {

/// Drives levels with all parts from the usual ones up to the best, a player's level at a time, and with each single part a level ahead; by
/// a careful driver, a learner and a human. False where more or better parts make the road harder for them: that bears a "!".
bool TryParts(const LevelTrialOptions& options);

}  // namespace Larkspur::Tools
