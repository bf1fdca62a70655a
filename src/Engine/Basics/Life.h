#pragma once
// Life and its end. A Lifetime is whatever others may outlive: objects of a scene, their components, long-lived services.
//
//   Ref<T>    refers to one without owning it and turns empty at its end;
//   Event     forgets the handlers of one at its end (Event.h);
//   Task      a member coroutine ends with its object: its waits throw Cancelled (Task.h).
#include <memory>
#include <type_traits>
#include <typeinfo>

#include "Engine/Basics/Links.h"

namespace Larkspur::Engine {

class CancellationToken;
class CancellationSource;

class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime&) : Lifetime() {}
    Lifetime& operator=(const Lifetime&) { return *this; }
    virtual ~Lifetime();

    bool HasEnded() const { return _hasEnded; }

    /// Expires when this life ends.
    std::weak_ptr<const void> Watch() const;

    /// A token that is cancelled when this life ends, for waits that are not this object's own coroutines.
    CancellationToken EndToken();

    /// Ends every coroutine of this object, then empties every Ref. Whoever owns it calls this before destroying it, since its coroutines
    /// use its members: scenes do it for their objects, locators for their services.
    void EndLife();

private:
    friend class TaskPromiseBase;
    Link _tasks;
    mutable std::shared_ptr<const void> _mark;
    std::shared_ptr<CancellationSource> _end;
    bool _hasEnded = false;
};

[[noreturn]] void ThrowEmptyRef(const std::type_info& type);

/// A reference that does not own, and is empty once its target's life has ended. T may be an interface that a Lifetime implements.
/// Using an empty one throws.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target) {
        if (target) _watch = AsLifetime(*target).Watch();
    }
    Ref(T& target) : Ref(&target) {}
    template <class Other>
        requires std::is_convertible_v<Other*, T*>
    Ref(const Ref<Other>& other) : Ref(other.Get()) {}

    T* Get() const { return _watch.expired() ? nullptr : _target; }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (auto* target = Get()) return *target;
        ThrowEmptyRef(typeid(T));
    }
    explicit operator bool() const { return Get() != nullptr; }
    friend bool operator==(const Ref& one, const Ref& other) { return one.Get() == other.Get(); }

private:
    static const Lifetime& AsLifetime(const T& target) {
        if constexpr (std::is_base_of_v<Lifetime, T>) return target;
        else return dynamic_cast<const Lifetime&>(target);
    }

    T* _target = nullptr;
    std::weak_ptr<const void> _watch;
};

}  // namespace Larkspur::Engine
