#pragma once
// Shows a sprite with its pivot at the object, 110 of its pixels a unit.
#include "Engine/Graphics/Drawable.h"

namespace Larkspur::Engine {

DEFINE_ENUM(SpriteDrawMode,
            Simple = 0,  // as drawn
            Sliced = 1,  // stretched to a size, except for its border
            Tiled = 2)   // repeated up to a size, between its border

DEFINE_ENUM(SpriteMaskInteraction, None = 0, VisibleInsideMask = 1, VisibleOutsideMask = 2)

class SpriteRenderer : public Drawable {
public:
    Asset<Sprite> sprite;
    Colour colour;
    bool flipX = false, flipY = false;
    SpriteDrawMode drawMode = SpriteDrawMode::Simple;
    Vector2 size;  // in units, when sliced or tiled; (0, 0) is the sprite's own
    SpriteMaskInteraction maskInteraction = SpriteMaskInteraction::None;
    DESCRIBE_DERIVED(SpriteRenderer, Drawable, sprite, colour, flipX, flipY, drawMode, size, maskInteraction)

    void Draw(Painter& painter) override;
    const Texture* MainTexture() const override { return sprite ? sprite->texture.get() : nullptr; }
};

/// Everything that is drawn inside masks shows only where some mask's sprite is.
class SpriteMask : public Drawable {
public:
    Asset<Sprite> sprite;
    DESCRIBE_DERIVED(SpriteMask, Drawable, sprite)

    void Draw(Painter& painter) override;
    Layering GetLayering() const override { return Layering::Mask; }
};

/// Draws a sprite into a rectangle of a plane; the look's texture is set here. The plane has so many of the drawing's pixels a unit:
/// borders keep their width, and tiles their size.
void DrawSprite(Painter& painter, Look look, const Sprite& sprite, const Matrix& plane, Rect rect, SpriteDrawMode mode = SpriteDrawMode::Simple,
                float pixelsPerUnit = PixelsPerUnit);

}  // namespace Larkspur::Engine
