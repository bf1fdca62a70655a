/*
 * Takes one adapter through the states of the boot tracker and then registers it again. The
 * tracker is static, so Initialize has to come first.
 */
#include "Core/Infrastructures/BootStatusTracker.h"

#include <gtest/gtest.h>

namespace Larkspur::Core {
namespace {

TEST(BootStatusTracker, KeepsTheLastStartOfEachAdapter) {
    BootStatusTracker::Initialize();
    BootStatusTracker::RegisterInfrastructure("Analytics");
    BootStatusTracker::MarkStarted("Analytics");
    BootStatusTracker::MarkInitializing("Analytics");
    BootStatusTracker::MarkFailed("Analytics");
    // Marking a name that was never registered adds no item, so the count stays at one.
    BootStatusTracker::MarkFinished("Nobody");
    ASSERT_EQ(BootStatusTracker::Items().size(), 1u);
    const auto& item = BootStatusTracker::Items().at("Analytics");
    EXPECT_EQ(item.Status, BootStatus::Failed);
    EXPECT_GT(item.StartTime, Engine::DateTime());
    EXPECT_GE(*item.EndTime, item.StartTime);
    EXPECT_FALSE(item.ErrorMessage);

    // Resets the existing entry in place; the reference taken above stays valid and shows the new
    // state.
    BootStatusTracker::RegisterInfrastructure("Analytics");
    EXPECT_EQ(item.Status, BootStatus::Pending);
    EXPECT_FALSE(item.EndTime);
}

}  // namespace
}  // namespace Larkspur::Core
