/*
 * Prepares the process, builds the main loop with its window, input, sound, physics and renderer,
 * and steps it until it is told to quit. The course text picks one of three coroutines that play
 * along with the loop: the home scene, a preview of the dialogs, or test drives in a row. The
 * folder lock must be held before leftovers are removed, and the loop must outlive Close.
 */
#include "Game/Game.h"

#include <chrono>
#include <csignal>

#include "Common/MVVMBase/ViewKeys.h"
#include "Common/Utilities/ComponentList.h"
#include "CrestlineSystem/ComponentList.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Assets/Files.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Basics/Log.h"
#include "Engine/ComponentList.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Storage/FolderLock.h"
#include "Engine/Storage/SafeFile.h"
#include "Engine/Text/Texts.h"
#include "Game/GameRunner.h"
#include "InterfaceAdapter/Startup.h"
#include "Presentation/ComponentList.h"
#include "Presentation/UI/Preview/TestScreen.h"

namespace Larkspur::Game {

void RegisterComponentTypes() {
    auto& types = Engine::ComponentTypes::Get();
    Engine::RegisterComponentTypes(types);
    Common::RegisterComponentTypes(types);
    CrestlineSystem::RegisterComponentTypes(types);
    Presentation::RegisterComponentTypes(types);
    types.Add<GameRunner>();
}

namespace {

using CrestlineSystem::TestDrive;

TestDrive& CreateTestDrive(const std::string& course) {
    auto& drive = Engine::SceneObject::Create("TestDrive").AddComponent<TestDrive>();
    drive.course = course;
    return drive;
}

// The loop's condition does the driving: it awaits each drive to its end, and an end other than
// Left starts the next on the same object.
Engine::Task<> DriveAgainAndAgain(TestDrive& drive) {
    while (co_await drive.Drive() != TestDrive::End::Left) {}
    Engine::MainLoop::Current().Quit();
}

Engine::Task<> StartAtHome() { co_await Engine::MainLoop::Current().scenes.Load("Game", Engine::SceneLoading::Single); }

Engine::Task<> PreviewDialogs() {
    co_await StartAtHome();
    // A loaded scene need not have a view open yet, so the preview waits until there is one on
    // top.
    co_await Engine::WaitUntil([] { return Common::MvvmRepo::TopView() != nullptr; });
    Presentation::UI::TestScreen::Open();
}

}  // namespace

void Close() {
    Engine::MainLoop::Current().scenes.EndAll();
    InterfaceAdapter::Startup::Clear();
}

void Play(const std::string& course) {
    std::signal(SIGXFSZ, SIG_IGN);  // a limit on the size of files refuses a text, and must not end the game
    std::signal(SIGPIPE, SIG_IGN);  // nor must whoever has read its output and goes
    static const Engine::FolderLock lock(Engine::DataFolder());  // until the last text is written, after main
    if (lock.IsTaken()) throw std::runtime_error(Engine::Texts::Get()("already_running"));
    // Comes after the lock check, since another running game could still be writing files in this
    // folder.
    Engine::SafeFile::RemoveLeftovers(Engine::DataFolder());
    RegisterComponentTypes();
    Engine::KeepLogIn(Engine::DataFolder() / "log.txt");
    Engine::MainLoop loop;
    auto& window = loop.Add<Engine::Window>("Bramble Post", 1280, 720);
    loop.Add<Engine::Input>();
    loop.Add<Engine::Interface>();
    loop.Add<Common::ViewKeys>();
    loop.Add<Engine::AudioOutput>();
    loop.Add<Engine::PhysicsWorld>();
    loop.Add<Engine::Renderer>(window);
    // Declared after the loop and so destroyed before it: Close still finds the loop there, also
    // when an exception leaves Play.
    const struct Closing {
        ~Closing() { Close(); }
    } closing;
    // Both "" and "dialogs" leave this null, and the next line tells them apart; "practice"
    // creates the drive at once.
    const Engine::Ref<TestDrive> drive = course.empty() || course == "dialogs" ? nullptr : &CreateTestDrive(course);
    const auto playing = drive ? DriveAgainAndAgain(*drive) : course.empty() ? StartAtHome() : PreviewDialogs();

    using RealClock = std::chrono::steady_clock;
    auto last = RealClock::now();
    while (!loop.IsQuitting()) {
        // Nothing awaits this task, so the loop itself has to look for a failure and ask for the
        // result.
        if (playing.HasFailed()) playing.GetResult();
        const auto now = RealClock::now();
        const float frameTime = std::chrono::duration<float>(now - last).count();
        if (drive && drive->IsBuilding()) loop.Step(frameTime, false);  // the last picture stays
        else loop.StepForDisplay(frameTime);
        // Takes the reading from before the step, so the time the step needed counts towards the
        // next frame.
        last = now;
    }
}

}  // namespace Larkspur::Game
