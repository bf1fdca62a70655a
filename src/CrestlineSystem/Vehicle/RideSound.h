#pragma once
#include "CrestlineSystem/Vehicle/WheelGround.h"
#include "Engine/Physics/Rigidbody.h"

namespace Larkspur::CrestlineSystem {

/// The wind around a fast van, and the thump when it lands.
class RideSound : public Engine::Component {
public:
    Engine::Ref<Engine::Rigidbody> body;
    std::vector<Engine::Ref<WheelGround>> wheels;
    Engine::Ref<Engine::AudioSource> wind, landing;
    Engine::Asset<Engine::Sound> softLanding, hardLanding;
    float hardLandingSpeed = 6;                // against the ground
    float windStartSpeed = 6, windFullSpeed = 18;
    DESCRIBE(RideSound, body, wheels, wind, landing, softLanding, hardLanding, hardLandingSpeed, windStartSpeed, windFullSpeed)

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Land(float speed);

    float _loudestWind = 1;  // as authored
    double _lastLanding = 0;
};

}  // namespace Larkspur::CrestlineSystem
