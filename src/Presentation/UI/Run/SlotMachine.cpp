/*
 * Runs a slot machine whose outcome is settled before anything moves. SetConfig gives the same
 * list to the machine and its reel, so the index that DrawPrize stores means the same prize in
 * both. PlaySpin then pulls the handle, forces that prize into the strip at the landing place,
 * runs the reel there and bounces the machine. Between spins OnUpdate lets the reel drift, which
 * it does only in the idle state, so ResetToIdle has to follow a spin before the drift goes on.
 */
#include "Presentation/UI/Run/SlotMachine.h"

#include <cmath>

#include "Common/GameAudio/AudioPlayer.h"
#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using InterfaceAdapter::SlotItemView;

namespace {

void PlaySound(Common::UISoundType sound) { Common::AudioPlayer::Instance().PlayUISoundEffect(sound); }

}  // namespace

// ---- the reel

void SlotReel::Initialize(std::vector<SlotItemView> items, const SlotMachineConfig& config) {
    _items = std::move(items);
    _itemWidth = config.ItemWidth;
    // A new strip replaces the old one along with its origin, as the old indices may not fit the
    // new list.
    _stream.emplace(static_cast<int>(_items.size()), config.MaxConsecutiveRepeat);
    constexpr int visibleIcons = 3;
    // Without items there are no pictures, so SetOffset never asks the strip for a prize. With two
    // buffer icons on each side there are 2 * 2 + 3 = 7.
    const auto poolSize = _items.empty() ? 0 : static_cast<std::size_t>(2 * config.BufferIconsEachSide + visibleIcons);
    // The pool is kept between calls and only its difference in size is destroyed or made. The
    // object has to go before its reference is dropped.
    for (; _pool.size() > poolSize; _pool.pop_back()) _pool.back()->Object().Destroy();
    while (_pool.size() < poolSize) _pool.emplace_back(Instantiate(*iconPrefab, &Object()).GetComponent<ReelItem>());
    // Draws the new items at the present offset.
    SetOffset(_offset);
}

// Moves no picture from one end to the other: each call assigns positions and sprites to the whole
// pool afresh. With a width of 160, an offset of 400 and seven pictures, the middle place is 2 and
// the rest 80, so picture 3 shows place 2 at x = -80 and picture 0 shows place -1 at x = -560.
void SlotReel::SetOffset(float offset) {
    _offset = offset;
    const int half = static_cast<int>(_pool.size()) / 2;
    // Rounding down, not towards zero, keeps the rest from turning negative when the offset is
    // below zero.
    const int middle = static_cast<int>(std::floor(offset / _itemWidth));
    const float rest = offset - _itemWidth * static_cast<float>(middle);
    const auto& style = Style<SlotMachineRewardStyle>();
    // Goes from left to right, so that on a new strip the leftmost place is asked for first and
    // becomes the origin.
    for (int place = 0; place < std::ssize(_pool); ++place) {
        auto& icon = *_pool[static_cast<std::size_t>(place)];
        const auto& item = _items[static_cast<std::size_t>(_stream->GetItem(middle + place - half))];
        const auto& look = style.Get(item.SlotMachineRewardType);
        Rectangle::Of(icon.Object()).SetAnchoredPosition({_itemWidth * static_cast<float>(place - half) - rest, 0});
        icon.IconImage->sprite = look.Icon;
        icon.BackgroundImage->sprite = look.Background;
        // An item whose style has no background gets its background image switched off.
        icon.BackgroundImage->SetEnabled(static_cast<bool>(look.Background));
    }
}

// ---- the machine

void SlotMachine::SetConfig(InterfaceAdapter::SlotMachineRewardsView rewards) {
    _items = std::move(rewards.Items);
    // The reel takes its own copy; the machine keeps its list for drawing.
    reel->Initialize(_items, slotMachineConfig);
}

void SlotMachine::ResetToIdle() { _state = State::Idle; }

void SlotMachine::OnUpdate() {
    if (IsIdle()) reel->SetOffset(reel->Offset() + slotMachineConfig.IdleSpeed * Time().FrameTime());
    constexpr double changesASecond = 7;
    // Counts changes and wraps round the lamps: with four of them, 1.5 seconds give 10 changes and
    // light lamp 2. The lower bound of 1 avoids a division by zero when there are no lamps.
    const auto lit = static_cast<std::size_t>(Time().At(Clock::Scaled) * changesASecond) % std::max<std::size_t>(lamps.size(), 1);
    for (std::size_t lamp = 0; lamp < lamps.size(); ++lamp) lamps[lamp]->SetActive(_state == State::Spinning && lamp == lit);
}

/// The next show finds everything in its place, however far a spin had come.
void SlotMachine::OnDisabled() {
    if (handle) handle->SetLocalAngle(0);
    // Set only while Bounce is running; at other times position and scale were not touched.
    if (!_restingPosition) return;
    Object().SetLocalPosition(*_restingPosition);
    Object().SetLocalScale({1, 1, 1});
    _restingPosition.reset();
}

