/*
 * Holds the looks of daily rewards, the ladder, the prize wheel, the slot machine, the VIP road
 * and the character shown after a delivery. The getters differ in how they meet a missing entry:
 * those built on GetEntry throw, those built on FindEntry answer with a default value. What is
 * returned by reference lies inside the style object and lasts only as long as it does.
 */
#pragma once
// Rewards, in the places where they are won.
#include "Core/Enums/RewardEnums.h"
#include "Engine/Assets/Sprite.h"
#include "Presentation/UI/Styles/Style.h"

namespace Larkspur::Presentation::UI {

// Keys are enumerators, not day numbers. The check in StyleRules.cpp gets from one to the other by
// casting Day - 1.
struct DailyRewardStyle {
    struct RewardItem {
        Core::RewardItems RewardItems = Core::RewardItems::DailyRewardDay1Reward;
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(RewardItem, RewardItems, Sprite)
    };
    static constexpr const char* File = "daily-reward";
    std::vector<RewardItem> Items;
    DESCRIBE(DailyRewardStyle, Items)

    const auto& GetRewardSprite(Core::RewardItems rewardItems) const { return GetEntry(Items, &RewardItem::RewardItems, rewardItems).Sprite; }
};

// The getter throws for a type without an entry. StyleRules demands one for each reward type in
// the ladder's design table, so types from a table that passed the check are found.
struct LadderStyle {
    struct LadderStyleItem {
        Core::LadderRewardType Item = Core::LadderRewardType::Gem;
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(LadderStyleItem, Item, Sprite)
    };
    static constexpr const char* File = "ladder";
    std::vector<LadderStyleItem> ProductStyles;
    DESCRIBE(LadderStyle, ProductStyles)

    const LadderStyleItem& GetProductStyle(Core::LadderRewardType productItem) const { return GetEntry(ProductStyles, &LadderStyleItem::Item, productItem); }
};

/// The segments of the prize wheel.
struct LuckyBrambleStyle {
    // The key is the segment, not what it gives. The reward of a segment is set in the design
    // table, so picture and reward can drift apart, which CheckWheel in StyleRules.cpp looks for.
    struct LuckyBrambleStyleItem {
        Core::LuckyBrambleItems Item = Core::LuckyBrambleItems::Item1;
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(LuckyBrambleStyleItem, Item, Sprite)
    };
    static constexpr const char* File = "lucky-bramble";
    std::vector<LuckyBrambleStyleItem> ProductStyles;
    DESCRIBE(LuckyBrambleStyle, ProductStyles)

    const LuckyBrambleStyleItem& GetProductStyle(Core::LuckyBrambleItems productItem) const {
        return GetEntry(ProductStyles, &LuckyBrambleStyleItem::Item, productItem);
    }
};

/// The reels of the slot machine.
struct SlotMachineRewardStyle {
    struct Item {
        Core::SlotMachineRewardType RewardType = Core::SlotMachineRewardType::Coin;
        Engine::Asset<Engine::Sprite> Icon, Background;
        DESCRIBE(Item, RewardType, Icon, Background)
    };
    static constexpr const char* File = "slot-machine-reward";
    std::vector<Item> Items;
    DESCRIBE(SlotMachineRewardStyle, Items)

    /// Without pictures for a type that has no entry.
    Item Get(Core::SlotMachineRewardType rewardType) const {
        // The answer is a copy, because a miss has no stored entry to refer to. The default Item
        // carries Coin as its RewardType whatever was asked for, so that field does not tell a hit
        // from a miss.
        const auto* found = FindEntry(Items, &Item::RewardType, rewardType);
        return found ? *found : Item();
    }
};

/// How far the player is with a reward on the VIP road.
struct VipRewardsStyle {
    // One template serves both sprites and colours. The member pointer given to FindEntry has to
    // name the same instantiation as the list, which is why RewardStyles.cpp spells the value type
    // out.
    template <class TValue>
    struct StatePair {
        Core::RouteState Key = Core::RouteState::Locked;
        TValue Value;
        DESCRIBE(StatePair, Key, Value)
    };
    using Colours = std::vector<StatePair<Engine::Colour>>;

    static constexpr const char* File = "vip-rewards";
    // May lack states: StyleRules holds the three colour lists against all route states, but not
    // this one.
    std::vector<StatePair<Engine::Asset<Engine::Sprite>>> routeStateStyles;
    Colours routeStateColors, freeRewardBackgroundColor, vipRewardBackgroundColor;
    DESCRIBE(VipRewardsStyle, routeStateStyles, routeStateColors, freeRewardBackgroundColor, vipRewardBackgroundColor)

    /// None for a state that shows no sign.
    Engine::Asset<Engine::Sprite> GetRouteStateSprite(Core::RouteState state) const;
    // White, and a warning in the log, without an entry.
    Engine::Colour GetRouteStateColor(Core::RouteState state) const { return ColourOf(routeStateColors, state); }
    Engine::Colour GetFreeRewardBackgroundColor(Core::RouteState state) const { return ColourOf(freeRewardBackgroundColor, state); }
    Engine::Colour GetVipRewardBackgroundColor(Core::RouteState state) const { return ColourOf(vipRewardBackgroundColor, state); }

private:
    // Static, since it needs nothing but its arguments: the three colour getters differ only in
    // the list they pass.
    static Engine::Colour ColourOf(const Colours& colours, Core::RouteState state);
};

/// Bramble, after a delivery with so many stars.
struct DeliveryCharacterStyle {
    struct DeliveryStyleItem {
        // StyleRules requires entries for 0, 1, 2 and 3 stars. Another number, such as 4, makes
        // GetSprite throw unless the file has an entry for it.
        int NumberOfStars = 0;
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(DeliveryStyleItem, NumberOfStars, Sprite)
    };
    static constexpr const char* File = "delivery-character";
    std::vector<DeliveryStyleItem> ProductStyles;
    DESCRIBE(DeliveryCharacterStyle, ProductStyles)

    const auto& GetSprite(int numberOfStars) const { return GetEntry(ProductStyles, &DeliveryStyleItem::NumberOfStars, numberOfStars).Sprite; }
};

}  // namespace Larkspur::Presentation::UI
