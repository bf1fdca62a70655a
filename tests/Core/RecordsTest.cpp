/*
 * Checks that plain data records print their members by name, compare member by member down into
 * nested records, and print an enum value without a name as its number.
 */
#include <gtest/gtest.h>

#include "Core/Entities/LiveOps.h"
#include "Core/ValueObjects/ShopProduct.h"

namespace Larkspur::Core {
namespace {

TEST(Records, PrintAndCompareByValue) {
    const UserRouteReward step{.RouteIndex = 3, .RouteNumber = 4, .RouteState = RouteState::Claimed};
    EXPECT_EQ(Engine::Format("{0}", step), "UserRouteReward { RouteIndex = 3, RouteNumber = 4, RouteState = Claimed }");
    RouteReward reward{.User = step};
    EXPECT_EQ(reward, RouteReward{.User = step});
    // The change is in the nested record only, so the comparison must go deeper than the outer
    // one.
    reward.User.RouteState = RouteState::Locked;
    EXPECT_NE(reward, RouteReward{.User = step});
    EXPECT_EQ(Engine::Format("{0} {1}", ShopItems::Unknown, static_cast<ShopItems>(48)), "Unknown 48");
}

}  // namespace
}  // namespace Larkspur::Core
