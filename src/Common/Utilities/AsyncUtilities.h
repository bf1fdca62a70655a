#pragma once
// Making copies of templates without holding up the frame, and tasks that must not fail.
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Common {

namespace AsyncUtilities {

/// The object of a new copy. Many may be asked for at once: each frame makes as many as fit into a few milliseconds.
/// Done after the copy's first frame, when its components have started; `prepare` gets it before that frame.
Engine::Task<Engine::Ref<Engine::SceneObject>> InstantiateCopy(Engine::Asset<Engine::Template> source, Engine::Ref<Engine::SceneObject> parent,
                                                               Engine::CancellationToken cancellation,
                                                               std::function<void(Engine::SceneObject&)> prepare = {});

/// The component T on the copy's own object; none when it has none.
template <class T>
Engine::Task<Engine::Ref<T>> InstantiateAsync(Engine::Asset<Engine::Template> source, Engine::Ref<Engine::SceneObject> parent = {},
                                              Engine::CancellationToken cancellation = {}) {
    const auto copy = co_await InstantiateCopy(source, parent, cancellation);
    co_return copy ? Engine::Ref<T>(copy->template GetComponent<T>()) : Engine::Ref<T>();
}

}  // namespace AsyncUtilities

namespace AwaitableUtilities {

/// The task's result, or the fallback when it fails.
template <class T>
Engine::Task<T> SafeFetch(Engine::Task<T> task, T fallback) {
    try {
        co_return co_await task;
    } catch (const std::exception& error) {
        Engine::LogWarning("SafeFetch caught exception: {0}", error);
    }
    co_return fallback;
}

}  // namespace AwaitableUtilities

}  // namespace Larkspur::Common
