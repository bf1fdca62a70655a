/*
 * Decides which advertisements the player gets, asks the platform adapter to show them, and turns
 * its events into analytics, statistics and the times that space them out. OnInitialize must run
 * first: it fetches the collaborators and subscribes the handlers. Requests go out through the
 * TryShow methods, and what came of them returns partly as a result and partly through the events.
 * The times noted there are read again when the next interstitial is asked for. Where
 * interstitials are switched off, the same path offers starter packs instead.
 */
#include "Application/Outside/AdvertisementService.h"

#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

// The value is the index of the next pack to look at. Packs passed over because the player has
// their vans count too, so it can be higher than the number of offers shown.
constexpr const char* starterPackCount = "StarterPackModalShownCount";
constexpr int starterPacks = 3;

// Unscaled time runs on when the game is paused or slowed, so the cooldowns do too.
double Now() { return Time().Unscaled(); }

/// The player owns a van of the pack, or it waits for him in a box.
bool HasVanOf(const ShopProduct& pack, const UserData& user) {
    // A copy, because the vans from unopened boxes are added to it; the user's own list must not
    // grow.
    auto vans = user.Cosmetics.OwnedExclusiveVehicles;
    for (const auto& box : user.Resources.ReadyToClaimLootBoxes) vans.insert(vans.end(), box.Vehicles.begin(), box.Vehicles.end());
    // One van in common is enough, even if the pack holds others he lacks.
    return std::ranges::any_of(pack.LootBoxBundle, [&](const ShopBundleLootBoxItem& box) { return std::ranges::find_first_of(box.Vehicles, vans) != box.Vehicles.end(); });
}

}  // namespace

void AdvertisementService::OnInitialize() {
    _userRepository = Repositories().Get<Persistence::UserRepository>();
    _userStatistics = Repositories().Get<Persistence::UserStatisticsRepository>();
    _advertisement = Infrastructures().Get<IAdvertisement>();
    _analytics = Infrastructures().Get<IAnalytics>();
    _crashlytics = Infrastructures().Get<ICrashlytics>();
    _localPrefs = Infrastructures().Get<ILocalPrefsStorage>();

    // The handlers are subscribed before RefreshAdsState at the end, which may initialize the
    // adapter; its first events would otherwise find nobody listening.
    _advertisement->onAdDisplayed.Subscribe(*this, &AdvertisementService::OnAdDisplayed);
    _advertisement->onAdRewardReceived.Subscribe(*this, &AdvertisementService::OnAdRewardReceived);
    _advertisement->onAdRevenuePaid.Subscribe(*this, [this](const AdsRequest& request, const std::string& unitId, double revenue, const std::string& currency) {
        OnAdRevenuePaid(request, unitId, revenue, currency).Forget();
    });
    _advertisement->onAdRequested.Subscribe(*this, [this](AdsType adsType, const std::string& placement) {
        Report(AnalyticsAdAction::Request, adsType, placement);
        if (const auto* provider = _advertisement->CurrentProvider()) _crashlytics->LogAdvertisement(provider->ProviderType(), adsType, placement);
    });
    _advertisement->onAdLoaded.Subscribe(*this, [this](AdsType adsType, const std::string& placement) { Report(AnalyticsAdAction::Loaded, adsType, placement); });
    _advertisement->onAdFailedToShow.Subscribe(
        *this, [this](AdsType adsType, const std::string& placement) { Report(AnalyticsAdAction::FailedShow, adsType, placement); });
    _advertisement->onAdClicked.Subscribe(
        *this, [this](const AdsRequest& request) { Report(AnalyticsAdAction::Clicked, request.AdsType, request.ZoneString()); });
    _advertisement->onAdInfoReady.Subscribe(*this, [this](const BrambleAdInfo& info) { _analytics->ReportAdInfo(info); });
    RefreshAdsState().Forget();
}

bool AdvertisementService::SeesAdvertisements(const UserData& user) const {
    // With a start level of 5, a player at level 4 sees none and one at level 5 does, unless he
    // has RemoveAds.
    return !user.Resources.RemoveAds && user.Progress.GameLevel >= GameDesignConfig().AbTestConfig.AdsStartLevelIndex;
}

Task<> AdvertisementService::RefreshAdsState() {
    const auto user = co_await _userRepository->Load();
    const auto& config = GameDesignConfig().AbTestConfig;
    _advertisement->SetAppOpenAllowed(config.IsAppOpenAdsEnabled && SeesAdvertisements(*user));
    // The adapter is started one level early: with a start level of 5 it comes up at level 4.
    // RemoveAds is not asked here, since rewarded ads stay open to those who have it.
    const bool isNearTheFirst = user->Progress.GameLevel >= config.AdsStartLevelIndex - 1;
    if (isNearTheFirst && !_advertisement->IsInitialized()) _advertisement->Initialize().Forget();
}

