/*
 * Turns the contents of a loot box into WonReward records, and shows one such record with a count
 * of what the player owns. UpdateUI stores the reward, fills in the labels that the template has
 * and shows the amount owned before. StartAnimation then counts up by what was gathered, once for
 * each UpdateUI, and FinishAnimation jumps to the end. Both write through ShowOwned.
 */
#include "Presentation/UI/Rewards/UILootBoxItem.h"

#include <utility>

#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/RewardLook.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

WonReward Describe(const InterfaceAdapter::ViewCurrencyReward& reward) {
    const auto look = LookOf(Core::CurrencyReward{reward.Currency, reward.GatheredAmount});
    return {.Picture = look.Picture,
            .IsCoins = reward.Currency == Core::UserSoftCurrencies::Coin,
            .Name = look.Name,
            .Gathered = reward.GatheredAmount,
            .Balance = reward.OwnedAmount};
}

// An item that comes with no shards still counts as one gathered. Balance stays empty, which lets
// IsNewItem compare the shards.
WonReward Describe(const InterfaceAdapter::ViewCosmeticReward& reward) {
    const auto& view = reward.CosmeticView;
    const auto kind = EnumName(view.CosmeticType);
    return {.Picture = view.Icon,
            .Rarity = view.Rarity,
            .Name = Texts::Get()(kind + "_" + std::to_string(view.Item)),
            .Use = Texts::Get()("Use_" + kind),
            .Gathered = std::max(view.GatheredShard, 1),
            .OwnedShards = view.OwnedShared,
            .MaxShards = view.MaxShared,
            .Cosmetic = view};
}

// With no balance and no shards needed, a vehicle is a new item at once.
WonReward Describe(Shared::ExclusiveGarageVehicles vehicle) {
    const auto look = LookOf(vehicle);
    return {.Picture = look.Picture, .Rarity = Shared::Rarity::Exclusive, .Name = look.Name, .Use = Texts::Get()("Use_Vehicle")};
}

std::vector<WonReward> DescribeAll(const InterfaceAdapter::ViewLootBox& box) {
    std::vector<WonReward> rewards;
    const auto add = [&](const auto& things) {
        for (const auto& thing : things) rewards.push_back(Describe(thing));
    };
    add(box.CurrencyRewards);
    add(box.CosmeticRewards);
    add(box.VehicleRewards);
    return rewards;
}

void UILootBoxItem::OnCreated() {
    if (!equipButton) return;
    equipButton->onClick.Subscribe(*this, [this] {
        // One tap raises the event once. UpdateUI hides the button but does not enable it again,
        // so whoever shows it for a later reward has to do that too.
        equipButton->interactable = false;
        if (_reward.Cosmetic) onEquipClick.Raise(*_reward.Cosmetic);
    });
}

void UILootBoxItem::UpdateUI(WonReward reward) {
    // A count still running reads _reward at each step, so it has to end before the reward is
    // replaced.
    _counting.Stop();
    _isCounted = false;
    _reward = std::move(reward);
    const auto write = [](const Ref<Text>& label, const std::string& text) {
        if (label) label->SetText(text);
    };
    // The plate is the label's parent; hiding the label alone would leave it empty on the screen.
    const auto showWithPlate = [](const Ref<Text>& label, bool isShown) {
        if (label) label->Object().Parent()->SetActive(isShown);
    };

    itemImage->sprite = _reward.Picture;
    // Coins take the common frame, other money that of None. A rarity without an entry leaves the
    // frame as it was.
    if (const auto* frame = FindEntry(frameDisplays, &FrameDisplay::Rarity, _reward.IsCoins ? Shared::Rarity::Common : _reward.Rarity)) frameImage->sprite = frame->Sprite;
    // A completed item reads X1, not the number of its shards: 7 of 10 owned and 3 won make one
    // item.
    write(gatheredAmountLabel, FormatForPlayer("X{0:N0}", _reward.IsNewItem() ? 1 : _reward.Gathered));
    write(nameLabel, _reward.Name);
    write(useLabel, _reward.IsNewItem() ? _reward.Use : "");
    const bool isWearable = _reward.Rarity != Shared::Rarity::None;
    if (isWearable) write(rarityLabel, Style<CosmeticStyle>().GetRarityTitle(_reward.Rarity));
    if (isWearable && rarityPlate) rarityPlate->colour = Style<CosmeticStyle>().GetRarityColour(_reward.Rarity);
    showWithPlate(rarityLabel, isWearable);

    if (ownedCurrencyImage) ownedCurrencyImage->sprite = _reward.IsCoins ? Style<CurrencyStyle>().GetIcon(Core::UserSoftCurrencies::Coin) : _reward.Picture;
    showWithPlate(ownedCurrencyAmountLabel, _reward.Balance.has_value());
    showWithPlate(ownedShardAmountLabel, !_reward.Balance && !_reward.IsNewItem());
    if (unlockedElement) unlockedElement->SetActive(_reward.IsNewItem());
    if (equipButton) equipButton->Object().SetActive(false);
    ShowOwned(0);
}

void UILootBoxItem::StartAnimation() {
    if (std::exchange(_isCounted, true)) return;
    _counting = Animate(*this, {.seconds = animationDuration, .clock = Clock::Unscaled}, [this](float share) { ShowOwned(share); });
}

// This also holds for a count that never began: marked as counted, the reward can't be sent back
// to the start by a later StartAnimation.
void UILootBoxItem::FinishAnimation() {
    _counting.Stop();
    _isCounted = true;
    ShowOwned(1);
}

// The number is rounded, the bar is not, so it glides. With 3 of 10 shards and 3 won, half way
// reads 5/10 while the bar stands at 0.45. Where no shards are needed the bar is left alone, as it
// would divide by zero.
void UILootBoxItem::ShowOwned(float share) {
    const auto come = static_cast<int>(std::lround(share * static_cast<float>(_reward.Gathered)));
    if (ownedCurrencyAmountLabel) ownedCurrencyAmountLabel->SetText(FormatForPlayer("{0:N0}", _reward.Balance.value_or(0) + come));
    if (ownedShardAmountLabel) ownedShardAmountLabel->SetText(Format("{0}/{1}", _reward.OwnedShards + come, _reward.MaxShards));
    if (shardFillImage && _reward.MaxShards > 0) {
        shardFillImage->fill = (static_cast<float>(_reward.OwnedShards) + share * static_cast<float>(_reward.Gathered)) / static_cast<float>(_reward.MaxShards);
    }
}

}  // namespace Larkspur::Presentation::UI
