/*
 * Gathers everything the home screen shows into one view model, asking the services one after the
 * other, and passes on their events about banners, purchases, loot boxes and the prize wheel.
 * Initialize makes the subscriptions once the services are bound. In Fetch the game level steers
 * tutorials and buttons: level 0 starts the first level by itself, and several buttons stay shut
 * until the first session's levels are done.
 */
#include "InterfaceAdapter/Home/HomePresenter.h"

#include "Application/Outside/AdvertisementService.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/LevelService.h"
#include "Application/Run/TutorialService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;
using Application::UpgradeService;
using Application::UserService;

void HomePresenter::Initialize() {
    Relay(Service<Application::AdvertisementService>().onBannerShown, onBannerShown);
    auto& liveOps = Service<LiveOpsService>();
    // The task gets its own copy of the box, because it may run on after the event's reference has
    // gone. Nobody waits for it.
    liveOps.onLootBoxGiven.Subscribe(*this, [this](const Core::LootBox& box) { TellOfLootBox(box).Forget(); });
    liveOps.onLuckyBrambleAward.Subscribe(*this, [this](const Core::LuckyBrambleAwardResult& result) {
        // Empty until somebody who shows the wheel sets it, and calling an empty std::function
        // throws.
        if (OnLuckyBrambleAwardChosen) OnLuckyBrambleAwardChosen(result);
    });
    auto& shop = Service<Application::ShopService>();
    RelayPurchases(shop, *this, onPurchaseSucceed);
    Relay(shop.onAnyPurchaseFailed, onAnyPurchaseFailed);
}

Task<HomeViewModel> HomePresenter::Fetch() {
    // Comes first, so that the user data and the offers below are read after the times have been
    // corrected.
    co_await Service<LiveOpsService>().CorrectTimes();
    const auto user = co_await Service<UserService>().FetchUserData();
    const int gameLevel = user->Progress.GameLevel;
    const auto& design = Common::MvvmRepo::GameDesignConfig();
    // Levels count from 0: with a count of 3, levels 0 to 2 are the first session and level 3 is
    // the first one outside it.
    const bool isFirstSession = gameLevel < design.CoreLoopConfig.FirstSessionLevelCount;

    HomeViewModel model;
    const auto levels = co_await Service<UpgradeService>().GetCarPartsLevels();
    const auto canUpgrade = co_await Service<UpgradeService>().GetCanUpgradeMap();
    const auto voucher = co_await Service<UpgradeService>().GetFreeUpgradeVoucher();
    model.ViewUpgrade = MapUpgrade(levels, user->Resources.Coins, canUpgrade, design.ShopConfig.GetProduct(Core::ShopItems::CoinPack1),
                                   design.ShopConfig.GetProduct(Core::ShopItems::NewGemPack1), voucher, design.UpgradeConfig);
    // Read here and consumed in ForgetFocusedFeature, so that another fetch before the card is
    // opened can still show the focus.
    model.ViewUpgrade.FocusedFeature = Service<UpgradeService>().FocusedFeature();

    const bool isUpgradeTutorialDue = co_await Service<Application::TutorialService>().GetTutorialData();
    const bool canShowEndless = co_await Service<Application::LevelService>().CanShowEndless();
    // The hint to play gives way to a due upgrade tutorial and to an open weekly challenge. At
    // level 0 with neither of them, it is set together with the automatic start.
    model.ViewTutorial = {.ShouldAutoPlayFirstLevel = gameLevel == 0,
                          .IsShowPlayTutorial = !isUpgradeTutorialDue && !canShowEndless && isFirstSession,
                          .IsShowUpgradeTutorial = isUpgradeTutorialDue,
                          .IsShowCosmeticTutorial = user->Progress.IsCosmeticTutorialPending};
    model.ViewLiveOps = co_await FetchLiveOps(gameLevel);

    // Fetched once for two uses: the sign on the wardrobe and the look of the van.
    const auto dto = co_await Service<Application::CustomizeService>().GetCosmeticDto();
    model.ViewHomeNotifications = {.HasCustomizeNotification = dto.AnyNewCosmetics,
                                   .HasMapNotification = user->Progress.IsReadyLevelLootBox ||
                                                         user->Achievements.GetLatestAchievementIfNotificationActive()};
    model.ViewUserData = {.GameLevel = gameLevel, .CurrentCarCosmetics = dto.CurrentCosmeticData};
    // The soft update is no longer offered once SoftUpdateNotified is set; the forced one has no
    // such condition.
    model.ViewUpdate = {.IsForceUpdateAvailable = design.AppUpdateConfig.ShouldShowForceUpdate(),
                        .IsSoftUpdateAvailable = !Service<LiveOpsService>().SoftUpdateNotified && design.AppUpdateConfig.ShouldShowSoftUpdate(),
                        .UpdateLink = design.AppUpdateConfig.UpdateLink};
    // The wardrobe opens before the rest: at level 1 with a first session of 3 levels, its button
    // is on while those tied to isFirstSession are off. The weekly challenge follows its own rule,
    // and the service is asked about it only if the design has it available.
    model.ViewHomeButtons = {.IsCustomizeButtonEnabled = gameLevel > 0,
                             .IsVipButtonEnabled = !isFirstSession,
                             .IsLevelUpButtonEnabled = !isFirstSession,
                             .IsLuckyBrambleButtonEnabled = !isFirstSession,
                             .IsShopButtonEnabled = !isFirstSession,
                             .IsLayoutDetailsEnabled = !isFirstSession,
                             .IsMapButtonEnabled = !isFirstSession,
                             .IsEndlessButtonEnabled = design.ChallengeConfig.EndlessConfig.IsAvailable &&
                                                       co_await Service<Application::LevelService>().IsEndlessRequirementSatisfied()};
    model.IsInternetRequired = Service<UserService>().IsInternetRequired();
    model.ViewTrialVehicle = MapTrialVehicle(Service<LiveOpsService>());
    model.IsMusicMuted = user->Settings.IsMusicMute;
    model.IsSfxMuted = user->Settings.IsSfxMute;
    co_return model;
}

void HomePresenter::ForgetFocusedFeature() { Service<UpgradeService>().ConsumeFocusedFeature(); }

// Answers for the moment of the call, without waiting for the next onBannerShown.
std::optional<Core::BannerSize> HomePresenter::GetBannerSizeInPixels() {
    return Service<Application::AdvertisementService>().GetBannerSizeInPixels();
}

}  // namespace Larkspur::InterfaceAdapter
