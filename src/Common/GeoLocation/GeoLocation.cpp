#include "Common/GeoLocation/GeoLocation.h"

#include <utility>

#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Network/Http.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {

using namespace Engine;

namespace {

struct GeoDetectorResponse {
    std::string ip, countryCode;
    DESCRIBE(GeoDetectorResponse, ip, countryCode)
};

}  // namespace

GeoLocation& GeoLocation::Instance() {
    static Ref<GeoLocation> instance;
    if (!instance) {
        auto& object = SceneObject::Create("GeoLocation");
        object.MoveToScene(MainLoop::Current().scenes.Permanent());
        instance = object.AddComponent<GeoLocation>();
    }
    return *instance;
}

void GeoLocation::CheckGeoLocation(Callback callback) {
    if (_isDataReady || _address.empty()) {  // there may be nobody to ask
        callback(_cachedIP, _cachedCountryCode);
        return;
    }
    _pendingCallbacks.push_back(std::move(callback));
    if (!std::exchange(_isFetching, true)) Fetch().Forget();
}

Task<> GeoLocation::Fetch() {
    try {
        const auto answer = co_await HttpGet({_address});
        if (!answer.IsSuccess()) throw HttpError(Format("the answer was {0}", answer.status));
        const auto response = ReadStored<GeoDetectorResponse>(answer.body, "the answer");
        if (response.countryCode.empty()) throw DataError("the answer", "countryCode", "is missing");
        _cachedIP = response.ip;
        _cachedCountryCode = response.countryCode;
        LogInformation("[GeoLocation] Successfully fetched - IP: {0}, Country: {1}", _cachedIP, _cachedCountryCode);
    } catch (const HttpError& error) {
        LogWarning("[GeoLocation] Failed to fetch geo data: {0}", error);
    } catch (const DataError& error) {
        LogError("[GeoLocation] Failed to parse response: {0}", error);
    }
    _isDataReady = true;
    TellPendingOnes();
}

void GeoLocation::TellPendingOnes() {
    for (const auto& callback : std::exchange(_pendingCallbacks, {})) {
        try {
            callback(_cachedIP, _cachedCountryCode);
        } catch (const std::exception& error) {
            LogError("[GeoLocation] Somebody who asked for the country failed: {0}", error);
        }
    }
}

}  // namespace Larkspur::Common
