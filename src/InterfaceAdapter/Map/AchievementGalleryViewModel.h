#pragma once
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::InterfaceAdapter {

/// The medal of a finished chapter.
struct AchievementView {
    int ChapterIndex = 0;  // from 1
    Shared::VehicleCosmeticData VehicleCosmeticData;  // as the van is dressed now
    bool IsShared = false;
};

struct AchievementGalleryViewModel : Common::ViewModel {
    std::vector<AchievementView> AchievementViews;  // in the order in which they were earned
};

}  // namespace Larkspur::InterfaceAdapter
