#include "Engine/Graphics/Window.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <stdexcept>

namespace Larkspur::Engine {

Window::Window(const std::string& title, int width, int height) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) throw std::runtime_error(std::string("The game found no display: ") + SDL_GetError());
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    if (!_context) throw std::runtime_error(std::string("The game needs OpenGL ES 3, which this display does not offer: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(1);
}

Window::~Window() {
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::OnFrameStart() {
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        if (event.type == SDL_QUIT) MainLoop::Current().Quit();
    }
}

void Window::OnDraw() {
    glClearColor(0.996f, 0.953f, 0.878f, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    SDL_GL_SwapWindow(_window);
}

}  // namespace Larkspur::Engine
