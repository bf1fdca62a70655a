#pragma once
// The ids under which the network knows the game's advertisements, from assets/outside/ad-units.json: one that pays well for each format, and
// one to fall back on.
#include "Core/Infrastructures/Advertisement.h"

namespace Larkspur::Presentation::Infrastructures {

struct AdsConfigItem {
    Core::AdsType Type = Core::AdsType::Unknown;
    std::string UnitIdAndroid, UnitIdIOS;
    DESCRIBE(AdsConfigItem, Type, UnitIdAndroid, UnitIdIOS)
};

struct MaxSdkConfig {
    std::vector<AdsConfigItem> HighAds, FallbackAds;
    DESCRIBE(MaxSdkConfig, HighAds, FallbackAds)

    static const MaxSdkConfig& Get();

    // Whatever is missing is logged and empty.
    std::string GetUnitId(Core::AdsType adsType, bool fallback) const;
    const AdsConfigItem* Find(Core::AdsType adsType, bool fallback) const;
    Core::AdsType GetHighAdsType(const std::string& unitId) const;
};

}  // namespace Larkspur::Presentation::Infrastructures
