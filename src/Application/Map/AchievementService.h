#pragma once
#include "Application/Abstraction/AppService.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Application {

/// The medals of finished chapters, and the gems for sharing them.
class AchievementService : public AppService {
public:
    Engine::Task<std::vector<Core::AchievementData>> GetUserAchievementsAsync();
    /// What the van wears now.
    Engine::Task<Shared::VehicleCosmeticData> GetEquippedCosmeticAsync();
    /// Pays the gems for sharing a chapter's medal, once, and answers how many: 0 for one that was shared before, or is not there.
    Engine::Task<int> MarkAchievementAsSharedAsync(int chapterIndex);
    /// False when nothing was to be shown.
    Engine::Task<bool> MarkNotificationAsShownAsync();
    Engine::Task<bool> ShareScreenshotAsync(std::string filePath, std::string title, std::string message);

protected:
    void OnInitialize() override;

private:
    Persistence::UserRepository* _userRepository = nullptr;
};

}  // namespace Larkspur::Application
