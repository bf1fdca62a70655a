// What players wait for between the click on the game's icon and the home screen, and what the menu costs then. Without the graphics driver.
#include <GLES3/gl3.h>
#include <SDL.h>
#include <benchmark/benchmark.h>
#include <fcntl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <numeric>
#include <thread>

#include "Application/Startup.h"
#include "Common/MVVMBase/MvvmRepo.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Presentation/Infrastructures/Startup.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using RealClock = std::chrono::steady_clock;

/// The whole game without sound, and with a window only when it is to be drawn, for a player who has played before.
struct RunningGame {
    explicit RunningGame(bool isDrawn = false, const std::string& save = returningPlayer) {
        StoreFirstSave(save);
        RegisterComponentTypes();
        if (isDrawn) {
            SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
            auto& window = loop.Add<Window>("Benchmark", 1280, 720);
            window.targetFrameRate = 0;
            loop.Add<Renderer>(window);
        }
        loop.Add<Input>();
        loop.Add<Interface>();
        loop.Add<PhysicsWorld>();
        loop.scenes.Load("Game", SceneLoading::Single).Forget();
    }
    ~RunningGame() { Close(); }
    /// It begins to appear.
    static bool IsAtHome() {
        const auto* screen = Common::MvvmRepo::TopView();
        return screen && screen->Object().IsActive();
    }
    void GoHome() {
        while (!IsAtHome()) loop.Step(0.02f);
        loop.Run(1);
    }
    /// A whole frame, up to the list of draw calls.
    void Frame() {
        loop.Step(0.02f);
        Renderer::Paint(*loop.scenes.FindByTag("UICamera")->GetComponent<Camera>(), painter);
    }

    TemporaryDataFolder folder;
    LogCapture log;
    MainLoop loop;
    Painter painter;
};

/// A frame of a display that shows 60 pictures a second.
void StepForDisplay(MainLoop& loop) {
    const auto next = RealClock::now() + std::chrono::microseconds(16'667);
    loop.Step(1 / 60.0f);
    std::this_thread::sleep_until(next);
}

/// One start, at 60 pictures a second. Only the first of a process is what players wait for: MenuStart measures that.
void MenuOneStart(benchmark::State& state) {
    for (auto _ : state) {
        RunningGame game;
        while (!game.IsAtHome()) StepForDisplay(game.loop);
    }
}
BENCHMARK(MenuOneStart)->Unit(benchmark::kMillisecond)->Iterations(1)->UseRealTime();

/// From nothing to the home screen: at most 1 s once the files have been read before.
void MenuStart(benchmark::State& state) {
    for (auto _ : state) {
        if (const int child = fork(); child == 0) {
            for (const int output : {STDOUT_FILENO, STDERR_FILENO}) dup2(open("/dev/null", O_WRONLY), output);
            execl("/proc/self/exe", "benchmarks", "--benchmark_filter=MenuOneStart", nullptr);  // a mere copy would lack the threads
            _exit(1);
        } else {
            int end = 0;
            waitpid(child, &end, 0);
            if (end != 0) state.SkipWithError("the game does not start");
        }
    }
}
BENCHMARK(MenuStart)->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();

/// The adapters of all outside services, until the start need not wait for them any more: at most 150 ms.
void MenuAdapters(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        const TemporaryDataFolder folder;
        const LogCapture log;
        StoreFirstSave();
        MainLoop loop;
        auto tables = *Asset<Presentation::GameDesign::GameDesignStartupConfig>("design");
        const auto design = std::make_shared<const Core::GameDesignConfig>(tables.Run());
        float progress = 0;
        Application::Startup::onProgressChange.Subscribe(progress, [&](float share) { progress = share; });
        state.ResumeTiming();
        Presentation::Infrastructures::Startup::Run(*design);
        Application::Startup::Run(design, {}).Forget();
        while (progress < 1) StepForDisplay(loop);
        state.PauseTiming();
        Application::Startup::onProgressChange.UnsubscribeAll(&progress);
        Application::Startup::Clear();
        state.ResumeTiming();
    }
}
BENCHMARK(MenuAdapters)->Unit(benchmark::kMillisecond)->Iterations(10)->UseRealTime();

