#include "Engine/Graphics/Window.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <atomic>
#include <stdexcept>
#include <thread>
#include <utility>

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include "Engine/Basics/Log.h"
#include "Engine/Input/Input.h"

namespace Larkspur::Engine {
namespace {

SDL_Window* openWindow = nullptr;
std::atomic<int> windowNumber = 0;  // workers ask for it, too
bool isDrawnByProcessor = false;

std::mutex sideContextTurn;
SDL_Window* sideWindow = nullptr;  // never seen: a context needs a window of its own while another thread draws
SDL_GLContext sideContext = nullptr;

void TellOfFocus(Uint8 windowEvent) {
    if (windowEvent != SDL_WINDOWEVENT_FOCUS_GAINED && windowEvent != SDL_WINDOWEVENT_FOCUS_LOST) return;
    PostToMainLoop([hasFocus = windowEvent == SDL_WINDOWEVENT_FOCUS_GAINED] { MainLoop::Current().onFocusChanged.Raise(hasFocus); });
}

/// What may set lists and other things in motion.
bool IsTouch(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
        case SDL_MOUSEWHEEL:
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: return true;
        case SDL_MOUSEMOTION: return event.motion.state != 0;
        default: return false;
    }
}

/// SDL itself asks to quit only when the last window closes, and one of ours is never seen.
bool AsksToClose(const SDL_Event& event) {
    return event.type == SDL_QUIT || (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_CLOSE);
}

/// F11, or Alt and Enter.
bool AsksForFullScreen(const SDL_Event& event) {
    if (event.type != SDL_KEYDOWN || event.key.repeat != 0) return false;
    const auto& key = event.key.keysym;
    return key.sym == SDLK_F11 || (key.sym == SDLK_RETURN && (key.mod & KMOD_ALT) != 0);
}

/// At most as large as the display leaves room for, in the same shape.
SDL_Point SizeThatFits(int width, int height) {
    constexpr int title = 40;  // about; it pushes the window down from the middle, so there has to be as much room below
    SDL_Rect room{};
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return {width, height};
    const int fitting = std::min({width, room.w, (room.h - 2 * title) * width / height});
    return {fitting, fitting * height / width};
}

void OpenSideContext() {
    sideWindow = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    if (sideWindow) sideContext = SDL_GL_CreateContext(sideWindow);
    const std::string_view driver = sideContext ? reinterpret_cast<const char*>(glGetString(GL_RENDERER)) : "";
    isDrawnByProcessor = driver.starts_with("llvmpipe") || driver.starts_with("softpipe");
}

/// Where the processor draws, textures lie in the game's own memory: pages of art go straight back to the system when they leave. What the
/// driver needs anew for each picture is smaller, and stays.
void ReturnLargeBlocks() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, 1'250'000);
    mallopt(M_TRIM_THRESHOLD, 8'000'000);  // or the first one would set it far too low
#endif
}

void CloseSideContext() {
    const std::lock_guard turn(sideContextTurn);
    if (sideContext) SDL_GL_DeleteContext(std::exchange(sideContext, nullptr));
    if (sideWindow) SDL_DestroyWindow(std::exchange(sideWindow, nullptr));
}

void SwitchFullScreen(SDL_Window& window) {
    const bool isFull = (SDL_GetWindowFlags(&window) & SDL_WINDOW_FULLSCREEN_DESKTOP) == SDL_WINDOW_FULLSCREEN_DESKTOP;
    if (SDL_SetWindowFullscreen(&window, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP) != 0) LogWarning("The window keeps its size: {0}", SDL_GetError());
}

}  // namespace

