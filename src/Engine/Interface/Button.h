#pragma once
// Things that are pressed.
#include <set>

#include "Engine/Interface/Image.h"
#include "Engine/Interface/Interface.h"

namespace Larkspur::Engine {

/// While it is pressed its image shows the sprite of the same name with "-pressed" behind it, if the art has one, and its face moves
/// down.
class Button : public Component, public Touchable {
public:
    Event<> onClick;

    bool interactable = true;      // false: it takes taps, does nothing and looks like that
    Ref<SceneObject> face;         // holds what is written and drawn on the button
    float travel = 6;              // how far the face moves
    Asset<Sprite> disabledSprite;
    Colour disabledText{0, 0, 0, 0};  // texts on the face take this colour then; its alpha is how much
    DESCRIBE(Button, interactable, face, travel, disabledSprite, disabledText)

    /// For keys: does what a tap would do now. False if that is nothing.
    bool Tap();

    bool TakesPresses() const override { return true; }
    void OnPress(const Touch&) override { _isPressed = true; }
    void OnRelease(const Touch&, bool isClick) override;
    void OnLateUpdate() override { Show(!interactable ? Look::Disabled : _isPressed ? Look::Pressed : Look::Usual); }
    void OnDisabled() override;

private:
    enum class Look { Usual, Pressed, Disabled };
    void Show(Look look);

    bool _isPressed = false;
    Look _look = Look::Usual;
};

/// Tells of every finger that comes down on its object and leaves it again, wherever it leaves: a pedal.
class PointerTrigger : public Component, public Touchable {
public:
    Event<> onPointerDown, onPointerUp;
    DESCRIBE(PointerTrigger)

    bool TakesPresses() const override { return true; }
    void OnPress(const Touch& touch) override;
    void OnRelease(const Touch& touch, bool isClick) override;
    void OnDisabled() override;

private:
    std::set<std::int64_t> _fingers;
};

/// Is on or off; a tap changes it. The knob slides to the other side, and the track changes its colour on the way.
class Switch : public Component, public Touchable {
public:
    Event<bool> onChanged;  // by the player

    bool isOn = false;
    Ref<Image> knob, track;
    Asset<Sprite> onKnob, offKnob;
    Colour onColour, offColour;  // of the track
    float reach = 34;            // of the knob, from the middle
    DESCRIBE(Switch, isOn, knob, track, onKnob, offKnob, onColour, offColour, reach)

    /// As a tap does.
    void Toggle();

    bool TakesPresses() const override { return true; }
    void OnRelease(const Touch&, bool isClick) override;
    void OnEnabled() override { Show(isOn ? 1 : 0); }
    void OnLateUpdate() override;

private:
    void Show(float place);

    float _place = 0;  // of the knob: 0 is off, 1 is on
};

/// A value between 0 and 1 that is dragged along the rectangle of its object.
class Slider : public Component, public Touchable {
public:
    Event<float> onChanged;  // by the player

    float value = 0;
    Ref<Rectangle> handle;   // lies where the value is
    Ref<Image> fill;         // is filled up to it
    DESCRIBE(Slider, value, handle, fill)

    bool TakesPresses() const override { return true; }
    bool TakesDrags(Vector2) const override { return true; }
    void OnPress(const Touch& touch) override { Follow(touch); }
    void OnDrag(const Touch& touch) override { Follow(touch); }
    void OnLateUpdate() override;

private:
    void Follow(const Touch& touch);
};

}  // namespace Larkspur::Engine
