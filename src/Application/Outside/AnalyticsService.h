#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Analytics.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

/// Reports what happens in the game. Nothing that goes wrong with a report reaches whoever sends it.
class AnalyticsService : public AppService {
public:
    /// Named by a path, from the general to the particular: see AnalyticsConstants.
    void NewDesignEvent(const std::vector<std::string>& hierarchy);
    void NewDesignEvent(float value, const std::vector<std::string>& hierarchy);
    void NewProgressionEvent(Core::AnalyticsProgressionStatus progressionStatus, Core::AnalyticsProgressionType type, const std::string& workOrderId);
    void NewProgressionEventV2(Core::AnalyticsProgressionStatus progressionStatus, const std::string& progressType, const std::string& progressTitle,
                               std::optional<int> score = {});
    void NewResourceEvent(Core::AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                          const std::string& itemId);
    /// Reports, once a player, that he has discovered this feature.
    Engine::Task<> ReportHookSeen(std::string hook);

    Engine::Event<float /*seconds*/>& onPlaytimeUpdated() const { return _analytics->onPlaytimeUpdated; }
    /// Where reports get the player's statistics from.
    std::function<Engine::Task<Core::UserStatistics>()>& getUserStatistics() const { return _analytics->getUserStatistics; }

protected:
    void OnInitialize() override;

private:
    Core::IAnalytics* _analytics = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;
};

}  // namespace Larkspur::Application
