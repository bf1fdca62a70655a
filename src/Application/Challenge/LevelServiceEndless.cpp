// The weekly challenge.
#include "Application/Run/LevelService.h"
#include "Core/Infrastructures/Platform.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

namespace {

/// A window may run across the end of the week.
bool IsDayInRange(DayOfWeek day, DayOfWeek fromDay, DayOfWeek toDay) {
    return toDay < fromDay ? day >= fromDay || day <= toDay : day >= fromDay && day <= toDay;
}

}  // namespace

bool LevelService::IsEndlessAvailable() const {
    const auto now = Infrastructures().Get<Core::ITimeProvider>()->LocalNow();
    const auto& window = GameDesignConfig().ChallengeConfig.EndlessConfig;
    return window.IsAvailable && now.Hour() >= window.FromHour && now.Hour() <= window.ToHour &&
           IsDayInRange(now.WeekDay(), window.FromDayOfWeek, window.ToDayOfWeek);
}

Task<bool> LevelService::IsEndlessRequirementSatisfied() {
    const auto user = co_await Repositories().Get<Persistence::UserRepository>()->Load();
    co_return user->Progress.GameLevel >= GameDesignConfig().ChallengeConfig.RequiredLevel;
}

Task<bool> LevelService::CanShowEndless() {
    if (!IsEndlessAvailable()) co_return false;
    co_return co_await IsEndlessRequirementSatisfied();
}

TimeSpan LevelService::GetEndlessTimeToFinish() const {
    return GameDesignConfig().ChallengeConfig.EndlessConfig.TimeToFinishInLocal(Infrastructures().Get<Core::ITimeProvider>()->LocalNow());
}

DateTime LevelService::GetEndChallengeTime() const {
    return GameDesignConfig().ChallengeConfig.EndlessConfig.EndInLocal(Infrastructures().Get<Core::ITimeProvider>()->LocalNow());
}

Task<EndlessLeaderboardStatusDto> LevelService::GetEndlessLeaderboardStatus() { return NotYet(); }
Task<> LevelService::FinishEndlessLevel(bool) { return NotYet(); }

}  // namespace Larkspur::Application
