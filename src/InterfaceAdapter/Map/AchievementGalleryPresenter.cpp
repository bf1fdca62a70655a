/*
 * Builds the gallery from the player's medals, in the order the service returns them. Without
 * medals the list stays empty.
 */
#include "InterfaceAdapter/Map/AchievementGalleryPresenter.h"

#include "Application/Map/AchievementService.h"

namespace Larkspur::InterfaceAdapter {

Engine::Task<AchievementGalleryViewModel> AchievementGalleryPresenter::Fetch() {
    const auto medals = co_await Service<Application::AchievementService>().GetUserAchievementsAsync();
    const auto cosmetics = co_await Service<Application::AchievementService>().GetEquippedCosmeticAsync();
    AchievementGalleryViewModel model;
    for (const auto& medal : medals) {
        // Each medal gets the same cosmetics, those equipped now, not those worn when it was
        // earned.
        model.AchievementViews.push_back({.ChapterIndex = medal.ChapterIndex, .VehicleCosmeticData = cosmetics, .IsShared = medal.IsShared});
    }
    co_return model;
}

}  // namespace Larkspur::InterfaceAdapter
