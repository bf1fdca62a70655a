/*
 * Collects a picture as one vertex list, one index list and a list of runs, without calling the
 * graphics card itself. Start empties everything and sets the view; both Draw methods then move
 * their points into the picture, so the stored vertices need no further matrix. The order of
 * drawing is kept, and only direct neighbours with the same texture, shading, layering and clip
 * share a run. Runs refer to clip frames by index, which is why a frame stays in its list after
 * PopClip.
 */
#include "Engine/Graphics/Painter.h"

namespace Larkspur::Engine {
namespace {

std::uint32_t PackColour(float r, float g, float b, float a) {
    // Clamping first keeps a colour above 1 out of the neighbouring channel. Adding 0.5 rounds to
    // the nearest: 0.5 becomes 127.5 + 0.5, so 128.
    const auto channel = [](float value) { return static_cast<std::uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    return channel(r) | channel(g) << 8 | channel(b) << 16 | channel(a) << 24;
}

/// All on the same side of the picture.
bool IsOutside(std::span<const Vector3> places) {
    const auto all = [&](auto isOut) { return std::ranges::all_of(places, isOut); };
    return all([](Vector3 p) { return p.x < -1; }) || all([](Vector3 p) { return p.x > 1; }) ||
           all([](Vector3 p) { return p.y < -1; }) || all([](Vector3 p) { return p.y > 1; });
}

/// Beyond all four corners of the picture.
bool CoversPicture(const Corners& places) {
    constexpr float edge = 1 - 5e-5f;  // far less than a pixel, and more than what gets lost in a chain of rectangles
    unsigned corners = 0;
    for (const auto& p : places) {
        // Each quadrant has its own bit: a corner at (-1.2, 1.1) sets 1 << 2, and only four
        // different quadrants give 1111. Depth must be in range too, or a part of the piece would
        // be cut away.
        if (std::min(std::abs(p.x), std::abs(p.y)) >= edge && std::abs(p.z) <= 1) corners |= 1u << ((p.x > 0 ? 1 : 0) + (p.y > 0 ? 2 : 0));
    }
    return corners == 0b1111;
}

std::uint32_t PackPremultiplied(Colour colour, float opacity) {
    const float alpha = colour.a * opacity;
    return PackColour(colour.r * alpha, colour.g * alpha, colour.b * alpha, alpha);
}

}  // namespace

Corners CornersOf(const Matrix& plane, Rect rect) {
    const auto corner = plane.Point({rect.x, rect.y});
    const auto right = plane.right * rect.width, up = plane.up * rect.height;
    return {corner, corner + up, corner + up + right, corner + right};
}

void Painter::Start(const Matrix& view) {
    _view = view;
    opacity = 1;
    _isCovered = false;
    _vertices.clear();
    _indices.clear();
    _runs.clear();
    _clips.clear();
    _clipFrames.clear();
}

void Painter::Draw(const Look& look, const Corners& corners, Rect uv) {
    const Corners seen{_view.Point(corners[0]), _view.Point(corners[1]), _view.Point(corners[2]), _view.Point(corners[3])};
    if (IsOutside(seen)) return;
    // Has to come before Continue and before the vertices are counted, since it empties those
    // lists.
    if (IsOpaque(look) && CoversPicture(seen)) ForgetWhatLiesBelow();
    Continue(look, 6);
    const auto colour = PackPremultiplied(look.colour, opacity);
    const auto mix = PackColour(look.mix.r, look.mix.g, look.mix.b, look.mix.a);
    const auto first = static_cast<std::uint32_t>(_vertices.size());
    _vertices.insert(_vertices.end(), {{seen[0], {uv.x, uv.y + uv.height}, colour, mix},
                                       {seen[1], {uv.x, uv.y}, colour, mix},
                                       {seen[2], {uv.x + uv.width, uv.y}, colour, mix},
                                       {seen[3], {uv.x + uv.width, uv.y + uv.height}, colour, mix}});
    _indices.insert(_indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
}

void Painter::Draw(const Look& look, std::span<const MeshPoint> points, std::span<const int> indices) {
    if (indices.empty()) return;
    Continue(look, indices.size());
    const auto colour = PackPremultiplied(look.colour, opacity);
    const auto mix = PackColour(look.mix.r, look.mix.g, look.mix.b, look.mix.a);
    const auto first = static_cast<std::uint32_t>(_vertices.size());
    for (const auto& point : points) _vertices.push_back({_view.Point(point.place), point.uv, colour, mix});
    for (const int index : indices) _indices.push_back(first + static_cast<std::uint32_t>(index));
}

bool Painter::IsOpaque(const Look& look) const {
    // The mix is not asked about, as it leaves alpha alone. An open clip could cut a part away.
    return look.colour.a * opacity >= 1 && (!look.texture || look.texture->IsOpaque()) && look.layering == Layering::Plain && _clips.empty();
}

/// Depth and masks count on after what has brought them is covered.
void Painter::ForgetWhatLiesBelow() {
    // Relies on the order of Layering: those that write depth or stencil come last, from Solid on.
    if (std::ranges::any_of(_runs, [](const Run& run) { return run.layering >= Layering::Solid; })) return;
    _vertices.clear();
    _indices.clear();
    _runs.clear();
    // Possible only because IsOpaque demands that no clip is open; otherwise _clips would hold
    // indices of frames that are gone.
    _clipFrames.clear();
    _isCovered = true;
}

bool Painter::Sees(const Matrix& space, Vector3 low, Vector3 high) const {
    std::array<Vector3, 8> corners;
    for (unsigned index = 0; index < 8; ++index) {
        corners[index] = _view.Point(space.Point({index & 1 ? high.x : low.x, index & 2 ? high.y : low.y, index & 4 ? high.z : low.z}));
    }
    return !IsOutside(corners);
}

void Painter::Continue(const Look& look, std::size_t indexCount) {
    const int clip = _clips.empty() ? -1 : _clips.back();
    if (!_runs.empty()) {
        auto& run = _runs.back();
        if (run.texture == look.texture && run.shading == look.shading && run.layering == look.layering && run.clip == clip) {
            run.indexCount += indexCount;
            return;
        }
    }
    // The run begins at the present end of the indices, so Continue must be called before they are
    // added.
    _runs.push_back({look.texture, look.shading, look.layering, clip, _indices.size(), indexCount});
}

void Painter::PushClip(const Clip& clip) {
    // The rectangle's plane as it lies in the picture, turned round: from the picture into the plane.
    const auto centre = clip.rect.Centre();
    const auto seen = _view * clip.plane;
    const auto middle = seen.Point({centre.x, centre.y});
    // The determinant of the plane's two axes as seen; dividing by it inverts them. With right
    // (0.5, 0) and up (0, 0.25) it is 0.125, so frame.x.x is 0.25 / 0.125 = 2 and frame.y.y is 0.5
    // / 0.125 = 4. The z parts then bring the rectangle's middle to 0.
    const float area = seen.right.x * seen.up.y - seen.up.x * seen.right.y;
    ClipFrame frame;
    if (area != 0) {
        frame.x = {seen.up.y / area, -seen.up.x / area};
        frame.y = {-seen.right.y / area, seen.right.x / area};
        frame.x.z = -(frame.x.x * middle.x + frame.x.y * middle.y);
        frame.y.z = -(frame.y.x * middle.x + frame.y.y * middle.y);
        frame.halfSize = Vector2{clip.rect.width, clip.rect.height} / 2;
        frame.radius = std::min({clip.radius, frame.halfSize.x, frame.halfSize.y});
    } else {
        frame.halfSize = {-1, -1};  // seen from the side: nothing shows
    }
    // Takes the inner frame of the clip around this one, so a third level forgets the outermost. A
    // default frame is so large that it cuts nothing.
    const ClipFrame outer = _clips.empty() ? ClipFrame{} : _clipFrames[static_cast<std::size_t>(_clips.back())][1];
    _clips.push_back(static_cast<int>(_clipFrames.size()));
    _clipFrames.push_back({outer, frame});
}

}  // namespace Larkspur::Engine
