/*
 * Plays the opening of one loot box and waits until the player is done with it. ShowLootBoxAsync
 * sets the stage and then only waits for the button; what happens meanwhile is driven by the
 * animator, whose states decide what a tap does and whose moments bring out the rewards.
 * _rewardsOut counts those that are out and ties these steps together. ResetPanel must come before
 * each box, and also ends a wait that is still going on.
 */
#include "Presentation/UI/Rewards/LootBoxPanel.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Math/Random.h"
#include "Presentation/UI/Styles/ItemStyles.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using Common::AudioPlayer;
using Common::HeroSoundType;
using Common::UISoundType;

namespace {

// Ends only because DestroyNow takes the child out of the row at once.
void Empty(SceneObject& row) {
    while (!row.Children().empty()) row.Children().front()->DestroyNow();
}

}  // namespace

void LootBoxPanel::OnInitialize() {
    tapButton->onClick.Subscribe(*this, [this] { HandleTap(); });
    skipButton->onClick.Subscribe(*this, [this] { ShowAllRewards(); });
    itemToAnimate->onEquipClick.Subscribe(*this, &LootBoxPanel::Equip);
    animator->onMoment.Subscribe(*this, [this](const std::string& moment, const std::string&) { HandleMoment(moment); });
}

Task<> LootBoxPanel::ShowLootBoxAsync(InterfaceAdapter::ViewLootBox box, LootBoxActions actions) {
    ResetPanel();
    const auto& style = Style<LootBoxStyle>().GetStyle(box.LootBoxType);
    closedBoxImage->sprite = style.CloseIcon;
    openBoxImage->sprite = style.OpenIcon;
    _actions = actions;
    _rewards = DescribeAll(box);
    // One empty place for each reward, so that HandleArrival can find the place by the reward's
    // number.
    for (std::size_t place = 0; place < _rewards.size(); ++place) Instantiate(*placePrefab, &rewardsSoFar->Object());
    Show().Forget();

    bool isDone = false;
    // The handler below writes to a local variable, so it must not outlive this call. Declared
    // after isDone, this ends first.
    const Lifetime listening;
    doneButton->onClick.Subscribe(listening, [&] { isDone = true; });
    co_await WaitUntil([&] { return isDone; }, _box.Token());
    doneButton->interactable = false;
    // The failure reaches LootBoxModal, which goes on to its next box.
    if (!co_await actions.TryClaimLootBoxFunc(box.ID)) throw std::runtime_error("Couldn't claim the loot box " + box.ID);
}

void LootBoxPanel::ResetPanel() {
    // Cancelled before it is replaced, since whoever is waiting holds a token of the old source.
    _box.Cancel();
    _box = CancellationSource();
    _rewardsOut = 0;
    _currentPitch = 1;
    animator->speed = 1;
    animator->Reset();
    closedBoxImage->Object().SetActive(true);
    openBoxImage->Object().SetActive(false);
    itemToAnimate->Object().SetActive(false);
    doneButton->interactable = true;
    Empty(rewardsSoFar->Object());
    Empty(items->Object());
}

void LootBoxPanel::HandleTap() {
    const auto& state = animator->State();
    // A tap that fits no branch does nothing, such as one during "OpenBox" when the last reward is
    // already out.
    if (state == "Idle") animator->SetTrigger("OnFirstTap");
    else if (state == "IdleLeft") animator->SetTrigger("OnOpenBoxTap");
    else if (state == "MoveLeft" || (state == "OpenBox" && !IsLastRewardOut())) animator->speed = animatorSpeedMultiplier;
    else if (state == "OpenIdle" && IsLastRewardOut()) ShowAllRewards();
    else if (state == "OpenIdle") animator->SetTrigger("OnRepeat");
}

