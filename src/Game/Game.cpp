#include "Game/Game.h"

#include <chrono>

#include "Common/Utilities/ComponentList.h"
#include "CrestlineSystem/ComponentList.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/ComponentList.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Presentation/ComponentList.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"

namespace Larkspur::Game {

void RegisterComponentTypes() {
    auto& types = Engine::ComponentTypes::Get();
    Engine::RegisterComponentTypes(types);
    Common::RegisterComponentTypes(types);
    CrestlineSystem::RegisterComponentTypes(types);
    Presentation::RegisterComponentTypes(types);
}

namespace {

Engine::Task<> DriveAgainAndAgain(std::string course) {
    using CrestlineSystem::TestDrive;
    auto& drive = Engine::SceneObject::Create("TestDrive").AddComponent<TestDrive>();
    drive.course = course;
    while (co_await drive.Drive() != TestDrive::End::Left) {}
    Engine::MainLoop::Current().Quit();
}

}  // namespace

void Play(const std::string& course) {
    RegisterComponentTypes();
    Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig>("design").Get();  // a mistake in a table stops the start
    Engine::MainLoop loop;
    auto& window = loop.Add<Engine::Window>("Mr Bramble's Round", 1280, 720);
    loop.Add<Engine::Input>();
    loop.Add<Engine::Interface>();
    loop.Add<Engine::AudioOutput>();
    loop.Add<Engine::PhysicsWorld>();
    loop.Add<Engine::Renderer>(window);
    const auto driving = DriveAgainAndAgain(course);

    using RealClock = std::chrono::steady_clock;
    auto last = RealClock::now();
    while (!loop.IsQuitting()) {
        if (driving.HasFailed()) driving.GetResult();
        const auto now = RealClock::now();
        loop.StepForDisplay(std::chrono::duration<float>(now - last).count());
        last = now;
    }
}

}  // namespace Larkspur::Game
