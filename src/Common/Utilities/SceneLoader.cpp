/*
 * Waits DelayFrames frames, then starts the load without awaiting it; a count of zero or less
 * loads at once.
 */
#include "Common/Utilities/SceneLoader.h"

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {

Engine::Task<> SceneLoader::Load() {
    for (int frame = 0; frame < DelayFrames; ++frame) co_await Engine::NextFrame();
    Engine::MainLoop::Current().scenes.Load(SceneName, Engine::SceneLoading::Single).Forget();  // ends this object too
}

}  // namespace Larkspur::Common
