/*
 * Keeps the tree of objects: who owns whom, who is active, which components run, and where
 * everything stands in the world. Activity flows down from RefreshActivity through Run and
 * StopRunning into the main loop's schedule. An object moves by LeaveFamily followed by Join, and
 * in between only the returned pointer owns it. Ending calls the callbacks first and then hands
 * the memory to the main loop, which frees it when the frame is over.
 */
#include "Engine/Scenes/SceneObject.h"

#include <algorithm>
#include <utility>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {

// ------------------------------------------------------------- components

void Component::SetEnabled(bool isEnabled) {
    if (_isEnabled == isEnabled) return;
    _isEnabled = isEnabled;
    // On an inactive object only the flag changes, and RefreshActivity calls Run once the object
    // becomes active.
    if (isEnabled && _object->IsActive()) Run();
    else StopRunning();
}

void Component::Destroy() {
    // The Ref is tested when the frame ends, because the component may have been ended in another
    // way by then.
    MainLoop::Current().DestroyAtFrameEnd([component = Ref<Component>(this)] {
        if (component) component->_object->EndComponent(*component);
    });
}

void Component::Run() {
    // OnCreated comes once, when the object is first active, even for a disabled component.
    if (!_isCreated) {
        _isCreated = true;
        OnCreated();
    }
    // Looked at only now, since OnCreated may have disabled or destroyed the component or
    // deactivated its object.
    if (_isRunning || !_isEnabled || _isDestroyed || !_object->IsActive()) return;
    // Set before OnEnabled, so that a component which disables itself there is properly stopped
    // and leaves the schedule.
    _isRunning = true;
    MainLoop::Current().schedule.Add(*this);
    OnEnabled();
}

void Component::StopRunning() {
    if (!_isRunning) return;
    _isRunning = false;
    MainLoop::Current().schedule.Remove(*this);
    ComponentSchedule::Call(*this, &Component::OnDisabled);
}

void SceneObject::AddComponent(std::unique_ptr<Component> component, Component::Wishes wishes) {
    // Must be set before Run, whose callbacks and schedule use both.
    component->_object = this;
    component->_wishes = wishes;
    auto& added = *_components.emplace_back(std::move(component));
    if (_isActive) added.Run();
}

void SceneObject::EndComponent(Component& component) {
    // OnDisabled and OnDestroyed may ask for the end again; the second call returns here.
    if (std::exchange(component._isDestroyed, true)) return;
    component.StopRunning();
    if (component._isCreated) ComponentSchedule::Call(component, &Component::OnDestroyed);
    component.EndLife();
    // Searched for only after the callbacks, which may have changed the list. The component's own
    // method may still be running, so its memory is kept until the frame ends.
    const auto place = std::ranges::find(_components, &component, &std::unique_ptr<Component>::get);
    MainLoop::Current().KeepUntilFrameEnd(std::move(*place));
    _components.erase(place);
}

// ------------------------------------------------------------- family

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
    std::unique_ptr<SceneObject> self(new SceneObject(std::move(name)));
    auto& object = *self;
    object.Join(std::move(self), parent, parent ? *parent->_scene : MainLoop::Current().scenes.Active());
    // An object begins as inactive, and this switches it on if its parent is active.
    object.RefreshActivity();
    return object;
}

SceneObject::~SceneObject() = default;

// The list that owns this object: its parent's children, or the roots of its scene.
std::vector<std::unique_ptr<SceneObject>>& SceneObject::Siblings() const { return _parent ? _parent->_children : _scene->_roots; }

int SceneObject::SiblingIndex() const {
    return static_cast<int>(std::ranges::find(Siblings(), this, &std::unique_ptr<SceneObject>::get) - Siblings().begin());
}

