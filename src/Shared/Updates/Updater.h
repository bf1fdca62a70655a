#pragma once
// Calls the simulation's objects of one run in a fixed order: on every tick whose number is a multiple of an object's interval,
// smaller intervals first, then in the order of registration. Intervals outside 1 to 10 are never called.
//
// Objects may be added and removed while a tick runs; the interval that is being called finishes with the objects it had, except
// those that have been destroyed. Every registered object must be a Lifetime.
#include <array>
#include <memory>

#include "Engine/Scenes/SceneObject.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::Shared {

/// The objects of one kind of tick, by interval.
template <class Updatable>
class UpdateTable {
public:
    void Add(const std::vector<Updatable*>& updatables, int (Updatable::*interval)() const);
    /// Takes out every entry of these objects.
    void Remove(const std::vector<Updatable*>& updatables);
    /// The next tick.
    void Run(void (Updatable::*update)());

private:
    using Bucket = std::vector<Engine::Ref<Updatable>>;
    static constexpr int longestInterval = 10;
    std::array<std::shared_ptr<const Bucket>, longestInterval + 1> _buckets;  // replaced, never changed: a running tick keeps its own
    int _tick = 0;
};

class Updater : public Engine::Component {
public:
    /// A new object "Updater" in the active scene that calls these objects from now on.
    static Updater& Generate(const UpdatableCollection& updatableCollection);
    void Initialize(const UpdatableCollection& updatableCollection);

    void AddFrameUpdatables(const std::vector<IFrameUpdatable*>& updatables) { _frame.Add(updatables, &IFrameUpdatable::UpdateInterval); }
    void AddLateUpdatables(const std::vector<ILateUpdatable*>& updatables) { _late.Add(updatables, &ILateUpdatable::LateUpdateInterval); }
    void AddFixedUpdatables(const std::vector<IFixedUpdatable*>& updatables) { _fixed.Add(updatables, &IFixedUpdatable::FixedUpdateInterval); }
    void RemoveFrameUpdatables(const std::vector<IFrameUpdatable*>& updatables) { _frame.Remove(updatables); }
    void RemoveLateUpdatables(const std::vector<ILateUpdatable*>& updatables) { _late.Remove(updatables); }
    void RemoveFixedUpdatables(const std::vector<IFixedUpdatable*>& updatables) { _fixed.Remove(updatables); }
    void ReplaceFrameUpdatables(const UpdatableReplace& replace);

    /// Ends all calls at once.
    void Destroy() { Object().DestroyNow(); }

    void OnUpdate() override { _frame.Run(&IFrameUpdatable::ManagedUpdate); }
    void OnLateUpdate() override { _late.Run(&ILateUpdatable::ManagedLateUpdate); }
    void OnFixedUpdate() override { _fixed.Run(&IFixedUpdatable::ManagedFixedUpdate); }

private:
    UpdateTable<IFrameUpdatable> _frame;
    UpdateTable<ILateUpdatable> _late;
    UpdateTable<IFixedUpdatable> _fixed;
};

}  // namespace Larkspur::Shared
