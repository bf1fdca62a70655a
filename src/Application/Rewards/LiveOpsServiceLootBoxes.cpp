// Loot boxes, from the gift to the claim.
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Rewards/LootBoxRoller.h"
#include "Application/Shop/UserService.h"
#include "Engine/Basics/Log.h"
#include "Engine/Tasks/FrameWait.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;
using Persistence::UserRepository;

namespace {

/// Counts on from the beginning where the cycle has become shorter.
std::size_t CyclePosition(const UserData& user, const std::vector<LootBoxType>& cycle) {
    // A counter of 7 in a cycle of 5 gives position 2, and a negative one counts as 0. The cycle
    // must hold at least one type, since a modulo by zero is undefined.
    return static_cast<std::size_t>(std::max(user.LiveOps.LootBoxCycleCounter, 0)) % cycle.size();
}

}  // namespace

Task<> LiveOpsService::GiveLootBox(LootBoxType lootBoxType, bool ignoreNotify) {
    const auto* design = GameDesignConfig().LootBoxConfig.GetLootBox(lootBoxType);
    if (!design) {
        LogError("Error: Couldn't give loot box {0}, because it doesn't exist!", lootBoxType);
        co_return;
    }
    co_await AddLootBox(co_await _userRepository->Load(), *design, ignoreNotify);
}

// The contents are rolled here, against what the player has at the time of the gift, and are
// stored with the box. TryClaimLootBox later hands out just what was stored.
Task<> LiveOpsService::AddLootBox(std::shared_ptr<UserData> user, const LootBoxDesign& design, bool ignoreNotify) {
    const auto box = LootBoxRoller(GameDesignConfig(), *user).Roll(design);
    user->Resources.AddLootBox(box);
    // Runs on by itself, so the caller does not wait for the next frame. The id is passed by
    // value, since the task outlives this method's box.
    if (!ignoreNotify) NotifyLootBoxGiven(box.ID).Forget();
    co_await _userRepository->Save(user);
}

Task<> LiveOpsService::NotifyLootBoxGiven(std::string lootBoxId) {
    co_await NextFrame();
    const auto user = co_await _userRepository->Load();
    // Looked up anew after the frame, because the box may have been taken back or claimed
    // meanwhile; then nobody is told.
    const auto found = std::ranges::find(user->Resources.ReadyToClaimLootBoxes, lootBoxId, &LootBox::ID);
    // Listeners get a copy: one that claims the box changes the list, and a reference into it
    // could dangle.
    if (found != user->Resources.ReadyToClaimLootBoxes.end()) onLootBoxGiven.Raise(LootBox(*found));
}

Task<std::vector<LootBox>> LiveOpsService::GetLootBoxesReadyToClaim() { co_return (co_await _userRepository->Load())->Resources.ReadyToClaimLootBoxes; }

