#pragma once
// The shapes with which objects touch each other. A collider moves with the nearest Rigidbody on its object or above it; without one
// it stands still, until game code moves it. Shapes follow the scale of their object in the world; one without any extent touches
// nothing. Which layers collide stands in assets/layers.json; triggers notice all layers and push nobody.
#include "Engine/Assets/PhysicsMaterial.h"
#include "Engine/Scenes/Component.h"

class b2Body;
class b2Fixture;

namespace Larkspur::Engine {

class PhysicsWorld;
class Rigidbody;
class ShapeBuilder;

class Collider : public Component {
public:
    bool IsTrigger() const { return _isTrigger; }
    void SetTrigger(bool isTrigger);
    Vector2 Offset() const { return _offset; }
    void SetOffset(Vector2 offset) { Change(_offset, offset); }

    /// Several colliders may share one. Give it again after a change of the material itself.
    const Asset<PhysicsMaterial>& Material() const { return _material; }
    void SetMaterial(Asset<PhysicsMaterial> material);

    /// None: it stands still.
    Rigidbody* Body() const { return _rigidbody; }
    /// Whether anything solid on these layers touched it at the last step. See LayerMask.
    bool IsTouching(unsigned layers) const;

    DESCRIBE(Collider, _isTrigger, _offset, _material)

    void OnEnabled() override;
    void OnDisabled() override;
    void OnParentChanged() override;
    void OnDestroyed() override;

protected:
    /// Adds the outline, in the object's space.
    virtual void Build(ShapeBuilder& shapes) const = 0;
    template <class T>
    void Change(T& field, T value) {
        if (field == value) return;
        field = std::move(value);
        if (_body) Reshape();
    }

private:
    friend class BuoyancyEffector;
    friend class PhysicsWorld;
    friend class Rigidbody;
    friend class ShapeBuilder;

    /// Takes points of the object into the space of the body.
    struct Placing {
        Vector2 right, up, origin;
        Vector2 Place(Vector2 point) const;
        bool IsCloseTo(const Placing& other) const;
    };
    void Attach();
    void Detach();
    void Reshape();
    void WakeSurroundings();
    void ApplyMaterial();
    void FollowObject();
    Placing FindPlacing() const;

    bool _isTrigger = false;
    Vector2 _offset;
    Asset<PhysicsMaterial> _material;

    PhysicsWorld* _world = nullptr;
    Rigidbody* _rigidbody = nullptr;
    b2Body* _body = nullptr;  // the rigidbody's, or one of its own
    std::vector<b2Fixture*> _fixtures;
    Placing _placing;
    unsigned _seenPose = 0;
    int _seenLayer = 0;
};

/// Solid boxes come to rest 0.015 apart: those of a stack that joints hold together should be smaller by half of that on every side.
class BoxCollider : public Collider {
public:
    Vector2 Size() const { return _size; }
    void SetSize(Vector2 size) { Change(_size, size); }
    DESCRIBE_DERIVED(BoxCollider, Collider, _size)

protected:
    void Build(ShapeBuilder& shapes) const override;

private:
    Vector2 _size{1, 1};
};

class CircleCollider : public Collider {
public:
    float Radius() const { return _radius; }
    void SetRadius(float radius) { Change(_radius, radius); }
    DESCRIBE_DERIVED(CircleCollider, Collider, _radius)

protected:
    void Build(ShapeBuilder& shapes) const override;

private:
    float _radius = 0.5f;
};

/// A box with round ends. It lies along its longer side.
class CapsuleCollider : public Collider {
public:
    Vector2 Size() const { return _size; }
    void SetSize(Vector2 size) { Change(_size, size); }
    DESCRIBE_DERIVED(CapsuleCollider, Collider, _size)

protected:
    void Build(ShapeBuilder& shapes) const override;

private:
    Vector2 _size{1, 2};
};

/// The hull of 3 to 8 points.
class PolygonCollider : public Collider {
public:
    const std::vector<Vector2>& Points() const { return _points; }
    void SetPoints(std::vector<Vector2> points) { Change(_points, std::move(points)); }
    DESCRIBE_DERIVED(PolygonCollider, Collider, _points)

protected:
    void Build(ShapeBuilder& shapes) const override;

private:
    std::vector<Vector2> _points;
};

/// Ground: a line of points from left to right that holds up what is above it and lets through what comes from below.
/// Where two lines share an end point, things roll across without noticing.
class EdgeCollider : public Collider {
public:
    const std::vector<Vector2>& Points() const { return _points; }
    void SetPoints(std::vector<Vector2> points) { Change(_points, std::move(points)); }
    DESCRIBE_DERIVED(EdgeCollider, Collider, _points)

protected:
    void Build(ShapeBuilder& shapes) const override;

private:
    std::vector<Vector2> _points;
};

}  // namespace Larkspur::Engine
