#pragma once
// A body of water: things float and drift in it, and splash where they break its surface.
#include "CrestlineSystem/Map/Obstacles/Obstacle.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Physics/BuoyancyEffector.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Physics/Rigidbody.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

/// A sheet of water whose picture drifts and sways. Its far edge sways less: that gives the surface its depth.
class WaterScroller : public Engine::Component {
public:
    Engine::Ref<Engine::MeshRenderer> meshRenderer;
    float farDepth = 0, nearDepth = 0;  // of the two long edges, into the screen
    float fall = 0;                     // how far the near edge lies lower
    float pictureTop = 0;               // where on the picture the far edge lies, in drawn units from its upper edge
    float opacity = 1;
    DESCRIBE(WaterScroller, meshRenderer, farDepth, nearDepth, fall, pictureTop, opacity)

    struct Shore {
        float x = 0;
        bool isWall = false;  // of a hole in the road
    };
    struct Shores {
        Shore left, right;
    };
    /// `surface` is the height of the water above the object.
    void Build(Shores shores, float surface, const Engine::Asset<Engine::Sprite>& picture);
    /// Moves the picture.
    void UpdateUVs(const Shared::WaterScrollerData& data);

private:
    Shores _shores;
};

/// Lets each thing that is in the water splash, as long as it is.
class WaterSplash : public Engine::Component, public Engine::ContactListener {
public:
    Engine::Asset<Engine::Template> particles;
    DESCRIBE(WaterSplash, particles)

    void SetSurface(float surface) { _surface = surface; }
    void OnUpdate() override;
    void OnTriggerEnter(Engine::Collider& other) override;
    void OnTriggerExit(Engine::Collider& other) override;

private:
    struct Swimmer {
        Engine::Ref<Engine::SceneObject> object;
        Engine::Ref<Engine::Rigidbody> body;
        Engine::Ref<Engine::ParticleSystem> splash;
    };
    std::vector<Swimmer> _swimmers;  // everything that has ever been in here
    double _lastSound = -100;
    float _surface = 0;
};

class WaterArea : public ObstacleOf<Shared::WaterAreaData> {
public:
    Engine::Ref<WaterScroller> behindVan, beforeVan, front;
    Engine::Ref<Engine::BuoyancyEffector> waterBuoyancy;
    Engine::Ref<WaterSplash> waterSplash;
    DESCRIBE(WaterArea, behindVan, beforeVan, front, waterBuoyancy, waterSplash)

    void ManagedUpdate() override;

protected:
    void Generate() override;
    float CalculateCameraBoundsWidth() const override { return Record().width; }
    void OnActiveChanged(bool isActive) override;

private:
    WaterScroller::Shores FindShores(float surface) const;
};

}  // namespace Larkspur::CrestlineSystem
