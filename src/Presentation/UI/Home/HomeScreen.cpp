/*
 * Runs the garage screen, from its button handlers to the start of a level. OnShow either leaves
 * the garage dark and goes straight into the first level, or lights it, after which
 * PlayShowAnimation blocks touches until the animation is done and then starts the sequence of
 * popups. UpdateView copies the model onto the controls and may run repeatedly, so _worn and the
 * timer task keep it from dressing the van or starting the countdown anew each time. Whether a
 * level is starting is asked of the gameplay screen, and several steps here hold back while it is.
 */
#include "Presentation/UI/Home/HomeScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Router.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Scenes/MainLoop.h"
#include "InterfaceAdapter/Outside/AnalyticsController.h"
#include "InterfaceAdapter/Outside/CrashlyticsController.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "InterfaceAdapter/Run/TutorialController.h"
#include "InterfaceAdapter/Wardrobe/CustomizeController.h"
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Rewards/LuckyBrambleModal.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/Purchasing.h"
#include "Presentation/UI/Shop/ShopScreen.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;
using namespace InterfaceAdapter;
namespace HomeEvents = Core::AnalyticsConstants::MainMenu;

namespace {

constexpr const char* homeScreenName = "Home";

}  // namespace

void HomeScreen::OnInitialize() {
    _homePresenter = GetPresenter<HomePresenter>();
    _homePresenter->onBannerShown.Subscribe(*this, &HomeScreen::BannerShown);
    _homePresenter->onLootBoxGiven.Subscribe(*this, [](const LootBoxViewModel& given) {  // over whatever screen there is
        ShowModal<LootBoxModal>(GetLootBoxConfig(given.LootBoxesReadyToClaim));
    });

    MainLoop::Current().onFocusChanged.Subscribe(*this, [this](bool hasFocus) {
        if (hasFocus) WelcomeBack().Forget();
    });

    // Neither of these two lambdas captures anything, so the handlers can keep copies of them
    // after this function has returned.
    const auto report = [](const Core::AnalyticsConstants::EventPath& event) { GetController<AnalyticsController>()->NewDesignEvent(event); };
    const auto log = [](const char* button) { GetController<CrashlyticsController>()->LogScreenButton(homeScreenName, button); };
    playButton->onClick.Subscribe(*this, [this, report, log] {
        if (IsStartingGame()) return;
        report(HomeEvents::PlayButtonPress());
        log("Play");
        GetController<TutorialController>()->InformPlayClick();
        // Levels count from 0, and a player past the last one replays it: with 50 levels, a
        // GameLevel of 50 starts index 49.
        PlayCampaignGame(std::min(Model.ViewUserData.GameLevel, GameDesignConfig().LevelConfig.LevelsCount() - 1)).Forget();
    });
    mapButton->onClick.Subscribe(*this, [this, log] {
        log("Map");
        Router().ChangeState<MapScreen>();
    });
    endlessButton->onClick.Subscribe(*this, [this, log] {
        log("Challenge");
        Router().ChangeState<EndlessLeaderboardScreen>();
    });
    customizeButton->onClick.Subscribe(*this, [this, report] {
        report(HomeEvents::CustomizeButtonPress());
        Router().ChangeState<UpgradeScreen>();
    });
    vipButton->onClick.Subscribe(*this, [this] { Router().ChangeState<VipScreen>(); });
    shopButton->onClick.Subscribe(*this, [this, report] {
        report(HomeEvents::ShopButtonPress());
        Router().ChangeState<ShopScreen>();
    });
    luckyBrambleButton->onClick.Subscribe(*this, [this, report] {
        report(HomeEvents::LuckyWheelPress());
        ShowLuckyBramble().Forget();
    });
    // Capturing part copies the Ref into the handler, so it does not depend on the loop's
    // variable.
    for (const auto& part : carPartButtons) part->button->onClick.Subscribe(*this, [this, part] { OnCarPartButtonClicked(*part); });
    nextUpgradeCard->button->onClick.Subscribe(*this, &HomeScreen::OnNextUpgradeCardClicked);
    dismissUpgradeCardButton->onClick.Subscribe(*this, [this] { nextUpgradeCard->Hide(); });
}

