#pragma once
#include "Core/GameDesign/ReviveConfig.h"
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

/// Decides what follows a loss: a revive, another try, or the end.
class GameplayOutcomeFlow : public GameplayPart {
public:
    using GameplayPart::GameplayPart;

    Engine::Task<> HandleGameOverAsync();
    /// From a respawn point, and only so often in a run.
    bool CanPlayerRevive() const;

private:
    Engine::Task<> ShowReviveAsync();
    Engine::Task<> HandleFallback(Core::FallbackAction fallback);
    Engine::Task<> StartAgain();
};

}  // namespace Larkspur::Presentation::UI
