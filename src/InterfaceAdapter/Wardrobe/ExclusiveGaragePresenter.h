/*
 * Offers the garage as a whole list through Fetch and, after a purchase, as one freshly mapped
 * item through its event.
 */
#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Wardrobe/ExclusiveGarageViewModel.h"

namespace Larkspur::InterfaceAdapter {

class ExclusiveGaragePresenter : public AppPresenter<ExclusiveGarageViewModel> {
public:
    Engine::Event<const GarageItemView&> onPurchaseSucceed;

    Engine::Task<ExclusiveGarageViewModel> Fetch() override;

protected:
    void Initialize() override;
};

}  // namespace Larkspur::InterfaceAdapter
