#pragma once
// A window onto something larger that fingers, the mouse and its wheel move. The window is the rectangle of its object; give it a
// Clipping, and its content a LayoutGroup that hugs.
//
// With `snaps` it comes to rest with a child of the content in the middle: a carousel of pages.
#include "Engine/Interface/Interface.h"

namespace Larkspur::Engine {

class ScrollView : public Component, public Touchable {
public:
    Ref<Rectangle> content;
    bool horizontal = false, vertical = true;
    bool snaps = false;
    bool glides = false;  // the wheel throws the content, as a finger would, instead of moving it at once
    DESCRIBE(ScrollView, content, horizontal, vertical, snaps, glides)

    /// 0 to 1 from the lower left; (0, 1) is where a list starts.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);
    void StopMovement() { _speed = {}; }
    /// Adds so many pixels a second to its speed, which then wears off.
    void Throw(Vector2 speed) { _speed += speed * Axes(); }
    /// The player moves it, or has thrown it.
    bool IsMoving() const { return _isDragged || _speed != Vector2(); }

    // ---- snapping
    Event<> onSelectionChangeStarted;    // the player begins to drag
    Event<int> onSelectionChangeEnded;   // it rests on this child, counted among the active ones
    int Selected() const { return _selected; }
    void Select(int page, bool atOnce = false);

    bool TakesDrags(Vector2 direction) const override;
    void OnDragStart(const Touch&) override;
    void OnDrag(const Touch& touch) override;
    void OnDragEnd(const Touch&) override;
    bool OnWheel(Vector2 steps) override;
    void OnLateUpdate() override;
    /// Whoever held it has let go.
    void OnDisabled() override {
        _speed = _moved = {};
        _isDragged = _isSettling = false;
    }

private:
    /// How far the content may be moved to the right and up from where it is, and how far to the left and down.
    struct Room {
        Vector2 least, most;
    };
    Room FindRoom() const;
    void Move(Vector2 way) const { content->Object().SetLocalPosition(content->Object().LocalPosition() + way); }
    Vector2 Axes() const { return {horizontal ? 1.0f : 0.0f, vertical ? 1.0f : 0.0f}; }
    std::vector<Rectangle*> Pages() const;
    /// From the middle of a page to the middle of the window.
    Vector2 WayTo(const Rectangle& page) const;

    Vector2 _speed;  // pixels a second
    Vector2 _moved;  // by the finger, since the last frame
    bool _isDragged = false, _isSettling = false;
    int _selected = 0;
};

}  // namespace Larkspur::Engine
