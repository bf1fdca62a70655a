/*
 * Carries out what taps, holds and drags do to the pressable components. Touch callbacks record
 * state or raise events at once, while OnLateUpdate brings the looks of Button, Switch and Slider
 * into line with their fields. Code may therefore set interactable, isOn or value directly: the
 * picture follows, and no event is raised.
 */
#include "Engine/Interface/Button.h"

#include <utility>

#include "Engine/Animation/Ease.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Engine {

// ------------------------------------------------------------- button

bool Button::Tap() {
    if (!interactable || !Interface::CanReach(Object())) return false;
    onClick.Raise();
    return true;
}

void Button::OnRelease(const Touch&, bool isClick) {
    _isPressed = false;
    if (isClick && interactable) onClick.Raise();
}

void Button::OnDisabled() {
    // Cleared first, so that the update by hand brings the face back up at once.
    _isPressed = false;
    OnLateUpdate();
}

void Button::Show(Look look) {
    if (_look == look) return;
    const auto before = std::exchange(_look, look);
    if (auto* image = Object().GetComponent<Image>()) {
        const Asset<Sprite> pressed(image->sprite.Name() + "-pressed");
        image->Disguise(look == Look::Disabled ? disabledSprite : look == Look::Pressed && pressed.Exists() ? pressed : Asset<Sprite>());
    }
    if (!face) return;
    const auto depth = [&](Look each) { return each == Look::Pressed ? travel : 0; };
    // Moves by the difference of the two depths, so a place the face was given elsewhere is kept.
    // With a travel of 6, pressing adds -6 and letting go adds 6.
    face->SetLocalPosition(face->LocalPosition() + Vector3{0, depth(before) - depth(look)});
    // Texts are touched only on the way into or out of Disabled; an alpha of 0 leaves them alone
    // altogether.
    if (disabledText.a == 0 || (look != Look::Disabled && before != Look::Disabled)) return;
    for (auto* text : face->GetComponentsInChildren<Text>(true)) text->mix = look == Look::Disabled ? disabledText : Colour{0, 0, 0, 0};
}

// ------------------------------------------------------------- trigger

void PointerTrigger::OnPress(const Touch& touch) {
    _fingers.insert(touch.id);
    onPointerDown.Raise();
}

void PointerTrigger::OnRelease(const Touch& touch, bool) {
    // A finger that OnDisabled has already let go is no longer in the set, so its later release
    // raises nothing.
    if (_fingers.erase(touch.id) > 0) onPointerUp.Raise();
}

void PointerTrigger::OnDisabled() {
    // Two fingers still down raise the event twice. The set is emptied before the first handler
    // runs.
    for (auto left = std::exchange(_fingers, {}).size(); left > 0; --left) onPointerUp.Raise();
}

// ------------------------------------------------------------- switch and slider

void Switch::Toggle() {
    isOn = !isOn;
    onChanged.Raise(isOn);
}

void Switch::OnRelease(const Touch&, bool isClick) {
    if (isClick) Toggle();
}

void Switch::OnLateUpdate() {
    constexpr float seconds = 0.1f;  // from one side to the other
    const float step = Time().UnscaledFrameTime() / seconds;
    // Clamp01 lands exactly on 0 or 1, so the comparison ends the slide. At 60 frames a second a
    // step is about 0.17, which makes some six frames.
    if (_place != (isOn ? 1 : 0)) Show(Clamp01(_place + (isOn ? step : -step)));
}

void Switch::Show(float place) {
    _place = place;
    const float share = Evaluate(Ease::SineInOut, place);
    auto& box = Rectangle::Of(knob->Object());
    box.SetAnchoredPosition({Lerp(-reach, reach, share), box.AnchoredPosition().y});
    knob->sprite = share > 0.5f ? onKnob : offKnob;
    track->colour = Lerp(offColour, onColour, share);
}

void Slider::Follow(const Touch& touch) {
    const auto area = Rectangle::Of(Object()).Area();
    // The area need not start at 0: with x = -100 and a width of 200, a touch at 50 gives 0.75.
    // Beyond the ends the value stays clamped, and the next line then keeps the event quiet.
    const float now = Clamp01((Object().ToLocal(touch.place).x - area.x) / area.width);
    if (now == value) return;
    value = now;
    onChanged.Raise(now);
}

void Slider::OnLateUpdate() {
    if (handle) handle->SetAnchors({value, handle->AnchorMin().y}, {value, handle->AnchorMax().y});
    if (fill) fill->fill = value;
}

}  // namespace Larkspur::Engine
