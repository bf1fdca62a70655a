#include "CrestlineSystem/Map/ChunkMeshUtilities.h"

#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {
namespace {

using Engine::Vector2;
using Engine::Vector3;
using Shared::MapTerrainData;
using Points = std::vector<Vector3>;

constexpr float rise = Shared::CrestlineConstants::CameraObliqueness;
constexpr float wallSlope = 1.7320508f;

struct Corner {
    Vector3 place;
    Vector2 uv;
};

class SlabBuilder {
public:
    void Use(const Engine::Asset<Engine::Material>& material) {
        _result.Materials.push_back(material);
        _result.Mesh.triangles.emplace_back();
        _isFirstRung = true;
    }

    /// Continues a ribbon by a pair of corners: the lower and the upper one on its way to the right, or the left and the right one on
    /// its way down.
    void AddRung(Corner one, Corner other) {
        auto& mesh = _result.Mesh;
        const int next = static_cast<int>(mesh.vertices.size());
        mesh.vertices.insert(mesh.vertices.end(), {one.place, other.place});
        mesh.uvs.insert(mesh.uvs.end(), {one.uv, other.uv});
        if (!_isFirstRung) {
            auto& triangles = mesh.triangles.back();
            triangles.insert(triangles.end(), {next - 2, next - 1, next, next - 1, next + 1, next});
        }
        _isFirstRung = false;
    }

    CombinedMeshes Take() { return std::move(_result); }

private:
    CombinedMeshes _result;
    bool _isFirstRung = true;
};

/// An end of the ground at a gap. `side` is 1 when the gap lies to the right.
struct GroundEnd {
    Vector3 edge, inner;  // the last point of the road, and the one before it
    float side;
};

class GroundPart {
public:
    GroundPart(SlabBuilder& builder, const MapTerrainData& data, const Points& points, bool endsLeft, bool endsRight)
        : _builder(builder), _data(data), _points(points), _strip(data.width * rise) {
        const auto last = points.size() - 1;
        if (data.bottom.enabled && data.bottom.material->texture) _drawnHem = data.bottom.material->texture->WorldSize().y;
        _hem = std::min(_drawnHem, data.height / 2);
        if (endsLeft) _ends.push_back({points[0], points[1], -1});
        if (endsRight) _ends.push_back({points[last], points[last - 1], 1});
        _soilFrom = endsLeft ? 1 : 0;
        _soilTo = endsRight ? last - 1 : last;
    }

    void Build() {
        if (_data.back.enabled) AddBank();
        if (_data.bottom.enabled) AddBottom();
        if (_data.front.enabled) {
            AddFront();
            for (const auto& end : _ends) AddWall(end);
        }
        if (_data.top.enabled) {
            AddStrip(_data.top.material, {0, 0, 0}, {0, 0, _data.width});
            for (const auto& end : _ends) AddRoundedEdge(end);
        }
        if (_data.cap.enabled) AddStrip(_data.cap.material, {0, -_data.cap.height, 0}, {0, 0, 0});
    }

private:
    /// How far the soil reaches down to the hem that closes it.
    float Depth(Vector3 point) const { return _data.flatBottom ? std::max(point.y + _data.height - _hem, 0.0f) : _data.height - _hem; }

    /// The soil, down from the road. Its picture starts at the road's front edge.
    void AddFront() {
        _builder.Use(_data.front.material);
        for (auto index = _soilFrom; index <= _soilTo; ++index) {
            const auto p = _points[index];
            _builder.AddRung({{p.x, p.y - Depth(p), 0}, {p.x, -Depth(p)}}, {{p.x, p.y, 0}, {p.x, 0}});
        }
    }

    /// Rises behind the road in long waves. It lies a little farther back, so that a fence has room before it.
    void AddBank() {
        constexpr float behind = 1, foot = 1, low = 0.02f, wave = 0.11f;
        _builder.Use(_data.back.material);
        for (const auto p : _points) {
            const float edge = p.y - behind * rise, top = edge + low + wave * (1 + std::sin(p.x * 0.73f));
            _builder.AddRung({{p.x, edge - foot, _data.width + behind}, {p.x, -foot}}, {{p.x, top, _data.width + behind}, {p.x, top - edge}});
        }
    }

    /// The hem of a slab that ends in the air.
    void AddBottom() {
        constexpr float inset = 0.05f;
        _builder.Use(_data.bottom.material);
        for (const auto p : _points) {
            const float x = std::clamp(p.x, _points.front().x + inset, _points.back().x - inset), y = p.y - Depth(p) + 0.02f;
            _builder.AddRung({{x, y - _hem, 0.01f}, {x, -_drawnHem}}, {{x, y, 0.01f}, {x, 0}});
        }
    }

