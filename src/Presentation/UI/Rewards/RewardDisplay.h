#pragma once
// The boards of the VIP road, and the cards of its pass.
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Rewards/VipViewModel.h"
#include "Presentation/UI/Components/StackAnimation.h"
#include "Common/GameAudio/SoundTypes.h"

namespace Larkspur::Presentation::UI {

/// A board with a reward, or a depot. Once it is open, a tap claims it.
class RewardDisplay : public Engine::Component {
public:
    using Claim = std::function<Engine::Task<bool>(InterfaceAdapter::ViewVipReward, InterfaceAdapter::ViewVipRewardItem)>;

    Engine::Asset<Engine::Sprite> lockedBoard, unlockedBoard, claimedBoard;
    Engine::Ref<Engine::Image> board, smallRewardImage, largeRewardImage, statusImage;  // small: with a number below it
    Engine::Ref<Engine::Text> amountText;
    Engine::Ref<Engine::Text> nameText;  // of a depot: its level while it is closed, then what it is
    Engine::Ref<Engine::SceneObject> claimBand;
    Engine::Ref<Engine::Button> claimButton;
    Common::UISoundType claimSound = Common::UISoundType::NewRouteUnlocked;
    DESCRIBE(RewardDisplay, lockedBoard, unlockedBoard, claimedBoard, board, smallRewardImage, largeRewardImage, statusImage, amountText, nameText, claimBand,
             claimButton, claimSound)

    /// A reward of a level that is reached shines, also while it is locked for want of the pass.
    void UpdateUI(InterfaceAdapter::ViewVipReward reward, Claim claim, bool isReached = false);

    void OnCreated() override;

private:
    void ShowState();
    Engine::Task<> ClaimReward();

    InterfaceAdapter::ViewVipReward _reward;
    Claim _claim;
    std::optional<Engine::Colour> _amountColour;  // without a tint, as the template has it
    bool _isReached = false;
    bool _isClaiming = false;
};

/// A level of the road: its free reward above, that of the pass below.
class SingleRewardDisplay : public Engine::Component {
public:
    Engine::Ref<RewardDisplay> freeRewardDisplay, vipRewardDisplay;
    Engine::Ref<Engine::Text> levelText;
    Engine::Ref<Engine::Image> plate;
    Engine::Ref<Engine::SceneObject> currentLevelHighlight, carHolder;
    DESCRIBE(SingleRewardDisplay, freeRewardDisplay, vipRewardDisplay, levelText, plate, currentLevelHighlight, carHolder)

    void UpdateUI(const InterfaceAdapter::ViewVipReward& freeReward, const InterfaceAdapter::ViewVipReward& vipReward, bool isCurrentLevel, const RewardDisplay::Claim& claim);
};

/// A level that brings two things on either road.
class DoubleRewardDisplay : public SingleRewardDisplay {
public:
    Engine::Ref<RewardDisplay> secondFreeRewardDisplay, secondVipRewardDisplay;
    DESCRIBE_DERIVED(DoubleRewardDisplay, SingleRewardDisplay, secondFreeRewardDisplay, secondVipRewardDisplay)

    void UpdateUI(const InterfaceAdapter::ViewVipReward& freeReward, const InterfaceAdapter::ViewVipReward& vipReward, bool isCurrentLevel, const RewardDisplay::Claim& claim);
};

/// A card of the pass. It waits face down until it is dealt.
class RewardStack : public Engine::Component, public IAnimatableUI {
public:
    Engine::Ref<Engine::Image> image;
    Engine::Ref<Engine::SceneObject> count;  // with the amount on it
    Engine::Ref<Engine::Text> amountText;
    DESCRIBE(RewardStack, image, count, amountText)

    void UpdateUI(const Core::Reward& reward);
    void Show() override;
    void SetPosition(Engine::Vector2 position, float rotation) override;
};

}  // namespace Larkspur::Presentation::UI
