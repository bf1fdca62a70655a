/*
 * Shows the endless mode's standings in a world, a country and a local list, and hands out the
 * rewards for the player's place. OnShow opens the world tab and starts a timer loop, which
 * updates the countdown and refreshes outdated or unloaded data. The end of the show animation,
 * the world button and a refresh lead to ShowPlayer, which presents the player's row and then
 * claims the rewards. _isShowingPlayer keeps these from overlapping.
 */
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Challenge/EndlessSkinRewardModal.h"
#include "Presentation/UI/Challenge/EndlessTutorialModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Presentation/UI/Styles/LeaderboardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;

void EndlessLeaderboardScreen::OnInitialize() {
    _presenter = GetPresenter<EndlessLeaderboardPresenter>();
    challengeButton->onClick.Subscribe(*this, [] { ShowModal<EndlessTutorialModal>(EndlessTutorialModalConfig()); });
    playButton->onClick.Subscribe(*this, [] { Common::MvvmRepo::GetScreen<GameplayScreen>()->StartEndlessRun().Forget(); });
    const auto bind = [this](Button& button, LeaderboardTab tab, LeaderboardList& list) {
        button.onClick.Subscribe(*this, [this, tab, &list] {
            // Changing tabs now would hide the world list while it is still showing the player.
            if (_isShowingPlayer) return;
            SwitchToTab(tab);
            // Only the world tab goes through the screen's own ShowPlayer, since rewards depend on
            // the world position. The other lists just show the row.
            if (tab == LeaderboardTab::World) ShowPlayer().Forget();
            else list.ShowPlayer().Forget();
        });
    };
    bind(*worldButton, LeaderboardTab::World, *worldList);
    bind(*countryButton, LeaderboardTab::Country, *countryList);
    bind(*localButton, LeaderboardTab::Local, *localList);
}

void EndlessLeaderboardScreen::OnShow() {
    GetController<CrashlyticsController>()->LogScreen("EndlessLeaderboard");
    ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_leaderboard"});
    HideModal<LoadingModal>();
    Common::AudioPlayer::Instance().PlayIntroMusic();
    SwitchToTab(LeaderboardTab::World);
    // A loop from an earlier showing may still be in its one-second pause. It then sees the screen
    // shown and goes on, so a second one must not start.
    if (!_timer || _timer->IsDone()) _timer = UpdateTimer();
}

// The button of the open tab cannot be pressed, and its list is the only active one.
void EndlessLeaderboardScreen::SwitchToTab(LeaderboardTab tab) {
    const auto select = [&](LeaderboardTab own, Button& button, LeaderboardList& list) {
        button.interactable = own != tab;
        list.Object().SetActive(own == tab);
    };
    select(LeaderboardTab::World, *worldButton, *worldList);
    select(LeaderboardTab::Country, *countryButton, *countryList);
    select(LeaderboardTab::Local, *localButton, *localList);
}

void EndlessLeaderboardScreen::UpdateView() {
    const auto& flags = Style<CountryFlagStyle>();
    const auto toEntries = [&](const std::vector<WorldScoreView>& scores) {
        std::vector<LeaderboardEntry> entries;
        for (const auto& score : scores) {
            entries.push_back({score.Position, score.PlayerName, score.Score, flags.GetFlag(score.CountryIsoCode), score.Van, score.PlayerId == Model.SelfUserId});
        }
        return entries;
    };
    std::vector<LeaderboardEntry> lands;
    for (const auto& land : Model.CountryScores) {
        // A country has no van, hence the empty field, and the player's own is told by its code
        // rather than by a player id.
        lands.push_back({land.Position, flags.GetCountryName(land.CountryIsoCode), land.Score, flags.GetFlag(land.CountryIsoCode), {},
                         land.CountryIsoCode == Model.SelfCountryIsoCode});
    }
    worldList->Show(toEntries(Model.WorldScores), Model.PreviousSelfPosition);
    localList->Show(toEntries(Model.LocalScores));
    countryList->Show(lands);
    loadingFailed->SetActive(!_presenter->LeaderboardInitialized());
    playButton->interactable = Model.CanDrive;
}

// Runs about once a second until the screen is hidden; the time a refresh takes comes on top.
Task<> EndlessLeaderboardScreen::UpdateTimer() {
    constexpr int secondsBetweenTries = 5;
    for (int second = 1; IsShown(); ++second) {
        const auto left = _presenter->GetEndlessTimeToFinish();
        // Cuts the text at its colons, one part a label: "12:05:30" fills three labels with 12, 05
        // and 30. There must be at least as many parts as labels, as substr throws when it starts
        // beyond the end.
        for (std::size_t part = 0, start = 0; part < timerTexts.size(); ++part) {
            const auto end = std::min(left.find(':', start), left.size());
            timerTexts[part]->SetText(left.substr(start, end - start));
            start = end + 1;
        }
        // Counting starts at 1, so a failed first load is tried again on passes 5, 10 and so on.
        // Outdated data does not wait for that and is refreshed on the next pass.
        const bool isTryDue = !_presenter->LeaderboardInitialized() && second % secondsBetweenTries == 0;
        if (_presenter->IsOutdated() || isTryDue) {
            co_await Attempt(RefreshData());
            // With another tab open the player is not shown now; the world button does it later.
            if (worldList->Object().IsActive()) ShowPlayer().Forget();
        }
        co_await Delay(1);
    }
}

Task<> EndlessLeaderboardScreen::PlayShowAnimation(bool instantShow) {
    co_await View::PlayShowAnimation(instantShow);
    // Not awaited, so the show animation counts as finished while rewards may still be opening
    // their modals.
    ShowPlayer().Forget();
}

Task<> EndlessLeaderboardScreen::ShowPlayer() {
    if (_isShowingPlayer) co_return;
    const Busy busy(_isShowingPlayer);
    // Kept from before the wait, because a refresh by the timer can change the model while the
    // list is moving.
    const int position = Model.CurrentSelfPosition;
    co_await worldList->ShowPlayer();
    if (!IsShown()) co_return;  // who leaves before sees it next time
    if (position != Model.CurrentSelfPosition || _presenter->IsOutdated()) co_return;  // the week has ended meanwhile, and its places with it
    // Without a place, at 0, there is nothing to remember, but the claim below is still made.
    if (position > 0) _presenter->RememberShownPosition(position);
    co_await ClaimUserReward(position);
}

Task<> EndlessLeaderboardScreen::ClaimUserReward(int position) {
    // Each modal is awaited before the next reward, so several rewards appear one after another.
    // One that is neither a skin nor coins shows nothing.
    for (const auto& reward : co_await GetController<LiveOpsController>()->TryClaimEndlessRewards(position)) {
        if (reward.ItemType == Core::EndlessRewardType::Skin) {
            co_await ShowModal<EndlessSkinRewardModal>(OneButtonModalConfig());
        } else if (reward.CoinAmount > 0) {
            ResourcePurchasedModalConfig config;
            config.Title = Texts::Get()("endless_reward");
            config.Message = Texts::Get()("amount_coins", reward.CoinAmount);
            config.ShopItem = Core::ShopItems::CoinPack3;
            co_await ShowModal<ResourcePurchasedModal>(std::move(config));
        }
    }
}

}  // namespace Larkspur::Presentation::UI
