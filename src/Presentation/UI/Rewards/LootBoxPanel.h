#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"
#include "InterfaceAdapter/Rewards/LootBoxViewModel.h"

namespace Larkspur::Presentation::UI {

/// What the panel may do with a box. Each says whether it worked.
struct LootBoxActions {
    std::function<Engine::Task<bool>(std::string boxId)> TryClaimLootBoxFunc;
    std::function<Engine::Task<bool>(Shared::SkinItems)> EquipSkinFunc;
    std::function<Engine::Task<bool>(Shared::WheelItems)> EquipWheelFunc;
    std::function<Engine::Task<bool>(Shared::TopperItems)> EquipTopperFunc;
    std::function<Engine::Task<bool>(Shared::TrailItems)> EquipTrailFunc;
};

/// Opens one box: a tap opens it and shows what is in it, the next one claims that.
class LootBoxPanel : public Common::Panel {
public:
    Engine::Ref<Engine::Image> boxImage;
    Engine::Ref<Engine::LayoutGroup> rewards;
    Engine::Asset<Engine::Template> rewardPrefab;
    Engine::Ref<Engine::Button> openButton, doneButton;
    DESCRIBE_DERIVED(LootBoxPanel, View, boxImage, rewards, rewardPrefab, openButton, doneButton)

    bool InitialShown() const override { return false; }
    /// Ends when the box has been claimed; fails when it can't be. Throws Cancelled after ResetPanel.
    Engine::Task<> ShowLootBoxAsync(InterfaceAdapter::ViewLootBox box, LootBoxActions actions);
    /// Gives up the box that it shows.
    void ResetPanel();

private:
    Engine::Task<> TapOn(Engine::Ref<Engine::Button> button);
    void ShowRewards(const InterfaceAdapter::ViewLootBox& box);
    void AddReward(const Engine::Asset<Engine::Sprite>& picture, int amount);

    Engine::CancellationSource _box;  // of the one that it shows
};

}  // namespace Larkspur::Presentation::UI
