/*
 * Dresses the van's pictures from a cosmetic configuration and runs its trail. SetAllCosmetics
 * changes the sprites and hands the trail to SetTrail, which replaces the particles in the
 * container and remembers the new ones for ShakeOnUpgrade to play again. Hiding the trail switches
 * off the container and destroys nothing.
 */
#include "Presentation/UI/Wardrobe/UIVehicle.h"

#include "Common/SkinGenerator/SkinGenerator.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void UIVehicle::SetAllCosmetics(const Shared::VehicleCosmeticData& cosmeticConfig, bool dontShowTrail, bool isLoop) {
    // Stays first, because it can throw: no part has been changed by then.
    skin->sprite = Common::SkinGenerator::GetSkin(cosmeticConfig.Skin);
    const auto wear = [](const Ref<Image>& image, const Asset<Sprite>& sprite) {
        if (sprite) image->sprite = sprite;
    };
    wear(interior, cosmeticConfig.Cabin);
    wear(topperBase, cosmeticConfig.Arial);
    wear(topper, cosmeticConfig.Topper);
    wear(frontWheel, cosmeticConfig.Wheel);
    wear(backWheel, cosmeticConfig.Wheel);

    trailContainer->SetActive(!dontShowTrail);
    if (!dontShowTrail) SetTrail(cosmeticConfig.Trail, isLoop);
}

void UIVehicle::SetTrail(const Asset<Template>& trail, bool isLoop) {
    constexpr float burstDuration = 2;
    while (!trailContainer->Children().empty()) trailContainer->Children().back()->DestroyNow();
    // Emptied before the early return, so that ShakeOnUpgrade finds no trail to play when there is
    // no template.
    _currentTrailParticle = {};
    if (!trail) return;
    _currentTrailParticle = Instantiate(*trail, trailContainer.Get()).GetComponent<ParticleSystem>();
    auto& particles = *_currentTrailParticle;
    particles.isInWorldSpace = false;  // trails are measured for the road: here the container enlarges them, and their way with them
    particles.isLooping = isLoop;
    particles.duration = burstDuration;
    particles.Play();
}

void UIVehicle::ShakeOnUpgrade() {
    if (_currentTrailParticle) _currentTrailParticle->Play();
    vehicleAnimator->SetTrigger("Shake");
}

}  // namespace Larkspur::Presentation::UI
