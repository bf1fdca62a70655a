/*
 * Builds the VIP screen's model from one user record. The live-ops service supplies the free, VIP
 * and depot steps for that user, and one shared mapper turns each list into view steps. A single
 * gift helper, made from the same user, decides in all three lists whether a step shows its item
 * or coins. Fetch waits just once, for the user data, so everything after that describes the same
 * player.
 */
#include "InterfaceAdapter/Rewards/VipPresenter.h"

#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::InterfaceAdapter {

using Application::CosmeticGifts;
using Application::LiveOpsService;
using Core::VipRewardType;

namespace {

/// What a step gives now: coins, when the player has its item already.
Core::Reward RewardNow(const Core::RouteReward& step, const CosmeticGifts& gifts) {
    // A claimed step keeps its designed reward. The player may own the item because of that very
    // claim, and asking for a replacement would then show coins for a step that gave the item.
    const auto reward = step.Design.Gives();
    return step.User.RouteState == Core::RouteState::Claimed ? reward : gifts.InsteadOf(reward);
}

std::vector<ViewVipReward> MapRewards(const std::vector<Core::RouteReward>& rewards, VipRewardType type, const CosmeticGifts& gifts) {
    std::vector<ViewVipReward> steps;
    for (const auto& reward : rewards) {
        // The size before the push is the zero-based index. The third step has index 2: on the
        // free and VIP roads its level is 2 and its name "3", while the third depot has three
        // times LevelsPerDepot as both level and name.
        const int index = static_cast<int>(steps.size()), level = type == VipRewardType::Depot ? Core::RouteRewardConfig::LevelsPerDepot * (index + 1) : index;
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
