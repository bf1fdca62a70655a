#pragma once
// The physics of the main loop: add one to a loop whose scenes hold bodies, colliders or joints.
//
// Each physics step moves the bodies, then their objects, and then tells the ContactListeners what happened. Casts see every change
// made so far, also those of the same frame.
#include <memory>
#include <vector>

#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/MainLoop.h"

class b2Body;
class b2Shape;
class b2World;

namespace Larkspur::Engine {

class BuoyancyEffector;
class Collider;
class ContactNotices;
class Joint;
class Rigidbody;

struct CastHit {
    Collider* collider = nullptr;  // none: nothing was hit
    Vector2 point, normal;
    float distance = 0;  // also 0 when the cast starts inside the collider
    explicit operator bool() const { return collider; }
};

enum class Triggers { Excluded, Included };

class PhysicsWorld : public LoopSystem {
public:
    PhysicsWorld();
    ~PhysicsWorld() override;
    /// That of the current main loop.
    static PhysicsWorld& Current();

    Vector2 Gravity() const;
    void SetGravity(Vector2 gravity);

    // ---- casts: what is met first on the way, on the given layers (see LayerMask)
    static constexpr float Unlimited = 1000;
    static constexpr unsigned AllLayers = ~0u;
    CastHit CastRay(Vector2 start, Vector2 direction, float distance, unsigned layers, Triggers triggers = Triggers::Excluded);
    CastHit CastCircle(Vector2 start, float radius, Vector2 direction, float distance, unsigned layers, Triggers triggers = Triggers::Excluded);
    /// `start` is the centre of the box, which stays upright.
    CastHit CastBox(Vector2 start, Vector2 size, Vector2 direction, float distance, unsigned layers, Triggers triggers = Triggers::Excluded);
    /// Every collider on the way, the nearest first.
    std::vector<CastHit> CastRayThrough(Vector2 start, Vector2 direction, float distance, unsigned layers, Triggers triggers = Triggers::Excluded);

    void OnFixedUpdate() override;
    void OnPhysicsStep(float seconds) override;
    void OnUpdate() override;

private:
    friend class BuoyancyEffector;
    friend class Collider;
    friend class Joint;
    friend class Rigidbody;

    /// Takes over what game code has moved since the last time.
    void BringUpToDate();
    void JoinGround();
    void BreakJoints(float seconds);
    /// Puts the objects to their bodies; `share` is the part of the way from the last step but one to the last.
    void ShowBodies(float share);
    CastHit CastShape(const b2Shape& shape, Vector2 start, Vector2 direction, float distance, unsigned layers, Triggers triggers);

    std::unique_ptr<ContactNotices> _notices;
    std::unique_ptr<b2World> _box;
    b2Body* _fixedPoint;  // holds joints that have no second body
    std::vector<Rigidbody*> _bodies;
    std::vector<Collider*> _standing;  // colliders without a Rigidbody
    std::vector<Joint*> _joints;
    std::vector<BuoyancyEffector*> _waters;
    bool _areBodiesInOrder = true, _isGroundJoined = true;
    float _lastStep = 0.02f;
};

}  // namespace Larkspur::Engine
