#pragma once
#include "Presentation/UI/Run/GameplayScreen.h"

namespace Larkspur::Presentation::UI {

/// Buys boosters for the run, and keeps those of a lost one.
class PurchaseCommands : public GameplayPart {
public:
    using GameplayPart::GameplayPart;

    /// For coins; where these are missing, gems may stand for them. Answers whether the booster was given.
    Engine::Task<bool> BuyBooster(Shared::BoosterType boosterType);

    Engine::Task<> SaveBoostersByGem();
    Engine::Task<> SaveBoostersByFilm();

private:
    Shared::RunType RunType() const;
    Engine::Task<bool> TryBuyBooster(Shared::BoosterType boosterType);
    Engine::Task<> GoOnToRetry();

    const std::vector<Shared::BoosterType> _boostersToSave;  // nobody keeps a list of those that a run has used
};

}  // namespace Larkspur::Presentation::UI
