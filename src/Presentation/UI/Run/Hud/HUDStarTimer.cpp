/*
 * Runs the time of three stars down one after another and shows it as gold in the slots and as
 * seconds in the text. Setup and ResetUI fill _stars, Tick takes the frame time off while
 * draining, and ExpireCurrentStar moves on to the next star or ends the time. CaptureCheckpoint
 * and RestoreCheckpoint keep that state and bring it back for a revive. ApplyVisualState draws the
 * slots and the text from _stars.
 */
#include "Presentation/UI/Run/Hud/HUDStarTimer.h"

#include <cmath>
#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::AudioPlayer;

// ---- a star

void GameplayStarSlot::SetFill(float normalized) {
    const float fill = normalized <= 0 ? 0 : normalized >= 1 ? 1 : Lerp(lowestGold, highestGold, normalized);
    fillImage->fill = fill;
    emptyImage->fill = 1 - fill;
}

void GameplayStarSlot::SetEmptied() {
    SetFill(0);
    // ApplyVisualState calls this for gone stars on each tick, so active particles mean that the
    // burst was shown already.
    if (particles->IsActiveSelf()) return;
    particles->SetActive(true);
    PunchScale(Object(), 0.35f, {.seconds = 0.4f, .clock = Clock::Unscaled});
}

void GameplayStarSlot::ResetSlot() {
    SetFill(1);
    particles->SetActive(false);
}

// ---- all three

void HUDStarTimer::Setup(std::array<float, 3> durations) {
    for (auto& duration : durations) duration = std::max(0.0f, duration);
    // The same durations again, while active, leave the running time alone. Negative ones are
    // raised to zero first, so they compare equal to what was stored.
    const bool isNew = !_isActive || durations != _durations;
    _isActive = true;
    Object().SetActive(true);
    if (!isNew) return;
    _durations = durations;
    ResetUI();
}

void HUDStarTimer::Deactivate() {
    StopDraining();
    _isActive = false;
    _checkpoint.reset();
    Object().SetActive(false);
}

void HUDStarTimer::ResetUI() {
    if (!_isActive) return;
    StopDraining();
    _checkpoint.reset();
    _stars = {.remaining = _durations[0], .duration = _durations[0], .totalRemaining = TotalDuration()};
    ApplyVisualState();
}

void HUDStarTimer::StopDraining() {
    _isDraining = _hasWarned = false;
    lastSeconds->Stop();
}

void HUDStarTimer::Tick() {
    if (!_isActive || !_isDraining) return;
    const float passed = Time().FrameTime();
    _stars.totalRemaining = std::max(0.0f, _stars.totalRemaining - passed);
    _stars.remaining -= passed;
    if (_stars.remaining <= 0) ExpireCurrentStar();
    ApplyVisualState();
    WarnOfLastSeconds();
}

/// Sounds go on while the world stands still; this one must not.
void HUDStarTimer::OnUpdate() {
    const bool isStandingStill = Time().scale == 0;
    if (std::exchange(_isStandingStill, isStandingStill) != isStandingStill) isStandingStill ? lastSeconds->Pause() : lastSeconds->Resume();
}

void HUDStarTimer::WarnOfLastSeconds() {
    constexpr float warning = 5;
    if (_hasWarned || !_isDraining || !_isTimeOutEnabled || _stars.totalRemaining > warning) return;
    _hasWarned = true;
    lastSeconds->Play();
}

void HUDStarTimer::ExpireCurrentStar() {
    starSlots[static_cast<std::size_t>(_stars.index)]->SetEmptied();
    AudioPlayer::Instance().PlayUISoundEffect(Common::UISoundType::StarWhoosh);
    onStarEmptied.Raise(_stars.index + 1);
    if (_stars.index < _lastStar) {
        const float next = _durations[static_cast<std::size_t>(++_stars.index)];
        // With 15 seconds for the next star, an overshoot of 0.2 leaves it 14.8, and a star broken
        // with 8 left gives it 23. The last star takes all that remains, with the time a revive
        // may have added.
        _stars.remaining = _stars.index == _lastStar ? _stars.totalRemaining : _stars.remaining + next;
        // Time carried over widens the scale, so 23 of 23 seconds show a full star.
        _stars.duration = std::max(_stars.remaining, next);
        return;
    }
    StopDraining();
    _stars.remaining = _stars.totalRemaining = 0;
    if (!_isTimeOutEnabled) return;
    AudioPlayer::Instance().PlayGamePlaySoundEffect(Common::GamePlaySoundType::TimesUpFogHorn);
    onTimeUp.Raise();
}

void HUDStarTimer::BreakStars(int count) {
    if (!_isActive || !_isDraining || _stars.index >= count) return;
    while (_stars.index < count) ExpireCurrentStar();
    ApplyVisualState();
}

void HUDStarTimer::CaptureCheckpoint(float routeProgress) {
    if (_isActive) _checkpoint = {_stars, routeProgress};
}

/// Whoever has paid for the revive must be able to arrive: he gets at least the share of the time that belongs to the way left, and some
/// seconds to get going. What he lacks of it joins the last star.
bool HUDStarTimer::RestoreCheckpoint() {
    constexpr float toGetGoing = 5;
    if (!_isActive || !_checkpoint) return false;
    StopDraining();
    _stars = _checkpoint->stars;
    // At a TotalDuration() of 60 and a progress of 0.75, at least 0.25 * 60 + 5 = 20 seconds are
    // left. A checkpoint with more keeps its own.
    _stars.totalRemaining = std::max(_stars.totalRemaining, (1 - _checkpoint->routeProgress) * TotalDuration() + toGetGoing);
    if (_stars.index == _lastStar) _stars.remaining = _stars.totalRemaining;
    _stars.duration = std::max(_stars.duration, _stars.remaining);
    ApplyVisualState();
    return true;
}

void HUDStarTimer::ApplyVisualState() {
    for (int index = 0; index < std::ssize(starSlots); ++index) {
        auto& slot = *starSlots[static_cast<std::size_t>(index)];
        // Stars still to come and the current one are reset, since a restored checkpoint may bring
        // back stars already shown as empty.
        if (index > _stars.index) slot.ResetSlot();
        else if (index == _stars.index && _stars.totalRemaining > 0) slot.ResetSlot(), slot.SetFill(CurrentFill());
        else slot.SetEmptied();
    }
    // Rounded up, so 0.2 seconds read 1s, and 0s appears only when the time is over.
    remainingTimeText->SetText(Format("{0}s", static_cast<int>(std::ceil(_stars.totalRemaining))));
}

}  // namespace Larkspur::Presentation::UI
