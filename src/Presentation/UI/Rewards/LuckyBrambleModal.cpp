/*
 * Runs a prize wheel that is turned by watching a film. The prize is settled first: Spin asks the
 * controller for an award, which comes back through a callback on the presenter, and only then
 * does the wheel turn to that segment and the result open. While the dialog is shown, a timer asks
 * each second whether a spin is possible; _isSpinning keeps it from turning the buttons on during
 * one. The ladder can take the dialog's place and bring it back.
 */
#include "Presentation/UI/Rewards/LuckyBrambleModal.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Outside/WatchFilm.h"
#include "Presentation/UI/Rewards/LadderModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Styles/RewardLook.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::LuckyBrambleAwardResult;
namespace WheelEvents = Core::AnalyticsConstants::LuckyWheelScreen;

void LuckyBrambleModal::OnInitialize() {
    _homePresenter = std::dynamic_pointer_cast<HomePresenter>(Common::FindPresenter(typeid(HomeViewModel)));
    _analyticsController = GetController<AnalyticsController>();
    spinButton->onClick.Subscribe(*this, [this] { PressSpin().Forget(); });
    wheelButton->onClick.Subscribe(*this, [this] { spinButton->Tap(); });
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    // Cancels only the turn of the wheel, not the visit, so the timer goes on.
    hurryButton->onClick.Subscribe(*this, [this] { _turn.Cancel(); });
    ladderButton->onClick.Subscribe(*this, [this] { OpenLadder().Forget(); });
}

void LuckyBrambleModal::UpdateModal(const LuckyBrambleModalConfig& modalConfig) {
    for (const auto& reward : modalConfig.Rewards) {
        // Matched by item and not by place, so the config's order need not be that of the
        // segments. A reward without a segment is passed over.
        const auto display = std::ranges::find_if(itemDisplays, [&](const auto& each) { return each->item == reward.Item; });
        if (display != itemDisplays.end()) (*display)->UpdateUI(reward.Amount);
    }
}

void LuckyBrambleModal::OnShow() {
    _hasSpun = false;
    _analyticsController->NewDesignEvent(WheelEvents::ShowScreen());
    // OnHide has cancelled the last source; without a new one the timer couldn't run again when
    // the dialog comes back from the ladder.
    _visit = CancellationSource();
    HandleLuckyBrambleTimer(_visit.Token()).Forget();
}

void LuckyBrambleModal::OnHide() {
    _visit.Cancel();
    _turn.Cancel();
}

void LuckyBrambleModal::Close() {
    if (!_hasSpun) _analyticsController->NewDesignEvent(WheelEvents::XButtonPressedWithoutReward());
    Modal::Close();
}

Task<> LuckyBrambleModal::HandleLuckyBrambleTimer(CancellationToken visit) {
    while (true) {
        co_await ShowWhetherItCanSpin();
        co_await Delay(1, Clock::Unscaled, visit);
    }
}

Task<> LuckyBrambleModal::ShowWhetherItCanSpin() {
    const bool isAvailable = co_await _modalConfig->IsLuckyBrambleAvailable();
    if (!isAvailable) timerText->SetText(co_await _modalConfig->OnTimer());
    timer->SetActive(!isAvailable);
    ready->SetActive(isAvailable);
    // _isSpinning is read after the waits above, so a check that began before the spin doesn't
    // turn the buttons on in the middle of it.
    spinButton->interactable = isAvailable && !_isSpinning;
    closeButton->interactable = ladderButton->interactable = !_isSpinning;
}

Task<> LuckyBrambleModal::PressSpin() {
    if (_isSpinning) co_return;
    {
        // The inner block ends the busy time before the last check. Otherwise that check would
        // still see a spin and leave the buttons off until the timer's next round.
        const Busy busy(_isSpinning);
        _analyticsController->NewDesignEvent(WheelEvents::SpinButtonPressed());
        spinButton->interactable = closeButton->interactable = ladderButton->interactable = false;
        co_await Attempt(Spin());
    }
    co_await ShowWhetherItCanSpin();
}

