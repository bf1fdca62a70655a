/*
 * Checks how the parcels on a van hold together, fall and count as delivered, with the physics
 * loop stepped by hand. Each test builds a TestTrack, whose constructor already runs 1 s, then
 * pushes parcels or drives, and runs the loop before it looks again. The outcome shows in the list
 * of active parcels, the delivered count and the events for a broken joint and for the last parcel
 * on the floor. Times add up from the constructor on, so a changed Run shifts what follows it in
 * the same test.
 */
#include <gtest/gtest.h>

#include "TestTrack.h"

namespace Larkspur::CrestlineSystem {
namespace {

const std::vector<Vector2> flat{{-50, 0}, {1000, 0}};
const std::vector fourCubes(4, PackageType::Cube);

TEST(Stack, StandsStillAndLeansBack) {
    TestTrack track(25, flat, MakeStack(fourCubes));
    const auto& packages = track.van->stack->ActiveStackPackages();
    const auto lean = [&] {
        const auto way = packages.back()->Object().Position() - packages.front()->Object().Position();
        // Zero when upright and positive when the top parcel hangs back to the left: a way of (-1,
        // 3) gives about 18 degrees.
        return std::atan2(-way.x, way.y) * RadiansToDegrees;
    };
    track.loop.Run(5);
    EXPECT_NEAR(lean(), 0, 2);
    EXPECT_LT(packages.back()->SpringJoint()->ReactionForce().Length(), 10);
    float most = 0;
    for (int frame = 0; frame < 100; ++frame) {
        // Sampled after each step over 2 s, since the lean may peak and swing back; a look at the
        // end alone could miss it.
        track.Drive(0.02f, true);
        most = std::max(most, lean());
    }
    EXPECT_GT(most, 5);
    EXPECT_LT(most, 30);
    EXPECT_EQ(packages.size(), 4u);
}

TEST(Stack, OnlyTheTopParcelFallsAndOnlyAfterTheDelay) {
    TestTrack track(25, flat, MakeStack(fourCubes));
    int broken = 0, lost = 0;
    track.van->stack->onAnyPackageJointBroke.Subscribe(track.loop.scenes.Active(), [&] { ++broken; });
    track.van->onLastPackageHitFloor.Subscribe(track.loop.scenes.Active(), [&] { ++lost; });
    const auto& packages = track.van->stack->ActiveStackPackages();
    // Looks up the top parcel anew at each call, so after a loss the same push meets the one
    // below.
    const auto kick = [&] { packages.back()->Body().AddImpulse({-25, 5}); };
    kick();
    track.loop.Run(0.5f);
    EXPECT_EQ(packages.size(), 4u);  // too early
    // The constructor's 1 s and the 0.5 s above stay under the 2 s delay of MakeStack; this brings
    // the total to 2.5 s.
    track.loop.Run(1);
    packages.front()->Body().AddImpulse({-25, 5});
    track.loop.Run(0.1f);
    // Taken before the kick, because back() names another parcel once this one has left the list.
    auto& fallen = packages.back()->Body();
    kick();
    track.loop.Run(0.1f);
    EXPECT_EQ(packages.size(), 3u);
    fallen.SetVelocity({-8, 3});  // clear of the van
    kick();
    track.loop.Run(0.1f);
    EXPECT_EQ(broken, 1);  // the next one holds until the first has landed, and some time longer
    track.loop.Run(4);
    EXPECT_EQ(track.van->stack->GetDeliveredPackageCount(), 3);
    kick();
    track.loop.Run(0.1f);
    EXPECT_EQ(broken, 2);
    EXPECT_EQ(lost, 0);
}

TEST(Stack, TheBottomParcelOnTheRoadLosesTheRunOnce) {
    TestTrack track(25, flat, MakeStack({PackageType::RectangleHorizontal}));
    int lost = 0;
    track.van->onLastPackageHitFloor.Subscribe(track.loop.scenes.Active(), [&] { ++lost; });
    track.loop.Run(1.5f);
    track.van->stack->ActiveStackPackages().back()->Body().AddImpulse({-8, 5});
    track.loop.Run(4);
    EXPECT_EQ(lost, 1);
    EXPECT_EQ(track.van->stack->GetDeliveredPackageCount(), 0);

    const auto replace = track.van->Restart(true);
    ASSERT_TRUE(replace);
    EXPECT_EQ(replace->ToRemove.size(), 1u);
    EXPECT_EQ(replace->ToAdd.size(), 1u);
    track.loop.Run(1);
    EXPECT_EQ(track.van->stack->GetDeliveredPackageCount(), 1);
    EXPECT_EQ(track.van->stack->ActiveStackPackages().size(), 1u);
}

TEST(Stack, AParcelThrownHighIntoTheAirIsNotDelivered) {
    TestTrack track(25, {{-8, 0}, {100, 0}}, MakeStack(fourCubes));
    auto& stack = *track.van->stack;
    auto& top = *stack.ActiveStackPackages().back();
    top.Unjoin();
    top.Body().SetVelocity({0, 40});
    EXPECT_EQ(stack.GetDeliveredPackageCount(), 4);  // it lies on the others yet
    track.loop.Run(1);
    EXPECT_FALSE(top.IsCollision());
    EXPECT_EQ(stack.GetDeliveredPackageCount(), 3);
}

TEST(Stack, AHoleTakesParcelsAsTheRoadDoes) {
    TestTrack track(25, {{-8, 0}, {100, 0}}, MakeStack(fourCubes));
    auto& stack = *track.van->stack;
    int lost = 0;
    track.van->onLastPackageHitFloor.Subscribe(track.loop.scenes.Active(), [&] { ++lost; });
    const auto throwBack = [&](Package& package) {  // past the road's end
        package.Unjoin();
        package.Body().SetVelocity({-12, 3});
    };
    auto& top = *stack.ActiveStackPackages().back();
    auto& bottom = *stack.ActiveStackPackages().front();
    throwBack(top);
    EXPECT_EQ(stack.GetDeliveredPackageCount(), 4);  // it may still land on the van
    while (top.Object().Position().y > -1) track.loop.Run(0.02f);
    EXPECT_EQ(stack.GetDeliveredPackageCount(), 3);
    track.loop.Run(3);
    // The road ends at x = -8 with no ground laid beyond it, so falling deep enough has to count
    // as a hit.
    EXPECT_TRUE(top.IsCollision());
    EXPECT_EQ(lost, 0);
    // Loops over a copy, so that a change to the stack's own list while parcels are thrown cannot
    // upset the iteration.
    for (auto* package : std::vector(stack.ActiveStackPackages())) throwBack(*package);
    track.loop.Run(5);
    EXPECT_TRUE(bottom.IsCollision());
    EXPECT_EQ(lost, 1);
}

TEST(Stack, CanBeHeldAndToppled) {
    TestTrack track(25, flat, MakeStack(fourCubes));
    auto& stack = *track.van->stack;
    const auto& top = stack.ActiveStackPackages().back()->Object();
    track.Drive(2, false);  // the best springs sink slowly
    stack.Pause();
    const auto held = top.Position();
    // Breaking the stack while it is paused must not set the parcels moving.
    stack.BreakStack();
    track.loop.Run(0.5f);
    EXPECT_NEAR((top.Position() - held).Length(), 0, 0.01);
    stack.UnPause();
    stack.GameOverToppleStack();
    track.Drive(2, true);
    EXPECT_LT(top.Position().y, held.y - 1);
}

TEST(Stack, FrozenParcelsBelongToTheVan) {
    TestTrack track(25, flat, MakeStack(fourCubes));
    auto& stack = *track.van->stack;
    // In the van's own coordinates, so that its drive drops out and just the parcel's shift on the
    // van remains.
    const auto top = [&] { return track.van->Object().ToLocal(stack.ActiveStackPackages().back()->Object().Position()); };
    track.Drive(0.4f, true);
    const auto frozen = top();  // leaning back, as it stands
    stack.FreezeStack();
    track.Drive(1, true);
    EXPECT_NEAR((top() - frozen).Length(), 0, 0.01);
    // The van is moving by now, so its velocity is handed over; after 3 s more on the gas no
    // parcel may be missing.
    stack.ThawStack(track.van->GetVelocity());
    track.Drive(3, true);
    EXPECT_EQ(stack.ActiveStackPackages().size(), 4u);
    EXPECT_NEAR(top().x, -0.4, 0.2);
}

}  // namespace
}  // namespace Larkspur::CrestlineSystem
