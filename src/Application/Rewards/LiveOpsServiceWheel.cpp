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
    // The weights need not add up to 100, as the draw runs over their sum.
    int sum = 0;
    for (const auto& segment : segments) sum += segment.Percentage;
    int draw = Random().Integer(sum);
    // The draw is lowered by each weight in turn, and the segment that takes it below 0 wins. With
    // weights 50, 30 and 20, a draw of 65 leaves 15, then -15: the second segment. A segment
    // without weight cannot win.
    const auto found = std::ranges::find_if(segments, [&](const auto& segment) { return (draw -= segment.Percentage) < 0; });
    // Points into the list that was passed in, so that list must stay in place while the segment
    // is used.
    return found == segments.end() ? nullptr : &*found;
}

}  // namespace

Task<TimeSpan> LiveOpsService::GetTimeUntilNextSpin() {
    const auto user = co_await _userRepository->Load();
    co_return RestOfWait(user->LiveOps.LastLuckyBrambleUsageTime, TimeSpan::FromHours(UserService::HoursOfWheelRest), _timeProvider->UtcNow());
}

Task<> LiveOpsService::AwardLuckyBrambleReward() {
    // Drawn before it is known whether a spin is left. That costs nothing, as the player's data
    // changes only after the check below.
    const auto* segment = DrawSegment(GameDesignConfig().LuckyBrambleConfig.RewardItems);
    if (!segment) {
        LogError("No Lucky Bramble reward items configured");
        co_return;
    }
    LuckyBrambleAwardResult result{.Item = segment->Item};
    const auto user = co_await _userRepository->Load();
    {
        const Persistence::UserRepository::Claim claim(*_userRepository);
        // Must be asked before the time and the count are set, since they record this very spin.
        // When none is left, no event is raised.
        if (!co_await _userService->CanUseLuckyBramble()) co_return;
        user->LiveOps.LastLuckyBrambleUsageTime = _timeProvider->UtcNow();
        ++user->LiveOps.LuckyBrambleUsageCount;

        const auto& catalogue = GameDesignConfig().CosmeticConfig;
        if (const auto rarity = segment->ShardRarity()) {
            // Draws among the cosmetics of this rarity that the player still lacks. The result
            // keeps the item, so listeners learn which one the shards were for.
            result.AwardedItemType = MissingCosmetics(catalogue, *user).Draw({*rarity});
            co_await Give(segment->Gives(result.AwardedItemType, catalogue), GameDomains::LuckyBramble, GameResourceDomain::LuckyBramble);
        } else {
            // The wheel reports money under names of its own, so the wallet must not.
            const auto money = std::get<CurrencyReward>(segment->Gives({}, catalogue));
            co_await Give(money, NotReported, GameResourceDomain::LuckyBramble);
            _analyticsService->NewResourceEvent(AnalyticsResourceFlowType::Source, AnalyticsConstants::GetResourceCurrency(money.Currency),
                                                static_cast<float>(money.Amount), "lucky_wheel", AnalyticsConstants::GetLuckyWheelItemId(segment->Item));
        }
        co_await _userRepository->Save(user);
    }
    // Comes after the save and the end of the claim, so listeners hear only of a spin that is
    // complete.
    onLuckyBrambleAward.Raise(result);
}

}  // namespace Larkspur::Application
