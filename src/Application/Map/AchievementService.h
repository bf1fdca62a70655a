#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/User/UserAchievements.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Application {

/// The medals of finished chapters, and the gems for sharing them.
class AchievementService : public AppService {
public:
    Engine::Task<std::vector<Core::AchievementData>> GetUserAchievementsAsync();
    /// What the van wears now.
    Engine::Task<Shared::VehicleCosmeticData> GetEquippedCosmeticAsync();
    /// False when the chapter has no medal, or one that was shared before.
    Engine::Task<bool> MarkAchievementAsSharedAsync(int chapterIndex);
    /// False when nothing was to be shown.
    Engine::Task<bool> MarkNotificationAsShownAsync();
    Engine::Task<bool> ShareScreenshotAsync(std::string filePath, std::string title, std::string message);
    /// Answers how many.
    Engine::Task<int> GrantGemRewardAsync();

protected:
    void OnInitialize() override;
};

}  // namespace Larkspur::Application
