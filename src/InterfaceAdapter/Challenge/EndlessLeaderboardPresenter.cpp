/*
 * Builds the boards of the weekly challenge from the level service's status and the player's own
 * data, and works out from which place to which the player has climbed. Fetch also keeps the end
 * of the week it has read. IsOutdated and RememberShownPosition rely on that value, so they belong
 * after a fetch.
 */
#include "InterfaceAdapter/Challenge/EndlessLeaderboardPresenter.h"

#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LevelService;
using Application::UserService;

namespace {

/// Fills in what the board does not know: land and van of the post's drivers, and those of the player.
WorldScoreView MapLeaderboardUser(const Core::LeaderboardUserData& leaderboardUser, const std::string& selfUserId, const Core::UserData& self) {
    const auto& design = Common::MvvmRepo::GameDesignConfig();
    // The inner braces fill the base with place, score and an empty country. An id that is neither
    // the player's nor a known driver's keeps that, and gets no van.
    WorldScoreView view{{static_cast<int>(leaderboardUser.Rank), std::to_string(leaderboardUser.Record), {}}, leaderboardUser.PlayerName, leaderboardUser.UserId, {}};
    if (view.PlayerId == selfUserId) {
        view.CountryIsoCode = self.Settings.Country.value_or("");
        view.Van = design.CosmeticConfig.GetIcon(self.Cosmetics.EquippedSkin);
    } else if (const auto* driver = design.DriverConfig.Find(view.PlayerId)) {
        view.CountryIsoCode = driver->Land;
        view.Van = design.CosmeticConfig.GetIcon(driver->Skin);
    }
    return view;
}

}  // namespace

Task<EndlessLeaderboardViewModel> EndlessLeaderboardPresenter::Fetch() {
    auto& levels = Service<LevelService>();
    auto& users = Service<UserService>();
    // Read before the first await: if the week turns while the boards are on their way, the old
    // end is kept and IsOutdated notices.
    const auto weekEnd = levels.GetEndChallengeTime();
    const auto status = co_await levels.GetEndlessLeaderboardStatus();
    const auto user = co_await users.FetchUserData();

    EndlessLeaderboardViewModel model;
    model.SelfUserId = users.GetGamehostServicePlayerId();
    model.SelfCountryIsoCode = user->Settings.Country.value_or("");
    model.IsEndlessRewardValid = status.IsRewardValid;
    model.CanDrive = co_await levels.CanShowEndless();
    // A board without a value counts as an empty one, here and for the two below.
    for (const auto& entry : status.WorldLeaderboard.value_or(std::vector<Core::LeaderboardUserData>())) {
        model.WorldScores.push_back(MapLeaderboardUser(entry, model.SelfUserId, *user));
    }
    for (const auto& entry : status.LocalLeaderboard.value_or(std::vector<Core::LeaderboardUserData>())) {
        model.LocalScores.push_back(MapLeaderboardUser(entry, model.SelfUserId, *user));
    }
    for (const auto& entry : status.CountryLeaderboard.value_or(std::vector<Core::LeaderboardCountryData>())) {
        model.CountryScores.push_back(CountryScoreView{{static_cast<int>(entry.Order), entry.Report, entry.Country}});
    }
    // Without a row for the player both positions stay 0, and HasRankChanged is false.
    if (const auto self = std::ranges::find(model.WorldScores, model.SelfUserId, &WorldScoreView::PlayerId); self != model.WorldScores.end()) {
        model.CurrentSelfPosition = self->Position;
        const int shown = users.GetShownEndlessPosition(weekEnd);
        // The list has at least the player's row here, so back() is valid. With no place shown
        // before, 50 as the last place and the player at 12, the climb goes from 50 to 12.
        model.PreviousSelfPosition = shown > 0 ? shown : model.WorldScores.back().Position;
    }
    // Both fields are set after the last await, so a fetch that throws leaves them as they were.
    _leaderboardInitialized = !model.WorldScores.empty();
    _weekEnd = weekEnd;
    co_return model;
}

bool EndlessLeaderboardPresenter::IsOutdated() const { return Service<LevelService>().GetEndChallengeTime() != _weekEnd; }

std::string EndlessLeaderboardPresenter::GetEndlessTimeToFinish() const {
    const auto left = Service<LevelService>().GetEndlessTimeToFinish();
    return Format("{0:D2}:{1:D2}:{2:D2}:{3:D2}", left.Days(), left.Hours(), left.Minutes(), left.Seconds());
}

// Files the place under the week of the fetched board, even if a new week has begun since.
void EndlessLeaderboardPresenter::RememberShownPosition(int position) { Service<UserService>().SetShownEndlessPosition(position, _weekEnd); }

}  // namespace Larkspur::InterfaceAdapter
