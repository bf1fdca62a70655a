/*
 * Looks up unit ids by ad format, and formats by unit id, in a table read from a JSON file. A
 * failed lookup goes to the log and gives an empty string, null or Unknown, so callers have to
 * check the result rather than catch an error.
 */
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkConfig.h"

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Presentation::Infrastructures {

using Core::AdsType;
using Engine::LogError;

// A function-local static: the file is read on the first call, and later calls share the result.
const MaxSdkConfig& MaxSdkConfig::Get() {
    static const auto config = Engine::ReadAuthored<MaxSdkConfig>(Engine::ReadAuthoredFile("outside/ad-units.json"), "assets/outside/ad-units.json");
    return config;
}

std::string MaxSdkConfig::GetUnitId(AdsType adsType, bool fallback) const {
    const auto* item = Find(adsType, fallback);
    // An empty id is logged here, a missing item already in Find.
    if (item && item->UnitIdAndroid.empty()) LogError("{0} {1} Failed with error: unit id is empty for ad type {2}", "MaxSdkConfig", "GetUnitId", adsType);
    return item ? item->UnitIdAndroid : "";
}

// The pointer leads into the config's own list, so it holds as long as that list is unchanged. Of
// two items with the same type the first one wins.
const AdsConfigItem* MaxSdkConfig::Find(AdsType adsType, bool fallback) const {
    if (adsType == AdsType::Unknown) {
        LogError("MaxSdkConfig Find Failed with error: Ad type is unknown");
        return nullptr;
    }
    const auto& items = fallback ? FallbackAds : HighAds;
    const auto found = std::ranges::find(items, adsType, &AdsConfigItem::Type);
    if (found != items.end()) return &*found;
    LogError("{0} {1} Failed with error: Couldn't find ad type {2}", "MaxSdkConfig", "Find", adsType);
    return nullptr;
}

AdsType MaxSdkConfig::GetHighAdsType(const std::string& unitId) const {
    const auto fail = [](const std::string& reason) {
        LogError("MaxSdkConfig GetHighAdsType Failed with error: {0}", reason);
        return AdsType::Unknown;
    };
    // Must come before the search, because an item with one of its two ids left blank would match
    // an empty string.
    if (unitId.empty()) return fail("unit id is null or empty");
    // HighAds alone is searched, so an id that stands just in FallbackAds ends as Unknown.
    const auto found = std::ranges::find_if(HighAds, [&](const auto& item) { return item.UnitIdAndroid == unitId || item.UnitIdIOS == unitId; });
    if (found == HighAds.end()) return fail("Couldn't find unit id " + unitId);
    return found->Type == AdsType::Unknown ? fail("unit id " + unitId + " points to an unknown ad type") : found->Type;
}

}  // namespace Larkspur::Presentation::Infrastructures
