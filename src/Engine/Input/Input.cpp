/*
 * Turns SDL events and scripted calls into key, pointer, wheel and text state that holds still for
 * a whole frame. PressKey, MovePointer and their like change nothing at once: each queues a small
 * function in _coming. OnFrameStart first ages the old state and then runs that queue in order of
 * arrival, so a real key and a scripted one take the same path through Take or around it. Readers
 * get a picture that changes only there, apart from who owns the keys.
 */
#include "Engine/Input/Input.h"

#include <SDL.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Larkspur::Engine {
namespace {

// wasPressed has to be worked out before isHeld is overwritten. A second press of something
// already held leaves it as it was.
void PressDown(Press& press) {
    press.wasPressed = press.wasPressed || !press.isHeld;
    press.isHeld = true;
}

/// A phone's back button is its Escape, and a keyboard may have several Enters.
Key KeyAt(SDL_Scancode place) {
    switch (place) {
        case SDL_SCANCODE_AC_BACK: return Key::Escape;
        case SDL_SCANCODE_KP_ENTER:
        case SDL_SCANCODE_RETURN2: return Key::Enter;
        // Key has the same numbers as SDL's scancodes, A = 4 for instance, so the rest needs no
        // table.
        default: return static_cast<Key>(place);
    }
}

// Letting go of what is not held sets nothing, so a key whose press never came here does not count
// as released.
void LetGo(Press& press) {
    press.wasReleased = press.wasReleased || press.isHeld;
    press.isHeld = false;
}

void ForgetChanges(Press& press) { press.wasPressed = press.wasReleased = false; }

// SDL counts y down from the top, a Pointer up from the bottom. In a window of 800 x 600 the point
// (200, 150) becomes (0.25, 0.75). The sizes start at 1 so that the division still has a divisor
// if the call writes nothing.
Vector2 ShareOfWindow(unsigned windowNumber, int x, int y) {
    int width = 1, height = 1;
    SDL_GetWindowSize(SDL_GetWindowFromID(windowNumber), &width, &height);
    return {static_cast<float>(x) / static_cast<float>(width), 1 - static_cast<float>(y) / static_cast<float>(height)};
}

}  // namespace

Input& Input::Current() {
    auto* input = MainLoop::Current().Find<Input>();
    if (!input) throw std::logic_error("the main loop has no Input");
    return *input;
}

// While the keys have an owner, a held key reads as up here. The owner gets past this through the
// WasPressed that takes a Lifetime, which asks Find directly.
Press Input::Get(Key key) const { return _keysOwner ? Press() : Find(key); }

Press Input::Find(Key key) const {
    const auto found = _keys.find(key);
    return found == _keys.end() ? Press() : found->second;
}

// The address is good only until the next OnFrameStart, where pointers are erased and inserted.
const Pointer* Input::FindPointer(std::int64_t id) const {
    const auto found = std::ranges::find(_pointers, id, &Pointer::id);
    return found == _pointers.end() ? nullptr : &*found;
}

Pointer& Input::PointerAt(std::int64_t id, Vector2 position) {
    auto found = std::ranges::find(_pointers, id, &Pointer::id);
    // A new pointer starts at the given position, so the next line adds zero and not a leap from
    // the corner. Later calls in the same frame add up: from x 0.2 to 0.3 to 0.5 makes 0.3.
    if (found == _pointers.end()) found = _pointers.insert(found, Pointer{.id = id, .position = position});
    found->moved += position - found->position;
    found->position = position;
    return *found;
}

void Input::OnFrameStart() {
    // Old entries must go before the flags are cleared and the queue runs. A tap within one frame
    // is thus seen for that frame as pressed and released but not held, and is dropped at the
    // start of the next.
    std::erase_if(_keys, [](const auto& entry) { return !entry.second.isHeld; });
    // The mouse stays although no button is held, since it still has a place; a lifted finger has
    // none.
    std::erase_if(_pointers, [](const Pointer& pointer) { return pointer.id != Pointer::Mouse && !pointer.isHeld; });
    for (auto& [key, press] : _keys) ForgetChanges(press);
    for (auto& pointer : _pointers) {
        ForgetChanges(pointer);
        pointer.moved = {};
    }
    _scrolled = {};
    _text.clear();
    // The queue is emptied before it runs, so anything queued meanwhile waits for the next frame
    // and does not disturb this loop.
    for (const auto& happen : std::exchange(_coming, {})) happen();
}

void Input::PressKey(Key key) {
    _coming.push_back([=, this] { PressDown(_keys[key]); });
}

void Input::ReleaseKey(Key key) {
    _coming.push_back([=, this] { LetGo(_keys[key]); });
}

void Input::PressPointer(std::int64_t id, Vector2 position) {
    _coming.push_back([=, this] { PressDown(PointerAt(id, position)); });
}

void Input::MovePointer(std::int64_t id, Vector2 position) {
    _coming.push_back([=, this] { PointerAt(id, position); });
}

void Input::ReleasePointer(std::int64_t id) {
    _coming.push_back([=, this] {
        // Looks the pointer up instead of calling PointerAt, which would create one for an unknown
        // id and needs a position.
        if (const auto found = std::ranges::find(_pointers, id, &Pointer::id); found != _pointers.end()) LetGo(*found);
    });
}

void Input::Scroll(Vector2 steps) {
    _coming.push_back([=, this] { _scrolled += steps; });
}

void Input::Type(std::string text) {
    _coming.push_back([this, text = std::move(text)] { _text += text; });
}

void Input::Take(const SDL_Event& event) {
    // What a finger does also comes as if the mouse had done it.
    const auto isMouse = [](const auto& part) { return part.which != SDL_TOUCH_MOUSEID; };
    // SDL gives fingers as shares of the window already, so only y has to be turned round.
    const auto fingerAt = [&] { return Vector2{event.tfinger.x, 1 - event.tfinger.y}; };
    switch (event.type) {
        case SDL_KEYDOWN:  // the system repeats keys that are held, also one whose press was not for us
            if (event.key.repeat == 0) PressKey(KeyAt(event.key.keysym.scancode));
            return;
        case SDL_KEYUP: return ReleaseKey(KeyAt(event.key.keysym.scancode));
        case SDL_TEXTINPUT: return Type(event.text.text);
        case SDL_MOUSEMOTION:
            if (isMouse(event.motion)) MovePointer(Pointer::Mouse, ShareOfWindow(event.motion.windowID, event.motion.x, event.motion.y));
            return;
        case SDL_MOUSEBUTTONDOWN:
            if (isMouse(event.button) && event.button.button == SDL_BUTTON_LEFT) {
                PressPointer(Pointer::Mouse, ShareOfWindow(event.button.windowID, event.button.x, event.button.y));
            }
            return;
        case SDL_MOUSEBUTTONUP:
            if (isMouse(event.button) && event.button.button == SDL_BUTTON_LEFT) ReleasePointer(Pointer::Mouse);
            return;
        case SDL_MOUSEWHEEL: return Scroll({event.wheel.preciseX, event.wheel.preciseY});
        case SDL_FINGERDOWN: return PressPointer(event.tfinger.fingerId, fingerAt());
        case SDL_FINGERMOTION: return MovePointer(event.tfinger.fingerId, fingerAt());
        case SDL_FINGERUP: return ReleasePointer(event.tfinger.fingerId);
        default: return;
    }
}

}  // namespace Larkspur::Engine
