#include "CrestlineSystem/Vehicle/MrBrambleChatter.h"

#include "Engine/Math/Random.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void MrBrambleChatter::Schedule() { _nextSoundTime = Time().Scaled() + Randomness().Number(minSoundInterval, maxSoundInterval); }

void MrBrambleChatter::ManagedUpdate() {
    if (Time().Scaled() <= _nextSoundTime) return;
    Schedule();
    audioPlayer->PlayOneOf(audioClips);
}

void MrBrambleChatter::PlayReaction(ChatterReaction reaction) {
    const auto found = std::ranges::find(reactionClips, reaction, &ChatterReactionClips::reaction);
    const auto& clips = found == reactionClips.end() || found->clips.empty() ? audioClips : found->clips;
    if (clips.empty()) return;
    audioPlayer->PlayOneOf(clips);
    Schedule();
}

}  // namespace Larkspur::CrestlineSystem
