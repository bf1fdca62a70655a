// What a save of a late player costs the main thread: the file on this device and the copy for the cloud. At most 2 ms; bringing it to the
// disk, with every fsync, goes on beside the game and takes `disk_ms` more.
#include <benchmark/benchmark.h>

#include <chrono>

#include "Core/Infrastructures/Authentication.h"
#include "Engine/Scenes/MainLoop.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Presentation/Infrastructures/Storage/FirestoreDataStorage.h"
#include "Presentation/Infrastructures/Storage/GoogleServiceDataStorage.h"
#include "Presentation/Infrastructures/Storage/ObscuredPrefsStorage.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "tests/Persistence/Players.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using Clock = std::chrono::steady_clock;
double MillisecondsSince(Clock::time_point start) { return std::chrono::duration<double, std::milli>(Clock::now() - start).count(); }

// Once constructed, its initialization has ended with false, and its tasks end at once, so binding
// it to the cloud storage brings no wait for a sign-in.
struct NoSignIn : Core::IAuthentication {
    NoSignIn() { FinishInitialization(false); }
    Engine::Task<> Initialize() override { co_return; }
    void BindDependency(Core::ILocalPrefsStorage&) override {}
    std::string GetUserId() override { return ""; }
    std::string GetDisplayName() override { return ""; }
    Engine::Task<> SignIn() override { co_return; }
};

void Saving(benchmark::State& state) {
    // Locals are destroyed in reverse order, so the storages and the repository are gone before
    // this folder is.
    const TemporaryDataFolder folder;
    Engine::MainLoop loop;
    NoSignIn authentication;
    SecureFileStorage files;
    ObscuredPrefsStorage preferences;
    GoogleServiceDataStorage cloud;
    FirestoreDataStorage documents;
    cloud.BindDependency(authentication);
    Persistence::UserRepository users;
    users.Initialize(files, cloud, preferences, documents);
    // The load is started, not awaited; the loop below gives it frames to run in before a save is
    // timed.
    users.Load().Forget();
    loop.Run(0.1f);

    const auto user = std::make_shared<Core::UserData>(LatePlayer());
    double disk = 0;
    for (auto _ : state) {
        const auto start = Clock::now();
        users.Save(user).Forget();
        // The library takes seconds, so the milliseconds are divided: 1.5 ms is handed over as
        // 0.0015. What follows in the round is not part of the iteration's time.
        state.SetIterationTime(MillisecondsSince(start) / 1000);
        const auto handedOver = Clock::now();
        users.Flush();
        disk += MillisecondsSince(handedOver);
        loop.Run(0.1f);
    }
    state.counters["disk_ms"] = benchmark::Counter(disk, benchmark::Counter::kAvgIterations);
    // The size is found after the loop by writing the document once more, in thousands of bytes,
    // so it does not touch the timing.
    state.counters["save_kB"] = static_cast<double>(Engine::WriteJson(Engine::ToValue(*user), Engine::JsonLayout::Indented).size()) / 1000;
}
BENCHMARK(Saving)->UseManualTime()->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
