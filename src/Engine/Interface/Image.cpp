/*
 * Draws an image in the rectangle of its object and works out what a fill leaves of it. Draw
 * chooses between a plain colour without a sprite, a stretched or repeated sprite, and a single
 * picture, which a fill can cut straight or as a fan. Sizes are reckoned for the sprite's body,
 * without its overhang; Grown adds that last, so it sticks out of the rectangle. Clipping uses
 * FilledArea too, so a change there also moves what is clipped.
 */
#include "Engine/Interface/Image.h"

#include "Engine/Graphics/SpriteRenderer.h"

namespace Larkspur::Engine {
namespace {

using Sides = Sprite::Border;

Vector2 Sum(const Sides& sides) { return {sides.left + sides.right, sides.top + sides.bottom}; }
Sides operator*(const Sides& sides, Vector2 factor) {
    return {sides.left * factor.x, sides.top * factor.y, sides.right * factor.x, sides.bottom * factor.y};
}
Rect Grown(Rect rect, const Sides& by) {
    return {rect.x - by.left, rect.y - by.bottom, rect.width + by.left + by.right, rect.height + by.top + by.bottom};
}
bool Stretches(const Sprite& sprite) { return Sum(sprite.border) != Vector2(); }
Vector2 Body(const Sprite& sprite) { return sprite.size - Sum(sprite.overhang); }
/// What of the body does not stretch; 0 along a side that stretches as a whole.
Vector2 Ends(const Sprite& sprite) {
    // The border is measured from the sprite's outer edge and so includes the overhang. Borders of
    // 30 and overhangs of 10 on both sides leave ends of 40.
    const auto ends = Sum(sprite.border) - Sum(sprite.overhang);
    return {std::max(0.0f, ends.x), std::max(0.0f, ends.y)};
}

/// In which size a sprite with a border is drawn: its own, unless it stretches only along one side and is as large as it must be on
/// the other, or there is no room for its ends.
float ScaleWithin(Vector2 room, const Sprite& sprite) {
    const auto body = Body(sprite), ends = Ends(sprite);
    // A body of 100 x 50 with ends of 40 across and none upwards, in a room of 300 x 100, is drawn
    // at 100 / 50 = 2. In a room only 60 wide the ends would need 80, so the scale falls to 60 /
    // 40 = 1.5.
    const float scale = ends.y == 0 ? room.y / body.y : ends.x == 0 ? room.x / body.x : 1;
    const auto fits = [&](float length, float end) { return end * scale > length ? length / end : scale; };
    return std::min(fits(room.x, ends.x), fits(room.y, ends.y));
}

/// Leaves so much of a rectangle on the side where the filling starts.
Rect Cut(Rect rect, FillDirection direction, float share) {
    // The name tells where the filling grows to: a quarter of a 200 wide rectangle towards Left is
    // its rightmost 50.
    const float width = rect.width * share, height = rect.height * share;
    switch (direction) {
        case FillDirection::Right: return {rect.x, rect.y, width, rect.height};
        case FillDirection::Left: return {rect.x + rect.width - width, rect.y, width, rect.height};
        case FillDirection::Up: return {rect.x, rect.y, rect.width, height};
        case FillDirection::Down: return {rect.x, rect.y + rect.height - height, rect.width, height};
        default: return rect;
    }
}

// Rests on the order of FillDirection: a straight direction must stand before Clockwise.
// FilledArea likewise takes everything up to Left as horizontal.
bool IsCircular(FillDirection direction) { return direction >= FillDirection::Clockwise; }

}  // namespace

// Lists parents before children and keeps duplicates. hiddenToo lets in inactive children, but an
// image that is disabled itself is left out either way.
std::vector<Texture*> Image::TexturesOf(const SceneObject& object, bool hiddenToo) {
    std::vector<Texture*> textures;
    const auto* image = object.GetComponent<Image>();
    if (image && image->IsEnabled() && image->sprite && image->sprite->texture) textures.push_back(image->sprite->texture.get());
    for (const auto& child : object.Children()) {
        if (hiddenToo || child->IsActiveSelf()) std::ranges::copy(TexturesOf(*child, hiddenToo), std::back_inserter(textures));
    }
    return textures;
}

void Image::SetNativeSize() {
    if (sprite) Box().SetSize(Body(*sprite));
}

Rect Image::FilledArea() const {
    const auto area = Box().Area();
    const float share = Clamp01(fill);
    // A circular fill does not narrow the area, so it does not narrow a Clipping on the same
    // object either.
    if (share == 1 || IsCircular(fillDirection)) return area;
    if (share == 0 || !Shown() || !Stretches(*Shown())) return Cut(area, fillDirection, share);
    // Its two ends always stay whole.
    const auto ends = Ends(*Shown()) * ScaleWithin({area.width, area.height}, *Shown());
    const bool isAcross = fillDirection <= FillDirection::Left;
    // The share runs from the ends alone to the whole. With a width of 200 and ends of 40, a fill
    // of 0.5 gives 0.2 + 0.8 / 2 = 0.6, so 120.
    return Cut(area, fillDirection, Lerp(isAcross ? ends.x / area.width : ends.y / area.height, 1.0f, share));
}

void Image::Draw(Painter& painter) {
    const float share = Clamp01(fill);
    if (colour.a <= 0 || share == 0) return;
    const Look look{.colour = colour, .mix = mix};
    const auto& plane = Object().WorldMatrix();
    const auto& shown = Shown();
    if (!shown) return painter.Draw(look, CornersOf(plane, FilledArea()));

    const Vector2 body = Body(*shown);
    if (Stretches(*shown)) {
        const auto area = FilledArea();
        const float scale = ScaleWithin({area.width, area.height}, *shown);
        // DrawSprite gets the inverse of the scale: 0.5 for a sprite drawn at twice its size.
        return DrawSprite(painter, look, *shown, plane, Grown(area, shown->overhang * Vector2{scale, scale}), repeats ? SpriteDrawMode::Tiled : SpriteDrawMode::Sliced, 1 / scale);
    }
    if (shown->isTile) {
        const auto area = FilledArea();
        // Unless the fit is Natural, one tile takes up the whole height and repeats only across.
        return DrawSprite(painter, look, *shown, plane, area, SpriteDrawMode::Tiled, fit == ImageFit::Natural ? 1 : shown->size.y / area.height);
    }

    // Starts from the whole box and not from FilledArea: the picture is fitted first and cut
    // afterwards, so a fill does not squeeze it.
    auto area = Box().Area();
    Vector2 scale{area.width / body.x, area.height / body.y};
    if (fit == ImageFit::Natural) {
        // Puts the sprite's pivot on the middle of the box. This is the corner of the full sprite;
        // the overhang is added below because Grown takes it off again.
        const auto joint = area.Centre() - shown->size * shown->pivot;
        scale = {1, 1};
        area = {joint.x + shown->overhang.left, joint.y + shown->overhang.bottom, body.x, body.y};
    } else if (fit != ImageFit::Stretch) {
        // For a body of 100 x 100 in a box of 200 x 100 the scales are 2 and 1: Inside takes 1,
        // and the other fit takes 2 and covers the box.
        const float both = fit == ImageFit::Inside ? std::min(scale.x, scale.y) : std::max(scale.x, scale.y);
        const auto middle = area.Centre();
        scale = {both, both};
        area = {middle.x - body.x * both / 2, middle.y - body.y * both / 2, body.x * both, body.y * both};
    }
    const auto whole = Grown(area, shown->overhang * scale);
    if (share == 1) return DrawSprite(painter, look, *shown, plane, whole);
    if (IsCircular(fillDirection)) return DrawCircular(painter, look, whole);
    auto cutLook = look;
    cutLook.texture = shown->texture.get();
    const auto cut = Cut(whole, fillDirection, share);
    const auto& uv = shown->uv;
    // The texture's rows count from the top while the rectangle's y goes up, so the start is
    // measured from the upper edge. A quarter filled upwards begins at 0.75 of the sprite's height
    // and takes 0.25 of it.
    painter.Draw(cutLook, CornersOf(plane, cut),
                 {uv.x + (cut.x - whole.x) / whole.width * uv.width, uv.y + (whole.y + whole.height - cut.y - cut.height) / whole.height * uv.height,
                  cut.width / whole.width * uv.width, cut.height / whole.height * uv.height});
}

/// A fan of triangles round the middle, from the top on.
void Image::DrawCircular(Painter& painter, Look look, Rect rect) const {
    const auto& sprite = *Shown();
    const auto& plane = Object().WorldMatrix();
    look.texture = sprite.texture.get();
    std::vector<MeshPoint> points;
    std::vector<int> indices;
    const auto add = [&](Vector2 place) {  // -1 to 1 from the middle
        // Mirrors the place before both the corner and its texture point are derived, so the sweep
        // turns round but the picture does not.
        if (fillDirection == FillDirection::AntiClockwise) place.x = -place.x;
        const Vector2 share{(place.x + 1) / 2, (place.y + 1) / 2};
        points.push_back({plane.Point({rect.x + share.x * rect.width, rect.y + share.y * rect.height}),
                          {sprite.uv.x + share.x * sprite.uv.width, sprite.uv.y + (1 - share.y) * sprite.uv.height}});
        // From the third point on, each one closes a triangle with the middle and the point before
        // it.
        if (const int count = static_cast<int>(points.size()); count > 2) indices.insert(indices.end(), {0, count - 2, count - 1});
    };
    // Draw has dealt with 0 and 1 already, so the fan is neither empty nor closed here.
    const float turns = fill * 8;  // in eighths: each ends at a corner or at the middle of a side
    add({0, 0});
    add({0, 1});
    constexpr Vector2 corners[]{{1, 1}, {1, -1}, {-1, -1}, {-1, 1}};
    // Corners lie at 1, 3, 5 and 7 eighths. Half a fill is 4 eighths, so it passes two of them and
    // ends at the middle of the lower side.
    for (int corner = 0; corner < 4 && turns > static_cast<float>(2 * corner + 1); ++corner) add(corners[corner]);
    const auto end = Vector2{0, 1}.Rotated(-45 * turns);
    // Pushes the end from the circle out to the edge of the square: at half an eighth (0.38, 0.92)
    // becomes (0.41, 1). The larger part of a vector of length 1 is at least 0.7, so the divisor
    // is not 0.
    add(end / std::max(std::abs(end.x), std::abs(end.y)));
    painter.Draw(look, points, indices);
}

}  // namespace Larkspur::Engine
