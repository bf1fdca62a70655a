// Whole deliveries with everything that is seen over the road. Without window, sound and graphics driver.
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <ctime>

#include "Engine/Basics/Log.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using Presentation::UI::GameplayScreen;

/// The game of somebody who has won most levels, and drives by himself.
struct Delivery {
    explicit Delivery(float frameTime) : frame(frameTime) {
        StoreFirstSave(R"({"Progress":{"GameLevel":39}})");
        RegisterComponentTypes();
        loop.Add<Input>();
        loop.Add<Interface>();
        loop.Add<PhysicsWorld>();
        loop.scenes.Load("Game", SceneLoading::Single).Forget();
        WaitFor([] { return Common::MvvmRepo::TopView() && Common::MvvmRepo::TopView()->CanBeTouched(); });
    }
    ~Delivery() {
        driver.reset();
        Close();
    }
    void WaitFor(const std::function<bool()>& condition) {
        while (!condition()) loop.Step(frame);
    }
    GameplayScreen& Screen() const { return *Common::MvvmRepo::GetScreen<GameplayScreen>(); }

    TemporaryDataFolder folder;
    LogCapture log;
    float frame;
    MainLoop loop;
    std::optional<Tools::HudDriver> driver{std::in_place};
};

/// At 240 frames a second, 99 of 100 frames of a run with its HUD take at most 3 ms.
void DeliveryFrame(benchmark::State& state) {
    constexpr float seconds = 20;
    constexpr int level = 9;
    Delivery game(1 / 240.0f);
    game.Screen().StartLevel(level).Forget();
    game.WaitFor([&] { return game.Screen().IsDriving(); });
    Painter painter;
    std::vector<double> frames;
    for (auto _ : state) {
        for (float time = 0; time < seconds && game.Screen().IsShown(); time += game.frame) {
            game.driver->Drive();
            timespec before, after;
            clock_gettime(CLOCK_THREAD_CPUTIME_ID, &before);
            game.loop.Step(game.frame);
            for (auto* camera : Camera::InOrder()) Renderer::Paint(*camera, painter);
            clock_gettime(CLOCK_THREAD_CPUTIME_ID, &after);
            frames.push_back(static_cast<double>(after.tv_sec - before.tv_sec) * 1e3 + static_cast<double>(after.tv_nsec - before.tv_nsec) * 1e-6);
        }
    }
    std::ranges::sort(frames);
    state.counters["median_ms"] = frames[frames.size() / 2];
    state.counters["p99_ms"] = frames[frames.size() * 99 / 100];
}
BENCHMARK(DeliveryFrame)->Iterations(1)->Unit(benchmark::kMillisecond);

/// From the tap to the road, at 60 pictures a second: at most 0.75 s, a third of which is the cover that comes first. And fifty levels in one
/// process leave the memory where it was.
void DeliveryStarts(benchmark::State& state) {
    constexpr int levels = 50, levelsToSettle = 10;
    Delivery game(1 / 60.0f);
    double longest = 0, memory = 0;
    for (auto _ : state) {
        for (int level = 0; level < levels; ++level) {
            const double start = game.loop.time.Unscaled();
            const auto processor = std::chrono::steady_clock::now();
            game.Screen().StartLevel(level % 40).Forget();
            game.WaitFor([&] { return game.Screen().CanBeTouched(); });
            const std::chrono::duration<double> spent = std::chrono::steady_clock::now() - processor;
            longest = std::max({longest, game.loop.time.Unscaled() - start, spent.count()});
            game.Screen().LeaveForHome().Forget();
            game.WaitFor([&] { return !game.Screen().Object().IsActive() && !Common::MvvmRepo::AnyModalShowing(); });
            malloc_trim(0);
            if (level == levelsToSettle) memory = static_cast<double>(mallinfo2().uordblks);
        }
    }
    state.counters["longest_s"] = longest;
    state.counters["growth_mb"] = (static_cast<double>(mallinfo2().uordblks) - memory) / 1e6;
}
BENCHMARK(DeliveryStarts)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Game
