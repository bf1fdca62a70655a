/*
 * Turns the game's enum values into the text names that analytics knows, and puts some of them
 * into event paths. A name comes from a fixed table or a switch, and the booster paths share one
 * table, so a booster's spellings stand together. What differs is the answer to a value without a
 * name: some functions throw, some fall back to the enum's own name, and others give an empty
 * result or a default. A new enumerator therefore compiles without a row here and shows its lack
 * when it is reported.
 */
#include "Core/Infrastructures/AnalyticsConstants.h"

#include <map>
#include <stdexcept>

#include "Engine/Basics/Log.h"

namespace Larkspur::Core {
namespace {

using Shared::BoosterType;

// One booster goes by three spellings: brief in button events, full in play data, currency in
// resource events and purchase paths. They are not interchangeable.
struct BoosterNames {
    const char* brief;
    const char* full;
    const char* currency;
};

// Null for a booster without a row, and the callers decide what that means: BriefName and
// UsedBooster fall back to the enum name, the two currency functions throw. The pointer leads into
// a static table that does not change, so the caller neither frees nor copies it.
const BoosterNames* NamesOf(BoosterType boosterType) {
    static const std::map<BoosterType, BoosterNames> names = {
        {BoosterType::TurboBoost, {"Turbo", "turboBooster", "booster_turbo"}},
        {BoosterType::JumpGlide, {"Jump", "jumpBooster", "booster_jump"}},
        {BoosterType::MonsterMini, {"Monster", "monsterBooster", "booster_monster"}},
        {BoosterType::StackFreeze, {"Freeze", "freezeBooster", "booster_freeze"}},
    };
    const auto found = names.find(boosterType);
    return found == names.end() ? nullptr : &found->second;
}

// TurboBoost gives "Turbo". A booster without a row still gets an event, under its enum name.
std::string BriefName(BoosterType boosterType) {
    const auto* names = NamesOf(boosterType);
    return names ? names->brief : Engine::EnumName(boosterType);
}

// It is marked as not returning, so NameIn can read the found entry after the check without an
// else. The message joins argument and value, as in "carFeature: " and then the value.
template <class T>
[[noreturn]] void ThrowUnnamed(const char* argument, T value) {
    throw std::out_of_range(Engine::Format("{0}: {1}", argument, value));
}

// The result is a string of its own, so the table may be a temporary that is gone after the call.
template <class T>
std::string NameIn(const std::map<T, const char*>& names, T value, const char* argument) {
    const auto found = names.find(value);
    if (found == names.end()) ThrowUnnamed(argument, value);
    return found->second;
}

}  // namespace

namespace AnalyticsConstants {

// JumpGlide gives {"UI", "Booster_Level_Shop", "Buy_Jump_Pressed"}.
EventPath BoosterLevelShop::BuyPressed(BoosterType boosterType) {
    return Ui("Booster_Level_Shop", "Buy_" + BriefName(boosterType) + "_Pressed");
}

EventPath InGameBooster::BoosterPressed(BoosterType boosterType) { return Ui("In_Game", BriefName(boosterType) + "_Booster_Pressed"); }

// Level index 4 with StackFreeze gives {"PlayData", "LvlIndex_4", "Used_Booster",
// "freezeBooster"}.
EventPath PlayData::UsedBooster(int levelIndex, BoosterType boosterType) {
    const auto* names = NamesOf(boosterType);
    return {"PlayData", Level(levelIndex), "Used_Booster", names ? names->full : Engine::EnumName(boosterType)};
}

// Throws for a booster without a row, because GetResourceCurrency does. TurboBoost gives
// {"Booster_Purchase", "booster_turbo", "Coin"}.
EventPath BoosterPurchase::Coin(BoosterType boosterType) { return {"Booster_Purchase", GetResourceCurrency(boosterType), "Coin"}; }
EventPath BoosterPurchase::Video(BoosterType boosterType) { return {"Booster_Purchase", GetResourceCurrency(boosterType), "Video"}; }

// Gives the full spelling, "turboBooster", where GetResourceCurrency gives "booster_turbo" for the
// same booster.
std::string BoosterPurchase::GetBoosterResourceCurrency(BoosterType boosterType) {
    const auto* names = NamesOf(boosterType);
    if (!names) ThrowUnnamed("boosterType", boosterType);
    return names->full;
}

// Taken by value, so the spaces are erased from a copy and the caller's text stays whole. "Gem
// Pack 1" becomes "GemPack1_Button_Press"; other white space is kept.
EventPath ShopScreen::ItemButtonPress(std::string itemName) {
    std::erase(itemName, ' ');
    return Ui("Shop_Screen", itemName + "_Button_Press");
}

// The LootBoxes tab is reported as "Boxes", so the name cannot be derived from the category.
EventPath ShopScreen::TabPress(ProductCategory category) {
    switch (category) {
        case ProductCategory::Offers: return Ui("Shop_Screen", "Offers_Tab_Press");
        case ProductCategory::Gems: return Ui("Shop_Screen", "Gems_Tab_Press");
        case ProductCategory::Coins: return Ui("Shop_Screen", "Coins_Tab_Press");
        case ProductCategory::LootBoxes: return Ui("Shop_Screen", "Boxes_Tab_Press");
        default: return {};
    }
}

// Goes through the header's three builders, so the shard names are spelled in one place.
EventPath SlotMachine::GetShardResourceEvent(SlotMachineRewardType rewardType) {
    switch (rewardType) {
        case SlotMachineRewardType::CommonShard: return CommonSkinShard();
        case SlotMachineRewardType::RareShard: return RareSkinShard();
        case SlotMachineRewardType::EpicShard: return EpicSkinShard();
        default: return {};
    }
}

std::string GetResourceCurrency(UserSoftCurrencies currency) {
    using enum UserSoftCurrencies;
    // The braced list becomes a temporary map on each call; its key type is taken from currency,
    // since a bare list cannot supply it.
    return NameIn({{Gem, "gem"}, {Coin, "coin"}}, currency, "Analytics : currency");
}

std::string GetResourceCurrency(BoosterType boosterType) {
    const auto* names = NamesOf(boosterType);
    if (!names) ThrowUnnamed("Analytics : boosterType", boosterType);
    return names->currency;
}

// "Endless" has a capital where its neighbours have none. Case is part of the name.
std::string GetResourceItemType(GameDomains gameDomain) {
    switch (gameDomain) {
        case GameDomains::CampaignGame: return "game";
        case GameDomains::EndlessGame: return "Endless";
        case GameDomains::Shop: return "shop";
        case GameDomains::Upgrade: return "upgrade";
        default: return "extra";
    }
}

std::string GetResourceItemId(CarFeature carFeature) {
    using enum CarFeature;  // by the names that players know the parts by
    // Handling is "Boost", Suspension is "Balance" and Grip is "Control": read the pairs, not the
    // enumerator names.
    return NameIn({{CarFeature::Engine, "Engine"}, {Handling, "Boost"}, {Suspension, "Balance"}, {Grip, "Control"}}, carFeature, "carFeature");
}

// A domain without a row throws, so a new enumerator needs its row before it is first reported.
std::string GetResourceItemId(GameResourceDomain gameResourceDomain) {
    using enum GameResourceDomain;
    static const std::map<GameResourceDomain, const char*> names = {
        {LevelEnd, "level_end"},       {LevelEndTip, "tip"},           {FreePass, "free_pass"},
        {VipPass, "vip_pass"},         {LevelUp, "level_up"},          {PurchaseBooster, "purchase_booster"},
        {DailyReward, "dailyreward"},  {Revive, "revive"},             {LuckyBramble, "lucky_bramble"},
        {LostBox, "lostbox"},          {WatchWin, "Watch_Win"},        {SlotMachine, "slot_machine"},
        {Stunt, "stunt"},              {LevelLose, "level_lose"},      {CleanDelivery, "clean_delivery"},
    };
    return NameIn(names, gameResourceDomain, "Analytics : gameResourceDomain");
}

// Three outcomes: a listed product gives its table name, a defined but unlisted one gives its enum
// name, and Unknown or an undefined number throws.
std::string GetResourceItemId(ShopItems shopItem) {
    using enum ShopItems;
    static const std::map<ShopItems, const char*> names = {
        {GemPack1, "gempack_1"},           {GemPack2, "gempack_2"},       {GemPack3, "gempack_3"},
        {GemPack4, "gempack_4"},           {GemPack5, "gempack_5"},       {GemPack6, "gempack_6"},
        {CoinPack1, "coinpack_1"},         {CoinPack2, "coinpack_2"},     {CoinPack3, "coinpack_3"},
        {SpenderPack, "1stClassPack"},     {VipPack, "LarkspurPack"},     {SecondClassPack, "2ndClassPack"},
        {ShopItems::VipPass, "VIPPass"},   {BramblesOffer, "Brambles_Offer"}, {MagicOffer, "Magic_Offer"},
    };
    // This must come before the lookup: without it, Unknown would pass through the fallback below
    // and be reported as if it were a product.
    if (shopItem == Unknown || !Engine::IsDefined(shopItem)) ThrowUnnamed("Analytics : shopItem", shopItem);
    const auto found = names.find(shopItem);
    return found == names.end() ? Engine::EnumName(shopItem) : found->second;
}

// There is no fallback to the enum name, unlike for shop products: a box without a row throws.
std::string GetResourceItemId(LootBoxType lootBoxType) {
    using enum LootBoxType;
    static const std::map<LootBoxType, const char*> names = {
        {FreeBox, "box_free_box"},
        {LostBox, "box_lost_box"},
        {LootBoxType::Larkspur, "box_larkspur"},
        {MechanicsToolbox, "box_mechanics_tool_box"},
        {DecoratorsToolbox, "box_decorator_tool_box"},
        {PileBoxes, "box_pile_boxes"},
        {StackBoxes, "box_stack_boxes"},
        {MountainBoxes, "box_mountain_boxes"},
        {TutorialBox, "box_tutorial_box"},
        {TutorialBox2, "box_tutorial_2_box"},
        {GoldBox, "box_gold_box"},
        {SpecialEventBoxes, "box_special_event_box"},
        {NoAdsSkinBox, "box_no_ads_skin_box"},
        {NewFreeBox, "box_new_free_box"},
        {NewCommonBox, "box_common_box"},
        {NewRareBox, "box_rare_box"},
        {NewEpicBox, "box_epic_box"},
        {NewMoppetBox, "box_moppet_box"},
        {StarterOffer, "box_starter_offer_box"},
        {MagicOffer, "box_magic_offer_box"},
        {BrambleOffer, "box_bramble_offer_box"},
        {GuaranteeCommonBox, "box_guarantee_common_box"},
        {GuaranteeRareBox, "box_guarantee_rare_box"},
        {GuaranteeEpicBox, "box_guarantee_epic_box"},
        {StarterOffer1, "box_starter_offer_1_box"},
        {StarterOffer2, "box_starter_offer_2_box"},
        {StarterOffer3, "box_starter_offer_3_box"},
    };
    return NameIn(names, lootBoxType, "Analytics : lootBoxType");
}

// The numbers of items and names do not run in step: Item4 is "coin_3" and Item5 is "coin_2".
std::string GetLuckyWheelItemId(LuckyBrambleItems item) {
    switch (item) {
        case LuckyBrambleItems::Item1: return "coin_1";
        case LuckyBrambleItems::Item3: return "gem_1";
        case LuckyBrambleItems::Item4: return "coin_3";
        case LuckyBrambleItems::Item5: return "coin_2";
        case LuckyBrambleItems::Item7: return "gem_2";
        default: return {};
    }
}

}  // namespace AnalyticsConstants

namespace AdsAnalyticsConstants {
namespace {

// The caller passes its own name as operation, so the log tells which of the two conversions met
// the unknown type.
void LogUnknownFormat(const char* operation, AdsType adsType) {
    Engine::LogWarning("{0}-{1}: Unknown AdsType {2})", "AdsAnalyticsConstants", operation, adsType);
}

}  // namespace

// "Appopen" is not in capitals like the other three, so a comparison with these texts must keep
// the case.
std::string GetAnalyticsAdFormat(AdsType adsType) {
    switch (adsType) {
        case AdsType::Interstitial: return "INTERSTITIAL";
        case AdsType::Rewarded: return "REWARDED";
        case AdsType::Banner: return "BANNER";
        case AdsType::AppOpen: return "Appopen";
        default: LogUnknownFormat("GetAnalyticsAdFormat", adsType); return {};
    }
}

// The types are matched by name, not by number, so the two enums may be numbered differently.
// Rewarded becomes RewardedVideo.
AnalyticsAdType ToAnalyticsAdType(AdsType adsType) {
    switch (adsType) {
        case AdsType::Interstitial: return AnalyticsAdType::Interstitial;
        case AdsType::Rewarded: return AnalyticsAdType::RewardedVideo;
        case AdsType::Banner: return AnalyticsAdType::Banner;
        case AdsType::AppOpen: return AnalyticsAdType::AppOpen;
        default: LogUnknownFormat("ToAnalyticsAdType", adsType); return AnalyticsAdType::Undefined;
    }
}

}  // namespace AdsAnalyticsConstants
}  // namespace Larkspur::Core
