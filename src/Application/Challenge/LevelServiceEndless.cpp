// The weekly challenge.
#include <limits>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"
#include "Common/Utilities/AsyncUtilities.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Text/Texts.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

using namespace Engine;
using Core::Leaderboards;
using Core::LeaderboardUserData;

namespace {

/// A window may run across the end of the week.
bool IsDayInRange(DayOfWeek day, DayOfWeek fromDay, DayOfWeek toDay) {
    // Both ends count. With fromDay 5 and toDay 1 the window wraps: day 6 passes the first test,
    // day 0 the second, and day 3 fails both. Without a wrap, both tests must hold.
    return toDay < fromDay ? day >= fromDay || day <= toDay : day >= fromDay && day <= toDay;
}

constexpr double longestWait = 3;  // seconds, for boards that do not answer

/// Nothing when the board fails or is late: the screen comes when all have answered.
template <class T>
Task<std::optional<T>> TryRead(Task<T> board) {
    // The task comes in as a parameter, not as a capture. A coroutine keeps its parameters in its
    // own frame, while captures would die with the lambda as soon as TryRead returns.
    const auto inTime = [](Task<T> answer) -> Task<std::optional<T>> { co_return co_await WithTimeout(answer, longestWait, Clock::Unscaled); };
    return Common::AwaitableUtilities::SafeFetch(inTime(std::move(board)), std::optional<T>());
}

}  // namespace

bool LevelService::IsEndlessAvailable() const {
    // One look at the clock serves both the hour and the day, so the two tests cannot fall on
    // different sides of midnight.
    const auto now = Infrastructures().Get<Core::ITimeProvider>()->LocalNow();
    const auto& window = GameDesignConfig().ChallengeConfig.EndlessConfig;
    // The closing hour counts in full: with ToHour 22 the challenge is open until 22:59. Hours do
    // not wrap as days do, so FromHour must not be greater than ToHour.
    return window.IsAvailable && now.Hour() >= window.FromHour && now.Hour() <= window.ToHour &&
           IsDayInRange(now.WeekDay(), window.FromDayOfWeek, window.ToDayOfWeek);
}

Task<bool> LevelService::IsEndlessRequirementSatisfied() {
    const auto user = co_await Repositories().Get<Persistence::UserRepository>()->Load();
    co_return user->Progress.GameLevel >= GameDesignConfig().ChallengeConfig.RequiredLevel;
}

Task<bool> LevelService::CanShowEndless() {
    // The clock is asked first, which spares loading the user while the window is closed.
    if (!IsEndlessAvailable()) co_return false;
    co_return co_await IsEndlessRequirementSatisfied();
}

TimeSpan LevelService::GetEndlessTimeToFinish() const {
    return GameDesignConfig().ChallengeConfig.EndlessConfig.TimeToFinishInLocal(Infrastructures().Get<Core::ITimeProvider>()->LocalNow());
}

// This end is also the key under which a week's records are kept. It is reckoned anew from the
// clock at each call, so it changes when the week turns.
DateTime LevelService::GetEndChallengeTime() const {
    return GameDesignConfig().ChallengeConfig.EndlessConfig.EndInLocal(Infrastructures().Get<Core::ITimeProvider>()->LocalNow());
}

// ---- a run

Task<bool> LevelService::StartEndlessRun() {
    if (!co_await CanShowEndless()) {
        LogWarning("[LevelService] The challenge is not open for the player.");
        co_return false;
    }
    co_await SelectNextLevel();  // it says which boosters he has, and where a pause may lead
    const auto user = co_await _userRepository->Load();
    const auto& design = GameDesignConfig();
    _isReplayLevel = _isRunFinished = false;
    // Fixed for the whole run: FinishEndlessLevel books the distance under this end, even if the
    // week turns meanwhile. It must be set before GetEndlessFlags, which looks up the best of this
    // week with it.
    _challengeEnd = GetEndChallengeTime();
    UpdateBestRunMarker(0);
    auto course = std::make_shared<Shared::MapConfigData>(user->Resources.GetCurrentDepotName(), design.LevelConfig.BaseMapConfig, Shared::RunType::Endless, nullptr,
                                                          Shared::MapCharacterSpriteData(), false);
    // Runs that reckon the same end get the same seed, whoever drives them.
    course->Seed = static_cast<std::uint64_t>(_challengeEnd.Ticks());
    course->FlagPoints = co_await GetEndlessFlags();
    // Set before the start, so that code asking during StartGame already sees an endless run. The
    // answer then replaces it, and a refused start leaves it false.
    _isEndless = true;
    _isEndless = co_await _gameplayService->StartGame(std::move(course), {.CosmeticConfig = design.CosmeticConfig.GetVehicleData(user->Cosmetics.EquippedSet())});
    co_return _isEndless;
}

