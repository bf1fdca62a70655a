#include "CrestlineSystem/TestDrive/TestDrive.h"

#include "Shared/Course/CourseFile.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;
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

Task<Ref<CrestlineFacade>> TestDrive::Start() const {
    const bool isEndless = course == "endless";
    auto map = std::make_shared<Shared::MapConfigData>("depot_0", Shared::BaseMapConfig::Load(), isEndless ? RunType::Endless : RunType::Normal,
                                                       isEndless ? nullptr : Shared::LoadCourse(course), Shared::MapCharacterSpriteData(), !isEndless);
    Shared::VehicleConfigData van{.Stack = stack, .CarEngineLevel = partLevel, .CarGripLevel = partLevel, .CarHandlingLevel = partLevel,
                                  .CarSuspensionLevel = partLevel};
    const auto facade = co_await CrestlineFacade::Run(std::move(map), std::move(van));
    facade->Actions().StartTimer();
    facade->Actions().ResumeTimer();
    co_return facade;
}

}  // namespace Larkspur::CrestlineSystem
