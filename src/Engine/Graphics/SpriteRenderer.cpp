/*
 * Turns sprites into textured rectangles for a painter. Both components work out a rectangle
 * around their pivot and hand it to DrawSprite, which draws it whole or cuts it into a grid.
 * CutSide does the cutting for one side at a time, so columns and rows follow the same rules.
 */
#include "Engine/Graphics/SpriteRenderer.h"

#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {
namespace {

/// A stretch of a rectangle's side, and the part of the picture's side that it shows.
struct Cut {
    // The first two are lengths along the side, the others fractions of the picture from 0 to 1.
    float from, to, pictureFrom, pictureTo;
};

/// Cuts a side of `length`. The picture is `natural` long, of which `first` and `last` are its border.
std::vector<Cut> CutSide(SpriteDrawMode mode, float length, float natural, float first, float last) {
    if (mode == SpriteDrawMode::Simple || natural <= 0) return {{0, length, 0, 1}};
    std::vector<Cut> cuts;
    const float pictureFirst = first / natural, pictureLast = 1 - last / natural;
    // Borders of 2 and 2 on a length of 2 shrink to 1 each. The fractions were taken before, so
    // the whole border still shows, only squeezed.
    if (const float border = first + last; border > length) {  // no room for anything else
        first *= length / border;
        last *= length / border;
    }
    if (first > 0) cuts.push_back({0, first, 0, pictureFirst});
    // Sliced makes one middle piece that fills the gap. Tiled repeats the middle at its own size:
    // a picture of 3 with borders of 1 has a middle of 1, so a length of 5.5 gets pieces at 1, 2
    // and 3, and a half one from 4 to 4.5.
    const float end = length - last, middle = mode == SpriteDrawMode::Tiled ? natural * (pictureLast - pictureFirst) : end - first;
    constexpr float least = 1e-4f;
    // A middle of no length would never advance, and the margin at the end avoids a sliver from
    // rounding.
    for (float from = first; middle > least && from < end - least; from += middle) {
        const float to = std::min(from + middle, end);
        // A piece that is cut short shows only that share of the middle, so it is not squeezed.
        cuts.push_back({from, to, pictureFirst, Lerp(pictureFirst, pictureLast, (to - from) / middle)});
    }
    if (last > 0) cuts.push_back({end, length, pictureLast, 1});
    return cuts;
}

}  // namespace

void DrawSprite(Painter& painter, Look look, const Sprite& sprite, const Matrix& plane, Rect rect, SpriteDrawMode mode, float pixelsPerUnit) {
    look.texture = sprite.texture.get();
    if (mode == SpriteDrawMode::Simple) return painter.Draw(look, CornersOf(plane, rect), sprite.uv);

    const auto natural = sprite.size / pixelsPerUnit;
    if (mode == SpriteDrawMode::Tiled && sprite.isTile) {  // the graphics card repeats it sideways
        // Coordinates above 1 make the repeats: a width of 5 with a natural width of 2 runs from 0
        // to 2.5.
        return painter.Draw(look, CornersOf(plane, rect), {0, 0, rect.width / natural.x, rect.height / natural.y});
    }
    const auto& border = sprite.border;
    const auto columns = CutSide(mode, rect.width, natural.x, border.left / pixelsPerUnit, border.right / pixelsPerUnit);
    const auto rows = CutSide(mode, rect.height, natural.y, border.top / pixelsPerUnit, border.bottom / pixelsPerUnit);
    // Rows are counted down from the top, but the plane's heights go up: in a rectangle from 0 to
    // 4, the row from 0 to 1 lies between 3 and 4.
    const float top = rect.y + rect.height;
    for (const auto& row : rows) {
        for (const auto& column : columns) {
            painter.Draw(look, CornersOf(plane, {rect.x + column.from, top - row.to, column.to - column.from, row.to - row.from}),
                         {sprite.uv.x + column.pictureFrom * sprite.uv.width, sprite.uv.y + row.pictureFrom * sprite.uv.height,
                          (column.pictureTo - column.pictureFrom) * sprite.uv.width, (row.pictureTo - row.pictureFrom) * sprite.uv.height});
        }
    }
}

void SpriteRenderer::Draw(Painter& painter) {
    if (!sprite || colour.a <= 0) return;
    auto plane = Object().WorldMatrix();
    // Turning the axis round mirrors the sprite about its pivot, which stays at the object.
    if (flipX) plane.right = -plane.right;
    if (flipY) plane.up = -plane.up;
    const auto area = drawMode == SpriteDrawMode::Simple || size == Vector2() ? sprite->WorldSize() : size;
    const Layering layerings[]{Layering::Plain, Layering::InsideMasks, Layering::OutsideMasks};
    // The enum's value is the index, so the list above must keep the enum's order.
    const Look look{.colour = colour, .layering = layerings[static_cast<int>(maskInteraction)]};
    DrawSprite(painter, look, *sprite, plane, {-sprite->pivot.x * area.x, -sprite->pivot.y * area.y, area.x, area.y}, drawMode);
}

void SpriteMask::Draw(Painter& painter) {
    if (!sprite) return;
    const auto area = sprite->WorldSize();
    DrawSprite(painter, {.layering = Layering::Mask}, *sprite, Object().WorldMatrix(), {-sprite->pivot.x * area.x, -sprite->pivot.y * area.y, area.x, area.y});
}

}  // namespace Larkspur::Engine
