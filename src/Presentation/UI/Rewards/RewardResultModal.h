#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Core/Entities/Reward.h"
#include "Core/Enums/RewardEnums.h"
#include "Presentation/UI/Rewards/UILootBoxItem.h"

namespace Larkspur::Presentation::UI {

struct RewardResultModalConfig : Common::ModalConfig {
    int GatheredAmount = 0, OwnedAmount = 0;  // won, and owned before
    Engine::Asset<Engine::Sprite> RewardSprite;
    Core::RewardType RewardType = Core::RewardType::Coin;
    std::string Name;  // that of the type, if not said otherwise
};
/// Of money, and of shards whose item is known.
RewardResultModalConfig ResultOf(const Core::Reward& reward, int ownedBefore);

/// What was won.
class RewardResultModal : public Common::Modal<RewardResultModalConfig> {
public:
    Engine::Ref<Engine::Button> niceButton;
    Engine::Ref<UILootBoxItem> uiLootBoxItem;
    DESCRIBE_DERIVED(RewardResultModal, IModal, niceButton, uiLootBoxItem)

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override { uiLootBoxItem->FinishAnimation(); }
    void UpdateModal(const RewardResultModalConfig& resultModalConfig) override;
};

}  // namespace Larkspur::Presentation::UI
