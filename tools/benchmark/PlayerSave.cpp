// The document of a player's save: made from the save, and the save made from it; and a whole save, to the disk and to the cloud. The player
// has finished the campaign, owns everything, has shards of every item and leaves twenty loot boxes closed.
#include <benchmark/benchmark.h>

#include <chrono>

#include "Core/Infrastructures/Authentication.h"
#include "Core/User/UserData.h"
#include "Engine/Scenes/MainLoop.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Presentation/Infrastructures/Storage/FirestoreDataStorage.h"
#include "Presentation/Infrastructures/Storage/GoogleServiceDataStorage.h"
#include "Presentation/Infrastructures/Storage/ObscuredPrefsStorage.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Core {
namespace {

// Each value of the enum becomes owned and also gets four shards, so the save has an entry in both
// places for each item.
template <class TItem>
void CollectAll(UserData& user) {
    for (const auto item : Engine::EnumValues<TItem>()) {
        user.Cosmetics.AddToOwnedCosmetics(item);
        user.Shards.IncreaseCosmeticShards(item, 4);
    }
}

// Fixed loops fill the save, so its size follows from the counts in here. Changing one of them
// changes what all three benchmarks measure.
UserData LatePlayer() {
    UserData user;
    for (int level = 0; level < 40; ++level) {
        // The second value climbs from 31.25 at level 0 to 45.68 at level 39, so the document has
        // differing decimals to write and to parse.
        user.Progress.UpdateGameLevelProgress(level, 31.25f + 0.37f * static_cast<float>(level), 3);
        user.Progress.GetLevelAttempt(level).BestRouteProgress = 0.013f * static_cast<float>(level);
        user.Progress.SeenHooks.push_back("feature_" + std::to_string(level));
        // The index counts from 0 and the number from 1: level 4 gives index 4 and number 5. The
        // same step goes into three routes, which makes 120 entries in all.
        const UserRouteReward step{.RouteIndex = level, .RouteNumber = level + 1, .RouteState = RouteState::Claimed};
        for (auto* route : {&user.LiveOps.FreeRouteRewards, &user.LiveOps.VipRouteRewards, &user.LiveOps.DepotRouteRewards}) route->push_back(step);
    }
    CollectAll<Shared::SkinItems>(user);
    CollectAll<Shared::TopperItems>(user);
    CollectAll<Shared::TrailItems>(user);
    CollectAll<Shared::WheelItems>(user);
    for (const auto vehicle : Engine::EnumValues<Shared::ExclusiveGarageVehicles>()) user.Cosmetics.OwnedExclusiveVehicles.push_back(vehicle);
    for (const auto kind : Engine::EnumValues<Shared::CosmeticType>()) {
        for (const auto rarity : Engine::EnumValues<Shared::Rarity>()) user.Cosmetics.UnlockData.push_back({rarity, kind, true});
    }
    for (int box = 0; box < 20; ++box) {
        user.Resources.AddLootBox({.CurrencyRewards = {{UserSoftCurrencies::Coin, 100}, {UserSoftCurrencies::Gem, 2}},
                                   .SkinRewards = {Shared::SkinItems::Flames},
                                   .TrailRewards = {Shared::TrailItems::Grass},
                                   .SkinShardRewards = {{Shared::SkinItems::Taxi, 1}},
                                   .WheelShardRewards = {{Shared::WheelItems::Cookie, 1}}});
    }
    user.Resources.Depots = {0, 1, 2};
    user.Upgrades.InitializeFreeUpgradesIfNeeded();
    for (int chapter = 1; chapter <= 8; ++chapter) user.Achievements.AddAchievementData({.ChapterIndex = chapter, .CosmeticSet = CosmeticSet()}, true);
    return user;
}

// The write benchmark times both steps, the tree of values and the text made from it. The
// indentation adds to the time and to the size.
std::string Write(const UserData& user) { return Engine::WriteJson(Engine::ToValue(user), Engine::JsonLayout::Indented); }

void WritePlayerSave(benchmark::State& state) {
    const auto user = LatePlayer();
    for (auto _ : state) benchmark::DoNotOptimize(Write(user));
    // Written once more after the timed loop, so finding the size costs the benchmark nothing. A
    // kilobyte is 1000 bytes here.
    state.counters["kilobytes"] = static_cast<double>(Write(user).size()) / 1000;
}

void ReadPlayerSave(benchmark::State& state) {
    // The text is made once, before the timing; each round parses that same text into a new
    // UserData.
    const auto document = Write(LatePlayer());
    for (auto _ : state) benchmark::DoNotOptimize(Engine::ReadStored<UserData>(document, "save"));
}

// Initialization ends in the constructor with false and both tasks finish without waiting, so a
// sign-in adds nothing to the measured time.
struct NoSignIn : IAuthentication {
    NoSignIn() { FinishInitialization(false); }
    Engine::Task<> Initialize() override { co_return; }
    void BindDependency(ILocalPrefsStorage&) override {}
    std::string GetUserId() override { return ""; }
    std::string GetDisplayName() override { return ""; }
    Engine::Task<> SignIn() override { co_return; }
};

/// The time that the main thread spends. The disk takes `disk_ms` more, beside the game.
void SavePlayer(benchmark::State& state) {
    using Clock = std::chrono::steady_clock;
    const auto secondsSince = [](Clock::time_point start) { return std::chrono::duration<double>(Clock::now() - start).count(); };
    // Declared first and so destroyed last, after the storages and the repository.
    const TemporaryDataFolder folder;
    Engine::MainLoop loop;
    NoSignIn authentication;
    Presentation::Infrastructures::SecureFileStorage files;
    Presentation::Infrastructures::ObscuredPrefsStorage preferences;
    Presentation::Infrastructures::GoogleServiceDataStorage cloud;
    Presentation::Infrastructures::FirestoreDataStorage documents({});
    cloud.BindDependency(authentication);
    Persistence::UserRepository users;
    users.Initialize(files, cloud, preferences, documents);
    // Nothing awaits the load; the loop runs for a while so that it can proceed before the first
    // save is timed.
    users.Load().Forget();
    loop.Run(0.1f);

    const auto user = std::make_shared<UserData>(LatePlayer());
    double disk = 0;
    for (auto _ : state) {
        // Only the call of Save is the iteration's time. Flush is timed apart, and the loop then
        // runs outside both clocks.
        const auto start = Clock::now();
        users.Save(user).Forget();
        state.SetIterationTime(secondsSince(start));
        const auto handedOver = Clock::now();
        users.Flush();
        disk += 1000 * secondsSince(handedOver);
        loop.Run(0.1f);
    }
    // The sum is divided by the number of iterations: 30 ms over 10 saves shows as 3.
    state.counters["disk_ms"] = benchmark::Counter(disk, benchmark::Counter::kAvgIterations);
}

BENCHMARK(WritePlayerSave)->Unit(benchmark::kMicrosecond);
BENCHMARK(ReadPlayerSave)->Unit(benchmark::kMicrosecond);
BENCHMARK(SavePlayer)->UseManualTime()->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Larkspur::Core
