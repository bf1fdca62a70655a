#pragma once
// A body that physics moves. It takes its object along, and the colliders on and below it, down to the next Rigidbody.
//
// Game code may move any object at any time: the bodies on and below it jump to their new places and keep their velocities. Otherwise
// a body below another one goes its own way; one that is static or not simulated follows its parent.
// Angles are degrees, angular speeds degrees a second, positive counter-clockwise. Forces are mass x units / s2, torques x units.
#include <optional>
#include <vector>

#include "Engine/Assets/PhysicsMaterial.h"
#include "Engine/Basics/Enum.h"
#include "Engine/Scenes/Component.h"

class b2Body;

namespace Larkspur::Engine {

class Collider;
class PhysicsWorld;

/// Kinematic: moves by its velocity alone, nothing pushes it.
DEFINE_ENUM(BodyType, Dynamic, Kinematic, Static)

class Rigidbody : public Component {
public:
    ~Rigidbody() override;

    BodyType Type() const { return _type; }
    void SetType(BodyType type);
    /// When off it neither moves nor touches anything, and casts go through. Switched on, it moves with the body above it.
    bool IsSimulated() const { return _isSimulated; }
    void SetSimulated(bool isSimulated);
    /// Draws it between the last two steps instead of at the last one; fixed updates still find its object where the body is. All bodies that
    /// are joined should agree.
    void SetInterpolated(bool isInterpolated) { _isInterpolated = isInterpolated; }

    // ---- mass
    float Mass() const { return _mass; }
    void SetMass(float mass);
    /// In the object's space. Without one it follows from the colliders.
    void SetCentreOfMass(Vector2 centre);
    /// Resistance to turning about the centre of mass. Without one it follows from mass and colliders.
    void SetInertia(float inertia);
    float Inertia() const;
    /// Of all its solid colliders.
    float Area() const { return _area; }

    // ---- motion
    /// Of the centre of mass.
    Vector2 Velocity() const;
    void SetVelocity(Vector2 velocity);
    Vector2 VelocityAt(Vector2 worldPoint) const;
    float AngularVelocity() const;
    void SetAngularVelocity(float degreesPerSecond);
    /// Counts whole turns: 720 stays 720.
    float Rotation() const;

    // ---- pushes, at the centre of mass
    /// Acts during the next step, as do all others of the same frame.
    void AddForce(Vector2 force);
    void AddTorque(float torque);
    void AddImpulse(Vector2 impulse);
    void AddAngularImpulse(float impulse);
    /// Turns it to this angle within the next step, the shorter way round.
    void RotateTo(float degrees) { _targetRotation = degrees; }

    // ---- how it moves
    float GravityScale() const { return _gravityScale; }
    void SetGravityScale(float scale);
    void SetLinearDamping(float damping);
    void SetAngularDamping(float damping);
    /// For colliders without a material of their own.
    const Asset<PhysicsMaterial>& Material() const { return _material; }
    void SetMaterial(Asset<PhysicsMaterial> material);
    /// Stops it and forgets the forces added since the last step. It wakes when something touches it.
    void Sleep();
    void WakeUp();
    bool IsAwake() const;
    /// Whether it may fall asleep when nothing moves it.
    void SetCanSleep(bool canSleep);

    DESCRIBE(Rigidbody, _type, _isSimulated, _isInterpolated, _mass, _centreOfMass, _inertia, _gravityScale, _linearDamping, _angularDamping,
             _canSleep, _material)

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;
    void OnDestroyed() override;

private:
    friend class Collider;
    friend class Joint;
    friend class PhysicsWorld;

    struct Pose {
        Vector2 position;
        float angle = 0;  // radians, not wrapped
        friend bool operator==(const Pose&, const Pose&) = default;
    };

    /// Made when first asked for: a collider may wake before its body does.
    b2Body& Body();
    void ApplyMass();
    void FollowObject();
    void JumpToObject();
    void Show(float share);
    void BeginStep(float seconds);
    void EndStep();

    BodyType _type = BodyType::Dynamic;
    bool _isSimulated = true, _isInterpolated = false, _canSleep = true;
    float _mass = 1, _inertia = 0, _gravityScale = 1, _linearDamping = 0, _angularDamping = 0;
    std::optional<Vector2> _centreOfMass;
    Asset<PhysicsMaterial> _material;

    PhysicsWorld* _world = nullptr;
    b2Body* _body = nullptr;
    std::vector<Collider*> _colliders;
    float _area = 0;
    std::optional<float> _targetRotation;
    Pose _before, _shown;      // before the last step, and on the object
    unsigned _seenPose = 0;    // the object's pose version when both agreed
    int _depth = 0;
    bool _hasJumped = false;   // since the last step
};

}  // namespace Larkspur::Engine
