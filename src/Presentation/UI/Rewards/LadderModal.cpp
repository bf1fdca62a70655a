/*
 * Shows a ladder of rewards, of which only the current step can be claimed, by watching a film.
 * MakeLadderConfig takes a snapshot from the presenter, UpdateModal spreads it over the steps, and
 * a tapped step raises its event, which leads to Claim. After a claim, or when the time has run
 * out, Renew takes a new snapshot. The timer and the claim share _isClaiming, which also keeps the
 * dialog from being closed.
 */
#include "Presentation/UI/Rewards/LadderModal.h"

#include <utility>

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Outside/WatchFilm.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Styles/RewardLook.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::LadderRewardType;
namespace LadderEvents = Core::AnalyticsConstants::LadderModal;

Task<LadderModalConfig> MakeLadderConfig(std::shared_ptr<HomePresenter> homePresenter) {
    const auto ladder = co_await homePresenter->GetLadder();
    LadderModalConfig config;
    config.Rewards = ladder.Rewards;
    config.CurrentRewardIndex = ladder.AvailableIndex;
    // OnWheel stays empty here, which hides the wheel button; a caller that wants a way back sets
    // it.
    config.OnTimer = [homePresenter] { return homePresenter->GetLadderTimeToFinish(); };
    co_return config;
}

// ---- a step

void LadderItemDisplay::OnCreated() {
    readyButton->onClick.Subscribe(*this, [this] { onReadyClicked.Raise(_reward); });
}

void LadderItemDisplay::UpdateUI(ViewLadderReward viewReward, int userIndex, const Asset<Sprite>& sprite) {
    static const Asset<Sprite> done("rewards/ladder-done"), now("rewards/ladder-now"), ahead("rewards/ladder-ahead");
    _reward = std::move(viewReward);
    const int index = _reward.Index;
    // Compared by the reward's own index: with userIndex 2, steps 0 and 1 are done, 2 can be
    // claimed and those from 3 on are ahead.
    board->sprite = index < userIndex ? done : index == userIndex ? now : ahead;
    claimed->SetActive(index < userIndex);
    readyButton->Object().SetActive(index == userIndex);
    notReady->SetActive(index > userIndex);
    amount->SetText(Format("X {0}", _reward.Amount));
    title->SetText(Texts::Get()("ladder_step", index + 1));
    // An empty sprite means that the picture follows from the type of reward.
    icon->sprite = sprite ? sprite : Style<LadderStyle>().GetProductStyle(_reward.RewardType).Sprite;
}

// ---- the ladder

void LadderModal::OnInitialize() {
    _homePresenter = std::dynamic_pointer_cast<HomePresenter>(Common::FindPresenter(typeid(HomeViewModel)));
    _analyticsController = GetController<AnalyticsController>();
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    wheelButton->onClick.Subscribe(*this, [this] { Answer(_modalConfig->OnWheel); });
    for (const auto& display : itemDisplays) {
        // The handler takes its reward by value: Renew overwrites the one in the display while the
        // claim is still running.
        display->onReadyClicked.Subscribe(*this, [this](const ViewLadderReward& reward) { OnReadyClicked(reward).Forget(); });
    }
}

void LadderModal::UpdateModal(const LadderModalConfig& modalConfig) {
    wheelButton->Object().SetActive(modalConfig.OnWheel != nullptr);
    for (std::size_t step = 0; step < itemDisplays.size(); ++step) {
        const bool isThere = step < modalConfig.Rewards.size();
        itemDisplays[step]->Object().SetActive(isThere);
        if (!isThere) continue;
        const auto& reward = modalConfig.Rewards[step];
        const bool isItem = std::holds_alternative<Core::ShardReward>(reward.Reward);
        itemDisplays[step]->UpdateUI(reward, modalConfig.CurrentRewardIndex, isItem ? LookOf(reward.Reward).Picture : Asset<Sprite>());
    }
}

void LadderModal::OnShow() {
    _hasClaimedReward = false;
    _analyticsController->NewDesignEvent(LadderEvents::ShowScreen());
    // A new source for each showing, since OnHide has cancelled the one before.
    _visit = CancellationSource();
    HandleTimer(_visit.Token()).Forget();
}

void LadderModal::Close() {
    if (!_hasClaimedReward) _analyticsController->NewDesignEvent(LadderEvents::XButtonPressedWithoutReward());
    Modal::Close();
}

Task<> LadderModal::HandleTimer(CancellationToken visit) {
    while (true) {
        if (!_isClaiming) {  // or a film for this ladder would pay the first step of the next
            auto rest = co_await _modalConfig->OnTimer();
            // No time left means that this ladder is over: the next one is loaded first, and then
            // its time is asked for, so that the text doesn't show zeros.
            if (rest == TimeSpan()) {
                co_await Renew();
                rest = co_await _modalConfig->OnTimer();
            }
            timerText->SetText(Format("{0}H {1}M {2}S", rest.Hours(), rest.Minutes(), rest.Seconds()));
        }
        co_await Delay(1, Clock::Unscaled, visit);
    }
}

Task<> LadderModal::Renew() {
    auto config = co_await MakeLadderConfig(_homePresenter);
    // MakeLadderConfig knows neither callback. Without these copies the way back to the wheel
    // would vanish after the first claim.
    config.OnWheel = _modalConfig->OnWheel;
    config.OnClose = _modalConfig->OnClose;
    InternalUpdate(std::move(config));
}

Task<> LadderModal::OnReadyClicked(ViewLadderReward reward) {
    if (_isClaiming) co_return;
    const Busy busy(_isClaiming);
    _analyticsController->NewDesignEvent(LadderEvents::RewardButtonPress(reward.Index + 1));
    closeButton->interactable = wheelButton->interactable = false;
    // A claim that fails must still come back here, or both buttons would stay off.
    co_await Attempt(Claim(std::move(reward)));
    closeButton->interactable = wheelButton->interactable = true;
}

Task<> LadderModal::Claim(ViewLadderReward reward) {
    if (!co_await WatchFilm()) co_return;
    // Set once the film has been watched, so that Close no longer reports a visit without a
    // reward.
    _hasClaimedReward = true;
    co_await GetController<LiveOpsController>()->AwardLadder();
    // The index counts from 0, so 2 is the third step.
    if (reward.Index == 2) _analyticsController->NewDesignEvent(Core::AnalyticsConstants::WatchWin::Reward3Box());
    if (reward.Index == 3) _analyticsController->NewDesignEvent(Core::AnalyticsConstants::WatchWin::Reward4LuckyShard());
    // The steps move on before the result opens. The reward shown there is the copy from the tap,
    // with the amount owned at that time.
    co_await Renew();
    if (reward.RewardType == LadderRewardType::FreeBox) co_return;  // it opens by itself
    co_await ShowModal<RewardResultModal>(ResultOf(reward.Reward, reward.OwnedAmount));
}

}  // namespace Larkspur::Presentation::UI
