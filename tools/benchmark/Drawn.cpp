// The whole game as the processor draws it where there is no graphics card, in a window of 1280 x 720: what it takes of the machine, and
// whether it ever stands still.
#include <SDL.h>
#include <benchmark/benchmark.h>
#include <fcntl.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <array>
#include <chrono>
#include <fstream>
#include <thread>

#include "Common/MVVMBase/Router.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/ShopScreen.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;
using RealClock = std::chrono::steady_clock;

// Measures memory, processor time and the longest frame of the game while it is drawn offscreen.
// One benchmark starts the finished program as a child process and asks the system what it used.
// The other two run the game inside the benchmark through DrawnGame, which plays it frame by frame
// in real time and remembers the slowest frame; they wait for conditions on the screens, act on
// them, and put the readings into the counters.
double MegabytesOf(const std::string& process) {
    std::ifstream file("/proc/" + process + "/statm");
    double all = 0, resident = 0;
    // The first two numbers in statm are the whole and the resident size in pages: 50,000 resident
    // pages of 4,096 bytes are 204.8 MB. If the file cannot be opened, the result is 0.
    file >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / 1e6;
}

/// The game itself, for its first 15 seconds: at most 13 s of processor time and 210 MB.
void DrawnGarage(benchmark::State& state) {
    constexpr std::chrono::seconds whole{15};
    for (auto _ : state) {
        const TemporaryDataFolder folder;
        StoreFirstSave();
        // The game is expected in the same folder as the benchmark program.
        const auto game = std::filesystem::canonical("/proc/self/exe").replace_filename("bramble-post");
        const int child = fork();
        if (child == 0) {
            // Runs in the child only, so the benchmark's own output is not touched.
            for (const int output : {STDOUT_FILENO, STDERR_FILENO}) dup2(open("/dev/null", O_WRONLY), output);
            setenv("SDL_VIDEODRIVER", "offscreen", 1);
            execl(game.c_str(), "bramble-post", nullptr);
            // Reached only if the game could not be started. It leaves without running the cleanup
            // that belongs to the parent, such as removing the temporary folder.
            _exit(1);
        }
        std::this_thread::sleep_for(whole);
        // Has to be read before the kill, since a dead process holds no memory.
        state.counters["memory_mb"] = MegabytesOf(std::to_string(child));
        kill(child, SIGKILL);
        rusage used{};
        int end = 0;
        // Gives the use of this one child. User and system time are added up over all its threads,
        // so on several cores the sum can exceed the 15 seconds that passed.
        wait4(child, &end, 0, &used);
        // A game that never started or left by itself has an exit code instead of a signal.
        if (!WIFSIGNALED(end)) state.SkipWithError("the game does not stay");
        const auto seconds = [](const timeval& time) { return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_usec) * 1e-6; };
        state.counters["processor_s"] = seconds(used.ru_utime) + seconds(used.ru_stime);
    }
}
// The benchmark itself only sleeps meanwhile, so its own processor time would say nothing.
BENCHMARK(DrawnGarage)->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();

