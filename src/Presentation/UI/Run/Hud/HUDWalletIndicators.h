#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// The coin pill: what the player owns, and what he has picked up on this road.
class HUDWalletIndicators : public Engine::Component {
public:
    Engine::Event<> OnCoinClick;

    Engine::Ref<Engine::Text> coinAmount, increasedCoinAmount;
    Engine::Ref<Engine::Button> coinButton;
    DESCRIBE(HUDWalletIndicators, coinAmount, increasedCoinAmount, coinButton)

    void UpdateCurrentCoin(int amount) { coinAmount->SetText(Engine::Format("{0:N0}", amount)); }
    /// One more.
    void UpdateTempCoin();
    void ResetUI();

    void OnCreated() override {
        coinButton->onClick.Subscribe(*this, [this] { OnCoinClick.Raise(); });
    }

private:
    int _tempCoins = 0;
};

}  // namespace Larkspur::Presentation::UI
