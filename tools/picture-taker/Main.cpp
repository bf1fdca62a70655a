// Takes a picture of the game without a display, through the real renderer.
//
//   picture-taker template NAME [OPTIONS]    a template on its own, in a camera that fits it in, or in its own camera
//   picture-taker scene NAME [OPTIONS]       a scene after a while
//
//   --out FILE       picture.png
//   --size W H       1920 1080
//   --after SECONDS  of game time, 0.1
#include <SDL.h>

#include <cstring>
#include <fstream>
#include <iostream>

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Template.h"
#include "Game/Game.h"

using namespace Larkspur;
using namespace Larkspur::Engine;

namespace {

struct Order {
    std::string kind, name, out = "picture.png";
    int width = 1920, height = 1080;
    float after = 0.1f;
};

Order ReadOrder(int count, char** arguments) {
    Order order;
    const auto fail = [] { throw std::invalid_argument("usage: picture-taker template|scene NAME [--out FILE] [--size W H] [--after SECONDS]"); };
    if (count < 3) fail();
    order.kind = arguments[1];
    order.name = arguments[2];
    if (order.kind != "template" && order.kind != "scene") fail();
    for (int index = 3; index < count; ++index) {
        const std::string option = arguments[index];
        const auto next = [&]() -> std::string { return ++index < count ? arguments[index] : (fail(), ""); };
        if (option == "--out") order.out = next();
        else if (option == "--size") order.width = std::stoi(next()), order.height = std::stoi(next());
        else if (option == "--after") order.after = std::stof(next());
        else fail();
    }
    return order;
}

void TakePicture(const Order& order) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    Game::RegisterComponentTypes();
    MainLoop loop;
    auto& window = loop.Add<Window>("Picture", order.width, order.height);
    loop.Add<PhysicsWorld>();
    auto& renderer = loop.Add<Renderer>(window);

    loop.scenes.Create("Pictures");
    if (order.kind == "scene") {
        const auto scene = loop.scenes.Load(order.name, SceneLoading::Single);
        loop.Step(0);
    } else {
        Instantiate(*Asset<Template>(order.name));
    }
    if (!Camera::Main()) {
        auto& eye = SceneObject::Create("Eye");
        eye.SetLocalPosition({0, 0, -10});
        auto& camera = eye.AddComponent<Camera>();
        camera.background = Colour{1, 1, 1, 1};
    }
    loop.Run(order.after);
    std::ofstream(order.out, std::ios::binary) << EncodePng(renderer.TakePicture());
}

}  // namespace

int main(int count, char** arguments) {
    try {
        TakePicture(ReadOrder(count, arguments));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
