// The wallet.
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Shared::NotYet;

void UserService::OnInitialize() { _userRepository = Repositories().Get<Persistence::UserRepository>(); }

Task<std::shared_ptr<UserData>> UserService::FetchUserData() { return _userRepository->Load(); }

Task<> UserService::IncreaseResource(UserSoftCurrencies, std::uint32_t, GameDomains, GameResourceDomain, std::optional<ShopItems>) { return NotYet(); }
Task<bool> UserService::TryDecreaseResource(UserSoftCurrencies, std::uint32_t, GameDomains, GameResourceDomain, std::optional<ShopItems>) {
    return NotYet();
}

void UserService::NewIncreaseResourceAnalytics(UserSoftCurrencies, std::uint32_t, GameDomains, GameResourceDomain, std::optional<LootBoxType>,
                                               std::optional<ShopItems>) {
    NotYet();
}
void UserService::RecordBoosterGrantAnalytics(Shared::BoosterType, std::uint32_t, GameDomains, GameResourceDomain, std::optional<ShopItems>) { NotYet(); }

}  // namespace Larkspur::Application
