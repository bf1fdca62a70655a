#pragma once
// Values that the game's makers can change from afar. They come as a flat table of texts.
#include <map>
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"

namespace Larkspur::Core {

struct ABTestRemoteConfig {
    bool IsABTestRunning = false;  // there is a group
    std::string ABTestVersion;     // no value fills it
    std::string ABTestGroup;
    bool IsAppOpenEnable = false;
    bool IsBannerEnable = false;
    bool IsInterstitialEnable = false;
    float InterstitialCooldownTimer = 0;
    float SeqRewardedInterstitialAdInterval = 0;
    float HomeInterstitialAdInterval = 0;
    bool SendAdInfoToServer = false;
    int AdsStartLevelIndex = 0;
};

struct AppUpdateRemoteConfig {
    bool IsForceUpdateEnabled = false;
    bool IsSoftUpdateEnabled = false;
    std::string LatestVersion;
    std::string UpdateLink;
};

/// When the endless challenge is open: English names of days, and hours of the player's own clock.
struct EndlessChallengeRemoteConfig {
    std::string Id;
    bool IsAvailable = false;
    std::string FromDayOfWeek;
    std::string ToDayOfWeek;
    int FromHour = 0;
    int ToHour = 0;
    int EntranceFee = 0;
    DESCRIBE(EndlessChallengeRemoteConfig, Id, IsAvailable, FromDayOfWeek, ToDayOfWeek, FromHour, ToHour, EntranceFee)
};

struct AdvertisementProvidersConfig {
    std::string defaultProvider;
    std::vector<std::string> activeProviders;
    DESCRIBE(AdvertisementProvidersConfig, defaultProvider, activeProviders)
};

struct FirestoreRemoteConfig {
    bool IsFireStoreEnabled = false;
};

struct GameplayRemoteConfig {
    std::string CarEngineDataJson;  // for the table of car parts
};

struct SegmentationRemoteConfig {
    std::string SegmentationDataJson;  // a SegmentationData
};

/// Players by the value of their advertisements.
DEFINE_ENUM(SegmentGroup, None = 0, Seg_01 = 1, Seg_02 = 2, Seg_03 = 3, Seg_04 = 4, Seg_05 = 5)

struct SegmentGroupDefinition {
    Core::SegmentGroup SegmentGroup = Core::SegmentGroup::None;
    double MinEcpm = 0;
    double MaxEcpm = 0;  // not included
    DESCRIBE(SegmentGroupDefinition, SegmentGroup, MinEcpm, MaxEcpm)
};

struct SegmentationData {
    std::vector<SegmentGroupDefinition> SegmentGroups;
    DESCRIBE(SegmentationData, SegmentGroups)
};

struct GameDesignConfig;

struct RemoteConfigData {
    Core::ABTestRemoteConfig ABTestRemoteConfig;
    Core::AppUpdateRemoteConfig AppUpdateRemoteConfig;
    Core::EndlessChallengeRemoteConfig EndlessChallengeRemoteConfig;
    Core::AdvertisementProvidersConfig AdvertisementProvidersConfig;
    Core::FirestoreRemoteConfig FirestoreRemoteConfig;
    Core::GameplayRemoteConfig GameplayRemoteConfig;
    Core::SegmentationRemoteConfig SegmentationRemoteConfig;

    /// Before the first import: what a table of remote values lacks stays as it was designed.
    void TakeDesignValues(const GameDesignConfig& design);
    /// What cannot be read stays as it was.
    void SetRemoteConfigData(const std::map<std::string, std::string>& remoteData);
    /// After each import that succeeded.
    void ChangeDesign(const GameDesignConfig& design) const;
};

}  // namespace Larkspur::Core
