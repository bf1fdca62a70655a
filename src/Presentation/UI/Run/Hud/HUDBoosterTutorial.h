#pragma once
#include "Presentation/UI/Run/Hud/HudBoosters.h"

namespace Larkspur::Presentation::UI {

/// At its point on the course the first booster is given away, and the run waits until it is used.
class HUDBoosterTutorial : public Engine::Component {
public:
    std::string tutorialPointId = "BoosterTutorial";
    Engine::Ref<Engine::SceneObject> boosterTutorialParent;  // dims and blocks the rest of the HUD
    Engine::Ref<HudBoosters> hudBoosters;
    DESCRIBE(HUDBoosterTutorial, tutorialPointId, boosterTutorialParent, hudBoosters)

    /// The booster, where the lesson is still to come.
    void SetTutorialBooster(std::optional<Shared::BoosterType> booster) { _tutorialBooster = booster; }
    void OnTutorialPointReached(const std::string& id);
    /// A run begins: nothing is left of a lesson that the last one has broken off.
    void Restart();

    void OnCreated() override;

private:
    Engine::Task<> StartTutorialAsync(Shared::BoosterType booster);
    void FinishTutorial();

    std::optional<Shared::BoosterType> _tutorialBooster;
    bool _isTutorialActive = false;
};

}  // namespace Larkspur::Presentation::UI
