#include "InterfaceAdapter/Rewards/VipPresenter.h"

#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::InterfaceAdapter {

using Application::CosmeticGifts;
using Application::LiveOpsService;
using Core::RouteRewardType;
using Core::VipRewardType;

namespace {

/// What a step gives now: coins, when the player has its item already.
Core::RouteRewardDesign RewardNow(const Core::RouteReward& reward, const CosmeticGifts& gifts) {
    const auto& design = reward.Design;
    int coins = 0;
    if (reward.User.RouteState == Core::RouteState::Claimed) return design;
    if (design.rewardType == RouteRewardType::Skin) coins = gifts.CoinsForItem(design.skinReward);
    if (design.rewardType == RouteRewardType::Topper) coins = gifts.CoinsForItem(design.topperReward);
    if (design.rewardType == RouteRewardType::Trail) coins = gifts.CoinsForItem(design.trailReward);
    if (design.rewardType == RouteRewardType::Wheel) coins = gifts.CoinsForItem(design.wheelReward);
    if (coins == 0) return design;
    return {.rewardType = RouteRewardType::Currency, .currencyReward = {Core::UserSoftCurrencies::Coin, coins}};
}

std::vector<ViewVipReward> MapRewards(const std::vector<Core::RouteReward>& rewards, VipRewardType type, const CosmeticGifts& gifts) {
    constexpr int levelsPerDepot = 10;
    std::vector<ViewVipReward> steps;
    for (const auto& reward : rewards) {
        const int index = static_cast<int>(steps.size()), level = type == VipRewardType::Depot ? levelsPerDepot * (index + 1) : index;
        steps.push_back({.Type = type,
                         .Level = level,
                         .Name = std::to_string(type == VipRewardType::Depot ? level : index + 1),
                         .RewardItems = {{.Index = index, .Reward = RewardNow(reward, gifts), .State = reward.User.RouteState}}});
    }
    return steps;
}

}  // namespace

Engine::Task<VipViewModel> VipPresenter::Fetch() {
    const auto user = co_await Service<Application::UserService>().FetchUserData();
    const auto& liveOps = Service<LiveOpsService>();
    const CosmeticGifts gifts(Common::MvvmRepo::GameDesignConfig().CosmeticConfig, *user);
    VipViewModel model;
    model.CurrentLevel = user->Progress.GameLevel;
    model.LocalizedVipPassPrice = std::to_string(Service<Application::ShopService>().GetProduct(Core::ShopItems::VipPass).GemPrice);
    model.IsVipPassPurchased = user->Resources.VipPass;
    model.CurrentCarCosmetics = Service<Application::CustomizeService>().GetEquippedCosmeticData(*user);
    model.FreeRewards = MapRewards(liveOps.FetchFreeRouteRewards(*user), VipRewardType::Free, gifts);
    model.VipRewards = MapRewards(liveOps.FetchVipRouteRewards(*user), VipRewardType::Vip, gifts);
    model.DepotRewards = MapRewards(liveOps.FetchRouteDepotRewards(*user), VipRewardType::Depot, gifts);
    co_return model;
}

}  // namespace Larkspur::InterfaceAdapter