// Call it before PlaySpin, which stops on whatever index was stored last. The reference points
// into the machine's list and holds until SetConfig replaces that.
const SlotItemView& SlotMachine::DrawPrize() {
    _prize = WeightedRandomPicker::Pick(_items);
    return _items[static_cast<std::size_t>(_prize)];
}

Task<> SlotMachine::PlaySpin() {
    // Leaving the idle state first keeps OnUpdate from moving the reel while the spin animates it,
    // and lets the lamps run.
    _state = State::Spinning;
    co_await PullHandle();
    co_await SpinReelToPrize();
    co_await Bounce();
    // Lamps go out and the reel stays on its prize, as Land is neither spinning nor idle.
    _state = State::Land;
    PlaySound(slotMachineConfig.WinSfx);
}

Task<> SlotMachine::PullHandle() {
    const auto& config = slotMachineConfig;
    PlaySound(config.HandleDownSfx);
    if (handleEffect) handleEffect->Play();
    co_await RotateTo(*handle, config.HandleRotationAngle, {.seconds = config.HandleDownDuration, .ease = config.HandleDownEase});
    co_await RotateTo(*handle, 0, {.seconds = config.HandleReturnDuration, .ease = config.HandleReturnEase});
}

// The phases' speeds times durations give the length of the way, which is then rounded to whole
// items. The defaults give 160 + 1200 + 1560 = 2920 pixels, or 18 items of 160. From an offset of
// 200, which lies in place 1, the reel lands on place 19 at offset 3040.
Task<> SlotMachine::SpinReelToPrize() {
    const auto& config = slotMachineConfig;
    const float start = reel->Offset();
    const float ways[] = {config.AccelerateSpeed * config.AccelerateDuration, config.CruiseSpeed * config.CruiseDuration,
                          config.DecelerateSpeed * config.DecelerateDuration};
    const float way = ways[0] + ways[1] + ways[2];
    const int travel = std::max(config.MinSpinItems, static_cast<int>(std::nearbyint(way / config.ItemWidth)));
    const int landing = travel + static_cast<int>(std::floor(start / config.ItemWidth));
    // A whole multiple of the width leaves no rest, so the middle picture stops exactly in the
    // centre.
    const float end = config.ItemWidth * static_cast<float>(landing);
    // Comes before the reel moves, while the landing place is still out of sight. By default it
    // lies at least eight places on, and the pictures reach only three beyond the middle.
    reel->Stream().ForceItem(landing, _prize);

    // The sound is a short loop: it runs for as long as the reel does.
    reelSound->clip = Common::SoundDatabase::Get().GetClip(config.ReelSpinLoopSfx);
    reelSound->Play();
    // Each target is the part of the real distance that the phases so far have in the planned way.
    // In the example above they are about 356, 1523 and 3040. The lower bound of 1 keeps a way of
    // zero from dividing by zero; the last phase then covers the whole distance.
    const struct { float to, seconds; Ease ease; } phases[] = {
        {start + (end - start) * ways[0] / std::max(way, 1.0f), config.AccelerateDuration, config.AccelerateEase},
        {start + (end - start) * (ways[0] + ways[1]) / std::max(way, 1.0f), config.CruiseDuration, config.CruiseEase},
        {end, config.DecelerateDuration, config.DecelerateEase}};
    for (const auto& phase : phases) {
        // The starting offset is read anew for each phase, so each goes on from where the one
        // before it stopped.
        co_await Animate(*this, {.seconds = phase.seconds, .ease = phase.ease},
                         [this, from = reel->Offset(), to = phase.to](float share) { reel->SetOffset(Lerp(from, to, share)); });
    }
    reelSound->Stop();
    PlaySound(config.ReelStopSfx);
}

Task<> SlotMachine::Bounce() {
    const auto& config = slotMachineConfig;
    auto& machine = Object();
    const Vector3 place = machine.LocalPosition(), top = place + Vector3{0, config.BounceJumpHeight, 0};
    // Kept for as long as the machine is out of place, so that OnDisabled can put it back if the
    // bounce is cut short.
    _restingPosition = place;
    const auto scale = [](float factor) { return Vector3{factor, factor, 1}; };
    co_await ScaleTo(machine, scale(config.BounceSquashScale), {.seconds = config.BounceSquashDuration, .ease = config.ShrinkEase});
    const Timing up{.seconds = config.BounceUpDuration, .ease = config.BounceUpEase};
    // Not awaited: growing shares its timing with the jump awaited below. Settling works the same
    // way.
    ScaleTo(machine, scale(config.BounceOvershootScale), up);
    co_await MoveTo(machine, top, up);
    for (const auto& effect : winEffects) {
        if (effect) effect->Play();
    }
    const Timing down{.seconds = config.BounceSettleDuration, .ease = config.BounceSettleEase};
    ScaleTo(machine, scale(1), down);
    co_await MoveTo(machine, place, down);
    // Back in place, so OnDisabled has nothing left to restore.
    _restingPosition.reset();
}

}  // namespace Larkspur::Presentation::UI
