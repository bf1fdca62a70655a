#pragma once
// What a run drives with.
#include "Engine/Assets/Sprite.h"
#include "Engine/Scenes/Template.h"
#include "Shared/CosmeticItems.h"
#include "Shared/Simulation/StackData.h"

namespace Larkspur::Shared {

/// What the van wears.
struct VehicleCosmeticData {
    SkinItems Skin = SkinItems::DefaultSkin;
    Engine::Asset<Engine::Sprite> Wheel;
    Engine::Asset<Engine::Sprite> Topper;
    Engine::Asset<Engine::Template> Trail;  // the effect behind the van; may be none
    Engine::Asset<Engine::Sprite> Cabin;
    Engine::Asset<Engine::Sprite> BrambleHead;
    Engine::Asset<Engine::Sprite> Arial;
    Engine::Asset<Engine::Sprite> Hood;
    Engine::Asset<Engine::Sprite> TrailIcon;
    DESCRIBE(VehicleCosmeticData, Skin, Wheel, Topper, Trail, Cabin, BrambleHead, Arial, Hood, TrailIcon)
};

struct VehicleConfigData {
    VehicleCosmeticData CosmeticConfig;
    StackData Stack;  // an endless run takes its stack from the endless level instead
    int CarEngineLevel = 1;
    int CarGripLevel = 1;
    int CarHandlingLevel = 1;
    int CarSuspensionLevel = 1;
    DESCRIBE(VehicleConfigData, CosmeticConfig, Stack, CarEngineLevel, CarGripLevel, CarHandlingLevel, CarSuspensionLevel)
};

}  // namespace Larkspur::Shared
