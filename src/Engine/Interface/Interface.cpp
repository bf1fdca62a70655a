/*
 * Turns the pointers of each frame into calls on touchable components. A press makes a grip, which
 * remembers the canvas, the object hit and the component pressed. Each frame takes the grip out of
 * the list, moves it, and puts it back while the pointer is held or else releases it. Components
 * may stop running between two calls, so the grip's references are tested before they are told
 * anything.
 */
#include "Engine/Interface/Interface.h"

#include <utility>

namespace Larkspur::Engine {
namespace {

constexpr float leastDrag = 14;  // pixels of the canvas; a finger that taps trembles
constexpr float doubleTapReach = 60;
constexpr double doubleTapSeconds = 0.3;

/// The topmost object at a point, and its canvas.
std::pair<SceneObject*, Canvas*> TopAt(Vector2 point) {
    // The last canvas in order lies on top, so the walk goes backwards and the first canvas with a
    // hit decides.
    const auto canvases = Canvas::InOrder();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        if (const auto hits = (*canvas)->HitsAt(point); !hits.empty()) return {hits.front(), *canvas};
    }
    return {nullptr, nullptr};
}

// Walks up to the root: one rectangle that takes no presses, or whose group is not interactable,
// shuts off everything below it. Objects without a rectangle have no say.
bool TakesPresses(const SceneObject* object) {
    for (; object; object = object->Parent()) {
        const auto* box = object->GetComponent<Rectangle>();
        if (box && (!box->takesPresses || (box->group && !box->group->interactable))) return false;
    }
    return true;
}

/// The first component on an object or above it that wants something; none inside what takes no presses.
template <class Wants>
Touchable* FindTouchable(SceneObject* start, Wants wants) {
    // Looks at the whole chain of parents at once, so a blocked object also keeps the touchables
    // above it from being found.
    if (!TakesPresses(start)) return nullptr;
    for (const auto* object = start; object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            auto* touchable = component->IsRunning() ? dynamic_cast<Touchable*>(component.get()) : nullptr;
            if (touchable && wants(*touchable)) return touchable;
        }
    }
    return nullptr;
}

// Touchable is no Component itself, hence the cast across; a touchable that is no component would
// throw here.
bool IsRunning(const Ref<Touchable>& touchable) { return touchable && dynamic_cast<Component&>(*touchable).IsRunning(); }

/// Tells a component what a finger does. What its handlers throw ends neither the game nor the touch.
template <class... Arguments>
void Tell(Touchable& touchable, void (Touchable::*call)(Arguments...), std::type_identity_t<Arguments>... arguments) {
    try {
        (touchable.*call)(arguments...);
    } catch (...) {
        ComponentSchedule::LogFailure(dynamic_cast<Component&>(touchable));
    }
}

// An object counts as below itself, and null as below nothing.
bool IsBelow(const SceneObject* object, const SceneObject& ancestor) {
    while (object && object != &ancestor) object = object->Parent();
    return object != nullptr;
}

}  // namespace

std::vector<SceneObject*> Interface::HitsAt(Vector2 point) {
    std::vector<SceneObject*> all;
    const auto canvases = Canvas::InOrder();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) std::ranges::copy((*canvas)->HitsAt(point), std::back_inserter(all));
    return all;
}

bool Interface::CanReach(SceneObject& object) {
    const auto& box = Rectangle::Of(object);
    const auto* canvas = object.GetComponentInParent<Canvas>();
    const auto* camera = canvas && object.IsActive() ? canvas->GetCamera() : nullptr;
    if (!camera || !TakesPresses(&object)) return false;
    // Brought into the 0 to 1 space of the window that pointers use. A child of the object lying
    // on top still counts as reaching it.
    const auto middle = camera->WorldToViewportPoint(object.ToWorld(box.Area().Centre()));
    return IsBelow(TopAt(middle).first, object);
}

void Interface::Arrange() {
    for (auto* canvas : Canvas::InOrder()) {
        if (!canvas->overridesSorting) canvas->Arrange();  // the others are laid out with the canvas around them
    }
}

void Interface::OnFrameStart() {
    const auto& input = Input::Current();
    for (const auto& pointer : input.Pointers()) {
        if (pointer.wasPressed) {
            if (auto before = TakeGrip(pointer.id)) Release(*before, pointer);  // it left and came again within one frame
            Press(pointer);
        }
        // Also finds the grip that Press has just made, so a tap that begins and ends within one
        // frame is pressed and released here.
        auto grip = TakeGrip(pointer.id);
        if (!grip) continue;
        Move(*grip, pointer);
        if (pointer.isHeld) _grips.push_back(*grip);
        else Release(*grip, pointer);
    }
    if (input.Scrolled() != Vector2()) {
        if (const auto* mouse = input.FindPointer(Pointer::Mouse)) {
            // The search itself does the scrolling: OnWheel is asked from the object upwards until
            // one returns true.
            FindTouchable(TopAt(mouse->position).first, [&](Touchable& touchable) { return touchable.OnWheel(input.Scrolled()); });
        }
    }
}

