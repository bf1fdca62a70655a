#pragma once
// Starts the boosters, ends them when their time is over, and tells how far they are. While any of them runs the stack holds together.
#include "CrestlineSystem/Boosters/JumpGlide.h"
#include "CrestlineSystem/Boosters/MonsterMini.h"
#include "CrestlineSystem/Boosters/StackFreeze.h"
#include "CrestlineSystem/Boosters/TurboBoost.h"

namespace Larkspur::CrestlineSystem {

class BoosterLauncher : public Engine::Component, public Shared::IFrameUpdatable {
public:
    Engine::Ref<Vehicle> vehicle;
    Engine::Ref<TurboBoost> turboBoost;
    Engine::Ref<JumpGlide> jumpGlide;
    Engine::Ref<MonsterMini> monsterMini;
    Engine::Ref<StackFreeze> stackFreeze;
    Engine::Ref<Engine::AudioSource> audioPlayer;  // what the driver says to each
    Engine::Asset<Engine::Sound> turboBoostBramble, jumpGlideBramble, monsterMiniBramble, stackFreezeBramble;
    DESCRIBE(BoosterLauncher, vehicle, turboBoost, jumpGlide, monsterMini, stackFreeze, audioPlayer, turboBoostBramble, jumpGlideBramble,
             monsterMiniBramble, stackFreezeBramble)

    /// The boosters that work in physics steps. The launcher itself wants to be called every frame.
    Shared::UpdatableCollection GetBoosterUpdatables() { return {{}, {}, {monsterMini.Get(), turboBoost.Get(), jumpGlide.Get()}}; }
    /// Does not start one anew that still runs. False when nothing came of it.
    bool ActivateBooster(Shared::BoosterType boosterType);
    /// Ends all of them at once, without a word.
    void Restart();
    /// All that is heard of them, with the parachute, which hangs on the van.
    std::vector<Engine::AudioSource*> Sounds() const;

    /// May come several times for one run of a booster: again and again while the van is still in the air.
    Engine::Event<Shared::BoosterType> onBoosterFinished;
    /// The share of its duration that has passed, beyond 1 while it winds down.
    Engine::Event<Shared::BoosterType, float> onBoosterElapsedTimeChange;
    /// It has ended, whatever ended it, and can be started again. A restart says nothing.
    Engine::Event<Shared::BoosterType> onBoosterReady;

    int UpdateInterval() const override { return 3; }
    void ManagedUpdate() override;

private:
    struct Running {
        IVehicleBooster* booster;
        double startTime;
        bool isFinishReported = false;
    };
    /// 1 at rest, 0.1 from 13.5 units a second on.
    float GetBoosterPowerPercentage() const;
    Running* Find(const IVehicleBooster& booster);
    void Watch(IVehicleBooster& booster);
    Engine::Task<> Say(Engine::Asset<Engine::Sound> line);
    void DropEndedOne();

    std::vector<Running> _activeBoosters;
    Engine::CancellationSource _talk;
};

}  // namespace Larkspur::CrestlineSystem
