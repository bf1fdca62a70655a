// What waits for the player: the box on the map, the prize wheel and the ladder.
#include <algorithm>

#include "Application/Locators/AppServiceLocator.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Application/Wardrobe/CustomizeService.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

Task<> UserService::GiveLevelLootBox(LootBoxType lootBoxType, int levelIndex) {
    const auto user = co_await _userRepository->Load();
    // A level's index leaves the ready list once its box is given, so asking again for the same
    // level ends here.
    if (std::ranges::count(user->Progress.ReadyLevelLootBoxes(), levelIndex) == 0) co_return;
    const Persistence::UserRepository::Claim claim(*_userRepository);
    // The size of the list is how success is told: GiveLootBox must add to this same user object,
    // or the box would look as if it had not been made.
    const auto boxes = user->Resources.ReadyToClaimLootBoxes.size();
    co_await Services().Get<LiveOpsService>()->GiveLootBox(lootBoxType, false);
    if (user->Resources.ReadyToClaimLootBoxes.size() == boxes) co_return;  // it could not be made and goes on waiting
    user->Progress.TakeLevelLootBox(levelIndex);
    co_await _userRepository->Save(user);
}

Task<bool> UserService::CanUseLuckyBramble() {
    constexpr int spins = 3;
    const auto user = co_await _userRepository->Load();
    auto& wheel = user->LiveOps;
    const auto rest = Infrastructures().Get<ITimeProvider>()->UtcNow() - wheel.LastLuckyBrambleUsageTime;
    // The rest counts from the last spin, not from the last of the three. After a single spin and
    // a full rest the player has three again. A count of zero needs no reset and so no save.
    if (wheel.LuckyBrambleUsageCount != 0 && rest.TotalHours() >= HoursOfWheelRest) {
        wheel.LuckyBrambleUsageCount = 0;
        co_await _userRepository->Save(user);
    }
    co_return wheel.LuckyBrambleUsageCount < spins;
}

Task<LadderData> UserService::GetLadderData() {
    const auto user = co_await _userRepository->Load();
    auto& ladder = user->LiveOps.LadderData;
    auto& wardrobe = *Services().Get<CustomizeService>();
    const auto now = Infrastructures().Get<ITimeProvider>()->UtcNow();
    const bool isNew = (now - ladder.LadderUsageTime).TotalHours() > GameDesignConfig().LadderConfig.CoolDownTime;
    // Both fields are saved further down: a new ladder enters the next branch and cannot leave it
    // early.
    if (isNew) {
        ladder.LadderRewardIndex = 0;
        ladder.LadderUsageTime = now;
    }
    // The item may have been finished by other shards since.
    if (isNew || !wardrobe.IsMissing(*user, ladder.FourthRewardId.value_or(""))) {
        const auto id = co_await wardrobe.FindRandomUnownedIdByRarity(Shared::Rarity::Epic);
        // The search gave the reward that is already stored, so nothing has changed and the save
        // is skipped.
        if (!isNew && id == ladder.FourthRewardId) co_return ladder;  // everything is there
        ladder.FourthRewardId = id;
        co_await _userRepository->Save(user);
    }
    co_return ladder;
}

}  // namespace Larkspur::Application
