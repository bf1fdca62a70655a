/*
 * Builds the paths of design events and the names used in resource and ad events; nothing here
 * sends anything. The caller asks a function for a path and hands it to NewDesignEvent, or takes a
 * plain name for a resource event. Paths of fixed text, numbers or caller's text are built inline,
 * while those that depend on an enum value are looked up in AnalyticsConstants.cpp. Many paths
 * begin with "UI" through a common helper, and the rest begin with a root of their own. No state
 * is kept, so the functions can be called in any order.
 */
#pragma once
// The names under which the game reports to analytics. They are known there letter for letter, misspellings included: never correct one.
//
// A design event is named by a path, from the general to the particular:
//     analytics.NewDesignEvent(AnalyticsConstants::MainMenu::PlayButtonPress());
#include <string>
#include <vector>

#include "Core/Enums/LootBoxType.h"
#include "Core/Enums/RewardEnums.h"
#include "Core/Enums/UserSoftCurrencies.h"
#include "Core/Infrastructures/Analytics.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Core/ValueObjects/UpgradeData.h"

namespace Larkspur::Core::AnalyticsConstants {

using EventPath = std::vector<std::string>;

// Puts "UI" before the screen and the action: Ui("Map", "Show_Screen") gives {"UI", "Map",
// "Show_Screen"}. Both arguments are strings, so swapping them compiles and reports under a wrong
// path.
inline EventPath Ui(std::string screen, std::string action) { return {"UI", std::move(screen), std::move(action)}; }

namespace BoosterBuyScreen {
inline EventPath ShowScreen() { return Ui("Booster_Buy_Screen", "Show_Screen"); }
inline EventPath XButtonPressed() { return Ui("Booster_Buy_Screen", "X_Button_Pressed"); }
// This ends in "Press" and the coin button below in "Pressed". The ending varies from name to
// name, so copy it and do not infer it.
inline EventPath BuyWithAdButtonPress() { return Ui("Booster_Buy_Screen", "Buy_With_Ad_Button_Press"); }
inline EventPath BuyWithCoinButtonPressed() { return Ui("Booster_Buy_Screen", "Buy_With_Coin_Button_Pressed"); }
}  // namespace BoosterBuyScreen

namespace BoosterLevelShop {
inline EventPath ShowScreen() { return Ui("Booster_Level_Shop", "Show_Screen"); }
inline EventPath PlayButtonPressed() { return Ui("Booster_Level_Shop", "Play_Button_Pressed"); }
inline EventPath CloseButtonPressed() { return Ui("Booster_Level_Shop", "Close_Button_Pressed"); }
// The booster's brief name stands inside the action, as in "Buy_Freeze_Pressed". A booster without
// a name is reported by its enum name and does not throw.
EventPath BuyPressed(Shared::BoosterType boosterType);
// Two parts, without "UI" in front, so it does not sit beside the button events of this shop.
inline EventPath TimeoutWithoutPurchase() { return {"Booster_Level_Shop", "Timeout_Without_Purchase"}; }
}  // namespace BoosterLevelShop

namespace BoosterMenuGame {
// The action has the same text as in BoosterLevelShop; the screen part alone keeps the two events
// apart.
inline EventPath PlayButtonPressed() { return Ui("Booster_Menu_Game", "Play_Button_Pressed"); }
inline EventPath CloseButtonPressed() { return Ui("Booster_Menu_Game", "Close_Button_Pressed"); }
inline EventPath AvailableBoosterPressed() { return Ui("Booster_Menu_Game", "Available_Booster_Pressed"); }
inline EventPath SkinFreeTrialPressed() { return Ui("Booster_Menu_Game", "Skin_Free_Trial_Pressed"); }
}  // namespace BoosterMenuGame

namespace BoosterPurchase {
// The middle part is the booster's resource currency, such as "booster_jump". A booster without
// one throws std::out_of_range, here and in Video.
EventPath Coin(Shared::BoosterType boosterType);
EventPath Video(Shared::BoosterType boosterType);
/// A name, not a path.
std::string GetBoosterResourceCurrency(Shared::BoosterType boosterType);
}  // namespace BoosterPurchase

namespace CarUpgrade {
// The level is the last part and is written as given, with no shift: Speed(3) gives
// {"Car_Upgrade", "Speed", "3"}. Each level is thus an event of its own.
inline EventPath Speed(int levelNumber) { return {"Car_Upgrade", "Speed", std::to_string(levelNumber)}; }
inline EventPath Control(int levelNumber) { return {"Car_Upgrade", "Control", std::to_string(levelNumber)}; }
inline EventPath Boost(int levelNumber) { return {"Car_Upgrade", "Boost", std::to_string(levelNumber)}; }
inline EventPath Balance(int levelNumber) { return {"Car_Upgrade", "Balance", std::to_string(levelNumber)}; }
}  // namespace CarUpgrade

namespace CarUpgradeScreen {
inline EventPath ShowScreen() { return Ui("Car_Upgrade_Screen", "Show_Screen"); }
inline EventPath CoinIndicatorPress() { return Ui("Car_Upgrade_Screen", "Coin_Indicator_Press"); }
inline EventPath GemIndicatorPress() { return Ui("Car_Upgrade_Screen", "Gem_Indicator_Press"); }
// Names the press alone, with no level in it. The paths in CarUpgrade carry the level and have no
// "UI" in front.
inline EventPath SpeedUpgradePress() { return Ui("Car_Upgrade_Screen", "Speed_Upgrade_Press"); }
inline EventPath ControlUpgradePress() { return Ui("Car_Upgrade_Screen", "Control_Upgrade_Press"); }
inline EventPath BalanceUpgradePress() { return Ui("Car_Upgrade_Screen", "Balance_Upgrade_Press"); }
inline EventPath BoostUpgradePress() { return Ui("Car_Upgrade_Screen", "Boost_Upgrade_Press"); }
inline EventPath CustomizeButtonPress() { return Ui("Car_Upgrade_Screen", "Customize_Button_Press"); }
inline EventPath PartUpgradeNotEnoughCoinPress() { return Ui("Car_Upgrade_Screen", "Part_Upgrade_Not_Enough_Coin_Press"); }
}  // namespace CarUpgradeScreen

namespace CoreLoop {
// The text goes into the path unchanged, spaces and case included, so different spellings make
// different events.
inline EventPath Stunt(const std::string& stuntType) { return {"Stunt", stuntType}; }
// Level 7, reason "Fall" and 42 percent give {"Level_Lose", "7", "Fall", "42"}. The percentage is
// neither rounded into steps nor limited to 0 to 100 here, so each value that the caller passes
// makes its own path.
inline EventPath LevelLose(int levelNumber, const std::string& reason, int percent) {
    return {"Level_Lose", std::to_string(levelNumber), reason, std::to_string(percent)};
}
inline EventPath LoseScreenRetry() { return {"Lose_Screen", "Retry"}; }
inline EventPath LoseScreenUpgradeHintPress() { return {"Lose_Screen", "Upgrade_Hint_Press"}; }
inline EventPath SoftHelp(int levelNumber) { return {"Soft_Help", std::to_string(levelNumber)}; }
// Shares its root with InAppReviewSkipped and differs in the second part, so the same reason can
// be followed under both outcomes.
inline EventPath InAppReviewRequested(const std::string& reason) { return {"InAppReview", "Requested", reason}; }
inline EventPath InAppReviewSkipped(const std::string& reason) { return {"InAppReview", "Skipped", reason}; }
inline EventPath HookSeen(const std::string& hook) { return {"Hook_Seen", hook}; }
}  // namespace CoreLoop

namespace CustomizationScreen {
inline EventPath ExclusiveCarsButtonPress() { return Ui("Customization_Screen", "Exclusive_Cars_Button_Press"); }
// The tabs have one name for being pressed and another for being shown. Neither function implies
// the other, so a caller that wants both reports both.
inline EventPath PaintsTabPress() { return Ui("Customization_Screen", "Paints_Tab_Press"); }
inline EventPath PaintsTabShow() { return Ui("Customization_Screen", "Paints_Tab_Show"); }
inline EventPath WheelsTabPress() { return Ui("Customization_Screen", "Wheels_Tab_Press"); }
inline EventPath WheelsTabShow() { return Ui("Customization_Screen", "Wheels_Tab_Show"); }
inline EventPath ToppersTabPress() { return Ui("Customization_Screen", "Toppers_Tab_Press"); }
inline EventPath ToppersTabShow() { return Ui("Customization_Screen", "Toppers_Tab_Show"); }
inline EventPath TrailsTabPress() { return Ui("Customization_Screen", "Trails_Tab_Press"); }
inline EventPath TrailsTabShow() { return Ui("Customization_Screen", "Trails_Tab_Show"); }
inline EventPath HelpButtonPress() { return Ui("Customization_Screen", "Help_Button_Press"); }
}  // namespace CustomizationScreen

namespace DeliveryFailed {
// A failed delivery is reported under a screen name of its own; DeliveryScreen below has a
// separate one.
inline EventPath ShowScreen() { return Ui("Delivery_Failed", "Show_Screen"); }
inline EventPath RetryPressed() { return Ui("Delivery_Failed", "Retry_Pressed"); }
inline EventPath QuitPressed() { return Ui("Delivery_Failed", "Quit_Pressed"); }
}  // namespace DeliveryFailed

namespace DeliveryScreen {
inline EventPath ShowScreen() { return Ui("Delivery_Screen", "Show_Screen"); }
inline EventPath NextButtonPressed() { return Ui("Delivery_Screen", "Next_Button_Pressed"); }
inline EventPath SlotMachinePressed() { return Ui("Delivery_Screen", "Slot_Machine_Pressed"); }
// The path holds no duration. A number can go beside it through the NewDesignEvent that takes a
// float value.
inline EventPath TimeSpentInScreen() { return Ui("Delivery_Screen", "Time_Spent_In_Screen"); }
}  // namespace DeliveryScreen

namespace EndlessV2 {
inline EventPath Quit() { return {"Endless_v2", "Quit"}; }
// The means of revival is the third part, so ReviveCoin and ReviveAd meet under {"Endless_v2",
// "Revive"}.
inline EventPath ReviveCoin() { return {"Endless_v2", "Revive", "ReviveCoin"}; }
inline EventPath ReviveAd() { return {"Endless_v2", "Revive", "ReviveAd"}; }
inline EventPath LoseTime() { return {"Endless_v2", "Lose", "Time"}; }
inline EventPath LoseScore() { return {"Endless_v2", "Lose", "Score"}; }
// Here "Revive" is a reason for losing, under "Lose". It is not the "Revive" branch that the two
// functions above use.
inline EventPath LoseReviveCount() { return {"Endless_v2", "Lose", "Revive"}; }
}  // namespace EndlessV2

namespace ExclusiveGarageScreen {
inline EventPath ShowScreen() { return Ui("Exclusive_Garage_Screen", "Show_Screen"); }
inline EventPath LeftArrowPress() { return Ui("Exclusive_Garage_Screen", "Left_Arrow_Press"); }
inline EventPath BuyButtonPress() { return Ui("Exclusive_Garage_Screen", "Buy_Button_Press"); }
inline EventPath HomeButtonPress() { return Ui("Exclusive_Garage_Screen", "Home_Button_Press"); }
inline EventPath CoinIndicatorPress() { return Ui("Exclusive_Garage_Screen", "Coin_Indicator_Press"); }
inline EventPath GemIndicatorPress() { return Ui("Exclusive_Garage_Screen", "Gem_Indicator_Press"); }
}  // namespace ExclusiveGarageScreen

namespace FreeUpgradeModal {
// The namespace says modal but the reported name says "Free_Upgrade_Screen". Renaming the
// namespace is harmless to the reports; changing the text is not.
inline EventPath ShowScreen() { return Ui("Free_Upgrade_Screen", "Show_Screen"); }
inline EventPath XButtonPress() { return Ui("Free_Upgrade_Screen", "X_Button_Press"); }
inline EventPath AdButtonPress() { return Ui("Free_Upgrade_Screen", "Ad_Button_Press"); }
inline EventPath CoinButtonPress() { return Ui("Free_Upgrade_Screen", "Coin_Button_Press"); }
}  // namespace FreeUpgradeModal

namespace Game {
// The screen is plain "Game" here, while booster presses during play are reported under "In_Game".
inline EventPath CoinIndicatorPress() { return Ui("Game", "Coin_Indicator_Press"); }
inline EventPath PauseButtonPress() { return Ui("Game", "Pause_Button_Press"); }
}  // namespace Game

namespace InGameBooster {
// The booster comes first in the action: TurboBoost gives "Turbo_Booster_Pressed". One without a
// name appears by its enum name.
EventPath BoosterPressed(Shared::BoosterType boosterType);
}  // namespace InGameBooster

namespace LadderModal {
// The ladder is reported as "Watch_Win_Screen". The WatchWin namespace further down uses the root
// "Watch_Win" without "UI", so the two do not share a path.
inline EventPath ShowScreen() { return Ui("Watch_Win_Screen", "Show_Screen"); }
// Nothing here checks whether a reward was taken. The caller must know that before it picks this
// name.
inline EventPath XButtonPressedWithoutReward() { return Ui("Watch_Win_Screen", "X_Button_Pressed_Without_Reward"); }
// The number opens the action and is not shifted: 3 gives "3_Button_Pressed".
inline EventPath RewardButtonPress(int rewardNumber) { return Ui("Watch_Win_Screen", std::to_string(rewardNumber) + "_Button_Pressed"); }
}  // namespace LadderModal

namespace LevelSelection {
// Two parts with a root of their own; the presses on the map screen go under "UI" and "Map"
// instead.
inline EventPath PreviousLevel() { return {"Level_Selection", "Previous_Level"}; }
inline EventPath UnavailableLevel() { return {"Level_Selection", "Unavailable_Level"}; }
}  // namespace LevelSelection

namespace LuckyWheelScreen {
inline EventPath ShowScreen() { return Ui("Lucky_Wheel_Screen", "Show_Screen"); }
// As with the ladder, it is for the caller to know that the player leaves without a reward.
inline EventPath XButtonPressedWithoutReward() { return Ui("Lucky_Wheel_Screen", "X_Button_Pressed_Without_Reward"); }
inline EventPath SpinButtonPressed() { return Ui("Lucky_Wheel_Screen", "Spin_Button_Pressed"); }
}  // namespace LuckyWheelScreen

namespace MainMenu {
inline EventPath ShowScreen() { return Ui("Main_Menu", "Show_Screen"); }
inline EventPath PlayButtonPress() { return Ui("Main_Menu", "Play_Button_Press"); }
// "LevelUp" is one word here, without the underscore that parts the other words.
inline EventPath LevelUpButtonPress() { return Ui("Main_Menu", "LevelUp_Button_Press"); }
inline EventPath CoinIndicatorPress() { return Ui("Main_Menu", "Coin_Indicator_Press"); }
inline EventPath GemIndicatorPress() { return Ui("Main_Menu", "Gem_Indicator_Press"); }
inline EventPath LuckyWheelPress() { return Ui("Main_Menu", "Lucky_Wheel_Press"); }
inline EventPath ShopButtonPress() { return Ui("Main_Menu", "Shop_Button_Press"); }
inline EventPath CustomizeButtonPress() { return Ui("Main_Menu", "Customize_Button_Press"); }
inline EventPath SettingsButtonPress() { return Ui("Main_Menu", "Settings_Button_Press"); }
}  // namespace MainMenu

namespace Map {
inline EventPath ShowScreen() { return Ui("Map", "Show_Screen"); }
// The action is the same text as in MainMenu. The second part, "Map", tells where the player
// pressed it.
inline EventPath PlayButtonPress() { return Ui("Map", "Play_Button_Press"); }
inline EventPath CurrentLevelPress() { return Ui("Map", "Current_Level_Press"); }
inline EventPath HomeButtonPress() { return Ui("Map", "Home_Button_Press"); }
inline EventPath CoinIndicatorPress() { return Ui("Map", "Coin_Indicator_Press"); }
inline EventPath GemIndicatorPress() { return Ui("Map", "Gem_Indicator_Press"); }
inline EventPath LostBoxPress() { return Ui("Map", "Lost_Box_Press"); }
}  // namespace Map

namespace NotEnoughCoinScreen {
inline EventPath ShowScreen() { return Ui("Not_Enough_Coin_Screen", "Show_Screen"); }
// The verb comes first here, where other screens have "X_Button_Press" or "X_Button_Pressed".
inline EventPath PressXButton() { return Ui("Not_Enough_Coin_Screen", "Press_X_Button"); }
inline EventPath GetPackageButton() { return Ui("Not_Enough_Coin_Screen", "Get_Package_Button"); }
}  // namespace NotEnoughCoinScreen

namespace Pause {
inline EventPath ShowScreen() { return Ui("Pause", "Show_Screen"); }
// "Pressed" leads in this screen's button names, while DeliveryFailed has "Retry_Pressed". The two
// are different events for different screens.
inline EventPath PressedRetry() { return Ui("Pause", "Pressed_Retry"); }
inline EventPath PressedHome() { return Ui("Pause", "Pressed_Home"); }
// Only switching off has a name on this screen. SettingsState has names for both states.
inline EventPath MusicOff() { return Ui("Pause", "Music_Off"); }
inline EventPath SfxOff() { return Ui("Pause", "Sfx_Off"); }
}  // namespace Pause

namespace PlayData {
/// The level index counts from 0, as it is.
inline std::string Level(int levelIndex) { return "LvlIndex_" + std::to_string(levelIndex); }
// The level stands between the root and the fact, so the facts of one level lie together:
// HasBraked(0) gives {"PlayData", "LvlIndex_0", "Has_Braked"}.
inline EventPath HasBraked(int levelIndex) { return {"PlayData", Level(levelIndex), "Has_Braked"}; }
inline EventPath FinishedWithoutReleasingGas(int levelIndex) { return {"PlayData", Level(levelIndex), "Fnished_Without_Releasing_Gas"}; }
inline EventPath ReachedMaxEngineSpeed(int levelIndex) { return {"PlayData", Level(levelIndex), "Reached_Max_Engine_Speed"}; }
inline EventPath GoneReverse(int levelIndex) { return {"PlayData", Level(levelIndex), "Gone_Reverse"}; }
// Names what is counted but holds no count, as do the paths for packages, part levels and stars
// below. The figure itself has to travel beside the path, as the value of the event.
inline EventPath Revives(int levelIndex) { return {"PlayData", Level(levelIndex), "Revives"}; }
inline EventPath NumberOfPackages(int levelIndex) { return {"PlayData", Level(levelIndex), "Number_Of_Packages"}; }
// The index tells the level that was played. The level of the engine is not in the path.
inline EventPath EngineLevel(int levelIndex) { return {"PlayData", Level(levelIndex), "Engine_Level"}; }
inline EventPath BoostLevel(int levelIndex) { return {"PlayData", Level(levelIndex), "Boost_Level"}; }
inline EventPath ControlLevel(int levelIndex) { return {"PlayData", Level(levelIndex), "Control_Level"}; }
inline EventPath BalanceLevel(int levelIndex) { return {"PlayData", Level(levelIndex), "Balance_Level"}; }
inline EventPath NumberOfStars(int levelIndex) { return {"PlayData", Level(levelIndex), "Number_Of_Stars"}; }
// Four parts: the outcome lies under "Revive", in the singular. The path of Revives above ends in
// "Revives" and is no parent of this one.
inline EventPath ReviveTimeout(int levelIndex) { return {"PlayData", Level(levelIndex), "Revive", "Timeout"}; }
inline EventPath ReviveDeclined(int levelIndex) { return {"PlayData", Level(levelIndex), "Revive", "Revive_Declined"}; }
inline EventPath AcceptRevive(int levelIndex) { return {"PlayData", Level(levelIndex), "Revive", "Accept_Revive"}; }
// The last part is the booster's full name, such as "jumpBooster", or its enum name if it has
// none. It does not throw for such a booster.
EventPath UsedBooster(int levelIndex, Shared::BoosterType boosterType);
}  // namespace PlayData

namespace RemoveAdsScreen {
// The three names here share one screen part, so showing, closing and buying can be compared with
// one another.
inline EventPath ShowScreen() { return Ui("Remove_Ads_Screen", "Show_Screen"); }
inline EventPath XButtonPress() { return Ui("Remove_Ads_Screen", "X_Button_Press"); }
inline EventPath BuyButtonPress() { return Ui("Remove_Ads_Screen", "Buy_Button_Press"); }
}  // namespace RemoveAdsScreen

namespace Settings {
// Actions on the settings screen begin with "UI". The states in SettingsState begin with
// "Settings" itself, so the two sets stay apart.
inline EventPath ShowScreen() { return Ui("Settings", "Show_Screen"); }
inline EventPath HomeButtonPressed() { return Ui("Settings", "Home_Button_Pressed"); }
inline EventPath FAQPressed() { return Ui("Settings", "FAQ_Pressed"); }
inline EventPath EmailSupportPressed() { return Ui("Settings", "Email_Support_Pressed"); }
inline EventPath PrivacyPolicyPressed() { return Ui("Settings", "Privacy_Policy_Pressed"); }
inline EventPath MoreGamesPressed() { return Ui("Settings", "More_Games_Pressed"); }
inline EventPath GooglePlayGamesLoginPressed() { return Ui("Settings", "Google_Play_Games_Login_Pressed"); }
inline EventPath YourFlagPressed() { return Ui("Settings", "Your_Flag_Pressed"); }
}  // namespace Settings

namespace SettingsState {
// Tells how the setting stands, not that it was pressed: true gives {"Settings", "Music_State",
// "On"}.
inline EventPath MusicState(bool isOn) { return {"Settings", "Music_State", isOn ? "On" : "Off"}; }
inline EventPath SfxState(bool isOn) { return {"Settings", "Sfx_State", isOn ? "On" : "Off"}; }
// The language name is used as it is given, so the caller must spell a language the same way each
// time or it splits into several events.
inline EventPath Language(const std::string& languageName) { return {"Settings", "Language", languageName}; }
}  // namespace SettingsState

namespace ShopScreen {
inline EventPath ShowScreen() { return Ui("Shop_Screen", "Show_Screen"); }
/// The name without its spaces.
EventPath ItemButtonPress(std::string itemName);
/// Empty for a shelf without a tab: send nothing.
EventPath TabPress(ProductCategory category);
}  // namespace ShopScreen

namespace SlotMachine {
// The three shard paths differ in their last part alone. GetShardResourceEvent picks among them by
// reward type, so a change here reaches its callers too.
inline EventPath RareSkinShard() { return {"Slot_Mahchine", "Resource", "Rare_Skin_Shard"}; }
inline EventPath CommonSkinShard() { return {"Slot_Mahchine", "Resource", "Common_Skin_Shard"}; }
inline EventPath EpicSkinShard() { return {"Slot_Mahchine", "Resource", "Epic_Skin_Shard"}; }
/// Empty for a reward that is no shard: send nothing.
EventPath GetShardResourceEvent(SlotMachineRewardType rewardType);
}  // namespace SlotMachine

namespace StarterPack {
/// The first pack, 0, is "Starter_Pack_1".
inline std::string ItemId(int packIndex) { return "Starter_Pack_" + std::to_string(packIndex + 1); }
// Takes the index that counts from 0: ShowScreen(0) gives {"UI", "Starter_Pack_1", "Show_Screen"}.
// Passing a number that already counts from 1 would report the next pack.
inline EventPath ShowScreen(int packIndex) { return Ui(ItemId(packIndex), "Show_Screen"); }
inline EventPath XButtonPressed(int packIndex) { return Ui(ItemId(packIndex), "X_Button_Pressed"); }
inline EventPath BuyButtonPressed(int packIndex) { return Ui(ItemId(packIndex), "Buy_Button_Pressed"); }
}  // namespace StarterPack

namespace WatchWin {
// The reward number is fixed in the text, as is what the reward holds. LadderModal's
// RewardButtonPress takes its number from the caller and reports the press instead.
inline EventPath Reward3Box() { return {"Watch_Win", "Reward_3", "Box"}; }
inline EventPath Reward4LuckyShard() { return {"Watch_Win", "Reward_4", "Lucky_Shard"}; }
}  // namespace WatchWin

// The names of resource events. A value without a name throws std::out_of_range, unless something else is said.

std::string GetResourceCurrency(UserSoftCurrencies currency);
// Gives names such as "booster_turbo". BoosterPurchase::GetBoosterResourceCurrency names the same
// booster "turboBooster", so choose by the event that is to be sent.
std::string GetResourceCurrency(Shared::BoosterType boosterType);
/// "extra" for all that has no name.
std::string GetResourceItemType(GameDomains gameDomain);
// The overloads of this name are chosen by the type of the enum, so a plain number does not select
// one. Handling gives "Boost" here.
std::string GetResourceItemId(CarFeature carFeature);
/// Loot boxes and shop products are named by themselves.
std::string GetResourceItemId(GameResourceDomain gameResourceDomain);
// An exception to the rule above: a defined product without a name of its own is reported by its
// enum name. Unknown and undefined values still throw.
std::string GetResourceItemId(ShopItems shopItem);
// The names begin with "box_", which keeps them apart from products and domains. LostBox is
// "box_lost_box" here, while the domain of the same name is "lostbox".
std::string GetResourceItemId(LootBoxType lootBoxType);
/// Empty for a segment without a name.
std::string GetLuckyWheelItemId(LuckyBrambleItems item);

}  // namespace Larkspur::Core::AnalyticsConstants

namespace Larkspur::Core::AdsAnalyticsConstants {

/// Formats without a name log a warning and give an empty text, or Undefined.
std::string GetAnalyticsAdFormat(AdsType adsType);
// Undefined is an ordinary return value, not an exception, so a caller that must not report an
// unknown format has to test for it.
AnalyticsAdType ToAnalyticsAdType(AdsType adsType);

}  // namespace Larkspur::Core::AdsAnalyticsConstants
