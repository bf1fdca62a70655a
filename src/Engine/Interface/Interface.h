#pragma once
// Lets fingers and the mouse reach the interface, and lays out its canvases before they are drawn. Add it to the loop after Input.
//
// A finger that comes down presses the topmost thing under it, or the first of that thing's parents that takes presses. If it moves
// away, whatever takes drags has it from there on: a list scrolls although the finger started on one of its buttons.
#include <optional>

#include "Engine/Input/Input.h"
#include "Engine/Interface/Canvas.h"

namespace Larkspur::Engine {

/// A finger, as what it touches sees it. Places are in the world: Object().ToLocal brings them into an object's own space.
struct Touch {
    std::int64_t id;
    Vector3 place, moved;
};

/// A component that fingers can use. Every press is released again, also when the component stops running.
class Touchable {
public:
    virtual ~Touchable() = default;
    virtual bool TakesPresses() const { return false; }
    virtual void OnPress(const Touch&) {}
    /// A click if the finger is still on it, and has not begun to drag something else. The second tap of a double tap is none on what the
    /// first one has brought up.
    virtual void OnRelease(const Touch&, bool /*isClick*/) {}

    /// Whether it wants a finger that moves in this direction.
    virtual bool TakesDrags(Vector2 /*direction*/) const { return false; }
    virtual void OnDragStart(const Touch&) {}
    virtual void OnDrag(const Touch&) {}
    virtual void OnDragEnd(const Touch&) {}
    /// Steps of the mouse wheel over it; false passes them on to its parents.
    virtual bool OnWheel(Vector2 /*steps*/) { return false; }
};

class Interface : public LoopSystem {
public:
    /// Whatever takes taps at a point of the window (0 to 1 from the lower left), the topmost first.
    static std::vector<SceneObject*> HitsAt(Vector2 point);
    /// Whether a tap on its middle would press it now: nothing lies over it, and nothing keeps fingers off.
    static bool CanReach(SceneObject& object);
    /// Lays out everything now, not only before drawing.
    static void Arrange();

    void OnFrameStart() override;
    void OnLayout() override { Arrange(); }

private:
    /// What one finger is doing.
    struct Grip {
        std::int64_t id;
        Vector2 start;
        Vector3 last;
        Ref<Canvas> canvas;
        Ref<SceneObject> touched;
        Ref<Touchable> pressed, dragged;
        bool isSecondTap;  // of a double tap, on something that has come up in between
    };
    /// The last one.
    struct Click {
        Ref<Touchable> on;
        Vector3 place;
        double time;
    };
    std::optional<Grip> TakeGrip(std::int64_t id);
    void Press(const Pointer& pointer);
    void Move(Grip& grip, const Pointer& pointer);
    void Release(Grip& grip, const Pointer& pointer);

    std::vector<Grip> _grips;
    std::optional<Click> _click;
};

}  // namespace Larkspur::Engine
