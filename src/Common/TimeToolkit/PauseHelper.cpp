/*
 * Adds up the pauses of all requests and derives the time scale from that sum and the slow motion,
 * anew after each change. Each request also carries its own share, so a cancel takes back only
 * what that request has added.
 */
#include "Common/TimeToolkit/PauseHelper.h"

#include <algorithm>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {

PauseHelper& PauseHelper::Instance() {
    static PauseHelper instance;
    return instance;
}

PauseHelper::PauseHelper() : _defaultFixedDeltaTime(Engine::Time().fixedStep) {}

PauseRequest::~PauseRequest() {
    // Takes back the whole share in one go: -3 after three pauses.
    if (_pauses > 0) PauseHelper::Instance().AddPauses(*this, -_pauses);
}

void PauseHelper::NewPauseRequest(const PauseRequest& pauseRequest) { AddPauses(pauseRequest, 1); }

void PauseHelper::CancelPauseRequest(const PauseRequest& pauseRequest) {
    // Without this check a surplus cancel would eat up another request's pause.
    if (pauseRequest._pauses > 0) AddPauses(pauseRequest, -1);
}

void PauseHelper::AddPauses(const PauseRequest& pauseRequest, int change) {
    pauseRequest._pauses += change;
    _pauses += change;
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
    if (!Engine::MainLoop::Exists()) return;
    auto& time = Engine::Time();
    // A pause outranks slow motion, which is kept and takes hold when the last pause goes. The
    // step is computed from the default, so repeated calls do not shrink it further: at 0.5, 0.02
    // becomes 0.01.
    time.scale = _pauses == 0 ? _slowMotionScale : 0;
    time.fixedStep = _defaultFixedDeltaTime * _slowMotionScale;
}

}  // namespace Larkspur::Common
