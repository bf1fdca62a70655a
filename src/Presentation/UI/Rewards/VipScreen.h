#pragma once
#include "InterfaceAdapter/Rewards/VipViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

/// The road of the player's levels, with a reward at every one.
class VipScreen : public Common::ScreenOf<InterfaceAdapter::VipViewModel> {
public:
    DESCRIBE_DERIVED(VipScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton, .Title = "title_vip"}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