/// What the home screen and the large dialog would add to the start if there were 55 of them: at most 300 ms.
void MenuCopies(benchmark::State& state) {
    RunningGame game;
    game.GoHome();
    auto& shelf = SceneObject::Create("Copies");
    for (auto _ : state) {
        for (int copy = 0; copy < 55; ++copy) {
            auto& view = Instantiate(*Asset<Template>(copy % 2 ? "dialogs/large" : "screens/home"), &shelf);
            game.loop.Step(0.02f);
            view.SetActive(false);
        }
        state.PauseTiming();
        while (!shelf.Children().empty()) shelf.Children().front()->DestroyNow();
        game.loop.Step(0.02f);
        state.ResumeTiming();
    }
}
BENCHMARK(MenuCopies)->Unit(benchmark::kMillisecond);

/// A frame of the home screen while the player does nothing: at most 0.3 ms.
void MenuIdleFrame(benchmark::State& state) {
    RunningGame game;
    game.GoHome();
    for (auto _ : state) game.Frame();
}
BENCHMARK(MenuIdleFrame)->Unit(benchmark::kMillisecond);

/// The longest frame while a dialog opens: at most 8 ms.
void MenuDialog(benchmark::State& state) {
    RunningGame game;
    game.GoHome();
    auto& dialog = *Larkspur::Common::MvvmRepo::GetModal<GenericLargeModal>();
    double longest = 0;
    for (auto _ : state) {
        for (int frame = 0; frame < 30; ++frame) {
            const auto start = RealClock::now();
            if (frame == 0) dialog.InternalShow({{{}, "Thank you!", "Your parcels are stored and your coins counted."}, {{"Lovely", {}, ButtonStyle::Ok}}});
            game.Frame();
            longest = std::max(longest, std::chrono::duration<double, std::milli>(RealClock::now() - start).count());
        }
        state.PauseTiming();
        dialog.Hide().Forget();
        game.loop.Run(1);
        state.ResumeTiming();
    }
    state.counters["longest_ms"] = longest;
}
BENCHMARK(MenuDialog)->Unit(benchmark::kMillisecond);

/// A screen with much to scroll: the frames that show it, together, and the longest of 99 in 100 while it is scrolled. Only the processor's time.
template <class TScreen>
void MeasureScreen(benchmark::State& state, ScrollView& (*scrolled)(TScreen&)) {
    RunningGame game;
    game.GoHome();
    auto& screen = *Larkspur::Common::MvvmRepo::GetScreen<TScreen>();
    Larkspur::Common::MvvmRepo::GetScreen<HomeScreen>()->Hide().Forget();
    game.loop.Run(1);
    const auto time = [&](int frames, const auto& before) {
        std::vector<double> each;
        for (int frame = 0; frame < frames; ++frame) {
            const auto start = RealClock::now();
            before(frame);
            game.Frame();
            each.push_back(std::chrono::duration<double, std::milli>(RealClock::now() - start).count());
        }
        return each;
    };
    double show = 0, scroll = 0;
    for (auto _ : state) {
        const auto opening = time(10, [&](int frame) {
            if (frame == 0) screen.Show().Forget();
        });
        show = std::accumulate(opening.begin(), opening.end(), 0.0);
        auto frames = time(200, [&](int frame) {
            const float way = static_cast<float>(frame) / 200;
            scrolled(screen).SetNormalizedPosition({way, 1 - way});
        });
        std::ranges::sort(frames);
        scroll = frames[197];
        screen.Hide().Forget();
        game.loop.Run(1);
    }
    state.counters["show_ms"] = show;
    state.counters["scroll_ms"] = scroll;
}

/// At most 50 ms and 4 ms.
void MenuWardrobe(benchmark::State& state) {
    MeasureScreen<UpgradeScreen>(state, [](UpgradeScreen& wardrobe) -> ScrollView& { return *wardrobe.cosmeticPanel->scrollView; });
}
BENCHMARK(MenuWardrobe)->Unit(benchmark::kMillisecond);

