/*
 * Gathers what a run drives on and works out its coin places at construction if it has coins.
 */
#include "Shared/Course/MapConfigData.h"

#include "Shared/Course/RaceCoinUtils.h"

namespace Larkspur::Shared {

MapConfigData::MapConfigData(std::string depotName, std::shared_ptr<const BaseMapConfig> baseMapConfig, Shared::RunType runType,
                             std::shared_ptr<Shared::MapData> mapData, MapCharacterSpriteData characterSpriteData, bool hasCoins)
    : MapData(std::move(mapData)), _depotName(std::move(depotName)), _baseMapConfig(std::move(baseMapConfig)), _runType(runType),
      _characterSpriteData(std::move(characterSpriteData)) {
    // Reads the member, because the parameter was already moved from. With coins, the map must not
    // be null.
    if (hasCoins) _coinPoints = RaceCoinUtils::GetCoinPositions(MapData->splineData.controlPoints);
}

}  // namespace Larkspur::Shared
