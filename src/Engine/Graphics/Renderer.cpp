#include "Engine/Graphics/Renderer.h"

#include <GLES3/gl3.h>

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Drawable.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

void Renderer::Paint(const Camera& camera, Painter& painter, bool isUpsideDown) {
    const Matrix upsideDown{{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {}};
    painter.Start(isUpsideDown ? upsideDown * camera.View() : camera.View());
    for (const auto& entry : DrawingOrder::World().Get()) {
        if (camera.layers.Has(entry.drawable->Object().layer)) entry.drawable->Draw(painter);
    }
}

std::vector<Texture*> Renderer::TexturesOf(const SceneObject& object) {
    Painter painter;
    painter.Start(Matrix{{}, {}, {}, {}});  // brings all of it into the middle of the picture
    for (auto* drawable : object.GetComponentsInChildren<Drawable>(true)) drawable->Draw(painter);
    std::vector<Texture*> textures;
    for (const auto& run : painter.Runs()) textures.push_back(run.texture);
    return textures;
}

void Renderer::Draw(const Camera& camera, RenderTexture* target) {
    const auto screen = Window::ScreenSize();
    if (target) target->StartDrawing();
    glViewport(0, 0, target ? target->Width() : static_cast<int>(screen.x), target ? target->Height() : static_cast<int>(screen.y));
    const auto draw = [&](const Camera& each) {
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        Paint(each, _painter, target != nullptr);  // textures begin with their upper row, the window with its lower one
        _output.Send(_painter);
    };
    if (camera.background) {
        const auto colour = *camera.background;
        glClearColor(colour.r * colour.a, colour.g * colour.a, colour.b * colour.a, colour.a);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    draw(camera);
    for (const auto& overlay : camera.overlays) {
        if (overlay && overlay->IsRunning()) draw(*overlay);
    }
    if (target) target->FinishDrawing();
}

void Renderer::DrawAll(RenderTexture* window) {
    ArtPage::StartFrame();
    for (const auto* camera : Camera::InOrder()) {
        if (!camera->isOverlay) Draw(*camera, camera->target ? camera->target.get() : window);
    }
}

void Renderer::OnDraw() {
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
