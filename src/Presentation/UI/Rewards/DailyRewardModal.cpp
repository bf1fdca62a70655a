#include "Presentation/UI/Rewards/DailyRewardModal.h"

#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::ViewDailyReward;

void DailyRewardDisplay::UpdateUI(const ViewDailyReward& reward, int today) {
    const bool isToday = reward.Day == today, isOver = reward.Day < today;
    const auto& design = Common::MvvmRepo::GameDesignConfig().DailyRewardConfig.GetDay(reward.Day);
    if (isToday) dayText->SetTerm("today");
    else dayText->SetTerm("day", " " + std::to_string(reward.Day));
    rewardImage->sprite = Style<DailyRewardStyle>().GetRewardSprite(reward.Details.Type);
    amountText->SetText(reward.Details.Amount.empty() ? "" : reward.Details.Amount.front());
    coin->SetActive(design.CurrencyRewards.size() + design.LootBoxRewards.size() > 1);
    todayMarker->SetActive(isToday);
    animator->SetEnabled(isToday);
    claimedMarker->SetActive(isOver && reward.IsClaimed);
    unclaimedMarker->SetActive(isOver && !reward.IsClaimed);
}

void DailyRewardModal::OnInitialize() {
    closeButton->onClick.Subscribe(*this, [this] { Close(); });
    claimButton->onClick.Subscribe(*this, [this] {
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
    UpdateRewardDetailsUI(rewards[isClaimed ? today % rewards.size() : today - 1]);
}

void DailyRewardModal::UpdateRewardDetailsUI(const ViewDailyReward& reward) {
    const auto& design = GameDesignConfig().DailyRewardConfig.GetDay(reward.Day);
    struct Line {
        Asset<Sprite> picture;
        std::string text;
    };
    std::vector<Line> lines;
    for (std::size_t thing = 0; thing < std::min(design.CurrencyRewards.size(), reward.Details.Amount.size()); ++thing) {
        lines.push_back({Style<CurrencyStyle>().GetIcon(design.CurrencyRewards[thing].Currency), "X " + reward.Details.Amount[thing]});
    }
    for (const auto box : design.LootBoxRewards) lines.push_back({Style<LootBoxStyle>().GetStyle(box).CloseIcon, Texts::Get()("a_box")});
    for (std::size_t line = 0; line < detailImages.size(); ++line) {
        detailImages[line]->Object().Parent()->SetActive(line < lines.size());
        if (line >= lines.size()) continue;
        detailImages[line]->sprite = lines[line].picture;
        detailTexts[line]->SetText(lines[line].text);
    }
}

}  // namespace Larkspur::Presentation::UI
