// Who the player is: his statistics, his place on the boards and his records in the weekly challenge.
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

Task<> UserService::SetFirstOpenTime() { return NotYet(); }
Task<std::shared_ptr<UserStatistics>> UserService::GetUserStatistics() { return NotYet(); }
Task<bool> UserService::TryRecoverProgressFromCloud() { return NotYet(); }
Task<std::string> UserService::GetPlayerCountryIsoCode() { return NotYet(); }
Task<std::optional<LeaderboardUserData>> UserService::GetLeaderboardPlayerData(Leaderboards) { return NotYet(); }
std::string UserService::GetGamehostServicePlayerId() const { return NotYet(); }
EndlessProgressData UserService::FetchEndlessProgressData() const { return NotYet(); }
void UserService::InformFinishEndless(int, float, bool) { NotYet(); }
void UserService::SetEndlessRecord(int, int, DateTime) { NotYet(); }

}  // namespace Larkspur::Application