// ---- it comes

void HomeScreen::OnShow() {
    ++_showing;
    // Belongs to a single showing, so it starts afresh here.
    _isGifted = false;
    GetController<CrashlyticsController>()->LogScreen(homeScreenName);
    GetController<AnalyticsController>()->NewDesignEvent(HomeEvents::ShowScreen());
    // The helper is kept across showings, so it is created at the first one that needs it and not
    // again.
    if (Model.IsInternetRequired && !_internetRequirementHelper) RequireInternet();

    Common::AudioPlayer::Instance().PlayIntroMusic();

    for (const auto& pointer : {playPokeyPointer, customizePokeyPointer, upgradePokeyPointer, upgradeCardPokeyPointer}) pointer->SetActive(false);
    nextUpgradeCard->Hide();
    // Applies the banner size known now, since the subscription alone would leave the layout as it
    // was until the next event.
    BannerShown(_homePresenter->GetBannerSizeInPixels());
    HideModal<LoadingModal>();

    // After a refused start the flag keeps this false, so the garage appears instead of another
    // attempt at the first level.
    const bool goesOn = Model.ViewTutorial.ShouldAutoPlayFirstLevel && !_isFirstLevelRefused;
    ShowGarage(!goesOn);
    if (goesOn) PlayCampaignGame(0).Forget();
}

// Switches the van and the controls together. The top bar is requested just when they appear;
// switching them off leaves it untouched.
void HomeScreen::ShowGarage(bool isAwake) {
    carPanel->SetActive(isAwake);
    homePanel->SetActive(isAwake);
    if (isAwake) ShowMainLayout(*Layout, {.IsCurrenciesEnabled = Model.ViewHomeButtons.IsLayoutDetailsEnabled});
}

/// While the garage wakes up, neither it nor the top bar can be touched.
Task<> HomeScreen::PlayShowAnimation(bool instantShow) {
    if (instantShow || !IsShown() || IsStartingGame()) co_return;  // whoever left while it faded in has another top bar before him
    Layout->ToggleInteraction(false);
    // Hiding the screen ends the wait too; otherwise an animation cut short could leave this task
    // waiting and the layout locked.
    co_await WaitUntil([this] { return animator->Progress() >= 1 || !IsShown(); });
    Layout->ToggleInteraction(true);
    ExecuteSequentially().Forget();
}

// Undoes what a showing may leave open: a proposed dialog, the record of the worn set and a locked
// layout. Clearing _worn makes the next UpdateView dress the van again.
void HomeScreen::OnHide() {
    if (_proposal && _proposal->IsShown()) _proposal->Hide().Forget();
    _proposal = {};
    _worn.reset();
    // Home may go while its wake-up animation still has touches blocked, and the next screen needs
    // them.
    Layout->ToggleInteraction(true);
}

/// The controls end above the banner, and so do the dial and the route on the road. The garage leaves the controls as much room as before.
void HomeScreen::BannerShown(std::optional<Core::BannerSize> pixelSize) {
    // The banner's pixels become a share of the screen, which is then applied to the interface's
    // own units. A banner of 150 pixels on a screen of 1500 gives 0.1: with this screen 2000 units
    // high, the controls end 200 above the bottom and the background shrinks to 0.9. No banner, or
    // one of height 0, gives 0 and restores the full size.
    const float share = pixelSize && pixelSize->height > 0 ? static_cast<float>(pixelSize->height) / Window::ScreenSize().y : 0;
    for (auto& area : {bannerSafeArea, Common::MvvmRepo::GetScreen<GameplayScreen>()->hudPanel->bannerSafeArea}) {
        // Just the lower edge moves; the left offset and the upper right corner are passed back as
        // they were.
        area->SetOffsets({area->OffsetMin().x, share * Rectangle::Of(Object()).Size().y}, area->OffsetMax());
    }
    background->SetLocalScale({1 - share, 1 - share, 1});
}

