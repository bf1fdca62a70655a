#pragma once
// Asking for advertisements, and what comes of it.
#include <optional>
#include <string>

#include "Core/Infrastructures/IInfrastructure.h"
#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"
#include "Engine/Basics/Event.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Core {

DEFINE_ENUM(AdsType, Unknown = -1, Interstitial = 0, Rewarded = 1, Banner = 2, AppOpen = 3)

DEFINE_ENUM(AdsProviderType, NotSelected = 0, MaxSDK = 1, Admob = 2, Quillfeather = 3, Yandex = 4, Tapsell = 5, CasAI = 6, Brindlecone = 7)

/// The place in the game that asks. The names are sent to analytics: their spelling stays.
DEFINE_ENUM(AdvertiseZones, NOT_RECOGNIZED = 0, BANNER = 1, LOW_VALUE_BANNER = 2, FREE_GATCHA = 3, GAME_CONTINUE = 4, RUN_REFRESH_REQUEST = 5,
            DOUBLE_LOOT = 6, SHOP_LOOT = 7, ADD_BOOSTER = 8, DAILY_REWARD_REDEEM = 9, SPLASH_LOGIN = 10, SPLASH_CHANGE_FOCUS = 11,
            GAMEOVER_RETRY = 12, GAMEOVER_SAVE_BOOST = 13, FINISH_LEVEL_RETURN_HOME = 14, ENDLESS_LEVEL = 15, GAME_OVER = 16, REVIVE = 17,
            LEVEL_UP = 18, LuckyBramble = 19, FINISH_LEVEL = 20)

/// What came of a request. Only RewardReceived earns a reward.
DEFINE_ENUM(AdsStatus, Timeout = 0, Failed = 1, Ignored = 2, Closed = 3, BannerDisplayed = 4, RewardReceived = 5, CappedReached = 6, Loaded = 7)

/// Where one format stands inside a provider.
DEFINE_ENUM(AdState, Idle = 0, Loading = 1, LoadingFailed = 2, Ready = 3, Showing = 4, ShowingFailed = 5, Closed = 6, RewardReceived = 7,
            TimedOut = 8, CappedReached = 9, Ignored = 10, WaitingForRetry = 11)

struct AdsRequest {
    Core::AdsType AdsType;
    AdvertiseZones Zone;
    Engine::DateTime Time = Engine::DateTime::UtcNow();

    /// The zone's name; empty when it is not recognised.
    std::string ZoneString() const { return Zone == AdvertiseZones::NOT_RECOGNIZED ? std::string() : Engine::EnumName(Zone); }
};

struct InterstitialAdsRequest : AdsRequest {
    explicit InterstitialAdsRequest(AdvertiseZones zone) : AdsRequest{Core::AdsType::Interstitial, zone} {}
};
struct RewardedAdsRequest : AdsRequest {
    explicit RewardedAdsRequest(AdvertiseZones zone) : AdsRequest{Core::AdsType::Rewarded, zone} {}
};
struct BannerAdsRequest : AdsRequest {
    explicit BannerAdsRequest(AdvertiseZones zone) : AdsRequest{Core::AdsType::Banner, zone} {}
};
/// When the game opens, or comes back to the front.
struct AppOpenAdsRequest : AdsRequest {
    explicit AppOpenAdsRequest(bool isChangeFocus)
        : AdsRequest{Core::AdsType::AppOpen, isChangeFocus ? AdvertiseZones::SPLASH_CHANGE_FOCUS : AdvertiseZones::SPLASH_LOGIN} {}
};

template <class TRequest>
struct AdsResult {
    TRequest Request;
    AdsStatus Status;
};
using InterstitialAdsResult = AdsResult<InterstitialAdsRequest>;
using RewardedAdsResult = AdsResult<RewardedAdsRequest>;
using BannerAdsResult = AdsResult<BannerAdsRequest>;
using AppOpenAdsResult = AdsResult<AppOpenAdsRequest>;

/// One advertisement that was shown, and what it earned.
struct BrambleAdInfo {
    std::string AdUnitIdentifier;
    std::string AdFormat;  // the provider's own name
    std::string Placement;
    std::string CreativeIdentifier;
    double Revenue = 0;
    std::string RevenuePrecision;
    DESCRIBE(BrambleAdInfo, AdUnitIdentifier, AdFormat, Placement, CreativeIdentifier, Revenue, RevenuePrecision)
};

/// What the game hears of advertisements. Placements are names of zones.
class IAdsEventHandler {
public:
    virtual ~IAdsEventHandler() = default;

    Engine::Event<const AdsRequest&> onAdRewardReceived;
    Engine::Event<const AdsRequest&> onAdDisplayed;
    Engine::Event<const AdsRequest&, const std::string& /*unitId*/, double /*revenue*/, const std::string& /*revenueCurrency*/> onAdRevenuePaid;
    Engine::Event<AdsType, const std::string& /*placement*/> onAdRequested;
    Engine::Event<AdsType, const std::string& /*placement*/> onAdLoaded;
    Engine::Event<AdsType, const std::string& /*placement*/> onAdFailedToShow;
    Engine::Event<const AdsRequest&> onAdClicked;
    Engine::Event<const AdsRequest&> onAdClosed;
    Engine::Event<const BrambleAdInfo&> onAdInfoReady;
};

class IAdsBehaviour : public IAdsEventHandler {
public:
    virtual Engine::Task<RewardedAdsResult> ShowRewarded(RewardedAdsRequest adsRequest) = 0;
    virtual Engine::Task<InterstitialAdsResult> ShowInterstitial(InterstitialAdsRequest adsRequest) = 0;
    virtual Engine::Task<AppOpenAdsResult> ShowOpenApp(AppOpenAdsRequest adsRequest) = 0;
    virtual Engine::Task<BannerAdsResult> ShowBanner(BannerAdsRequest adsRequest) = 0;
    virtual void HideBanner() = 0;
    /// One that fills the screen is queued or showing.
    virtual bool AnyOngoingAds() const = 0;
};

struct BannerSize {
    int width, height;  // pixels
};

/// Whoever has advertisements to show.
class IAdsProvider : public IAdsBehaviour {
public:
    virtual AdsProviderType ProviderType() const = 0;
    virtual std::string NameInAnalytics() const = 0;
    virtual bool IsInitialized() const = 0;
    virtual Engine::Task<> Initialize() = 0;
    virtual void StartAdCaching() = 0;
    /// None while no banner is known.
    virtual std::optional<BannerSize> GetBannerPixelSize() const = 0;
};

class IInstallReference;
class ILocalPrefsStorage;
class IRemoteConfig;

/// The port: it chooses a provider and passes the provider's events on.
class IAdvertisement : public IInfrastructure, public IAdsBehaviour {
public:
    virtual void BindDependencies(ILocalPrefsStorage& localPrefsStorage, IInstallReference& installReferenceInstance,
                                  IRemoteConfig& remoteConfigInstance) = 0;
    /// Null until one is chosen.
    virtual IAdsProvider* CurrentProvider() const = 0;
    /// Once, after the start of the game.
    virtual void StartAdCaching() = 0;
    virtual void SetAppOpenAllowed(bool isAllowed) = 0;
    /// A thousand times the revenue of the first interstitial since the start; -1 until one was seen.
    virtual double GetFirstInterstitialEcpm() const = 0;
};

/// Advertisements inside the game's world.
class IInGameAds : public IInfrastructure {};

}  // namespace Larkspur::Core
