#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Wardrobe/UpgradeViewModel.h"

namespace Larkspur::InterfaceAdapter {

/// Makes the wardrobe's view model.
class UpgradePresenter : public AppPresenter<UpgradeViewModel> {
public:
    Engine::Event<int /*level*/> onPlayerLevelUp;  // nothing raises it yet

    Engine::Task<UpgradeViewModel> Fetch() override;
};

}  // namespace Larkspur::InterfaceAdapter
