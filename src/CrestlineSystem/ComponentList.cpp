#include "CrestlineSystem/ComponentList.h"

#include "CrestlineSystem/Facade/LevelTimerSubsystem.h"
#include "CrestlineSystem/Map/CampaignSubsystem.h"
#include "CrestlineSystem/Map/Obstacles/Bridge.h"
#include "CrestlineSystem/Map/Obstacles/DrawBridge.h"
#include "CrestlineSystem/Map/Obstacles/Platforms.h"
#include "CrestlineSystem/Map/Obstacles/WaterArea.h"
#include "CrestlineSystem/Vehicle/VehicleSubsystem.h"

namespace Larkspur::CrestlineSystem {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    types.Add<LevelTimerSubsystem>();
    types.Add<VehicleSubsystem, Vehicle, VehicleTiltHint, VehicleStack, PackagePool, Package>();
    types.Add<BoosterLauncher, TurboBoost, JumpGlide, MonsterMini, StackFreeze>();
    // the course
    types.Add<CampaignSubsystem, CourseEnd, FinishLine>();
    types.Add<Bridge, DrawBridge, BasicPlatform, HangingPlatform, SwingingPlatform, ProceduralPlatform, WaterArea>();
    types.Add<FailZone, TutorialPoint, AnalyticsReportPoint, IceSurface>();
}

}  // namespace Larkspur::CrestlineSystem
