#pragma once
#include "Engine/Interface/Image.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Components/Stars.h"

namespace Larkspur::Presentation::UI {

/// The head of the result: what the hero makes of so many stars, in his face and in a word, and the stars themselves.
class DeliveryResultHandler : public Engine::Component {
public:
    Engine::Ref<Engine::Image> brambleImage;
    Engine::Ref<Engine::Text> titleText;
    Engine::Term goodJobText, excellentText, perfectText;
    Engine::Ref<StarHandler> starHandler;
    DESCRIBE(DeliveryResultHandler, brambleImage, titleText, goodJobText, excellentText, perfectText, starHandler)

    /// Done when the last star has been seen.
    Engine::Task<> SetResults(int numberOfStars);
};

}  // namespace Larkspur::Presentation::UI
