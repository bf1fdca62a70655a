#include <gtest/gtest.h>

#include "Presentation/UI/Styles/ItemStyles.h"
#include "Presentation/UI/Styles/LeaderboardStyles.h"
#include "Presentation/UI/Styles/RewardStyles.h"
#include "Presentation/UI/Styles/ShopStyle.h"

namespace Larkspur::Presentation::UI {
namespace {

TEST(StylesTest, FindLandsHoweverTheirCodeIsWritten) {
    CountryFlagStyle style;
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

TEST(StylesTest, AnswerForWhatHasNoEntry) {
    EXPECT_THROW(CurrencyStyle().GetIcon(Core::UserSoftCurrencies::Gem), std::out_of_range);
    EXPECT_FALSE(BoosterStyle().Get(Shared::BoosterType::StackFreeze).Icon);
    EXPECT_EQ(ShopStyle().GetProductStyle(Core::ShopItems::NoAds), ShopStyle::ProductStyleItem());
    EXPECT_EQ(VipRewardsStyle().GetRouteStateColor(Core::RouteState::Claimed), (Engine::Colour{1, 1, 1, 1}));

    const Engine::Colour own{1, 0, 0, 1}, first{0, 1, 0, 1}, others{0, 0, 1, 1};
    const RankStyle ranks{.Mappings = {{1, "medal", first}}, .defaultBackgroundColor = others, .currentUserBackgroundColor = own};
    EXPECT_EQ(ranks.GetBackgroundForPosition(1, true), own);
    EXPECT_EQ(ranks.GetBackgroundForPosition(1, false), first);
    EXPECT_EQ(ranks.GetBackgroundForPosition(2, false), others);
    EXPECT_FALSE(ranks.GetIconForPosition(2));
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