/// The player's best of this week, every driver ahead of him, and round distances where there is room between them.
Task<std::vector<Shared::EndlessFlagData>> LevelService::GetEndlessFlags() {
    constexpr int everybody = 100, room = 40;  // units: one banner is read before the next comes
    auto& boards = *Infrastructures().Get<Core::ILeaderboard>();
    // Both requests are made before either is awaited, so their waits overlap instead of adding
    // up.
    const auto drivers = TryRead(boards.GetTopUsers(Leaderboards::EndlessWorldLeaderboard, "", everybody));
    const auto rounds = TryRead(boards.GetEndlessFlagData());
    const int best = _userService->FetchEndlessProgressData(_challengeEnd).BestEndlessDistance;

    std::vector<Shared::EndlessFlagData> flags;
    const auto add = [&](const Shared::EndlessFlagData& flag) {
        // Whoever is added first keeps the place: his own best, then the drivers, then the round
        // distances. With a best of 500, a rival at 530 is dropped and one at 540 stays; a round
        // flag at 560 then falls away, being 20 from that rival. The list keeps this order and is
        // not sorted by distance.
        const bool hasRoom = std::ranges::none_of(flags, [&](const auto& other) { return std::abs(other.Distance - flag.Distance) < room; });
        if (flag.Distance > 0 && hasRoom) flags.push_back(flag);
    };
    const auto& texts = Texts::Get();
    add({best, texts("flag_own_best"), FormatForPlayer("{0:N0} m", best), Shared::FlagKind::OwnBest});
    for (const auto& driver : (co_await drivers).value_or(std::vector<LeaderboardUserData>())) {
        // This also passes over the player's own entry, as long as the board holds no more than
        // his best here.
        if (driver.Record <= best) continue;
        // The banner shows the name up to the first space. Without a space, find gives npos and
        // substr takes the whole name.
        add({static_cast<int>(driver.Record), texts("flag_rival", driver.PlayerName), driver.PlayerName.substr(0, driver.PlayerName.find(' ')), Shared::FlagKind::Rival});
    }
    for (const auto& round : (co_await rounds).value_or(std::vector<Shared::EndlessFlagData>())) add(round);
    co_return flags;
}

/// Nothing waits for the boards here: whatever they do, the run counts.
void LevelService::FinishEndlessLevel(bool isPlayerQuit) {
    const int distance = _gameplayService->TravelledDistance();
    _isEndlessRewardValid = false;
    // The place is not known yet. The largest int cannot improve the best position, so this call
    // leaves that as it is and counts the distance. It must come before BookPlace, which reads the
    // best distance from these records.
    _userService->SetEndlessRecord(std::numeric_limits<int>::max(), distance, _challengeEnd);
    _userService->InformFinishEndless(distance, _gameplayService->TotalElapsedTime(), isPlayerQuit);
    // The task is kept so that GetEndlessLeaderboardStatus can wait for it before it reads the
    // boards.
    _posting = BookPlace(_challengeEnd);
}

/// Pays it as well. The boards know only the present week: a run that crosses its end finds its place among the final results.
Task<> LevelService::BookPlace(DateTime weekEnd) {
    co_await UpdateLeaderboardIfNeeded();
    // The week of the run is still the present one, and UpdateLeaderboardIfNeeded has already
    // dealt with its place.
    if (weekEnd == GetEndChallengeTime()) co_return;
    const auto records = _userService->FetchEndlessProgressData(weekEnd);
    // The place follows from the best distance of that week, which need not be the run just
    // finished.
    const int place = GameDesignConfig().DriverConfig.GetFinalPlace(weekEnd, records.BestEndlessDistance);
    // The last distance is handed back unchanged, so only the place is new in the record.
    _userService->SetEndlessRecord(place, records.LastEndlessDistance, weekEnd);
    co_await Services().Get<LiveOpsService>()->PayEndlessPlace(place, weekEnd);
}

// ---- the boards

