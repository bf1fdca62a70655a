#include "Application/Map/AchievementService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

void AchievementService::OnInitialize() {}

Task<std::vector<Core::AchievementData>> AchievementService::GetUserAchievementsAsync() { return NotYet(); }
Task<Shared::VehicleCosmeticData> AchievementService::GetEquippedCosmeticAsync() { return NotYet(); }
Task<bool> AchievementService::MarkAchievementAsSharedAsync(int) { return NotYet(); }
Task<bool> AchievementService::MarkNotificationAsShownAsync() { return NotYet(); }
Task<bool> AchievementService::ShareScreenshotAsync(std::string, std::string, std::string) { return NotYet(); }
Task<int> AchievementService::GrantGemRewardAsync() { return NotYet(); }

}  // namespace Larkspur::Application
