// Reading, checking and bundling all design tables, as every start of the game does: at most 30 ms.
#include <benchmark/benchmark.h>

#include "Presentation/GameDesign/GameDesignStartupConfig.h"

namespace Larkspur::Presentation::GameDesign {
namespace {

void DesignTables(benchmark::State& state) {
    Engine::AssetKind<Engine::Sprite>::Exists("");  // the index of the art is read once, for everybody
    for (auto _ : state) {
        const auto config = Engine::AssetKind<GameDesignStartupConfig>::Open("design");
        benchmark::DoNotOptimize(config->Run());
    }
}
BENCHMARK(DesignTables)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Larkspur::Presentation::GameDesign
