// What the interface costs: copies of large templates at the start, and the frames of a menu in which nothing happens.
#include "Engine/Interface/Interface.h"

#include <benchmark/benchmark.h>

#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"
#include "Game/Game.h"

namespace Larkspur::Engine {
namespace {

/// The loop of a game with a menu camera; the sheet with every piece of the kit stands for a large screen: 150 objects.
struct Menu {
    Menu() {
        Game::RegisterComponentTypes();
        loop.Add<Input>();
        loop.Add<Interface>();
        camera = Instantiate(*Asset<Template>("kit/camera")).GetComponent<Camera>();
        sheet = &SceneObject::Create("Sheet");
        sheet->AddComponent<Canvas>();
    }
    SceneObject& AddScreen() { return Instantiate(*Asset<Template>("kit/gallery"), sheet); }

    MainLoop loop;
    Camera* camera;
    SceneObject* sheet;
};

/// Making 55 large screens, laid out once and then hidden: at most 300 ms.
void InterfaceCopies(benchmark::State& state) {
    Menu menu;
    menu.AddScreen().DestroyNow();  // reads the files
    std::size_t objects = 0;
    for (auto _ : state) {
        for (int copy = 0; copy < 55; ++copy) {
            auto& screen = menu.AddScreen();
            menu.loop.Step(0.02f);
            screen.SetActive(false);
        }
        state.PauseTiming();
        objects = menu.sheet->Children().front()->GetComponentsInChildren<Rectangle>(true).size();
        while (!menu.sheet->Children().empty()) menu.sheet->Children().front()->DestroyNow();
        menu.loop.Step(0.02f);
        state.ResumeTiming();
    }
    state.counters["objects_each"] = static_cast<double>(objects);
}
BENCHMARK(InterfaceCopies)->Unit(benchmark::kMillisecond);

/// A whole frame of an idle menu, from the input to the finished list of draw calls, without the graphics driver: at most 0.3 ms.
void InterfaceIdleFrame(benchmark::State& state) {
    Menu menu;
    menu.AddScreen();
    Painter painter;
    for (auto _ : state) {
        menu.loop.Step(0.02f);
        Renderer::Paint(*menu.camera, painter);
    }
    state.counters["draw_calls"] = static_cast<double>(painter.Runs().size());
    state.counters["quads"] = static_cast<double>(painter.Vertices().size()) / 4;
}
BENCHMARK(InterfaceIdleFrame)->Unit(benchmark::kMillisecond);

/// Setting a text of 60 letters anew, as for a counter that runs: in one line, and shrunk into a box of two.
void InterfaceNewText(benchmark::State& state) {
    Menu menu;
    auto& object = SceneObject::Create("Text", menu.sheet);
    auto& text = object.AddComponent<Text>();
    text.label.SetStyle({.size = 60, .smallestSize = state.range(0) ? 10.0f : 0, .wraps = state.range(0) != 0});
    Rectangle::Of(object).SetSize({600, 100});
    int number = 0;
    for (auto _ : state) {
        text.SetText(Format("You have delivered {0:N0} parcels, and lost as many on the way.", ++number));
        benchmark::DoNotOptimize(text.Layout().letters.size());
    }
}
BENCHMARK(InterfaceNewText)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Larkspur::Engine
