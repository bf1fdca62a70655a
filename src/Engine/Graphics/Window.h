#pragma once
// The game's window and its OpenGL ES 3 context. Throws std::runtime_error with a clear message when either is not to be had.
#include <chrono>
#include <mutex>
#include <optional>
#include <string>

#include "Engine/Scenes/MainLoop.h"

struct SDL_Window;

namespace Larkspur::Engine {

class Window : public LoopSystem {
public:
    /// Smaller, in the same shape, where the display has no room for it.
    Window(const std::string& title, int width, int height);
    ~Window() override;

    void OnFrameStart() override;  // closing the window ends the loop
    /// False while it is hidden: then there is no need to draw.
    bool IsSeen() const;
    /// Shows what has been drawn since the last time, and waits until the next picture is due.
    void Present();
    /// Keeps the display from going dark while nobody touches anything.
    void SetNeverSleeping(bool isNeverSleeping);
    int targetFrameRate = 240;  // pictures a second at the most; never more than the display shows. 0 does not wait at all

    /// Lives while much is moving, as in a drive. Else, where there is no graphics card, the processor rests between its pictures, unless
    /// somebody touches the game.
    class Motion {
    public:
        Motion() { ++_count; }
        ~Motion() { --_count; }
        Motion(const Motion&) = delete;

    private:
        friend class Window;
        static inline int _count = 0;
    };

    /// A second context, in which one worker at a time can fill the graphics card while the main thread draws on. As long as this lives, it
    /// belongs to the calling thread. False if there is none: then only the main thread can do it.
    class SideContext {
    public:
        SideContext();
        ~SideContext();
        SideContext(const SideContext&) = delete;
        explicit operator bool() const { return _isCurrent; }

    private:
        std::unique_lock<std::mutex> _turn;
        bool _isCurrent = false;
    };

    static bool HasSideContext();

    /// Whether there is a window to draw in. Without one, drawing does nothing.
    static bool HasGraphics();
    /// Counts the windows of this process. What one of them had on the graphics card is gone with it.
    static int Number();
    /// There is no graphics card: what is hardly seen should cost nothing.
    static bool IsDrawnByProcessor();
    /// The window's size in pixels; 1920 x 1080 without one.
    static Vector2 ScreenSize();
    /// A plain message of the system's, for when there is no window to show it in. Ends when the player has read it.
    static void ShowMessage(const std::string& title, const std::string& message);

private:
    using RealClock = std::chrono::steady_clock;
    int FrameRate() const;
    bool HasSlept();

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    RealClock::time_point _nextPicture, _lastTouch;
    std::optional<std::chrono::nanoseconds> _clockAhead;  // the calendar's, of the steady one
};

}  // namespace Larkspur::Engine