/// Of the week in which it was driven: last week's road has no place on this week's boards.
Task<> LevelService::UpdateLeaderboardIfNeeded() {
    const auto weekEnd = GetEndChallengeTime();
    // Asked again after the waits below, because the week may turn while a board is answering.
    const auto isOver = [&] { return weekEnd != GetEndChallengeTime(); };
    const int best = _userService->FetchEndlessProgressData(weekEnd).BestEndlessDistance;
    if (best == 0) co_return;
    // With a best of 900, an entry of 850 has to be posted again, while one of 900 is up to date.
    const auto isMissing = [&](const std::optional<LeaderboardUserData>& entry) { return !entry || entry->Record < best; };
    try {
        auto entry = co_await _userService->GetLeaderboardPlayerData(Leaderboards::EndlessWorldLeaderboard);
        const auto entryInHisLand = co_await _userService->GetLeaderboardPlayerData(Leaderboards::EndlessLocalLeaderboard);
        if (isOver()) co_return;
        if (isMissing(entry) || isMissing(entryInHisLand)) {  // he may have moved to another land since
            co_await UpdateLeaderboards(best);
            // Here entry is still the one read before the posting, so this line must stay above
            // the next read. Once set, the flag holds until the next run finishes.
            _isEndlessRewardValid |= isMissing(entry);
            entry = co_await _userService->GetLeaderboardPlayerData(Leaderboards::EndlessWorldLeaderboard);
        }
        if (!entry || entry->Rank <= 0 || isOver()) co_return;
        const int place = static_cast<int>(entry->Rank);
        // Read afresh, since the records may have been saved again during the waits above.
        const auto last = _userService->FetchEndlessProgressData(weekEnd);
        // A smaller number is a better place: 12 replaces 30, but a later 40 does not replace 12.
        // The payment below gets the present place in either case.
        if (place < last.BestEndlessPosition) _userService->SetEndlessRecord(place, last.LastEndlessDistance, weekEnd);
        co_await Services().Get<LiveOpsService>()->PayEndlessPlace(place, weekEnd);
    } catch (const std::exception& error) {
        // The error ends here, so whoever waits for the posting goes on normally. The next call of
        // GetEndlessLeaderboardStatus posts again.
        LogError("[LevelService] FinishEndlessLevel: Error={0}", error);
    }
}

Task<> LevelService::UpdateLeaderboards(int travelledDistance) {
    const auto country = co_await _userService->GetPlayerCountryIsoCode();
    co_await Infrastructures().Get<Core::ILeaderboard>()->UpdateLeaderboard(country, travelledDistance);
}

Task<EndlessLeaderboardStatusDto> LevelService::GetEndlessLeaderboardStatus() {
    EndlessLeaderboardStatusDto status;
    // A posting still under way is waited for, not started a second time. A finished one is
    // repeated, which also makes up for one that failed.
    if (_posting.IsDone()) _posting = UpdateLeaderboardIfNeeded();
    const auto limit = DelayTask(longestWait, Clock::Unscaled);
    // The limit ends the waiting, not the posting, which runs on and can be found done at the next
    // call.
    co_await WhenAny(_posting, limit);
    if (!_posting.IsDone()) co_return status;  // none of them would answer

    // The three reads are started together and awaited afterwards, so one slow board does not
    // delay the start of the others.
    const auto world = TryRead(GetSocialLeaderboard(Leaderboards::EndlessWorldLeaderboard));
    const auto countries = TryRead(GetEndlessCountryLeaderboard());
    const auto local = TryRead(GetSocialLeaderboard(Leaderboards::EndlessLocalLeaderboard));
    status.WorldLeaderboard = co_await world;
    status.CountryLeaderboard = co_await countries;
    status.LocalLeaderboard = co_await local;
    status.IsRewardValid = _isEndlessRewardValid;
    co_return status;
}

Task<std::vector<LeaderboardUserData>> LevelService::GetSocialLeaderboard(Leaderboards leaderboard) {
    constexpr int count = 10;
    auto& boards = *Infrastructures().Get<Core::ILeaderboard>();
    const auto country = co_await _userService->GetPlayerCountryIsoCode();
    const auto top = boards.GetTopUsers(leaderboard, country, count), surrounding = boards.GetSurroundingPlayers(leaderboard, country, count);
    auto players = co_await surrounding;
    for (const auto& player : co_await top) {
        // A player ranked 4 may come in both lists, among the top and around the user; his id lets
        // him in once.
        if (std::ranges::count(players, player.UserId, &LeaderboardUserData::UserId) == 0) players.push_back(player);
    }
    // The top players were appended behind the surrounding ones, so the order has to be made anew.
    std::ranges::sort(players, {}, &LeaderboardUserData::Rank);
    co_return players;
}

Task<std::vector<Core::LeaderboardCountryData>> LevelService::GetEndlessCountryLeaderboard() {
    return Infrastructures().Get<Core::ILeaderboard>()->GetTopCountries(20);
}

}  // namespace Larkspur::Application