Task<bool> LiveOpsService::TryClaimLootBox(std::string lootBoxId) {
    const auto user = co_await _userRepository->Load();
    const auto found = std::ranges::find(user->Resources.ReadyToClaimLootBoxes, lootBoxId, &LootBox::ID);
    if (found == user->Resources.ReadyToClaimLootBoxes.end()) {
        LogError("Claim Failed: The User doesn't own any loot box with ID : {0}", lootBoxId);
        co_return false;
    }
    // Copied before the unboxing changes the list that the iterator points into; all the steps
    // below read the copy.
    const auto box = *found;
    const UserRepository::Claim claim(*_userRepository);
    user->Resources.TryUnboxLootBox(lootBoxId);

    CosmeticGifts gifts(GameDesignConfig().CosmeticConfig, *user);
    int coins = 0;  // for what the player owns already
    const auto giveItems = [&](const auto& items) {
        for (const auto item : items) coins += gifts.GiveItem(item);
    };
    const auto giveShards = [&](const auto& shards) {
        for (const auto& shard : shards) coins += gifts.GiveShards(shard.Item, shard.Amount);
    };
    // Whole items go before shards, so shards of an item that lies in the same box meet it as
    // owned already.
    giveItems(box.SkinRewards);
    giveItems(box.TopperRewards);
    giveItems(box.TrailRewards);
    giveItems(box.WheelRewards);
    giveShards(box.SkinShardRewards);
    giveShards(box.TopperShardRewards);
    giveShards(box.TrailShardRewards);
    giveShards(box.WheelShardRewards);

    auto currencies = box.CurrencyRewards;
    if (coins > 0) currencies.push_back({UserSoftCurrencies::Coin, coins});
    for (const auto& reward : currencies) {
        // The wallet takes unsigned amounts, so a negative one is raised to 0 instead of wrapping
        // round to a huge sum.
        co_await _userService->IncreaseResource(reward.Currency, static_cast<std::uint32_t>(std::max(reward.Amount, 0)), GameDomains::LootBox,
                                                GameResourceDomain::LootBox, {}, box.LootBoxType);
    }
    for (const auto vehicle : box.Vehicles) {
        co_await _userService->AddExclusiveCosmetic(vehicle);
        co_await _userService->EquipExclusiveCosmetic(vehicle);
    }
    co_await _userRepository->Save(user);
    co_return true;
}

// Only looks at the cycle and does not move it. It answers the entry as listed, also where
// GiveNextLootBoxRewardInCycle puts a guaranteed box in its place.
Task<LootBoxType> LiveOpsService::GetNextLootBoxRewardType() {
    const auto& cycle = GameDesignConfig().LootBoxConfig.LootBoxRewardCycle;
    co_return cycle[CyclePosition(*co_await _userRepository->Load(), cycle)];
}

Task<> LiveOpsService::GiveNextLootBoxRewardInCycle(bool ignoreNotify) {
    const auto user = co_await _userRepository->Load();
    const auto& config = GameDesignConfig().LootBoxConfig;
    const auto& cycle = config.LootBoxRewardCycle;
    const auto position = CyclePosition(*user, cycle);
    auto& progress = user->LiveOps;
    // In a cycle of 5, position 4 leads back to 0, and that return counts as one more repeat.
    progress.LootBoxCycleCounter = static_cast<int>((position + 1) % cycle.size());
    if (progress.LootBoxCycleCounter == 0) ++progress.LootBoxCycleRepeatTimes;
    // Every second pass swaps the epic box for the guaranteed one. The repeats are counted before
    // this test: an epic box in the last position sees 1 on the first pass and stays as it is,
    // then sees 2 and is swapped. Further forward it sees 0 on the first pass and is swapped at
    // once.
    const bool isGuaranteed = cycle[position] == LootBoxType::NewEpicBox && progress.LootBoxCycleRepeatTimes % 2 == 0;
    const auto type = isGuaranteed ? LootBoxType::GuaranteeEpicBox : cycle[position];
    const auto* design = config.GetLootBox(type);
    // GiveLootBox only logs this case. Here the counter has moved and TryClaimLostBox has taken
    // the stars, so an error must leave the claim for them to be taken back.
    if (!design) throw std::logic_error(Format("the cycle of lost boxes holds {0}, which has no design", type));
    co_await AddLootBox(user, *design, ignoreNotify);
}

Task<> LiveOpsService::TryClaimLostBox() {
    const auto user = co_await _userRepository->Load();
    const UserRepository::Claim claim(*_userRepository);
    // The stars are taken first; with too few of them neither the counter nor the cycle moves.
    if (!co_await _userService->TryDecreaseResource(UserSoftCurrencies::Star, LootBoxConfig::StarsForLostBox, GameDomains::LootBox, GameResourceDomain::LostBox)) co_return;
    ++user->LiveOps.LootBoxCounter;
    // Saves the user by way of AddLootBox, so there is no save of its own here.
    co_await GiveNextLootBoxRewardInCycle(false);
}

/// The first box explains itself.
Task<bool> LiveOpsService::CanShowLootBoxTutorial() { co_return false; }

}  // namespace Larkspur::Application
