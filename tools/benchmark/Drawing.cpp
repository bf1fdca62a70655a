// What drawing costs the processor, the graphics driver left out, and how long the first picture takes.
#include <SDL.h>
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <set>

#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/SceneObject.h"
#include "Game/Game.h"

namespace Larkspur::Engine {
namespace {

/// One sprite from each of so many pages.
std::vector<Asset<Sprite>> SpritesOfPages(std::size_t count) {
    std::vector<Asset<Sprite>> sprites;
    std::set<std::string> pages;
    for (const auto& [name, sprite] : BakedArt::Index().sprites) {
        if (!sprite.isTile && sprite.size.x < 200 && sprites.size() < count && pages.insert(sprite.page).second) sprites.emplace_back(name);
    }
    return sprites;
}

/// 5,000 sprites that all move, from 10 pages: at most 1 ms and 12 draw calls.
void DrawingSprites(benchmark::State& state) {
    MainLoop loop;
    const auto sprites = SpritesOfPages(10);
    Random random(1);
    std::vector<SceneObject*> objects;
    for (std::size_t index = 0; index < 5000; ++index) {
        auto& object = SceneObject::Create("Sprite");
        object.SetLocalPosition({random.Number(-8, 8), random.Number(-4, 4)});
        object.AddComponent<SpriteRenderer>().sprite = sprites[index % sprites.size()];
        objects.push_back(&object);
    }
    auto& eye = SceneObject::Create("Eye");
    eye.SetLocalPosition({0, 0, -10});
    auto& camera = eye.AddComponent<Camera>();

    Painter painter;
    float angle = 0;
    for (auto _ : state) {
        state.PauseTiming();
        for (auto* object : objects) object->SetLocalAngle(++angle);
        state.ResumeTiming();
        Renderer::Paint(camera, painter);
    }
    state.counters["draw_calls"] = static_cast<double>(painter.Runs().size());
    state.counters["sprites"] = static_cast<double>(painter.Vertices().size()) / 4;
}
BENCHMARK(DrawingSprites)->Unit(benchmark::kMillisecond);

/// From nothing to the first picture of a drive, in a process of its own: at most 0.3 s once the files have been read before.
void DrawingFirstPicture(benchmark::State& state) {
    constexpr const char* isTheOther = "BENCHMARK_FIRST_PICTURE";
    for (auto _ : state) {
        if (getenv(isTheOther)) {
            SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
            Game::RegisterComponentTypes();
            MainLoop loop;
            auto& window = loop.Add<Window>("Benchmark", 1280, 720);
            loop.Add<Renderer>(window);
            loop.scenes.Create("Benchmark");
            loop.Add<PhysicsWorld>();
            const auto start = SceneObject::Create("Drive").AddComponent<CrestlineSystem::TestDrive>().Start();
            while (!start.IsDone()) loop.Step(0.02f);
            loop.Step(0.02f);
            _exit(0);
        }
        const int child = fork();
        if (child == 0) {  // the program anew: a fork has none of the threads that the graphics driver and art rely on
            setenv(isTheOther, "1", 1);
            execl("/proc/self/exe", "benchmarks", "--benchmark_filter=DrawingFirstPicture", nullptr);
            _exit(1);
        }
        int outcome = 0;
        waitpid(child, &outcome, 0);
        if (outcome != 0) state.SkipWithError("the first picture was not drawn");
    }
}
BENCHMARK(DrawingFirstPicture)->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();

}  // namespace
}  // namespace Larkspur::Engine
