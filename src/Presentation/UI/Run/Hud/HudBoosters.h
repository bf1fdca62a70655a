#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"

namespace Larkspur::Presentation::UI {

DEFINE_ENUM(BoosterState, Ready = 0, Pressed = 1, Finished = 2)

/// One kind of booster, and how many are left. While one works, its ring empties.
class BoosterHUDButton : public Engine::Component {
public:
    Engine::Event<BoosterHUDButton&> onPressed;

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> icon, circleFill;
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Ref<Engine::Text> countText;
    Engine::Ref<Engine::SceneObject> pokeyHand;
    DESCRIBE(BoosterHUDButton, button, icon, circleFill, group, countText, pokeyHand)

    Shared::BoosterType BoosterType() const { return _booster.Type; }
    BoosterState State() const { return _state; }
    bool IsShowTutorial() const { return _booster.IsShowTutorial; }
    int Count() const { return _booster.Count; }

    /// For a new kind. Off without one.
    void Initialize(const std::optional<InterfaceAdapter::GameplayViewBooster>& booster);
    void SetCount(int count);
    void SetTutorial(bool isShown);
    /// From 1 on it only winds down.
    void SetElapsedTime(float elapsed);
    /// Ready again as long as some are left.
    void SetFinished();
    void Press();

    void OnCreated() override;

private:
    void SetState(BoosterState state);

    InterfaceAdapter::GameplayViewBooster _booster;
    BoosterState _state = BoosterState::Finished;
};

/// The column of boosters. The keys 1 to 4 press them from the top.
class HudBoosters : public Engine::Component {
public:
    Engine::Event<> OnBoosterPressed;  // before it is fired

    std::vector<Engine::Ref<BoosterHUDButton>> boosterHUDButtons;
    Engine::Ref<Engine::SceneObject> bar;
    DESCRIBE(HudBoosters, boosterHUDButtons, bar)

    /// A run begins: with these boosters, and no others.
    void SetupBoosters(const std::vector<InterfaceAdapter::GameplayViewBooster>& boosters, int levelIndex);
    /// In the middle of a run: new ones join, and what works goes on.
    void UpdateBoosters(const std::vector<InterfaceAdapter::GameplayViewBooster>& boosters);
    void SetBoosterElapsedTime(Shared::BoosterType type, float elapsed);
    /// It can be fired again, if there is another.
    void SetBoosterFinished(Shared::BoosterType type);
    /// The run is lost, and with it whatever worked.
    void FinishPressedBoosters();
    void ShowBoosters(bool isShown) { bar->SetActive(isShown); }
    /// Hands point at those that are to be tried. False when there is none.
    bool ShowTutorialForBoosters(bool isShown);
    bool TryUseBooster(Shared::BoosterType type) const;
    /// False when it did not work.
    bool ActivateBooster(Shared::BoosterType type);

    void OnCreated() override;
    void OnUpdate() override;

private:
    BoosterHUDButton* Find(Shared::BoosterType type) const;
    void Use(BoosterHUDButton& button);
    void LogBoosterUsage(Shared::BoosterType type) const;

    int _levelIndex = 0;
};

}  // namespace Larkspur::Presentation::UI
