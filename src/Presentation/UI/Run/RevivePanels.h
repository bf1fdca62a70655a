#pragma once
#include "Common/MVVMBase/Panel.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// Offers to go on from the last respawn point, for as long as a ring empties.
class RevivePanel : public Common::Panel {
public:
    Engine::Ref<Engine::Button> reviveButton, closeButton;
    Engine::Ref<Engine::Text> timerText;
    Engine::Ref<Engine::Image> timerRing;
    DESCRIBE_DERIVED(RevivePanel, View, reviveButton, closeButton, timerText, timerRing)

    /// The panel has gone, or goes: nobody wanted to be revived.
    std::function<void(bool isTimeout)> OnCloseClicked;

    bool InitialShown() const override { return false; }
    void OnUpdate() override;

protected:
    void OnInitialize() override;
    void OnShow() override;
    /// The player has accepted, and the panel has gone.
    virtual void Revive() = 0;

private:
    Engine::Task<> Accept();
    void Decline(bool isTimeout);

    float _secondsLeft = 0;
    bool _isAnswered = true, _isPlayerAway = false;
};

/// For a film.
class ReviveAdsPanel : public RevivePanel {
public:
    DESCRIBE_DERIVED(ReviveAdsPanel, RevivePanel)
    std::function<void()> OnReviveClick;

protected:
    void Revive() override { OnReviveClick(); }
};

/// For coins.
class ReviveCoinPanel : public RevivePanel {
public:
    Engine::Ref<Engine::Text> priceText;
    DESCRIBE_DERIVED(ReviveCoinPanel, RevivePanel, priceText)
    std::function<void(int coins)> OnReviveClick;

    /// Before it is shown.
    void UpdatePanel(int revivePrice);

protected:
    void Revive() override { OnReviveClick(_priceAmount); }

private:
    int _priceAmount = 0;
};

}  // namespace Larkspur::Presentation::UI
