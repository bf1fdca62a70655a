#pragma once
#include "Engine/Animation/Animator.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/Image.h"
#include "Shared/Simulation/VehicleConfigData.h"

namespace Larkspur::Presentation::UI {

/// The van on menus and dialogs, in any clothes: the template van/portrait. Dressed, it takes about 2 MB for the drawing of its skin, so
/// lists of many small vans show the wardrobe's drawings instead.
class UIVehicle : public Engine::Component {
public:
    Engine::Ref<Engine::Animator> vehicleAnimator;  // knows "Shake"
    Engine::Ref<Engine::Image> skin, interior, frontWheel, backWheel, topper, topperBase;
    Engine::Ref<Engine::SceneObject> trailContainer;
    DESCRIBE(UIVehicle, vehicleAnimator, skin, interior, frontWheel, backWheel, topper, topperBase, trailContainer)

    /// What the configuration leaves out stays as it is. The trail comes out for two seconds, or for good. Throws for a skin that there is
    /// not, and keeps the old clothes then.
    void SetAllCosmetics(const Shared::VehicleCosmeticData& cosmeticConfig, bool dontShowTrail = false, bool isLoop = false);
    /// Without a template there is none any more.
    void SetTrail(const Engine::Asset<Engine::Template>& trail, bool isLoop = false);
    void ShowTrail() { trailContainer->SetActive(true); }
    void HideTrail() { trailContainer->SetActive(false); }
    void ShakeOnUpgrade();

private:
    Engine::Ref<Engine::ParticleSystem> _currentTrailParticle;
};

}  // namespace Larkspur::Presentation::UI
