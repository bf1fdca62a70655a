#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Common {

/// Replaces the present scene by another a few frames after it has started.
class SceneLoader : public Engine::Component {
public:
    int DelayFrames = 1;
    std::string SceneName = "Game";
    DESCRIBE(SceneLoader, DelayFrames, SceneName)

    void OnStart() override { Load().Forget(); }

private:
    Engine::Task<> Load();
};

/// Tells whether a new object has had its first frame.
class AsyncInstantiateChecker : public Engine::Component {
public:
    bool IsInstantiated = false;
    DESCRIBE(AsyncInstantiateChecker)

    void OnStart() override { IsInstantiated = true; }
};

}  // namespace Larkspur::Common
