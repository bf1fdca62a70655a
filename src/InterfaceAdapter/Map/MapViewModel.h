#pragma once
#include <optional>

#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"
#include "InterfaceAdapter/Map/ViewLevel.h"
#include "InterfaceAdapter/Map/ViewTrialVehicle.h"

namespace Larkspur::InterfaceAdapter {

struct ViewChapter {
    int ChapterIndex = 0;  // from 0
    std::vector<ViewLevel> Levels;
};

struct MapViewModel : Common::ViewModel {
    std::vector<ViewChapter> Chapters;
    int CurrentChapterIndex = 0;
    int CollectedStars = 0;
    int GameLevelIndex = 0;           // the next level to drive
    bool HasReadyLevelReward = false;  // a level's box waits
    std::optional<InterfaceAdapter::AchievementView> AchievementView;  // the newest medal that was not announced yet
    bool IsLevelReplayed = false;
    Shared::VehicleCosmeticData CurrentCarCosmetics;
    InterfaceAdapter::ViewTrialVehicle ViewTrialVehicle;
};

}  // namespace Larkspur::InterfaceAdapter
