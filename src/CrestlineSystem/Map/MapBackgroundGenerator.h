#pragma once
// What lies behind the road: the sky, and hills that move the slower the farther they are. Belongs below the run's camera.
#include "Engine/Graphics/Drawable.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace Larkspur::CrestlineSystem {

class MapBackgroundGenerator : public Engine::Drawable {
public:
    DESCRIBE_DERIVED(MapBackgroundGenerator, Drawable)

    /// An empty list changes nothing.
    void SetScrollingBackgrounds(const std::vector<Shared::MapBackgroundData>& layers);
    void Draw(Engine::Painter& painter) override;

private:
    struct View;
    static void DrawLayer(Engine::Painter& painter, const Shared::MapBackgroundData& layer, const View& view);
    std::vector<Shared::MapBackgroundData> _layers;
};

}  // namespace Larkspur::CrestlineSystem
