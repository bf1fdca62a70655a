#include "InterfaceAdapter/Map/AchievementController.h"

#include "Application/Map/AchievementService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::AchievementService;
using Shared::NotYet;

Task<bool> AchievementController::ShareScreenshotAsync(std::string filePath, std::string title, std::string message) {
    return Service<AchievementService>().ShareScreenshotAsync(std::move(filePath), std::move(title), std::move(message));
}
Task<bool> AchievementController::MarkAchievementAsSharedAsync(int chapterIndex) {
    return Service<AchievementService>().MarkAchievementAsSharedAsync(chapterIndex);
}
Task<int> AchievementController::GrantGemRewardForShareAsync() { return NotYet(); }
Task<bool> AchievementController::MarkNotificationAsShownAsync() { return Service<AchievementService>().MarkNotificationAsShownAsync(); }

}  // namespace Larkspur::InterfaceAdapter
