/*
 * Feeds SDL events and direct pointer calls to Input and checks what a key or pointer is said to
 * have done in each frame. Changes are handed over first and read after the next Step, which makes
 * them one frame's story.
 */
#include "Engine/Input/Input.h"

#include <SDL.h>
#include <gtest/gtest.h>

namespace Larkspur::Engine {
namespace {

/// "p" pressed, "h" held, "r" released in this frame.
std::string Story(const Press& press) {
    return std::string(press.wasPressed ? "p" : "") + (press.isHeld ? "h" : "") + (press.wasReleased ? "r" : "");
}

SDL_Event KeyEvent(unsigned type, SDL_Scancode key) {
    SDL_Event event{.type = type};
    event.key.keysym.scancode = key;
    return event;
}

TEST(Input, TellsWhatAKeyDidInEachFrame) {
    MainLoop loop;
    auto& input = loop.Add<Input>();
    std::string story;
    // Adds one frame's letters and a space, so a frame without news leaves just the space.
    const auto step = [&](std::initializer_list<SDL_Event> events) {
        for (const auto& event : events) input.Take(event);
        loop.Step(0.02f);
        story += Story(input.Get(Key::Right)) + " ";
    };
    const auto down = KeyEvent(SDL_KEYDOWN, SDL_SCANCODE_RIGHT), up = KeyEvent(SDL_KEYUP, SDL_SCANCODE_RIGHT);
    step({down});
    step({down});  // the system's repetition
    step({up});
    step({});
    // Both fall into one frame: the press is not lost, but the key is no longer held, hence "pr"
    // without "h".
    step({down, up});
    step({});
    EXPECT_EQ(story, "ph h r  pr  ");
    EXPECT_EQ(&Input::Current(), &input);
}

TEST(Input, FollowsTheMouseAndSeveralFingers) {
    MainLoop loop;
    auto& input = loop.Add<Input>();
    SDL_Event touch{.type = SDL_FINGERDOWN};
    touch.tfinger.fingerId = 7;
    touch.tfinger.x = 0.25f;
    touch.tfinger.y = 0.25f;
    // SDL repeats a touch as a mouse button under this id. It must not press the mouse pointer as
    // well.
    SDL_Event echo{.type = SDL_MOUSEBUTTONDOWN};
    echo.button.which = SDL_TOUCH_MOUSEID;
    echo.button.button = SDL_BUTTON_LEFT;
    input.Take(touch);
    input.Take(echo);
    input.PressPointer(8, {1, 0});
    input.MovePointer(Pointer::Mouse, {0.5f, 0.5f});
    loop.Step(0.02f);
    ASSERT_EQ(input.Pointers().size(), 3u);
    // SDL measures a finger's y from the top, Input from the bottom: 0.25 becomes 0.75.
    EXPECT_EQ(input.FindPointer(7)->position, Vector2(0.25f, 0.75f));
    EXPECT_EQ(Story(*input.FindPointer(7)), "ph");
    EXPECT_EQ(Story(*input.FindPointer(Pointer::Mouse)), "");

    input.MovePointer(7, {0.5f, 0.75f});
    // Moves within a frame add up: from (0.25, 0.75) to (0.75, 0.5) is (0.5, -0.25).
    input.MovePointer(7, {0.75f, 0.5f});
    input.ReleasePointer(8);
    input.ReleasePointer(9);
    loop.Step(0.02f);
    EXPECT_EQ(input.FindPointer(7)->moved, Vector2(0.5f, -0.25f));
    EXPECT_EQ(Story(*input.FindPointer(8)), "r");
    // A lifted finger stays for the one frame that tells of its release, then goes. The mouse
    // stays.
    loop.Step(0.02f);
    EXPECT_EQ(input.FindPointer(7)->moved, Vector2());
    EXPECT_EQ(input.FindPointer(8), nullptr);
    EXPECT_NE(input.FindPointer(Pointer::Mouse), nullptr);
}

}  // namespace
}  // namespace Larkspur::Engine
