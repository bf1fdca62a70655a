// Drives by the scripted driver, with five parcels on the roof.
#include <benchmark/benchmark.h>

#include <malloc.h>

#include <algorithm>
#include <ctime>

#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Shared/Course/CourseFile.h"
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
std::vector<double> Drive(const char* course, float frameTime, float seconds, bool isDrawn) {
    Game::RegisterComponentTypes();
    Engine::MainLoop loop;
    loop.Add<Engine::PhysicsWorld>();
    loop.scenes.Create("Benchmark");
    CrestlineSystem::TestDrive testDrive;
    testDrive.course = course;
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

/// At 240 frames a second, 99 of 100 frames take at most 2 ms, on the course with the most obstacles.
void DrivingFrame(benchmark::State& state) {
    for (auto _ : state) {
        const auto frames = Drive("fairground", 1.0f / 240, 20, true);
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
        for (const double frame : Drive("practice", 0.02f, seconds, false)) spent += frame;
        state.counters["times_real_time"] = seconds / spent;
    }
}
BENCHMARK(DrivingFastForward)->Iterations(3)->Unit(benchmark::kMillisecond);

/// From the order to drive until the van can go, at 60 pictures a second, on the course that takes longest: at most 0.5 s.
void DrivingLoad(benchmark::State& state) {
    Game::RegisterComponentTypes();
    constexpr float picture = 1.0f / 60;
    for (auto _ : state) {
        int longest = 0;
        for (const auto& course : Shared::CourseNames()) {
            Engine::MainLoop loop;
            loop.Add<Engine::PhysicsWorld>();
            loop.scenes.Create("Benchmark");
            CrestlineSystem::TestDrive testDrive;
            testDrive.course = course;
            const auto start = testDrive.Start();
            int pictures = 0;
            for (; !start.IsDone(); ++pictures) loop.StepForDisplay(picture);
            start.GetResult();
            if (pictures > longest) state.SetLabel(course);
            longest = std::max(longest, pictures);
        }
        state.counters["longest_s"] = static_cast<double>(longest) * picture;
    }
}
BENCHMARK(DrivingLoad)->Iterations(3)->Unit(benchmark::kMillisecond);

/// The memory that half an hour of endless driving takes after its first minute: none.
void DrivingEndlessly(benchmark::State& state) {
    const auto memory = [] { return static_cast<double>(mallinfo2().uordblks) / 1e6; };
    for (auto _ : state) {
        Game::RegisterComponentTypes();
        Engine::MainLoop loop;
        loop.Add<Engine::PhysicsWorld>();
        loop.scenes.Create("Benchmark");
        CrestlineSystem::TestDrive testDrive;
        testDrive.course = "endless";
        const auto start = testDrive.Start();
        while (!start.IsDone()) loop.Step(0.02f);
        ScriptedDriver driver(*start.GetResult());
        const auto drive = [&](float seconds) {
            for (float time = 0; time < seconds; time += 0.02f) {
                driver.Drive();
                loop.Step(0.02f);
            }
        };
        drive(60);
        const double before = memory();
        drive(30 * 60);
        state.counters["growth_mb"] = memory() - before;
        state.counters["memory_mb"] = memory();
        state.counters["distance"] = start.GetResult()->vehicleSubsystem->Vehicle().GetPosition().x;
    }
}
BENCHMARK(DrivingEndlessly)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Tools
