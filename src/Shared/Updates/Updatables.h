#pragma once
// What the simulation's objects implement to be called by the run's Updater, each every so many ticks (1 to 10).
#include <vector>

namespace Larkspur::Shared {

class IFrameUpdatable {
public:
    virtual ~IFrameUpdatable() = default;
    virtual int UpdateInterval() const = 0;
    virtual void ManagedUpdate() = 0;
};

class ILateUpdatable {
public:
    virtual ~ILateUpdatable() = default;
    virtual int LateUpdateInterval() const = 0;
    virtual void ManagedLateUpdate() = 0;
};

class IFixedUpdatable {
public:
    virtual ~IFixedUpdatable() = default;
    virtual int FixedUpdateInterval() const = 0;
    virtual void ManagedFixedUpdate() = 0;
};

/// What a part of the simulation hands over to be called. Empty entries are skipped.
struct UpdatableCollection {
    std::vector<IFrameUpdatable*> FrameUpdatables;
    std::vector<ILateUpdatable*> LateUpdatables;
    std::vector<IFixedUpdatable*> FixedUpdatables;

    /// Appends the other's entries.
    void Concat(const UpdatableCollection& other);
};

/// Frame updatables that take the place of others.
struct UpdatableReplace {
    std::vector<IFrameUpdatable*> ToRemove, ToAdd;
};

}  // namespace Larkspur::Shared
