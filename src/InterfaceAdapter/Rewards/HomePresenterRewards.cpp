// The rewards of the home screen: boxes, the prize wheel, the ladder and the daily gift.
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/ShopService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"
#include "InterfaceAdapter/Home/HomePresenter.h"

namespace Larkspur::InterfaceAdapter {

using namespace Engine;
using Application::CustomizeService;
using Application::LiveOpsService;
using Application::UserService;

// Collects all of the home screen's rewards in one model. It does more than read: a waiting box
// that turns out empty is claimed on the way, so a fetch can change the player's data. The game
// level decides whether the daily gift and the free box are offered.
Task<ViewLiveOps> HomePresenter::FetchLiveOps(int gameLevel) {
    auto& liveOps = Service<LiveOpsService>();
    ViewLiveOps view;
    const auto daily = liveOps.GetDailyRewardData();
    for (const auto& reward : daily.Rewards) {
        // Days before the current one count as claimed: on day 3 these are days 1 and 2. Days
        // start at 1 and the enum's values at 0, hence the minus one.
        view.DailyRewards.push_back({.Day = reward.Day, .IsClaimed = reward.Day < daily.CurrentDay,
                                     .Details = {.Type = Core::RewardItems(reward.Day - 1), .Gifts = reward.Gives()}});
    }
    view.DailyRewardDay = daily.CurrentDay;
    view.DailyRewardTime = daily.Time;
    // The day and its time are filled in even when the gift cannot be claimed, so a view must look
    // at this flag before it offers the claim.
    view.DailyRewardAvailable = daily.CanClaim && gameLevel >= Common::MvvmRepo::GameDesignConfig().CoreLoopConfig.DailyRewardMinGameLevel;

    const auto ladder = co_await GetLadder();
    view.LadderRewards = ladder.Rewards;
    view.AvailableLadderIndex = ladder.AvailableIndex;
    // On level 0 the button stays off, and the shop is not even asked.
    view.IsFreeBoxButtonEnabled = gameLevel > 0 && co_await Service<Application::ShopService>().IsFreeBoxReady();
    view.IsShowLootBoxTutorial = co_await liveOps.CanShowLootBoxTutorial();

    // Each box is looked up again by its ID, so it is mapped with the player's data of that
    // moment. One that is no longer among the waiting boxes comes back as nullopt and is skipped.
    for (const auto& box : co_await liveOps.GetLootBoxesReadyToClaim()) {
        const auto described = co_await GetLootBox(box.ID);
        if (!described) continue;
        if (described->IsEmpty()) co_await liveOps.TryClaimLootBox(box.ID);  // from an older game; there is nothing to open
        else view.ReadyLootBoxes.push_back(*described);
    }
    co_return view;
}

// Searches the player's unclaimed boxes; an unknown or already claimed ID gives nullopt. The ID is
// taken by value because the coroutine still needs it after its first wait.
Task<std::optional<ViewLootBox>> HomePresenter::GetLootBox(std::string lootBoxId) {
    const auto dto = co_await Service<CustomizeService>().GetCosmeticDto();
    const auto user = co_await Service<UserService>().FetchUserData();
    const auto& boxes = user->Resources.ReadyToClaimLootBoxes;
    const auto box = std::ranges::find(boxes, lootBoxId, &Core::LootBox::ID);
    if (box == boxes.end()) co_return std::nullopt;
    co_return MapLootBox(*box, dto, *user);
}

// Maps the box it is handed without looking it up, and raises onLootBoxGiven with a model of just
// that box. If the mapped box shows nothing, it is claimed at once and no listener hears of it.
Task<> HomePresenter::TellOfLootBox(Core::LootBox lootBox) {
    const auto dto = co_await Service<CustomizeService>().GetCosmeticDto();
    const auto user = co_await Service<UserService>().FetchUserData();
    LootBoxViewModel model;
    model.LootBoxesReadyToClaim = {MapLootBox(lootBox, dto, *user)};
    if (model.LootBoxesReadyToClaim.front().IsEmpty()) co_await Service<LiveOpsService>().TryClaimLootBox(lootBox.ID);  // nothing to open
    else onLootBoxGiven.Raise(model);
}

// ---- the prize wheel and the ladder

Task<bool> HomePresenter::IsLuckyBrambleAvailable() { return Service<UserService>().CanUseLuckyBramble(); }
Task<std::string> HomePresenter::GetLuckyBrambleTimeToFinish() {
    const auto rest = co_await Service<LiveOpsService>().GetTimeUntilNextSpin();
    co_return Format("{0}H {1}M {2}S", rest.Hours(), rest.Minutes(), rest.Seconds());
}

// Shows each step as what this player would really get. CosmeticGifts may put another reward in
// place of the step's own, and the type, amount and owned amount must then agree with the
// replacement.
Task<ViewLadder> HomePresenter::GetLadder() {
    auto& liveOps = Service<LiveOpsService>();
    ViewLadder ladder;
    const auto steps = co_await liveOps.GetLadderRewardItems();
    const auto user = co_await Service<UserService>().FetchUserData();
    auto& catalogue = Common::MvvmRepo::GameDesignConfig().CosmeticConfig;
    const Application::CosmeticGifts gifts(catalogue, *user);
    for (const auto& step : steps) {
        auto& reward = ladder.Rewards.emplace_back();
        // The reference stays valid because the list grows only at the top of the loop. Index
        // comes from the size after growing, so the first step gets 0.
        reward = {.RewardType = step.RewardType, .Amount = step.Amount, .Index = static_cast<int>(ladder.Rewards.size()) - 1,
                  .Id = step.Id, .Reward = gifts.InsteadOf(step.Gives(catalogue))};
        const auto* currency = std::get_if<Core::CurrencyReward>(&reward.Reward);
        // Steps of shards that became a currency are shown as coins. If 10 shards are replaced by
        // 500 coins, the step reads Coin with 500, and no longer EpicShard with 10.
        if (step.RewardType == Core::LadderRewardType::EpicShard && currency) {  // he owns all that it could be
            reward.RewardType = Core::LadderRewardType::Coin;
            reward.Amount = currency->Amount;
        }
        // These tests read the type of the mapped reward, not of the step, so they must follow the
        // replacement: a step turned into coins then shows the coins owned and not the shards.
        if (reward.RewardType == Core::LadderRewardType::Coin) reward.OwnedAmount = static_cast<int>(user->Resources.Coins);
        if (reward.RewardType == Core::LadderRewardType::Gem) reward.OwnedAmount = static_cast<int>(user->Resources.Gems);
        if (reward.RewardType == Core::LadderRewardType::EpicShard) reward.OwnedAmount = co_await liveOps.GetUserShardAmountById(step.Id);
    }
    ladder.AvailableIndex = co_await liveOps.GetAvailableLadderIndex();
    co_return ladder;
}
Task<TimeSpan> HomePresenter::GetLadderTimeToFinish() { return Service<LiveOpsService>().GetTimeUntilNextLadder(); }

// ---- what the player has

Task<int> HomePresenter::GetUserGemAmount() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Gem));
}
Task<int> HomePresenter::GetUserCoinAmount() {
    co_return static_cast<int>(co_await Service<LiveOpsService>().GetUserResourceAmount(Core::UserSoftCurrencies::Coin));
}
// This and the next three differ only in the item's type, which tells the service whose shards to
// count.
Task<int> HomePresenter::GetUserSkinShardAmount(Shared::SkinItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserTopperShardAmount(Shared::TopperItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserWheelShardAmount(Shared::WheelItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }
Task<int> HomePresenter::GetUserTrailShardAmount(Shared::TrailItems item) { return Service<LiveOpsService>().GetUserShardAmount(item); }

}  // namespace Larkspur::InterfaceAdapter
