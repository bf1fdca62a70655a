#pragma once
// Where an interface object lies: its size, and how it hangs in its parent. Lengths are pixels of a screen of 1080 lines, +y is up.
//
// Authored as "rect". Each side of the parent that is named is kept at this distance:
//
//   "rect": "fill"                                                        as large as its parent
//   "rect": { "left": 28, "top": 26, "width": 104, "height": 108 }        stays in the upper left corner
//   "rect": { "left": 40, "right": 40, "bottom": 0, "height": 200 }       grows with its parent's width
//   "rect": { "x": 0, "y": 120, "width": 300, "height": 80 }              its middle stays so far from its parent's middle
//   "rect": { "anchor": [0.25, 0.5], "x": 0, "y": 0 }                     the same, seen from another point of its parent
//   "pivot": [0.5, 0]       the point that its position means and round which it turns; 0 to 1 from the lower left, the middle if not said
//
// A template that uses another names only what it changes.
#include "Engine/Basics/Event.h"
#include "Engine/Data/Reading.h"
#include "Engine/Graphics/Drawable.h"
#include "Engine/Scenes/Member.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

class Canvas;
class CanvasGroup;
class Clipping;
class Graphic;
class LayoutGroup;

class Rectangle final : public Component, public DrawableHost {
public:
    // ---- size
    Vector2 Size() const { return _size; }
    /// Keeps the pivot and the anchors where they are.
    void SetSize(Vector2 size) { SetSizeDelta(_sizeDelta + size - _size); }
    void SetWidth(float width) { SetSize({width, _size.y}); }
    void SetHeight(float height) { SetSize({_size.x, height}); }
    /// In the object's own space, whose origin is the pivot.
    Rect Area() const { return {-_pivot.x * _size.x, -_pivot.y * _size.y, _size.x, _size.y}; }
    Event<> onResized;

    // ---- how it hangs in its parent
    /// The pivot, seen from the anchors. The object may also be moved like any other.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    /// Points of the parent, 0 to 1 from its lower left. Where they differ, the size follows the parent's.
    Vector2 AnchorMin() const { return _anchorMin; }
    Vector2 AnchorMax() const { return _anchorMax; }
    void SetAnchors(Vector2 min, Vector2 max);
    /// Moves it away from where it belongs, for a while: what an animator slides in comes from here.
    ///   "rect@Card": { "offset": [[0, [0, -900]], [0.4, [0, 0], "BackOut"]] }
    Vector2 Offset() const { return _offset; }
    void SetOffset(Vector2 offset);
    /// The lower left corner seen from the lower left anchor, and the upper right one seen from the upper right anchor.
    Vector2 OffsetMin() const { return AnchoredPosition() - _sizeDelta * _pivot; }
    Vector2 OffsetMax() const { return AnchoredPosition() + _sizeDelta * (Vector2{1, 1} - _pivot); }
    void SetOffsets(Vector2 min, Vector2 max);

    // ---- places
    /// Lower left, upper left, upper right, lower right.
    Corners WorldCorners() const { return CornersOf(Object().WorldMatrix(), Area()); }
    /// The smallest rectangle of another object's space that holds this one.
    Rect AreaIn(const SceneObject& space) const;
    bool Contains(Vector3 worldPoint, float reach = 0) const;

    // ---- for the interface itself
    /// Follows its parent.
    void Refresh();
    /// Takes another size and keeps the distance to whatever it is anchored to.
    void Hug(Vector2 size);
    /// Takes this place in its parent's space.
    void MoveTo(Rect area);
    /// What stands on this object and runs, in its order.
    std::vector<Graphic*> graphics;
    Canvas* canvas = nullptr;
    CanvasGroup* group = nullptr;
    Clipping* clipping = nullptr;
    LayoutGroup* layout = nullptr;
    /// Whoever makes, shows and hides it decides these; they hold for everything on it as well.
    bool isDrawn = true;       // false: neither seen nor touched
    bool takesPresses = true;  // false: fingers reach it and do nothing; one that is down is still heard when it leaves
    /// Particles and other things of the world below this object. They are drawn after its graphics.
    DrawingOrder& Drawables() override { return _drawables; }

    /// Of this object; it gets one if it has none.
    static Rectangle& Of(SceneObject& object);
    void OnEnabled() override { Refresh(); }
    static constexpr std::string_view RecordName() { return "rect"; }

private:
    friend void ReadValue(DataReader& reader, const Value& value, Rectangle& out);
    void SetSizeDelta(Vector2 delta);
    void RefreshChildren();

    Vector2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
    Vector2 _sizeDelta{100, 100};  // how much larger than the distance of its anchors
    Vector2 _size{100, 100};
    Vector2 _reference;            // where the anchors lie in the parent's space; the object's own position is the truth
    Vector2 _offset;
    DrawingOrder _drawables;
};

/// An animator moves the offset.
Member FindMember(Rectangle& rectangle, std::string_view name);

}  // namespace Larkspur::Engine