/// Out of the list, since what a finger touches may come to us again.
std::optional<Interface::Grip> Interface::TakeGrip(std::int64_t id) {
    const auto found = std::ranges::find(_grips, id, &Grip::id);
    if (found == _grips.end()) return std::nullopt;
    const auto grip = *found;
    _grips.erase(found);
    return grip;
}

void Interface::Press(const Pointer& pointer) {
    const auto [object, canvas] = TopAt(pointer.position);
    if (!object) return;
    const auto place = canvas->ToWorld(pointer.position);
    auto* pressed = FindTouchable(object, [](const Touchable& touchable) { return touchable.TakesPresses(); });
    // True for a press less than 0.3 seconds and 60 canvas pixels from the last click, on
    // something other than what was clicked. A tap 0.2 seconds later on a button that has just
    // appeared there is therefore no click, while a quick second tap on the same button is one.
    const auto isSecondTap = [&] {
        if (!_click || _click->on.Get() == pressed || Time().Unscaled() - _click->time >= doubleTapSeconds) return false;
        const auto& sheet = canvas->Object();
        return (sheet.ToLocal(place) - sheet.ToLocal(_click->place)).XY().Length() < doubleTapReach;
    };
    // The object hit is kept even if nothing takes the press, since a drag is looked for from
    // there.
    _grips.push_back({pointer.id, pointer.position, place, canvas, object, pressed, nullptr, isSecondTap()});
    if (pressed) Tell(*pressed, &Touchable::OnPress, {pointer.id, place, {}});
}

void Interface::Move(Grip& grip, const Pointer& pointer) {
    if (!grip.canvas) return;
    const auto place = grip.canvas->ToWorld(pointer.position);
    // Movement since the last frame only. The way covered before a drag begins is not made up for
    // in OnDrag.
    const Touch touch{grip.id, place, place - grip.last};
    grip.last = place;
    // Also true when the dragged component has stopped running; another one may then take over the
    // drag.
    if (!IsRunning(grip.dragged)) {
        const auto& sheet = grip.canvas->Object();
        // The start is kept as a window position and projected again, so a canvas that moves in
        // the world does not count as a finger that moves. A way of 10 across and 10 up is 14.1
        // long and enough for a drag.
        const auto way = (sheet.ToLocal(place) - sheet.ToLocal(grip.canvas->ToWorld(grip.start))).XY();
        if (way.Length() < leastDrag || !grip.touched) return;
        auto* dragged = FindTouchable(grip.touched.Get(), [&](const Touchable& touchable) { return touchable.TakesDrags(way); });
        if (!dragged) return;
        // The press ends, without a click, before the drag starts. Emptying the reference keeps
        // Release from releasing it a second time. A component that takes the drag of its own
        // press stays pressed and can still get its click.
        if (IsRunning(grip.pressed) && grip.pressed.Get() != dragged) Tell(*std::exchange(grip.pressed, nullptr), &Touchable::OnRelease, touch, false);
        grip.dragged = dragged;
        Tell(*dragged, &Touchable::OnDragStart, touch);
    }
    if (touch.moved != Vector3() && IsRunning(grip.dragged)) Tell(*grip.dragged, &Touchable::OnDrag, touch);
}

void Interface::Release(Grip& grip, const Pointer& pointer) {
    const Touch touch{grip.id, grip.last, {}};
    if (IsRunning(grip.dragged)) Tell(*grip.dragged, &Touchable::OnDragEnd, touch);
    // Tested only after OnDragEnd, whose handler may have stopped the pressed component.
    if (!IsRunning(grip.pressed)) return;
    const auto& object = dynamic_cast<Component&>(*grip.pressed).Object();
    // Asked anew, since the object may have been covered or shut off after the press.
    const bool isClick = !grip.isSecondTap && TakesPresses(&object) && IsBelow(TopAt(pointer.position).first, object);
    // A tap that is no click leaves the last click as it was, so the 0.3 seconds are not extended
    // by further taps.
    if (isClick) _click = {grip.pressed, grip.last, Time().Unscaled()};
    Tell(*grip.pressed, &Touchable::OnRelease, touch, isClick);
}

}  // namespace Larkspur::Engine
