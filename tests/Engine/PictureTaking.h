#pragma once
// For tests that look at what is drawn. They share one window without a display, which stays until the process ends: the driver loses
// memory with every graphics context.
#include <SDL.h>

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

inline Window& SharedWindow() {
    static auto& window = *[] {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        return new Window("Test", 320, 180);
    }();
    return window;
}

/// What a camera at (0, 0) sees: 100 x 100 pixels, 10 of them a unit.
inline Picture TakePicture(float obliqueness = 0) {
    auto& eye = SceneObject::Create("Eye");
    eye.SetLocalPosition({0, 0, -10});
    auto& camera = eye.AddComponent<Camera>();
    camera.size = 5;
    camera.obliqueness = obliqueness;
    camera.background = Colour{0, 0, 0, 0};
    camera.target = std::make_shared<RenderTexture>(100, 100);
    camera.Render();
    const auto picture = camera.target->Read();
    eye.DestroyNow();
    return picture;
}

/// The colour at a place of the world, as "#RRGGBBAA".
inline std::string ColourAt(const Picture& picture, float x, float y) {
    const std::uint32_t pixel = picture.At(static_cast<int>(50 + x * 10), static_cast<int>(50 - y * 10));
    char text[10];
    std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", pixel & 0xFF, pixel >> 8 & 0xFF, pixel >> 16 & 0xFF, pixel >> 24);
    return text;
}

}  // namespace Larkspur::Engine
