#pragma once
// The parcels on the roof. Only the top one can break off, and only some seconds after the stack was built or the last parcel fell.
// The run is lost when the bottom one touches the road.
#include "CrestlineSystem/Stack/PackagePool.h"
#include "Engine/Tasks/Task.h"
#include "Shared/Simulation/StackData.h"

namespace Larkspur::CrestlineSystem {

class VehicleStack : public Engine::Component {
public:
    Engine::Ref<PackagePool> packagePool;
    Engine::Ref<Engine::Rigidbody> roofRack;
    Engine::Ref<Engine::SceneObject> stackPosition;         // on the rack; the bottom parcel stands there
    Engine::Ref<Engine::SceneObject> stackFreezeContainer;  // on the van; holds frozen parcels
    float enhancedStackBreakForce = 999;                    // while a booster runs
    float enhancedStackDisableDelaySeconds = 2;             // until the joints are normal again
    Engine::Ref<Engine::AudioSource> packageLostAudioPlayer;
    std::vector<Engine::Asset<Engine::Sound>> packageLostAudioSounds;
    DESCRIBE(VehicleStack, packagePool, roofRack, stackPosition, stackFreezeContainer, enhancedStackBreakForce, enhancedStackDisableDelaySeconds,
             packageLostAudioPlayer, packageLostAudioSounds)

    /// Builds the stack and hands over its parcels to be called.
    std::vector<Shared::IFrameUpdatable*> Initialize(Shared::StackData stack, Shared::RunType runType);
    /// The same stack anew, whatever was lost. Nothing before Initialize.
    std::optional<Shared::UpdatableReplace> Restart();

    /// At which whatever parcel lies on top breaks off, from now on and in every new stack of this run.
    void SetBreakForce(int force);

    /// Parcels that never touched the road, and neither fall into a hole nor fly far from the van at this moment.
    int GetDeliveredPackageCount() const;
    /// World y of the top of the stack when it was built.
    float GetStackHeight() const { return _stackHeight; }
    /// Those still held, bottom first.
    const std::vector<Package*>& ActiveStackPackages() const { return _activePackages; }

    // ---- boosters
    bool IsStackEnhanced() const { return _isEnhanced; }
    void ToggleEnhancedStack(bool isEnhanced);
    /// Makes the parcels part of the van, as they stand, and back.
    void FreezeStack();
    void ThawStack(Engine::Vector2 velocity);
    float FrozenStackHeight() const;

    // ---- for scenes around a run
    /// Holds the parcels in the air, and lets go again.
    void Pause() { SetBodyTypes(Engine::BodyType::Kinematic); }
    void UnPause() { SetBodyTypes(Engine::BodyType::Dynamic); }
    /// Takes all springs away, or gives every parcel a push as well.
    void BreakStack();
    void GameOverToppleStack();

    Engine::Event<> onLastPackageHitFloor;
    Engine::Event<> onAnyPackageJointBroke;

    void OnUpdate() override;

private:
    void SetupStack();
    void StandUp();
    Engine::Task<> ArmTopPackage(float delay);
    /// It is held no more and lies this far below the rack.
    bool HasFallen(const Package& package, float depth) const;
    void SetBodyTypes(Engine::BodyType type);
    void OnRoadCollision(Package& package);
    void OnJointBroke(Package& package);
    Engine::Task<> PlayLostSound();

    std::optional<Shared::StackData> _data;
    Shared::RunType _runType = Shared::RunType::Normal;
    std::vector<Package*> _activePackages, _packagesInPlay;  // the latter with the lost ones
    StackStrain _strain;
    Engine::CancellationSource _arming;  // of all delayed changes of break forces
    float _stackHeight = 0;
    bool _isEnhanced = false;
};

}  // namespace Larkspur::CrestlineSystem
