#pragma once
// The van, its stack and its boosters as one part of a run.
#include "CrestlineSystem/Boosters/BoosterLauncher.h"

namespace Larkspur::CrestlineSystem {

class VehicleSubsystem : public Engine::Component {
public:
    Engine::Ref<CrestlineSystem::Vehicle> vehicle;
    Engine::Ref<CrestlineSystem::BoosterLauncher> boosterLauncher;
    DESCRIBE(VehicleSubsystem, vehicle, boosterLauncher)

    CrestlineSystem::Vehicle& Vehicle() const { return *vehicle; }
    CrestlineSystem::BoosterLauncher& BoosterLauncher() const { return *boosterLauncher; }

    /// Once a run, when there is ground. Done with everything that wants to be called.
    Engine::Task<Shared::UpdatableCollection> Initialize(Shared::VehicleConfigData config, Shared::StackData stackData, Shared::RunType runType);
    /// Back to the start with a new stack. The parcels to be called from now on.
    std::optional<Shared::UpdatableReplace> ResetVehicle();
    /// The same at another place, from the next frame on.
    Engine::Task<std::optional<Shared::UpdatableReplace>> ReviveVehicle(Engine::Vector3 position);
};

}  // namespace Larkspur::CrestlineSystem
