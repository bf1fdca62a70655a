#pragma once
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "InterfaceAdapter/Rewards/LootBoxViewModel.h"

namespace Larkspur::Presentation::UI {

/// A thing that was won, as it is shown.
struct WonReward {
    Engine::Asset<Engine::Sprite> Picture;
    Shared::Rarity Rarity = Shared::Rarity::None;
    bool IsCoins = false;  // which lie on another ground than gems
    std::string Name, Use;  // "One more song", "for the roof of your van"
    int Gathered = 1;
    std::optional<int> Balance;  // what the player had before, of things that he counts
    int OwnedShards = 0;
    int MaxShards = 0;  // so many shards become the item; 0: it comes whole
    std::optional<InterfaceAdapter::CosmeticView> Cosmetic;

    /// The player can wear it now.
    bool IsNewItem() const { return !Balance && OwnedShards + Gathered >= MaxShards; }
};
WonReward Describe(const InterfaceAdapter::ViewCurrencyReward& reward);
WonReward Describe(const InterfaceAdapter::ViewCosmeticReward& reward);
WonReward Describe(Shared::ExclusiveGarageVehicles vehicle);
/// All that is in a box, in the order in which it comes out.
std::vector<WonReward> DescribeAll(const InterfaceAdapter::ViewLootBox& box);

/// Shows what was won, and counts up what the player owns of it now. Templates leave out what they don't show: there is a large one for the
/// light of a lamp, a card and a small tile.
class UILootBoxItem : public Engine::Component {
public:
    struct FrameDisplay {
        Shared::Rarity Rarity = Shared::Rarity::None;  // None: money
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(FrameDisplay, Rarity, Sprite)
    };
    Engine::Event<const InterfaceAdapter::CosmeticView&> onEquipClick;

    std::vector<FrameDisplay> frameDisplays;
    Engine::Ref<Engine::Image> itemImage, frameImage, rarityPlate;
    Engine::Ref<Engine::Text> gatheredAmountLabel, nameLabel, useLabel, rarityLabel;
    // These two hide with the object that they lie on.
    Engine::Ref<Engine::Text> ownedCurrencyAmountLabel, ownedShardAmountLabel;
    Engine::Ref<Engine::Image> ownedCurrencyImage, shardFillImage;
    Engine::Ref<Engine::SceneObject> unlockedElement;  // of an item that is new and complete
    Engine::Ref<Engine::Button> equipButton;
    float animationDuration = 0.8f;  // of the count, in seconds
    DESCRIBE(UILootBoxItem, frameDisplays, itemImage, frameImage, gatheredAmountLabel, nameLabel, useLabel, rarityLabel, rarityPlate,
             ownedCurrencyAmountLabel, ownedShardAmountLabel, ownedCurrencyImage, shardFillImage, unlockedElement, equipButton, animationDuration)

    void UpdateUI(WonReward reward);
    /// Once for each reward.
    void StartAnimation();
    /// Shows the end of the count.
    void FinishAnimation();

    void OnCreated() override;

private:
    void ShowOwned(float share);

    WonReward _reward;
    Engine::Animation _counting;
    bool _isCounted = false;
};

}  // namespace Larkspur::Presentation::UI
