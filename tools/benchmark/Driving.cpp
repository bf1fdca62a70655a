// Drives by the scripted driver, with five parcels on the roof.
#include <GLES3/gl3.h>
#include <SDL.h>
#include <benchmark/benchmark.h>

#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <ctime>

#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Graphics/ArtPages.h"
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

/// Drives through four worlds, drawn as the player sees them. In seconds in which art is loaded or a world begins, the longest frame takes at
/// most 8 ms more than in others: of the median, since a busy machine falters at any time.
void DrivingNewWorlds(benchmark::State& state) {
    using RealClock = std::chrono::steady_clock;
    for (auto _ : state) {
        Game::RegisterComponentTypes();
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        Engine::MainLoop loop;
        auto& window = loop.Add<Engine::Window>("Benchmark", 480, 270);
        window.targetFrameRate = 0;
        loop.Add<Engine::PhysicsWorld>();
        loop.Add<Engine::Renderer>(window);
        loop.scenes.Create("Benchmark");
        CrestlineSystem::TestDrive testDrive;
        testDrive.course = "endless";
        const auto start = testDrive.Start();
        while (!start.IsDone()) loop.Step(0.02f);
        auto& run = *start.GetResult();
        ScriptedDriver driver(run);
        const auto world = [&] {
            const Shared::MapEnvironmentData* here = nullptr;
            for (const auto* map : run.endlessSubsystem->Object().GetComponentsInChildren<CrestlineSystem::MapGenerator>()) {
                if (map->Object().Position().x <= run.vehicleSubsystem->Vehicle().GetPosition().x) here = &map->Environment();
            }
            return here;
        };
        std::vector<double> usual, loading, entering;  // the longest frame of each second
        for (int second = 0; second < 220; ++second) {
            const auto* const before = world();
            bool isLoading = false;
            double longest = 0;
            for (int frame = 0; frame < 60; ++frame) {
                const auto frameStart = RealClock::now();
                driver.Drive();
                loop.Step(1 / 60.0f);
                glFinish();
                longest = std::max(longest, std::chrono::duration<double, std::milli>(RealClock::now() - frameStart).count());
                isLoading |= Engine::ArtPage::IsLoadingAhead();
            }
            (world() != before ? entering : isLoading ? loading : usual).push_back(longest);
        }
        const auto median = [](std::vector<double>& numbers) {
            std::ranges::sort(numbers);
            return numbers.empty() ? 0 : numbers[numbers.size() / 2];
        };
        state.counters["usual_ms"] = median(usual);
        state.counters["loading_ms"] = median(loading);
        state.counters["entering_ms"] = median(entering);
        state.counters["worlds"] = static_cast<double>(entering.size()) + 1;
    }
}
BENCHMARK(DrivingNewWorlds)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Tools
