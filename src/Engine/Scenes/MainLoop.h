#pragma once
// The game's heartbeat. One Step is one frame:
//
//   input, as many physics steps as are due (each: fixed updates, then the systems' physics), updates, tasks that wait for an update,
//   late updates, tasks that wait for those, layout, drawing, tasks that wait for the end of the frame, destruction.
//
// It can be stepped by hand with any frame time, without window or sound: tests play the real game faster than real time.
// Physics, drawing, sound and the like are LoopSystems: add one with Add, find it with Get.
#include <functional>
#include <memory>
#include <typeindex>
#include <utility>
#include <vector>

#include "Engine/Basics/Event.h"
#include "Engine/Scenes/Scene.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Engine {

/// A part of the engine that the loop calls, in the order in which the parts were added.
class LoopSystem {
public:
    virtual ~LoopSystem() = default;
    virtual void OnFrameStart() {}
    /// Before the fixed updates of each physics step.
    virtual void OnFixedUpdate() {}
    /// After the fixed updates: moves the bodies, then delivers what happened.
    virtual void OnPhysicsStep(float /*seconds*/) {}
    /// After the physics steps, before the updates.
    virtual void OnUpdate() {}
    virtual void OnLayout() {}
    virtual void OnDraw() {}
};

/// Calls the components that run. Who joins while a list is walked is called from the next time on.
class ComponentSchedule {
public:
    void Add(Component& component);
    void Remove(Component& component);
    void StartNewOnes();
    void Update() { Walk(_updates, &Component::OnUpdate); }
    void LateUpdate() { Walk(_lateUpdates, &Component::OnLateUpdate); }
    void FixedUpdate() { Walk(_fixedUpdates, &Component::OnFixedUpdate); }
    /// Calls a component. Its mistake must not end the game, nor keep the others from their turn: the error is logged.
    static void Call(Component& component, void (Component::*call)());
    /// The same for other calls: to be used in a catch (...).
    static void LogFailure(const Component& component);

private:
    using List = std::vector<Component*>;  // an empty entry has left
    void Walk(List& list, void (Component::*call)());
    void Join(Component& component);

    List _newOnes, _updates, _lateUpdates, _fixedUpdates;
};

class MainLoop {
public:
    MainLoop();
    ~MainLoop();
    MainLoop(const MainLoop&) = delete;

    static MainLoop& Current();
    static bool Exists();

    /// One frame that took so many real seconds.
    void Step(float frameTime, bool isDrawn = true);
    /// The same for a game that waits for its display after every picture. While there is a Hurry, most of the time until the next
    /// picture goes into more frames that nobody sees.
    void StepForDisplay(float frameTime);
    /// As many frames as these seconds hold.
    void Run(float seconds, float frameTime = 0.02f);
    void Quit() {
        if (!std::exchange(_isQuitting, true)) onQuitting.Raise();
    }
    bool IsQuitting() const { return _isQuitting; }

    template <class System, class... Arguments>
    System& Add(Arguments&&... arguments) {
        auto system = std::make_unique<System>(std::forward<Arguments>(arguments)...);
        auto& added = *system;
        _systems.push_back(std::move(system));
        return added;
    }
    template <class System>
    System* Find() const {
        for (const auto& system : _systems) {
            if (auto* found = dynamic_cast<System*>(system.get())) return found;
        }
        return nullptr;
    }

    /// The player has left the window for something else (false), or is back (true).
    Event<bool> onFocusChanged;
    /// The game closes after this frame.
    Event<> onQuitting;

    GameTime time;
    Scenes scenes;
    ComponentSchedule schedule;

    /// Lives while something is built that takes many frames and lets the player wait.
    class Hurry {
    public:
        Hurry() { ++Current()._hurries; }
        ~Hurry() {
            if (Exists()) --Current()._hurries;
        }
        Hurry(const Hurry&) = delete;
    };

    // ---- for the engine itself
    void AddWait(LoopStep step, Link& place) { place.JoinEndOf(_waits[static_cast<int>(step)]); }
    void DestroyAtFrameEnd(std::function<void()> destroy) { _toDestroy.push_back(std::move(destroy)); }
    void KeepUntilFrameEnd(std::unique_ptr<Lifetime> ended) { _ended.push_back(std::move(ended)); }

private:
    void ResumeWaits(LoopStep step);
    void DestroyWhatIsDue();

    std::vector<std::unique_ptr<LoopSystem>> _systems;
    Link _waits[3];
    std::vector<std::function<void()>> _toDestroy;
    std::vector<std::unique_ptr<Lifetime>> _ended;
    MainLoop* _outer;
    int _hurries = 0;
    bool _isQuitting = false;
};

/// Runs a function at the next update step. May be called from any thread.
void PostToMainLoop(std::function<void()> function);

}  // namespace Larkspur::Engine
