#include "CrestlineSystem/Map/MapItems/FlagPoint.h"

#include "CrestlineSystem/Map/MapItems/SurfaceDetector.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;

void FlagPoint::UpdateFlag(const FlagPlace& place) { _label = place.label; }

void FlagPoint::OnEnabled() {
    _time.reset();
    flagTop->SetLocalPosition(_initialFlagPosition);
    burst->SetActive(false);
}

void FlagPoint::Activate() {
    if (_time) return;
    _time = 0;
    burst->SetActive(true);
    onActivate.Raise(_label);
}

/// The cloth rises a little too far and settles.
void FlagPoint::OnUpdate() {
    constexpr float rise = 0.9f, duration = 0.35f, overshoot = 1.7f;
    if (!_time || *_time >= duration) return;
    *_time = std::min(*_time + Engine::Time().FrameTime(), duration);
    const float left = *_time / duration - 1;
    flagTop->SetLocalPosition(_initialFlagPosition + Vector3{0, rise * (1 + left * left * ((overshoot + 1) * left + overshoot))});
}

void MapFlagGenerator::GenerateFlagPoints(const std::vector<Shared::EndlessFlagData>& points) {
    std::vector<FlagPlace> places;
    for (const auto& point : points) places.push_back({static_cast<float>(point.Distance), point.Label, point.Percentage, std::nullopt});
    Generate(std::move(places));
}

std::optional<Vector3> MapFlagGenerator::FindPosition(const FlagPlace& place) const { return SurfaceDetector::GetCorrectPosition(place.x); }

void MapFlagGenerator::Prepare(FlagPoint& flag, const FlagPlace& place) {
    flag.onActivate.Clear();
    flag.onActivate.Subscribe(*this, [this](const std::string& label) { onFlagActivated.Raise(label); });
    flag.UpdateFlag(place);
}

bool MapFlagGenerator::TryShowMarker(float positionX, const std::string& caption, const std::string& text) {
    HideMarker();
    _markerPoint = Show({positionX, {}, text, caption});
    if (_markerPoint) _markerPoint->onActivate.Clear();  // passing one's own best is no news for others
    return _markerPoint != nullptr;
}

void MapFlagGenerator::HideMarker() {
    if (_markerPoint) Release(*_markerPoint);
    _markerPoint = nullptr;
}

}  // namespace Larkspur::CrestlineSystem
