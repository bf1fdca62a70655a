#pragma once
// Sends what a painter has drawn to the graphics card, into the framebuffer of the moment.
#include "Engine/Graphics/Painter.h"

namespace Larkspur::Engine {

class PainterOutput {
public:
    PainterOutput();
    ~PainterOutput();
    PainterOutput(const PainterOutput&) = delete;

    void Send(const Painter& painter);

private:
    struct Program {
        unsigned handle = 0;
        int clips = 0, leastAlpha = 0;  // places of its settings
    };
    /// Compiled at first use: most pictures need two or three of the eight.
    const Program& ProgramFor(const Painter::Run& run);

    std::array<Program, 8> _programs;
    unsigned _attributes = 0, _vertices = 0, _indices = 0;
    Texture _white;
};

}  // namespace Larkspur::Engine
