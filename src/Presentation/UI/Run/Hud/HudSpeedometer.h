#pragma once
#include "Engine/Interface/Image.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Presentation::UI {

/// The dial: how hard the engine works, and how many metres are left, or driven.
class HudSpeedometer : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> needle;  // points up at half power
    Engine::Ref<Engine::Image> lights, blinkImage;
    Engine::Ref<Engine::Text> distanceCounter;
    DESCRIBE(HudSpeedometer, needle, lights, blinkImage, distanceCounter)

    /// From 0 to 1.
    void SetNeedle(float rpm) { _wantedRpm = rpm; }
    void SetDistanceText(int metres);
    void ResetUI();

    void OnUpdate() override;

private:
    float _rpm = 0, _wantedRpm = 0;
};

/// The way from the depot to the door, with the van on it and the respawn points.
class HudRoute : public Engine::Component {
public:
    Engine::Ref<Engine::Image> bar;
    Engine::Ref<Engine::Rectangle> vehicle;
    Engine::Ref<Engine::SceneObject> stopsParent;
    Engine::Asset<Engine::Template> stopTemplate;
    Engine::Asset<Engine::Sprite> stopSprite, stopReachedSprite;
    DESCRIBE(HudRoute, bar, vehicle, stopsParent, stopTemplate, stopSprite, stopReachedSprite)

    /// Places from 0 to 1. The same ones again stay as they are.
    void InitRespawnPoints(const std::vector<float>& points);
    void FillBar(float progress);

private:
    std::vector<float> _points;
};

}  // namespace Larkspur::Presentation::UI
