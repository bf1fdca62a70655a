// A drive over the practice course by the scripted driver, with five parcels on the roof.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "tools/driver/ScriptedDriver.h"

namespace Larkspur::Tools {
namespace {

/// Of this thread.
double ProcessorSeconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

/// Drives for so many seconds; the processor time of every frame, drawing commands included, if it is drawn.
std::vector<double> Drive(float frameTime, float seconds, bool isDrawn) {
    Game::RegisterComponentTypes();
    Engine::MainLoop loop;
    loop.Add<Engine::PhysicsWorld>();
    loop.scenes.Create("Benchmark");
    CrestlineSystem::TestDrive testDrive;
    const auto start = testDrive.Start();
    while (!start.IsDone()) loop.Step(frameTime);
    ScriptedDriver driver(*start.GetResult());
    Engine::Painter painter;
    std::vector<double> frames;
    for (float time = 0; time < seconds; time += frameTime) {
        driver.Drive();
        const double before = ProcessorSeconds();
        loop.Step(frameTime);
        if (isDrawn) Engine::Renderer::Paint(*Engine::Camera::Main(), painter);
        frames.push_back(ProcessorSeconds() - before);
    }
    std::ranges::sort(frames);
    return frames;
}

/// At 240 frames a second, 99 of 100 frames take at most 2 ms.
void DrivingFrame(benchmark::State& state) {
    for (auto _ : state) {
        const auto frames = Drive(1.0f / 240, 20, true);
        state.counters["median_ms"] = frames[frames.size() / 2] * 1000;
        state.counters["p99_ms"] = frames[frames.size() * 99 / 100] * 1000;
        state.counters["worst_ms"] = frames.back() * 1000;
    }
}
BENCHMARK(DrivingFrame)->Iterations(3)->Unit(benchmark::kMillisecond);

/// Without window and sound, in frames of 0.02 s, a drive goes at least 100 times faster than real time.
void DrivingFastForward(benchmark::State& state) {
    constexpr float seconds = 20;
    for (auto _ : state) {
        double spent = 0;
        for (const double frame : Drive(0.02f, seconds, false)) spent += frame;
        state.counters["times_real_time"] = seconds / spent;
    }
}
BENCHMARK(DrivingFastForward)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Tools
