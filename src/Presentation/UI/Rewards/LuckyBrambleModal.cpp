#include "Presentation/UI/Rewards/LuckyBrambleModal.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Rewards/LadderModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::LuckyBrambleAwardResult;
namespace WheelEvents = Core::AnalyticsConstants::LuckyWheelScreen;

void LuckyBrambleModal::OnInitialize() {
    _homePresenter = std::dynamic_pointer_cast<HomePresenter>(Common::FindPresenter(typeid(HomeViewModel)));
    _analyticsController = GetController<AnalyticsController>();
    spinButton->onClick.Subscribe(*this, [this] { PressSpin().Forget(); });
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    hurryButton->onClick.Subscribe(*this, [this] { _turn.Cancel(); });
    ladderButton->onClick.Subscribe(*this, [this] { OpenLadder().Forget(); });
}

void LuckyBrambleModal::UpdateModal(const LuckyBrambleModalConfig& modalConfig) {
    for (const auto& reward : modalConfig.Rewards) {
        const auto display = std::ranges::find_if(itemDisplays, [&](const auto& each) { return each->item == reward.Item; });
        if (display != itemDisplays.end()) (*display)->UpdateUI(reward.Amount);
    }
}

void LuckyBrambleModal::OnShow() {
    _hasSpun = false;
    _analyticsController->NewDesignEvent(WheelEvents::ShowScreen());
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
    spinButton->interactable = isAvailable && !_isSpinning;
    closeButton->interactable = ladderButton->interactable = !_isSpinning;
}

Task<> LuckyBrambleModal::PressSpin() {
    if (_isSpinning) co_return;
    {
        const Busy busy(_isSpinning);
        _analyticsController->NewDesignEvent(WheelEvents::SpinButtonPressed());
        spinButton->interactable = closeButton->interactable = ladderButton->interactable = false;
        co_await Attempt(Spin());
    }
    co_await ShowWhetherItCanSpin();
}

Task<> LuckyBrambleModal::Spin() {
    if (!co_await WaitBehind<AdvertLoadingModal>(GetController<AdvertisementController>()->TryShowRewardedAd(), MessageModalConfig())) co_return;
    _award.reset();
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
    if (IsShown()) {
        Common::AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::LuckyBrambleSpin);
        _turn = CancellationSource();
        hurryButton->Object().SetActive(true);
        co_await spinner->Spin(static_cast<int>(won - itemDisplays.begin()), static_cast<int>(itemDisplays.size()), _turn.Token());
        hurryButton->Object().SetActive(false);
    }
    if (IsShown()) co_await ShowPrize(**won, result);
    co_await Common::MvvmRepo::UpdateViews<HomeViewModel>();
}

Task<> LuckyBrambleModal::ShowPrize(const LuckyBrambleItemDisplay& display, LuckyBrambleAwardResult result) {
    const auto& catalogue = GameDesignConfig().CosmeticConfig;
    const auto& segments = GameDesignConfig().LuckyBrambleConfig.RewardItems;
    const auto& config = *_modalConfig;
    const auto kind = std::ranges::find(segments, result.Item, &Core::LuckyBrambleRewardItem::Item)->RewardType;
    const bool isCommon = kind == Core::LuckyBrambleRewardType::CommonShard, isShard = isCommon || kind == Core::LuckyBrambleRewardType::RareShard;

    RewardResultModalConfig prize;
    int amount = display.Amount, ownedNow = 0;
    const auto describe = [&](auto item, Task<int> owned) -> Task<> {
        prize.RewardType = isCommon ? Core::RewardType::CommonShard : Core::RewardType::RareShard;
        prize.RewardSprite = catalogue.GetIcon(item);
        prize.ItemId = Core::CosmeticId(item);
        ownedNow = co_await owned;
    };
    if (const auto* skin = std::get_if<Shared::SkinItems>(&result.AwardedItemType)) {
        co_await describe(*skin, config.SkinShardAmount(*skin));
    } else if (const auto* topper = std::get_if<Shared::TopperItems>(&result.AwardedItemType)) {
        co_await describe(*topper, config.TopperShardAmount(*topper));
    } else if (const auto* trail = std::get_if<Shared::TrailItems>(&result.AwardedItemType)) {
        co_await describe(*trail, config.TrailShardAmount(*trail));
    } else if (const auto* wheel = std::get_if<Shared::WheelItems>(&result.AwardedItemType)) {
        co_await describe(*wheel, config.WheelShardAmount(*wheel));
    } else if (kind == Core::LuckyBrambleRewardType::Gem) {
        prize.RewardType = Core::RewardType::Gem;
        prize.RewardSprite = Style<LuckyBrambleStyle>().GetProductStyle(result.Item).Sprite;
        ownedNow = co_await config.GemAmount();
    } else {
        // Shards without an item: the player has them all, and got what they are worth.
        if (isShard) amount *= catalogue.GetShardWorth(isCommon ? Shared::Rarity::Common : Shared::Rarity::Rare);
        prize.RewardType = Core::RewardType::Coin;
        prize.RewardSprite = Style<CurrencyStyle>().GetIcon(Core::UserSoftCurrencies::Coin);
        ownedNow = co_await config.CoinAmount();
    }
    prize.GatheredAmount = std::to_string(amount);
    prize.OwnedAmount = std::to_string(std::max(ownedNow - amount, 0));
    const auto opening = ShowModal<RewardResultModal>(std::move(prize));
    co_await Common::MvvmRepo::UpdateViews<LayoutViewModel>();
    co_await opening;
}

/// The ladder takes this dialog's place, and leads back here.
Task<> LuckyBrambleModal::OpenLadder() {
    auto config = co_await MakeLadderConfig(_homePresenter);
    config.OnWheel = [self = Ref<LuckyBrambleModal>(*this)] {
        if (self) self->InternalShow(*self->_modalConfig);
    };
    Hide().Forget();
    ShowModal<LadderModal>(std::move(config));
}

}  // namespace Larkspur::Presentation::UI
