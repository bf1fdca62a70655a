/*
 * Makes the component types of the driving known to the engine's type table in a single call, in
 * groups for the run, the van, its sounds, the boosters and the course. The types are given as
 * template arguments, so their headers must be reached from here, directly or through another
 * header. A new component needs both: a header within reach and its name in one of the lists.
 */
#include "CrestlineSystem/ComponentList.h"

#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "CrestlineSystem/Map/EndlessSubsystem.h"
#include "CrestlineSystem/Map/Obstacles/Bridge.h"
#include "CrestlineSystem/Map/Obstacles/CrashMarker.h"
#include "CrestlineSystem/Map/Obstacles/DrawBridge.h"
#include "CrestlineSystem/Map/Obstacles/Platforms.h"
#include "CrestlineSystem/Map/Obstacles/WaterArea.h"
#include "CrestlineSystem/MapCamera/RoadSight.h"
#include "CrestlineSystem/MapCamera/UICameraStacker.h"
#include "CrestlineSystem/Vehicle/DriverFace.h"
#include "CrestlineSystem/Vehicle/RideSound.h"
#include "CrestlineSystem/Vehicle/ScrapeSparks.h"
#include "CrestlineSystem/Vehicle/VehicleFlagPointTrigger.h"
#include "CrestlineSystem/Vehicle/VehicleShadow.h"
#include "CrestlineSystem/Vehicle/WheelCompanion.h"
#include "CrestlineSystem/Vehicle/Wobble.h"

namespace Larkspur::CrestlineSystem {

void RegisterComponentTypes(Engine::ComponentTypes& types) {
    // LevelTimerSubsystem and MapCameraSubsystem have no include of their own above. Their headers
    // come in through CrestlineFacade.h, so an include removed there can break this list.
    types.Add<CrestlineFacade, LevelTimerSubsystem, MapCameraSubsystem, RoadSight, UICameraStacker>();
    types.Add<VehicleSubsystem, Vehicle, VehicleTiltHint, VehicleShadow, WheelCompanion, VehicleFlagPointTrigger, VehicleStack, PackagePool, Package>();
    types.Add<VehicleCosmeticsApplicator, Wobble, DriverFace, CarHoodDamage, WheelGround, GroundEffects, ScrapeSparks>();
    types.Add<EngineRpmSound, MrBrambleChatter, RideSound>();
    // None of the boosters' headers is named above either; they too arrive by way of other
    // headers.
    types.Add<BoosterLauncher, TurboBoost, JumpGlide, MonsterMini, StackFreeze>();
    // the course
    types.Add<CampaignSubsystem, EndlessSubsystem, CourseEnd, FinishLine, MapDepotDisplayer, MapCharacterHouseDisplayer, MapBackgroundGenerator>();
    types.Add<MapCoinPointGenerator, CoinPoint, MapRespawnPointGenerator, RespawnPoint, MapFlagGenerator, FlagPoint>();
    types.Add<Bridge, BridgeRope, DrawBridge, BasicPlatform, HangingPlatform, SwingingPlatform, ProceduralPlatform, CrashMarker>();
    types.Add<WaterArea, WaterScroller, WaterSplash>();
    types.Add<FailZone, TutorialPoint, AnalyticsReportPoint, IceSurface, IceSheet>();
}

}  // namespace Larkspur::CrestlineSystem
