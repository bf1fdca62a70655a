#pragma once
#include "Presentation/UI/Modals/ModalConfigs.h"
#include "Presentation/UI/Modals/StandInModal.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

struct BoostersPurchaseModalConfig : FixedButtonModalConfig {
    std::function<void()> OnCoinPurchase, OnAdsPurchase;
    std::string Cost;
    Shared::BoosterType BoosterType = Shared::BoosterType::TurboBoost;
};

/// One booster, for coins or for an advertisement.
struct BoostersPurchaseModal : StandInModal<BoostersPurchaseModalConfig> {
    DESCRIBE_DERIVED(BoostersPurchaseModal, StandInModal)
};

}  // namespace Larkspur::Presentation::UI
