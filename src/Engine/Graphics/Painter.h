#pragma once
// Draws flat pieces into the picture that a camera is making. Sprites, meshes, particles, lines, text and the interface all draw
// through it; neighbours that look alike go to the graphics card in one call.
//
//   void Badge::Draw(Painter& painter) {                                  // Badge is a Drawable, see Drawable.h
//       const auto& plane = Object().WorldMatrix();
//       painter.Draw({.texture = sprite->texture.get(), .colour = colour}, CornersOf(plane, {-1, -1, 2, 2}), sprite->uv);
//   }
#include <span>

#include "Engine/Graphics/Texture.h"

namespace Larkspur::Engine {

enum class Shading {
    Picture,
    DistanceField  // the texture holds distances to an outline, as BakedLetters says. Sharp at every size
};

/// How a piece meets what is there already.
enum class Layering {
    Plain,         // lies on top, unless something solid stands nearer
    InsideMasks,   // the same, only where sprite masks are
    OutsideMasks,  // the same, only where none is
    Solid,         // hides what lies behind it and is drawn later
    Mask,          // invisible: where its picture is, there is a mask
    NoMask         // invisible: where its picture is, there is none any more
};

struct Look {
    Texture* texture = nullptr;  // none: a plain surface
    Colour colour;               // multiplies the picture
    Colour mix{0, 0, 0, 0};      // then this is mixed into it; its alpha is the share
    Shading shading = Shading::Picture;
    Layering layering = Layering::Plain;
};

/// In the world, in this order: lower left, upper left, upper right, lower right.
using Corners = std::array<Vector3, 4>;

/// The corners of a rectangle that lies in an object's plane.
Corners CornersOf(const Matrix& plane, Rect rect);

struct MeshPoint {
    Vector3 place;
    Vector2 uv;
};

/// Nothing shows outside this rectangle of an object's plane.
struct Clip {
    Matrix plane;
    Rect rect;
    float radius = 0;  // of its corners
};

class Painter {
public:
    /// `uv` is a part of the texture: 0 to 1, from the upper left.
    void Draw(const Look& look, const Corners& corners, Rect uv = {0, 0, 1, 1});
    /// Triangles: three indices of points each. Their uv is a place on the texture, 0 to 1 from the upper left.
    void Draw(const Look& look, std::span<const MeshPoint> points, std::span<const int> indices);

    /// What is drawn until the matching PopClip shows only inside. Two count at a time, the innermost ones.
    void PushClip(const Clip& clip);
    void PopClip() { _clips.pop_back(); }

    /// Multiplies the alpha of everything that is drawn, such as a panel that fades as a whole.
    float opacity = 1;

    /// Whether anything of a box between two corners in an object's space can be in the picture.
    bool Sees(const Matrix& space, Vector3 low, Vector3 high) const;

    // ---- for the renderer
    /// `view` maps the world into the picture: -1 to 1 from left to right, bottom to top, near to far.
    void Start(const Matrix& view);

    struct Vertex {
        Vector3 place;
        Vector2 uv;
        std::uint32_t colour, mix;
    };
    /// The map from the picture into a clip's plane, with its middle at 0.
    struct ClipFrame {
        Vector3 x, y;  // the factors of x and y, and what is added
        Vector2 halfSize{1e9f, 1e9f};
        float radius = 0;
    };
    /// Triangles that go to the graphics card in one call.
    struct Run {
        Texture* texture;
        Shading shading;
        Layering layering;
        int clip;  // -1: none
        std::size_t firstIndex, indexCount;
    };
    /// Something opaque covers all of the picture: whatever was there before is not seen.
    bool IsCovered() const { return _isCovered; }
    const std::vector<Vertex>& Vertices() const { return _vertices; }
    const std::vector<std::uint32_t>& Indices() const { return _indices; }
    const std::vector<Run>& Runs() const { return _runs; }
    const std::vector<std::array<ClipFrame, 2>>& ClipFrames() const { return _clipFrames; }

private:
    void Continue(const Look& look, std::size_t indexCount);
    /// Lets nothing through, if it covers all of the picture.
    bool IsOpaque(const Look& look) const;
    void ForgetWhatLiesBelow();

    Matrix _view;
    bool _isCovered = false;
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _indices;
    std::vector<Run> _runs;
    std::vector<int> _clips;  // those that are open now, as indices of _clipFrames
    std::vector<std::array<ClipFrame, 2>> _clipFrames;
};

}  // namespace Larkspur::Engine
