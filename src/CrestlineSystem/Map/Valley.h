#pragma once
// What one looks down on through a hole in the road. It moves a little slower than the road, which gives the hole its depth.
#include "Engine/Assets/Sprite.h"
#include "Engine/Graphics/Drawable.h"

namespace Larkspur::CrestlineSystem {

class Valley : public Engine::Drawable {
public:
    DESCRIBE_DERIVED(Valley, Drawable)

    /// `from` and `to` are where the road breaks off and goes on, below the course's object.
    static void Open(Engine::SceneObject& course, Engine::Vector3 from, Engine::Vector3 to, const Engine::Asset<Engine::Sprite>& picture);

    void Draw(Engine::Painter& painter) override;
    const Engine::Texture* MainTexture() const override { return _picture->texture.get(); }

private:
    Engine::Vector3 _from, _to;  // its upper corners, level with each other
    Engine::Asset<Engine::Sprite> _picture;
};

}  // namespace Larkspur::CrestlineSystem
