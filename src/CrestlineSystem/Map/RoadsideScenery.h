#pragma once
// Trees, flowers, benches: what stands along the road in some fixed disorder. One of these holds all that lies behind the road of a
// chunk of ground, another one all that lies before it.
#include <optional>

#include "CrestlineSystem/Map/ChunkMeshUtilities.h"
#include "CrestlineSystem/Map/Surroundings.h"
#include "Engine/Graphics/Drawable.h"

namespace Larkspur::CrestlineSystem {

class RoadsideScenery : public Engine::Drawable {
public:
    /// `points` are the road's, in the chunk's space. In clearings there is room for a house: nothing tall grows there.
    static void Plant(Engine::SceneObject& chunk, const std::vector<Engine::Vector3>& points, const std::vector<GroundGap>& gaps,
                      const std::vector<GroundGap>& clearings, const Surroundings& surroundings);

    void Draw(Engine::Painter& painter) override;
    const Engine::Texture* MainTexture() const override;

private:
    struct Thing {
        const Engine::Sprite* sprite;
        Engine::Vector3 foot;
        float size;
        std::optional<float> shadow;  // the slope that it lies on
    };
    std::vector<Thing> _things;  // the deepest first
};

}  // namespace Larkspur::CrestlineSystem
