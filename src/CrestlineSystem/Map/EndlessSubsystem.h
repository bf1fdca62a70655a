#pragma once
// The road of an endless run: one course after the other, in the order of its route. The next one is built while most of the newest still lies
// ahead; what lies two back goes. Sky and weather change when the van crosses the border between two worlds.
#include "CrestlineSystem/Abstraction/IMapSubsystem.h"
#include "CrestlineSystem/Map/EndlessRoute.h"
#include "CrestlineSystem/Map/MapGenerator.h"

namespace Larkspur::CrestlineSystem {

class EndlessSubsystem : public Engine::Component, public IMapSubsystem, public Shared::IFrameUpdatable {
public:
    MapKit kit;
    Engine::Asset<Engine::Template> border;  // stands where another world begins
    DESCRIBE(EndlessSubsystem, kit, border)
    Shared::EndlessLevelDataList endlessLevelDataList;  // empty: the authored ones

    /// The updatables of the courses do not come with the result, but with onUpdatablesAdd, the first ones before this is done.
    Engine::Task<Shared::UpdatableCollection> InitializeAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                              Engine::Ref<IMapCamera> mapCamera) override;
    std::vector<float> GetRespawnPointsRatios() const override { return {}; }
    void Restart() override;
    /// The parcels of this run, chosen when it is initialised.
    const Shared::StackData& Stack() const { return _endlessLevelData.stack; }

    Engine::Event<int> onTravelledDistanceCalculated;
    Engine::Event<const Shared::UpdatableCollection&> onUpdatablesAdd, onUpdatablesRemove;

    int UpdateInterval() const override { return 2; }
    void ManagedUpdate() override;

private:
    Engine::Task<> CreateNewMapAsync();
    Engine::Task<> CreateWhatIsRequested();
    Engine::Task<> Build(MapGenerator& generator, EndlessRoute::Course course);
    std::vector<Shared::EndlessFlagData> FlagsBetween(float from, float to) const;
    void DiscardOldest();
    bool IsNextDue(Engine::Vector3 van) const;
    void EnterWorldAt(Engine::Vector3 van);
    bool IsBelowTheRoad(Engine::Vector3 van) const;
    void ChangeVehicle(float traveledDistance);

    std::vector<MapGenerator*> _mapGenerators;  // the oldest first
    Engine::Ref<MapGenerator> _entered;         // where the van is
    std::optional<EndlessRoute> _route;
    std::vector<Shared::EndlessFlagData> _flags;  // of the whole road
    Shared::EndlessLevelData _endlessLevelData;
    std::shared_ptr<Shared::MapConfigData> _mapConfig;
    Engine::Ref<IVehicle> _vehicle;
    Engine::Vector3 _initialStartPosition;
    bool _isRunning = false, _isMapRequested = false, _isCreatingMap = false;
};

}  // namespace Larkspur::CrestlineSystem
