#include "Engine/Interface/ScrollView.h"

#include <utility>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

constexpr float wheelStep = 120;      // pixels
constexpr float wheelThrow = 6;       // steps a second, of one that glides
constexpr float slowing = 0.135f;     // of the speed is left after a second
constexpr float pull = 12;            // of what is missing is made up for in a second, roughly
constexpr float throwOnward = 0.25f;  // seconds that a throw goes on when a page is chosen

/// A share that does not depend on the length of the frames.
float ShareOf(float rate, float seconds) { return 1 - std::exp(-rate * seconds); }

float Limited(float value, float least, float most) { return std::max(std::min(value, most), least); }
Vector2 Limited(Vector2 value, Vector2 least, Vector2 most) { return {Limited(value.x, least.x, most.x), Limited(value.y, least.y, most.y)}; }

}  // namespace

ScrollView::Room ScrollView::FindRoom() const {
    if (const auto pages = snaps ? Pages() : std::vector<Rectangle*>(); !pages.empty()) {  // its ends are the first and the last page in the middle
        const auto first = WayTo(*pages.front()), last = WayTo(*pages.back());
        return {{std::min(first.x, last.x), std::min(first.y, last.y)}, {std::max(first.x, last.x), std::max(first.y, last.y)}};
    }
    const auto window = Rectangle::Of(Object()).Area();
    const auto inside = content->AreaIn(Object());
    // Content that is smaller than the window keeps to the left and to the top.
    const float left = window.x - inside.x, right = std::min(left, window.x + window.width - inside.x - inside.width);
    const float top = window.y + window.height - inside.y - inside.height, bottom = std::max(top, window.y - inside.y);
    return {Vector2{right, top} * Axes(), Vector2{left, bottom} * Axes()};
}

Vector2 ScrollView::NormalizedPosition() const {
    if (!content) return {0, 1};
    const auto room = FindRoom();
    const auto share = [](float least, float most, float without) { return most - least > 0 ? Clamp01(most / (most - least)) : without; };
    return {share(room.least.x, room.most.x, 0), share(room.least.y, room.most.y, 1)};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
    if (!content) return;
    const auto room = FindRoom();
    const auto way = [](float least, float most, float share) { return most - Clamp01(share) * (most - least); };
    Move({way(room.least.x, room.most.x, position.x), way(room.least.y, room.most.y, position.y)});
    StopMovement();
}

// ------------------------------------------------------------- fingers

bool ScrollView::TakesDrags(Vector2 direction) const {
    if (!content) return false;
    return std::abs(direction.x) > std::abs(direction.y) ? horizontal : vertical;
}

void ScrollView::OnDragStart(const Touch&) {
    _isDragged = true;
    _isSettling = false;
    StopMovement();
    if (snaps) onSelectionChangeStarted.Raise();
}

void ScrollView::OnDrag(const Touch& touch) {
    if (!content) return;
    const auto& object = Object();
    auto way = (object.ToLocal(touch.place) - object.ToLocal(touch.place - touch.moved)).XY() * Axes();
    const auto room = FindRoom();
    constexpr float resistance = 0.4f;  // beyond its end it follows reluctantly
    if (way.x > room.most.x || way.x < room.least.x) way.x *= resistance;
    if (way.y > room.most.y || way.y < room.least.y) way.y *= resistance;
    Move(way);
    _moved += way;
}

void ScrollView::OnDragEnd(const Touch&) {
    _isDragged = false;
    if (!snaps) return;
    const auto pages = Pages();
    const auto distance = [&](const Rectangle* page) { return (WayTo(*page) - _speed * throwOnward).Length(); };
    const auto nearest = std::ranges::min_element(pages, {}, distance);
    if (nearest != pages.end()) Select(static_cast<int>(nearest - pages.begin()));
}

bool ScrollView::OnWheel(Vector2 steps) {
    if (!content) return false;
    const Vector2 way = vertical ? Vector2{0, -steps.y * wheelStep} : Vector2{(steps.y - steps.x) * wheelStep, 0};
    if (snaps) {
        const int last = static_cast<int>(Pages().size()) - 1;
        onSelectionChangeStarted.Raise();
        Select(std::clamp(_selected + (way.x + way.y > 0 ? -1 : 1), 0, std::max(0, last)));
        return true;
    }
    if (glides) {
        Throw(way * wheelThrow);
        return true;
    }
    const auto room = FindRoom();
    Move(Limited(way, room.least, room.most));
    return true;
}

// ------------------------------------------------------------- pages

std::vector<Rectangle*> ScrollView::Pages() const {
    std::vector<Rectangle*> pages;
    if (!content) return pages;
    for (const auto& child : content->Object().Children()) {
        if (auto* page = child->IsActive() ? child->GetComponent<Rectangle>() : nullptr) pages.push_back(page);
    }
    return pages;
}

Vector2 ScrollView::WayTo(const Rectangle& page) const { return (Rectangle::Of(Object()).Area().Centre() - page.AreaIn(Object()).Centre()) * Axes(); }

void ScrollView::Select(int page, bool atOnce) {
    const auto pages = Pages();
    if (page < 0 || page >= static_cast<int>(pages.size())) return;
    _selected = page;
    _isSettling = !atOnce;
    StopMovement();
    if (atOnce) Move(WayTo(*pages[static_cast<std::size_t>(page)]));
}

// ------------------------------------------------------------- movement

void ScrollView::OnLateUpdate() {
    const float seconds = Time().UnscaledFrameTime();
    if (!content || seconds <= 0) return;
    if (_isDragged) {  // a finger that rests before it leaves throws nothing
        _speed = Lerp(_speed, std::exchange(_moved, {}) / seconds, ShareOf(20, seconds));  // fingers may be reported more rarely than frames come
        return;
    }
    if (_isSettling) {
        const auto pages = Pages();
        if (_selected >= static_cast<int>(pages.size())) return;
        const auto way = WayTo(*pages[static_cast<std::size_t>(_selected)]);
        constexpr float slowest = 240;  // pixels a second: the last few would take as long as all others
        const float length = way.Length(), step = std::max(length * ShareOf(pull, seconds), slowest * seconds);
        _isSettling = step < length;
        Move(_isSettling ? way * (step / length) : way);
        if (!_isSettling) onSelectionChangeEnded.Raise(_selected);
        return;
    }
    if (snaps) return;
    const auto room = FindRoom();
    const auto back = Limited({}, room.least, room.most);  // not 0 beyond an end
    if (back.x != 0) _speed.x = 0;
    if (back.y != 0) _speed.y = 0;
    const auto way = _speed * seconds + back * ShareOf(pull, seconds);
    _speed *= std::pow(slowing, seconds);
    constexpr float slowest = 5;
    if (_speed.Length() < slowest) StopMovement();
    if (way.Length() > 0.01f) Move(way);
    else if (back != Vector2()) Move(back);
}

}  // namespace Larkspur::Engine
