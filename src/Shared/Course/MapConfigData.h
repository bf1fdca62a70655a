#pragma once
// What a run drives on.
#include "Shared/Course/EndlessLevelData.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace Larkspur::Engine {
class ParticleSystem;
}

namespace Larkspur::Shared {

/// Who waits at the end.
struct MapCharacterSpriteData {
    Engine::Asset<Engine::Sprite> HouseSprite, CharacterSprite;
    DESCRIBE(MapCharacterSpriteData, HouseSprite, CharacterSprite)
};

/// The snow before the camera.
struct MapSnowParticleData {
    Engine::Ref<Engine::ParticleSystem> Snow, ChristmasSnow;
};

class MapConfigData {
public:
    MapConfigData(std::string depotName, std::shared_ptr<const BaseMapConfig> baseMapConfig, RunType runType, std::shared_ptr<Shared::MapData> mapData,
                  MapCharacterSpriteData characterSpriteData, bool hasCoins);

    std::shared_ptr<Shared::MapData> MapData;    // an endless run points it to each new map
    Engine::Ref<Engine::SceneObject> Parent;     // below which the course stands
    MapSnowParticleData SnowParticles;
    std::vector<EndlessFlagData> FlagPoints;
    std::uint64_t Seed = 0;                      // of an endless run: one seed is always the same road

    const std::vector<Vector3>& CoinPoints() const { return _coinPoints; }
    Shared::RunType RunType() const { return _runType; }
    const std::string& DepotName() const { return _depotName; }
    const MapCharacterSpriteData& CharacterSpriteData() const { return _characterSpriteData; }
    const MapEnvironmentData& EnvironmentData() const { return _baseMapConfig->GetEnvironmentByType(MapData->environmentType); }
    const std::vector<ObstaclePrefabData>& ObstaclePrefabsData() const { return _baseMapConfig->obstaclePrefabDataList; }
    const Engine::Asset<Engine::Template>& StartPointPrefab() const { return _baseMapConfig->startPoint; }
    const Engine::Asset<Engine::Template>& EndPointPrefab() const { return _baseMapConfig->endPoint; }

private:
    std::string _depotName;
    std::shared_ptr<const BaseMapConfig> _baseMapConfig;
    Shared::RunType _runType;
    MapCharacterSpriteData _characterSpriteData;
    std::vector<Vector3> _coinPoints;
};

}  // namespace Larkspur::Shared
