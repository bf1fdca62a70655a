/*
 * Default start: suspends until the next frame, then records success.
 */
#include "Core/Infrastructures/IInfrastructure.h"

#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Core {

Engine::Task<> IInfrastructure::Initialize() {
    co_await Engine::NextFrame();
    FinishInitialization(true);
}

}  // namespace Larkspur::Core
