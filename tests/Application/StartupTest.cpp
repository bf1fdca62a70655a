/*
 * Drives the startup of adapters and services without the real ones. Adapters with a chosen fate
 * are registered with the static Startup, and the loop is then run by hand past the time limit to
 * see which of them are waited for, which are given up and what is logged. A second test registers
 * two services directly with a locator to check that they can find one another while they
 * initialize. As Startup keeps its state between tests, it is cleared before and after use.
 */
#include "Application/Startup.h"

#include <gtest/gtest.h>

#include "Core/Infrastructures/BootStatusTracker.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Application {
namespace {

using namespace Engine;

enum class Fate { Succeeds, Throws, NeverEnds };

/// A port of its own for each adapter, so that all can be registered.
template <int Number>
struct Port : Core::IInfrastructure {};

template <int Number>
struct Adapter : Port<Number> {
    Adapter(Fate fate, bool canDefer = false, bool isOnDemand = false) : fate(fate), canDefer(canDefer), isOnDemand(isOnDemand) {}
    Fate fate;
    bool canDefer, isOnDemand, hasStarted = false;

    bool CanDeferStartup() const override { return canDefer; }
    bool IsStartedOnDemand() const override { return isOnDemand; }
    Task<> Initialize() override {
        // Set before the first suspension, so it tells that Initialize was called, whatever
        // becomes of it afterwards.
        hasStarted = true;
        co_await NextFrame();
        if (fate == Fate::Throws) throw std::runtime_error("out of order");
        // A billion seconds, against the 10.5 the test runs in all.
        if (fate == Fate::NeverEnds) co_await Delay(1e9);
        this->FinishInitialization(true);
    }
};

TEST(ApplicationStartup, WaitsForAdaptersButNotForEver) {
    LogCapture log;
    MainLoop loop;
    Startup::Clear();
    Core::BootStatusTracker::Initialize();
    const auto good = std::make_shared<Adapter<1>>(Fate::Succeeds);
    const auto silent = std::make_shared<Adapter<2>>(Fate::NeverEnds);
    // Two ways of not holding up the start: this one may be deferred and is begun all the same,
    // the next is left alone until somebody asks for it.
    const auto late = std::make_shared<Adapter<3>>(Fate::NeverEnds, true);
    const auto later = std::make_shared<Adapter<4>>(Fate::Succeeds, false, true);
    const auto faulty = std::make_shared<Adapter<5>>(Fate::Throws);
    Startup::RegisterInfrastructure<Port<1>>(good);
    Startup::RegisterInfrastructure<Port<2>>(silent);
    Startup::RegisterInfrastructure<Port<3>>(late);
    Startup::RegisterInfrastructure<Port<4>>(later);
    Startup::RegisterInfrastructure<Port<5>>(faulty);

    std::vector<float> progress;
    Startup::onProgressChange.Subscribe(progress, [&](float value) { progress.push_back(value); });
    const auto design = std::shared_ptr<const Core::GameDesignConfig>();
    const auto start = Startup::Run(design, {});
    loop.Run(9.5f, 0.05f);
    ASSERT_EQ(progress.size(), 2u);
    // Three adapters count: good, silent and faulty. After 9.5 seconds good has finished and
    // faulty has failed, which makes 2 of 3, so a failure moves the progress on as well.
    EXPECT_NEAR(progress[1], 2.0f / 3, 1e-5);
    EXPECT_FALSE(start.IsDone());
    // The time limit falls within this second, and giving up on silent completes the progress.
    loop.Run(1, 0.05f);
    EXPECT_EQ(progress.back(), 1);
    // Finished and initialized are different things: an adapter that timed out is finished without
    // being usable.
    EXPECT_TRUE(good->IsInitialized() && silent->IsInitializeFinished() && !silent->IsInitialized());
    EXPECT_TRUE(late->hasStarted && !later->hasStarted);
    EXPECT_TRUE(log.Has(LogLevel::Error, "-- Timed out!"));
    EXPECT_TRUE(log.Has(LogLevel::Error, "Exception: out of order"));
    EXPECT_TRUE(start.HasFailed());  // without the ports of storage there is no game
    // The event is static and would keep a subscriber that dies with this test.
    Startup::onProgressChange.UnsubscribeAll(&progress);
    Startup::Clear();
}

TEST(ApplicationStartup, InitializesServicesWhenAllAreThere) {
    struct Second : AppService {
        std::string& order;
        explicit Second(std::string& order) : order(order) {}
        void OnInitialize() override { order += '2'; }
    };
    struct First : AppService {
        std::string& order;
        explicit First(std::string& order) : order(order) {}
        // First is registered ahead of Second and still finds it, so OnInitialize may run only
        // after the whole list is registered. The order stays that of the list, hence "12".
        void OnInitialize() override { order += Services().Get<Second>() ? "1" : "alone"; }
    };
    std::string order;
    AppServiceLocator services;
    Persistence::RepositoryLocator repositories;
    InfrastructureLocator infrastructures;
    alignas(Core::GameDesignConfig) const std::byte noDesign[sizeof(Core::GameDesignConfig)]{};  // nobody looks into it
    services.InternalRegisterAll({std::make_shared<First>(order), std::make_shared<Second>(order)}, repositories, infrastructures,
                                 reinterpret_cast<const Core::GameDesignConfig&>(noDesign));
    EXPECT_EQ(order, "12");
}

}  // namespace
}  // namespace Larkspur::Application
