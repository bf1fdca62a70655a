#pragma once
// What lies behind the road: the sky, and hills that move the slower the farther they are. Belongs below the run's camera.
#include "Engine/Graphics/Drawable.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace Larkspur::CrestlineSystem {

class MapBackgroundGenerator : public Engine::Drawable {
public:
    DESCRIBE_DERIVED(MapBackgroundGenerator, Drawable)

    /// An empty list changes nothing. The old picture fades away over so many seconds.
    void SetScrollingBackgrounds(const std::vector<Shared::MapBackgroundData>& layers, float fadeSeconds = 0);
    void Draw(Engine::Painter& painter) override;

private:
    struct View;
    static void DrawLayer(Engine::Painter& painter, const Shared::MapBackgroundData& layer, const View& view);
    std::vector<Shared::MapBackgroundData> _layers, _fadingLayers;
    double _fadeStart = 0;
    float _fadeSeconds = 0;
};

}  // namespace Larkspur::CrestlineSystem
