/*
 * Checks which offer the live ops service picks for its popup, and how it lends two trial vehicles
 * in turn. Both depend on the clock: the offer on the time since the first start, the loan on the
 * calendar day.
 */
#include "Application/Rewards/LiveOpsService.h"

#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;

TEST(LiveOpsService, OffersWhatFitsThePlayer) {
    GameServices game;
    game.Start();
    // Three days to the point still belong to the starter offer; just after them the magic offer
    // comes first. Whoever has bought it gets the starter offer again, and with both bought
    // BramblesOffer remains. It also comes on day 1, when the magic offer is not yet open.
    const struct {
        double days;
        bool hasStarterOffer, hasMagicOffer;
        ShopItems offer;
    } cases[] = {
        {3, false, false, ShopItems::StarterOffer},
        {3.01, false, false, ShopItems::MagicOffer},
        {3.01, false, true, ShopItems::StarterOffer},
        {1, true, false, ShopItems::BramblesOffer},
        {9, true, true, ShopItems::BramblesOffer},
    };
    for (const auto& each : cases) {
        auto& user = game.User();
        user.FirstTimeUserOpenGame = game.clock.utcNow - TimeSpan::FromDays(each.days);
        user.LiveOps.StarterOfferPurchased = each.hasStarterOffer;
        user.LiveOps.MagicOfferPurchased = each.hasMagicOffer;
        EXPECT_EQ(game.Await(game.Get<LiveOpsService>().GetAvailablePopupOffer()), each.offer) << each.days;
    }
}

TEST(LiveOpsService, LendsOneOfTwoVehiclesADay) {
    GameServices game;
    game.Start();
    auto& liveOps = game.Get<LiveOpsService>();
    const auto first = liveOps.GetTrialVehicleCosmetics();
    EXPECT_TRUE(liveOps.IsTrialVehicleAvailable());
    EXPECT_FALSE(liveOps.HasUnlockedTrial());
    liveOps.RecordTrialUsage();
    EXPECT_FALSE(liveOps.IsTrialVehicleAvailable());
    // Using one vehicle already puts the other in the window, although that can be had only
    // tomorrow.
    EXPECT_FALSE(liveOps.GetTrialVehicleCosmetics() == first);
    // 12 hours are enough, since the date counts and not a full day since the last loan.
    game.clock.utcNow = game.clock.utcNow + TimeSpan::FromHours(12);  // midnight has come
    EXPECT_TRUE(liveOps.IsTrialVehicleAvailable());
    liveOps.RecordTrialUsage();
    EXPECT_EQ(liveOps.GetTrialVehicleCosmetics(), first);
}

}  // namespace
}  // namespace Larkspur::Application
