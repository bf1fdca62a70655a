/*
 * Draws a sprite at even distances along a line through several points, measured by the length of
 * the way and not by its corners. Length adds up the pieces, PointAt walks them to find a place,
 * and both drawing and PlaceAt turn a share of the length into such a place.
 */
#include "Engine/Interface/PathLine.h"

#include "Engine/Graphics/SpriteRenderer.h"

namespace Larkspur::Engine {

float PathLine::Length() const {
    float length = 0;
    for (std::size_t each = 1; each < points.size(); ++each) length += (points[each] - points[each - 1]).Length();
    return length;
}

Vector2 PathLine::PointAt(float way) const {
    const auto area = Box().Area();
    const Vector2 corner{area.x, area.y};
    if (points.empty()) return corner;
    for (std::size_t each = 1; each < points.size(); ++each) {
        const auto step = points[each] - points[each - 1];
        const float length = step.Length();
        // Pieces without length are passed over, which avoids dividing by zero. Through (0,0),
        // (30,0) and (30,40), a way of 50 uses up 30 and goes 20 / 40 of the second piece, to
        // (30,20).
        if (way <= length && length > 0) return corner + points[each - 1] + step * (way / length);
        way -= length;
    }
    // Reached by ways beyond the end, also if only rounding has made them so.
    return corner + points.back();
}

Vector3 PathLine::PlaceAt(float share) const { return Object().ToWorld(PointAt(share * Length())); }

void PathLine::Draw(Painter& painter) {
    if (!dot || points.size() < 2 || colour.a <= 0) return;
    const float length = Length();
    // Rounded so that a dot stands on both ends: 110 long with a spacing of 20 gives 6 steps, 7
    // dots, 18.3 apart.
    const int steps = std::max(1, static_cast<int>(std::lround(length / std::max(1.0f, spacing))));
    const auto size = dot->size;
    for (int step = 0; step <= steps; ++step) {
        const auto corner = PointAt(length * static_cast<float>(step) / static_cast<float>(steps)) - size * dot->pivot;
        DrawSprite(painter, {.colour = colour, .mix = mix}, *dot, Object().WorldMatrix(), {corner.x, corner.y, size.x, size.y});
    }
}

}  // namespace Larkspur::Engine
