/*
 * Follows the body's speed with the wind's volume every frame and turns wheel landings into single
 * thumps. The wind's authored volume is stored at creation and scales all later volumes.
 */
#include "CrestlineSystem/Vehicle/RideSound.h"

#include <utility>

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void RideSound::OnCreated() {
    _loudestWind = std::exchange(wind->volume, 0.0f);
    for (const auto& wheel : wheels) wheel->onLanded.Subscribe(*this, &RideSound::Land);
}

/// The second wheel belongs to the same thump.
void RideSound::Land(float speed) {
    constexpr double oneLanding = 0.35;
    constexpr float quietest = 0.35f;
    if (Time().Scaled() < _lastLanding + oneLanding) return;
    _lastLanding = Time().Scaled();
    // At hardLandingSpeed 6, a landing at 3 plays softLanding at 0.5, and one at 1 is raised to
    // 0.35.
    landing->PlayOnce(speed < hardLandingSpeed ? softLanding : hardLanding, std::clamp(speed / hardLandingSpeed, quietest, 1.0f));
}

void RideSound::OnUpdate() {
    const float share = Clamp01((body->Velocity().Length() - windStartSpeed) / (windFullSpeed - windStartSpeed));
    wind->volume = share * Clamp01(Time().scale) * _loudestWind;
}

}  // namespace Larkspur::CrestlineSystem
