/*
 * Sets the hero's picture and the title at once, then returns the star animation's task, so
 * awaiting SetResults means waiting for the stars alone.
 */
#include "Presentation/UI/Run/DeliveryResultHandler.h"

#include "Presentation/UI/Styles/RewardStyles.h"

namespace Larkspur::Presentation::UI {

Engine::Task<> DeliveryResultHandler::SetResults(int numberOfStars) {
    constexpr float delay = 0.7f;
    brambleImage->sprite = Style<DeliveryCharacterStyle>().GetSprite(numberOfStars);
    titleText->SetTerm((numberOfStars == 1 ? goodJobText : numberOfStars == 2 ? excellentText : perfectText).name);
    starHandler->TurnOffStars();
    return starHandler->TurnOnStars(numberOfStars, delay, true);
}

}  // namespace Larkspur::Presentation::UI
