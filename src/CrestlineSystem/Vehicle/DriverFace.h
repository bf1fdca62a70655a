#pragma once
#include "CrestlineSystem/Vehicle/Vehicle.h"

namespace Larkspur::CrestlineSystem {

/// The driver at his window. He blinks, and his face shows for a moment what he thinks of the drive.
class DriverFace : public Engine::Component {
public:
    using Face = Engine::Asset<Engine::Sprite>;
    Engine::Ref<Vehicle> vehicle;
    Engine::Ref<Engine::SpriteRenderer> picture;
    Face blink, cheering, worried, shocked, grumpy, proud;  // his calm face is what the picture shows at first
    Engine::Range blinkInterval{1.8f, 5};                   // seconds
    DESCRIBE(DriverFace, vehicle, picture, blink, cheering, worried, shocked, grumpy, proud, blinkInterval)

    void OnStart() override;
    void OnUpdate() override;

private:
    void Show(const Face& face, float seconds);
    void JudgeLanding(const Shared::StuntLanding& landing);

    Engine::Random _random{1};  // of its own: what is only seen must not change what happens
    Face _calm;
    double _until = 0;  // the present face ends
    double _nextBlink = 0;
};

}  // namespace Larkspur::CrestlineSystem
