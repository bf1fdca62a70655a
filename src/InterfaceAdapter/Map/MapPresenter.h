#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"
#include "InterfaceAdapter/Map/MapViewModel.h"
#include "Core/Enums/LootBoxType.h"

namespace Larkspur::InterfaceAdapter {

class MapPresenter : public AppPresenter<MapViewModel> {
public:
    Engine::Task<MapViewModel> Fetch() override;
    /// The next box that a level gives.
    Engine::Task<Core::LootBoxType> GetNextLootBoxRewardType();
};

}  // namespace Larkspur::InterfaceAdapter
