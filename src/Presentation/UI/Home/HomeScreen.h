#pragma once
#include "Common/MVVMBase/Screen.h"
#include "Engine/Interface/Button.h"
#include "InterfaceAdapter/Home/HomeViewModel.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

/// The garage. Play leads into the next delivery.
class HomeScreen : public Common::ScreenOf<InterfaceAdapter::HomeViewModel> {
public:
    Engine::Ref<Engine::Button> playButton;
    Engine::Ref<UIVehicle> uiVehicle;
    DESCRIBE_DERIVED(HomeScreen, View, playButton, uiVehicle)

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnStartHiding() override { uiVehicle->HideTrail(); }
    void UpdateView() override { uiVehicle->SetAllCosmetics(Model.ViewUserData.CurrentCarCosmetics); }
};

}  // namespace Larkspur::Presentation::UI