void LootBoxPanel::HandleMoment(const std::string& moment) {
    auto& audio = AudioPlayer::Instance();
    if (moment == "In") audio.PlayGamePlaySoundEffect(Common::GamePlaySoundType::BoosterParachute);
    else if (moment == "MoveLeft") audio.PlayUISoundEffect(UISoundType::LootBoxLand);
    else if (moment == "OpenBox") audio.PlayUISoundEffect(_rewardsOut == 0 ? UISoundType::LootBoxOpen : UISoundType::LootBoxNext, _currentPitch);
    else if (moment == "SpawnLootBoxItem") SpawnLootBoxItem();
    else if (moment == "StartItemToAnimateInternalAnimation") HandleArrival();
    else if (moment == "ResetAnimatorSpeed") animator->speed = 1;
}

void LootBoxPanel::SpawnLootBoxItem() {
    if (IsLastRewardOut()) return;
    constexpr float higher = 1.05f;
    // Each reward raises the pitch by a twentieth: 1, then 1.05, then 1.1025. ResetPanel brings it
    // back to 1.
    _currentPitch *= higher;
    closedBoxImage->Object().SetActive(false);
    openBoxImage->Object().SetActive(true);
    itemToAnimate->Object().SetActive(false);  // so that it comes anew
    // The count moves on at once, so the reward in the light is number _rewardsOut - 1 from here
    // on.
    itemToAnimate->UpdateUI(_rewards[_rewardsOut++]);
    itemToAnimate->Object().SetActive(true);
}

/// It counts, and joins those that have come before.
void LootBoxPanel::HandleArrival() {
    // Nothing is out yet, and 0 - 1 would wrap round to a huge index.
    if (_rewardsOut == 0) return;
    itemToAnimate->StartAnimation();
    const auto last = _rewardsOut - 1;
    Instantiate(*tilePrefab, rewardsSoFar->Object().Children()[last].get()).GetComponent<UILootBoxItem>()->UpdateUI(_rewards[last]);
}

void LootBoxPanel::ShowAllRewards() {
    constexpr std::size_t longestRow = 4;
    // Counts all as out, so that a "SpawnLootBoxItem" moment that still comes does nothing.
    _rewardsOut = _rewards.size();
    Empty(items->Object());
    // Rounded up twice, to fill the rows evenly: 5 rewards need 2 rows, and so 3 columns, which
    // gives 3 and 2 instead of 4 and 1. At least one row, or a box without rewards would divide by
    // zero.
    const auto rows = std::max<std::size_t>((_rewards.size() + longestRow - 1) / longestRow, 1);
    items->columns = static_cast<int>((_rewards.size() + rows - 1) / rows);
    for (const auto& reward : _rewards) {
        auto& card = *Instantiate(*cardPrefab, &items->Object()).GetComponent<UILootBoxItem>();
        card.UpdateUI(reward);
        card.FinishAnimation();
    }
    // A tap may have left the animator at the higher speed.
    animator->speed = 1;
    animator->Play("LootIdle");

    constexpr HeroSoundType cheers[] = {HeroSoundType::MasterBrambleLootRollTadaa, HeroSoundType::MasterBrambleLootRollOhLook, HeroSoundType::MasterBrambleLootRollAhYes};
    AudioPlayer::Instance().PlayHeroSoundEffect(cheers[Randomness().Integer(static_cast<int>(std::size(cheers)))]);
}

void LootBoxPanel::Equip(const InterfaceAdapter::CosmeticView& item) {
    // The type of item is taken from the action's parameter, and the plain item is cast to it. The
    // cast checks nothing, so each case must pass the action of its own cosmetic type.
    const auto equip = [&]<class TItem>(const std::function<Task<bool>(TItem)>& action) { action(static_cast<TItem>(item.Item)).Forget(); };
    switch (item.CosmeticType) {
        case Shared::CosmeticType::Skins: return equip(_actions.EquipSkinFunc);
        case Shared::CosmeticType::Wheels: return equip(_actions.EquipWheelFunc);
        case Shared::CosmeticType::Toppers: return equip(_actions.EquipTopperFunc);
        case Shared::CosmeticType::Trails: return equip(_actions.EquipTrailFunc);
        case Shared::CosmeticType::None: return;
    }
}

}  // namespace Larkspur::Presentation::UI
