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
    int GameLevelIndex = 0;              // the next level to drive; after the campaign's end its last one
    std::vector<int> ReadyLevelRewards;  // boxes wait before these levels; that of the campaign's end behind all of them
    std::optional<InterfaceAdapter::AchievementView> AchievementView;  // the newest medal that was not announced yet
    bool IsLevelReplayed = false;
    Shared::VehicleCosmeticData CurrentCarCosmetics;
    InterfaceAdapter::ViewTrialVehicle ViewTrialVehicle;
};

}  // namespace Larkspur::InterfaceAdapter
