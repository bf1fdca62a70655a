#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/InputField.h"

namespace Larkspur::Presentation::UI {

/// Asks before the player leaves: the first step back opens the question, the next one closes it. A screen calls it from its GoBack.
class BackButtonHandler {
public:
    std::function<bool()> OnShowQuitRequested;  // whether the question has been opened
    std::function<void()> OnHideQuitRequested;

    void Back() {
        if (_isQuitModalActive) {
            _isQuitModalActive = false;
            if (OnHideQuitRequested) OnHideQuitRequested();
        } else {
            _isQuitModalActive = OnShowQuitRequested && OnShowQuitRequested();
        }
    }

private:
    bool _isQuitModalActive = false;
};

/// Takes a number from a field when the button beside it is tapped.
class NumericInputHandler : public Engine::Component {
public:
    Engine::Event<float> onSubmit;  // never for what is no number

    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::Button> submitButton;
    DESCRIBE(NumericInputHandler, inputField, submitButton)

    void OnCreated() override;
};

}  // namespace Larkspur::Presentation::UI
