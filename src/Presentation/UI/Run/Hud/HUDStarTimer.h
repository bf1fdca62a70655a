#pragma once
#include <array>

#include "Engine/Audio/AudioSource.h"
#include "Engine/Interface/Image.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// One of the three stars: a golden one that gives way to an empty one from the top. They never lie over each other, so both can fade.
class GameplayStarSlot : public Engine::Component {
public:
    Engine::Ref<Engine::Image> fillImage, emptyImage;
    Engine::Ref<Engine::SceneObject> particles;  // when it is lost
    float lowestGold = 0, highestGold = 1;       // of the drawing's height; the rest is rim and shadow
    DESCRIBE(GameplayStarSlot, fillImage, emptyImage, particles, lowestGold, highestGold)

    /// Some gold is seen until the very end.
    void SetFill(float normalized);
    void SetEmptied();
    void ResetSlot();
};

/// The three stars of a delivery drain one after the other. With the last one the run is lost, where the level says so.
class HUDStarTimer : public Engine::Component {
public:
    Engine::Event<int /*so far*/> onStarEmptied;
    Engine::Event<> onTimeUp;

    std::vector<Engine::Ref<GameplayStarSlot>> starSlots;  // the first drains first
    Engine::Ref<Engine::Text> remainingTimeText;
    Engine::Ref<Engine::AudioSource> lastSeconds;  // of the time that is left
    Engine::Ref<Engine::CanvasGroup> group;        // lets a high stack through
    DESCRIBE(HUDStarTimer, starSlots, remainingTimeText, lastSeconds, group)

    /// Seconds of each star. Stars that are the same as before go on as they are.
    void Setup(std::array<float, 3> durations);
    /// For runs without stars.
    void Deactivate();
    void SetTimeOutEnabled(bool isEnabled) { _isTimeOutEnabled = isEnabled; }
    /// Three full stars.
    void ResetUI();
    void StartDraining() { _isDraining = _isActive; }
    void StopDraining();
    /// Once a frame while the van can be driven.
    void Tick();
    /// Fallen parcels cost stars: so many are gone now. The time that they had left goes to the next one.
    void BreakStars(int count);

    void OnUpdate() override;

    // ---- a revive brings them back as they were at the last respawn point, and the last one then lasts long enough to arrive
    void CaptureCheckpoint(float routeProgress);
    bool RestoreCheckpoint();
    int ExpiredStarCount() const { return _stars.index; }

private:
    struct Stars {
        int index = 0;  // of the one that drains: so many are lost
        float remaining = 0, duration = 0;  // of that one
        float totalRemaining = 0;
    };
    struct Checkpoint {
        Stars stars;
        float routeProgress = 0;
    };
    void ExpireCurrentStar();
    void ApplyVisualState();
    void WarnOfLastSeconds();
    float TotalDuration() const { return _durations[0] + _durations[1] + _durations[2]; }
    float CurrentFill() const { return _stars.duration > 0 ? _stars.remaining / _stars.duration : 0; }

    static constexpr int _lastStar = 2;
    std::array<float, 3> _durations{};
    Stars _stars;
    std::optional<Checkpoint> _checkpoint;
    bool _isStandingStill = false;
    bool _isActive = false, _isDraining = false, _isTimeOutEnabled = true, _hasWarned = false;
};

}  // namespace Larkspur::Presentation::UI
