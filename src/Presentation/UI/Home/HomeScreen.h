#pragma once
// The garage, from which everything starts: the van with its parts, Play, and the doors to all other screens. It wakes up with the player's
// level; the very first time it leads straight onto the road.
//
// HomeScreen.cpp: it comes, shows what there is, and leads on. HomeScreenPopups.cpp: what comes by itself, one after the other.
// HomeScreenUpgrades.cpp: the parts of the van.
#include "Common/MVVMBase/Modal.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "Presentation/UI/Home/HomeCarPartButton.h"
#include "Presentation/UI/Home/HomeFreeBoxButton.h"
#include "Presentation/UI/Home/HomeNextUpgradeCard.h"
#include "Presentation/UI/Home/InternetRequirementHelper.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

class HomeScreen : public Common::ScreenOf<InterfaceAdapter::HomeViewModel> {
public:
    Engine::Ref<Engine::Animator> animator;  // wakes the garage up
    Engine::Ref<Engine::SceneObject> background;           // all but the controls; it shrinks above a banner
    Engine::Ref<Engine::SceneObject> carPanel, homePanel;  // the van with all that belongs to it, and the controls before it
    Engine::Ref<UIVehicle> uiVehicle;
    Engine::Ref<Engine::Button> playButton, mapButton, customizeButton, vipButton, shopButton, endlessButton, luckyBrambleButton;
    Engine::Ref<Engine::SceneObject> customizeNotificationObject, mapNotificationObject;
    Engine::Ref<Engine::Text> luckyBrambleTimerText;
    Engine::Ref<Engine::Animator> luckyBrambleBump;  // moves the wheel while it can be spun
    Engine::Ref<HomeFreeBoxButton> freeBoxButton;
    std::vector<Engine::Ref<HomeCarPartButton>> carPartButtons;
    Engine::Ref<HomeNextUpgradeCard> nextUpgradeCard;
    Engine::Ref<Engine::Button> dismissUpgradeCardButton;
    Engine::Ref<Engine::Rectangle> garageViewport;  // the card stays within
    Engine::Ref<Engine::Rectangle> bannerSafeArea;  // ends above a banner
    // What the lessons show. Each lies in an object of its own with the control that it is about: nothing else is lifted above the dim.
    Engine::Ref<Engine::SceneObject> playPokeyPointer, customizePokeyPointer, upgradePokeyPointer, upgradeCardPokeyPointer;
    DESCRIBE_DERIVED(HomeScreen, View, animator, background, carPanel, homePanel, uiVehicle, playButton, mapButton, customizeButton, vipButton, shopButton, endlessButton, luckyBrambleButton,
                     customizeNotificationObject, mapNotificationObject, luckyBrambleTimerText, luckyBrambleBump, freeBoxButton, carPartButtons, nextUpgradeCard,
                     dismissUpgradeCardButton, garageViewport, bannerSafeArea, playPokeyPointer, customizePokeyPointer, upgradePokeyPointer,
                     upgradeCardPokeyPointer)

    /// Closes the card; without one it asks whether to leave the game.
    bool GoBack() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    void OnHide() override;
    void OnStartHiding() override { uiVehicle->HideTrail(); }
    void UpdateView() override;
    Engine::Task<> PlayShowAnimation(bool instantShow) override;
    bool TakesPressesWhileComing() const override { return false; }

private:
    // ---- coming and showing
    void ShowGarage(bool isAwake);
    void BannerShown(std::optional<Core::BannerSize> pixelSize);
    Engine::Task<> HandleLuckyBrambleTimer();
    void RequireInternet();

    // ---- leading on
    bool IsStartingGame() const;
    Engine::Task<> PlayCampaignGame(int levelIndex);
    Engine::Task<> ShowLuckyBramble();
    static LootBoxModalConfig GetLootBoxConfig(std::vector<InterfaceAdapter::ViewLootBox> boxes);

    // ---- what comes by itself
    bool CanShowPopups() const { return IsShown() && !IsStartingGame(); }
    /// Waits until the dialog has gone. When home goes first, the dialog goes with it.
    template <class TModal, class TConfig>
    Engine::Task<> Propose(TConfig config) {
        _proposal = *GetModal<TModal>();
        co_await ShowModal<TModal>(std::move(config));
        _proposal = {};
    }
    Engine::Task<> ExecuteSequentially();
    Engine::Task<> WelcomeBack();
    Engine::Task<> CheckShowPopups();
    Engine::Task<> RecoverProgress();
    Engine::Task<> SuggestUpdate();
    Engine::Task<> OpenReadyLootBoxes();
    Engine::Task<> TryShowCosmeticTutorial();
    Engine::Task<> ShowDailyRewardPopupIfNeeded();
    Engine::Task<> TryClaimDailyReward(Engine::DateTime offerTime);
    Engine::Task<> ShowLoveBramblePopupIfNeeded();
    Engine::Task<> ShowTutorialIfNeeded();
    Engine::Task<> ShowUpgradeTutorial();
    Engine::Task<> ShowForceTutorialModal(Engine::Ref<Engine::Button> targetButton, Engine::Ref<Engine::SceneObject> pointer);
    Engine::Task<> ShowFocusedUpgrade();

    // ---- the parts of the van
    void UpdateUpgradeUI();
    HomeCarPartButton* FindCarPartButton(Core::CarFeature carFeature) const;
    void OnCarPartButtonClicked(const HomeCarPartButton& carPartButton);
    void OnNextUpgradeCardClicked();
    void ShowFreeUpgradeModal(Core::CarFeature carFeature);
    Engine::Task<> ProcessRewardedAdUpgradeAsync(Core::CarFeature carFeature);
    Engine::Task<> TryUpgradeCarPart(Core::CarFeature carFeature);
    Engine::Task<> PlayUpgradeEffect();

    InterfaceAdapter::HomePresenter* _homePresenter = nullptr;
    std::optional<InternetRequirementHelper> _internetRequirementHelper;
    std::optional<Engine::Task<>> _luckyBrambleTimerTask, _dailyRewardClaim;
    Engine::Ref<Common::IModal> _proposal;
    std::optional<Shared::VehicleCosmeticData> _worn;  // by the van in this showing
    int _showing = 0;               // numbers the showings, or what goes for one
    bool _isGifted = false;         // in this showing: then nothing is asked of the player
    bool _isUpgrading = false;
    bool _isWelcoming = false;
    bool _isFirstLevelRefused = false;
};

}  // namespace Larkspur::Presentation::UI
