#pragma once
#include "Common/MVVMBase/Modal.h"
#include "Core/Enums/RewardEnums.h"
#include "Presentation/UI/Rewards/UILootBoxItem.h"

namespace Larkspur::Presentation::UI {

struct RewardResultModalConfig : Common::ModalConfig {
    std::string GatheredAmount, OwnedAmount;  // won, and owned before
    Engine::Asset<Engine::Sprite> RewardSprite;
    Core::RewardType RewardType = Core::RewardType::Coin;
    std::string ItemId;  // "Toppers_12": what the shards are of, if that is known
};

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
