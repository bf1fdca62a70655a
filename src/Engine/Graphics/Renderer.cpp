#include "Engine/Graphics/Renderer.h"

#include <GLES3/gl3.h>

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Drawable.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

void Renderer::Paint(const Camera& camera, Painter& painter) {
    painter.Start(camera.View());
    for (const auto& entry : DrawingOrder::World().Get()) {
        if (camera.layers.Has(entry.drawable->Object().layer)) entry.drawable->Draw(painter);
    }
}

void Renderer::Draw(Camera& camera) {
    const auto screen = Window::ScreenSize();
    if (camera.target) camera.target->StartDrawing();
    glViewport(0, 0, camera.target ? camera.target->Width() : static_cast<int>(screen.x), camera.target ? camera.target->Height() : static_cast<int>(screen.y));
    const auto draw = [&](const Camera& each) {
        glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        Paint(each, _painter);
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
    if (camera.target) camera.target->FinishDrawing();
}

void Renderer::DrawAll() {
    ArtPage::StartFrame();
    for (auto* camera : Camera::InOrder()) {
        if (!camera->isOverlay) Draw(*camera);
    }
}

void Renderer::OnDraw() {
    DrawAll();
    _window.Present();
}

Picture Renderer::TakePicture() {
    DrawAll();
    const auto size = Window::ScreenSize();
    Picture upsideDown(static_cast<int>(size.x), static_cast<int>(size.y)), picture = upsideDown;
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.pixels.data());
    for (int y = 0; y < picture.height; ++y) std::ranges::copy_n(&upsideDown.At(0, picture.height - 1 - y), picture.width, &picture.At(0, y));
    return picture;
}

}  // namespace Larkspur::Engine