void HomeScreen::RequireInternet() {
    // The helper gets two functions that belong together: the first opens an error dialog that
    // cannot be closed by the player and lifts it above everything, the second hides it and takes
    // the lift back. A change to one needs its counterpart in the other.
    _internetRequirementHelper.emplace(
        [] {
            const auto& texts = Texts::Get();
            DynamicModalConfig config{{{}, texts("internet_error"), texts("internet_error_body")}, {}};
            config.IsClosable = false;
            ShowModal<GenericErrorModal>(std::move(config));
            GetModal<GenericErrorModal>()->SetShowOnTopOfEverything(true);
        },
        [] {
            HideModal<GenericErrorModal>();
            GetModal<GenericErrorModal>()->SetShowOnTopOfEverything(false);
        });
}

// ---- it shows what there is

void HomeScreen::UpdateView() {
    Common::AudioPlayer::Instance().SetSfxMuted(Model.IsSfxMuted);
    Common::AudioPlayer::Instance().SetMusicMuted(Model.IsMusicMuted);
    // An empty _worn differs from any set, so the first update of a showing dresses the van; later
    // ones do so when the set has changed.
    if (_worn != Model.ViewUserData.CurrentCarCosmetics) {  // a box can bring a whole new set
        _worn = Model.ViewUserData.CurrentCarCosmetics;
        uiVehicle->SetAllCosmetics(*_worn);
    }
    // Keeps a single countdown running however often the view updates. A finished one, ended by a
    // ready wheel or by leaving the screen, is started again here.
    if (!_luckyBrambleTimerTask || _luckyBrambleTimerTask->IsDone()) _luckyBrambleTimerTask = HandleLuckyBrambleTimer();
    UpdateUpgradeUI();
    // Binding again at each update is fine even during a claim, because the button then stores the
    // new state for later.
    freeBoxButton->Bind(Model.ViewLiveOps.IsFreeBoxButtonEnabled, []() -> Task<> { co_await Buy(Core::ShopItems::FreeBox); });

    const auto& buttons = Model.ViewHomeButtons;
    customizeButton->Object().SetActive(buttons.IsCustomizeButtonEnabled);
    vipButton->Object().SetActive(buttons.IsVipButtonEnabled);
    luckyBrambleButton->Object().SetActive(buttons.IsLuckyBrambleButtonEnabled);
    shopButton->Object().SetActive(buttons.IsShopButtonEnabled);
    mapButton->Object().SetActive(buttons.IsMapButtonEnabled);
    endlessButton->Object().SetActive(buttons.IsEndlessButtonEnabled);
    customizeNotificationObject->SetActive(Model.ViewHomeNotifications.HasCustomizeNotification);
    mapNotificationObject->SetActive(Model.ViewHomeNotifications.HasMapNotification);
}

// Asks about once a second whether the wheel is ready and writes the remaining time until it is.
// Leaving the screen ends the loop at its next check, so a wait already begun still runs out
// first.
Task<> HomeScreen::HandleLuckyBrambleTimer() {
    while (IsShown()) {
        const bool isReady = co_await _homePresenter->IsLuckyBrambleAvailable();
        luckyBrambleBump->SetEnabled(isReady);
        if (isReady) break;
        luckyBrambleTimerText->SetText(co_await _homePresenter->GetLuckyBrambleTimeToFinish());
        co_await Delay(1);
    }
    luckyBrambleTimerText->SetTerm("wheel_ready");
}

// ---- it leads on

bool HomeScreen::IsStartingGame() const { return Common::MvvmRepo::GetScreen<GameplayScreen>()->IsStartingLevel(); }

// Starts a level and handles a refusal. The guard covers callers that do not check for themselves,
// such as OnShow. Any result but Driving brings the garage up, which matters when OnShow had left
// it dark.
Task<> HomeScreen::PlayCampaignGame(int levelIndex) {
    if (IsStartingGame()) co_return;
    if (co_await Common::MvvmRepo::GetScreen<GameplayScreen>()->StartLevel(levelIndex, Model.ViewTrialVehicle) == RoadStart::Driving) co_return;
    _isFirstLevelRefused = true;  // it would be refused again at every return: Play stands there instead
    ShowGarage(true);
}

