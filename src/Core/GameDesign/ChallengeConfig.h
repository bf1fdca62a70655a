#pragma once
// When the weekly endless challenge is open.
#include <string>

#include "Engine/Basics/Describe.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

/// A window of every week, on the player's own clock.
struct EndlessChallengeConfig {
    std::string Id;
    bool IsAvailable = false;
    Engine::DayOfWeek FromDayOfWeek = Engine::DayOfWeek::Sunday;
    Engine::DayOfWeek ToDayOfWeek = Engine::DayOfWeek::Sunday;
    int FromHour = 0, ToHour = 0;
    int EntranceFee = 0;
    DESCRIBE(EndlessChallengeConfig, Id, IsAvailable, FromDayOfWeek, ToDayOfWeek, FromHour, ToHour, EntranceFee)

    /// Until the window closes next, whether or not it is open now.
    Engine::TimeSpan TimeToFinishInLocal(Engine::DateTime localNow) const;
    /// When that is, to the minute. It tells one week's challenge from another: road, boards, records and rewards all go by it.
    Engine::DateTime EndInLocal(Engine::DateTime localNow) const;
};

struct ChallengeConfig {
    EndlessChallengeConfig EndlessConfig;
    int RequiredLevel = 0;  // the game level from which on it is offered
    DESCRIBE(ChallengeConfig, EndlessConfig, RequiredLevel)
};

}  // namespace Larkspur::Core
