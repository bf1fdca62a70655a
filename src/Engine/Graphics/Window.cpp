#include "Engine/Graphics/Window.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <thread>
#include <stdexcept>

#include "Engine/Input/Input.h"

namespace Larkspur::Engine {
namespace {

SDL_Window* openWindow = nullptr;
bool isDrawnByProcessor = false;

void TellOfFocus(Uint8 windowEvent) {
    if (windowEvent != SDL_WINDOWEVENT_FOCUS_GAINED && windowEvent != SDL_WINDOWEVENT_FOCUS_LOST) return;
    PostToMainLoop([hasFocus = windowEvent == SDL_WINDOWEVENT_FOCUS_GAINED] { MainLoop::Current().onFocusChanged.Raise(hasFocus); });
}

}  // namespace

Window::Window(const std::string& title, int width, int height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("The game found no display: ") + SDL_GetError());
    // Without a display SDL draws into nowhere by itself. That is right only for those who ask for it.
    const std::string_view display = SDL_GetCurrentVideoDriver();
    if (!SDL_GetHint(SDL_HINT_VIDEODRIVER) && (display == "offscreen" || display == "dummy" || display == "evdev")) {
        throw std::runtime_error("The game found no display.");
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_GL_LoadLibrary(nullptr);  // stays, also between two attempts
    for (const int samples : {4, 0}) {  // smooth edges if the display can, and does it quickly
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                   SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (_window) _context = SDL_GL_CreateContext(_window);
        if (_context) {
            const std::string_view driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
            isDrawnByProcessor = driver.starts_with("llvmpipe") || driver.starts_with("softpipe");
            if (!isDrawnByProcessor || samples == 0) break;
            SDL_GL_DeleteContext(_context);
            _context = nullptr;
        }
        if (_window) SDL_DestroyWindow(_window);
    }
    if (!_context) throw std::runtime_error(std::string("The game needs OpenGL ES 3, which this display does not offer: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(1);
    openWindow = _window;
}

Window::~Window() {
    openWindow = nullptr;
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::OnFrameStart() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) MainLoop::Current().Quit();
        if (event.type == SDL_WINDOWEVENT) TellOfFocus(event.window.event);
        if (auto* input = MainLoop::Current().Find<Input>()) input->Take(event);
    }
}

void Window::Present() {
    SDL_GL_SwapWindow(_window);
    if (targetFrameRate <= 0) return;
    _nextPicture = std::max(_nextPicture + std::chrono::nanoseconds(1'000'000'000 / targetFrameRate), std::chrono::steady_clock::now());
    std::this_thread::sleep_until(_nextPicture);
}

void Window::SetNeverSleeping(bool isNeverSleeping) {
    if (isNeverSleeping) SDL_DisableScreenSaver();
    else SDL_EnableScreenSaver();
}

void Window::ShowMessage(const std::string& title, const std::string& message) {
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), message.c_str(), nullptr);
}

bool Window::HasGraphics() { return openWindow != nullptr; }
bool Window::IsDrawnByProcessor() { return isDrawnByProcessor; }

Vector2 Window::ScreenSize() {
    if (!openWindow) return {1920, 1080};
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(openWindow, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

}  // namespace Larkspur::Engine
