#pragma once
#include "Engine/Audio/AudioSource.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"
#include "Presentation/UI/Run/Hud/HUDInputPedals.h"

namespace Larkspur::Presentation::UI {

DEFINE_ENUM(CountDownState, NotStarted = 0, Counting = 1, Completed = 2)

/// Three, two, one, GO! Meanwhile the van settles on the road, and the first deliveries show where the gas is: then the game waits until
/// somebody has pressed it.
class HudCountdown : public Engine::Component {
public:
    Engine::Event<CountDownState> onStateChanged;

    Engine::Ref<Engine::Text> countdownText;
    Engine::Ref<Engine::SceneObject> seal;  // with the text on it
    Engine::Ref<Engine::AudioSource> audioSource;
    Engine::Ref<HUDInputPedals> pedals;
    std::vector<Engine::Ref<Engine::SceneObject>> lesson;  // that point at the gas and say so
    DESCRIBE(HudCountdown, countdownText, seal, audioSource, pedals, lesson)

    CountDownState State() const { return _state; }
    bool IsWaitingForGas() const { return _isWaitingForGas; }
    /// Ends with Cancelled when the token does.
    Engine::Task<> ShowCountdown(int number, InterfaceAdapter::UIState options, Engine::CancellationToken token);
    void Cancel();

    void OnCreated() override;

private:
    void SetState(CountDownState state);
    Engine::Task<> LetVanSettle(Engine::CancellationToken token);
    Engine::Task<> WaitForGas(Engine::CancellationToken token);
    void ShowLesson(bool isAlone);
    void HideLesson();
    Engine::Task<> ShowDigit(std::string text, Engine::CancellationToken token);
    Engine::Task<> FadeOut(Engine::CancellationToken token);

    CountDownState _state = CountDownState::NotStarted;
    bool _isWaitingForGas = false;
};

}  // namespace Larkspur::Presentation::UI
