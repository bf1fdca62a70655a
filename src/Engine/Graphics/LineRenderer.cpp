/*
 * Turns the points into a strip of triangles and hands it to the painter. The points are first
 * cleaned into a path in world space and measured; then each path point gets a left and a right
 * edge point, joined to the pair before it. The two buffers are members, so their memory is used
 * again at the next call.
 */
#include "Engine/Graphics/LineRenderer.h"

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {

void LineRenderer::Draw(Painter& painter) {
    std::vector<Vector3> way;
    for (const auto point : points) {
        const auto place = isInWorldSpace ? point : Object().ToWorld(point);
        // A repeated point would make a piece without length, which has no direction to take a
        // side from.
        if (way.empty() || !(way.back() == place)) way.push_back(place);
    }
    if (way.size() < 2) return;
    // The first point is repeated at the end, so the closing piece is built like the others and
    // the texture runs on along it.
    if (isClosed && !(way.front() == way.back())) way.push_back(way.front());

    const auto axis = Object().Rotation() * Vector3{0, 0, 1};
    const auto leftOf = [&](std::size_t segment) { return Cross(axis, way[segment + 1] - way[segment]).Normalized(); };
    float whole = 0;
    for (std::size_t index = 1; index < way.size(); ++index) whole += (way[index] - way[index - 1]).Length();

    _edge.clear();
    _triangles.clear();
    const float tile = sprite ? sprite->WorldSize().x : 1;
    const auto last = way.size() - 1;
    float length = 0;
    for (std::size_t index = 0; index <= last; ++index) {
        if (index > 0) length += (way[index] - way[index - 1]).Length();
        // At the ends of an open line both sides come from the one piece there; a closed one takes
        // the piece across the seam, so its two ends match.
        const auto before = leftOf(index > 0 ? index - 1 : isClosed ? last - 1 : 0), after = leftOf(index < last ? index : isClosed ? 0 : last - 1);
        // Where two pieces meet, the edge goes to where their edges cross, but never far.
        const auto middle = (before + after).Normalized();
        // Dividing by the cosine of half the turn keeps the width even: at a right angle, 0.05
        // becomes about 0.071. The floor of 0.5 limits this to twice the half width.
        const auto side = middle * (Lerp(startWidth, endWidth, length / whole) / 2 / std::max(Dot(middle, after), 0.5f));
        const int next = static_cast<int>(_edge.size());
        _edge.push_back({way[index] + side, {length / tile, 0}});
        _edge.push_back({way[index] - side, {length / tile, 1}});
        if (index > 0) _triangles.insert(_triangles.end(), {next - 2, next, next - 1, next - 1, next, next + 1});
    }
    painter.Draw({.texture = sprite ? sprite->texture.get() : nullptr, .colour = colour}, _edge, _triangles);
}

}  // namespace Larkspur::Engine
