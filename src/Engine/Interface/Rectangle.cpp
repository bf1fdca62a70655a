/*
 * Keeps an object's local position and size in step with its anchors in the parent's rectangle.
 * The local position is the sum of the reference, where the anchors lie in the parent, the
 * anchored position and an offset. The anchored position is not stored but worked out from the
 * other parts, so whatever changes one of them must move the object too. Refresh renews reference
 * and size and passes a new size down the tree; ReadValue turns authored sides, lengths and
 * middles into anchors.
 */
#include "Engine/Interface/Rectangle.h"

namespace Larkspur::Engine {
namespace {

Vector2 MoveAlong(Vector2 from, Vector2 to, Vector2 share) { return from + (to - from) * share; }

}  // namespace

// Adds a rectangle where there is none, so merely asking can change the object.
Rectangle& Rectangle::Of(SceneObject& object) {
    auto* found = object.GetComponent<Rectangle>();
    return found ? *found : object.AddComponent<Rectangle>();
}

// ------------------------------------------------------------- anchors

Vector2 Rectangle::AnchoredPosition() const { return Object().LocalPosition().XY() - _reference - _offset; }

void Rectangle::SetAnchoredPosition(Vector2 position) { Object().SetLocalPosition({position + _reference + _offset, Object().LocalPosition().z}); }

void Rectangle::SetOffset(Vector2 offset) {
    // Moves by the difference only, which leaves the anchored position as it was.
    Object().SetLocalPosition(Object().LocalPosition() + (offset - _offset));
    _offset = offset;
}

Member FindMember(Rectangle& rectangle, std::string_view name) {
    // Writing goes through SetOffset, since the object has to move along with the number.
    if (name != "offset") return {};
    return {[&] { return MemberValue(rectangle.Offset()); }, [&](const MemberValue& value) { rectangle.SetOffset(std::get<Vector2>(value)); }, rectangle.Watch()};
}

// Anchored position and size delta keep their numbers, so the object moves and resizes with its
// new anchors.
void Rectangle::SetAnchors(Vector2 min, Vector2 max) {
    _anchorMin = min;
    _anchorMax = max;
    Refresh();
}

void Rectangle::SetSizeDelta(Vector2 delta) {
    if (_sizeDelta == delta) return;
    _sizeDelta = delta;
    Refresh();
}

// Both are distances of a corner from its anchor: 10 and -10 with the pivot in the middle give a
// size delta of -20 and a position of 0.
void Rectangle::SetOffsets(Vector2 min, Vector2 max) {
    SetSizeDelta(max - min);
    SetAnchoredPosition(MoveAlong(min, max, _pivot));
}

void Rectangle::Hug(Vector2 size) {
    if (size == _size) return;
    // Worked out before SetSize, as it needs the old size. The rectangle grows away from its
    // anchor: from 100 to 140 wide with anchor 0 and pivot 0.5, the position moves by 20 and the
    // left side stays; with anchor 0.5 both sides move by 20.
    const auto position = AnchoredPosition() + (size - _size) * (_pivot - _anchorMin);
    SetSize(size);
    SetAnchoredPosition(position);
}

void Rectangle::MoveTo(Rect area) {
    SetSize({area.width, area.height});
    // The area is in the parent's space and the anchors have no say in it: x 10, width 100 and
    // pivot 0.5 put the object at 60, plus its offset.
    Object().SetLocalPosition({Vector2{area.x, area.y} + _pivot * Vector2{area.width, area.height} + _offset, Object().LocalPosition().z});
}

void Rectangle::Refresh() {
    const auto* parent = Object().Parent() ? Object().Parent()->GetComponent<Rectangle>() : nullptr;
    const auto outer = parent ? parent->Area() : Rect{};
    const Vector2 outerSize{outer.width, outer.height};
    // In a parent from 0 to 400, anchors 0.25 and 0.75 with pivot 0.5 give 200.
    const auto reference = Vector2{outer.x, outer.y} + outerSize * MoveAlong(_anchorMin, _anchorMax, _pivot);
    if (reference != _reference) {
        // The object moves as far as the reference does, so its anchored position stays the same.
        const auto moved = reference - _reference;
        _reference = reference;
        Object().SetLocalPosition(Object().LocalPosition() + moved);
    }
    // The delta is added to the part between the anchors: half of 400 with a delta of -20 is 180.
    // Where both anchors coincide, it is the size itself.
    const auto size = outerSize * (_anchorMax - _anchorMin) + _sizeDelta;
    // An unchanged size ends the walk here. Otherwise it is stored before the children refresh,
    // since they read this area, and listeners hear of it after the children have followed.
    if (size == _size) return;
    _size = size;
    RefreshChildren();
    onResized.Raise();
}

void Rectangle::RefreshChildren() {
    for (const auto& child : Object().Children()) {
        if (auto* rectangle = child->GetComponent<Rectangle>()) rectangle->Refresh();
    }
}

// ------------------------------------------------------------- places

Rect Rectangle::AreaIn(const SceneObject& space) const {
    const auto toSpace = space.WorldMatrix().Inverse();
    // Starts inside out, so that the first corner sets all four sides. The result is upright in
    // the other space: a square of 100 turned by 45 degrees comes out about 141 wide.
    Vector2 least{INFINITY, INFINITY}, most = -least;
    for (const auto corner : WorldCorners()) {
        const auto point = toSpace.Point(corner);
        least = {std::min(least.x, point.x), std::min(least.y, point.y)};
        most = {std::max(most.x, point.x), std::max(most.y, point.y)};
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

bool Rectangle::Contains(Vector3 worldPoint, float reach) const {
    const auto area = Area();
    // The reach is in the object's own units, so it scales with the object.
    return Rect{area.x - reach, area.y - reach, area.width + 2 * reach, area.height + 2 * reach}.Contains(Object().ToLocal(worldPoint).XY());
}

// ------------------------------------------------------------- files

namespace {

/// What an authored rectangle says along one axis: "low" is the left or lower side.
struct AuthoredAxis {
    // Empty means not said. Both sides are distances inwards from the parent's sides, so a
    // positive "high" lies to the left of the right side or below the top.
    std::optional<float> low, high, middle, length, anchor, pivot;
};

/// The numbers of a rectangle along one axis.
struct Axis {
    // The first four refer to the rectangle's own fields and change it at once; the position is a
    // copy that the caller has to write back.
    float &anchorMin, &anchorMax, &pivot, &sizeDelta, position;

    // Ends in one of two forms: stretched between both sides of the parent, or a fixed length at a
    // single anchor. In the second, a side goes before a named anchor, and that before the middle.
    void Apply(const AuthoredAxis& authored) {
        const bool wasStretched = anchorMin != anchorMax;
        // What the rectangle says already, so that only what is named changes.
        float low = position - sizeDelta * pivot, high = -(position + sizeDelta * (1 - pivot));
        // The delta of a stretched axis is only a difference from the parent and no length, so it
        // is not taken over.
        const float length = authored.length.value_or(wasStretched ? 0 : sizeDelta);
        const float oldPivot = pivot;
        pivot = authored.pivot.value_or(pivot);
        // An axis that was stretched stays so if only a side or the pivot is named; the other side
        // keeps its distance.
        if ((authored.low && authored.high) || (wasStretched && !authored.length && !authored.middle && !authored.anchor)) {
            low = authored.low.value_or(low);
            high = authored.high.value_or(high);
            anchorMin = 0;
            anchorMax = 1;
            // A low of 10 and a high of 20 give a delta of -30 and, with pivot 0.5, a position of
            // -5: in a parent of 400 that is from 10 to 380.
            sizeDelta = -high - low;
            position = low + sizeDelta * pivot;
            return;
        }
        // Uses the old pivot, to which the position still belongs. The new one comes in with the
        // last line, so naming only a pivot does not shift the rectangle.
        float middle = position + sizeDelta * (0.5f - oldPivot);  // seen from the anchor
        // From 100 to 140 long, the middle moves by 20 at anchor 0 and by -20 at anchor 1.
        if (!wasStretched) middle += (length - sizeDelta) * (0.5f - anchorMin);  // a side that it keeps its distance to stays where it is
        if (wasStretched || authored.middle) anchorMin = 0.5f, middle = authored.middle.value_or(0);
        if (authored.anchor) anchorMin = *authored.anchor, middle = authored.middle.value_or(0);
        // 10 from the low side with a length of 100 puts the middle at 60.
        if (authored.low) anchorMin = 0, middle = *authored.low + length / 2;
        if (authored.high) anchorMin = 1, middle = -*authored.high - length / 2;
        anchorMax = anchorMin;
        sizeDelta = length;
        position = middle + length * (pivot - 0.5f);
    }
};

}  // namespace

void ReadValue(DataReader& reader, const Value& value, Rectangle& out) {
    AuthoredAxis across, up;
    if (const auto* word = value.As<std::string>()) {
        if (*word != "fill") reader.FailExpected("\"fill\" or an object", value);
        across.low = across.high = up.low = up.high = 0;
    } else {
        const auto& record = ReadRecord(reader, value, {"left", "right", "top", "bottom", "x", "y", "width", "height", "anchor", "pivot"});
        for (const auto& member : record) {
            const DataReader::Inside inside(reader, member.name);
            if (member.name == "anchor" || member.name == "pivot") {
                Vector2 point;
                ReadValue(reader, member.value, point);
                const auto field = member.name == "anchor" ? &AuthoredAxis::anchor : &AuthoredAxis::pivot;
                across.*field = point.x;
                up.*field = point.y;
                continue;
            }
            float number = 0;
            ReadValue(reader, member.value, number);
            const auto set = [&](const char* name, std::optional<float>& field) {
                if (member.name == name) field = number;
            };
            set("left", across.low), set("right", across.high), set("x", across.middle), set("width", across.length);
            set("bottom", up.low), set("top", up.high), set("y", up.middle), set("height", up.length);
        }
        for (const auto* axis : {&across, &up}) {
            // Two of the three settle the axis; a third could contradict them.
            if (int(axis->low.has_value()) + int(axis->high.has_value()) + int(axis->length.has_value()) > 2) reader.Fail("says a length and both of its sides");
            if (axis->middle && (axis->low || axis->high)) reader.Fail("says both a side and the middle");
        }
    }
    const auto position = out.AnchoredPosition();
    Axis x{out._anchorMin.x, out._anchorMax.x, out._pivot.x, out._sizeDelta.x, position.x};
    Axis y{out._anchorMin.y, out._anchorMax.y, out._pivot.y, out._sizeDelta.y, position.y};
    x.Apply(across);
    y.Apply(up);
    // Set against the old reference. Refresh then moves the object by the change of reference,
    // which keeps this position.
    out.SetAnchoredPosition({x.position, y.position});
    out.Refresh();
}

}  // namespace Larkspur::Engine
