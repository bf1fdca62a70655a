/*
 * Turns the wheel to a chosen slice, fast at first and ever slower, and lets the pointer kick and
 * click as pegs go by. Spin moves the wheel frame by frame on unscaled time and calls Clack when a
 * peg was passed. Finished or cancelled, it leaves the wheel exactly on the slice and the pointer
 * upright.
 */
#include "Presentation/UI/Rewards/SpinnerHandler.h"

#include <utility>

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> SpinnerHandler::Spin(int targetSlice, int numberOfSlice, CancellationToken cancellationToken) {
    if (numberOfSlice <= 0) co_return;
    if (targetSlice < 0 || targetSlice >= numberOfSlice) {
        LogWarning("Target slice {0} is out of range for {1} slices. Clamping to valid range.", targetSlice, numberOfSlice);
        targetSlice = std::clamp(targetSlice, 0, numberOfSlice - 1);
    }
    constexpr float seconds = 6.5f, turns = 5 * 360, pegBeforeBoundary = 5;
    const float anglePerSlice = 360 / static_cast<float>(numberOfSlice), target = anglePerSlice * static_cast<float>(targetSlice);
    const float start = wheel->LocalAngle();
    // The inner fmod can be negative, so a turn is added before the second one. From 300 to 90
    // degrees: -210 becomes 150, and with five turns the way is 1950.
    const float way = std::fmod(std::fmod(target - start, 360.0f) + 360, 360.0f) + turns;
    // Pegs stand 5 degrees before the boundary of two slices: with 8 slices at 17.5 degrees, then
    // every 45.
    const float firstPeg = anglePerSlice / 2 - pegBeforeBoundary;
    const auto pegsUntil = [&](float angle) { return std::floor((angle - firstPeg) / anglePerSlice); };

    float angle = start;
    for (float time = 0; time < seconds && !cancellationToken.IsCancelled();) {
        co_await NextFrame();
        const float frame = Time().UnscaledFrameTime();
        time += frame;
        // A cubic slowdown: at half time 87.5% of the way is done.
        const float rest = 1 - std::min(time / seconds, 1.0f), last = std::exchange(angle, start + way * (1 - rest * rest * rest));
        wheel->SetLocalAngle(angle);
        // One clack a frame, however many pegs went by. A frame of no length would divide by zero.
        if (frame > 0 && pegsUntil(angle) > pegsUntil(last)) Clack((angle - last) / frame, anglePerSlice);
    }
    wheel->SetLocalAngle(target);
    // The kick must stop first, or it would tilt the pointer again.
    _kick.Stop();
    pointer->SetLocalAngle(0);
}

/// There and back before the next peg comes. The quicker they come, the quieter each: together they are as loud at first as at the end.
void SpinnerHandler::Clack(float wheelSpeed, float anglePerSlice) {
    constexpr float kick = -20;
    const float halfWay = 0.05f * (wheelSpeed <= 1 ? 1 : std::clamp(150 / wheelSpeed, 0.8f, 1.5f));
    // At 450 degrees a second and 45 a slice, a peg comes every 0.1 seconds: the kick is cut from
    // 0.08 to 0.07 seconds and the click plays at half volume.
    const float budget = std::max(anglePerSlice / wheelSpeed * 0.8f - 0.01f, 0.02f);
    constexpr float secondsOfFullVolume = 0.2f;
    auto& audio = Common::AudioPlayer::Instance();
    audio.SetUISoundSourcePitchValue(1);
    audio.sfxAudioSource->PlayOnce(Common::SoundDatabase::Get().GetClip(Common::UISoundType::ReelStopSfx), std::min(anglePerSlice / wheelSpeed / secondsOfFullVolume, 1.0f));
    _kick.Stop();
    _kick = Animate(*this, {.seconds = std::min(2 * halfWay, budget), .ease = Ease::Linear, .clock = Clock::Unscaled},
                    [this](float share) { pointer->SetLocalAngle(kick * (1 - std::abs(2 * share - 1))); });
}

}  // namespace Larkspur::Presentation::UI
