#include "InterfaceAdapter/Run/DeliveryPresenter.h"

#include "Application/Rewards/LiveOpsService.h"
#include "Application/Run/GameplayService.h"
#include "Shared/NotYet.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::LiveOpsService;
using Shared::NotYet;

Task<DeliveryViewModel> DeliveryPresenter::Fetch() { return NotYet(); }

Task<int> DeliveryPresenter::GetUserCoinAmountAsync() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Coin));
}
Task<int> DeliveryPresenter::GetUserSkinShardAmountAsync(Shared::SkinItems skin) { return Service<LiveOpsService>().GetUserShardAmount(skin); }
Task<int> DeliveryPresenter::GetUserBoosterAmountAsync(Shared::BoosterType boosterType) {
    return Finished(Service<Application::GameplayService>().GetBoosterAmount(boosterType));
}
Asset<Sprite> DeliveryPresenter::GetSkinIcon(Shared::Rarity rarity, Shared::SkinItems awardedSkin) {
    return Service<LiveOpsService>().GetSkinIcon(rarity, awardedSkin);
}

}  // namespace Larkspur::InterfaceAdapter
