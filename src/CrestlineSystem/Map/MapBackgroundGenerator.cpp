/*
 * Paints layered pictures behind the run, placed anew at each draw from the camera's position and
 * size. A layer without speed is stretched over the whole picture; the others are rows of sprites
 * that shift with the camera and with time. When the layers change, the old set is painted over
 * the new one with falling opacity until its time is up.
 */
#include "CrestlineSystem/Map/MapBackgroundGenerator.h"

#include <utility>

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Math/Random.h"
#include "Engine/Scenes/SceneObject.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;
using Shared::MapBackgroundData;

struct MapBackgroundGenerator::View {
    Matrix plane;      // far behind the course, with its origin in the middle of the picture
    Vector2 halfSize;
    float x;           // of the camera
    float zoom;        // 1 where the layers have their drawn size
};

void MapBackgroundGenerator::SetScrollingBackgrounds(const std::vector<MapBackgroundData>& layers, float fadeSeconds) {
    // The same layers again would otherwise start a fade of a picture into itself.
    if (layers.empty() || layers == _layers) return;
    _fadingLayers = std::exchange(_layers, layers);
    _fadeStart = Time().Scaled();
    _fadeSeconds = fadeSeconds;
}

void MapBackgroundGenerator::Draw(Painter& painter) {
    const auto* camera = Object().GetComponentInParent<Camera>();
    if (!camera) return;
    constexpr float depth = 300, drawnSize = 4.909f;  // half of 1080 lines
    const auto eye = camera->Object().Position();
    View view{.halfSize = {camera->size * camera->Aspect(), camera->size}, .x = eye.x, .zoom = camera->size / drawnSize};
    // Lowered by as much as the slant lifts things at this depth, which brings the origin back to
    // the middle of the picture.
    view.plane.origin = {eye.x, eye.y - depth * camera->obliqueness, depth};
    for (const auto& layer : _layers) DrawLayer(painter, layer, view);

    const float faded = static_cast<float>(Time().Scaled() - _fadeStart);
    // Also catches a fade of zero seconds, before the division by it.
    if (faded >= _fadeSeconds) return _fadingLayers.clear();
    const float opacity = std::exchange(painter.opacity, painter.opacity * (1 - faded / _fadeSeconds));
    for (const auto& layer : _fadingLayers) DrawLayer(painter, layer, view);
    painter.opacity = opacity;
}

/// When the camera steps back, far things shrink less than near ones.
void MapBackgroundGenerator::DrawLayer(Painter& painter, const MapBackgroundData& layer, const View& view) {
    if (layer.sprites.empty()) return;
    const auto tile = layer.sprites[0]->WorldSize();
    if (layer.speed == 0) {
        // The larger ratio covers both directions: for a picture of 16 by 10 and a sprite of 4 by
        // 5 it is 4, and the height of 20 sticks out evenly above and below.
        const float scale = std::max(2 * view.halfSize.x / tile.x, 2 * view.halfSize.y / tile.y);
        return DrawSprite(painter, {}, *layer.sprites[0], view.plane, {-tile.x * scale / 2, -tile.y * scale / 2, tile.x * scale, tile.y * scale});
    }
    // At zoom 4 a layer of speed 0.5 grows by 2 in the world, so it looks half as large in the
    // picture; at speed 1 it would look a quarter as large.
    const float nearness = std::pow(view.zoom, 1 - layer.speed), scale = nearness * layer.size, foot = layer.height * nearness;
    const float pitch = layer.spacing > 0 ? layer.spacing : tile.x;
    // On the layer, in drawn units.
    const float middle = (view.x * layer.speed - layer.drift * static_cast<float>(Time().Scaled())) / layer.size, reach = view.halfSize.x / scale;
    // Starts one index early, for a sprite that begins left of the picture and reaches into it.
    // With pitch 10, middle 25 and reach 12 it runs from 0 to 3.
    for (int index = static_cast<int>(std::floor((middle - reach) / pitch)) - 1; static_cast<float>(index) * pitch < middle + reach; ++index) {
        Random chance(static_cast<std::uint64_t>(index));  // the same disorder at every drive
        const bool isTile = layer.spacing == 0;
        const int count = static_cast<int>(layer.sprites.size());
        // The remainder of a negative index is negative or zero, hence the added count: -1 with
        // three sprites gives 2.
        const int turn = isTile ? (index % count + count) % count : chance.Integer(count);  // no mill stands beside itself
        const auto& sprite = *layer.sprites[static_cast<std::size_t>(turn)];
        const auto size = sprite.WorldSize() * scale;
        const float left = (static_cast<float>(index) + (isTile ? 0 : chance.Number(0, 0.6f))) * pitch - middle, lift = isTile ? 0 : chance.Number(0, layer.spread);
        DrawSprite(painter, {.colour = layer.tint}, sprite, view.plane, {left * scale, foot + lift * nearness, size.x, size.y});
    }
    // Fills the picture from its lower edge up to the layer's foot; with the foot below that edge
    // there is nothing to fill.
    if (layer.ground.a > 0 && foot > -view.halfSize.y) {
        painter.Draw({.colour = layer.ground}, CornersOf(view.plane, {-view.halfSize.x, -view.halfSize.y, 2 * view.halfSize.x, foot + view.halfSize.y}));
    }
}

}  // namespace Larkspur::CrestlineSystem
