#include "Common/TimeToolkit/PauseHelper.h"

#include <algorithm>

#include "Engine/Time/GameTime.h"

namespace Larkspur::Common {

PauseHelper& PauseHelper::Instance() {
    static PauseHelper instance;
    return instance;
}

PauseHelper::PauseHelper() : _defaultFixedDeltaTime(Engine::Time().fixedStep) {}

void PauseHelper::NewPauseRequest(const PauseRequest& pauseRequest) {
    _pauseRequests.push_back(&pauseRequest);
    ApplyState();
}

void PauseHelper::CancelPauseRequest(const PauseRequest& pauseRequest) {
    const auto place = std::ranges::find(_pauseRequests, &pauseRequest);
    if (place != _pauseRequests.end()) _pauseRequests.erase(place);
    ApplyState();
}

void PauseHelper::StartSlowMotion(float scale) {
    _slowMotionScale = std::clamp(scale, 0.05f, 1.0f);
    ApplyState();
}

void PauseHelper::StopSlowMotion() {
    _slowMotionScale = 1;
    ApplyState();
}

void PauseHelper::ApplyState() const {
    auto& time = Engine::Time();
    time.scale = _pauseRequests.empty() ? _slowMotionScale : 0;
    time.fixedStep = _defaultFixedDeltaTime * _slowMotionScale;
}

}  // namespace Larkspur::Common
