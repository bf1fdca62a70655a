#pragma once
// Words for levels and for what happens in their runs.
#include "Engine/Basics/Enum.h"

namespace Larkspur::Core {

DEFINE_ENUM(LevelProgressState, Locked = 0, Unlocked = 1, Current = 2)

DEFINE_ENUM(LevelEnvironments, City = 0, Countryside = 1, Mountains = 2, Desert = 3, Jungle = 4)

DEFINE_ENUM(LoseReason, None = 0, OutOfTime = 1, PackageLost = 2, FlippedOver = 3, FailZone = 4, Quit = 5)

/// What a run pays coins for.
DEFINE_ENUM(StuntType, Airtime = 0, BackFlip = 1, FrontFlip = 2, PerfectLanding = 3, CleanDelivery = 4, BigAir = 5, HugeAir = 6)

}  // namespace Larkspur::Core
