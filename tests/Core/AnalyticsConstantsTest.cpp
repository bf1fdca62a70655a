/*
 * Pins the texts that stand for events, resources and ad formats in analytics. The functions turn
 * enum values and numbers into names, so the tests are mainly tables of a call and its expected
 * result. A value that has no name is treated differently from function to function: it gives an
 * empty result, a text made from its number, or an exception.
 */
#include "Core/Infrastructures/AnalyticsConstants.h"

#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"

namespace Larkspur::Core::AnalyticsConstants {
namespace {

using Shared::BoosterType;
// A booster without a name of its own. An event path falls back to its number, as in
// "3_Booster_Pressed", while a currency lookup throws.
constexpr auto NoBooster = static_cast<BoosterType>(3);

TEST(AnalyticsConstants, NamePathsLetterForLetter) {
    // Numbers are not treated alike: ShowScreen(0) counts from one and gives "Starter_Pack_1",
    // while the play data keeps the index as in "LvlIndex_0". Item names lose their blanks. An
    // empty path is the expected result where a value has no event, as for the ExtraOffers tab.
    const std::pair<EventPath, EventPath> table[] = {
        {MainMenu::LevelUpButtonPress(), {"UI", "Main_Menu", "LevelUp_Button_Press"}},
        {CarUpgrade::Speed(10), {"Car_Upgrade", "Speed", "10"}},
        {CoreLoop::LevelLose(3, "OutOfTime", 45), {"Level_Lose", "3", "OutOfTime", "45"}},
        {StarterPack::ShowScreen(0), {"UI", "Starter_Pack_1", "Show_Screen"}},
        {PlayData::FinishedWithoutReleasingGas(0), {"PlayData", "LvlIndex_0", "Fnished_Without_Releasing_Gas"}},
        {PlayData::AcceptRevive(7), {"PlayData", "LvlIndex_7", "Revive", "Accept_Revive"}},
        {PlayData::UsedBooster(2, BoosterType::JumpGlide), {"PlayData", "LvlIndex_2", "Used_Booster", "jumpBooster"}},
        {LadderModal::RewardButtonPress(4), {"UI", "Watch_Win_Screen", "4_Button_Pressed"}},
        {ShopScreen::ItemButtonPress("Pile of Boxes"), {"UI", "Shop_Screen", "PileofBoxes_Button_Press"}},
        {ShopScreen::TabPress(ProductCategory::LootBoxes), {"UI", "Shop_Screen", "Boxes_Tab_Press"}},
        {ShopScreen::TabPress(ProductCategory::ExtraOffers), {}},
        {SlotMachine::GetShardResourceEvent(SlotMachineRewardType::EpicShard), {"Slot_Mahchine", "Resource", "Epic_Skin_Shard"}},
        {SlotMachine::GetShardResourceEvent(SlotMachineRewardType::Coin), {}},
        {InGameBooster::BoosterPressed(BoosterType::StackFreeze), {"UI", "In_Game", "Freeze_Booster_Pressed"}},
        {InGameBooster::BoosterPressed(NoBooster), {"UI", "In_Game", "3_Booster_Pressed"}},
        {BoosterPurchase::Video(BoosterType::TurboBoost), {"Booster_Purchase", "booster_turbo", "Video"}},
    };
    for (const auto& [path, expected] : table) EXPECT_EQ(path, expected);
}

TEST(AnalyticsConstants, NameResources) {
    // The overload is chosen by the enum's type, and a name can't be derived from its enumerator:
    // Handling is "Boost", but StarterPackModal3 keeps its own name. Item2 of the wheel gives an
    // empty text and no exception.
    const std::pair<std::string, std::string> table[] = {
        {GetResourceCurrency(UserSoftCurrencies::Gem), "gem"},
        {GetResourceItemType(GameDomains::EndlessGame), "Endless"},
        {GetResourceItemType(GameDomains::Debugger), "extra"},
        {GetResourceItemId(CarFeature::Handling), "Boost"},
        {GetResourceItemId(CarFeature::Grip), "Control"},
        {GetResourceItemId(GameResourceDomain::WatchWin), "Watch_Win"},
        {GetResourceItemId(ShopItems::SpenderPack), "1stClassPack"},
        {GetResourceItemId(ShopItems::StarterPackModal3), "StarterPackModal3"},
        {GetResourceItemId(LootBoxType::TutorialBox2), "box_tutorial_2_box"},
        {GetLuckyWheelItemId(LuckyBrambleItems::Item4), "coin_3"},
        {GetLuckyWheelItemId(LuckyBrambleItems::Item2), ""},
    };
    for (const auto& [name, expected] : table) EXPECT_EQ(name, expected);
    // Goes through the whole enum, so a new loot box without a proper name fails here.
    for (const auto type : Engine::EnumValues<LootBoxType>()) EXPECT_TRUE(GetResourceItemId(type).starts_with("box_"));

    // Enumerators that exist but have no name, such as Star and Shop, throw just like numbers cast
    // to the enum.
    EXPECT_THROW(GetResourceCurrency(UserSoftCurrencies::Star), std::out_of_range);
    EXPECT_THROW(GetResourceCurrency(NoBooster), std::out_of_range);
    EXPECT_THROW(GetResourceItemId(GameResourceDomain::Shop), std::out_of_range);
    EXPECT_THROW(GetResourceItemId(ShopItems::Unknown), std::out_of_range);
    EXPECT_THROW(GetResourceItemId(static_cast<ShopItems>(49)), std::out_of_range);
}

TEST(AdsAnalyticsConstants, WarnOfUnknownFormats) {
    const Engine::LogCapture log;
    EXPECT_EQ(AdsAnalyticsConstants::GetAnalyticsAdFormat(AdsType::AppOpen), "Appopen");
    EXPECT_EQ(AdsAnalyticsConstants::ToAnalyticsAdType(AdsType::Rewarded), AnalyticsAdType::RewardedVideo);
    // Unlike the resource names, an unknown ad format doesn't throw; it gives an empty text and
    // leaves a warning.
    EXPECT_EQ(AdsAnalyticsConstants::GetAnalyticsAdFormat(AdsType::Unknown), "");
    EXPECT_TRUE(log.Has(Engine::LogLevel::Warning, "AdsAnalyticsConstants-GetAnalyticsAdFormat: Unknown AdsType Unknown)"));
}

}  // namespace
}  // namespace Larkspur::Core::AnalyticsConstants
