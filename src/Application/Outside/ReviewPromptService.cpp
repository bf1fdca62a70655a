#include "Application/Outside/ReviewPromptService.h"

#include "Shared/NotYet.h"

namespace Larkspur::Application {

using Shared::NotYet;

void ReviewPromptService::OnInitialize() {}

void ReviewPromptService::OnCampaignWin(int, int, bool, bool) { NotYet(); }
void ReviewPromptService::OnCampaignLose() { NotYet(); }
Engine::Task<> ReviewPromptService::TryRequestPendingReview() { return NotYet(); }
bool ReviewPromptService::ConsumeLoveBramblePrompt() { return NotYet(); }

}  // namespace Larkspur::Application
