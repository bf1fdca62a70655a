#pragma once
#include <limits>

#include "Engine/Audio/AudioSource.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

DEFINE_ENUM(ChatterReaction, Flip = 0, PerfectLanding = 1, NearCrash = 2, DroppedPackage = 3)

struct ChatterReactionClips {
    ChatterReaction reaction = ChatterReaction::Flip;
    std::vector<Engine::Asset<Engine::Sound>> clips;
    DESCRIBE(ChatterReactionClips, reaction, clips)
};

/// The driver talks to himself now and then, and about what happens.
class MrBrambleChatter : public Engine::Component, public Shared::IFrameUpdatable {
public:
    float minSoundInterval = 10, maxSoundInterval = 20;  // seconds
    Engine::Ref<Engine::AudioSource> audioPlayer;
    std::vector<Engine::Asset<Engine::Sound>> audioClips;
    std::vector<ChatterReactionClips> reactionClips;
    DESCRIBE(MrBrambleChatter, minSoundInterval, maxSoundInterval, audioPlayer, audioClips, reactionClips)

    /// What he still speaks of: who has lost the run only of parcels that fall, who has won it leaves the word to those who cheer.
    enum class Topics { All, LostParcels, None };
    Topics topics = Topics::All;

    /// Without a line of its own, any will do. He does not interrupt what he says of a lost parcel: where one falls, others follow.
    void PlayReaction(ChatterReaction reaction);

    int UpdateInterval() const override { return 10; }
    void ManagedUpdate() override;
    void OnCreated() override { Schedule(); }

private:
    void Schedule();
    bool _isAboutParcel = false;  // his last line
    double _nextSoundTime = std::numeric_limits<double>::max();
};

}  // namespace Larkspur::CrestlineSystem
