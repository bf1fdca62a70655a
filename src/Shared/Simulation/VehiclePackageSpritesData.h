#pragma once
#include "Engine/Assets/Sprite.h"
#include "Shared/Simulation/SimulationEnums.h"

namespace Larkspur::Shared {

/// The pictures of the parcels. Each list holds at least one.
struct VehiclePackageSpritesData {
    using Sprites = std::vector<Engine::Asset<Engine::Sprite>>;
    Sprites cubePackageSpritesList, horizontalPackageSpritesList, verticalPackageSpritesList;
    Sprites cubePackageSpritesEndlessList, horizontalPackageSpritesEndlessList, verticalPackageSpritesEndlessList;
    Engine::Asset<Engine::Sprite> goldenCube, goldenHorizontal, goldenVertical;
    DESCRIBE(VehiclePackageSpritesData, cubePackageSpritesList, horizontalPackageSpritesList, verticalPackageSpritesList,
             cubePackageSpritesEndlessList, horizontalPackageSpritesEndlessList, verticalPackageSpritesEndlessList, goldenCube,
             goldenHorizontal, goldenVertical)

    /// Any of the plain parcels' pictures, the one picture of a golden parcel, or none for a value that is no shape.
    Engine::Asset<Engine::Sprite> GetRandomSpriteByType(PackageType packageType, RunType runType) const;
};

}  // namespace Larkspur::Shared
