// A level begins.
#include "Application/Run/LevelService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

void LevelService::OnInitialize() {}

Task<bool> LevelService::StartCampaignLevel(int) { return NotYet(); }
Task<bool> LevelService::TryRunLevel(int) { return NotYet(); }
Task<bool> LevelService::TryRunLevel(int, Shared::VehicleCosmeticData) { return NotYet(); }
float LevelService::GetTimeLimitMultiplier(const Core::UserData&, int) const {
    NotYet();
    return 1;
}
bool LevelService::IsReplayLevel() const { return NotYet(); }
bool LevelService::IsEndlessRun() const { return NotYet(); }

}  // namespace Larkspur::Application
