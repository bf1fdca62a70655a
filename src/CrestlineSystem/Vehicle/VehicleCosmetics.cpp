/*
 * Dresses the van in the configured sprites and runs its trail. ReplaceSkinHandler builds the
 * trail silent; the gas handlers then store the pedal's state, which ManagedUpdate passes on to
 * the trail if there is one.
 */
#include "CrestlineSystem/Vehicle/VehicleCosmetics.h"

#include "Common/SkinGenerator/SkinGenerator.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void VehicleCosmeticsApplicator::ReplaceSkinHandler(const Shared::VehicleCosmeticData& config) {
    const auto wear = [](const Renderer& renderer, const Asset<Sprite>& sprite) {
        if (sprite) renderer->sprite = sprite;
    };
    skinSpriteRenderer->sprite = Common::SkinGenerator::GetSkin(config.Skin);
    // Cut from the skin that the line before has set, so the two must stay in this order.
    hoodSpriteRenderer->sprite = Common::SkinGenerator::CutHood(*skinSpriteRenderer->sprite);
    wear(engineBaySpriteRenderer, config.Hood);
    wear(topperSpriteRenderer, config.Topper);
    wear(arialSpriteRenderer, config.Arial);
    wear(frontWheelSpriteRenderer, config.Wheel);
    wear(backWheelSpriteRenderer, config.Wheel);
    wear(cabinSpriteRenderer, config.Cabin);
    wear(brambleHeadSpriteRenderer, config.BrambleHead);

    while (!trailContainer->Children().empty()) trailContainer->Children().back()->DestroyNow();
    // The old trail went with the container's children. Its reference is dropped before the early
    // return, so a configuration without a trail leaves none to be used.
    _trail = {};
    if (!config.Trail) return;
    _trail = Instantiate(*config.Trail, trailContainer.Get()).GetComponent<ParticleSystem>();
    _trail->isLooping = true;
    // Set before Play, so the system runs but lets nothing out until the gas pedal is down.
    _trail->isEmitting = false;
    _trail->Play();
}

/// At once: the exhaust answers in the next frame.
void VehicleCosmeticsApplicator::Accelerate(bool isAccelerating) {
    _isAccelerating = isAccelerating;
    ManagedUpdate();
}

void VehicleCosmeticsApplicator::ManagedUpdate() {
    if (_trail) _trail->isEmitting = _isAccelerating;
}

void VehicleCosmeticsApplicator::PauseParticles() {
    if (_trail) _trail->Pause();
}

void VehicleCosmeticsApplicator::UnPauseParticles() {
    if (_trail) _trail->Play();
}

}  // namespace Larkspur::CrestlineSystem