Task<> LuckyBrambleModal::Spin() {
    if (!co_await WatchFilm()) co_return;
    // Otherwise an award from the spin before would be shown again if this one brings none.
    _award.reset();
    // Must be in place before the award is asked for. The presenter keeps the callback, perhaps
    // for longer than the dialog lives, hence the reference that can be tested.
    _homePresenter->OnLuckyBrambleAwardChosen = [self = Ref<LuckyBrambleModal>(*this)](const LuckyBrambleAwardResult& award) {
        if (self) self->_award = award;
    };
    co_await GetController<LiveOpsController>()->AwardLuckyBramble();
    if (_award) co_await OnRewardChosen(*_award);
}

Task<> LuckyBrambleModal::OnRewardChosen(LuckyBrambleAwardResult result) {
    _hasSpun = true;
    const auto won = std::ranges::find_if(itemDisplays, [&](const auto& each) { return each->item == result.Item; });
    if (won == itemDisplays.end()) throw std::logic_error("the wheel has no segment " + EnumName(result.Item));
    // The award has been made by now, so a hidden dialog skips only the show; the home views are
    // still updated below.
    if (IsShown()) {
        Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::LuckyBrambleSpin);
        _turn = CancellationSource();
        hurryButton->Object().SetActive(true);
        // The place of the segment, from 0, and their number: the third of eight gives 2 and 8.
        co_await spinner->Spin(static_cast<int>(won - itemDisplays.begin()), static_cast<int>(itemDisplays.size()), _turn.Token());
        hurryButton->Object().SetActive(false);
    }
    // Asked again, because the dialog may have been hidden during the turn.
    if (IsShown()) co_await ShowPrize(result);
    co_await Common::MvvmRepo::UpdateViews<HomeViewModel>();
}

Task<> LuckyBrambleModal::ShowPrize(LuckyBrambleAwardResult result) {
    const auto& segment = *std::ranges::find(GameDesignConfig().LuckyBrambleConfig.RewardItems, result.Item, &Core::LuckyBrambleRewardItem::Item);
    const auto reward = segment.Gives(result.AwardedItemType, GameDesignConfig().CosmeticConfig);
    // The amounts already include the prize: 120 coins after winning 50 were 70 before. If a count
    // lags behind, the result could be negative, and is shown as 0.
    const int ownedBefore = co_await GetOwnedAmount(reward) - LookOf(reward).Amount;
    // Opened before the layout is updated and awaited after it, so that the update doesn't wait
    // until the player closes the result.
    const auto opening = ShowModal<RewardResultModal>(ResultOf(reward, std::max(ownedBefore, 0)));
    co_await Common::MvvmRepo::UpdateViews<LayoutViewModel>();
    co_await opening;
}

Task<int> LuckyBrambleModal::GetOwnedAmount(Core::Reward reward) {
    const auto& config = *_modalConfig;
    const auto* shards = std::get_if<Core::ShardReward>(&reward);
    // Whatever isn't shards must be a currency, or std::get throws; each currency but gems counts
    // as coins.
    if (!shards) return std::get<Core::CurrencyReward>(reward).Currency == Core::UserSoftCurrencies::Gem ? config.GemAmount() : config.CoinAmount();
    if (const auto* skin = std::get_if<Shared::SkinItems>(&shards->Item)) return config.SkinShardAmount(*skin);
    if (const auto* topper = std::get_if<Shared::TopperItems>(&shards->Item)) return config.TopperShardAmount(*topper);
    if (const auto* trail = std::get_if<Shared::TrailItems>(&shards->Item)) return config.TrailShardAmount(*trail);
    return config.WheelShardAmount(std::get<Shared::WheelItems>(shards->Item));
}

/// The ladder takes this dialog's place, and leads back here.
Task<> LuckyBrambleModal::OpenLadder() {
    auto config = co_await MakeLadderConfig(_homePresenter);
    config.OnWheel = [self = Ref<LuckyBrambleModal>(*this)] {
        // Shown again with the config that it had, which starts a new visit in OnShow.
        if (self) self->InternalShow(*self->_modalConfig);
    };
    // Hidden only once the ladder's config is there: if loading it fails, the wheel stays open.
    Hide().Forget();
    ShowModal<LadderModal>(std::move(config));
}

}  // namespace Larkspur::Presentation::UI
