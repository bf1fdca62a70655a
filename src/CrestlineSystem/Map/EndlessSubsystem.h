#pragma once
// The course of an endless run: one course after the other, chosen at random. The next one is built once 70 % of the newest lie behind
// the van; what lies two back goes.
#include "CrestlineSystem/Abstraction/IMapSubsystem.h"
#include "CrestlineSystem/Map/MapGenerator.h"

namespace Larkspur::CrestlineSystem {

class EndlessSubsystem : public Engine::Component, public IMapSubsystem, public Shared::IFrameUpdatable {
public:
    MapKit kit;
    DESCRIBE(EndlessSubsystem, kit)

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
    void DiscardOldest();
    bool IsNewestMostlyDriven(Engine::Vector3 van) const;
    void UpgradeVehicle(float traveledDistance);

    std::vector<MapGenerator*> _mapGenerators;  // the oldest first
    Shared::EndlessLevelData _endlessLevelData;
    std::shared_ptr<Shared::MapConfigData> _mapConfig;
    Engine::Ref<IVehicle> _vehicle;
    Engine::Vector3 _initialStartPosition;
    bool _isRunning = false, _isMapRequested = false, _isCreatingMap = false;
};

}  // namespace Larkspur::CrestlineSystem
