/*
 * Works out when the weekly window closes next and turns that moment into a value that stays the
 * same until then.
 */
#include "Core/GameDesign/ChallengeConfig.h"

namespace Larkspur::Core {

Engine::TimeSpan EndlessChallengeConfig::TimeToFinishInLocal(Engine::DateTime localNow) const {
    int days = (static_cast<int>(ToDayOfWeek) - static_cast<int>(localNow.WeekDay()) + 7) % 7;
    // From the closing hour on, the closing day counts for next week: with ToHour 20, at 20:00
    // seven days are left.
    if (days == 0 && localNow.Hour() >= ToHour) days = 7;
    const auto end = localNow.Date() + Engine::TimeSpan::FromDays(days) + Engine::TimeSpan::FromHours(ToHour);
    const auto left = end - localNow;
    return left < Engine::TimeSpan::FromSeconds(1) ? Engine::TimeSpan() : left;
}

Engine::DateTime EndlessChallengeConfig::EndInLocal(Engine::DateTime localNow) const {
    constexpr auto minute = 60 * Engine::TimeSpan::TicksPerSecond;  // less than a second before the end, nothing is left
    // Rounds to the nearest minute, so that 19:59:59.4 with nothing left still gives 20:00, the
    // same end as before.
    return Engine::DateTime(((localNow + TimeToFinishInLocal(localNow)).Ticks() + minute / 2) / minute * minute, localNow.Kind());
}

}  // namespace Larkspur::Core
