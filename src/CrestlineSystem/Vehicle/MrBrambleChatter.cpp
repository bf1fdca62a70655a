/*
 * Plays remarks at random intervals and in reaction to events, with topics deciding which are
 * heard. A reaction that is played also puts off the next random remark.
 */
#include "CrestlineSystem/Vehicle/MrBrambleChatter.h"

#include "Engine/Math/Random.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void MrBrambleChatter::Schedule() { _nextSoundTime = Time().Scaled() + Randomness().Number(minSoundInterval, maxSoundInterval); }

void MrBrambleChatter::ManagedUpdate() {
    if (Time().Scaled() <= _nextSoundTime) return;
    // The next time is set before the topics are checked, so a muted remark is skipped and not
    // saved up.
    Schedule();
    if (topics != Topics::All) return;
    _isAboutParcel = false;
    audioPlayer->PlayOneOf(audioClips);
}

void MrBrambleChatter::PlayReaction(ChatterReaction reaction) {
    const bool isAboutParcel = reaction == ChatterReaction::DroppedPackage;
    const bool isWorthIt = topics == Topics::All || (topics == Topics::LostParcels && isAboutParcel);
    // A remark about a parcel is not cut off by another reaction while it is playing.
    if (!isWorthIt || (_isAboutParcel && audioPlayer->IsPlaying())) return;
    const auto found = std::ranges::find(reactionClips, reaction, &ChatterReactionClips::reaction);
    // A reaction without clips of its own falls back on the general ones.
    const auto& clips = found == reactionClips.end() || found->clips.empty() ? audioClips : found->clips;
    if (clips.empty()) return;
    _isAboutParcel = isAboutParcel;
    audioPlayer->PlayOneOf(clips);
    Schedule();
}

}  // namespace Larkspur::CrestlineSystem
