#pragma once
// The course of a run: builds it, tells what happens on it, and puts it back for another try.
#include "CrestlineSystem/Abstraction/IMapCamera.h"
#include "CrestlineSystem/Abstraction/IVehicle.h"
#include "Engine/Scenes/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Shared/Course/MapConfigData.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

class IMapSubsystem {
public:
    virtual ~IMapSubsystem() = default;

    /// Builds the course, over several frames. Done with everything on it that wants to be called during the run.
    virtual Engine::Task<Shared::UpdatableCollection> InitializeAsync(std::shared_ptr<Shared::MapConfigData> mapConfig, Engine::Ref<IVehicle> vehicle,
                                                                      Engine::Ref<IMapCamera> mapCamera) = 0;
    /// Where the respawn points lie on the route: 0 is its start, 1 its end.
    virtual std::vector<float> GetRespawnPointsRatios() const = 0;
    /// Puts the course back as it was at the start of the run.
    virtual void Restart() = 0;

    Engine::Event<> onEnterFailZone;
    Engine::Event<Engine::SceneObject&> onSpawnPointActivated;  // the respawn point
    Engine::Event<const std::string&> onFlagPointActivated;     // the flag's label
    Engine::Event<> onCoinCollected;
};

}  // namespace Larkspur::CrestlineSystem
