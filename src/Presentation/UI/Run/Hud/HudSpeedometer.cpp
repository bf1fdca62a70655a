/*
 * Moves the dial and the route bar of a run. The needle, the lights and the blinking image follow
 * one smoothed value that chases the wanted one, so a new needle value shows only once OnUpdate
 * runs. The route keeps one stop for each respawn point, in the order of _points, and FillBar
 * finds them by that index.
 */
#include "Presentation/UI/Run/Hud/HudSpeedometer.h"

#include <cmath>
#include <numbers>

#include "Engine/Time/GameTime.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

// ---- the dial

void HudSpeedometer::SetDistanceText(int metres) { distanceCounter->SetText(Format("{0}", metres)); }

// Clears both values, so the needle drops at the next update instead of gliding down.
void HudSpeedometer::ResetUI() { _rpm = _wantedRpm = 0; }

void HudSpeedometer::OnUpdate() {
    constexpr float rate = 5, fullPower = 0.999f, blinksASecond = 6;
    // At 60 frames a second this closes 5 / 60, about 0.083, of the gap each frame; the clamp
    // keeps a long frame from overshooting.
    _rpm = Lerp(_rpm, _wantedRpm, Clamp01(Time().FrameTime() * rate));
    // 0 gives 90 degrees, 0.5 gives 0 and 1 gives -90.
    needle->SetLocalAngle(90 - 180 * _rpm);
    lights->fill = _rpm / 2;  // of a whole circle
    const bool isFull = _rpm > fullPower;
    const double phase = Time().Scaled() * blinksASecond * std::numbers::pi;
    blinkImage->colour.a = isFull ? static_cast<float>(0.5 + 0.5 * std::sin(phase)) : 0;
}

// ---- the way

void HudRoute::InitRespawnPoints(const std::vector<float>& points) {
    // FillBar may run often, but the stops are rebuilt only for a different road.
    if (points == _points) return;
    _points = points;
    while (!stopsParent->Children().empty()) stopsParent->Children().front()->DestroyNow();
    for (const float point : points) {
        auto& box = Rectangle::Of(Instantiate(*stopTemplate, stopsParent.Get()));
        box.SetAnchors({Clamp01(point), 0.5f}, {Clamp01(point), 0.5f});
        box.SetAnchoredPosition({0, 0});
    }
}

void HudRoute::FillBar(float progress) {
    constexpr float crumb = 0.02f;     // its ends stay whole, however short it is
    constexpr float halfVan = 0.035f;  // which does not hang over the start
    progress = Clamp01(progress);
    // A progress of 0.01 draws no bar, while the van already stands at 0.035.
    bar->fill = progress < crumb ? 0 : progress;
    const float place = std::max(progress, halfVan);
    vehicle->SetAnchors({place, vehicle->AnchorMin().y}, {place, vehicle->AnchorMax().y});
    for (std::size_t index = 0; index < _points.size(); ++index) {
        auto& stop = *stopsParent->Children()[index]->GetComponent<Image>();
        const auto& wanted = progress >= _points[index] ? stopReachedSprite : stopSprite;
        if (stop.sprite == wanted) continue;
        stop.sprite = wanted;
    }
}

}  // namespace Larkspur::Presentation::UI