    /// A ribbon along the road with the strip's picture, which starts at the road's back edge.
    void AddStrip(const Engine::Asset<Engine::Material>& material, Vector3 lower, Vector3 upper) {
        _builder.Use(material);
        const auto corner = [&](Vector3 road, Vector3 offset) { return Corner{road + offset, {road.x, offset.y + offset.z * rise - _strip}}; };
        for (const auto p : _points) _builder.AddRung(corner(p, lower), corner(p, upper));
    }

    /// How far the soil reaches beyond the road's end, so far below it. Only what the camera may come near is wavy.
    float WallReach(float depth) const { return -0.055f + _data.wallWave * std::cos(depth * 4.5f); }
    static constexpr float waviness = 12, wallStep = 0.15f;

    template <class Add>
    void ForEachDepth(const GroundEnd& end, Add add) {
        for (float depth = 0; depth < std::min(waviness, Depth(end.edge)); depth += wallStep) add(depth);
        add(Depth(end.edge));
    }

    /// The last piece of soil, and the wall that turns away from us behind its edge: lit on the right, shaded on the left.
    void AddWall(const GroundEnd& end) {
        const auto add = [&](Corner inner, Corner outer) {
            if (end.side > 0) _builder.AddRung(inner, outer);
            else _builder.AddRung(outer, inner);
        };
        const auto outerX = [&](float depth) { return end.edge.x + end.side * WallReach(depth); };

        _builder.Use(_data.front.material);
        ForEachDepth(end, [&](float depth) {
            const float x = outerX(depth);
            add({end.inner - Vector3{0, depth}, {end.inner.x, -depth}}, {{x, end.edge.y - depth}, {x, -depth}});
        });

        const auto& face = end.side > 0 ? _data.right : _data.left;
        if (!face.enabled) return;
        constexpr float breadth = 0.136f;
        _builder.Use(face.material);
        ForEachDepth(end, [&](float depth) {
            const float x = outerX(depth);
            add({{x - end.side * breadth, end.edge.y - depth}, {}}, {{x, end.edge.y - depth}, {breadth, 0}});
        });
    }

    /// The verge goes round the end of the road.
    void AddRoundedEdge(const GroundEnd& end) {
        constexpr float rim = 0.04f, vergeRow = -0.05f;
        constexpr int steps = 10;
        _builder.Use(_data.top.material);
        for (int step = 0; step <= steps; ++step) {
            const float t = static_cast<float>(step) / steps, u = 1 - t;
            const float bulge = 3 * u * t * (u * 0.08f + t * 0.12f), z = _data.width * u;
            const Vector3 inner{end.edge.x - end.side * rim, end.edge.y, z}, outer{end.edge.x + end.side * bulge, end.edge.y, z};
            const Corner one{inner, {inner.x, vergeRow}}, other{outer, {outer.x, vergeRow}};
            if (end.side > 0) _builder.AddRung(one, other);
            else _builder.AddRung(other, one);
        }
    }

    SlabBuilder& _builder;
    const MapTerrainData& _data;
    const Points& _points;
    float _strip;  // the road's height in its picture
    float _drawnHem = 0, _hem = 0;  // a thin slab has a narrower one
    std::vector<GroundEnd> _ends;
    std::size_t _soilFrom, _soilTo;  // the points between which the soil is plain; beyond them it ends in a wall
};

}  // namespace

std::vector<GroundGap> ChunkMeshUtilities::FindGaps(const Points& points) {
    std::vector<GroundGap> gaps;
    std::optional<float> fall;
    bool wasFall = false, wasRise = false;
    for (std::size_t index = 1; index < points.size(); ++index) {
        const auto from = points[index - 1], to = points[index];
        const float steep = (to.x - from.x) * wallSlope;
        const bool isFall = to.y - from.y < -steep, isRise = to.y - from.y > steep;
        if (isFall && !wasFall) fall = from.x;
        if (fall && isRise) {
            if (wasRise) gaps.back().to = to.x;
            else gaps.push_back({*fall, to.x});
        } else if (wasRise) {
            fall.reset();
        }
        wasFall = isFall;
        wasRise = isRise && fall;
    }
    return gaps;
}

CombinedMeshes ChunkMeshUtilities::GenerateMesh(const Points& points, const std::vector<GroundGap>& gaps, const MapTerrainData& terrainData) {
    SlabBuilder builder;
    Points part;
    const auto finishPart = [&] {
        if (part.size() >= 2) {
            const bool endsLeft = std::ranges::find(gaps, part.front().x, &GroundGap::to) != gaps.end();
            const bool endsRight = std::ranges::find(gaps, part.back().x, &GroundGap::from) != gaps.end();
            GroundPart(builder, terrainData, part, endsLeft, endsRight).Build();
        }
        part.clear();
    };
    for (const auto point : points) {
        if (std::ranges::any_of(gaps, [&](const GroundGap& gap) { return point.x > gap.from && point.x < gap.to; })) finishPart();
        else part.push_back(point);
    }
    finishPart();
    return builder.Take();
}

}  // namespace Larkspur::CrestlineSystem
