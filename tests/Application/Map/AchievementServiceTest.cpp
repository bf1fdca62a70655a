/*
 * Checks that sharing a chapter's medal pays its gems a single time, even when two requests
 * overlap, and that a failed share or a chapter without a medal pays nothing.
 */
#include "Application/Map/AchievementService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Engine;

TEST(AchievementService, PaysForSharingAMedalOnce) {
    GameServices game;
    game.Start();
    auto& medals = game.Get<AchievementService>();
    auto& user = game.User();
    // Only chapter 2 gets a medal, so marking chapter 1 below yields 0.
    user.Achievements.AddAchievementData({.ChapterIndex = 2}, true);
    const int gems = user.Resources.Gems;

    EXPECT_FALSE(game.Await(medals.ShareScreenshotAsync("", "", "")));
    EXPECT_FALSE(game.Await(medals.ShareScreenshotAsync("medal.png", "", "")));  // nobody to share with
    EXPECT_TRUE(game.log.Has(LogLevel::Error, "Failed to share screenshot: "));

    EXPECT_EQ(game.Await(medals.MarkAchievementAsSharedAsync(1)), 0);
    // Both are requested before either is awaited, so the second must come away empty even if the
    // first is still under way.
    const auto first = medals.MarkAchievementAsSharedAsync(2), second = medals.MarkAchievementAsSharedAsync(2);
    EXPECT_EQ(game.Await(first), game.design.levelConfig.ChapterReward);
    EXPECT_EQ(game.Await(second), 0);
    EXPECT_EQ(user.Resources.Gems, gems + game.design.levelConfig.ChapterReward);
    EXPECT_FALSE(game.Await(medals.MarkNotificationAsShownAsync()));  // sharing has ended it
}

}  // namespace
}  // namespace Larkspur::Application
