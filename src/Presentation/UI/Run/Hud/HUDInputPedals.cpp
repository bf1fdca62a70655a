/*
 * Gathers fingers, the mouse and keys into one held state per pedal and tells the controller when
 * it changes. HudPedal counts pointer events and polls its keys and resting finger each frame;
 * UpdateInputState compares IsHeld with what was last sent. Calling SyncTouchState first lets
 * pedals that are held already take effect.
 */
#include "Presentation/UI/Run/Hud/HUDInputPedals.h"

#include <utility>

#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Animation/Animate.h"
#include "InterfaceAdapter/Run/GameplayController.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::GameplayController;

// ---- one pedal

void HudPedal::OnCreated() {
    trigger->onPointerDown.Subscribe(*this, [this] {
        ++_fingers;
        Press(false);
    });
    trigger->onPointerUp.Subscribe(*this, [this] { --_fingers; });
}

void HudPedal::OnUpdate() {
    const auto& input = Input::Current();
    const bool isKeyHeld = std::ranges::any_of(keys, [&](Key key) { return input.IsHeld(key); });
    // Presses once per hold, as the old value is false only in its first frame. A release skips
    // the exchange, so the next line stores it.
    if (isKeyHeld && !std::exchange(_isKeyHeld, isKeyHeld)) Press(true);
    _isKeyHeld = isKeyHeld;
    // This finger is not counted in _fingers, so its lifting is looked for here.
    if (_restingFinger) {
        const auto* finger = input.FindPointer(*_restingFinger);
        if (!finger || !finger->isHeld) _restingFinger.reset();
    }
    constexpr float depth = 8;
    Rectangle::Of(*face).SetOffset({0, IsHeld() ? -depth : 0});
}

void HudPedal::Press(bool isByKey) {
    _isDrivenByKey = isByKey;
    onPressed.Raise();
}

void HudPedal::FindRestingFinger() {
    if (IsHeld()) return;
    for (const auto& pointer : Input::Current().Pointers()) {
        const auto hits = pointer.isHeld ? Interface::HitsAt(pointer.position) : std::vector<SceneObject*>();
        if (std::ranges::find(hits, &trigger->Object()) != hits.end()) _restingFinger = pointer.id;
    }
}

void HudPedal::Fade(bool isHint) {
    constexpr float hint = 0.35f;
    // OnUpdate asks for the fade each frame; without this check the animation would be started
    // anew every time.
    if (std::exchange(_isHint, isHint) == isHint) return;
    Animate(*group, group->alpha, isHint ? hint : 1.0f, {.clock = Clock::Unscaled});
}

// ---- both

void HUDInputPedals::OnCreated() {
    gasPedal->onPressed.Subscribe(*this, [this] { _hasPressedGas = true; });
}

void HUDInputPedals::OnUpdate() {
    // A key press on one pedal fades both. They come back when the last press on each was by
    // pointer, or after StandOut.
    const bool isHint = gasPedal->IsDrivenByKey() || brakePedal->IsDrivenByKey();
    gasPedal->Fade(isHint);
    brakePedal->Fade(isHint);
}

void HUDInputPedals::StandOut() {
    gasPedal->StandOut();
    brakePedal->StandOut();
}

void HUDInputPedals::UpdateInputState() {
    auto& run = *Common::MvvmRepo::GetController<GameplayController>();
    if (const bool isHeld = gasPedal->IsHeld(); isHeld != std::exchange(_lastAccelerating, isHeld)) isHeld ? run.StartAccelerating() : run.StopAccelerating();
    if (const bool isHeld = brakePedal->IsHeld(); isHeld != std::exchange(_lastDecelerating, isHeld)) isHeld ? run.StartDecelerating() : run.StopDecelerating();
}

void HUDInputPedals::SyncTouchState() {
    // Treats both as released: a gas pedal held now differs from false, so the next
    // UpdateInputState sends StartAccelerating.
    _lastAccelerating = _lastDecelerating = false;
    gasPedal->FindRestingFinger();
    brakePedal->FindRestingFinger();
}

}  // namespace Larkspur::Presentation::UI
