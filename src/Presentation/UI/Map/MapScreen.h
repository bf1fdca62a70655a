#pragma once
#include "InterfaceAdapter/Map/MapViewModel.h"
#include "Presentation/UI/MainLayout.h"

namespace Larkspur::Presentation::UI {

struct MapScreenConfig {
    bool IsLevelFinishedRightNow = false;  // show how the van moves on
};

/// The way through all levels.
class MapScreen : public Common::ConfigurableScreenOf<InterfaceAdapter::MapViewModel, MapScreenConfig> {
public:
    DESCRIBE_DERIVED(MapScreen, View)

protected:
    void OnShow() override { ShowMainLayout(*Layout, {.ButtonSetup = ButtonSetup::DisplayHomeButton}); }
    void UpdateView() override {}
};

}  // namespace Larkspur::Presentation::UI
