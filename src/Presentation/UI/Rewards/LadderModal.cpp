#include "Presentation/UI/Rewards/LadderModal.h"

#include <utility>

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Busy.h"
#include "InterfaceAdapter/Outside/AdvertisementController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
using Core::LadderRewardType;
namespace LadderEvents = Core::AnalyticsConstants::LadderModal;

namespace {

/// Of the item with this id; none when the catalogue lacks it.
Asset<Sprite> FindIcon(const std::string& id, Core::ICosmeticConfig& catalogue) {
    Asset<Sprite> icon;
    const auto search = [&](const auto& cosmetics) {
        for (const auto& cosmetic : cosmetics)
            if (cosmetic.Id() == id) icon = cosmetic.Picture();
    };
    search(catalogue.GetAll<Shared::SkinItems>());
    search(catalogue.GetAll<Shared::TopperItems>());
    search(catalogue.GetAll<Shared::TrailItems>());
    search(catalogue.GetAll<Shared::WheelItems>());
    return icon;
}

}  // namespace

Task<LadderModalConfig> MakeLadderConfig(std::shared_ptr<HomePresenter> homePresenter) {
    const auto ladder = co_await homePresenter->GetLadder();
    LadderModalConfig config;
    config.Rewards = ladder.Rewards;
    config.CurrentRewardIndex = ladder.AvailableIndex;
    config.OnTimer = [homePresenter] { return homePresenter->GetLadderTimeToFinish(); };
    co_return config;
}

// ---- a step

void LadderItemDisplay::OnCreated() {
    readyButton->onClick.Subscribe(*this, [this] { onReadyClicked.Raise(_reward, icon->sprite); });
}

void LadderItemDisplay::UpdateUI(ViewLadderReward viewReward, int userIndex, const Asset<Sprite>& sprite) {
    static const Asset<Sprite> done("rewards/ladder-done"), now("rewards/ladder-now"), ahead("rewards/ladder-ahead");
    _reward = std::move(viewReward);
    const int index = _reward.Index;
    board->sprite = index < userIndex ? done : index == userIndex ? now : ahead;
    claimed->SetActive(index < userIndex);
    readyButton->Object().SetActive(index == userIndex);
    notReady->SetActive(index > userIndex);
    amount->SetText(Format("X {0}", _reward.Amount));
    title->SetText(Texts::Get()("ladder_step", index + 1));
    icon->sprite = sprite ? sprite : Style<LadderStyle>().GetProductStyle(_reward.RewardType).Sprite;
}

// ---- the ladder

void LadderModal::OnInitialize() {
    _homePresenter = std::dynamic_pointer_cast<HomePresenter>(Common::FindPresenter(typeid(HomeViewModel)));
    _analyticsController = GetController<AnalyticsController>();
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    wheelButton->onClick.Subscribe(*this, [this] { Answer(_modalConfig->OnWheel); });
    for (const auto& display : itemDisplays) {
        display->onReadyClicked.Subscribe(*this, [this](const ViewLadderReward& reward, const Asset<Sprite>& icon) { OnReadyClicked(reward, icon).Forget(); });
    }
}

void LadderModal::UpdateModal(const LadderModalConfig& modalConfig) {
    wheelButton->Object().SetActive(modalConfig.OnWheel != nullptr);
    for (std::size_t step = 0; step < itemDisplays.size(); ++step) {
        const bool isThere = step < modalConfig.Rewards.size();
        itemDisplays[step]->Object().SetActive(isThere);
        if (!isThere) continue;
        const auto& reward = modalConfig.Rewards[step];
        const bool isItem = reward.RewardType == LadderRewardType::EpicShard;
        itemDisplays[step]->UpdateUI(reward, modalConfig.CurrentRewardIndex, isItem ? FindIcon(reward.Id, GameDesignConfig().CosmeticConfig) : Asset<Sprite>());
    }
}

void LadderModal::OnShow() {
    _hasClaimedReward = false;
    _analyticsController->NewDesignEvent(LadderEvents::ShowScreen());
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
            const auto rest = co_await _modalConfig->OnTimer();
            timerText->SetText(Format("{0}H {1}M {2}S", rest.Hours(), rest.Minutes(), rest.Seconds()));
            if (rest.TotalSeconds() <= 0) co_await Renew();
        }
        co_await Delay(1, Clock::Unscaled, visit);
    }
}

Task<> LadderModal::Renew() {
    auto config = co_await MakeLadderConfig(_homePresenter);
    config.OnWheel = _modalConfig->OnWheel;
    config.OnClose = _modalConfig->OnClose;
    InternalUpdate(std::move(config));
}

Task<> LadderModal::OnReadyClicked(ViewLadderReward reward, Asset<Sprite> icon) {
    if (_isClaiming) co_return;
    const Busy busy(_isClaiming);
    _analyticsController->NewDesignEvent(LadderEvents::RewardButtonPress(reward.Index + 1));
    closeButton->interactable = wheelButton->interactable = false;
    co_await Attempt(Claim(std::move(reward), std::move(icon)));
    closeButton->interactable = wheelButton->interactable = true;
}

Task<> LadderModal::Claim(ViewLadderReward reward, Asset<Sprite> icon) {
    if (!co_await WaitBehind<AdvertLoadingModal>(GetController<AdvertisementController>()->TryShowRewardedAd(), MessageModalConfig())) co_return;
    _hasClaimedReward = true;
    co_await GetController<LiveOpsController>()->AwardLadder();
    if (reward.Index == 2) _analyticsController->NewDesignEvent(Core::AnalyticsConstants::WatchWin::Reward3Box());
    if (reward.Index == 3) _analyticsController->NewDesignEvent(Core::AnalyticsConstants::WatchWin::Reward4LuckyShard());
    co_await Renew();
    if (reward.RewardType == LadderRewardType::FreeBox) co_return;  // it opens by itself

    RewardResultModalConfig result;
    result.GatheredAmount = std::to_string(reward.Amount);
    result.OwnedAmount = std::to_string(reward.OwnedAmount);
    result.RewardSprite = icon;
    result.RewardType = reward.RewardType == LadderRewardType::Gem    ? Core::RewardType::Gem
                        : reward.RewardType == LadderRewardType::Coin ? Core::RewardType::Coin
                                                                      : Core::RewardType::EpicShard;
    if (reward.RewardType == LadderRewardType::EpicShard) result.ItemId = reward.Id;
    co_await ShowModal<RewardResultModal>(std::move(result));
}

}  // namespace Larkspur::Presentation::UI
