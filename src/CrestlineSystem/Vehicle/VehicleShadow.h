#pragma once
// Lies on the road below the van and fades with its height: so one sees where a jump will end. It is drawn in upright strips, each on
// the road below it, so that it bends with the road and ends where there is none.
#include "Engine/Graphics/SpriteRenderer.h"

namespace Larkspur::CrestlineSystem {

class VehicleShadow : public Engine::Drawable {
public:
    Engine::Ref<Engine::SceneObject> vehicle;
    Engine::Asset<Engine::Sprite> picture;
    float highest = 7;  // above the road, where nothing is left of it
    DESCRIBE_DERIVED(VehicleShadow, Drawable, vehicle, picture, highest)

    void OnLateUpdate() override;
    void Draw(Engine::Painter& painter) override;
    const Engine::Texture* MainTexture() const override { return picture->texture.get(); }

private:
    void FindRoad();

    static constexpr int strips = 24;
    std::array<Engine::Vector2, strips + 1> _road;  // below the strips' sides; far down where there is none
    float _height = 0;                              // of the van above the last road that was under it
};

}  // namespace Larkspur::CrestlineSystem
