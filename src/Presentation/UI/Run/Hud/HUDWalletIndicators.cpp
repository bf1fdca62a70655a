/*
 * Writes the collected coins with a plus sign, hides what they stand on at zero, and makes it jump
 * on demand.
 */
#include "Presentation/UI/Run/Hud/HUDWalletIndicators.h"

#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void HUDWalletIndicators::ShowCollectedCoins(int amount) {
    increase->SetActive(amount > 0);
    increasedCoinAmount->SetText(FormatForPlayer("+{0:N0}", amount));
}

void HUDWalletIndicators::BumpCollectedCoins() { PunchScale(*increase, 0.2f, {.seconds = 0.1f}); }

}  // namespace Larkspur::Presentation::UI