Task<AdsStatus> AdvertisementService::TryShowRewardedAd() { co_return (co_await ShowRewarded(RewardedAdsRequest(AdvertiseZones::LuckyBramble))).Status; }
Task<bool> AdvertisementService::TryShowReviveVehicleAd() { return EarnReward(AdvertiseZones::REVIVE); }
Task<bool> AdvertisementService::TryShowSlotMachineAds() { return EarnReward(AdvertiseZones::RUN_REFRESH_REQUEST); }
Task<RewardedAdsResult> AdvertisementService::ShowRewarded(RewardedAdsRequest rewardedAdsRequest) { return _advertisement->ShowRewarded(rewardedAdsRequest); }
Task<bool> AdvertisementService::EarnReward(AdvertiseZones zone) {
    // Any status other than a received reward counts as no reward, so the caller must not grant
    // anything on false.
    co_return (co_await ShowRewarded(RewardedAdsRequest(zone))).Status == AdsStatus::RewardReceived;
}

Task<bool> AdvertisementService::TryShowBanner(AdvertiseZones zone) {
    if (!GameDesignConfig().AbTestConfig.IsBannerAdsEnabled || !SeesAdvertisements(*co_await _userRepository->Load())) co_return false;
    co_return (co_await _advertisement->ShowBanner(BannerAdsRequest(zone))).Status == AdsStatus::BannerDisplayed;
}
void AdvertisementService::HideBannerAds() { _advertisement->HideBanner(); }
std::optional<BannerSize> AdvertisementService::GetBannerSizeInPixels() const {
    const auto* provider = _advertisement->CurrentProvider();
    const bool canBeThere = GameDesignConfig().AbTestConfig.IsBannerAdsEnabled;  // screens leave no room for what never comes
    return provider && canBeThere ? provider->GetBannerPixelSize() : std::nullopt;
}

Task<bool> AdvertisementService::TryShowBootAppOpenAds() {
    if (!GameDesignConfig().AbTestConfig.IsAppOpenAdsEnabled || !SeesAdvertisements(*co_await _userRepository->Load())) co_return false;
    // Not awaited: after one frame the answer is true, which means the ad was asked for, not that
    // it appeared.
    _advertisement->ShowOpenApp(AppOpenAdsRequest(false)).Forget();
    co_await EndOfFrame();
    co_return true;
}

Task<bool> AdvertisementService::TryShowInterstitialAds(AdvertiseZones zone) {
    if (!co_await IsAllowedToShowInterstitial()) co_return false;
    if (!GameDesignConfig().AbTestConfig.IsInterstitialAdsEnabled) {
        // An offered pack starts the same cooldown as an interstitial, so packs are spaced out as
        // well. The answer is still false, because no ad was shown.
        if (co_await TryRequestStarterPackModal(zone)) _lastInterstitialShownTime = Now();  // without interstitials nobody would ever see them
        co_return false;
    }
    const auto result = co_await _advertisement->ShowInterstitial(InterstitialAdsRequest(zone));
    // Taken after the ad has ended, so its own length does not use up the cooldown. It is set
    // whatever the result was.
    _lastInterstitialShownTime = Now();
    co_return result.Status == AdsStatus::Closed;
}

Task<bool> AdvertisementService::IsAllowedToShowInterstitial() {
    const auto user = co_await _userRepository->Load();
    const auto& config = GameDesignConfig().AbTestConfig;
    const auto refuse = [](const std::string& reason) {
        LogInformation("[AdvertisementService] IsAllowedToShowInterstitial: Result=False Reason={0}", reason);
        return false;
    };
    // SeesAdvertisements would refuse this player too; asking first gives the log the true reason.
    if (user->Resources.RemoveAds) co_return refuse("RemoveAds is purchased");
    if (!SeesAdvertisements(*user)) {
        co_return refuse(Format("MinAdvertisingGameLevel is not reached(Expected={0} Current={1})", config.AdsStartLevelIndex, user->Progress.GameLevel));
    }
    // The time still to wait. With a reward at 100 and an interval of 30, 10 are left at 120. At
    // 130 the rest is 0, which still refuses; just after that it is negative and passes.
    const double afterRewarded = _lastRewardedShownTime + config.SeqRewardedInterstitialAdInterval - Now();
    const bool wouldBeASecondFilm = config.IsInterstitialAdsEnabled;  // else a starter pack comes
    if (wouldBeASecondFilm && afterRewarded >= 0) co_return refuse(Format("Rewarded was watched recently. RemainingTime={0}", afterRewarded));
    // This cooldown holds for starter packs too, as TryShowInterstitialAds notes their time in the
    // same field.
    const double afterInterstitial = _lastInterstitialShownTime + config.InterstitialCooldownTimer - Now();
    if (afterInterstitial >= 0) {
        co_return refuse(Format("Interstitial was watched recently. configSeqCooldownTimer={0} RemainingTime={1}", config.InterstitialCooldownTimer,
                                afterInterstitial));
    }
    co_return true;
}

bool AdvertisementService::WasFullScreenAdShownRecently(float seconds) const {
    // The noted time is when the ad appeared, so one that is still running is asked for
    // separately: it may have lasted longer than the given seconds.
    return _advertisement->AnyOngoingAds() || Now() - _lastFullScreenAdTime < seconds;
}

