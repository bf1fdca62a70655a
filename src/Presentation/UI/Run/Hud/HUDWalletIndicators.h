#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// The coin pill: what the player owns, and below it what he has picked up on this road.
class HUDWalletIndicators : public Engine::Component {
public:
    Engine::Event<> OnCoinClick;

    Engine::Ref<Engine::Text> coinAmount, increasedCoinAmount;
    Engine::Ref<Engine::SceneObject> increase;  // what the latter stands on
    Engine::Ref<Engine::Button> coinButton;
    DESCRIBE(HUDWalletIndicators, coinAmount, increasedCoinAmount, increase, coinButton)

    void UpdateCurrentCoin(int amount) { coinAmount->SetText(Engine::FormatForPlayer("{0:N0}", amount)); }
    void ShowCollectedCoins(int amount);
    /// Draws the eye to them.
    void BumpCollectedCoins();

    void OnCreated() override {
        coinButton->onClick.Subscribe(*this, [this] { OnCoinClick.Raise(); });
    }
};

}  // namespace Larkspur::Presentation::UI
