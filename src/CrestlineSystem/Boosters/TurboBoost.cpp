/*
 * Pushes the van with a constant force on each fixed update from Activate until Deactivate, then
 * waits for a soft landing. Deactivate only begins that last phase; the landing event of the
 * vehicle's attitude ends it through OnSoftLanded, which calls Reset.
 */
#include "CrestlineSystem/Boosters/TurboBoost.h"

#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

namespace {

constexpr int maxParticleAmount = 1000, reducedParticleAmount = 5;

}  // namespace

void TurboBoost::OnEnabled() { vehicle->attitude.onSoftLanded.Subscribe(*this, &TurboBoost::OnSoftLanded); }

void TurboBoost::Activate(float boosterPowerPercentage) {
    constexpr auto force = Shared::CrestlineConstants::TurboBoostForce;
    // Only x grows with the power: at 0.5 it is halved, while y stays whole.
    _force = {force.x * boosterPowerPercentage, force.y};
    _isActive = true;
    flame.Show(0.25f);
    particles->maximumCount = maxParticleAmount;
    particles->Play();
    audioPlayer->Play();
    audioPlayer->PlayOnce(startSound);
    vehicle->attitude.SetTurboBoosterActive(true, glideAngle);
}

void TurboBoost::ManagedFixedUpdate() {
    if (_isActive && !_isSoftLanding) vehicle->Body().AddForce(_force);
}

void TurboBoost::Deactivate() {
    if (!_isActive || _isSoftLanding) return;
    // _isActive stays true until the landing, so IsActive still reports the booster although the
    // push has ended.
    _isSoftLanding = true;
    vehicle->attitude.SetSoftLandingActive(true);
    particles->maximumCount = reducedParticleAmount;
}

void TurboBoost::OnSoftLanded() {
    // Comes first because it hides the flame and stops the audio player; the lines below start
    // their closing effects after that.
    Reset();
    flame.object->SetActive(true);
    flame.PutAway(0.2f);
    audioPlayer->PlayOnce(finishSound);
}

void TurboBoost::Reset() {
    _isActive = _isSoftLanding = false;
    flame.Hide();
    particles->Stop();
    audioPlayer->Stop();
    vehicle->attitude.SetSoftLandingActive(false);
    vehicle->attitude.SetTurboBoosterActive(false, 0);
}

}  // namespace Larkspur::CrestlineSystem
