// What moves and sounds, frame by frame: 500 running animations, 500 animators with two moved members each, and 30 sounds at once.
#include <benchmark/benchmark.h>

#include "Engine/Animation/Animate.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/ComponentList.h"

namespace Larkspur::Engine {
namespace {

constexpr int Many = 500;

void Animations(benchmark::State& state) {
    MainLoop loop;
    for (int index = 0; index < Many; ++index) {
        MoveBy(SceneObject::Create("Coin"), {0, 0.2f}, {.seconds = 1, .ease = Ease::SineInOut, .rounds = Endless, .isBackAndForth = true});
    }
    for (auto _ : state) loop.Step(0.016f);
}
BENCHMARK(Animations)->Unit(benchmark::kMicrosecond);

void Animators(benchmark::State& state) {
    RegisterComponentTypes(ComponentTypes::Get());
    MainLoop loop;
    const Template swing("Swing", ParseJson(R"({ "Animator": { "start": "Swing", "states": { "Swing": { "loops": true, "keys": {
        "@": { "rotation": [[0, 0], [1, 90, "SineInOut"], [2, 0]], "position": [[0, [0, 0]], [1, [2, 0]], [2, [0, 0]]] } } } } } })", "swing"));
    for (int index = 0; index < Many; ++index) Instantiate(swing);
    for (auto _ : state) loop.Step(0.016f);
}
BENCHMARK(Animators)->Unit(benchmark::kMicrosecond);

/// With the mixing, which otherwise happens on the sound library's own thread.
void Sounds(benchmark::State& state) {
    MainLoop loop;
    auto& output = loop.Add<AudioOutput>(AudioOutput::Target::Recording);
    for (int index = 0; index < 30; ++index) {
        auto& source = SceneObject::Create("Source").AddComponent<AudioSource>();
        source.clip = index == 0 ? "music/gameplay-normal" : "driving/engine-loop";
        source.group = index == 0 ? "Music" : "Engine";
        source.pitch = index == 0 ? 1 : 1.1f;
        source.loop = true;
        source.Play();
    }
    for (auto _ : state) {
        loop.Step(0.016f);
        output.TakeRecording();
    }
}
BENCHMARK(Sounds)->Unit(benchmark::kMicrosecond);

/// What the first use of a sound costs: it is decoded then.
void FirstUse(benchmark::State& state) {
    const Asset<Sound> sound = "driving/knock-wood-1", longest = "driving/wind-loop";
    for (auto _ : state) {
        SoundFile file((state.range(0) ? longest : sound)->file);
        benchmark::DoNotOptimize(file.Read(file.Length()));
    }
}
BENCHMARK(FirstUse)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Larkspur::Engine
