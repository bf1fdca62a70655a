#pragma once
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

/// Leads into every start of driving, the first one as well as restarts and revives, and through pauses.
class GameplayFlow : public GameplayPart {
public:
    using GameplayPart::GameplayPart;

    /// Clears the screen and shows the HUD, whose countdown lets the van go.
    Engine::Task<> RunIntroAsync();
    Engine::Task<> PauseAsync();
    Engine::Task<> ResumeAsync();
    /// The van may go, if there is somebody to drive it.
    Engine::Task<> StartDriving();

    void OnCreated() override;

private:
    Engine::Task<> TryShowBoosterShop();

    bool _isPlayerAway = false;  // his window has lost the focus
};

}  // namespace Larkspur::Presentation::UI
