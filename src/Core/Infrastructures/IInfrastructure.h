#pragma once
#include "Engine/Tasks/Task.h"
#include "Shared/Services/ServiceLocator.h"

namespace Larkspur::Core {

/// Base of every port, the game's view of one outside service. Each has one adapter, which lives as long as the process. The start of the
/// game calls Initialize and waits a limited time for it. Whatever happens to the service, an adapter ends its attempt, answers with
/// something neutral and logs why: no failure out there may stop the game.
class IInfrastructure : public Shared::IService {
public:
    /// May take 15 s instead of 10 to start.
    virtual bool CanBlockStartup() const { return false; }
    /// The game goes on without waiting for it.
    virtual bool CanDeferStartup() const { return false; }
    /// Not started with the game, but by whoever needs it first.
    virtual bool IsStartedOnDemand() const { return false; }

    /// The attempt to start is over.
    bool IsInitializeFinished() const { return _isInitializeFinished; }
    /// It succeeded.
    bool IsInitialized() const { return _isInitialized; }

    /// An adapter that needs nothing is ready one frame later.
    virtual Engine::Task<> Initialize();
    /// Gives up waiting. The attempt itself goes on and may still succeed.
    void ForceFinishInitialization() { _isInitializeFinished = true; }

protected:
    void FinishInitialization(bool hasSucceeded) {
        _isInitialized = hasSucceeded;
        _isInitializeFinished = true;
    }

private:
    bool _isInitializeFinished = false;
    bool _isInitialized = false;
};

}  // namespace Larkspur::Core
