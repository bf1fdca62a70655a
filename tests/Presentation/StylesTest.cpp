/*
 * Checks how the style tables turn countries, shop items, rewards and ranks into sprites, names
 * and colours. Lookups are tried with entries that match, that match twice and that are missing,
 * and RefuseRepetitions has to reject tables in which one thing appears twice.
 */
#include <gtest/gtest.h>

#include "Engine/Data/Repetitions.h"
#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/LeaderboardStyles.h"
#include "Presentation/UI/Styles/PictureStyles.h"
#include "Presentation/UI/Styles/RewardStyles.h"
#include "Presentation/UI/Styles/ShopStyle.h"
#include "Presentation/UI/Styles/UnlockablesStyle.h"

namespace Larkspur::Presentation::UI {
namespace {

using Engine::DataError;
using Engine::RefuseRepetitions;

TEST(StylesTest, FindLandsHoweverTheirCodeIsWritten) {
    CountryFlagStyle style;
    // The entry with an empty code must not answer for an empty code, which gets the default flag
    // and "Unknown". "US" and "us" are one land, so the earlier entry wins for any spelling.
    style.Database = {{"", {"none"}, "empty"}, {"US", {"language_name"}, "first"}, {"us", {"none"}, "second"}};
    style.defaultFlagSprite = "default";
    struct Case {
        const char* code;
        const char* flag;
        const char* name;
    };
    for (const auto& [code, flag, name] : {Case{"us", "first", "English"}, {"Us", "first", "English"}, {"US", "first", "English"}, {"", "default", "Unknown"}, {"zz", "default", "Unknown"}}) {
        EXPECT_EQ(style.GetFlag(code).Name(), flag) << code;
        EXPECT_EQ(style.GetCountryName(code), name) << code;
    }
}

/// The second one would never be seen, and nobody would know why.
TEST(StylesTest, HaveOneEntryForEachThing) {
    using Shared::CosmeticType, Shared::Rarity;
    UnlockablesStyle news;
    // Skins and Common each appear twice, which is fine: only the pair of cosmetic and rarity must
    // be unique.
    for (const auto& [cosmetic, rarity] : {std::pair(CosmeticType::Skins, Rarity::Common), {CosmeticType::Skins, Rarity::Rare}, {CosmeticType::Wheels, Rarity::Common}}) {
        auto& unlock = news.cosmeticUnlocks.emplace_back();
        unlock.Cosmetic = cosmetic;
        unlock.Rarity = rarity;
    }
    RefuseRepetitions(news, "");
    // push_back may take an element of its own vector, even when it has to grow. This repeats the
    // pair Skins and Rare.
    news.cosmeticUnlocks.push_back(news.cosmeticUnlocks[1]);
    EXPECT_THROW(RefuseRepetitions(news, ""), DataError);

    // The second argument opens the message, and the index counts from 0, so the repetition is at
    // 1.
    const ShopItemImageStyle shop{.itemSpriteMap = {{Core::ShopItems::FreeBox, "first"}, {Core::ShopItems::FreeBox, "second"}}};
    try {
        RefuseRepetitions(shop, "shop");
        ADD_FAILURE();
    } catch (const DataError& error) {
        EXPECT_STREQ(error.what(), "shop: itemSpriteMap: Duplicate ShopItem found: FreeBox at index 1. Please remove the duplicate.");
    }
}

TEST(StylesTest, AnswerForWhatHasNoEntry) {
    // What a missing entry gives depends on the table: the currency icon throws, the booster has
    // an empty icon, the shop gives a default style and the route state gives white.
    EXPECT_THROW(CurrencyStyle().GetIcon(Core::UserSoftCurrencies::Gem), std::out_of_range);
    EXPECT_FALSE(BoosterStyle().Get(Shared::BoosterType::StackFreeze).Icon);
    EXPECT_EQ(ShopStyle().GetProductStyle(Core::ShopItems::NoAds), ShopStyle::ProductStyleItem());
    EXPECT_EQ(VipRewardsStyle().GetRouteStateColor(Core::RouteState::Claimed), (Engine::Colour{1, 1, 1, 1}));

    const Engine::Colour own{1, 0, 0, 1}, first{0, 1, 0, 1}, others{0, 0, 1, 1};
    const RankStyle ranks{.Mappings = {{1, "medal", first}}, .defaultBackgroundColor = others, .currentUserBackgroundColor = own};
    // The current user's colour comes before that of the place; others get the colour of their
    // place, or the default if it has none.
    EXPECT_EQ(ranks.GetBackgroundForPosition(1, true), own);
    EXPECT_EQ(ranks.GetBackgroundForPosition(1, false), first);
    EXPECT_EQ(ranks.GetBackgroundForPosition(2, false), others);
    EXPECT_FALSE(ranks.GetIconForPosition(2));
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
