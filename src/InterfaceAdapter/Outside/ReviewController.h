#pragma once
#include "InterfaceAdapter/Abstraction/AppController.h"

namespace Larkspur::InterfaceAdapter {

/// Asks players who are happy what they think of the game.
class ReviewController : public AppController {
public:
    Engine::Task<> TryRequestPendingReview();
    /// Whether the question of love is due. It is then done with.
    bool ConsumeLoveBramblePrompt();
};

}  // namespace Larkspur::InterfaceAdapter
