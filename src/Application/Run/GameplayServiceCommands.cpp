// What the driver does, the boosters, and the data of the run's screens.
#include "Application/Locators/AppServiceLocator.h"
#include "Application/Run/GameplayService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Engine;
using Shared::BoosterType;
using Shared::NotYet;

void GameplayService::Accelerate() { NotYet(); }
void GameplayService::StopAcceleration() { NotYet(); }
void GameplayService::DecelerateStart() { NotYet(); }
void GameplayService::DecelerateEnd() { NotYet(); }
void GameplayService::ActiveBooster(BoosterType) { NotYet(); }
void GameplayService::ShowTiltHint(Shared::TiltHint) { NotYet(); }
void GameplayService::SetHighAirHeight(float) { NotYet(); }

int GameplayService::GetBoosterAmount(BoosterType boosterType) const {
    const auto found = _boosterAmounts.find(boosterType);
    return found == _boosterAmounts.end() ? 0 : found->second;
}
std::map<BoosterType, int> GameplayService::GetBoosterAmounts() const {
    std::map<BoosterType, int> amounts;
    for (const auto boosterType : EnumValues<BoosterType>()) amounts[boosterType] = GetBoosterAmount(boosterType);
    return amounts;
}
void GameplayService::IncreaseBooster(BoosterType boosterType, int amount) { _boosterAmounts[boosterType] += amount; }
void GameplayService::ClearBoosters() { _boosterAmounts.clear(); }
Task<> GameplayService::GrantTutorialBooster(BoosterType boosterType) {
    IncreaseBooster(boosterType, 1);
    Services().Get<UserService>()->RecordBoosterGrantAnalytics(boosterType, 1, Core::GameDomains::CampaignGame, Core::GameResourceDomain::LevelUp);
    co_return;
}

Task<GameplayDto> GameplayService::GetGameplayDataDto() {
    NotYet();  // the run is missing
    const auto& shop = *Services().Get<ShopService>();
    co_return GameplayDto{.UserData = co_await Services().Get<UserService>()->FetchUserData(),
                          .BoosterAmounts = GetBoosterAmounts(),
                          .CoinPack1 = shop.GetProduct(Core::ShopItems::CoinPack1),
                          .NewGemPack1 = shop.GetProduct(Core::ShopItems::NewGemPack1)};
}

bool GameplayService::IsVehicleOnGround() const { return NotYet(); }
float GameplayService::TotalElapsedTime() const { return NotYet(); }

}  // namespace Larkspur::Application
