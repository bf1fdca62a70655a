#pragma once
// The body of every platform, built to measure: a slab of the world's ground, or as many wooden pallets as it needs.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"

namespace Larkspur::CrestlineSystem {

class ProceduralPlatform : public Engine::Drawable, public Engine::ContactListener {
public:
    Engine::Ref<Engine::MeshRenderer> slab;  // none: pallets
    Engine::Ref<Engine::AudioSource> audioSource;
    std::vector<Engine::Asset<Engine::Sound>> audioClips;  // one of them is heard when the van lands
    DESCRIBE_DERIVED(ProceduralPlatform, Drawable, slab, audioSource, audioClips)

    /// Its upper side lies half its height above the object.
    void UpdatePlatform(float width, float height, const Shared::MapEnvironmentData& environment);
    /// The next landing counts as the first again.
    void ResetCarInteraction() { _carLandedOnPlatform = false; }

    void OnCollisionEnter(Engine::Collider& other) override;
    void Draw(Engine::Painter& painter) override;

private:
    void BuildSlab(const Shared::MapEnvironmentData& environment);
    float HeightAboveRoad() const;

    Engine::Vector2 _size;
    Engine::Asset<Engine::Sprite> _pallet;
    bool _carLandedOnPlatform = false;
};

}  // namespace Larkspur::CrestlineSystem
