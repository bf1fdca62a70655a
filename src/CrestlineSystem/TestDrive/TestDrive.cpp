/*
 * Runs one drive from building the road to its end. Drive waits for Start, subscribes to the run's
 * events and then passes the input on in every frame until _end has a value. That value comes from
 * Escape or from the handlers set up in ListenTo, and the first one to arrive decides the result.
 * The run is stopped only after the closing picture, with IsBuilding already true.
 */
#include "CrestlineSystem/TestDrive/TestDrive.h"

#include <algorithm>

#include "Engine/Basics/Log.h"
#include "Engine/Input/Input.h"
#include "Engine/Tasks/FrameWait.h"
#include "Shared/Course/CourseFile.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;
using Shared::BoosterType;
using Shared::PackageType;
using Shared::RunType;

Shared::StackData TestDrive::PracticeStack() {
    return {.id = "practice",
            .packages = {PackageType::RectangleHorizontal, PackageType::RectangleHorizontal, PackageType::Cube, PackageType::RectangleHorizontal,
                         PackageType::RectangleVertical},
            .jointStiffness = {30, 28, 26, 22, 20, 16, 14, 12},
            .jointBreakForce = {160, 160, 160, 160, 160},
            .damping = 0.7f,
            .setBreakForceDelay = 2};
}

Task<Ref<CrestlineFacade>> TestDrive::Start() {
    const bool isEndless = course == "endless";
    // For "endless" no course is loaded and a null pointer is handed over in its place.
    auto map = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), isEndless ? RunType::Endless : RunType::Normal,
                                                       isEndless ? nullptr : Shared::LoadCourse(course), Shared::MapCharacterSpriteData(), !isEndless);
    map->Seed = seed;
    map->FlagPoints = flags;
    Shared::VehicleConfigData van{.CosmeticConfig = cosmetics, .Stack = stack, .CarEngineLevel = partLevel, .CarGripLevel = partLevel, .CarHandlingLevel = partLevel,
                                  .CarSuspensionLevel = partLevel};
    const auto facade = co_await CrestlineFacade::Run(std::move(map), std::move(van));
    facade->Actions().StartTimer();
    facade->Actions().ResumeTimer();
    co_return facade;
}

Task<TestDrive::End> TestDrive::Drive() {
    constexpr double secondsToSeeTheEnd = 3;
    // The result of an earlier drive would end the loop below before its first frame.
    _end.reset();
    _isBuilding = true;
    const auto run = co_await Start();
    _isBuilding = false;
    // The handlers are in place before onReady is raised, so that an end which comes early is not
    // missed.
    ListenTo(*run);
    onReady.Raise();
    while (!_end) {
        // Escape ends the loop after this frame; the controls are still passed on once more.
        if (Input::Current().WasPressed(Key::Escape)) _end = End::Left;
        Control(run->Actions());
        co_await NextFrame();
    }
    // After a finish or a loss the run goes on for three seconds without input. Whoever leaves
    // does not wait.
    if (*_end != End::Left) co_await Delay(secondsToSeeTheEnd);
    // Stays true after the return, until a next Drive has its run.
    _isBuilding = true;
    co_await NextFrame();  // the last picture shows the old road
    CrestlineFacade::Stop();
    co_return *_end;
}

void TestDrive::ListenTo(CrestlineFacade& run) {
    const auto lose = [this, &run] {
        // The run lives on for some seconds after its end, so a van that finishes and then rolls
        // into a fail zone has still finished.
        if (_end) return;
        _end = End::Lost;
        run.Actions().WindDownEngineSound();
    };
    run.Events().onLoseGame().Subscribe(run, lose);
    run.Events().onEnterFailZone().Subscribe(run, lose);
    // An endless run can only be lost or left.
    if (run.CurrentRunType() == RunType::Endless) return;
    run.Events().onCampaignLevelFinished().Subscribe(run, [this, &run] {
        if (_end) return;
        _end = End::Finished;
        run.Actions().StopTimer();
        run.Actions().SetRunComplete();
        LogInformation("{0} finished in {1:F1} s with {2} parcels", course, run.Properties().ElapsedTime(), run.Properties().DeliveredPackageCount());
    });
}

void TestDrive::Control(const CrestlineActions& actions) {
    const auto& input = Input::Current();
    const auto isHalfHeld = [&](bool isRight) {
        // A pointer at exactly 0.5 belongs to the left half. Several pointers are looked at, so
        // gas and brake can be held together.
        return std::ranges::any_of(input.Pointers(), [isRight](const Pointer& pointer) { return pointer.isHeld && (pointer.position.x > 0.5f) == isRight; });
    };
    // One call of each pair is made in every frame, so letting go needs no event of its own.
    if (input.IsHeld(Key::Right) || isHalfHeld(true)) actions.Accelerate();
    else actions.StopAcceleration();
    if (input.IsHeld(Key::Left) || isHalfHeld(false)) actions.Brake();
    else actions.StopBrake();
    for (const auto& [key, booster] : {std::pair{Key::Digit1, BoosterType::TurboBoost}, {Key::Digit2, BoosterType::JumpGlide},
                                       {Key::Digit3, BoosterType::MonsterMini}, {Key::Digit4, BoosterType::StackFreeze}}) {
        // Counts on the press alone; holding the key does not ask for the booster again.
        if (input.WasPressed(key)) actions.ActivateBooster(booster);
    }
}

}  // namespace Larkspur::CrestlineSystem
