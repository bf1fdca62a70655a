#pragma once
#include "Engine/Input/Input.h"
#include "Engine/Interface/Button.h"

namespace Larkspur::Presentation::UI {

/// Is down while a finger, the mouse or a key holds it.
class HudPedal : public Engine::Component {
public:
    Engine::Event<> onPressed;

    Engine::Ref<Engine::PointerTrigger> trigger;
    Engine::Ref<Engine::CanvasGroup> group;
    Engine::Ref<Engine::SceneObject> face;  // gives way under a foot
    std::vector<Engine::Key> keys;
    Engine::Ref<Engine::SceneObject> keyCaps;  // on the first deliveries they say which keys that are
    DESCRIBE(HudPedal, trigger, group, face, keys, keyCaps)

    bool IsHeld() const { return _fingers > 0 || _restingFinger || _isKeyHeld; }
    /// The last press came from a key, which leaves the pedal in the way: it fades to a hint.
    bool IsDrivenByKey() const { return _isDrivenByKey; }
    /// A finger that has been lying here since before the pedal came holds it, too.
    void FindRestingFinger();
    void Fade(bool isHint);
    /// Somebody points at it: it is seen until the next press.
    void StandOut() { _isDrivenByKey = false; }

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Press(bool isByKey);

    int _fingers = 0;
    std::optional<std::int64_t> _restingFinger;
    bool _isKeyHeld = false, _isDrivenByKey = false, _isHint = false;
};

/// Tells the van what the feet do.
class HUDInputPedals : public Engine::Component {
public:
    Engine::Ref<HudPedal> gasPedal, brakePedal;
    DESCRIBE(HUDInputPedals, gasPedal, brakePedal)

    /// Once a frame while the van can be driven: only changes are passed on.
    void UpdateInputState();
    /// The van can go now: whoever holds a pedal already means it.
    void SyncTouchState();

    // ---- the lesson about the gas
    void ForgetPresses() { _hasPressedGas = false; }
    void StandOut();
    bool HasPressedGas() const { return _hasPressedGas || gasPedal->IsHeld(); }

    void OnCreated() override;
    void OnUpdate() override;

private:
    bool _lastAccelerating = false, _lastDecelerating = false;
    bool _hasPressedGas = false;
};

}  // namespace Larkspur::Presentation::UI
