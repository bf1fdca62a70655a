// Who the player is: his statistics, his place on the boards and his records in the weekly challenge.
#include <utility>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Outside/AdvertisementService.h"
#include "Application/Outside/AnalyticsService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Core/Infrastructures/Authentication.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Basics/Log.h"
#include "Persistence/UserDataUpdater/UserDataPatcher.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

Task<> UserService::SetFirstOpenTime() {
    const auto user = co_await FetchUserData();
    // A default DateTime means that no time was stored yet. Later calls leave the first one
    // untouched.
    if (user->FirstTimeUserOpenGame != DateTime()) co_return;
    user->FirstTimeUserOpenGame = Infrastructures().Get<ITimeProvider>()->UtcNow();
    co_await _userRepository->Save(user);
}

Task<> UserService::TrySetStatisticsUsername() {
    const auto statistics = co_await _userStatisticsRepository->Load();
    // A missing id and an empty one are treated alike. Once there is an id, it is not replaced.
    if (!statistics->UserId.value_or("").empty()) co_return;
    statistics->UserId = Infrastructures().Get<IAuthentication>()->GetUserId();
    co_await _userStatisticsRepository->Save(statistics);
}

// The caller gets a copy, so changing it does not touch what the repository handed out.
Task<UserStatistics> UserService::GetUserStatistics() { co_return *co_await _userStatisticsRepository->Load(); }

Task<> UserService::IncreasePlaytime(float totalPlayedTime) {
    const auto statistics = co_await _userStatisticsRepository->Load();
    statistics->TotalPlayTime += totalPlayedTime;
    co_await _userStatisticsRepository->Save(statistics);
}

/// The copy may come from an older version of the game, and with things that were bought on another device.
Task<bool> UserService::TryRecoverProgressFromCloud() {
    if (!co_await _userRepository->TryRecoverFromCloud()) co_return false;
    const auto user = co_await _userRepository->Load();
    // The copy is patched before it is saved, so what is stored is already in today's form. The
    // ads come last, because RefreshAdsState loads the user again and reads his level and
    // RemoveAds, and the recovery may have changed both.
    Persistence::UserDataPatcher::PatchUserData(*user, GameDesignConfig().LevelConfig);
    co_await _userRepository->Save(user);
    co_await Services().Get<AdvertisementService>()->RefreshAdsState();
    co_return true;
}

// Empty when no country is set; the board requests are then made with an empty country.
Task<std::string> UserService::GetPlayerCountryIsoCode() { co_return (co_await _userRepository->Load())->Settings.Country.value_or(""); }

Task<std::optional<LeaderboardUserData>> UserService::GetLeaderboardPlayerData(Leaderboards leaderboard) {
    const auto country = co_await GetPlayerCountryIsoCode();
    co_return co_await Infrastructures().Get<ILeaderboard>()->GetPlayerRank(leaderboard, country);
}

std::string UserService::GetGamehostServicePlayerId() const {
    try {
        return Infrastructures().Get<IGamehostServicesCore>()->PlayerId();
    } catch (const std::exception& error) {
        LogError("[UserService] The player has no id at the game services: {0}", error);
        // A failure to get the id does not reach the caller, who gets this fixed name instead.
        return "_Guest";
    }
}

EndlessProgressData UserService::FetchEndlessProgressData() const { return _endlessRepository->Load(); }

