#pragma once
// Makes the picture of every frame: all running cameras in their order, then the window shows it.
// A loop without one draws nothing; everything else works.
#include "Engine/Graphics/PainterOutput.h"
#include "Engine/Graphics/Window.h"

namespace Larkspur::Engine {

class Camera;
class RenderTexture;
class SceneObject;

class Renderer : public LoopSystem {
public:
    explicit Renderer(Window& window) : _window(window) {}

    /// Draws what a camera and its overlays see; without a target into the window.
    void Draw(const Camera& camera, RenderTexture* target);
    void OnDraw() override;
    /// What the window shows.
    Picture TakePicture();

    /// Lets a painter draw everything that a camera sees.
    static void Paint(const Camera& camera, Painter& painter, bool isUpsideDown = false);
    /// What everything below an object is drawn with, wherever it is.
    static std::vector<Texture*> TexturesOf(const SceneObject& object);
    /// What the next picture of a camera is drawn with.
    static std::vector<Texture*> TexturesOf(const Camera& camera);

private:
    void DrawAll(RenderTexture* window);

    Window& _window;
    std::vector<Painter> _painters;  // one for each camera on top of another
    PainterOutput _output;
};

}  // namespace Larkspur::Engine
