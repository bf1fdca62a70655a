/*
 * Sorts the objects to be called into buckets by interval and, on each tick, runs the buckets
 * whose interval divides the tick number. Add and Remove build a changed copy of a bucket and swap
 * the pointer, so an object may alter the table from inside its own call. Frame, late and fixed
 * ticks have a table and a counter each, so they do not advance one another.
 */
#include "Shared/Updates/Updater.h"

#include <algorithm>

namespace Larkspur::Shared {

void UpdatableCollection::Concat(const UpdatableCollection& other) {
    const auto append = [](auto& list, const auto& more) { list.insert(list.end(), more.begin(), more.end()); };
    append(FrameUpdatables, other.FrameUpdatables);
    append(LateUpdatables, other.LateUpdatables);
    append(FixedUpdatables, other.FixedUpdatables);
}

template <class Updatable>
void UpdateTable<Updatable>::Add(const std::vector<Updatable*>& updatables, int (Updatable::*interval)() const) {
    // Intervals are asked for here and not in Run, so an object stays in its bucket even if it
    // later answers differently. Index 0 of the array stays empty.
    for (int every = 1; every <= longestInterval; ++every) {
        auto& old = _buckets[static_cast<std::size_t>(every)];
        std::shared_ptr<Bucket> bucket;
        for (auto* updatable : updatables) {
            if (!updatable || (updatable->*interval)() != every) continue;
            // The copy is made at the first match, so a bucket that gains nothing keeps its
            // pointer.
            if (!bucket) bucket = old ? std::make_shared<Bucket>(*old) : std::make_shared<Bucket>();
            bucket->emplace_back(updatable);
        }
        if (bucket) old = std::move(bucket);
    }
}

template <class Updatable>
void UpdateTable<Updatable>::Remove(const std::vector<Updatable*>& updatables) {
    const auto isLeaving = [&](const Engine::Ref<Updatable>& entry) { return std::ranges::find(updatables, entry.Get()) != updatables.end(); };
    for (auto& old : _buckets) {
        if (!old || std::ranges::none_of(*old, isLeaving)) continue;
        const auto bucket = std::make_shared<Bucket>(*old);
        std::erase_if(*bucket, isLeaving);
        old = bucket;
    }
}

template <class Updatable>
void UpdateTable<Updatable>::Run(void (Updatable::*update)()) {
    // Counting before the test makes the first tick number 1: an object with interval 3 waits for
    // ticks 3, 6 and 9.
    ++_tick;
    for (int every = 1; every <= longestInterval; ++every) {
        if (_tick % every != 0) continue;
        // Holding the pointer keeps this list alive and unchanged while its objects run. Longer
        // intervals are fetched later in the same tick, so they already show what was added or
        // removed by then.
        const auto bucket = _buckets[static_cast<std::size_t>(every)];
        if (!bucket) continue;
        for (const auto& entry : *bucket) {
            // Asked right before the call, because an object earlier in the list may have
            // destroyed this one.
            if (auto* updatable = entry.Get()) (updatable->*update)();
        }
    }
}

// The template's methods are defined in this source file, so other files can link to them only for
// the kinds instantiated here.
template class UpdateTable<IFrameUpdatable>;
template class UpdateTable<ILateUpdatable>;
template class UpdateTable<IFixedUpdatable>;

Updater& Updater::Generate(const UpdatableCollection& updatableCollection) {
    auto& updater = Engine::SceneObject::Create("Updater").AddComponent<Updater>();
    updater.Initialize(updatableCollection);
    return updater;
}

void Updater::Initialize(const UpdatableCollection& updatableCollection) {
    AddFrameUpdatables(updatableCollection.FrameUpdatables);
    AddLateUpdatables(updatableCollection.LateUpdatables);
    AddFixedUpdatables(updatableCollection.FixedUpdatables);
}

void Updater::ReplaceFrameUpdatables(const UpdatableReplace& replace) {
    // Removing comes first so that an object in both lists stays registered, at the end of its
    // bucket. The other way round it would be taken out again.
    RemoveFrameUpdatables(replace.ToRemove);
    AddFrameUpdatables(replace.ToAdd);
}

}  // namespace Larkspur::Shared