EndlessProgressData UserService::FetchEndlessProgressData(DateTime endChallengeTime) const {
    // So many other weeks are kept beside the one that is returned.
    constexpr std::size_t kept = 4;
    auto latest = _endlessRepository->Load();
    // The stored record is already of the wanted week and goes back whole, with the other weeks
    // inside it.
    if (!CheckIsNewChallengeStartedOrCheat(latest.LastEndChallengeTime, endChallengeTime)) return latest;
    const bool isFirstTime = latest.IsFirstTimePlayChallenge;
    // The list is taken out before the record itself joins it, so records do not nest deeper with
    // each week.
    auto others = std::exchange(latest.OtherChallenges, {});
    // A record without an end belongs to no week and is not kept.
    if (latest.LastEndChallengeTime != DateTime()) others.push_back(std::move(latest));

    EndlessProgressData wanted{.LastEndChallengeTime = endChallengeTime};
    // An earlier week may be asked for as well, as when BookPlace settles a run that crossed the
    // end. Nothing is saved here; the new arrangement lasts only if the caller saves it.
    const auto known = std::ranges::find_if(others, [&](const auto& each) { return !CheckIsNewChallengeStartedOrCheat(each.LastEndChallengeTime, endChallengeTime); });
    if (known != others.end()) {
        wanted = std::move(*known);
        others.erase(known);
    }
    // At most one record was added above, so removing one is enough. With four others and the
    // latest put behind them there are five; if none is the wanted week, the one put aside first
    // goes.
    if (others.size() > kept) others.erase(others.begin());
    // The flag is about the player, not about a week, so it moves on to whichever record is
    // outermost.
    wanted.IsFirstTimePlayChallenge = isFirstTime;
    wanted.OtherChallenges = std::move(others);
    return wanted;
}

// Despite its name, endChallengeTime is the time the run took: FinishEndlessLevel passes
// TotalElapsedTime.
void UserService::InformFinishEndless(int travelledDistance, float endChallengeTime, bool isPlayerQuit) {
    _analyticsService->NewDesignEvent(static_cast<float>(travelledDistance), AnalyticsConstants::EndlessV2::LoseScore());
    _analyticsService->NewDesignEvent(endChallengeTime, AnalyticsConstants::EndlessV2::LoseTime());
    if (isPlayerQuit) _analyticsService->NewDesignEvent(AnalyticsConstants::EndlessV2::Quit());
    auto records = _endlessRepository->Load();
    records.IsFirstTimePlayChallenge = false;
    _endlessRepository->Save(records);
}

void UserService::SetEndlessRecord(int position, int travelledDistance, DateTime endChallengeTime) {
    auto records = FetchEndlessProgressData(endChallengeTime);
    // Must come before the next line, which may overwrite the old best. From a best of 30, a
    // finished run of unknown place gives 30 and 30; the place 12 then gives 30 before and 12 now.
    records.LastBestEndlessPosition = records.BestEndlessPosition;
    records.BestEndlessPosition = std::min(records.BestEndlessPosition, position);
    records.LastEndChallengeTime = endChallengeTime;
    records.LastEndlessDistance = travelledDistance;
    records.BestEndlessDistance = std::max(records.BestEndlessDistance, travelledDistance);
    _endlessRepository->Save(records);
}

int UserService::GetShownEndlessPosition(DateTime endChallengeTime) const {
    const auto records = FetchEndlessProgressData(endChallengeTime);
    // 0 stands for a week in which no position was shown yet; a position from another week does
    // not count.
    return CheckIsNewChallengeStartedOrCheat(records.ShownEndChallengeTime, endChallengeTime) ? 0 : records.ShownPosition;
}

void UserService::SetShownEndlessPosition(int position, DateTime endChallengeTime) {
    auto records = FetchEndlessProgressData(endChallengeTime);
    records.ShownPosition = position;
    records.ShownEndChallengeTime = endChallengeTime;
    _endlessRepository->Save(records);
}

/// The end of a challenge tells it from others, also from one that a changed clock makes up. It comes from two looks at the clock, so it may be
/// a little off.
bool UserService::CheckIsNewChallengeStartedOrCheat(DateTime lastEndChallengeTime, DateTime currentEndChallengeTime) {
    // The difference counts in both directions. Ends 30 seconds apart are the same challenge; ends
    // two minutes apart are different ones, whichever is later.
    return std::abs((currentEndChallengeTime - lastEndChallengeTime).TotalMinutes()) > 1;
}

}  // namespace Larkspur::Application
