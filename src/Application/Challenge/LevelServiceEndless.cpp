// The weekly challenge.
#include "Application/Run/LevelService.h"
#include "Common/Utilities/AsyncUtilities.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Tasks/FrameWait.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Core::Leaderboards;
using Core::LeaderboardUserData;
using Shared::NotYet;

namespace {

/// A window may run across the end of the week.
bool IsDayInRange(DayOfWeek day, DayOfWeek fromDay, DayOfWeek toDay) {
    return toDay < fromDay ? day >= fromDay || day <= toDay : day >= fromDay && day <= toDay;
}

/// The first ten and the player with his neighbours, each once.
Task<std::vector<LeaderboardUserData>> ReadPlayers(Core::ILeaderboard& boards, Leaderboards board, std::string country) {
    constexpr int count = 10;
    const auto top = boards.GetTopUsers(board, country, count), surrounding = boards.GetSurroundingPlayers(board, country, count);
    auto players = co_await surrounding;
    for (const auto& player : co_await top) {
        if (std::ranges::count(players, player.UserId, &LeaderboardUserData::UserId) == 0) players.push_back(player);
    }
    std::ranges::sort(players, {}, &LeaderboardUserData::Rank);
    co_return players;
}

/// Nothing when the board fails or is late: the screen comes when all have answered.
template <class T>
Task<std::optional<T>> TryRead(Task<T> board) {
    constexpr double longestWait = 3;
    const auto inTime = [](Task<T> answer) -> Task<std::optional<T>> { co_return co_await WithTimeout(answer, longestWait, Clock::Unscaled); };
    return Common::AwaitableUtilities::SafeFetch(inTime(std::move(board)), std::optional<T>());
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

Task<EndlessLeaderboardStatusDto> LevelService::GetEndlessLeaderboardStatus() {
    auto& boards = *Infrastructures().Get<Core::ILeaderboard>();
    const auto user = co_await _userRepository->Load();
    const auto country = user->Settings.Country.value_or("");
    const auto world = TryRead(ReadPlayers(boards, Leaderboards::EndlessWorldLeaderboard, country));
    const auto countries = TryRead(boards.GetTopCountries(20));
    const auto local = TryRead(ReadPlayers(boards, Leaderboards::EndlessLocalLeaderboard, country));
    EndlessLeaderboardStatusDto status;
    status.WorldLeaderboard = co_await world;
    status.CountryLeaderboard = co_await countries;
    status.LocalLeaderboard = co_await local;
    co_return status;
}
Task<> LevelService::FinishEndlessLevel(bool) { return NotYet(); }

}  // namespace Larkspur::Application
