/*
 * Turns cameras into pictures in two steps: Paint lets the drawables fill a painter, then the
 * output sends that painter to the graphics card. DrawAll goes through the cameras that are no
 * overlays, and Draw puts each one's running overlays on top. The same path serves the window, a
 * camera's own target and TakePicture; only the framebuffer and the vertical direction differ.
 * TexturesOf stops after the first step, to learn which textures are needed without drawing.
 */
#include "Engine/Graphics/Renderer.h"

#include <GLES3/gl3.h>

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Drawable.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

void Renderer::Paint(const Camera& camera, Painter& painter, bool isUpsideDown) {
    // Applied after the view, it mirrors the picture: what was at height 0.5 lands at -0.5.
    const Matrix upsideDown{{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {}};
    painter.Start(isUpsideDown ? upsideDown * camera.View() : camera.View());
    for (const auto& entry : DrawingOrder::World().Get()) {
        if (camera.layers.Has(entry.drawable->Object().layer)) entry.drawable->Draw(painter);
    }
}

namespace {

// One entry for each run, so a texture can appear several times.
std::vector<Texture*> TexturesOf(const Painter& painter) {
    std::vector<Texture*> textures;
    for (const auto& run : painter.Runs()) textures.push_back(run.texture);
    return textures;
}

}  // namespace

std::vector<Texture*> Renderer::TexturesOf(const SceneObject& object) {
    Painter painter;
    painter.Start(Matrix{{}, {}, {}, {}});  // brings all of it into the middle of the picture
    for (auto* drawable : object.GetComponentsInChildren<Drawable>(true)) drawable->Draw(painter);
    return Engine::TexturesOf(painter);
}

std::vector<Texture*> Renderer::TexturesOf(const Camera& camera) {
    Painter painter;
    Paint(camera, painter);
    return Engine::TexturesOf(painter);
}

void Renderer::Draw(const Camera& camera, RenderTexture* target) {
    const auto screen = Window::ScreenSize();
    // Has to come before the clearing below, which acts on the bound framebuffer.
    if (target) target->StartDrawing();
    glViewport(0, 0, target ? target->Width() : static_cast<int>(screen.x), target ? target->Height() : static_cast<int>(screen.y));
    std::vector<const Camera*> cameras{&camera};
    for (const auto& overlay : camera.overlays) {
        if (overlay && overlay->IsRunning()) cameras.push_back(overlay.Get());
    }
    // Only ever grows, so painters are kept for later calls.
    _painters.resize(std::max(_painters.size(), cameras.size()));
    std::size_t first = 0;  // that is seen
    for (std::size_t index = 0; index < cameras.size(); ++index) {
        Paint(*cameras[index], _painters[index], target != nullptr);  // textures begin with their upper row, the window with its lower one
        // The last covered camera hides those before it: if the second of three is covered, first
        // is 1 and only the last two are sent.
        if (_painters[index].IsCovered()) first = index;
    }
    if (camera.background) {
        const auto colour = *camera.background;
        // Multiplied with alpha, like the pixels of pictures.
        glClearColor(colour.r * colour.a, colour.g * colour.a, colour.b * colour.a, colour.a);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    for (std::size_t index = first; index < cameras.size(); ++index) {
        // Each camera starts with fresh depth and masks, while the colours of those below it
        // remain.
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        _output.Send(_painters[index]);
    }
    if (target) target->FinishDrawing();
}

void Renderer::DrawAll(RenderTexture* window) {
    ArtPage::StartFrame();
    for (const auto* camera : Camera::InOrder()) {
        // A camera's own target goes before the one handed in, so such cameras do not show up in
        // TakePicture.
        if (!camera->isOverlay) Draw(*camera, camera->target ? camera->target.get() : window);
    }
}

void Renderer::OnDraw() {
    // Present is called even when nothing is seen, since it also holds the loop to its frame rate.
    if (_window.IsSeen()) DrawAll(nullptr);
    _window.Present();
}

Picture Renderer::TakePicture() {
    const auto size = Window::ScreenSize();
    RenderTexture window(static_cast<int>(size.x), static_cast<int>(size.y));
    DrawAll(&window);
    return window.Read();
}

}  // namespace Larkspur::Engine
