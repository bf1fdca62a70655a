#pragma once
// A ribbon through points, such as a rope. It lies across its object's z axis; a sprite that repeats runs along it.
#include "Engine/Graphics/Drawable.h"

namespace Larkspur::Engine {

class LineRenderer : public Drawable {
public:
    std::vector<Vector3> points;
    bool isInWorldSpace = false;  // else the points move with the object
    bool isClosed = false;        // the last point is joined to the first
    float startWidth = 0.1f, endWidth = 0.1f;
    Colour colour;
    Asset<Sprite> sprite;
    DESCRIBE_DERIVED(LineRenderer, Drawable, points, isInWorldSpace, isClosed, startWidth, endWidth, colour, sprite)

    void Draw(Painter& painter) override;
    const Texture* MainTexture() const override { return sprite ? sprite->texture.get() : nullptr; }

private:
    std::vector<MeshPoint> _edge;
    std::vector<int> _triangles;
};

}  // namespace Larkspur::Engine
