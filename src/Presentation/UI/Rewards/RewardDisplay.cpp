/*
 * Paints the boards of the VIP road and the cards of its pass. A level hands each of its boards a
 * reward and the claim callback; the board keeps both, and ShowState paints it from the state of
 * its first item. A tap runs ClaimReward, which awaits the callback, marks the board's own copy as
 * claimed, repaints it and at last refreshes the VIP views. A board looks at the first item only,
 * so its reward must hold at least one.
 */
#include "Presentation/UI/Rewards/RewardDisplay.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Basics/Busy.h"
#include "Presentation/UI/Styles/RewardLook.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::AudioPlayer;
using Core::RouteState;
using InterfaceAdapter::ViewVipReward;

// ---- a board

void RewardDisplay::OnCreated() {
    claimButton->onClick.Subscribe(*this, [this] { ClaimReward().Forget(); });
}

void RewardDisplay::UpdateUI(ViewVipReward reward, Claim claim, bool isReached) {
    _isReached = isReached;
    _reward = std::move(reward);
    _claim = std::move(claim);
    const auto look = LookOf(_reward.RewardItems.front().Reward);
    // Without a picture the images and the amount stay as they were. An amount of 250 takes the
    // small image with a number below it, an amount of 1 the large one alone.
    if (look.Picture) {
        const bool isCounted = look.Amount > 1;
        (isCounted ? smallRewardImage : largeRewardImage)->sprite = look.Picture;
        smallRewardImage->Object().SetActive(isCounted);
        largeRewardImage->Object().SetActive(!isCounted);
        amountText->SetText(isCounted ? FormatForPlayer("{0:N0}", look.Amount) : "");
    }
    ShowState();
}

void RewardDisplay::ShowState() {
    const auto state = _reward.RewardItems.front().State;
    const auto& style = Style<VipRewardsStyle>();
    // Only the ground shines on a reached level: a reward still locked there gets the unlocked
    // board and background, while its tint, its status picture and the claim button follow the
    // true state.
    const auto ground = state == RouteState::Locked && _isReached ? RouteState::Unlocked : state;
    if (const auto& sprite = ground == RouteState::Claimed ? claimedBoard : ground == RouteState::Unlocked ? unlockedBoard : lockedBoard) board->sprite = sprite;
    const auto tint = style.GetRouteStateColor(state);
    for (const auto& image : {smallRewardImage, largeRewardImage, statusImage}) image->colour = tint;
    // The label's own colour is read once, before the first tint. Read anew at each repaint, it
    // would already be tinted and would be multiplied again.
    if (!_amountColour) _amountColour = amountText->colour;
    amountText->colour = *_amountColour * tint;
    if (_reward.Type == Core::VipRewardType::Free) board->colour = style.GetFreeRewardBackgroundColor(ground);
    if (_reward.Type == Core::VipRewardType::Vip) board->colour = style.GetVipRewardBackgroundColor(ground);
    statusImage->sprite = style.GetRouteStateSprite(state);
    statusImage->Object().SetActive(bool(statusImage->sprite));
    if (nameText) nameText->SetText(state == RouteState::Locked ? Texts::Get()("level", _reward.Level) : LookOf(_reward.RewardItems.front().Reward).Name);
    claimBand->SetActive(state == RouteState::Unlocked);
    claimButton->interactable = state == RouteState::Unlocked;
}

Task<> RewardDisplay::ClaimReward() {
    if (_isClaiming) co_return;
    const Busy busy(_isClaiming);
    // UpdateUI may put another reward on this board while the claim is awaited. The index tells
    // whether it is still the same one; otherwise the wrong reward would be marked as claimed. A
    // refused claim leaves the board as it is.
    const int index = _reward.RewardItems.front().Index;
    if (!co_await _claim(_reward, _reward.RewardItems.front()) || _reward.RewardItems.front().Index != index) co_return;
    AudioPlayer::Instance().PlayUISoundEffect(claimSound);
    _reward.RewardItems.front().State = RouteState::Claimed;
    ShowState();
    co_await PunchScale(board->Object(), 0.12f, {.seconds = 0.4f, .clock = Clock::Unscaled});
    co_await WaitUntil([] { return !Common::MvvmRepo::AnyModalShowing(); });  // a box from it may bring what another board promises
    co_await Common::MvvmRepo::UpdateViews<InterfaceAdapter::VipViewModel>();
}

// ---- a level

void SingleRewardDisplay::UpdateUI(const ViewVipReward& freeReward, const ViewVipReward& vipReward, bool isCurrentLevel, const RewardDisplay::Claim& claim) {
    static const Asset<Sprite> ahead("map/vip-plate"), done("map/vip-plate-done"), now("map/vip-plate-now");
    // The free reward tells whether the level is reached, since that of the pass can be locked on
    // a reached level too.
    const bool isReached = freeReward.RewardItems.front().State != RouteState::Locked;
    levelText->SetText(freeReward.Name);
    plate->sprite = isCurrentLevel ? now : isReached ? done : ahead;
    freeRewardDisplay->UpdateUI(freeReward, claim);
    vipRewardDisplay->UpdateUI(vipReward, claim, isReached);
    currentLevelHighlight->SetActive(isCurrentLevel);
}

// The first boards are filled by the base class. Each second board gets a copy without the first
// item, so that the second one comes to the front, where a board looks. Both rewards therefore
// need two items.
void DoubleRewardDisplay::UpdateUI(const ViewVipReward& freeReward, const ViewVipReward& vipReward, bool isCurrentLevel, const RewardDisplay::Claim& claim) {
    SingleRewardDisplay::UpdateUI(freeReward, vipReward, isCurrentLevel, claim);
    const bool isReached = freeReward.RewardItems.front().State != RouteState::Locked;
    const auto showSecond = [&](RewardDisplay& display, ViewVipReward reward) {
        reward.RewardItems.erase(reward.RewardItems.begin());
        display.UpdateUI(std::move(reward), claim, isReached);
    };
    showSecond(*secondFreeRewardDisplay, freeReward);
    showSecond(*secondVipRewardDisplay, vipReward);
}

// ---- a card

void RewardStack::UpdateUI(const Core::Reward& reward) {
    const auto look = LookOf(reward);
    image->sprite = look.Picture;
    // Money and boosters show their number even when it is 1, unlike on a board; other rewards
    // hide it.
    const bool isCounted = std::holds_alternative<Core::CurrencyReward>(reward) || std::holds_alternative<Core::BoosterReward>(reward);
    count->SetActive(isCounted);
    amountText->SetText(isCounted ? FormatForPlayer("{0:N0}", look.Amount) : "");
}

void RewardStack::Show() {
    Object().SetActive(true);
    AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::VipCard);
}

void RewardStack::SetPosition(Vector2 position, float rotation) {
    Rectangle::Of(Object()).SetAnchoredPosition(position);
    Object().SetLocalAngle(rotation);
}

}  // namespace Larkspur::Presentation::UI
