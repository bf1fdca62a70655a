// A run from its start to its end, and what came of it.
#include "Application/Run/GameplayService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::NotYet;

void GameplayService::OnInitialize() {}

Task<bool> GameplayService::StartGame(std::shared_ptr<Shared::MapConfigData>, Shared::VehicleConfigData) { return NotYet(); }
Task<> GameplayService::StopGame() { return NotYet(); }
Task<> GameplayService::RestartGame() { return NotYet(); }
Task<> GameplayService::ReviveVehicle(bool) { return NotYet(); }
void GameplayService::Pause() { NotYet(); }
void GameplayService::UnPause() { NotYet(); }
void GameplayService::HoldForTutorial() { NotYet(); }
void GameplayService::ReleaseTutorialHold() { NotYet(); }
void GameplayService::LoseByTimeUp() { NotYet(); }
void GameplayService::SetExpiredStarCount(int) { NotYet(); }
void GameplayService::SetCurrentLevel(int) { NotYet(); }
void GameplayService::SetBestRouteProgress(float) { NotYet(); }

bool GameplayService::IsGameRunning() const { return NotYet(); }
bool GameplayService::IsPaused() const { return NotYet(); }
bool GameplayService::IsEndlessRun() const { return NotYet(); }
int GameplayService::CurrentLevelIndex() const { return NotYet(); }
int GameplayService::TravelledDistance() const { return NotYet(); }
int GameplayService::DeliveredPackageAmount() const { return NotYet(); }
float GameplayService::LevelCompletionTime() const { return NotYet(); }
int GameplayService::ExpiredStarCount() const { return NotYet(); }
bool GameplayService::HasLostPackage() const { return NotYet(); }
Core::LoseReason GameplayService::LoseReason() const { return NotYet(); }
float GameplayService::RouteProgress() const { return NotYet(); }
int GameplayService::RemainingDistance() const { return NotYet(); }
std::uint32_t GameplayService::CollectedCoins() const { return NotYet(); }
StuntSummary GameplayService::StuntSummary() const { return NotYet(); }
int GameplayService::BrakeCount() const { return NotYet(); }
bool GameplayService::HasReleasedGas() const { return NotYet(); }
int GameplayService::ReviveCount() const { return NotYet(); }
float GameplayService::MaxRpmReached() const { return NotYet(); }
std::optional<float> GameplayService::ReverseTravelledDistance() const {
    NotYet();
    return {};
}

}  // namespace Larkspur::Application
