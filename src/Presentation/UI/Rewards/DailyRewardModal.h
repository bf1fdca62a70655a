#pragma once
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Rewards/ViewLiveOps.h"

namespace Larkspur::Presentation::UI {

struct DailyRewardModalConfig : Common::ModalConfig {
    int Today = 1;  // the day of the streak, from 1
    std::vector<InterfaceAdapter::ViewDailyReward> Rewards;  // of every day, in order
    std::function<void()> OnTodayRewardClaimed;
    bool IsTutorialAvailable = false;

    bool IsTodayRewardClaimed() const { return Rewards.at(static_cast<std::size_t>(Today - 1)).IsClaimed; }
};

/// The card of a day. Its number has a coin beside it when the day brings something else as well.
class DailyRewardDisplay : public Engine::Component {
public:
    Engine::Ref<Engine::Text> dayText, amountText;
    Engine::Ref<Engine::Image> rewardImage;
    Engine::Ref<Engine::SceneObject> todayMarker, claimedMarker, unclaimedMarker, coin;
    Engine::Ref<Engine::Animator> animator;
    DESCRIBE(DailyRewardDisplay, dayText, amountText, rewardImage, todayMarker, claimedMarker, unclaimedMarker, coin, animator)

    void UpdateUI(const InterfaceAdapter::ViewDailyReward& reward, int today);
};

/// A reward for every day in a row.
class DailyRewardModal : public Common::Modal<DailyRewardModalConfig> {
public:
    Engine::Ref<Engine::Button> closeButton, claimButton;
    Engine::Ref<Engine::Button> giftButton;  // the present itself: a tap on it claims, too
    Engine::Ref<Engine::Button> claimAdButton;  // for a film; hidden, since no day asks for one
    Engine::Ref<Engine::SceneObject> claimPokyHand;
    Engine::Ref<Engine::Text> detailTitle;  // today's reward, or tomorrow's
    // The things that the day brings, line by line; a line hides as a whole.
    std::vector<Engine::Ref<Engine::Image>> detailImages;
    std::vector<Engine::Ref<Engine::Text>> detailTexts;
    std::vector<Engine::Ref<DailyRewardDisplay>> dayDisplays;
    DESCRIBE_DERIVED(DailyRewardModal, IModal, closeButton, claimButton, giftButton, claimAdButton, claimPokyHand, detailTitle, detailImages, detailTexts, dayDisplays)

protected:
    void OnInitialize() override;
    void UpdateModal(const DailyRewardModalConfig& modalConfig) override;

private:
    void UpdateRewardDetailsUI(const InterfaceAdapter::ViewDailyReward& reward);
};

}  // namespace Larkspur::Presentation::UI
