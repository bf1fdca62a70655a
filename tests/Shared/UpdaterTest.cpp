/*
 * Drives an Updater with counting objects, either by calling OnUpdate directly or by stepping the
 * MainLoop it lives in. The tests fix which ticks reach an object, in which order objects are
 * called, and what happens when the lists change in the middle of a tick.
 */
#include "Shared/Updates/Updater.h"

#include <gtest/gtest.h>

#include <functional>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Shared {
namespace {

// Uses one interval for both kinds of tick and counts them apart, so a test can see that a change
// to one list leaves the other alone.
struct Ticker : Engine::Lifetime, IFrameUpdatable, IFixedUpdatable {
    explicit Ticker(int interval, std::function<void()> onTick = {}) : interval(interval), onTick(std::move(onTick)) {}
    int interval, frames = 0, steps = 0;
    std::function<void()> onTick;

    int UpdateInterval() const override { return interval; }
    int FixedUpdateInterval() const override { return interval; }
    void ManagedUpdate() override {
        ++frames;
        if (onTick) onTick();
    }
    void ManagedFixedUpdate() override { ++steps; }
};

TEST(Updater, CallsEveryObjectAtItsInterval) {
    Engine::MainLoop loop;
    std::vector<std::unique_ptr<Ticker>> tickers;
    UpdatableCollection collection;
    collection.FrameUpdatables.push_back(nullptr);
    // Intervals from 1 to 10 are served; -1, 0 and 11, like the null pointer above, must be passed
    // over without harm.
    for (int interval = -1; interval <= 11; ++interval) {
        tickers.push_back(std::make_unique<Ticker>(interval));
        collection.FrameUpdatables.push_back(tickers.back().get());
    }
    auto& updater = Updater::Generate(collection);
    // 2520 is the smallest number that 1 to 10 all divide, so the expected counts have no
    // remainder.
    for (int tick = 0; tick < 2520; ++tick) updater.OnUpdate();
    for (const auto& ticker : tickers) {
        EXPECT_EQ(ticker->frames, ticker->interval >= 1 && ticker->interval <= 10 ? 2520 / ticker->interval : 0) << ticker->interval;
    }
}

TEST(Updater, KeepsTheOrderOfIntervalsAndRegistration) {
    Engine::MainLoop loop;
    std::string order;
    const auto ticker = [&](int interval, char mark) { return Ticker(interval, [&order, mark] { order += mark; }); };
    Ticker six = ticker(6, '6'), two = ticker(2, 'b'), one = ticker(1, 'a'), late = ticker(2, 'c');
    auto& updater = Updater::Generate({{&six, &two, &one}, {}, {&one}});
    updater.AddFrameUpdatables({&late});
    for (int frame = 0; frame < 6; ++frame) loop.Step(0.04f);
    // Odd frames give "a", even ones "abc", and the sixth adds "6". Shorter intervals go first
    // although `six` was registered first, and within interval 2 the later `c` follows `b`.
    EXPECT_EQ(order, "aabcaabcaabc6");
    EXPECT_EQ(one.steps, 12);
    order.clear();
    // Replacing takes `two` out and puts it back at the end of its interval, so `c` now comes
    // before `b`.
    updater.ReplaceFrameUpdatables({{&two, &one}, {&one, &two}});
    updater.RemoveFrameUpdatables({&six, &six});
    updater.OnUpdate();
    updater.OnUpdate();
    EXPECT_EQ(order, "aacb");
    loop.Step(0.04f);
    EXPECT_EQ(one.steps, 14);  // another kind of tick: it stays there
}

TEST(Updater, BearsChangesWhileItRuns) {
    Engine::MainLoop loop;
    // A pointer, because `changer` needs the updater and Generate needs `changer`.
    Updater* updater = nullptr;
    auto doomed = std::make_unique<Ticker>(1);
    Ticker removed(1), added(2);
    // Runs first and destroys the object that is next in the same interval, which must then be
    // skipped. The second tick repeats it all, so removing what is already gone must do no harm.
    Ticker changer(1, [&] {
        doomed.reset();
        updater->RemoveFrameUpdatables({&removed});
        updater->AddFrameUpdatables({&added});
    });
    updater = &Updater::Generate({{&changer, doomed.get(), &removed}, {}, {}});
    updater->OnUpdate();
    updater->OnUpdate();
    EXPECT_EQ(removed.frames, 1);  // the interval that was running finished with what it had
    EXPECT_EQ(added.frames, 2);    // and later ones saw the change at once: it was added twice
    updater->Destroy();
    loop.Step(0.02f);
    EXPECT_EQ(changer.frames, 2);
}

}  // namespace
}  // namespace Larkspur::Shared
