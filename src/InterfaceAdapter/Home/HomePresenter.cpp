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
    liveOps.onLootBoxGiven.Subscribe(*this, [this](const Core::LootBox& box) { TellOfLootBox(box).Forget(); });
    liveOps.onLuckyBrambleAward.Subscribe(*this, [this](const Core::LuckyBrambleAwardResult& result) {
        if (OnLuckyBrambleAwardChosen) OnLuckyBrambleAwardChosen(result);
    });
    auto& shop = Service<Application::ShopService>();
    RelayPurchases(shop, *this, onPurchaseSucceed);
    Relay(shop.onAnyPurchaseFailed, onAnyPurchaseFailed);
}

Task<HomeViewModel> HomePresenter::Fetch() {
    co_await Service<LiveOpsService>().CorrectTimes();
    const auto user = co_await Service<UserService>().FetchUserData();
    const int gameLevel = user->Progress.GameLevel;
    const auto& design = Common::MvvmRepo::GameDesignConfig();
    const bool isFirstSession = gameLevel < design.CoreLoopConfig.FirstSessionLevelCount;

    HomeViewModel model;
    const auto levels = co_await Service<UpgradeService>().GetCarPartsLevels();
    const auto canUpgrade = co_await Service<UpgradeService>().GetCanUpgradeMap();
    const auto voucher = co_await Service<UpgradeService>().GetFreeUpgradeVoucher();
    model.ViewUpgrade = MapUpgrade(levels, user->Resources.Coins, canUpgrade, design.ShopConfig.GetProduct(Core::ShopItems::CoinPack1),
                                   design.ShopConfig.GetProduct(Core::ShopItems::NewGemPack1), voucher, design.UpgradeConfig);
    model.ViewUpgrade.FocusedFeature = Service<UpgradeService>().FocusedFeature();

    const bool isUpgradeTutorialDue = co_await Service<Application::TutorialService>().GetTutorialData();
    const bool canShowEndless = co_await Service<Application::LevelService>().CanShowEndless();
    model.ViewTutorial = {.ShouldAutoPlayFirstLevel = gameLevel == 0,
                          .IsShowPlayTutorial = !isUpgradeTutorialDue && !canShowEndless && isFirstSession,
                          .IsShowUpgradeTutorial = isUpgradeTutorialDue,
                          .IsShowCosmeticTutorial = user->Progress.IsCosmeticTutorialPending};
    model.ViewLiveOps = co_await FetchLiveOps(gameLevel);

    const auto dto = co_await Service<Application::CustomizeService>().GetCosmeticDto();
    model.ViewHomeNotifications = {.HasCustomizeNotification = dto.AnyNewCosmetics,
                                   .HasMapNotification = user->Progress.IsReadyLevelLootBox ||
                                                         user->Achievements.GetLatestAchievementIfNotificationActive()};
    model.ViewUserData = {.GameLevel = gameLevel, .CurrentCarCosmetics = dto.CurrentCosmeticData};
    model.ViewUpdate = {.IsForceUpdateAvailable = design.AppUpdateConfig.ShouldShowForceUpdate(),
                        .IsSoftUpdateAvailable = !Service<LiveOpsService>().SoftUpdateNotified && design.AppUpdateConfig.ShouldShowSoftUpdate(),
                        .UpdateLink = design.AppUpdateConfig.UpdateLink};
    model.ViewHomeButtons = {.IsCustomizeButtonEnabled = gameLevel > 0,
                             .IsVipButtonEnabled = !isFirstSession,
                             .IsLevelUpButtonEnabled = !isFirstSession,
                             .IsLuckyBrambleButtonEnabled = !isFirstSession,
                             .IsShopButtonEnabled = !isFirstSession,
                             .IsLayoutDetailsEnabled = !isFirstSession,
                             .IsMapButtonEnabled = !isFirstSession};
    model.IsInternetRequired = Service<UserService>().IsInternetRequired();
    model.ViewTrialVehicle = MapTrialVehicle(Service<LiveOpsService>());
    model.IsMusicMuted = user->Settings.IsMusicMute;
    model.IsSfxMuted = user->Settings.IsSfxMute;
    co_return model;
}

