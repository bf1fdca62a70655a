/*
 * Turns pedals, speed and strain into revs, a gear and the pitch of the engine sound.
 * UpdateMotorData stores what the van does, ManagedUpdate moves the revs and shifts, and OnUpdate
 * sets the pitch from both. WindDown shuts out new motor data while the revs run down to zero, and
 * Restart ends that state early. Gear 0 is idle, in which the main player is silent and the
 * separate idle player is left to be heard.
 */
#include "CrestlineSystem/Vehicle/EngineRpmSound.h"

#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

namespace {

constexpr int idleGear = 0;
constexpr float idleRpmThreshold = 0.1f;

}  // namespace

void EngineRpmSound::OnCreated() {
    _volume = audioPlayer->volume;
    _idleVolume = idleAudioPlayer->volume;
}

void EngineRpmSound::OnEnabled() {
    _rpm = _speed = _strain = 0;
    _currentGear = idleGear;
    _isAccelerating = _isBraking = _isWindingDown = false;
}

void EngineRpmSound::OnDisabled() {
    audioPlayer->Stop();
    brakeAudioPlayer->Stop();
}

void EngineRpmSound::UpdateMotorData(bool isAccelerating, bool isBraking, float speed, float strain) {
    if (_isWindingDown) return;
    _speed = speed;
    constexpr float bitByBit = 0.05f;  // a short kicker is over before it is heard
    // From 0 towards a steady 1 it reaches 0.05 after one step and about 0.4 after ten.
    _strain = Lerp(_strain, strain, bitByBit);
    if (isAccelerating != _isAccelerating) PressGas(isAccelerating);
    // The brake sound starts or stops only when the pedal changes, not in every step.
    if (isBraking == _isBraking) return;
    _isBraking = isBraking;
    if (isBraking) brakeAudioPlayer->PlayOnce(brake);
    else brakeAudioPlayer->Stop();
}

/// Is heard at once, before the revs change.
void EngineRpmSound::PressGas(bool isAccelerating) {
    _isAccelerating = isAccelerating;
    audioPlayer->volume = _volume * (isAccelerating ? 1 : coastingVolume);
    if (_currentGear == idleGear) ShiftGears();
}

void EngineRpmSound::WindDown() {
    if (_isWindingDown) return;
    // With both flags cleared, a pedal still held after Restart counts as newly pressed and is
    // heard again.
    _isAccelerating = _isBraking = false;
    _strain = 0;
    _isWindingDown = true;
    brakeAudioPlayer->Stop();
    _idleFade = Animate(*idleAudioPlayer, idleAudioPlayer->volume, 0, {.seconds = 0.8f, .clock = Clock::Unscaled});
}

void EngineRpmSound::Restart() {
    // The fade is stopped first, or it could go on lowering the volume that is set next.
    _idleFade.Stop();
    idleAudioPlayer->volume = _idleVolume;
    _isWindingDown = false;
}

void EngineRpmSound::ManagedUpdate() {
    if (_isWindingDown) {
        // This rate counts all the frames between two updates, unlike the two below, and runs on
        // unscaled time. At a rate of 1, revs of 0.6 are gone after about 0.6 seconds, in slow
        // motion too.
        _rpm = std::max(_rpm - rpmWindDownRate * Time().UnscaledFrameTime() * static_cast<float>(UpdateInterval()), 0.0f);
        if (_rpm == 0) {
            _isWindingDown = false;
            SetGear(idleGear);
        }
    } else {
        // The drop rate is negative, so adding it lowers the revs.
        _rpm = Clamp01(_rpm + (_isAccelerating ? rpmRiseRate : rpmDropRate) * Time().FrameTime());
        ShiftGears();
    }
    onVehicleRpmCalculated.Raise(_rpm);
}

void EngineRpmSound::ShiftGears() {
    const int count = static_cast<int>(gearInfo.size());
    if (_currentGear == idleGear) {
        // Without gas the engine stays in idle, and it needs at least one gear besides that.
        if (!_isAccelerating || count < 2) return;
        const auto fits = [this](const GearInfo& gear) {
            return _speed >= static_cast<float>(gear.MinSpeedThreshold) && _speed <= static_cast<float>(gear.MaxSpeedThreshold);
        };
        // The search leaves out idle. Where neighbours overlap the lower gear wins, and a speed
        // that no gear covers takes the last one.
        const auto found = std::find_if(gearInfo.begin() + 1, gearInfo.end(), fits);
        SetGear(found == gearInfo.end() ? count - 1 : static_cast<int>(found - gearInfo.begin()));
        return;
    }
    const auto& gear = gearInfo[static_cast<std::size_t>(_currentGear)];
    // At most one shift is made in a call. The first gear is not left downwards for low speed, but
    // only here, when the gas is off and the revs are nearly gone.
    if (!_isAccelerating && _rpm < idleRpmThreshold) {
        SetGear(idleGear);
    } else if (_currentGear > 1 && _speed < static_cast<float>(gear.MinSpeedThreshold)) {
        _rpm = Clamp01(_rpm + rpmDownGearShift);
        SetGear(_currentGear - 1);
    } else if (_currentGear < count - 1 && _speed > static_cast<float>(gear.MaxSpeedThreshold)) {
        // With the default of -0.4, revs of 0.9 fall to 0.5 in the higher gear and can climb
        // again.
        _rpm = Clamp01(_rpm + rpmUpGearShift);
        SetGear(_currentGear + 1);
    }
}

void EngineRpmSound::SetGear(int gear) {
    // Each shift starts the clip anew; going to idle leaves the player stopped.
    audioPlayer->Stop();
    if (gear != idleGear) {
        audioPlayer->clip = highGas;
        audioPlayer->loop = true;
        audioPlayer->Play();
    }
    _currentGear = gear;
}

void EngineRpmSound::OnUpdate() {
    // Without any gears the index below would have nothing to point at.
    if (gearInfo.empty()) return;
    const auto& gear = gearInfo[static_cast<std::size_t>(_currentGear)];
    constexpr float throbs = 4, depth = 0.12f;  // a second, and how far
    // At full strain this swings between 0.88 and 1.12; without strain it stays at 1.
    const float throb = 1 + depth * _strain * static_cast<float>(std::sin(2 * std::numbers::pi * throbs * Time().Scaled()));
    // With a gear from 0.75 to 1.5, revs of 0.5 give 1.125. Full strain at its default of 0.6
    // brings that to 0.675, before the throb and slow motion.
    audioPlayer->pitch = Lerp(gear.MinRpmPitch, gear.MaxRpmPitch, _rpm) * Lerp(1.0f, strainedPitch, _strain) * throb * Lerp(slowMotionPitch, 1.0f, Clamp01(Time().scale));
}

}  // namespace Larkspur::CrestlineSystem
