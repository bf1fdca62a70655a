/*
 * Lays sheets of water between two shores and makes things float and splash in them. Generate
 * casts rays at the road to find the shores, builds three sheets from them and hands the same
 * surface height to the splashes and the buoyancy. After that ManagedUpdate only shifts the
 * picture coordinates, so the sheets must have been built first. Splashes run apart from this,
 * driven by trigger contacts and their own update.
 */
#include "CrestlineSystem/Map/Obstacles/WaterArea.h"

#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Time/GameTime.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector2;
using Engine::Vector3;

namespace {

// Build and UpdateUVs both divide by this, so that the picture's rows match those of the mesh.
constexpr int rows = 10;  // from the far edge to the near one

/// How far the water stays behind its shore, so deep in the picture: no beach is straight, and walls stand in the water.
float Bay(float depth, bool isWall) { return isWall ? -0.3f : 0.17f + 0.1f * std::sin(depth * 4.2f) + 0.04f * std::sin(depth * 9.5f); }

}  // namespace

void WaterScroller::Build(Shores shores, float surface, const Engine::Asset<Engine::Sprite>& picture) {
    // A copy, since the opacity set below would otherwise change the material for everyone who
    // uses it.
    auto water = std::make_shared<Engine::Material>(*Engine::Asset<Engine::Material>(picture.Name()));
    water->tint.a = opacity;
    auto foam = std::make_shared<Engine::Material>();
    foam->tint = {0.95f, 0.98f, 0.95f, opacity};
    meshRenderer->materials = {Engine::Asset<Engine::Material>(std::move(water)), Engine::Asset<Engine::Material>(std::move(foam))};
    _shores = shores;

    constexpr float foamWidth = 0.06f;
    // Two triangles between a pair of neighbouring vertices in one row and the same pair in the
    // next. Row 1 has next 4 and last 0, so its water joins vertices 1 and 2 to 5 and 6.
    const auto addBand = [](std::vector<int>& triangles, int left, int nextLeft) {
        triangles.insert(triangles.end(), {left, left + 1, nextLeft, left + 1, nextLeft + 1, nextLeft});
    };
    Engine::Mesh mesh;
    // One list of triangles for each material, in the same order: water, then foam.
    mesh.triangles.resize(2);
    for (int row = 0; row <= rows; ++row) {
        const float way = static_cast<float>(row) / rows, depth = Engine::Lerp(farDepth, nearDepth, way);
        // On a beach the bay lies between 0.03 and 0.31, so the water ends short of the shore; at
        // a wall it reaches 0.3 into it. The added 2 keeps the right shore from mirroring the
        // left.
        const float left = shores.left.x + Bay(depth, shores.left.isWall), right = shores.right.x - Bay(depth + 2, shores.right.isWall);
        const int next = static_cast<int>(mesh.vertices.size()), last = next - 4;
        // Four vertices a row: outer foam, water's left end, water's right end, outer foam.
        // UpdateUVs counts on this number.
        for (const float x : {left - foamWidth, left, right, right + foamWidth}) mesh.vertices.emplace_back(x, surface - fall * way, depth);
        // The first row has none before it to be joined to.
        if (row == 0) continue;
        addBand(mesh.triangles[0], last + 1, next + 1);
        if (fall > 0) continue;  // the cut has no foam
        addBand(mesh.triangles[1], last, next);
        addBand(mesh.triangles[1], last + 2, next + 2);
    }
    // UpdateUVs fills as many entries as there are, so the size must be set before it is called.
    mesh.uvs.resize(mesh.vertices.size());
    meshRenderer->mesh = Engine::Asset<Engine::Mesh>(std::make_shared<Engine::Mesh>(std::move(mesh)));
    UpdateUVs({});
}

void WaterScroller::UpdateUVs(const Shared::WaterScrollerData& data) {
    const float time = static_cast<float>(Engine::Time().Scaled()), drift = data.scrollSpeed * time, sway = data.amplitude * std::sin(time);
    // The picture's lower end covers the fall plus what the depth of the sheet adds on screen in
    // the oblique view.
    const float bottom = pictureTop - fall - (farDepth - nearDepth) * Shared::CrestlineConstants::CameraObliqueness;
    auto& mesh = *meshRenderer->mesh;
    for (std::size_t index = 0; index < mesh.uvs.size(); ++index) {
        // Whole division gives the row: vertex 9 is in row 2, so its way is 0.2.
        const float way = static_cast<float>(index / 4) / rows;
        // The drift is the same for all rows, while the sway grows from skewDamp at the far edge
        // to its full size at the near one. Measuring x from the left shore ties the picture to
        // the water's own edge.
        mesh.uvs[index] = {drift + sway * Engine::Lerp(data.skewDamp, 1.0f, way) + mesh.vertices[index].x - _shores.left.x, Engine::Lerp(pictureTop, bottom, way)};
    }
}

