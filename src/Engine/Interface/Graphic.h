#pragma once
// What is seen of the interface: images and texts, each in the rectangle of its object. Children lie over their parent, later ones
// over earlier ones.
#include "Engine/Interface/Rectangle.h"

namespace Larkspur::Engine {

class Graphic : public Component {
public:
    Colour colour;
    Colour mix{0, 0, 0, 0};  // is mixed into it; its alpha is the share
    bool takesTaps = true;   // false: fingers reach what lies behind
    float reach = 0;         // takes taps so far outside, for small things
    DESCRIBE(Graphic, colour, mix, takesTaps, reach)

    virtual void Draw(Painter& painter) = 0;
    /// The size that its object should have for it instead of this one.
    virtual Vector2 WantedSize(Vector2 size) { return size; }
    /// Whether it also does with less width than it wants.
    virtual bool CanShrink() const { return false; }

    /// The rectangle of its object.
    Rectangle& Box() const {
        if (!_box) _box = &Rectangle::Of(Object());
        return *_box;
    }
    void OnEnabled() override { Box().graphics.push_back(this); }
    void OnDisabled() override { std::erase(Box().graphics, this); }

private:
    mutable Rectangle* _box = nullptr;
};

/// A part of the interface that fades or is blocked as a whole.
class CanvasGroup : public Component {
public:
    float alpha = 1;
    bool interactable = true;  // false: what lies in it takes taps and does nothing
    bool blocksTaps = true;    // false: fingers reach what lies behind
    DESCRIBE(CanvasGroup, alpha, interactable, blocksTaps)

    void OnEnabled() override { Rectangle::Of(Object()).group = this; }
    void OnDisabled() override { Rectangle::Of(Object()).group = nullptr; }
};

/// Children show and take taps only inside this object's rectangle, or inside what a fill leaves of its image.
class Clipping : public Component {
public:
    float radius = 0;  // of the corners
    float inset = 0;   // so far inside the rectangle, on all sides
    DESCRIBE(Clipping, radius, inset)

    void OnEnabled() override { Rectangle::Of(Object()).clipping = this; }
    void OnDisabled() override { Rectangle::Of(Object()).clipping = nullptr; }
    /// In the object's own space.
    Rect Window() const;
};

}  // namespace Larkspur::Engine
