#pragma once
#include "Engine/Assets/Sound.h"
#include "Presentation/UI/Run/DeliveryPanel.h"

namespace Larkspur::Presentation::UI {

/// A delivery that was made, and what it earned. Next leads into the next level, or home.
class DeliveryScreen : public Common::ScreenOf<InterfaceAdapter::DeliveryViewModel> {
public:
    Engine::Ref<DeliveryPanel> deliveryPanel;
    Engine::Asset<Engine::Sound> phrase;
    DESCRIBE_DERIVED(DeliveryScreen, View, deliveryPanel, phrase)

    std::vector<Common::IPanel*> Panels() const override { return {deliveryPanel.Get()}; }
    void DebugClaimSlotMachineReward() { deliveryPanel->DebugClaimSlotMachineReward(); }

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override;
    void UpdateView() override {}

private:
    Engine::Task<> ShowResult();
    Engine::Task<> OnNextClick();
    Engine::Task<> TryShowInterstitialAd();
    /// Until the player has closed it, or has seen what he bought.
    Engine::Task<> WaitForOffer();
    void GoHome();
    Engine::Task<> GoToNextLevel();

    double _shownSince = 0;  // real time
};

}  // namespace Larkspur::Presentation::UI
