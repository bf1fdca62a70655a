/*
 * Checks when a won level leads to a request for a store review, and when to the separate prompt
 * that ConsumeLoveBramblePrompt hands out. A win leaves a request pending, TryRequestPendingReview
 * uses it up, and the analytics events tell whether it was made or skipped, and why.
 */
#include "Application/Outside/ReviewPromptService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Engine;
using Events = std::vector<std::string>;

struct ReviewsTest : testing::Test {
    ReviewsTest() { game.Start(); }
    ReviewPromptService& Reviews() { return game.Get<ReviewPromptService>(); }
    Events Ask() {
        game.Await(Reviews().TryRequestPendingReview());
        return game.analytics.Take();
    }
    void Wait(double days) { game.clock.utcNow = game.clock.utcNow + TimeSpan::FromDays(days); }

    GameServices game;
};

TEST_F(ReviewsTest, AreAskedForSeldom) {
    const Events threeStars{"InAppReview/Requested/ThreeStars"}, chapter{"InAppReview/Requested/ChapterComplete"};
    // The rows build on each other. After the request at level 5, 2.9 days are too few, and 0.1
    // more complete the three days, when the end of a chapter is enough even with 2 stars.
    const struct {
        int levelIndex, stars;
        bool isLastInChapter;
        double daysLater;
        Events events;
    } wins[] = {
        {4, 3, true, 0, {}},  // too early
        {5, 2, false, 0, {}},
        {5, 3, false, 0, threeStars},
        {6, 3, false, 2.9, {}},
        {9, 2, true, 0.1, chapter},
        {10, 3, false, 3, threeStars},
        {11, 3, false, 30, {}},  // three times are enough for a lifetime
    };
    for (const auto& win : wins) {
        Wait(win.daysLater);
        Reviews().OnCampaignWin(win.levelIndex, win.stars, win.isLastInChapter, true);
        EXPECT_EQ(Ask(), win.events) << win.levelIndex;
        // Whatever came of the pending request, asking again without a new win finds nothing.
        EXPECT_EQ(Ask(), Events{});
    }
}

TEST_F(ReviewsTest, WaitForAGoodMoment) {
    Reviews().OnCampaignWin(5, 3, false, true);
    // A defeat takes back the request that the win before it left.
    Reviews().OnCampaignLose();
    EXPECT_EQ(Ask(), Events{});
    Reviews().OnCampaignWin(5, 3, false, true);
    game.advertisement.onAdDisplayed.Raise(Core::RewardedAdsRequest(Core::AdvertiseZones::REVIVE));
    EXPECT_EQ(Ask(), Events{"InAppReview/Skipped/RecentAd"});
    Reviews().OnCampaignWin(5, 3, false, true);
    Reviews().isStoreReachable = [] { return false; };
    // The ad is still just as recent, yet the reason given is now Offline, so the store is looked
    // for first.
    EXPECT_EQ(Ask(), Events{"InAppReview/Skipped/Offline"});

    Reviews().OnCampaignWin(2, 1, false, false);
    EXPECT_FALSE(Reviews().ConsumeLoveBramblePrompt());
    Reviews().OnCampaignWin(2, 1, false, true);
    EXPECT_TRUE(Reviews().ConsumeLoveBramblePrompt());
    EXPECT_FALSE(Reviews().ConsumeLoveBramblePrompt());
    Reviews().OnCampaignWin(6, 1, false, true);
    // The review is given after the win, so it has to be looked up when the prompt is consumed and
    // not when the level is won.
    game.store.hasReview = true;  // he has given his stars on the way home
    EXPECT_FALSE(Reviews().ConsumeLoveBramblePrompt());
}

TEST_F(ReviewsTest, AreNotFollowedByAnotherQuestion) {
    Reviews().OnCampaignWin(6, 3, false, true);
    EXPECT_EQ(Ask(), Events{"InAppReview/Requested/ThreeStars"});
    // The same win has already led to a store request, which uses up its prompt too. The next win
    // starts afresh.
    EXPECT_FALSE(Reviews().ConsumeLoveBramblePrompt());
    Reviews().OnCampaignWin(7, 3, false, true);
    EXPECT_TRUE(Reviews().ConsumeLoveBramblePrompt());
}

}  // namespace
}  // namespace Larkspur::Application
