#pragma once
// A scene is a set of objects that come and go together. Several can be loaded at once; one of them is active: new objects belong
// to it. A scene's file is the template scenes/NAME, whose object becomes the scene's first.
#include <memory>
#include <string>
#include <vector>

#include "Engine/Scenes/SceneObject.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Engine {

class Scene : public Lifetime {
public:
    explicit Scene(std::string name) : _name(std::move(name)) {}
    const std::string& Name() const { return _name; }
    /// Its file has been read and its objects are there.
    bool IsLoaded() const { return _isLoaded; }
    const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return _roots; }

private:
    friend class SceneObject;
    friend class Scenes;
    void End();

    std::string _name;
    bool _isLoaded = false;
    std::vector<std::unique_ptr<SceneObject>> _roots;
};

enum class SceneLoading { Single, Additive };

class Scenes {
public:
    Scenes();
    /// Ends every scene, the permanent one last.
    void EndAll();

    /// An empty scene, which counts as loaded.
    Scene& Create(std::string name);
    /// Single: all other scenes end first. Throws when there is no such scene.
    Task<Ref<Scene>> Load(std::string name, SceneLoading loading);
    /// False when no scene of that name is loaded. It stands still at once and ends with the frame: one of its objects may have led here.
    bool Unload(const std::string& name);

    Scene* Find(const std::string& name) const;
    /// In the order of loading, the newest last.
    std::vector<Scene*> All() const;
    Scene& Active() const { return *_active; }
    void SetActive(Scene& scene) { _active = &scene; }
    /// Its objects survive every change of scenes.
    Scene& Permanent() const { return *_permanent; }

    /// The first active object with a tag.
    SceneObject* FindByTag(std::string_view tag) const;

private:
    std::unique_ptr<Scene> _permanent;
    std::vector<std::unique_ptr<Scene>> _scenes;
    Scene* _active;
};

}  // namespace Larkspur::Engine
