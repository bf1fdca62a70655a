/*
 * Builds a platform to measure and sounds its first landing. UpdatePlatform stores the size, fits
 * the collider and then prepares one of two looks: a ground mesh on the slab's renderer, or a
 * pallet sprite that Draw repeats. The landing flag is shared between OnCollisionEnter and
 * ResetCarInteraction, which arms the sound again.
 */
#include "CrestlineSystem/Map/Obstacles/ProceduralPlatform.h"

#include "CrestlineSystem/Map/ChunkMeshUtilities.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;

void ProceduralPlatform::UpdatePlatform(float width, float height, const Shared::MapEnvironmentData& environment) {
    _size = {width, height};
    Object().GetComponent<Engine::CapsuleCollider>()->SetSize(_size);
    // BuildSlab reads _size, so it has to be set by now. With a slab _pallet stays empty, and Draw
    // returns at once.
    if (slab) BuildSlab(environment);
    else _pallet = environment.obstacleSprites.platform;
}

void ProceduralPlatform::BuildSlab(const Shared::MapEnvironmentData& environment) {
    auto terrain = environment.terrainData;
    terrain.height = _size.y;
    terrain.back.enabled = false;
    std::vector<Vector3> points;
    const float half = _size.x / 2, top = _size.y / 2;
    constexpr int pieces = 16;
    // Seventeen points make sixteen equal pieces: at width 8 they run from -4 to 4 in steps of
    // 0.5.
    for (int piece = 0; piece <= pieces; ++piece) points.emplace_back(-half + _size.x * static_cast<float>(piece) / pieces, top);
    // The gaps on either side bound the slab: at width 8 they are -8 to -4 and 4 to 8.
    auto ground = ChunkMeshUtilities::GenerateMesh(points, {{-2 * half, points.front().x}, {points.back().x, 2 * half}}, terrain);
    slab->mesh = Engine::Asset<Engine::Mesh>(std::make_shared<Engine::Mesh>(std::move(ground.Mesh)));
    slab->materials = std::move(ground.Materials);
}

void ProceduralPlatform::Draw(Engine::Painter& painter) {
    if (!_pallet) return;
    constexpr Engine::Vector2 drawnPallet{2.145f, 0.5f};
    // Whole pallets are stretched to fill the width: 6 / 2.145 rounds to 3 pallets, each 2 wide,
    // at a stretch of about 0.93. Extra height is added below, so the upper side stays where the
    // collider has it.
    const float count = std::max(1.0f, std::round(_size.x / drawnPallet.x)), stretch = _size.x / count / drawnPallet.x, thicker = _size.y - drawnPallet.y;
    const auto size = _pallet->WorldSize();
    for (float pallet = 0; pallet < count; ++pallet) {
        const float x = (pallet + 0.5f) * _size.x / count - _size.x / 2;
        DrawSprite(painter, {}, *_pallet, Object().WorldMatrix(),
                   {x - _pallet->pivot.x * size.x * stretch, _size.y / 2 - _pallet->pivot.y * size.y - thicker, size.x * stretch, size.y + thicker},
                   Engine::SpriteDrawMode::Sliced);
    }
}

/// Once, and only when the platform hangs high: a wheel that rolls on from the road makes no noise.
void ProceduralPlatform::OnCollisionEnter(Engine::Collider& other) {
    if (_carLandedOnPlatform || other.Object().layer != Engine::LayerNumber("Wheel")) return;
    // Set before the height is tested, so a low first contact uses up the landing too.
    _carLandedOnPlatform = true;
    if (HeightAboveRoad() > 1) audioSource->PlayOneOf(audioClips);
}

float ProceduralPlatform::HeightAboveRoad() const {
    // Down is the platform's own, so the ray tilts with it.
    const auto down = Object().Rotation() * Vector3{0, -1};
    return Engine::PhysicsWorld::Current().CastRay(Object().Position().XY(), down.XY(), Engine::PhysicsWorld::Unlimited, Engine::LayerMask({"Road"})).distance;
}

}  // namespace Larkspur::CrestlineSystem