Window::Window(const std::string& title, int width, int height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("The game found no display: ") + SDL_GetError());
    // Without a display SDL draws into nowhere by itself. That is right only for those who ask for it.
    const std::string_view display = SDL_GetCurrentVideoDriver();
    if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && (display == "offscreen" || display == "dummy" || display == "evdev")) {
        throw std::runtime_error("The game found no display.");
    }
    const auto size = display == "offscreen" ? SDL_Point{width, height} : SizeThatFits(width, height);  // pictures may be larger than any display
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_LoadLibrary(nullptr);  // stays, also between two attempts
    OpenSideContext();  // first, as it also says who draws
    if (isDrawnByProcessor) ReturnLargeBlocks();
    SDL_GL_SetAttribute(SDL_GL_SHARE_WITH_CURRENT_CONTEXT, sideContext != nullptr);
    for (const int samples : {4, 0}) {  // smooth edges if the display can, and does it quickly
        if (isDrawnByProcessor && samples > 0) continue;
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                                   SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (_window) _context = SDL_GL_CreateContext(_window);
        if (_context) break;
        if (_window) SDL_DestroyWindow(_window);
    }
    SDL_GL_SetAttribute(SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 0);
    if (!_context) {
        const std::runtime_error error(std::string("The game needs OpenGL ES 3, which this display does not offer: ") + SDL_GetError());
        CloseSideContext();
        throw error;
    }
    SDL_SetWindowMinimumSize(_window, 480, 270);  // below that nobody can read anything
    SDL_GL_SetSwapInterval(1);
    openWindow = _window;
    ++windowNumber;
}

Window::~Window() {
    openWindow = nullptr;
    CloseSideContext();
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

/// While the computer sleeps, only the calendar goes on.
bool Window::HasSlept() {
    const std::chrono::nanoseconds ahead = std::chrono::system_clock::now().time_since_epoch() - RealClock::now().time_since_epoch();
    const auto before = std::exchange(_clockAhead, ahead);
    return before && ahead - *before > std::chrono::minutes(1);
}

void Window::OnFrameStart() {
    if (HasSlept() && (SDL_GetWindowFlags(_window) & SDL_WINDOW_INPUT_FOCUS) != 0) {  // no lock took the window, and yet the player was away
        for (const Uint8 change : {SDL_WINDOWEVENT_FOCUS_LOST, SDL_WINDOWEVENT_FOCUS_GAINED}) TellOfFocus(change);
    }
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (AsksToClose(event)) MainLoop::Current().Quit();
        if (event.type == SDL_WINDOWEVENT) TellOfFocus(event.window.event);
        if (IsTouch(event)) _lastTouch = RealClock::now();
        if (AsksForFullScreen(event)) {
            SwitchFullScreen(*_window);
            continue;  // this Enter presses no button
        }
        if (auto* input = MainLoop::Current().Find<Input>()) input->Take(event);
    }
}

bool Window::IsSeen() const { return (SDL_GetWindowFlags(_window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED)) == 0; }

int Window::FrameRate() const {
    constexpr int restful = 30;
    constexpr std::chrono::seconds untilRest{1};  // lists roll on for a while
    const bool isResting = isDrawnByProcessor && Motion::_count == 0 && RealClock::now() - _lastTouch > untilRest;
    if (isResting || !IsSeen()) return std::min(targetFrameRate, restful);
    SDL_DisplayMode display{};
    SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(_window), 0), &display);
    const int shown = display.refresh_rate > 0 ? display.refresh_rate : 60;
    return std::min(targetFrameRate, shown + shown / 20);  // a display that sets the pace itself must not be held up
}

void Window::Present() {
    if (IsSeen()) {
        SDL_GL_SwapWindow(_window);
        // Without a display nothing else ends a picture: the driver would keep dozens of them, with all the art that they show.
        if (isDrawnByProcessor) glFinish();
        else glFlush();
    }
    if (targetFrameRate <= 0) return;
    _nextPicture = std::max(_nextPicture + std::chrono::nanoseconds(1'000'000'000 / FrameRate()), RealClock::now());
    std::this_thread::sleep_until(_nextPicture);
}

void Window::SetNeverSleeping(bool isNeverSleeping) {
    if (isNeverSleeping) SDL_DisableScreenSaver();
    else SDL_EnableScreenSaver();
}

void Window::ShowMessage(const std::string& title, const std::string& message) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), message.c_str(), nullptr);
}

Window::SideContext::SideContext() : _turn(sideContextTurn), _isCurrent(sideContext && SDL_GL_MakeCurrent(sideWindow, sideContext) == 0) {}
Window::SideContext::~SideContext() {
    if (_isCurrent) SDL_GL_MakeCurrent(nullptr, nullptr);
}

bool Window::HasSideContext() { return sideContext != nullptr; }
bool Window::HasGraphics() { return openWindow != nullptr; }
int Window::Number() { return windowNumber; }
bool Window::IsDrawnByProcessor() { return isDrawnByProcessor; }

Vector2 Window::ScreenSize() {
    if (!openWindow) return {1920, 1080};
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(openWindow, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

}  // namespace Larkspur::Engine
