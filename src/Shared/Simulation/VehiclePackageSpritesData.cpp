/*
 * Chooses the picture of a parcel: a random one from the list that fits its shape and the kind of
 * run, or the one golden picture of a special shape, whatever the run.
 */
#include "Shared/Simulation/VehiclePackageSpritesData.h"

#include "Engine/Math/Random.h"

namespace Larkspur::Shared {

Engine::Asset<Engine::Sprite> VehiclePackageSpritesData::GetRandomSpriteByType(PackageType packageType, RunType runType) const {
    const auto anyOf = [runType](const Sprites& campaign, const Sprites& endless) {
        // Every run type other than Endless draws from the campaign list.
        const auto& sprites = runType == RunType::Endless ? endless : campaign;
        // An empty list has no valid index, so at() would throw here.
        return sprites.at(static_cast<std::size_t>(Engine::Randomness().Integer(static_cast<int>(sprites.size()))));
    };
    switch (packageType) {
        case PackageType::Cube: return anyOf(cubePackageSpritesList, cubePackageSpritesEndlessList);
        case PackageType::RectangleHorizontal: return anyOf(horizontalPackageSpritesList, horizontalPackageSpritesEndlessList);
        case PackageType::RectangleVertical: return anyOf(verticalPackageSpritesList, verticalPackageSpritesEndlessList);
        case PackageType::SpecialCube: return goldenCube;
        case PackageType::SpecialRectangleHorizontal: return goldenHorizontal;
        case PackageType::SpecialRectangleVertical: return goldenVertical;
    }
    return {};
}

}  // namespace Larkspur::Shared
