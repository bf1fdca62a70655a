#pragma once
// Decides whether the world stands still, and how fast it goes. Whoever needs it to stand hands over a request and cancels the same
// one later: nobody can end somebody else's pause.

namespace Larkspur::Common {

/// When it goes, its pause ends.
class PauseRequest {
public:
    PauseRequest() = default;
    PauseRequest(const PauseRequest&) = delete;
    ~PauseRequest();

private:
    friend class PauseHelper;
    mutable int _pauses = 0;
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
    friend class PauseRequest;
    PauseHelper();
    void AddPauses(const PauseRequest& pauseRequest, int change);
    void ApplyState() const;

    int _pauses = 0;
    float _defaultFixedDeltaTime;
    float _slowMotionScale = 1;
};

}  // namespace Larkspur::Common
