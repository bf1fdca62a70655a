#pragma once
#include "InterfaceAdapter/Rewards/LootBoxViewModel.h"
#include "Presentation/UI/Modals/StandInModal.h"

namespace Larkspur::Presentation::UI {

/// Each says whether it worked.
struct LootBoxActions {
    std::function<Engine::Task<bool>(std::string boxId)> TryClaimLootBoxFunc;
    std::function<Engine::Task<bool>(Shared::SkinItems)> EquipSkinFunc;
    std::function<Engine::Task<bool>(Shared::WheelItems)> EquipWheelFunc;
    std::function<Engine::Task<bool>(Shared::TopperItems)> EquipTopperFunc;
    std::function<Engine::Task<bool>(Shared::TrailItems)> EquipTrailFunc;
};

struct LootBoxModalConfig : Common::ModalConfig {
    std::vector<InterfaceAdapter::ViewLootBox> LootBoxesReadyToClaim;  // opened in this order
    UI::LootBoxActions LootBoxActions;
};

/// Opens one box after another.
struct LootBoxModal : StandInModal<LootBoxModalConfig> {
    DESCRIBE_DERIVED(LootBoxModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
