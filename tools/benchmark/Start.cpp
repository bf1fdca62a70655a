// The start of the game, and its menu: everything but the graphics driver.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

#include "Application/Startup.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Screens/HomeScreen.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::UI {
namespace {

using Common::MvvmRepo;

// Processor time of the calling thread alone: sleeping, waiting and the work of other threads do
// not count. 2 s and 500000000 ns give 2.5.
double ProcessorSeconds() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

/// The whole game of a player who has been here before.
struct WholeGame {
    static constexpr float FrameTime = 1.0f / 60;

    // The order of the members matters: they are destroyed from the last to the first, so the loop
    // goes before the log and the folder.
    TemporaryDataFolder folder;
    Engine::LogCapture log;
    Engine::MainLoop loop;
    Engine::Painter painter;
    double busySeconds = 0;
    int frames = 0;

    WholeGame() {
        Application::Startup::Clear();
        Infrastructures::SecureFileStorage storage;
        // An empty document makes the player one who has a save. It is flushed before the scene is
        // loaded, so that it is there when the game starts.
        storage.SaveText("WXUserData", "{}", true);
        storage.Flush("WXUserData");
        loop.Add<Engine::Input>();
        loop.Add<Engine::Interface>();
        loop.Add<Engine::PhysicsWorld>();
        loop.scenes.Load("Game", Engine::SceneLoading::Single).Forget();
        // An out_of_range from the repository counts as not being there yet, so the constructor
        // goes on with frames until the screen exists and is shown.
        const auto isAtHome = [] {
            try {
                return MvvmRepo::GetScreen<HomeScreen>()->IsShown();
            } catch (const std::out_of_range&) {
                return false;
            }
        };
        while (!isAtHome()) Frame();
    }
    ~WholeGame() { Application::Startup::Clear(); }

    /// What it cost.
    double Frame() {
        // The step and the painting count together. The cost goes into the total for
        // StartUntilHome and is returned for StartedMenu, which looks at single frames.
        const double before = ProcessorSeconds();
        loop.Step(FrameTime);
        for (const auto* camera : Engine::Camera::InOrder()) Engine::Renderer::Paint(*camera, painter);
        const double cost = ProcessorSeconds() - before;
        busySeconds += cost;
        ++frames;
        return cost;
    }
};

/// From the start to the home screen at 60 pictures a second, with nothing read before: at most 1 s.
void StartUntilHome(benchmark::State& state) {
    Game::RegisterComponentTypes();
    for (auto _ : state) {
        const WholeGame game;
        // The longer of two times: 90 frames take 1.5 s at 60 a second even if the processor was
        // busy for only 0.4 s, while a busy time beyond that counts itself.
        state.counters["seconds"] = std::max(game.busySeconds, static_cast<double>(game.frames * WholeGame::FrameTime));
        state.counters["busy_ms"] = game.busySeconds * 1000;
    }
}
BENCHMARK(StartUntilHome)->Iterations(1)->Unit(benchmark::kMillisecond);

/// The home screen with nothing to do: at most 0.3 ms a frame. The worst frame while dialogs come and go: at most 8 ms.
void StartedMenu(benchmark::State& state) {
    Game::RegisterComponentTypes();
    WholeGame game;
    // One second of frames passes unmeasured, so that what is left of the start does not count as
    // idle cost.
    for (int k = 0; k < 60; ++k) game.Frame();
    double dialogs = 0;
    for (auto _ : state) {
        constexpr int frames = 600;
        double idle = 0;
        for (int k = 0; k < frames; ++k) idle += game.Frame();
        state.counters["idle_ms"] = idle / frames * 1000;
        state.counters["quads"] = static_cast<double>(game.painter.Vertices().size()) / 4;

        for (int round = 0; round < 10; ++round) {
            // Even rounds open and odd ones close, so the tenth round closes the dialog before the
            // next idle measurement.
            const bool isOpening = round % 2 == 0;
            const double before = ProcessorSeconds();
            auto& dialog = *MvvmRepo::GetModal<GenericLargeModal>();
            if (isOpening) dialog.InternalShow({{{}, "Thank you!", "Your parcels are stored and your coins counted."}, {{"Lovely", {}, ButtonStyle::Ok}}});
            else dialog.Hide().Forget();
            // The call runs outside a frame but delays the next one, so it is added to that: a
            // call of 2 ms and a frame of 3 ms count as 5.
            const double call = ProcessorSeconds() - before;
            for (int k = 0; k < 30; ++k) dialogs = std::max(dialogs, game.Frame() + (k == 0 ? call : 0));
        }
        state.counters["dialog_worst_ms"] = dialogs * 1000;
    }
}
BENCHMARK(StartedMenu)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Presentation::UI
