#pragma once
// A network that lends advertisements to be shown between games. What comes of a request is told by onNotice, now, later or never.
#include <optional>
#include <string>

#include "Engine/Basics/Enum.h"
#include "Engine/Basics/Event.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::Services {

DEFINE_ENUM(AdFormat, Interstitial, Rewarded, Banner)

struct AdDetails {
    std::string unitId, format, placement, creativeId;
    double revenue = 0;  // in USD
    std::string revenuePrecision;
};

struct AdNotice {
    enum Kind { Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RevenuePaid, RewardReceived, Hidden };
    AdFormat format;
    Kind kind;
    std::string unitId;
    std::optional<AdDetails> ad = {};
    std::string error = {};
};

class AdNetwork {
public:
    virtual ~AdNetwork() = default;

    Engine::Event<bool /*hasSucceeded*/> onStarted;
    Engine::Event<const AdNotice&> onNotice;

    virtual void Start() = 0;
    virtual void Load(AdFormat format, const std::string& unitId) = 0;
    virtual void Show(AdFormat format, const std::string& unitId) = 0;
    virtual void HideBanner(const std::string& unitId) = 0;

    // ---- for networks that know more
    virtual void SetParameter(const std::string& /*key*/, const std::string& /*value*/) {}
    virtual void SetUnitParameter(AdFormat /*format*/, const std::string& /*unitId*/, const std::string& /*key*/, const std::string& /*value*/) {}
    /// In points of the device; nothing while there is no banner.
    virtual Engine::Vector2 BannerSize(const std::string& /*unitId*/) const { return {}; }
    virtual float PixelsPerPoint() const { return 1; }
    virtual bool IsTablet() const { return false; }
    virtual void ShowCreativeDebugger() {}
    virtual void ShowMediationDebugger() {}
};

}  // namespace Larkspur::Services
