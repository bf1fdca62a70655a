/*
 * Fills the dialog of the daily streak: a card for each day, and below a list of the gifts that
 * matter now. Whether today's reward is claimed decides the claim button, the title and whose
 * gifts are listed. The button and the present share one path to the config's callback, since a
 * tap on the present is passed on to the button.
 */
#include "Presentation/UI/Rewards/DailyRewardModal.h"

#include "Presentation/UI/Styles/RewardLook.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::ViewDailyReward;

void DailyRewardDisplay::UpdateUI(const ViewDailyReward& reward, int today) {
    const bool isToday = reward.Day == today, isOver = reward.Day < today;
    const auto& gifts = reward.Details.Gifts;
    if (isToday) dayText->SetTerm("today");
    else dayText->SetTerm("day", " " + std::to_string(reward.Day));
    rewardImage->sprite = Style<DailyRewardStyle>().GetRewardSprite(reward.Details.Type);
    // Only the first gift can give the number; if it isn't a currency, the text stays blank.
    const auto* currency = gifts.empty() ? nullptr : std::get_if<Core::CurrencyReward>(&gifts.front());
    amountText->SetText(currency ? std::to_string(currency->Amount) : "");
    coin->SetActive(gifts.size() > 1);
    todayMarker->SetActive(isToday);
    animator->SetEnabled(isToday);
    claimedMarker->SetActive(isOver && reward.IsClaimed);
    unclaimedMarker->SetActive(isOver && !reward.IsClaimed);
}

void DailyRewardModal::OnInitialize() {
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    giftButton->onClick.Subscribe(*this, [this] { claimButton->Tap(); });
    claimButton->onClick.Subscribe(*this, [this] {
        // Off before the answer goes out, so that a second tap can't claim again; UpdateModal
        // decides afresh.
        claimButton->interactable = false;
        Answer(_modalConfig->OnTodayRewardClaimed);
    });
}

void DailyRewardModal::UpdateModal(const DailyRewardModalConfig& modalConfig) {
    const auto& rewards = modalConfig.Rewards;
    const bool isClaimed = modalConfig.IsTodayRewardClaimed();
    claimButton->interactable = !isClaimed;
    claimAdButton->Object().SetActive(false);
    claimPokyHand->SetActive(!isClaimed && modalConfig.IsTutorialAvailable);
    for (std::size_t day = 0; day < dayDisplays.size(); ++day) {
        dayDisplays[day]->Object().SetActive(day < rewards.size());
        if (day < rewards.size()) dayDisplays[day]->UpdateUI(rewards[day], modalConfig.Today);
    }
    detailTitle->SetTerm(isClaimed ? "gift_tomorrow" : "gift_today");
    const auto today = static_cast<std::size_t>(modalConfig.Today);
    // Today counts from 1, so today - 1 is its own place and today is tomorrow's. After the last
    // day it wraps: with 7 rewards, day 7 gives 7 % 7 = 0, the first.
    UpdateRewardDetailsUI(rewards[isClaimed ? today % rewards.size() : today - 1]);
}

void DailyRewardModal::UpdateRewardDetailsUI(const ViewDailyReward& reward) {
    const auto& gifts = reward.Details.Gifts;
    for (std::size_t line = 0; line < detailImages.size(); ++line) {
        detailImages[line]->Object().Parent()->SetActive(line < gifts.size());
        if (line >= gifts.size()) continue;
        const auto look = LookOf(gifts[line]);
        detailImages[line]->sprite = look.Picture;
        detailTexts[line]->SetText(std::holds_alternative<Core::CurrencyReward>(gifts[line]) ? Format("X {0}", look.Amount) : look.Name);
    }
}

}  // namespace Larkspur::Presentation::UI
