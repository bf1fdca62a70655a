#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/UI/Rewards/UILootBoxItem.h"

namespace Larkspur::Presentation::UI {

/// What the panel may do with a box. Each says whether it worked.
struct LootBoxActions {
    std::function<Engine::Task<bool>(std::string boxId)> TryClaimLootBoxFunc;
    std::function<Engine::Task<bool>(Shared::SkinItems)> EquipSkinFunc;
    std::function<Engine::Task<bool>(Shared::WheelItems)> EquipWheelFunc;
    std::function<Engine::Task<bool>(Shared::TopperItems)> EquipTopperFunc;
    std::function<Engine::Task<bool>(Shared::TrailItems)> EquipTrailFunc;
};

/// Opens one box. It hangs from a parachute; a tap lets it land, the next one opens it and throws out the first reward, each further one the
/// next; then all of them lie side by side, and "Done" claims them. Taps that come too early make it quicker.
///
/// Its template's animator leads from state to state. Their moments say when a reward comes out and begins to count.
class LootBoxPanel : public Common::Panel {
public:
    Engine::Ref<Engine::Image> closedBoxImage, openBoxImage;
    Engine::Ref<Engine::Button> tapButton, skipButton, doneButton;
    Engine::Ref<Engine::Animator> animator;
    float animatorSpeedMultiplier = 3;  // for those who tap
    Engine::Ref<UILootBoxItem> itemToAnimate;  // in the light
    Engine::Ref<Engine::LayoutGroup> rewardsSoFar, items;
    Engine::Asset<Engine::Template> placePrefab, tilePrefab, cardPrefab;
    DESCRIBE_DERIVED(LootBoxPanel, View, closedBoxImage, openBoxImage, tapButton, skipButton, doneButton, animator, animatorSpeedMultiplier, itemToAnimate,
                     rewardsSoFar, items, placePrefab, tilePrefab, cardPrefab)

    bool InitialShown() const override { return false; }
    /// Ends when the box has been claimed; fails when it can't be. Throws Cancelled after ResetPanel.
    Engine::Task<> ShowLootBoxAsync(InterfaceAdapter::ViewLootBox box, LootBoxActions actions);
    /// Gives up the box that it shows.
    void ResetPanel();
    bool GoOn() override { return doneButton->Tap() || tapButton->Tap(); }
    bool GoBack() override { return doneButton->Tap() || skipButton->Tap(); }

protected:
    void OnInitialize() override;

private:
    void HandleTap();
    void HandleMoment(const std::string& moment);
    bool IsLastRewardOut() const { return _rewardsOut >= _rewards.size(); }
    void SpawnLootBoxItem();
    void HandleArrival();
    void Equip(const InterfaceAdapter::CosmeticView& item);
    void ShowAllRewards();

    LootBoxActions _actions;
    std::vector<WonReward> _rewards;
    std::size_t _rewardsOut = 0;
    float _currentPitch = 1;  // of the next opening: each sounds a little higher
    Engine::CancellationSource _box;  // of the one that it shows
};

}  // namespace Larkspur::Presentation::UI
