#pragma once
// Revs, gears and the sound of both. Rates count every third frame with one frame's time, so the revs change three times slower than
// the numbers say.
#include "Engine/Animation/Animate.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

/// A gear is for these speeds, in units a second; neighbours overlap, or the gears flutter.
struct GearInfo {
    int MinSpeedThreshold = 0, MaxSpeedThreshold = 0;
    float MinRpmPitch = 0.75f, MaxRpmPitch = 1.5f;
    DESCRIBE(GearInfo, MinSpeedThreshold, MaxSpeedThreshold, MinRpmPitch, MaxRpmPitch)
};

class EngineRpmSound : public Engine::Component, public Shared::IFrameUpdatable {
public:
    Engine::Event<float> onVehicleRpmCalculated;  // 0 to 1

    Engine::Ref<Engine::AudioSource> audioPlayer, idleAudioPlayer, brakeAudioPlayer;  // idling is heard until the engine has run out
    Engine::Asset<Engine::Sound> brake, highGas;
    float rpmRiseRate = 0.5f, rpmDropRate = -0.75f, rpmWindDownRate = 1;  // a second
    float rpmDownGearShift = -0.2f, rpmUpGearShift = -0.4f;
    float slowMotionPitch = 0.6f;  // while the game stands still
    float coastingVolume = 0.5f;   // of an engine that has nothing to pull, as a share
    float strainedPitch = 0.6f;    // of one that only crawls uphill, as a share; its revs throb
    std::vector<GearInfo> gearInfo;  // the first one is idle
    DESCRIBE(EngineRpmSound, audioPlayer, idleAudioPlayer, brakeAudioPlayer, brake, highGas, rpmRiseRate, rpmDropRate, rpmWindDownRate, rpmDownGearShift,
             rpmUpGearShift, slowMotionPitch, coastingVolume, strainedPitch, gearInfo)

    /// Every physics step.
    void UpdateMotorData(bool isAccelerating, bool isBraking, float speed, float strain = 0);
    /// The engine runs out, once.
    void WindDown();
    /// It runs again, or still.
    void Restart();
    void StopSound() { audioPlayer->Stop(); }
    float Rpm() const { return _rpm; }
    int Gear() const { return _currentGear; }

    int UpdateInterval() const override { return 3; }
    void ManagedUpdate() override;
    void OnUpdate() override;  // the pitch follows in every frame, or it would jump
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ShiftGears();
    void SetGear(int gear);
    void PressGas(bool isAccelerating);

    float _volume = 1, _idleVolume = 1;  // as authored
    Engine::Animation _idleFade;
    float _rpm = 0, _speed = 0, _strain = 0;
    int _currentGear = 0;
    bool _isAccelerating = false, _isBraking = false, _isWindingDown = false;
};

}  // namespace Larkspur::CrestlineSystem
