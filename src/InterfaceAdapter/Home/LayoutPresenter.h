#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"

namespace Larkspur::InterfaceAdapter {

class LayoutPresenter : public AppPresenter<LayoutViewModel> {
public:
    Engine::Task<LayoutViewModel> Fetch() override;
};

}  // namespace Larkspur::InterfaceAdapter