void SceneObject::SetSiblingIndex(int index) {
    // An index out of range goes to the nearest end. Moving A in A B C D to 2 gives B C A D;
    // moving D to 1 gives A D B C.
    const auto from = Siblings().begin() + SiblingIndex(), to = Siblings().begin() + std::clamp(index, 0, static_cast<int>(Siblings().size()) - 1);
    if (from < to) std::rotate(from, from + 1, to + 1);
    else std::rotate(to, from, from + 1);
}

// The caller becomes the owner and must pass the object on. Parent and scene stay as they were
// until Join sets them.
std::unique_ptr<SceneObject> SceneObject::LeaveFamily() {
    auto& siblings = Siblings();
    const auto place = std::ranges::find(siblings, this, &std::unique_ptr<SceneObject>::get);
    auto self = std::move(*place);
    siblings.erase(place);
    return self;
}

void SceneObject::Join(std::unique_ptr<SceneObject> self, SceneObject* parent, Scene& scene) {
    _parent = parent;
    SetScene(scene);
    (parent ? parent->_children : scene._roots).push_back(std::move(self));
    PoseChanged();
}

void SceneObject::SetScene(Scene& scene) {
    // Children share their parent's scene, so there is nothing to do below either.
    if (_scene == &scene) return;
    _scene = &scene;
    for (const auto& child : _children) child->SetScene(scene);
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPose) {
    if (parent == _parent) return;
    // Read before Join, because the world pose depends on the old parent.
    const auto position = Position();
    const auto rotation = Rotation();
    const auto scale = WorldScale();
    Join(LeaveFamily(), parent, parent ? *parent->_scene : *_scene);
    if (keepWorldPose) {
        const auto outer = parent ? parent->WorldScale() : Vector3{1, 1, 1};
        // A world scale of 6 under a parent of 2 becomes 3. Under a parent of 0 no share would do,
        // so the whole is kept instead of dividing by zero.
        const auto share = [](float whole, float part) { return part == 0 ? whole : whole / part; };
        _scale = {share(scale.x, outer.x), share(scale.y, outer.y), share(scale.z, outer.z)};
        // Also announces the scale, which was written directly above.
        SetPose(position, rotation);
    }
    // Before RefreshActivity, so it reaches the components that ran under the old parent, not
    // those that the new one is about to start.
    TellParentChanged();
    RefreshActivity();
}

void SceneObject::MoveToScene(Scene& scene) {
    Join(LeaveFamily(), nullptr, scene);
    TellParentChanged();
    RefreshActivity();
}

void SceneObject::TellParentChanged() {
    if (!_isActive) return;
    for (std::size_t index = 0; index < _components.size(); ++index) {
        if (_components[index]->_isRunning) _components[index]->OnParentChanged();
    }
    for (std::size_t index = 0; index < _children.size(); ++index) _children[index]->TellParentChanged();
}

// For "Arm/Hand", each child called Arm is tried first, and Hand must be directly below it. Only
// if that fails is the whole path looked for inside each child in turn, so a direct child wins
// over a deeper one.
SceneObject* SceneObject::Find(std::string_view path) {
    if (path.empty()) return this;
    const auto slash = std::min(path.find('/'), path.size());
    const auto name = path.substr(0, slash);
    // Without a slash the name takes everything, and the cut keeps substr from starting beyond the
    // end.
    const auto rest = path.substr(std::min(slash + 1, path.size()));
    for (const auto& child : _children) {
        if (child->_name != name) continue;
        auto* found = child.get();
        for (auto left = rest; found && !left.empty();) {  // the rest names direct children
            const auto end = std::min(left.find('/'), left.size());
            const auto next = std::ranges::find(found->_children, left.substr(0, end), [](const auto& each) { return std::string_view(each->_name); });
            found = next == found->_children.end() ? nullptr : next->get();
            left.remove_prefix(std::min(end + 1, left.size()));
        }
        if (found) return found;
    }
    for (const auto& child : _children) {
        if (auto* found = child->Find(path)) return found;
    }
    return nullptr;
}

// ------------------------------------------------------------- activity and end