/// A player with a window. What he waits for takes real time; what he drives need not.
struct DrawnGame {
    // The save is stored before the scene loads, and the hint is set before the window is made.
    // Frames up to the first active view are played but do not count: longest is set back to 0 at
    // the end.
    explicit DrawnGame(const std::string& save) {
        StoreFirstSave(save);
        RegisterComponentTypes();
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        auto& window = loop.Add<Window>("Benchmark", 1280, 720);
        loop.Add<Input>();
        loop.Add<Interface>();
        loop.Add<PhysicsWorld>();
        loop.Add<Renderer>(window);
        loop.scenes.Load("Game", SceneLoading::Single).Forget();
        WaitFor([] { return MvvmRepo::TopView() && MvvmRepo::TopView()->Object().IsActive(); });
        longest = 0;
    }
    ~DrawnGame() {
        // The driver goes before the game is closed; as a plain member it would outlive Close.
        driver.reset();
        Close();
    }
    // The game moves on by the given seconds, however long the frame really took. A quick frame is
    // then filled up to 16.667 ms, so Frame(0.05f) plays at up to three times real speed.
    void Frame(float seconds = 1 / 60.0f) {
        const auto start = RealClock::now();
        if (MvvmRepo::TopView()) driver->Drive();
        loop.Find<Window>()->targetFrameRate = 0;  // its wait would count; the first scene sets it anew
        loop.Step(seconds);
        // Taken before the sleep, so only the work of driver and game counts.
        longest = std::max(longest, std::chrono::duration<double, std::milli>(RealClock::now() - start).count());
        std::this_thread::sleep_until(start + std::chrono::microseconds(16'667));
    }
    // Plays frames until the condition holds, and asks it before the first one. The limit is in
    // real time; when it runs out the result is false and the game stays where it is.
    bool WaitFor(const std::function<bool()>& condition, double seconds = 90) {
        for (const auto start = RealClock::now(); !condition(); Frame()) {
            if (RealClock::now() - start > std::chrono::duration<double>(seconds)) return false;
        }
        return true;
    }
    double Seconds() const { return std::chrono::duration<double>(RealClock::now() - start).count(); }
    // Keeps the game running instead of sleeping. It has to stay below the 90 seconds after which
    // WaitFor gives up.
    void Rest(double seconds) {
        WaitFor([end = RealClock::now() + std::chrono::duration<double>(seconds)] { return RealClock::now() > end; });
    }

    TemporaryDataFolder folder;
    LogCapture log;
    MainLoop loop;
    std::optional<Tools::HudDriver> driver{std::in_place};
    // Set before the body of the constructor runs, so Seconds includes loading the first scene.
    const RealClock::time_point start = RealClock::now();
    double longest = 0;  // milliseconds
};

/// From the first picture of the garage (`garage_ms`) over the tap on Play (`cover_ms`) onto the road (`drive_ms`): no frame above 100 ms. Play
/// takes a tap after `play_s`, and the road is seen `road_s` later.
void DrawnDelivery(benchmark::State& state) {
    for (auto _ : state) {
        DrawnGame game(returningPlayer);
        // The condition is itself the tap: it is tried before each frame until the button takes
        // it.
        game.WaitFor([] { return MvvmRepo::GetScreen<HomeScreen>()->playButton->Tap(); });
        const double tap = game.Seconds();
        state.counters["play_s"] = tap;
        // Reads the slowest frame of this part and starts again at 0 for the next.
        state.counters["garage_ms"] = std::exchange(game.longest, 0);
        auto& run = *MvvmRepo::GetScreen<GameplayScreen>();
        game.WaitFor([&] { return run.CanBeTouched() && !MvvmRepo::GetModal<LoadingModal>()->Object().IsActive(); });
        state.counters["road_s"] = game.Seconds() - tap;
        state.counters["cover_ms"] = std::exchange(game.longest, 0);
        game.WaitFor([&] { return run.IsDriving(); });
        // Follows the drive until it ends, for 25 seconds at most.
        game.WaitFor([&] { return !run.IsDriving(); }, 25);
        state.counters["drive_ms"] = game.longest;
    }
}
BENCHMARK(DrawnDelivery)->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();

/// Levels of four worlds and the menu's large screens in turn: memory stays within 350 MB. More rounds bring nothing new.
void DrawnMixedPlay(benchmark::State& state) {
    // The rounds start levels 0, 9, 18 and 27.
    constexpr int levelsBetween = 9;
    for (auto _ : state) {
        DrawnGame game(R"({"Resources":{"Coins":1240},"Progress":{"GameLevel":39}})");
        auto& home = *MvvmRepo::GetScreen<HomeScreen>();
        auto& run = *MvvmRepo::GetScreen<GameplayScreen>();
        const std::array<Common::IScreen*, 4> menus{MvvmRepo::GetScreen<MapScreen>(), MvvmRepo::GetScreen<UpgradeScreen>(),
                                                    MvvmRepo::GetScreen<VipScreen>(), MvvmRepo::GetScreen<ShopScreen>()};
        double most = 0;
        // Lets the game run on for 0.7 seconds and then takes a sample. The result is the highest
        // sample, so a short peak between two looks is not seen.
        const auto look = [&] {
            game.Rest(0.7);
            most = std::max(most, MegabytesOf("self"));
        };
        for (std::size_t round = 0; round < menus.size(); ++round) {
            run.StartLevel(static_cast<int>(round) * levelsBetween).Forget();
            game.WaitFor([&] { return run.IsDriving(); }, 6);
            look();
            // 200 frames of 0.05 s are 10 seconds of driving, played in about 3.3 seconds if the
            // machine keeps up.
            for (int frame = 0; frame < 200; ++frame) game.Frame(0.05f);
            look();
            run.LeaveForHome().Forget();
            game.WaitFor([&] { return home.CanBeTouched(); }, 6);
            look();
            // A modal may lie over the home screen and is closed before the router moves on. If
            // the top view is no modal, the cast gives null and nothing happens.
            if (auto* greeting = dynamic_cast<Common::IModal*>(MvvmRepo::TopView())) greeting->Close();
            run.GetRouter().ChangeState(menus[round]);
            look();
            run.GetRouter().ChangeState(&home);
            game.WaitFor([&] { return home.CanBeTouched(); }, 6);
            look();
            if (auto* greeting = dynamic_cast<Common::IModal*>(MvvmRepo::TopView())) greeting->Close();
        }
        state.counters["memory_mb"] = most;
        // Not set back between the rounds, so it is the slowest frame of all levels and menus
        // together.
        state.counters["longest_ms"] = game.longest;
    }
}
BENCHMARK(DrawnMixedPlay)->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();

}  // namespace
}  // namespace Larkspur::Game
