#pragma once
// How a component hears of contacts and broken joints: it derives from this as well as from Component.
//
// Told are the running components on a collider's own object and on the object of its body, after the physics step: a handler may
// move, disable or destroy anything.

namespace Larkspur::Engine {

class Collider;
class Joint;

class ContactListener {
public:
    virtual ~ContactListener() = default;
    /// Two solid colliders begin to touch.
    virtual void OnCollisionEnter(Collider& /*other*/) {}
    /// A trigger and another collider begin to overlap, or end it; both sides hear of it.
    virtual void OnTriggerEnter(Collider& /*other*/) {}
    virtual void OnTriggerExit(Collider& /*other*/) {}
    /// A joint on this object has given way. It is destroyed at the end of the frame.
    virtual void OnJointBreak(Joint& /*joint*/) {}
};

}  // namespace Larkspur::Engine