/// At most 100 ms and 4 ms.
void MenuMap(benchmark::State& state) {
    MeasureScreen<MapScreen>(state, [](MapScreen& map) -> ScrollView& { return *map.mapPanel->containerMover->scrollView; });
}
BENCHMARK(MenuMap)->Unit(benchmark::kMillisecond);

/// The VIP road: at most 100 ms and 4 ms.
void MenuVipRoad(benchmark::State& state) {
    MeasureScreen<VipScreen>(state, [](VipScreen& road) -> ScrollView& { return *road.vipPanel->scrollView; });
}
BENCHMARK(MenuVipRoad)->Unit(benchmark::kMillisecond);

/// A loot box from the sky to its last reward: 99 of 100 frames take at most 4 ms.
void MenuLootBox(benchmark::State& state) {
    RunningGame game;
    game.GoHome();
    auto& boxes = *Larkspur::Common::MvvmRepo::GetModal<LootBoxModal>();
    LootBoxModalConfig config;
    config.LootBoxesReadyToClaim = {{.ID = "box", .CurrencyRewards = {{Core::UserSoftCurrencies::Coin, 250, 1240}, {Core::UserSoftCurrencies::Gem, 5, 36}}}};
    for (auto _ : state) {
        std::vector<double> frames;
        for (int frame = 0; frame < 400; ++frame) {
            const auto start = RealClock::now();
            if (frame == 0) boxes.InternalShow(config);
            if (frame % 60 == 59) boxes.GoOn();
            game.Frame();
            frames.push_back(std::chrono::duration<double, std::milli>(RealClock::now() - start).count());
        }
        std::ranges::sort(frames);
        state.counters["frame_ms"] = frames[395];
        boxes.Hide().Forget();
        game.loop.Run(1);
    }
}
BENCHMARK(MenuLootBox)->Unit(benchmark::kMillisecond);

/// Opens the wardrobe and shows each kind for the first time, drawn as the player sees it: no frame above 40 ms where the processor draws.
/// Then wears all skins in turn: textures stay below 160 MB.
void MenuWardrobeDrawn(benchmark::State& state) {
    std::string owned;
    for (const auto skin : EnumValues<Shared::SkinItems>()) owned += (owned.empty() ? "" : ",") + std::to_string(static_cast<int>(skin));
    RunningGame game(true, R"({"Progress":{"GameLevel":2},"Cosmetics":{"OwnedSkins":[)" + owned + "]}}");
    game.GoHome();
    auto& wardrobe = *Larkspur::Common::MvvmRepo::GetScreen<UpgradeScreen>();
    game.loop.Find<Window>()->targetFrameRate = 0;  // waiting for the next picture is no work
    const auto longest = [&](int frames) {
        double most = 0;
        for (int frame = 0; frame < frames; ++frame) {
            const auto start = RealClock::now();
            game.loop.Step(0.02f);
            glFinish();
            most = std::max(most, std::chrono::duration<double, std::milli>(RealClock::now() - start).count());
        }
        return most;
    };
    constexpr int twoSeconds = 100;
    for (auto _ : state) {
        state.counters["home_ms"] = longest(twoSeconds);
        Larkspur::Common::MvvmRepo::GetScreen<HomeScreen>()->customizeButton->onClick.Raise();
        state.counters["open_ms"] = longest(twoSeconds);
        double kinds = 0;
        for (const auto kind : {Shared::CosmeticType::Wheels, Shared::CosmeticType::Toppers, Shared::CosmeticType::Trails, Shared::CosmeticType::Skins}) {
            wardrobe.cosmeticPanel->SelectTab(kind);
            kinds = std::max(kinds, longest(twoSeconds));
        }
        state.counters["kind_ms"] = kinds;
        std::size_t memory = 0;
        for (const auto skin : EnumValues<Shared::SkinItems>()) {
            Larkspur::Common::MvvmRepo::GetController<InterfaceAdapter::CustomizeController>()->EquipSkin(skin).Forget();
            longest(5);
            memory = std::max(memory, Texture::MemoryInUse());
        }
        state.counters["textures_mb"] = static_cast<double>(memory) / 1e6;
    }
}
BENCHMARK(MenuWardrobeDrawn)->Unit(benchmark::kMillisecond)->Iterations(1);

}  // namespace
}  // namespace Larkspur::Game