void WaterSplash::OnTriggerEnter(Engine::Collider& other) {
    // One entry for each object, so that coming back in reuses its particles instead of making
    // more.
    auto found = std::ranges::find(_swimmers, Engine::Ref(other.Object()), &Swimmer::object);
    if (found == _swimmers.end()) {
        auto& splash = Engine::Instantiate(*particles, &Object());
        // Inserting may move the list's storage, so found is taken anew from the result.
        found = _swimmers.insert(found, {other.Object(), other.Body(), splash.GetComponent<Engine::ParticleSystem>()});
    }
    found->splash->Play();
    // Puts the splash in its place and sets its rate now, not only at the next update.
    OnUpdate();

    constexpr double together = 0.5;  // a van falls in with its wheels, its body and its parcels: that is one splash to hear
    const double now = Engine::Time().Scaled();
    if (now - _lastSound < together) return;
    _lastSound = now;
    if (auto* sound = found->splash->Object().GetComponent<Engine::AudioSource>()) sound->Play();
}

void WaterSplash::OnTriggerExit(Engine::Collider& other) {
    const auto found = std::ranges::find(_swimmers, Engine::Ref(other.Object()), &Swimmer::object);
    // The entry stays in the list for the next time the object enters.
    if (found != _swimmers.end()) found->splash->Stop();
}

void WaterSplash::OnUpdate() {
    constexpr float aboveSurface = 0.05f, dropsByUnit = 3;  // what stands still throws up nothing
    for (const auto& swimmer : _swimmers) {
        // Entries outlive their objects, and some objects may have no body to take a speed from.
        if (!swimmer.object || !swimmer.body) continue;
        swimmer.splash->Object().SetLocalPosition({Object().ToLocal(swimmer.object->Position()).x, _surface + aboveSurface});
        // At speed 4 this is 12.
        swimmer.splash->rate = dropsByUnit * swimmer.body->Velocity().Length();
    }
}

/// Where the road rises out of the water to the left and to the right of its middle.
WaterScroller::Shores WaterArea::FindShores(float surface) const {
    constexpr float step = 0.05f, above = 3, apart = 0.5f;
    const float end = Record().width / 2;
    // Depth of the road below the surface, negative where it rises above. The ray starts 3 above
    // the water: a hit after 4 means 1 deep, one after 2 means 1 above. Where it finds no road
    // within 6 the answer is 3, so a hole counts as deep water.
    const auto depthAt = [&](float x) {
        const auto sky = Object().WorldMatrix().Point({x, surface + above});
        const auto road = Engine::PhysicsWorld::Current().CastRay(sky.XY(), {0, -1}, 2 * above, Engine::LayerMask({"Road"}));
        return (road ? road.distance : 2 * above) - above;
    };
    const auto find = [&](float way) {
        // Walks outwards from the middle until the road comes out of the water, or stops at about
        // the end of the record's width.
        float x = 0;
        while (std::abs(x) < end && depthAt(x) >= 0) x += way * step;
        // Half a unit back towards the middle, more than 1 deep means a wall; a gentler slope is a
        // beach.
        return WaterScroller::Shore{x, depthAt(x - way * apart) > 2 * apart};
    };
    return {find(-1), find(1)};
}

void WaterArea::Generate() {
    Object().SetLocalRotation(Record().localRotation.Normalized());
    // The area is centred on its object, so the surface lies half the height above it.
    const float surface = Record().height / 2;
    const auto shores = FindShores(surface);
    const auto& sprites = Environment().obstacleSprites;
    behindVan->Build(shores, surface, sprites.waterSurface);
    beforeVan->Build(shores, surface, sprites.waterSurface);
    front->Build(shores, surface, sprites.waterFront);
    waterSplash->SetSurface(surface);

    const auto& water = Record().waterBuoyancyData;
    waterBuoyancy->density = water.density;
    waterBuoyancy->linearDrag = water.linearDrag;
    waterBuoyancy->angularDrag = water.angularDrag;
    waterBuoyancy->flowAngle = water.flowAngle;
    waterBuoyancy->flowMagnitude = water.flowMagnitude;
    waterBuoyancy->flowVariation = water.flowVariation;
    waterBuoyancy->surfaceLevel = surface;
    waterBuoyancy->Object().GetComponent<Engine::BoxCollider>()->SetSize({Record().width, Record().height});
}

void WaterArea::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    behindVan->UpdateUVs(Record().topWaterScrollerData);
    beforeVan->UpdateUVs(Record().topWaterScrollerData);
    front->UpdateUVs(Record().frontWaterScrollerData);
}

void WaterArea::OnActiveChanged(bool isActive) {
    waterBuoyancy->Object().SetActive(isActive);
    for (auto* sheet : {&behindVan, &beforeVan, &front}) (*sheet)->Object().SetActive(isActive);
}

}  // namespace Larkspur::CrestlineSystem
