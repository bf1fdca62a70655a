// The prize wheel.
#include "Application/Outside/AnalyticsService.h"
#include "Application/Rewards/CosmeticGifts.h"
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/AnalyticsConstants.h"
#include "Engine/Basics/Log.h"
#include "Engine/Math/Random.h"

namespace Larkspur::Application {

using namespace Core;
using namespace Engine;

namespace {

/// By weight; null when all weigh nothing.
const LuckyBrambleRewardItem* DrawSegment(const std::vector<LuckyBrambleRewardItem>& segments) {
    int sum = 0;
    for (const auto& segment : segments) sum += segment.Percentage;
    int draw = Random().Integer(sum);
    const auto found = std::ranges::find_if(segments, [&](const auto& segment) { return (draw -= segment.Percentage) < 0; });
    return found == segments.end() ? nullptr : &*found;
}

}  // namespace

Task<TimeSpan> LiveOpsService::GetTimeUntilNextSpin() {
    const auto user = co_await _userRepository->Load();
    co_return TimeSpan::FromHours(UserService::HoursOfWheelRest) - (_timeProvider->UtcNow() - user->LiveOps.LastLuckyBrambleUsageTime);
}

Task<> LiveOpsService::AwardLuckyBrambleReward() {
    const auto* segment = DrawSegment(GameDesignConfig().LuckyBrambleConfig.RewardItems);
    if (!segment) {
        LogError("No Lucky Bramble reward items configured");
        co_return;
    }
    LuckyBrambleAwardResult result{.Item = segment->Item};
    const auto user = co_await _userRepository->Load();
    {
        const Persistence::UserRepository::Claim claim(*_userRepository);
        if (!co_await _userService->CanUseLuckyBramble()) co_return;
        user->LiveOps.LastLuckyBrambleUsageTime = _timeProvider->UtcNow();
        ++user->LiveOps.LuckyBrambleUsageCount;

        const bool isGem = segment->RewardType == LuckyBrambleRewardType::Gem;
        if (isGem || segment->RewardType == LuckyBrambleRewardType::Coin) {
            const auto currency = isGem ? UserSoftCurrencies::Gem : UserSoftCurrencies::Coin;
            // The wheel reports under names of its own, so the wallet must not.
            co_await _userService->IncreaseResource(currency, static_cast<std::uint32_t>(segment->Amount), GameDomains::Debugger,
                                                    GameResourceDomain::LuckyBramble);
            _analyticsService->NewResourceEvent(AnalyticsResourceFlowType::Source, AnalyticsConstants::GetResourceCurrency(currency),
                                                static_cast<float>(segment->Amount), "lucky_wheel", AnalyticsConstants::GetLuckyWheelItemId(segment->Item));
        } else {
            const auto& catalogue = GameDesignConfig().CosmeticConfig;
            const auto rarity = segment->RewardType == LuckyBrambleRewardType::RareShard ? Shared::Rarity::Rare : Shared::Rarity::Common;
            int coins = segment->Amount * catalogue.GetShardWorth(rarity);  // when the player has everything of this rarity
            if (const auto cosmetic = MissingCosmetics(catalogue, *user).Draw({rarity})) {
                std::visit([&](auto item) {
                    coins = CosmeticGifts(catalogue, *user).GiveShards(item, segment->Amount);
                    result.AwardedItemType = item;
                }, *cosmetic);
            }
            co_await PayWorth(coins, GameDomains::LuckyBramble, GameResourceDomain::LuckyBramble);
        }
        co_await _userRepository->Save(user);
    }
    onLuckyBrambleAward.Raise(result);
}

}  // namespace Larkspur::Application