void SceneObject::SetActive(bool isActive) {
    if (_isActiveSelf == isActive) return;
    _isActiveSelf = isActive;
    RefreshActivity();
}

// Callbacks may change everything here: add, destroy or deactivate. So lists are walked by index, and the state is looked at again
// after each call; memory of what was destroyed stays until the frame ends.
void SceneObject::RefreshActivity() {
    // Relies on the parent's state being up to date, which is why an object sets its own before it
    // visits its children.
    const bool isActive = _isActiveSelf && !_isDestroyed && (!_parent || _parent->_isActive);
    if (_isActive == isActive) return;
    _isActive = isActive;
    // If a callback switches the activity back, the nested call has already dealt with the lists,
    // and this walk stops.
    for (std::size_t index = 0; index < _components.size() && _isActive == isActive; ++index) {
        if (isActive) _components[index]->Run();
        else _components[index]->StopRunning();
    }
    for (std::size_t index = 0; index < _children.size() && _isActive == isActive; ++index) _children[index]->RefreshActivity();
}

void SceneObject::Destroy() {
    MainLoop::Current().DestroyAtFrameEnd([object = Ref<SceneObject>(this)] {
        if (object) object->DestroyNow();
    });
}

void SceneObject::DestroyNow() {
    if (_isDestroyed) return;
    // Ended before it leaves, so that its callbacks still find their parent and scene.
    End();
    MainLoop::Current().KeepUntilFrameEnd(LeaveFamily());
}

void SceneObject::End() {
    // Set first, so that RefreshActivity switches off the whole tree: components get OnDisabled
    // before the destruction below begins.
    _isDestroyed = true;
    RefreshActivity();
    while (!_children.empty()) {
        auto& child = *_children.back();
        // A child may already be ending and have led here through a callback. It is not ended
        // twice, but it still leaves the list, or the loop would not finish.
        if (!child._isDestroyed) child.End();
        MainLoop::Current().KeepUntilFrameEnd(child.LeaveFamily());
    }
    while (!_components.empty()) EndComponent(*_components.front());
    EndLife();
}

// ------------------------------------------------------------- pose

void SceneObject::PoseChanged() {
    // A child's world pose depends on its parents, so its version grows and its matrix lapses
    // along with theirs.
    ++_poseVersion;
    _isWorldKnown = false;
    for (const auto& child : _children) child->PoseChanged();
}

void SceneObject::SetLocalPosition(Vector3 position) {
    if (_position == position) return;
    _position = position;
    PoseChanged();
}

void SceneObject::SetLocalRotation(Quaternion rotation) {
    if (_rotation == rotation) return;
    _rotation = rotation.Normalized();
    PoseChanged();
}

void SceneObject::SetLocalScale(Vector3 scale) {
    if (_scale == scale) return;
    _scale = scale;
    PoseChanged();
}

void SceneObject::SetPosition(Vector3 position) { SetLocalPosition(_parent ? _parent->ToLocal(position) : position); }
// Takes the parent's turn away: 120 degrees about z under a parent at 90 become 30.
void SceneObject::SetRotation(Quaternion rotation) { SetLocalRotation(_parent ? _parent->Rotation().Inverse() * rotation : rotation); }

void SceneObject::SetPose(Vector3 position, Quaternion rotation) {
    // Both parts are written before the one PoseChanged, which spares the children a second round.
    _position = _parent ? _parent->ToLocal(position) : position;
    _rotation = (_parent ? _parent->Rotation().Inverse() * rotation : rotation).Normalized();
    PoseChanged();
}

const Matrix& SceneObject::WorldMatrix() const {
    // Worked out when first asked for after a change, and the parents' matrices with it. The
    // parent stands on the left, so a point goes through the local pose first.
    if (!_isWorldKnown) {
        _world = Matrix::FromParts(_position, _rotation, _scale);
        if (_parent) _world = _parent->WorldMatrix() * _world;
        _isWorldKnown = true;
    }
    return _world;
}

}  // namespace Larkspur::Engine
