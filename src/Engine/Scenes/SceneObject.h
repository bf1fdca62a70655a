#pragma once
// An object of a scene: a name, a pose, children and components. Its parent owns it; everybody else keeps a Ref.
// A destroyed object's memory stays until the frame has ended, so a component may destroy its own object.
#include <memory>
#include <string>
#include <vector>

#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Engine {

class Scene;

class SceneObject final : public Lifetime {
public:
    /// A new active object under a parent, or at the top of the active scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    ~SceneObject() override;

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    int layer = 0;    // see Layers.h
    std::string tag;

    // ---- family
    SceneObject* Parent() const { return _parent; }
    Scene& GetScene() const { return *_scene; }
    const std::vector<std::unique_ptr<SceneObject>>& Children() const { return _children; }
    void SetParent(SceneObject* parent, bool keepWorldPose = true);
    /// Its place among its siblings. In the interface later ones lie over earlier ones.
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    /// Moves it to the top of another scene.
    void MoveToScene(Scene& scene);
    /// The first object below this one that is reached by "Name" (at any depth) or "Name/Child/Grandchild"; "" is this one.
    SceneObject* Find(std::string_view path);

    // ---- activity: an object is active when it and all its parents say so
    bool IsActive() const { return _isActive; }
    bool IsActiveSelf() const { return _isActiveSelf; }
    void SetActive(bool isActive);
    /// Ends at once, or at the end of the frame. Children and components end with it.
    void DestroyNow();
    void Destroy();
    bool IsDestroyed() const { return _isDestroyed; }

    // ---- components
    template <class T, class... Arguments>
    T& AddComponent(Arguments&&... arguments) {
        auto component = std::make_unique<T>(std::forward<Arguments>(arguments)...);
        auto& added = *component;
        AddComponent(std::move(component), Component::WishesOf<T>());
        return added;
    }
    void AddComponent(std::unique_ptr<Component> component, Component::Wishes wishes);
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    /// The first component that is a T; T may be an interface.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : _components) {
            if (auto* found = dynamic_cast<T*>(component.get()); found && !component->_isDestroyed) return found;
        }
        return nullptr;
    }
    /// Here, then below, parents before children.
    template <class T>
    T* GetComponentInChildren(bool inactiveToo = false) const {
        if (!inactiveToo && !_isActive) return nullptr;
        if (auto* found = GetComponent<T>()) return found;
        for (const auto& child : _children) {
            if (auto* found = child->GetComponentInChildren<T>(inactiveToo)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetComponentsInChildren(bool inactiveToo = false) const {
        std::vector<T*> found;
        CollectComponents(found, inactiveToo);
        return found;
    }
    template <class T>
    T* GetComponentInParent() const {
        for (const auto* object = this; object; object = object->_parent) {
            if (auto* found = object->GetComponent<T>()) return found;
        }
        return nullptr;
    }

    // ---- pose, relative to the parent
    Vector3 LocalPosition() const { return _position; }
    Quaternion LocalRotation() const { return _rotation; }
    Vector3 LocalScale() const { return _scale; }
    float LocalAngle() const { return _rotation.Angle(); }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);
    void SetLocalAngle(float degrees) { SetLocalRotation(Quaternion::AboutZ(degrees)); }

    // ---- pose in the world
    Vector3 Position() const { return WorldMatrix().origin; }
    Quaternion Rotation() const { return _parent ? _parent->Rotation() * _rotation : _rotation; }
    float Angle() const { return Rotation().Angle(); }
    /// The product of all scales, which is exact while no parent is both turned and stretched.
    Vector3 WorldScale() const { return _parent ? _parent->WorldScale() * _scale : _scale; }
    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetAngle(float degrees) { SetRotation(Quaternion::AboutZ(degrees)); }
    void SetPose(Vector3 position, Quaternion rotation);
    const Matrix& WorldMatrix() const;
    Vector3 ToWorld(Vector3 localPoint) const { return WorldMatrix().Point(localPoint); }
    Vector3 ToLocal(Vector3 worldPoint) const { return WorldMatrix().Inverse().Point(worldPoint); }
    /// Grows with every change of the world pose.
    unsigned PoseVersion() const { return _poseVersion; }

private:
    friend class Component;
    friend class Scene;

    explicit SceneObject(std::string name) : _name(std::move(name)) {}
    template <class T>
    void CollectComponents(std::vector<T*>& found, bool inactiveToo) const {
        if (!inactiveToo && !_isActive) return;
        for (const auto& component : _components) {
            if (auto* match = dynamic_cast<T*>(component.get()); match && !component->_isDestroyed) found.push_back(match);
        }
        for (const auto& child : _children) child->CollectComponents(found, inactiveToo);
    }
    std::vector<std::unique_ptr<SceneObject>>& Siblings() const;
    std::unique_ptr<SceneObject> LeaveFamily();
    void Join(std::unique_ptr<SceneObject> self, SceneObject* parent, Scene& scene);
    void SetScene(Scene& scene);
    void RefreshActivity();
    void End();
    void EndComponent(Component& component);
    void PoseChanged();
    void TellParentChanged();

    std::string _name;
    Scene* _scene = nullptr;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<SceneObject>> _children;
    std::vector<std::unique_ptr<Component>> _components;
    bool _isActiveSelf = true, _isActive = false, _isDestroyed = false;

    Vector3 _position, _scale{1, 1, 1};
    Quaternion _rotation;
    mutable Matrix _world;
    mutable bool _isWorldKnown = false;
    unsigned _poseVersion = 0;
};

}  // namespace Larkspur::Engine
