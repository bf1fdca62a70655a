/*
 * Creates, loads, finds and ends scenes. The permanent scene stands outside the list of the
 * others, so All and Unload do not touch it, and it is active when no other scene is left. Unload
 * takes a scene off the list at once, but its objects are destroyed at the end of the frame.
 */
#include "Engine/Scenes/Scene.h"

#include <algorithm>
#include <utility>

#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Engine {
namespace {

// Depth first, parents before children. An inactive object hides everything below it.
SceneObject* FindTagged(SceneObject& object, std::string_view tag) {
    if (!object.IsActive()) return nullptr;
    if (object.tag == tag) return &object;
    for (const auto& child : object.Children()) {
        if (auto* found = FindTagged(*child, tag)) return found;
    }
    return nullptr;
}

}  // namespace

// DestroyNow takes the root out of the list, so the front is another one each time.
void Scene::End() {
    while (!_roots.empty()) _roots.front()->DestroyNow();
    EndLife();
}

Scenes::Scenes() : _permanent(std::make_unique<Scene>("Permanent")), _active(_permanent.get()) { _permanent->_isLoaded = true; }
void Scenes::EndAll() {
    // Objects that callbacks create at the top while scenes end go to the permanent scene, which
    // ends last.
    _active = _permanent.get();
    while (!_scenes.empty()) {
        const auto scene = std::move(_scenes.back());
        _scenes.pop_back();
        scene->End();
    }
    _permanent->End();
}

Scene& Scenes::Create(std::string name) {
    auto& scene = *_scenes.emplace_back(std::make_unique<Scene>(std::move(name)));
    scene._isLoaded = true;
    if (_active == _permanent.get()) _active = &scene;
    return scene;
}

Task<Ref<Scene>> Scenes::Load(std::string name, SceneLoading loading) {
    const Asset<Template> file("scenes/" + name);
    if (!file.Exists()) throw std::invalid_argument("there is no scene \"" + name + "\"");
    co_await NextFrame();
    // Each Unload removes one entry, even if two scenes share a name, so the list runs empty.
    if (loading == SceneLoading::Single) {
        while (!_scenes.empty()) Unload(_scenes.back()->Name());
    }
    Ref<Scene> scene = Create(name);
    // Create has marked it as loaded; that must not show while its objects are being built.
    scene->_isLoaded = false;
    // Objects without a parent join the active scene, so the new one must be active during
    // Instantiate. Additive loading then restores the previous one. If the permanent scene was
    // active, Create has already put the new scene in its place, and it stays.
    auto* previous = std::exchange(_active, scene.Get());
    Instantiate(*file);
    if (loading == SceneLoading::Additive && previous != _permanent.get()) _active = previous;
    scene->_isLoaded = true;
    co_return scene;
}

bool Scenes::Unload(const std::string& name) {
    const auto place = std::ranges::find(_scenes, name, [](const auto& scene) { return scene->Name(); });
    if (place == _scenes.end()) return false;
    // Shared because a std::function must be copyable; the function keeps the scene alive until it
    // has ended.
    const std::shared_ptr<Scene> scene = std::move(*place);
    _scenes.erase(place);
    if (_active == scene.get()) _active = _scenes.empty() ? _permanent.get() : _scenes.front().get();
    // By index, since OnDisabled may change the list of roots.
    for (std::size_t index = 0; index < scene->_roots.size(); ++index) scene->_roots[index]->SetActive(false);
    MainLoop::Current().DestroyAtFrameEnd([scene] { scene->End(); });
    return true;
}

Scene* Scenes::Find(const std::string& name) const {
    const auto place = std::ranges::find(_scenes, name, [](const auto& scene) { return scene->Name(); });
    return place == _scenes.end() ? nullptr : place->get();
}

std::vector<Scene*> Scenes::All() const {
    std::vector<Scene*> all;
    for (const auto& scene : _scenes) all.push_back(scene.get());
    return all;
}

SceneObject* Scenes::FindByTag(std::string_view tag) const {
    for (const auto* scene : All()) {
        for (const auto& root : scene->Roots()) {
            if (auto* found = FindTagged(*root, tag)) return found;
        }
    }
    for (const auto& root : _permanent->Roots()) {
        if (auto* found = FindTagged(*root, tag)) return found;
    }
    return nullptr;
}

}  // namespace Larkspur::Engine
