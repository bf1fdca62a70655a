#pragma once
// Everything that the game gives away: loot boxes and the shards in them, the prize wheel, the ladder of films, the daily reward, the two
// reward routes with their depots, and the rewards of the weekly challenge.
#include "Application/Abstraction/AppService.h"
#include "Core/Infrastructures/Platform.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Basics/Event.h"
#include "Persistence/Repositories/PreferenceRepository.h"
#include "Persistence/Repositories/UserRepository.h"

namespace Larkspur::Application {

class AnalyticsService;
class CustomizeService;
class GameplayService;
class UserService;

class LiveOpsService : public AppService {
public:
    Engine::Event<const Core::LootBox&> onLootBoxGiven;
    Engine::Event<const Core::LuckyBrambleAwardResult&> onLuckyBrambleAward;
    Engine::Event<int /*step*/> onLadderAward;

    /// Gives anything, within the caller's claim. What the player owns already pays its worth. Domains are for the reports, as in the wallet.
    Engine::Task<> Give(Core::Reward reward, Core::GameDomains gameDomain, Core::GameResourceDomain resourceDomain, std::optional<Core::ShopItems> shopItem = {});

    // Loot boxes: given first, then claimed
    Engine::Task<> GiveLootBox(Core::LootBoxType lootBoxType, bool ignoreNotify);
    Engine::Task<std::vector<Core::LootBox>> GetLootBoxesReadyToClaim();
    /// Gives what is in it. False when there is no such box.
    Engine::Task<bool> TryClaimLootBox(std::string lootBoxId);
    /// Sells the next box of the cycle for stars, if there are enough.
    Engine::Task<> TryClaimLostBox();
    Engine::Task<Core::LootBoxType> GetNextLootBoxRewardType();
    Engine::Task<bool> CanShowLootBoxTutorial();

    // What the player has already of a reward
    template <class TItem>
    Engine::Task<int> GetUserShardAmount(TItem item) { co_return (co_await _userRepository->Load())->Shards.GetCosmeticShardsAmount(item); }
    Engine::Task<std::uint32_t> GetUserResourceAmount(Core::UserSoftCurrencies softCurrencies);
    // Of the item with this id ("Toppers_12")
    Engine::Task<int> GetUserShardAmountById(std::string shardId);
    Engine::Task<> IncreaseShardById(std::string shardId, int amount);
    Core::CosmeticConfig::Sprite GetSkinIcon(Shared::Rarity rarity, Shared::SkinItems awardedSkin) const {
        return GameDesignConfig().CosmeticConfig.GetIcon(rarity, awardedSkin);
    }

    // The prize wheel
    /// One spin, if one is left: see UserService::CanUseLuckyBramble.
    Engine::Task<> AwardLuckyBrambleReward();
    Engine::Task<Engine::TimeSpan> GetTimeUntilNextSpin();

    // The ladder
    /// With what each step gives this player.
    Engine::Task<std::vector<Core::LadderRewardItem>> GetLadderRewardItems();
    /// The next step; the number of steps when all are done.
    Engine::Task<int> GetAvailableLadderIndex();
    Engine::Task<> AwardLadderReward();
    Engine::Task<Engine::TimeSpan> GetTimeUntilNextLadder();

    // The daily reward
    struct DailyRewardStatus {
        std::vector<Core::DailyReward> Rewards;
        int CurrentDay = 0;  // 1 to 7; 0 while nothing can be claimed
        bool CanClaim = false;
        Engine::DateTime Time;  // of this answer
    };
    DailyRewardStatus GetDailyRewardData();
    /// What was due then, however late the player takes it.
    Engine::Task<bool> ClaimDailyReward(Engine::DateTime offerTime);

    // The reward routes
    std::vector<Core::RouteReward> FetchFreeRouteRewards(const Core::UserData& userData) const;
    std::vector<Core::RouteReward> FetchVipRouteRewards(const Core::UserData& userData) const;
    std::vector<Core::RouteReward> FetchRouteDepotRewards(const Core::UserData& userData) const;
    bool CanClaimRouteDepot(int routeRewardIndex, int gameLevel) const;
    Engine::Task<bool> TryClaimFreeRouteReward(int routeRewardIndex);
    Engine::Task<bool> TryClaimVipRouteReward(int routeRewardIndex);
    Engine::Task<bool> TryClaimDepotRouteReward(int routeRewardIndex);

    // The slot machine
    /// Of each slot one prize that the player can use: boosters that the next level allows, and shards for which a skin is left.
    Engine::Task<std::vector<Core::SlotItemConfig>> DrawSlotMachinePrizes(std::vector<Core::SlotItemConfig> slots, int nextLevel);
    /// Answers the skin that shards were given for; none when all of that rarity are owned.
    Engine::Task<std::optional<Shared::SkinItems>> GiveSlotMachinePrize(Core::SlotMachineRewardType prize, int amount);

    // The weekly challenge
    /// What this place brings, once in the week that ends then. Whoever climbs further gets the difference.
    Engine::Task<> PayEndlessPlace(int position, Engine::DateTime weekEnd);
    /// Pays this week's place, and answers all that was paid since the last time. 0 for a player who has none.
    Engine::Task<std::vector<Core::EndlessReward>> TryClaimEndlessRewards(int position);

    // The trial vehicle
    Shared::VehicleCosmeticData GetTrialVehicleCosmetics() const;
    bool IsTrialVehicleAvailable() const;
    bool HasUnlockedTrial() const;
    void RecordTrialUsage();

    /// Brings moments that lie ahead, since the clock once was wrong, back to now: nothing may stay locked for longer than its wait.
    Engine::Task<> CorrectTimes();
    /// The offer of the day.
    Engine::Task<Core::ShopItems> GetAvailablePopupOffer();
    /// The player has been told of a new version.
    bool SoftUpdateNotified = false;

protected:
    void OnInitialize() override;

private:
    /// Pays for what the player owned already.
    Engine::Task<> PayWorth(int coins, Core::GameDomains gameDomain, Core::GameResourceDomain resourceDomain);
    std::vector<Core::RouteReward> FetchRoute(Core::VipRewardType route, const Core::UserData& userData) const;
    Engine::Task<bool> TryClaimRouteReward(Core::VipRewardType route, int routeRewardIndex);
    Engine::Task<bool> CanUse(Core::SlotMachineRewardType prize, int nextLevel);
    /// Tells of a box once it is certain: an error can still take it back until the claim that it was given in has ended.
    Engine::Task<> NotifyLootBoxGiven(std::string lootBoxId);
    Engine::Task<> AddLootBox(std::shared_ptr<Core::UserData> user, const Core::LootBoxDesign& design, bool ignoreNotify);
    Engine::Task<> GiveNextLootBoxRewardInCycle(bool ignoreNotify);

    Persistence::UserRepository* _userRepository = nullptr;
    Persistence::DailyRewardRepository* _dailyRewardRepository = nullptr;
    Persistence::TrialVehicleRepository* _trialVehicleRepository = nullptr;
    AnalyticsService* _analyticsService = nullptr;
    CustomizeService* _customizeService = nullptr;
    GameplayService* _gameplayService = nullptr;
    UserService* _userService = nullptr;
    Core::ITimeProvider* _timeProvider = nullptr;
};

}  // namespace Larkspur::Application
