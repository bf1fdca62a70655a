#pragma once
// The slot machine beside a delivery's result. Its reel drifts until the lever is pulled; then it spins and stops on a prize that was
// drawn before.
#include "Common/GameAudio/SoundTypes.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Interface/Image.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/UI/Run/SlotItemStream.h"

namespace Larkspur::Presentation::UI {

/// Seconds, pixels, pixels a second, degrees.
struct SlotMachineConfig {
    float ItemWidth = 160;
    int BufferIconsEachSide = 2;  // beyond the visible ones
    float IdleSpeed = 80;
    int MaxConsecutiveRepeat = 1;
    // The speeds say which share of the way each phase has.
    float AccelerateDuration = 0.4f, CruiseDuration = 1, DecelerateDuration = 1.3f;
    float AccelerateSpeed = 400, CruiseSpeed = 1200, DecelerateSpeed = 1200;
    Engine::Ease AccelerateEase = Engine::Ease::QuadraticIn, CruiseEase = Engine::Ease::Linear, DecelerateEase = Engine::Ease::CubicOut;
    int MinSpinItems = 8;
    float HandleRotationAngle = -90, HandleDownDuration = 0.2f, HandleReturnDuration = 0.3f;
    Engine::Ease HandleDownEase = Engine::Ease::QuadraticOut, HandleReturnEase = Engine::Ease::BackOut;
    Common::UISoundType HandleDownSfx = Common::UISoundType::HandleDownSfx, ReelSpinLoopSfx = Common::UISoundType::ReelSpinLoopSfx,
                        ReelStopSfx = Common::UISoundType::ReelStopSfx, WinSfx = Common::UISoundType::WinSfx;
    float BounceSquashScale = 0.85f, BounceSquashDuration = 0.08f;
    float BounceJumpHeight = 30, BounceOvershootScale = 1.15f, BounceUpDuration = 0.15f, BounceSettleDuration = 0.2f;
    Engine::Ease ShrinkEase = Engine::Ease::QuadraticOut, BounceUpEase = Engine::Ease::QuadraticOut, BounceSettleEase = Engine::Ease::BounceOut;
    DESCRIBE(SlotMachineConfig, ItemWidth, BufferIconsEachSide, IdleSpeed, MaxConsecutiveRepeat, AccelerateDuration, CruiseDuration, DecelerateDuration,
             AccelerateSpeed, CruiseSpeed, DecelerateSpeed, AccelerateEase, CruiseEase, DecelerateEase, MinSpinItems, HandleRotationAngle,
             HandleDownDuration, HandleReturnDuration, HandleDownEase, HandleReturnEase, HandleDownSfx, ReelSpinLoopSfx, ReelStopSfx, WinSfx,
             BounceSquashScale, BounceSquashDuration, BounceJumpHeight, BounceOvershootScale, BounceUpDuration, BounceSettleDuration, ShrinkEase,
             BounceUpEase, BounceSettleEase)
};

/// One prize on the reel.
class ReelItem : public Engine::Component {
public:
    Engine::Ref<Engine::Image> IconImage, BackgroundImage;
    DESCRIBE(ReelItem, IconImage, BackgroundImage)
};

/// Lays a few pictures out as if the whole strip were there.
class SlotReel : public Engine::Component {
public:
    Engine::Asset<Engine::Template> iconPrefab;
    DESCRIBE(SlotReel, iconPrefab)

    void Initialize(std::vector<InterfaceAdapter::SlotItemView> items, const SlotMachineConfig& config);
    /// How far the strip has run to the left.
    float Offset() const { return _offset; }
    void SetOffset(float offset);
    SlotItemStream& Stream() { return *_stream; }
    bool HasItems() const { return !_items.empty(); }

private:
    std::vector<InterfaceAdapter::SlotItemView> _items;
    std::vector<Engine::Ref<ReelItem>> _pool;
    std::optional<SlotItemStream> _stream;
    float _itemWidth = 1, _offset = 0;
};

class SlotMachine : public Engine::Component {
public:
    Engine::Ref<SlotReel> reel;
    Engine::Ref<Engine::SceneObject> handle;
    Engine::Ref<Engine::AudioSource> reelSound;
    Engine::Ref<Engine::ParticleSystem> handleEffect;
    std::vector<Engine::Ref<Engine::ParticleSystem>> winEffects;
    std::vector<Engine::Ref<Engine::SceneObject>> lamps;  // take turns while it works
    SlotMachineConfig slotMachineConfig;
    DESCRIBE(SlotMachine, reel, handle, reelSound, handleEffect, winEffects, lamps, slotMachineConfig)

    void SetConfig(InterfaceAdapter::SlotMachineRewardsView rewards);
    /// Ready for another spin.
    void ResetToIdle();
    bool IsIdle() const { return _state == State::Idle && reel->HasItems(); }
    /// By weight; the next spin stops on it.
    const InterfaceAdapter::SlotItemView& DrawPrize();
    /// Done once everything has come to rest. Only while idle.
    Engine::Task<> PlaySpin();

    void OnUpdate() override;
    void OnDisabled() override;

private:
    enum class State { Idle, Spinning, Land };

    Engine::Task<> PullHandle();
    Engine::Task<> SpinReelToPrize();
    Engine::Task<> Bounce();

    State _state = State::Idle;
    std::vector<InterfaceAdapter::SlotItemView> _items;
    int _prize = 0;
    std::optional<Engine::Vector3> _restingPosition;
};

}  // namespace Larkspur::Presentation::UI
