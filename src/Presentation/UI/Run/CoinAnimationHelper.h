#pragma once
#include "Engine/Animation/Animator.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Presentation::UI {

/// Moves the place of the result card that tells of coins. Its animator has a trigger by each of these names.
class CoinAnimationHelper : public Engine::Component {
public:
    Engine::Ref<Engine::Animator> coinInformationAnimator;
    DESCRIBE(CoinAnimationHelper, coinInformationAnimator)

    void ShowCoinAmountAnimation() { coinInformationAnimator->SetTrigger("Show Coin And Tip Amount"); }
    void PlayIncreaseTipAnimation() { coinInformationAnimator->SetTrigger("Increase Tip Amount"); }
    void ShowLostBoxAnimation() { coinInformationAnimator->SetTrigger("Show Lost Box"); }
    void ShowExtraCoinsLostBoxAnimation() { coinInformationAnimator->SetTrigger("Show Extra Coins And Lost Box"); }
    void ShowNothingAnimation() { coinInformationAnimator->SetTrigger("Show Nothing"); }
    void ShowDoubleCoins() { coinInformationAnimator->SetTrigger("Show Double Coins"); }
    void ShowBonusAmountAnimation() { coinInformationAnimator->SetTrigger("Show Bonus Amount"); }
    void PlayIncreaseBonusAnimation() { coinInformationAnimator->SetTrigger("Increase Bonus Amount"); }
    void ShowDoubleCoinsIdle() { coinInformationAnimator->SetTrigger("Show Double Coins Idle"); }
    /// Done when the state of that name has played through, or was left.
    Engine::Task<> ShowExtraCoinsAnimation() {
        const std::string state = "Show Extra Coins";
        coinInformationAnimator->SetTrigger(state);
        co_await Engine::WaitUntil([&] { return coinInformationAnimator->State() == state; });
        co_await Engine::WaitUntil([&] { return coinInformationAnimator->State() != state || coinInformationAnimator->Progress() >= 1; });
    }
};

}  // namespace Larkspur::Presentation::UI
