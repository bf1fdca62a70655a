/*
 * Reports the preferences as ready one frame after it is asked, with nothing to load first.
 */
#include "Presentation/Infrastructures/Storage/ObscuredPrefsStorage.h"

#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

Engine::Task<> ObscuredPrefsStorage::Initialize() {
    co_await Engine::NextFrame();
    FinishInitialization(true);
}

}  // namespace Larkspur::Presentation::Infrastructures
