#pragma once
#include <functional>

#include "Engine/Tasks/Task.h"
#include "Services/AdNetwork.h"

namespace Larkspur::Presentation::Infrastructures {

/// Starts the network. Whoever asks during an attempt shares its outcome; after a failed one the next call tries again.
class MaxSdkInitializer {
public:
    /// `isNetworkReachable`: what stands on this device needs none.
    MaxSdkInitializer(Services::AdNetwork& network, std::function<bool()> isNetworkReachable);
    ~MaxSdkInitializer() { _network.onStarted.UnsubscribeAll(this); }

    Engine::Task<bool> Initialize();
    /// Also when the answer came after the attempt was given up.
    bool IsInitialized() const { return _isInitialized; }

private:
    Engine::Task<> TryInitialize();
    void OnSdkInitialized(bool hasSucceeded);

    Services::AdNetwork& _network;
    std::function<bool()> _isNetworkReachable;
    std::optional<Engine::Task<>> _attempt;
    bool _isInitialized = false;
    bool _isAnswered = false;
};

}  // namespace Larkspur::Presentation::Infrastructures
