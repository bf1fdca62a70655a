#pragma once
// The player's country, from a service that sees where a request comes from. It is asked once a process, when somebody first wants to know.
#include <functional>
#include <string>
#include <vector>

#include "Common/Utilities/Settings.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Common {

class GeoLocation : public Engine::Component {
public:
    using Callback = std::function<void(const std::string& ip, const std::string& countryCode)>;

    static GeoLocation& Instance();
    explicit GeoLocation(std::string address = Settings::Get().countryAddress) : _address(std::move(address)) {}

    /// Calls back when the answer is there, or at once. Without one the address is empty and the country "Unknown", for good.
    void CheckGeoLocation(Callback callback);

private:
    Engine::Task<> Fetch();
    void TellPendingOnes();

    std::string _address;
    std::string _cachedIP, _cachedCountryCode = "Unknown";
    std::vector<Callback> _pendingCallbacks;
    bool _isFetching = false, _isDataReady = false;
};

}  // namespace Larkspur::Common
