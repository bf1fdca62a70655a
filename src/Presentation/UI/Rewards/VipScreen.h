#pragma once
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/ScrollView.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/UI/Components/ContainerMover.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Rewards/RewardDisplay.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

/// The road itself. When it comes it slides to the player's van; then it is dragged.
class VipPanel : public Common::Panel {
public:
    Engine::Event<> onVipPassClicked;

    Engine::Ref<Engine::SceneObject> road;  // columns and depots stand in it side by side
    Engine::Asset<Engine::Template> columnPrefab, depotPrefab;
    Engine::Ref<UIVehicle> uiVehicle;
    Engine::Ref<Engine::Button> vipPassButton;
    Engine::Ref<Engine::Text> vipPassPrice;
    Engine::Ref<Engine::ScrollView> scrollView;
    Engine::Ref<ContainerMover> containerMover;
    DESCRIBE_DERIVED(VipPanel, View, road, columnPrefab, depotPrefab, uiVehicle, vipPassButton, vipPassPrice, scrollView, containerMover)

    bool InitialShown() const override { return true; }
    void UpdatePanel(const InterfaceAdapter::VipViewModel& model);

    void OnEnabled() override { _isSlideDue = true; }
    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnStartHiding() override { uiVehicle->HideTrail(); }

private:
    std::vector<Engine::Ref<SingleRewardDisplay>> _items;
    std::vector<Engine::Ref<RewardDisplay>> _depots;
    int _currentLevel = -1;  // the column on which the van stands; none before the first view model
    bool _isSlideDue = false;
};

/// What the VIP pass brings, dealt as two piles of cards: at once, and with later levels.
class VipPassPanel : public Common::Panel {
public:
    /// A pile, and the line above it.
    struct Pile {
        Engine::Ref<Engine::SceneObject> place;
        Engine::Ref<Engine::Text> countText;
        DESCRIBE(Pile, place, countText)
    };
    Engine::Event<> onPurchaseButtonClicked, onSkipButtonPressed;

    Engine::Ref<Engine::Button> skipButton, purchaseButton;  // the first comes when all cards were dealt once, and stays
    Engine::Ref<Engine::Text> purchaseButtonText;
    Pile instantPile, levelUpPile;
    Engine::Asset<Engine::Template> cardPrefab;
    DESCRIBE_DERIVED(VipPassPanel, View, skipButton, purchaseButton, purchaseButtonText, instantPile, levelUpPile, cardPrefab)

    bool InitialShown() const override { return false; }
    void UpdatePanel(const std::string& label, std::vector<InterfaceAdapter::ViewVipRewardItem> instantRewards,
                     std::vector<InterfaceAdapter::ViewVipRewardItem> levelUpRewards);

protected:
    void OnInitialize() override;
    void OnShow() override;

private:
    Engine::Task<> DealBoth();
    Engine::Task<> Deal(Pile pile, std::vector<InterfaceAdapter::ViewVipRewardItem> rewards, std::string line);

    std::vector<InterfaceAdapter::ViewVipRewardItem> _instantRewards, _levelUpRewards;
};

/// The road of the player's levels, with a reward at every one, and the pass that doubles them.
class VipScreen : public Common::ScreenOf<InterfaceAdapter::VipViewModel> {
public:
    Engine::Ref<VipPanel> vipPanel;
    Engine::Ref<VipPassPanel> vipPassPanel;
    DESCRIBE_DERIVED(VipScreen, View, vipPanel, vipPassPanel)

    std::vector<Common::IPanel*> Panels() const override { return {vipPanel.Get(), vipPassPanel.Get()}; }

protected:
    void OnInitialize() override;
    void OnShow() override;
    void UpdateView() override;

private:
    void ShowVipPanel();
    void ShowVipPassPanel();
    void GoToHomeScreen();
    Engine::Task<> OnPurchaseVIPPass();
};

}  // namespace Larkspur::Presentation::UI