Task<> AdvertisementService::GiveNoAds() {
    const auto user = co_await _userRepository->Load();
    if (user->Resources.RemoveAds) {
        LogWarning("No Ads has already given to the player");
        co_return;
    }
    user->Resources.RemoveAds = true;
    co_await _userRepository->Save(user);
    // Saving alone would not reach the adapter, so app-open ads and the banner are stopped at
    // once. Interstitials need nothing here, as RemoveAds is looked up at each request.
    _advertisement->SetAppOpenAllowed(false);
    _advertisement->HideBanner();
}

Task<bool> AdvertisementService::TryRequestStarterPackModal(AdvertiseZones zone) {
    if (zone != AdvertiseZones::FINISH_LEVEL) co_return false;  // nobody listens elsewhere
    const auto user = co_await _userRepository->Load();
    if (user->Resources.RemoveAds) co_return false;
    try {
        const auto& shop = GameDesignConfig().ShopConfig;
        int pack = _localPrefs->GetInt(starterPackCount, 0);  // a new device knows nothing of what was offered elsewhere
        while (pack < starterPacks && HasVanOf(shop.GetStarterPackByIndex(pack), *user)) ++pack;
        // Packs whose vans he has were skipped above. From a stored 1, with a van of pack 1 owned,
        // pack 2 is next; at 3 nothing is left to offer.
        if (pack >= starterPacks) co_return false;
        const auto& product = shop.GetStarterPackByIndex(pack);
        // Nothing is stored on this way out, so the same pack is looked at again next time.
        if (user->Resources.Gems < product.GemPrice) co_return false;  // it waits until he can have it
        _analytics->NewDesignEvent(AnalyticsConstants::StarterPack::ShowScreen(pack));
        // Stored before the request goes out, so this pack is not offered again on this device,
        // whatever the player does with it.
        _localPrefs->SetInt(starterPackCount, pack + 1);
        onStarterPackModalRequested.Raise(product.Item);
        co_return true;
    } catch (const std::exception& error) {
        LogInformation("[AdvertisementService] TryRequestStarterPackModal : Exception e={0}", error);
    }
    co_return false;
}

void AdvertisementService::OnAdDisplayed(const AdsRequest& request) {
    // A banner leaves the full-screen time alone, or WasFullScreenAdShownRecently would answer
    // true because of it.
    if (request.AdsType == AdsType::Banner) onBannerShown.Raise(GetBannerSizeInPixels());
    else _lastFullScreenAdTime = Now();
    Report(AnalyticsAdAction::Show, request.AdsType, request.ZoneString());
    if (request.AdsType == AdsType::Interstitial) {
        ChangeStatistics([](UserStatistics& statistics) { ++statistics.IntersetialDisplayedCount; }).Forget();
        // With interstitials switched on, this is where packs are offered, as the ad comes up.
        // Zones other than the end of a level are turned away inside.
        TryRequestStarterPackModal(request.Zone).Forget();
    } else if (request.AdsType == AdsType::Rewarded) {
        ChangeStatistics([](UserStatistics& statistics) { ++statistics.RewardedDisplayedCount; }).Forget();
    }
}

void AdvertisementService::OnAdRewardReceived(const AdsRequest&) {
    // Counted from the reward and not from the showing, so a rewarded ad left without its reward
    // does not hold back the next interstitial.
    _lastRewardedShownTime = Now();
    ChangeStatistics([](UserStatistics& statistics) { ++statistics.RewardedGotRewardCount; }).Forget();
}

// The arguments are copies, because this runs on after the event has returned and references to
// its values could be gone.
Task<> AdvertisementService::OnAdRevenuePaid(AdsRequest request, std::string unitId, double revenue, std::string revenueCurrency) {
    // Revenue may be reported before analytics is ready, and it waits here instead of being lost.
    // The wait also makes sure there is a provider, whose name is read right after it.
    co_await WaitUntil([this] { return _analytics->IsInitialized() && _advertisement->CurrentProvider(); });
    _analytics->SendAdImpression(_advertisement->CurrentProvider()->NameInAnalytics(), unitId, AdsAnalyticsConstants::GetAnalyticsAdFormat(request.AdsType),
                                 revenue, revenueCurrency, request.ZoneString());
    co_await ChangeStatistics([revenue](UserStatistics& statistics) { statistics.TotalAdRevenue += revenue; });
}

void AdvertisementService::Report(AnalyticsAdAction action, AdsType adsType, const std::string& placement) {
    const auto* provider = _advertisement->CurrentProvider();
    // Without a provider the event still goes out, with an empty name in its place.
    _analytics->NewAdEvent(action, AdsAnalyticsConstants::ToAnalyticsAdType(adsType), provider ? provider->NameInAnalytics() : "", placement);
}

// The change is taken by value: several callers do not wait, and their lambda would be gone when
// the statistics have loaded.
Task<> AdvertisementService::ChangeStatistics(std::function<void(UserStatistics&)> change) {
    const auto statistics = co_await _userStatistics->Load();
    change(*statistics);
    co_await _userStatistics->Save(statistics);
}

}  // namespace Larkspur::Application