// Hands the wheel's dialog its rewards as fixed data, but the timer and the player's amounts as
// functions, so that the dialog can ask for current values while it is open.
Task<> HomeScreen::ShowLuckyBramble() {
    LuckyBrambleModalConfig config;
    for (const auto& reward : GameDesignConfig().LuckyBrambleConfig.RewardItems)
        config.Rewards.push_back({.Item = reward.Item, .Amount = reward.Amount});
    // Capturing this reference by reference binds the lambdas to the presenter itself, not to a
    // local copy.
    auto& home = *_homePresenter;
    config.IsLuckyBrambleAvailable = [&home] { return home.IsLuckyBrambleAvailable(); };
    config.OnTimer = [&home] { return home.GetLuckyBrambleTimeToFinish(); };
    config.CoinAmount = [&home] { return home.GetUserCoinAmount(); };
    config.GemAmount = [&home] { return home.GetUserGemAmount(); };
    config.SkinShardAmount = [&home](Shared::SkinItems item) { return home.GetUserSkinShardAmount(item); };
    config.TopperShardAmount = [&home](Shared::TopperItems item) { return home.GetUserTopperShardAmount(item); };
    config.WheelShardAmount = [&home](Shared::WheelItems item) { return home.GetUserWheelShardAmount(item); };
    config.TrailShardAmount = [&home](Shared::TrailItems item) { return home.GetUserTrailShardAmount(item); };
    co_await ShowModal<LuckyBrambleModal>(std::move(config));
    // The co_await above holds this back until the dialog's task has finished, so the refresh
    // comes after the spins.
    co_await RefreshData();  // a spin less, and perhaps the price of a part
}

// Bundles the boxes with the functions for claiming one and for putting on what it held. The
// dialog thus works through this config and needs no controller of its own for these actions. The
// list is taken by value and moved in, so the caller's view model can change meanwhile.
LootBoxModalConfig HomeScreen::GetLootBoxConfig(std::vector<ViewLootBox> boxes) {
    auto& wardrobe = *GetController<CustomizeController>();
    LootBoxModalConfig config;
    config.LootBoxesReadyToClaim = std::move(boxes);
    config.LootBoxActions = {.TryClaimLootBoxFunc = [](std::string id) { return GetController<LiveOpsController>()->TryClaimLootBox(std::move(id)); },
                             .EquipSkinFunc = [&wardrobe](Shared::SkinItems item) { return wardrobe.EquipSkin(item); },
                             .EquipWheelFunc = [&wardrobe](Shared::WheelItems item) { return wardrobe.EquipWheel(item); },
                             .EquipTopperFunc = [&wardrobe](Shared::TopperItems item) { return wardrobe.EquipTopper(item); },
                             .EquipTrailFunc = [&wardrobe](Shared::TrailItems item) { return wardrobe.EquipTrail(item); }};
    return config;
}

// Reports the press as handled in both cases. An open upgrade card takes the first press, so the
// question about leaving needs a second one.
bool HomeScreen::GoBack() {
    if (nextUpgradeCard->IsShown()) {
        nextUpgradeCard->Hide();
        return true;
    }
    const auto& texts = Texts::Get();
    // Stay has an empty action and merely answers the dialog; quitting hangs on the other button
    // alone.
    DynamicModalConfig config{{{}, texts("leave_game"), texts("leave_game_body")},
                              {{texts("stay"), {}, ButtonStyle::Cancel}, {texts("leave"), [] { MainLoop::Current().Quit(); }, ButtonStyle::Yes}}};
    config.Picture = Asset<Sprite>("jokes/good-night");
    ShowModal<GenericSmallModal>(std::move(config));
    return true;
}

}  // namespace Larkspur::Presentation::UI
