/*
 * Carries settings from the design tables into this object, lays a flat table of remote texts over
 * them, and writes the outcome back to the design. TakeDesignValues comes first,
 * SetRemoteConfigData next and ChangeDesign last. Without the first step, keys that the table
 * lacks would leave the structs' bare defaults, and the last step would write those over the
 * design. Most fields keep their value when a key is missing, so repeated imports build on one
 * another.
 */
#include "Core/Infrastructures/RemoteConfigData.h"

#include <algorithm>
#include <charconv>

#include "Core/GameDesign/GameDesignConfig.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"

namespace Larkspur::Core {
namespace {

/// Each operation leaves its target alone when the table lacks the key.
class RemoteTable {
public:
    // Keeps a reference, not a copy, so the map has to outlive this object.
    explicit RemoteTable(const std::map<std::string, std::string>& values) : _values(values) {}

    void Read(const char* key, std::string& out) const {
        if (const auto* text = Find(key)) out = *text;
    }
    void ReadIsOne(const char* key, bool& out) const {
        // Only the exact text "1" switches on; "true" or an empty text switches off.
        if (const auto* text = Find(key)) out = *text == "1";
    }
    void ReadIsNotZero(const char* key, bool& out) const {
        // The other way round: only "0" switches off, so "false" or an empty text switches on.
        if (const auto* text = Find(key)) out = *text != "0";
    }
    template <class T>
    void ReadNumber(const char* key, T& out) const {
        const auto* text = Find(key);
        if (!text) return;
        // Parsed into a local first, so a bad text leaves the target alone.
        T number{};
        const auto* end = text->data() + text->size();
        const auto [last, error] = std::from_chars(text->data(), end, number);
        // The whole text has to be used up. For an int, "12" is taken, but "12.5" stops at the dot
        // and is refused; a float takes both. Leading spaces fail too.
        if (error == std::errc() && last == end) out = number;
        else Engine::LogError("[RemoteConfigData] {0}: \"{1}\" is no number", key, *text);
    }
    template <class TRecord>
    void ReadJson(const char* key, TRecord& out) const {
        const auto* text = Find(key);
        if (!text) return;
        try {
            // The assignment happens only after reading has succeeded, so a DataError leaves the
            // old record whole. Other exceptions pass through to the caller.
            out = Engine::ReadStored<TRecord>(*text, key);
        } catch (const Engine::DataError&) {
            Engine::LogError("[{0}] JsonDeserialize error.", TRecord::RecordName());
        }
    }

private:
    const std::string* Find(const char* key) const {
        const auto found = _values.find(key);
        return found == _values.end() ? nullptr : &found->second;
    }
    const std::map<std::string, std::string>& _values;
};

/// By name or number; Sunday for anything else.
Engine::DayOfWeek ParseDay(const std::string& text) {
    if (const auto day = Engine::EnumFromName<Engine::DayOfWeek>(text)) return *day;
    // Reached when the text is no known name. "5" becomes 5 by subtracting '0'; "7" and "12" fall
    // outside the single digits 0 to 6 and give Sunday.
    return text.size() == 1 && text[0] >= '0' && text[0] <= '6' ? static_cast<Engine::DayOfWeek>(text[0] - '0') : Engine::DayOfWeek::Sunday;
}

}  // namespace

void RemoteConfigData::TakeDesignValues(const GameDesignConfig& design) {
    const auto& test = design.AbTestConfig;
    ABTestRemoteConfig = {.IsABTestRunning = test.IsAbTestRunning,
                          .ABTestVersion = test.AbTestVersion,
                          .ABTestGroup = test.AbTestGroup,
                          .IsAppOpenEnable = test.IsAppOpenAdsEnabled,
                          .IsBannerEnable = test.IsBannerAdsEnabled,
                          .IsInterstitialEnable = test.IsInterstitialAdsEnabled,
                          .InterstitialCooldownTimer = test.InterstitialCooldownTimer,
                          .SeqRewardedInterstitialAdInterval = test.SeqRewardedInterstitialAdInterval,
                          .HomeInterstitialAdInterval = test.HomeInterstitialAdInterval,
                          .SendAdInfoToServer = test.SendAdInfoToServer,
                          .AdsStartLevelIndex = test.AdsStartLevelIndex};
    const auto& update = design.AppUpdateConfig;
    // Filled by position: swapping the two flags or the two texts in the struct would still
    // compile and mix up the values.
    AppUpdateRemoteConfig = {update.IsForceUpdateEnabled, update.IsSoftUpdateEnabled, update.LatestVersion, update.UpdateLink};
    const auto& endless = design.ChallengeConfig.EndlessConfig;
    // Days are turned into names here because the remote record holds them as text; ParseDay turns
    // them back in ChangeDesign.
    EndlessChallengeRemoteConfig = {.Id = endless.Id,
                                    .IsAvailable = endless.IsAvailable,
                                    .FromDayOfWeek = Engine::EnumName(endless.FromDayOfWeek),
                                    .ToDayOfWeek = Engine::EnumName(endless.ToDayOfWeek),
                                    .FromHour = endless.FromHour,
                                    .ToHour = endless.ToHour,
                                    .EntranceFee = endless.EntranceFee};
}

void RemoteConfigData::ChangeDesign(const GameDesignConfig& design) const {
    const auto& endless = EndlessChallengeRemoteConfig;
    // Limits hours to 0 to 24, both included: -3 becomes 0 and 27 becomes 24. The remote record
    // keeps the raw number.
    const auto hour = [](int value) { return std::clamp(value, 0, 24); };
    // Replaces the whole endless config, so a field not listed here would fall back to its
    // default.
    design.ChallengeConfig.EndlessConfig = {.Id = endless.Id,
                                            .IsAvailable = endless.IsAvailable,
                                            .FromDayOfWeek = ParseDay(endless.FromDayOfWeek),
                                            .ToDayOfWeek = ParseDay(endless.ToDayOfWeek),
                                            .FromHour = hour(endless.FromHour),
                                            .ToHour = hour(endless.ToHour),
                                            .EntranceFee = endless.EntranceFee};
    const auto& test = ABTestRemoteConfig;
    // Copied field by field instead, so whatever else this config holds stays as it is.
    auto& testDesign = design.AbTestConfig;
    testDesign.AbTestGroup = test.ABTestGroup;
    testDesign.IsAbTestRunning = test.IsABTestRunning;
    testDesign.AbTestVersion = test.ABTestVersion;
    testDesign.IsAppOpenAdsEnabled = test.IsAppOpenEnable;
    testDesign.IsBannerAdsEnabled = test.IsBannerEnable;
    testDesign.IsInterstitialAdsEnabled = test.IsInterstitialEnable;
    testDesign.InterstitialCooldownTimer = test.InterstitialCooldownTimer;
    testDesign.SeqRewardedInterstitialAdInterval = test.SeqRewardedInterstitialAdInterval;
    testDesign.HomeInterstitialAdInterval = test.HomeInterstitialAdInterval;
    testDesign.SendAdInfoToServer = test.SendAdInfoToServer;
    testDesign.AdsStartLevelIndex = test.AdsStartLevelIndex;

    const auto& update = AppUpdateRemoteConfig;
    design.AppUpdateConfig = {update.IsForceUpdateEnabled, update.IsSoftUpdateEnabled, update.LatestVersion, update.UpdateLink};
    // Runs on every call, with an empty text as long as no car_engine_data has come.
    design.CarPartConfig.UpdateEngineDataFromJson(GameplayRemoteConfig.CarEngineDataJson);
}

void RemoteConfigData::SetRemoteConfigData(const std::map<std::string, std::string>& remoteData) {
    const RemoteTable table(remoteData);

    auto& test = ABTestRemoteConfig;
    table.Read("ab_test_group", test.ABTestGroup);
    // Derived from the group after it is read, so it overrides the designed flag. A designed group
    // "B" with no remote key still counts as running.
    test.IsABTestRunning = !test.ABTestGroup.empty();
    table.ReadIsOne("is_appopen_enabled", test.IsAppOpenEnable);
    table.ReadIsOne("is_banner_enable", test.IsBannerEnable);
    table.ReadIsOne("is_interstitial_enabled", test.IsInterstitialEnable);
    table.ReadNumber("interstitial_cooldown_time", test.InterstitialCooldownTimer);
    table.ReadNumber("seq_rewarded_interstitial_interval", test.SeqRewardedInterstitialAdInterval);
    table.ReadNumber("home_interstitial_interval", test.HomeInterstitialAdInterval);
    table.ReadIsOne("send_ad_info_to_server", test.SendAdInfoToServer);
    table.ReadNumber("ads_start_level_index", test.AdsStartLevelIndex);

    table.ReadIsNotZero("force_update", AppUpdateRemoteConfig.IsForceUpdateEnabled);
    table.ReadIsNotZero("soft_update", AppUpdateRemoteConfig.IsSoftUpdateEnabled);
    table.Read("latest_version", AppUpdateRemoteConfig.LatestVersion);
    table.Read("update_link", AppUpdateRemoteConfig.UpdateLink);

    // Set before the record is read, so the fee is 200 whenever endless_setting_v2 is missing or
    // unreadable, even if the design said 350. A readable record replaces all fields, this one
    // included.
    EndlessChallengeRemoteConfig.EntranceFee = 200;
    table.ReadJson("endless_setting_v2", EndlessChallengeRemoteConfig);
    table.ReadJson("active_ads_providers", AdvertisementProvidersConfig);
    table.ReadIsNotZero("firestore_enable", FirestoreRemoteConfig.IsFireStoreEnabled);
    table.Read("car_engine_data", GameplayRemoteConfig.CarEngineDataJson);

    // Cleared first, unlike the other texts, so segments from an earlier import do not outlive a
    // table without the key.
    SegmentationRemoteConfig.SegmentationDataJson.clear();
    table.Read("segmentation_data", SegmentationRemoteConfig.SegmentationDataJson);
}

}  // namespace Larkspur::Core
