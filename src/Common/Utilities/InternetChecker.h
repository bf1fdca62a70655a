#pragma once
// Tells whether the internet can be reached. It asks a page of the settings every 10 s, from its first use to the end of the game.
#include <functional>

#include "Common/Utilities/Settings.h"
#include "Engine/Basics/Event.h"
#include "Engine/Network/Reachability.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Common {

class InternetChecker : public Engine::Component {
public:
    static InternetChecker& Instance();

    /// A page that answers means online. Without any network it is not even asked.
    explicit InternetChecker(std::string address = Settings::Get().connectivityAddress,
                             std::function<bool()> isNetworkReachable = Engine::IsNetworkReachable)
        : _address(std::move(address)), _isNetworkReachable(std::move(isNetworkReachable)) {}

    /// Raised with every change.
    Engine::Event<bool> onInternetStateChanged;
    /// Online until the first attempt says otherwise.
    bool CurrentInternetState() const { return _currentInternetState; }

    void OnCreated() override;

private:
    Engine::Task<> CheckAgainAndAgain();
    Engine::Task<bool> Probe() const;

    std::string _address;
    std::function<bool()> _isNetworkReachable;
    bool _currentInternetState = true;
};

}  // namespace Larkspur::Common
