#pragma once
// What the game reports about itself. Nobody waits for a report. The names of events stand in AnalyticsConstants.h.
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Core/Entities/UserStatistics.h"
#include "Core/Infrastructures/Advertisement.h"
#include "Core/Infrastructures/RemoteConfigData.h"
#include "Engine/Data/Value.h"

namespace Larkspur::Core {

/// A resource that the player gains, or spends.
DEFINE_ENUM(AnalyticsResourceFlowType, Undefined = 0, Source = 1, Sink = 2)

DEFINE_ENUM(AnalyticsProgressionStatus, Undefined = 0, Start = 1, Complete = 2, Fail = 3)

DEFINE_ENUM(AnalyticsProgressionType, Level = 0)

DEFINE_ENUM(AnalyticsAdAction, Undefined = 0, Clicked = 1, Show = 2, FailedShow = 3, RewardReceived = 4, Request = 5, Loaded = 6)

DEFINE_ENUM(AnalyticsAdType, Undefined = 0, Video = 1, RewardedVideo = 2, Playable = 3, Interstitial = 4, OfferWall = 5, Banner = 6, AppOpen = 7)

/// What apps usually report, by the names that analytics services know them by. The game reports by names of its own.
DEFINE_ENUM(AnalyticsPredefinedEvent, EventAddPaymentInfo = 0, EventAddToCart = 1, EventAddToWishlist = 2, EventAppOpen = 3, EventBeginCheckout = 4,
            EventCampaignDetails = 5, EventChangeScreen = 6, EventCheckoutProgress = 7, EventEarnVirtualCurrency = 8, EventEcommercePurchase = 9,
            EventGenerateLead = 10, EventJoinGroup = 11, EventLevelUp = 12, EventPostScore = 13, EventPresentOffer = 14, EventPurchaseRefund = 15,
            EventRemoveFromCart = 16, EventSearch = 17, EventSelectContent = 18, EventSetCheckoutOption = 19, EventShare = 20,
            EventSpendVirtualCurrency = 21, EventTutorialBegin = 22, EventTutorialComplete = 23, EventUnlockAchievement = 24, EventViewItem = 25,
            EventViewItemList = 26, EventViewSearchResults = 27, EventCompletedRegistration = 28, EventAdRevenueReport = 29)

/// Events that are sent by these names.
DEFINE_ENUM(AnalyticsEventNames, LANGUAGE_CHANGE = 26)

class IInstallReference;
class IRemoteConfig;

class IAnalytics : public IInfrastructure {
public:
    Engine::Event<float /*seconds*/> onPlaytimeUpdated;
    /// Where the port gets the player's statistics from.
    std::function<Engine::Task<UserStatistics>()> getUserStatistics;

    virtual void BindDependency(IRemoteConfig& remoteConfigInstance, IInstallReference& installReferenceInstance) = 0;

    virtual void NewResourceEvent(AnalyticsResourceFlowType flowType, const std::string& currency, float amount, const std::string& itemType,
                                  const std::string& itemId) = 0;
    virtual void NewProgressionEvent(AnalyticsProgressionStatus progressionStatus, AnalyticsProgressionType type, const std::string& workOrderId) = 0;
    virtual void NewProgressionEventV2(AnalyticsProgressionStatus progressionStatus, const std::string& progressType,
                                       const std::string& progressTitle, std::optional<int> score = {}) = 0;
    /// Named by a path, from the general to the particular.
    virtual void NewDesignEvent(const std::vector<std::string>& hierarchy) = 0;
    virtual void NewDesignEvent(float value, const std::vector<std::string>& hierarchy) = 0;
    virtual void LogEvent(const std::string& eventName, const Engine::Value::Record& parameters) = 0;

    virtual void SendAdImpression(const std::string& networkName, const std::string& adUnitIdentifier, const std::string& adFormat, double revenue,
                                  const std::string& currency, const std::string& adZone) = 0;
    virtual void NewAdEvent(AnalyticsAdAction adAction, AnalyticsAdType adType, const std::string& adSdkName, const std::string& adPlacement) = 0;
    virtual void ReportAdInfo(const BrambleAdInfo& brambleAdInfo) = 0;
    virtual void SetSegmentGroup(SegmentGroup segmentGroup) = 0;
};

/// Breadcrumbs: where the player was before something went wrong.
class ICrashlytics : public IInfrastructure {
public:
    virtual void LogScreen(const std::string& screenName) = 0;
    virtual void LogModal(const std::string& modalName) = 0;
    virtual void LogScreenButton(const std::string& screenName, const std::string& buttonName) = 0;
    virtual void LogModalButton(const std::string& modalName, const std::string& buttonName) = 0;
    virtual void LogAdvertisement(AdsProviderType adsProviderType, AdsType adsType, const std::string& placement) = 0;
};

}  // namespace Larkspur::Core
