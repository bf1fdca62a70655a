#pragma once
// The vocabulary of a run. The numbers are stored: never renumber.
#include "Engine/Basics/Enum.h"

namespace Larkspur::Shared {

/// A campaign level, or the endless challenge.
DEFINE_ENUM(RunType, Normal = 0, Endless = 1)

DEFINE_ENUM(BoosterType, TurboBoost = 0, JumpGlide = 1, MonsterMini = 2, StackFreeze = 4)

DEFINE_ENUM(UpgradeType, Engine = 0, Handling = 1, Suspension = 2, Grip = 3)

/// The shapes of parcels; the special ones are golden.
DEFINE_ENUM(PackageType, Cube = 0, RectangleHorizontal = 1, RectangleVertical = 2, SpecialCube = 3, SpecialRectangleHorizontal = 4,
            SpecialRectangleVertical = 5)

DEFINE_ENUM(GameplayState, Started = 0, Finished = 1, Paused = 2, UnPaused = 3, Stopped = 4, Lose = 5)

DEFINE_ENUM(TiltHint, None = 0, Clockwise = 1, CounterClockwise = 2)

/// What the driver's feet have just done: gas pressed, brake pressed, brake released, gas released.
DEFINE_ENUM(VehicleState, Accelerated = 0, Braked = 1, BrakeStopped = 2, AccelerationFinished = 3)

DEFINE_ENUM(EnvironmentType, City = 0, Countryside = 1, Mountains = 2, Desert = 3, Jungle = 4, Halloween = 5, Christmas = 6, ChristmasDay = 7)

DEFINE_ENUM(ObstacleType, Bridge = 0, HangingPlatform = 1, SwingingPlatform = 2, FailZone = 3, DrawBridge = 4, IceSurface = 5, WaterArea = 6,
            BasicPlatform = 7, AnalyticsReportPoint = 8, HalloweenBridge = 9, CrashMarker = 11, TutorialPoint = 12)

}  // namespace Larkspur::Shared
