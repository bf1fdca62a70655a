#pragma once
// Shows a sprite, or a plain colour without one, in its object's rectangle. The sprite says how: one with a border stretches between
// it, a tile is as high as the rectangle and repeats, shadows hang over the edge, and anything else is stretched as a whole.
#include "Engine/Interface/Graphic.h"

namespace Larkspur::Engine {

DEFINE_ENUM(ImageFit,
            Stretch,  // fills the rectangle
            Inside,   // keeps its shape and fits in
            Cover,    // keeps its shape and leaves nothing of the rectangle free
            Natural)  // its own size, with its joint in the middle of the rectangle. A tile keeps its own width

/// Where a partly filled image grows to. Clockwise and AntiClockwise start at the top.
DEFINE_ENUM(FillDirection, Right, Left, Up, Down, Clockwise, AntiClockwise)

class Image : public Graphic {
public:
    Asset<Sprite> sprite;
    ImageFit fit = ImageFit::Stretch;
    bool repeats = false;  // what lies between the border repeats instead of stretching: stitches
    float fill = 1;  // how much of it shows; one with a border changes its length instead
    FillDirection fillDirection = FillDirection::Right;
    DESCRIBE_DERIVED(Image, Graphic, sprite, fit, repeats, fill, fillDirection)

    /// Takes the sprite's own size, without its overhang.
    void SetNativeSize();
    /// Shows another sprite for a while, as a pressed button does; none ends it.
    void Disguise(Asset<Sprite> disguise) { _disguise = std::move(disguise); }

    /// Of all images on and below an object, to be loaded ahead; `hiddenToo`: also of those that will not be seen with it.
    static std::vector<Texture*> TexturesOf(const SceneObject& object, bool hiddenToo = true);

    void Draw(Painter& painter) override;
    /// What the fill leaves of its rectangle.
    Rect FilledArea() const;

private:
    const Asset<Sprite>& Shown() const { return _disguise ? _disguise : sprite; }
    void DrawCircular(Painter& painter, Look look, Rect rect) const;

    Asset<Sprite> _disguise;
};

}  // namespace Larkspur::Engine
