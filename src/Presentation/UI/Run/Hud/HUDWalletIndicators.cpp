#include "Presentation/UI/Run/Hud/HUDWalletIndicators.h"

#include "Engine/Animation/Animate.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void HUDWalletIndicators::UpdateTempCoin() {
    increasedCoinAmount->SetText(Format("+{0:N0}", ++_tempCoins));
    auto& object = increasedCoinAmount->Object();
    object.SetLocalScale({1, 1, 1});
    PunchScale(object, 0.2f, {.seconds = 0.1f});
}

void HUDWalletIndicators::ResetUI() {
    _tempCoins = 0;
    increasedCoinAmount->SetText("");
}

}  // namespace Larkspur::Presentation::UI