Task<ViewLiveOps> HomePresenter::FetchLiveOps(int gameLevel) {
    auto& liveOps = Service<LiveOpsService>();
    ViewLiveOps view;
    const auto daily = liveOps.GetDailyRewardData();
    for (const auto& reward : daily.Rewards) {
        auto& day = view.DailyRewards.emplace_back();
        day = {.Day = reward.Day, .IsClaimed = reward.Day < daily.CurrentDay, .Details = {.Type = Core::RewardItems(reward.Day - 1)}};
        for (const auto& currency : reward.CurrencyRewards) day.Details.Amount.push_back(std::to_string(currency.Amount));
    }
    view.DailyRewardDay = daily.CurrentDay;
    view.DailyRewardAvailable = daily.CanClaim && gameLevel >= Common::MvvmRepo::GameDesignConfig().CoreLoopConfig.DailyRewardMinGameLevel;

    for (const auto& step : co_await liveOps.GetLadderRewardItems()) {
        view.LadderRewards.push_back(
            {.RewardType = step.RewardType, .Amount = step.Amount, .Index = static_cast<int>(view.LadderRewards.size()), .Id = step.Id});
    }
    view.AvailableLadderIndex = co_await liveOps.GetAvailableLadderIndex();
    view.IsFreeBoxButtonEnabled = gameLevel > 0 && co_await Service<Application::ShopService>().IsFreeBoxReady();
    view.IsShowLootBoxTutorial = co_await liveOps.CanShowLootBoxTutorial();

    const auto boxes = co_await liveOps.GetLootBoxesReadyToClaim();
    const auto dto = co_await Service<Application::CustomizeService>().GetCosmeticDto();
    const auto user = co_await Service<UserService>().FetchUserData();
    for (const auto& box : boxes) view.ReadyLootBoxes.push_back(MapLootBox(box, dto, user->Resources));
    co_return view;
}

Task<> HomePresenter::TellOfLootBox(Core::LootBox lootBox) {
    const auto user = co_await Service<UserService>().FetchUserData();
    const auto dto = co_await Service<Application::CustomizeService>().GetCosmeticDto();
    LootBoxViewModel model;
    model.LootBoxesReadyToClaim = {MapLootBox(lootBox, dto, user->Resources)};
    onLootBoxGiven.Raise(model);
}

void HomePresenter::ForgetFocusedFeature() { Service<UpgradeService>().ConsumeFocusedFeature(); }

Task<bool> HomePresenter::IsLuckyBrambleAvailable() { return Service<UserService>().CanUseLuckyBramble(); }
Task<std::string> HomePresenter::GetLuckyBrambleTimeToFinish() {
    const auto user = co_await Service<UserService>().FetchUserData();
    const auto remaining = TimeSpan::FromHours(3) - (DateTime::UtcNow() - user->LiveOps.LastLuckyBrambleUsageTime);
    co_return Format("{0}H {1}M {2}S", remaining.Hours(), remaining.Minutes(), remaining.Seconds());
}

Task<int> HomePresenter::GetUserGemAmount() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Gem));
}
Task<int> HomePresenter::GetUserCoinAmount() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Coin));
}
Task<int> HomePresenter::GetUserSkinShardAmount(Shared::SkinItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserTopperShardAmount(Shared::TopperItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserWheelShardAmount(Shared::WheelItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserTrailShardAmount(Shared::TrailItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }

std::optional<Core::BannerSize> HomePresenter::GetBannerSizeInPixels() {
    return Service<Application::AdvertisementService>().GetBannerSizeInPixels();
}

}  // namespace Larkspur::InterfaceAdapter
