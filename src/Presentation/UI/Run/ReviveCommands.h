#pragma once
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

/// Brings a lost run back to its last respawn point, for a film or for coins, or ends it when the player declines.
class ReviveCommands : public GameplayPart {
public:
    using GameplayPart::GameplayPart;

    Engine::Task<> ReviveForFilm();
    Engine::Task<> ReviveForCoins(int coins);
    /// Only to those who have the coins.
    Engine::Task<> ShowCoinOffer(int coins);
    Engine::Task<> Decline(bool isTimeout);

private:
    Engine::Task<> Revive(bool isByAd);
    Engine::Task<> LeaveOffer();
    Engine::Task<> ContinueAfterDeclinedRevive();
};

}  // namespace Larkspur::Presentation::UI
