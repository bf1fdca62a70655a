/*
 * Declares a dialog with two ways to get the same booster, each with its own callback in the
 * config. The base modal supplies the rest, and one flag carries the press of a purchase button
 * over to OnHide.
 */
#pragma once
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Shop/PriceButton.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Presentation::UI {

struct BoostersPurchaseModalConfig : FixedButtonModalConfig {
    std::function<void()> OnCoinPurchase, OnAdsPurchase;
    // Shown as it is on the coin button, so it comes formatted.
    std::string Cost;
    Shared::BoosterType BoosterType = Shared::BoosterType::TurboBoost;
};

/// One booster, for coins or for a film.
class BoostersPurchaseModal : public BaseModal<BoostersPurchaseModalConfig> {
public:
    Engine::Ref<Engine::Image> boosterImage;
    Engine::Ref<PriceButton> coinPurchaseButton, addPurchaseButton;
    DESCRIBE_DERIVED(BoostersPurchaseModal, BaseModal, boosterImage, coinPurchaseButton, addPurchaseButton)

protected:
    void OnInitialize() override;
    void UpdateModal(const BoostersPurchaseModalConfig& config) override;
    void OnShow() override;
    void OnHide() override;

private:
    // Says that a purchase button was pressed, not that the purchase went through.
    bool _closedByPurchase = false;
};

}  // namespace Larkspur::Presentation::UI
