#pragma once
// The game's window and its OpenGL ES 3 context. Throws std::runtime_error with a clear message when either is not to be had.
#include <memory>
#include <string>

#include "Engine/Scenes/MainLoop.h"

struct SDL_Window;

namespace Larkspur::Engine {

class Window : public LoopSystem {
public:
    Window(const std::string& title, int width, int height);
    ~Window() override;

    void OnFrameStart() override;  // closing the window ends the loop
    void OnDraw() override;

private:
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};

}  // namespace Larkspur::Engine
