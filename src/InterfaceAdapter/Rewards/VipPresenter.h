/*
 * Declares the presenter whose one asynchronous Fetch fills the model of the VIP screen.
 */
#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Rewards/VipViewModel.h"

namespace Larkspur::InterfaceAdapter {

class VipPresenter : public AppPresenter<VipViewModel> {
public:
    Engine::Task<VipViewModel> Fetch() override;
};

}  // namespace Larkspur::InterfaceAdapter
