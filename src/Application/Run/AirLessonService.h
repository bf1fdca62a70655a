#pragma once
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Analytics.h"
#include "Engine/Basics/Event.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Shared/Simulation/StuntLanding.h"

namespace Larkspur::Application {

class AnalyticsService;
class GameplayService;

/// Teaches to land on the wheels: in the first levels high jumps are slow, with a hint, until enough of them went well.
class AirLessonService : public AppService {
public:
    Engine::Event<bool /*isVisible*/> onHintVisibilityChanged;

protected:
    void OnInitialize() override;

private:
    Engine::Task<> Prepare();
    void EndJump();
    void JudgeLanding(const Shared::StuntLanding& landing);
    Engine::Task<> RegisterGoodLanding();
    void Report(Core::AnalyticsProgressionStatus status);

    AnalyticsService* _analyticsService = nullptr;
    GameplayService* _gameplayService = nullptr;
    Persistence::UserRepository* _userRepository = nullptr;
    bool _isHintEnabled = false, _isSlowMotionEnabled = false;  // in the present run
};

}  // namespace Larkspur::Application
