#include "InterfaceAdapter/Home/HomePresenter.h"

#include "Application/Outside/AdvertisementService.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;
using Shared::NotYet;

void HomePresenter::Initialize() { NotYet(); }

Task<HomeViewModel> HomePresenter::Fetch() { return NotYet(); }

Task<bool> HomePresenter::IsLuckyBrambleAvailable() { return Service<Application::UserService>().CanUseLuckyBramble(); }
Task<std::string> HomePresenter::GetLuckyBrambleTimeToFinish() { return NotYet(); }

Task<int> HomePresenter::GetUserGemAmount() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Gem));
}
Task<int> HomePresenter::GetUserCoinAmount() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Coin));
}
Task<int> HomePresenter::GetUserSkinShardAmount(Shared::SkinItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserTopperShardAmount(Shared::TopperItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserWheelShardAmount(Shared::WheelItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserTrailShardAmount(Shared::TrailItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }

std::optional<Core::BannerSize> HomePresenter::GetBannerSizeInPixels() {
    return Service<Application::AdvertisementService>().GetBannerSizeInPixels();
}

}  // namespace Larkspur::InterfaceAdapter
