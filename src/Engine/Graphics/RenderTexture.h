#pragma once
// A texture that a camera draws into. It has soft edges, depth and masks like the window.
#include "Engine/Graphics/Texture.h"

namespace Larkspur::Engine {

class RenderTexture : public Texture {
public:
    RenderTexture(int width, int height);
    ~RenderTexture() override;

    // ---- for the renderer: what is drawn between these calls goes here
    void StartDrawing();
    void FinishDrawing();

private:
    unsigned _frame = 0, _canvas = 0, _colour = 0, _depth = 0;  // the canvas has several samples a pixel; they are joined in the frame
    std::ptrdiff_t _canvasSize = 0;
};

}  // namespace Larkspur::Engine
