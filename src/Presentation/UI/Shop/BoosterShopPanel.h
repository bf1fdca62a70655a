#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Input/Input.h"
#include "InterfaceAdapter/Run/GameplayViewModel.h"
#include "Presentation/UI/Components/BalanceCounter.h"
#include "Presentation/UI/Shop/BoosterShopItem.h"

namespace Larkspur::Presentation::UI {

/// Answers whether the booster was given.
using BoosterPurchase = std::function<Engine::Task<bool>(Shared::BoosterType)>;

/// One or two boosters that the player has none of, for coins, before the countdown of a run. It closes by itself after some seconds; these
/// rest during a purchase, while anything lies over it, and while the player looks at another window.
class BoosterShopPanel : public Common::Panel {
public:
    Engine::Ref<Engine::Rectangle> card;
    Engine::Ref<Engine::Text> levelText, levelTargetTimeText, levelBestTimeText, timerText, closeText;
    Engine::Ref<Engine::Image> timerRing;
    Engine::Ref<BalanceCounter> coins;
    Engine::Ref<BoosterShopItem> leftShopItem, rightShopItem;
    Engine::Ref<Engine::Button> closeButton, playPedalButton;
    std::vector<Engine::Key> gasKeys;  // press that pedal, too
    DESCRIBE_DERIVED(BoosterShopPanel, View, card, levelText, levelTargetTimeText, levelBestTimeText, timerText, closeText, timerRing, coins, leftShopItem,
                     rightShopItem, closeButton, playPedalButton, gasKeys)

    bool InitialShown() const override { return false; }
    void BindDependencies(BoosterPurchase purchase) { _purchase = std::move(purchase); }
    /// Until it has gone only the coins change: a booster that was bought stays where it is.
    void UpdatePanel(const InterfaceAdapter::GameplayViewModel& model);

    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnShow() override;

private:
    void ShowLevel(const InterfaceAdapter::GameInfo& info);
    void Leave(const std::vector<std::string>& event);
    Engine::Task<> InvokePurchase(Engine::Ref<BoosterShopItem> item);

    BoosterPurchase _purchase;
    float _secondsLeft = 0;
    bool _isBuying = false, _hasPurchased = false, _isPlayerAway = false;
};

}  // namespace Larkspur::Presentation::UI
