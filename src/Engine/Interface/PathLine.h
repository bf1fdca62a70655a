#pragma once
// A way drawn as a row of equal dots, such as the road on a map.
#include "Engine/Interface/Graphic.h"

namespace Larkspur::Engine {

class PathLine : public Graphic {
public:
    PathLine() { takesTaps = false; }

    std::vector<Vector2> points;  // corners of the way, seen from the lower left corner of its rectangle
    Asset<Sprite> dot;
    float spacing = 20;           // from dot to dot, about: they are shared out evenly
    DESCRIBE_DERIVED(PathLine, Graphic, points, dot, spacing)

    /// In the world: 0 at the start of the way, 0.5 in its middle, 1 at its end.
    Vector3 PlaceAt(float share) const;
    void Draw(Painter& painter) override;

private:
    float Length() const;
    /// In the object's own space.
    Vector2 PointAt(float way) const;
};

}  // namespace Larkspur::Engine
