#pragma once
#include "Core/Infrastructures/Authentication.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::Infrastructures {

/// The cloud's stand-in lives on this device and is always there.
class FirebaseCore : public Core::IFirebaseCore {
public:
    Engine::Task<> Initialize() override {
        co_await Engine::NextFrame();
        FinishInitialization(true);
    }
};

}  // namespace Larkspur::Presentation::Infrastructures
