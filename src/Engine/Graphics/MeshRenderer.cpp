/*
 * Draws a mesh part by part, one triangle list with the material of the same index. Measure splits
 * the mesh into parts with their own vertex range and bounds, and keeps them until the mesh
 * changes. Draw skips parts that are out of sight, then moves the vertices of the others into the
 * world and maps their texture places onto the sprite.
 */
#include "Engine/Graphics/MeshRenderer.h"

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

void MeshRenderer::Measure() {
    // Whoever changes a mesh in place has to change its version too, else the old parts stay in
    // use.
    if (_measured == mesh.Get() && _version == mesh->version) return;
    _measured = mesh.Get();
    _version = mesh->version;
    _parts.clear();
    for (const auto& triangles : mesh->triangles) {
        // Added even for an empty list, so that parts and materials keep the same index.
        auto& part = _parts.emplace_back();
        if (triangles.empty()) continue;
        const auto [first, last] = std::ranges::minmax(triangles);
        part.first = first;
        part.count = static_cast<std::size_t>(last - first + 1);
        // Indices count from the part's first vertex, as Draw passes just that range: 10, 12, 15
        // become 0, 2, 5 with a count of 6.
        for (const int index : triangles) part.triangles.push_back(index - first);
        // Starting from a real vertex keeps the origin out of the bounds when the part lies
        // elsewhere.
        part.low = part.high = mesh->vertices[static_cast<std::size_t>(first)];
        for (const auto vertex : std::span(mesh->vertices).subspan(static_cast<std::size_t>(first), part.count)) {
            part.low = {std::min(part.low.x, vertex.x), std::min(part.low.y, vertex.y), std::min(part.low.z, vertex.z)};
            part.high = {std::max(part.high.x, vertex.x), std::max(part.high.y, vertex.y), std::max(part.high.z, vertex.z)};
        }
    }
}

void MeshRenderer::Draw(Painter& painter) {
    if (!mesh) return;
    // Reads through the mesh pointer, so it has to follow the null check.
    Measure();
    const auto& world = Object().WorldMatrix();
    for (std::size_t index = 0; index < std::min(_parts.size(), materials.size()); ++index) {
        const auto& part = _parts[index];
        if (part.count == 0 || !materials[index] || !painter.Sees(world, part.low, part.high)) continue;
        const auto& material = *materials[index];
        const auto picture = material.texture ? *material.texture : Sprite{};
        _points.clear();
        for (auto vertex = static_cast<std::size_t>(part.first); _points.size() < part.count; ++vertex) {
            const auto place = mesh->uvs[vertex] * material.scale + material.offset;  // on the picture, from its lower left
            // The height is flipped within the sprite's part of the texture: with uv.y 0.5 and
            // height 0.25, a place at 0 gives 0.75 and one at 1 gives 0.5.
            _points.push_back({world.Point(mesh->vertices[vertex]),
                               {picture.uv.x + place.x * picture.uv.width, picture.uv.y + (1 - place.y) * picture.uv.height}});
        }
        painter.Draw({.texture = picture.texture.get(), .colour = material.tint, .layering = GetLayering()}, _points, part.triangles);
    }
}

}  // namespace Larkspur::Engine
