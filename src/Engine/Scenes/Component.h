#pragma once
// A piece of behaviour on a scene object. The main loop calls a component in this order:
//
//   OnCreated    once, when its object is first active, before anything else
//   OnEnabled    whenever it becomes active and enabled, OnDisabled whenever it no longer is
//   OnStart      once, before it is drawn and before its first update or physics step
//   OnUpdate     every frame, after OnFixedUpdate for each physics step that was due; OnLateUpdate after all updates
//   OnDestroyed  once, if it was created
//
// OnParentChanged comes when its object, or one above it, has got another parent while the component was running.
// A component that files may name has a DESCRIBE of its authored fields and a line in its library's list of component types.
#include "Engine/Basics/Life.h"

namespace Larkspur::Engine {

class SceneObject;

class Component : public Lifetime {
public:
    SceneObject& Object() const { return *_object; }

    bool IsEnabled() const { return _isEnabled; }
    void SetEnabled(bool isEnabled);
    /// Enabled, and its object and all parents are active.
    bool IsRunning() const { return _isRunning; }
    /// Removes it at the end of the frame.
    void Destroy();

    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnStart() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnFixedUpdate() {}
    virtual void OnDisabled() {}
    virtual void OnParentChanged() {}
    virtual void OnDestroyed() {}

    /// Which of the repeated calls a class wants; those that it does not override are never made.
    struct Wishes {
        bool update = false, lateUpdate = false, fixedUpdate = false;
    };
    template <class T>
    static constexpr Wishes WishesOf() {
        return {Overrides<T>([]<class C>() -> decltype(&C::OnUpdate) { return nullptr; }),
                Overrides<T>([]<class C>() -> decltype(&C::OnLateUpdate) { return nullptr; }),
                Overrides<T>([]<class C>() -> decltype(&C::OnFixedUpdate) { return nullptr; })};
    }

private:
    friend class SceneObject;
    friend class ComponentSchedule;

    template <class T, class Method>
    static constexpr bool Overrides(Method method) {
        if constexpr (requires { method.template operator()<T>(); }) {
            return !std::is_same_v<decltype(method.template operator()<T>()), void (Component::*)()>;
        } else {
            return true;  // it is private there, so the class has its own
        }
    }

    void Run();
    void StopRunning();

    SceneObject* _object = nullptr;
    Wishes _wishes;
    bool _isEnabled = true, _isCreated = false, _isRunning = false, _isStarted = false, _isDestroyed = false;
};

}  // namespace Larkspur::Engine
