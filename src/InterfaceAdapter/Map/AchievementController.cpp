/*
 * Passes medal sharing and the seen mark to AchievementService. A share that brings gems also
 * refreshes the views for the layout, the gallery and the map.
 */
#include "InterfaceAdapter/Map/AchievementController.h"

#include "Application/Map/AchievementService.h"
#include "InterfaceAdapter/Home/LayoutViewModel.h"
#include "InterfaceAdapter/Map/AchievementGalleryViewModel.h"
#include "InterfaceAdapter/Map/MapViewModel.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::AchievementService;

Task<bool> AchievementController::ShareScreenshotAsync(std::string filePath, std::string title, std::string message) {
    return Service<AchievementService>().ShareScreenshotAsync(std::move(filePath), std::move(title), std::move(message));
}
Task<int> AchievementController::MarkAchievementAsSharedAsync(int chapterIndex) {
    const int gems = co_await Service<AchievementService>().MarkAchievementAsSharedAsync(chapterIndex);
    // A repeated share brings 0 gems and refreshes nothing. The refresh is started but not
    // awaited, so the caller may get its gems before the views are up to date.
    if (gems > 0) UpdateViews<LayoutViewModel, AchievementGalleryViewModel, MapViewModel>().Forget();
    co_return gems;
}
Task<bool> AchievementController::MarkNotificationAsShownAsync() { return Service<AchievementService>().MarkNotificationAsShownAsync(); }

}  // namespace Larkspur::InterfaceAdapter
