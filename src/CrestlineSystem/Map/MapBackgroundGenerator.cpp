#include "CrestlineSystem/Map/MapBackgroundGenerator.h"

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;
using Shared::MapBackgroundData;

struct MapBackgroundGenerator::View {
    Matrix plane;      // far behind the course, with its origin in the middle of the picture
    Vector2 halfSize;
    float x;           // of the camera
    float zoom;        // 1 where the layers have their drawn size
};

void MapBackgroundGenerator::SetScrollingBackgrounds(const std::vector<MapBackgroundData>& layers) {
    if (!layers.empty()) _layers = layers;
}

void MapBackgroundGenerator::Draw(Painter& painter) {
    const auto* camera = Object().GetComponentInParent<Camera>();
    if (!camera) return;
    constexpr float depth = 300, drawnSize = 4.909f;  // half of 1080 lines
    const auto eye = camera->Object().Position();
    View view{.halfSize = {camera->size * camera->Aspect(), camera->size}, .x = eye.x, .zoom = camera->size / drawnSize};
    view.plane.origin = {eye.x, eye.y - depth * camera->obliqueness, depth};
    for (const auto& layer : _layers) DrawLayer(painter, layer, view);
}

/// When the camera steps back, far things shrink less than near ones.
void MapBackgroundGenerator::DrawLayer(Painter& painter, const MapBackgroundData& layer, const View& view) {
    if (layer.sprites.empty()) return;
    const auto tile = layer.sprites[0]->WorldSize();
    if (layer.speed == 0) {
        const float scale = std::max(2 * view.halfSize.x / tile.x, 2 * view.halfSize.y / tile.y);
        return DrawSprite(painter, {}, *layer.sprites[0], view.plane, {-tile.x * scale / 2, -tile.y * scale / 2, tile.x * scale, tile.y * scale});
    }
    const float nearness = std::pow(view.zoom, 1 - layer.speed), scale = nearness * layer.size, foot = layer.height * nearness;
    const float middle = view.x * layer.speed / layer.size, reach = view.halfSize.x / scale;  // on the layer, in drawn units
    for (int index = static_cast<int>(std::floor((middle - reach) / tile.x)); static_cast<float>(index) * tile.x < middle + reach; ++index) {
        // Some fixed disorder, so that the same hill does not come back at the same distance.
        const auto choice = (static_cast<unsigned>(index) * 2654435761u >> 16) % layer.sprites.size();
        const float left = (static_cast<float>(index) * tile.x - middle) * scale;
        DrawSprite(painter, {}, *layer.sprites[choice], view.plane, {left, foot, tile.x * scale, layer.sprites[choice]->WorldSize().y * scale});
    }
    if (layer.ground.a > 0 && foot > -view.halfSize.y) {
        painter.Draw({.colour = layer.ground}, CornersOf(view.plane, {-view.halfSize.x, -view.halfSize.y, 2 * view.halfSize.x, foot + view.halfSize.y}));
    }
}

}  // namespace Larkspur::CrestlineSystem
