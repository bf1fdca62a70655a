#pragma once
// Flags beside the road: how far others came in an endless run, and one's own best in a campaign level. The van's flag trigger pops
// them up.
#include "CrestlineSystem/Map/MapItems/MapPointGenerator.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Text/WorldText.h"
#include "Shared/Course/EndlessLevelData.h"

namespace Larkspur::CrestlineSystem {

/// What the van's flag trigger looks for.
class IFlagPoint {
public:
    virtual ~IFlagPoint() = default;
    virtual void Activate() = 0;
};

struct FlagPlace {
    float x = 0;
    std::string label, text;
    std::optional<std::string> caption;  // none: the template's
    Shared::FlagKind kind = Shared::FlagKind::RoundDistance;
    float courseHeight = 0;
};

class FlagPoint : public Engine::Component, public IFlagPoint {
public:
    Engine::Ref<Engine::SpriteRenderer> flagTop;           // the cloth, which pops up
    std::vector<Engine::Asset<Engine::Sprite>> flagSprites;  // each flag at a round distance takes the next one
    Engine::Asset<Engine::Sprite> ownBestSprite, rivalSprite;
    Engine::Colour words, ownBestWords;                      // on these cloths
    Engine::Ref<Engine::WorldText> text, captionText;
    Engine::Ref<Engine::ParticleSystem> burst;
    Engine::Ref<Engine::AudioSource> audioPlayer;
    std::vector<Engine::Asset<Engine::Sound>> audioClips;  // one of them is heard
    DESCRIBE(FlagPoint, flagTop, flagSprites, ownBestSprite, rivalSprite, words, ownBestWords, text, captionText, burst, audioPlayer, audioClips)

    /// Its label, once until it is placed again.
    Engine::Event<const std::string&> onActivate;

    void UpdateFlag(const FlagPlace& place);
    /// Does nothing while the flag is up.
    void Activate() override;

    void OnEnabled() override;

private:
    std::string _label;
    std::optional<std::string> _defaultCaption;
    std::optional<Engine::Vector3> _initialFlagPosition;
    bool _isActive = false;
};

class MapFlagGenerator : public MapPointGenerator<FlagPoint, FlagPlace> {
public:
    DESCRIBE_DERIVED(MapFlagGenerator, MapPointGenerator)

    /// Their distances count as x in the world.
    void GenerateFlagPoints(const std::vector<Shared::EndlessFlagData>& points, float courseHeight = 0);
    Engine::Event<const std::string&> onFlagActivated;

    /// One marker at most. False where there is no ground at x.
    bool TryShowMarker(float positionX, const std::string& caption, const std::string& text);
    void HideMarker();

protected:
    std::optional<Engine::Vector3> FindPosition(const FlagPlace& place) const override;
    void Prepare(FlagPoint& flag, const FlagPlace& place) override;

private:
    FlagPoint* _markerPoint = nullptr;
};

}  // namespace Larkspur::CrestlineSystem
