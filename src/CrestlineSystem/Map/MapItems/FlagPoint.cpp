/*
 * Dresses flags for their place, pops their cloth up when they are activated, and keeps one extra
 * marker for one's own best. A flag goes through UpdateFlag while it is still switched off, then
 * OnEnabled lowers the cloth, then Activate raises it and passes on the label. Flags are used
 * again, so the caption and cloth position they had at first are remembered.
 */
#include "CrestlineSystem/Map/MapItems/FlagPoint.h"

#include "CrestlineSystem/Map/MapItems/SurfaceDetector.h"
#include "Engine/Animation/Animate.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;
using Shared::FlagKind;

void FlagPoint::UpdateFlag(const FlagPlace& place) {
    // Read before SetText below overwrites it; later uses of this flag can only get the template's
    // caption from here.
    if (!_defaultCaption) _defaultCaption = captionText->label.Text();
    _label = place.label;
    // Shared by all flags, so the cloths go on in turn from one flag to the next, whichever
    // generator placed them.
    static std::size_t next = 0;
    if (place.kind == FlagKind::RoundDistance) flagTop->sprite = flagSprites[next++ % flagSprites.size()];
    else flagTop->sprite = place.kind == FlagKind::OwnBest ? ownBestSprite : rivalSprite;
    text->colour = captionText->colour = place.kind == FlagKind::OwnBest ? ownBestWords : words;
    text->label.SetText(place.text);
    const auto caption = place.caption.value_or(*_defaultCaption);
    captionText->label.SetText(caption);
    // Both lines belong on the cloth: below a caption the text lies lower than by itself.
    constexpr float alone = 0.16f, belowCaption = 0.27f;
    text->Object().SetLocalPosition(captionText->Object().LocalPosition() - Vector3{0, caption.empty() ? alone : belowCaption});
}

void FlagPoint::OnEnabled() {
    if (!_initialFlagPosition) _initialFlagPosition = flagTop->Object().LocalPosition();
    flagTop->Object().SetLocalPosition(*_initialFlagPosition);
    _isActive = false;
}

void FlagPoint::Activate() {
    if (_isActive) return;
    _isActive = true;
    constexpr Vector3 rise{0, 0.9f};
    // Needs OnEnabled to have run, as the rest position is stored there.
    Engine::MoveTo(flagTop->Object(), *_initialFlagPosition + rise, {.seconds = 0.35f, .ease = Engine::Ease::BackOut});
    burst->Play();
    audioPlayer->PlayOneOf(audioClips);
    onActivate.Raise(_label);
}

void MapFlagGenerator::GenerateFlagPoints(const std::vector<Shared::EndlessFlagData>& points, float courseHeight) {
    std::vector<FlagPlace> places;
    for (const auto& point : points) places.push_back({static_cast<float>(point.Distance), point.Label, point.Percentage, std::nullopt, point.Kind, courseHeight});
    Generate(places);
}

/// Many drives end in a hole: the flag for one stands behind it.
std::optional<Vector3> MapFlagGenerator::FindPosition(const FlagPlace& place) const {
    constexpr float widestHole = 12;
    std::optional<Vector3> position;
    // Goes in steps of one unit: if ground begins again at x 53.5, a flag meant for 50 tries 50 to
    // 53 in vain and stands at 54. Beyond 12 units it is given up.
    for (float beyond = 0; !position && beyond <= widestHole; ++beyond) position = SurfaceDetector::GetCorrectPosition(place.x + beyond, place.courseHeight);
    return position;
}

void MapFlagGenerator::Prepare(FlagPoint& flag, const FlagPlace& place) {
    flag.onActivate.Clear();
    flag.onActivate.Subscribe(*this, [this](const std::string& label) { onFlagActivated.Raise(label); });
    flag.UpdateFlag(place);
}

bool MapFlagGenerator::TryShowMarker(float positionX, const std::string& caption, const std::string& text) {
    HideMarker();
    // Show does not enter the marker among the placed points, so Restart and Forget pass it by and
    // HideMarker has to take it away.
    _markerPoint = Show({positionX, {}, text, caption, FlagKind::OwnBest});
    if (_markerPoint) _markerPoint->onActivate.Clear();  // passing one's own best is no news for others
    return _markerPoint != nullptr;
}

void MapFlagGenerator::HideMarker() {
    if (_markerPoint) Release(*_markerPoint);
    _markerPoint = nullptr;
}

}  // namespace Larkspur::CrestlineSystem
