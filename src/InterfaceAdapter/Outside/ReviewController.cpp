/*
 * Forwards both calls to ReviewPromptService and keeps no state. Asking for the prompt consumes
 * it, so the caller must hold on to the answer.
 */
#include "InterfaceAdapter/Outside/ReviewController.h"

#include "Application/Outside/ReviewPromptService.h"

namespace Larkspur::InterfaceAdapter {

using Application::ReviewPromptService;

Engine::Task<> ReviewController::TryRequestPendingReview() { return Service<ReviewPromptService>().TryRequestPendingReview(); }
bool ReviewController::ConsumeLoveBramblePrompt() { return Service<ReviewPromptService>().ConsumeLoveBramblePrompt(); }

}  // namespace Larkspur::InterfaceAdapter
