#pragma once
// Decides whether the world stands still, and how fast it goes. Whoever needs it to stand hands over a request and cancels the same
// one later: nobody can end somebody else's pause.
#include <vector>

namespace Larkspur::Common {

/// Only its identity counts. It must live until it is cancelled.
class PauseRequest {
public:
    PauseRequest() = default;
    PauseRequest(const PauseRequest&) = delete;
};

class PauseHelper {
public:
    /// That of this process, made at first use.
    static PauseHelper& Instance();

    /// The same request may be added several times; it then has to be cancelled as often.
    void NewPauseRequest(const PauseRequest& pauseRequest);
    void CancelPauseRequest(const PauseRequest& pauseRequest);

    /// 0.05 to 1. Physics steps shrink along, so that movements stay as smooth.
    void StartSlowMotion(float scale);
    void StopSlowMotion();
    bool IsSlowMotionActive() const { return _slowMotionScale < 1; }

private:
    PauseHelper();
    void ApplyState() const;

    std::vector<const PauseRequest*> _pauseRequests;
    float _defaultFixedDeltaTime;
    float _slowMotionScale = 1;
};

}  // namespace Larkspur::Common
