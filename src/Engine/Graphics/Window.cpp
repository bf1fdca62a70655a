#include "Engine/Graphics/Window.h"

#include <SDL.h>

#include <stdexcept>

#include "Engine/Input/Input.h"

namespace Larkspur::Engine {
namespace {

SDL_Window* openWindow = nullptr;

}  // namespace

Window::Window(const std::string& title, int width, int height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("The game found no display: ") + SDL_GetError());
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    for (const int samples : {4, 0}) {  // smooth edges if the display can
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
        SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
        _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                   SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
        if (_window) _context = SDL_GL_CreateContext(_window);
        if (_context) break;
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
        if (auto* input = MainLoop::Current().Find<Input>()) input->Take(event);
    }
}

void Window::Present() { SDL_GL_SwapWindow(_window); }

bool Window::HasGraphics() { return openWindow != nullptr; }

Vector2 Window::ScreenSize() {
    if (!openWindow) return {1920, 1080};
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(openWindow, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

}  // namespace Larkspur::Engine
