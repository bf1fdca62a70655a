#include "CrestlineSystem/Vehicle/VehicleCosmetics.h"

#include "Common/SkinGenerator/SkinGenerator.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void VehicleCosmeticsApplicator::ReplaceSkinHandler(const Shared::VehicleCosmeticData& config) {
    const auto wear = [](const Renderer& renderer, const Asset<Sprite>& sprite) {
        if (sprite) renderer->sprite = sprite;
    };
    skinSpriteRenderer->sprite = Common::SkinGenerator::GetSkin(config.Skin);
    hoodSpriteRenderer->sprite = Common::SkinGenerator::CutHood(config.Skin);
    wear(engineBaySpriteRenderer, config.Hood);
    wear(topperSpriteRenderer, config.Topper);
    wear(arialSpriteRenderer, config.Arial);
    wear(frontWheelSpriteRenderer, config.Wheel);
    wear(backWheelSpriteRenderer, config.Wheel);
    wear(brambleHeadSpriteRenderer, config.BrambleHead);

    while (!trailContainer->Children().empty()) trailContainer->Children().back()->DestroyNow();
    _trail = {};
    if (!config.Trail) return;
    _trail = Instantiate(*config.Trail, trailContainer.Get()).GetComponent<ParticleSystem>();
    _trail->isLooping = true;
    _trail->isEmitting = false;
    _trail->Play();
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

void TopperSwing::OnUpdate() {
    const float seconds = Time().FrameTime();
    if (seconds <= 0) return;
    const auto position = Object().Position();
    const float speed = (position - _lastPosition).x / seconds;
    const float change = std::clamp(speed - _lastSpeed, -2.0f, 2.0f);  // a revived van jumps
    _lastPosition = position;
    _lastSpeed = speed;
    _turning += change * lag * 10;
    constexpr float step = 1.0f / 240;  // stiff springs need small ones
    for (float left = seconds; left > 0; left -= step) {
        const float part = std::min(left, step);
        _turning -= (stiffness * _angle + damping * _turning) * part;
        _angle = std::clamp(_angle + _turning * part, -mostDegrees, mostDegrees);
    }
    Object().SetLocalAngle(_angle);
}

}  // namespace Larkspur::CrestlineSystem
