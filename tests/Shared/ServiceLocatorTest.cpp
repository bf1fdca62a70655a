/*
 * Checks how services are stored and found by the type they were registered under, and what is
 * logged when that goes wrong. Mistakes throw nothing: a refused registration leaves the earlier
 * service in place, and a failed Get returns null.
 */
#include "Shared/Services/ServiceLocator.h"

#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"

namespace Larkspur::Shared {
namespace {

using Engine::LogLevel;

struct IClock : IService {};
struct SunDial : IClock {};
struct Kettle : IService {};

TEST(ServiceLocator, FindsByClassAndByInterface) {
    ServiceLocator locator;
    const auto dial = std::make_shared<SunDial>(), second = std::make_shared<SunDial>();
    const auto kettle = std::make_shared<Kettle>();
    // `dial` is filed under IClock and `second` under its own class, so two objects of one class
    // do not collide. Neither is found under the other's type.
    locator.RegisterAs<IClock>(dial);
    locator.Register(kettle);
    locator.Register(second);
    EXPECT_EQ(locator.Get<IClock>(), dial.get());
    EXPECT_EQ(locator.Get<SunDial>(), second.get());
    EXPECT_EQ(locator.GetAll(), (std::vector<IService*>{dial.get(), kettle.get(), second.get()}));
}

TEST(ServiceLocator, RefusesAndReportsMistakes) {
    Engine::LogCapture log;
    ServiceLocator locator;
    const auto first = std::make_shared<Kettle>();
    locator.Register(first);
    locator.Register(std::make_shared<Kettle>());
    locator.Register(nullptr);
    locator.RegisterAs<IClock>(std::make_shared<Kettle>());
    EXPECT_EQ(locator.Get<Kettle>(), first.get());
    EXPECT_EQ(locator.Get<IClock>(), nullptr);
    EXPECT_TRUE(log.Has(LogLevel::Error, "ServiceLocator Register Error: The type: Larkspur::Shared::(anonymous namespace)::Kettle has already been registered."));
    EXPECT_TRUE(log.Has(LogLevel::Error, "ServiceLocator Register Error: You are trying to register a null service."));
    EXPECT_TRUE(log.Has(LogLevel::Error, "IClock is not assignable from"));
    EXPECT_TRUE(log.Has(LogLevel::Error, "ServiceLocator Get Error: The type: "));
    // Three refused registrations and the Get without a result; the Get that succeeds logs
    // nothing.
    EXPECT_EQ(log.Lines().size(), 4u);
}

}  // namespace
}  // namespace Larkspur::Shared
