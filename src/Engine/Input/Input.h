#pragma once
// What the player does: keys, the mouse and any number of fingers, frame by frame. Add it to the loop after the window, which fills
// it; tests and scripted runs call the same operations, and each shows in the next frame.
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Engine/Basics/Enum.h"
#include "Engine/Scenes/MainLoop.h"

union SDL_Event;

namespace Larkspur::Engine {

/// Places on the keyboard, with the numbers that the system gives them.
DEFINE_ENUM(Key, A = 4, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
            Digit1 = 30, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, Digit0,
            Enter = 40, Escape, Backspace, Tab, Space, F1 = 58, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
            Home = 74, PageUp, Delete, End, PageDown, Right, Left, Down, Up, Control = 224, Shift, Alt)

/// Held down, and what has changed since the last frame. A quick tap is pressed and released in one frame.
struct Press {
    bool isHeld = false, wasPressed = false, wasReleased = false;
};

/// A finger on the screen, or the mouse with its left button.
struct Pointer : Press {
    static constexpr std::int64_t Mouse = -1;
    std::int64_t id = Mouse;
    /// A share of the window: (0, 0) is its lower left corner and (1, 1) its upper right one, whatever its size.
    Vector2 position;
    Vector2 moved;  // since the last frame
};

class Input : public LoopSystem {
public:
    /// That of the current main loop.
    static Input& Current();

    Press Get(Key key) const;
    bool IsHeld(Key key) const { return Get(key).isHeld; }
    bool WasPressed(Key key) const { return Get(key).wasPressed; }
    /// Until its life ends, only this one is told of keys: everybody else finds them up.
    void GiveKeysTo(const Lifetime& owner) { _keysOwner = &owner; }
    bool WasPressed(Key key, const Lifetime& owner) const { return _keysOwner == &owner && Find(key).wasPressed; }

    /// Every finger that touches the screen or has just left it, and the mouse once it has moved.
    const std::vector<Pointer>& Pointers() const { return _pointers; }
    const Pointer* FindPointer(std::int64_t id) const;
    /// How far the mouse wheel was turned, in its steps; up is positive.
    Vector2 Scrolled() const { return _scrolled; }
    /// What was typed.
    const std::string& Text() const { return _text; }

    // ---- what happens
    void PressKey(Key key);
    void ReleaseKey(Key key);
    void PressPointer(std::int64_t id, Vector2 position);
    void MovePointer(std::int64_t id, Vector2 position);
    void ReleasePointer(std::int64_t id);
    void Scroll(Vector2 steps);
    void Type(std::string text);
    /// The window's events; others are ignored.
    void Take(const SDL_Event& event);

    void OnFrameStart() override;

private:
    Press Find(Key key) const;
    Pointer& PointerAt(std::int64_t id, Vector2 position);

    std::vector<std::function<void()>> _coming;  // for the next frame
    std::map<Key, Press> _keys;                  // that are held or have just changed
    Ref<const Lifetime> _keysOwner;
    std::vector<Pointer> _pointers;
    Vector2 _scrolled;
    std::string _text;
};

}  // namespace Larkspur::Engine
