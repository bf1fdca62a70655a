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
    static constexpr double _secondsToSeeIt = 1.5;
    /// Lets the crash or the fall play out before the world stands still for a card. False when the player has begun anew or left meanwhile.
    Engine::Task<bool> HasSeenLoss();
    Engine::Task<> ShowReviveAsync();
    Engine::Task<> HandleFallback(Core::FallbackAction fallback);
    Engine::Task<> StartAgain();
};

}  // namespace Larkspur::Presentation::UI
