#pragma once
// The player: his wallet, through which every price and every reward goes, his boosters, his name and records, and what he owns once and
// for all.
#include "Application/Abstraction/AppService.h"
#include "Application/Shop/GemsForCoins.h"
#include "Core/Infrastructures/Leaderboard.h"
#include "Core/ValueObjects/ShopProduct.h"
#include "Engine/Basics/Event.h"
#include "Persistence/Repositories/PreferenceRepository.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Persistence/Repositories/UserStatisticsRepository.h"

namespace Larkspur::Application {

class AnalyticsService;

class UserService : public AppService {
public:
    /// The new balance, after every change that goes through the wallet.
    Engine::Event<Core::UserSoftCurrencies, std::uint32_t> onSoftCurrencyChange;

    /// The save itself, not a copy.
    Engine::Task<std::shared_ptr<Core::UserData>> FetchUserData();

    // The wallet. Domains say where a change happens, and for what; they only matter to the reports. A price and what it buys belong into
    // one UserRepository::Claim.
    Engine::Task<> IncreaseResource(Core::UserSoftCurrencies softCurrencyType, std::uint32_t amount, Core::GameDomains gameDomain,
                                    Core::GameResourceDomain resourceDomain, std::optional<Core::ShopItems> shopItem = {},
                                    std::optional<Core::LootBoxType> lootBoxType = {});
    /// False, and nothing changes, when the balance does not suffice.
    Engine::Task<bool> TryDecreaseResource(Core::UserSoftCurrencies softCurrencyType, std::uint32_t amount, Core::GameDomains gameDomain,
                                           Core::GameResourceDomain resourceDomain, std::optional<Core::ShopItems> shopItem = {});

    // Reports of what changes without the wallet
    void NewIncreaseResourceAnalytics(Core::UserSoftCurrencies softCurrencyType, std::uint32_t amount, Core::GameDomains gameDomain,
                                      Core::GameResourceDomain resourceDomain, std::optional<Core::LootBoxType> lootBoxType = {},
                                      std::optional<Core::ShopItems> shopItem = {});
    /// Of boosters that were given; no report for none.
    void RecordBoosterGrantAnalytics(Shared::BoosterType boosterType, std::uint32_t amount, Core::GameDomains gameDomain,
                                     Core::GameResourceDomain resourceDomain, std::optional<Core::ShopItems> shopItem = {});

    // Boosters for a run. Each answers whether they were given.
    Engine::Task<bool> TryPurchaseBoosterByCoin(Shared::BoosterType boosterType, Shared::RunType runType);
    Engine::Task<GemsForCoins> CanPurchaseBoosterUsingGems(Shared::BoosterType boosterType);
    Engine::Task<bool> TryPurchaseBoosterByGem(Shared::BoosterType boosterType, Shared::RunType runType, int gemAmount);
    Engine::Task<bool> TrySaveBoosterByGem(std::vector<Shared::BoosterType> boosters, Shared::RunType runType);
    Engine::Task<bool> TrySaveBoostersByWatchAds(std::vector<Shared::BoosterType> boosters, Shared::RunType runType);

    // Who the player is
    /// Remembers when the game was opened for the first time.
    Engine::Task<> SetFirstOpenTime();
    Engine::Task<Core::UserStatistics> GetUserStatistics();
    /// True when the save was replaced.
    Engine::Task<bool> TryRecoverProgressFromCloud();
    Engine::Task<std::string> GetPlayerCountryIsoCode();
    /// None when he is not on the board.
    Engine::Task<std::optional<Core::LeaderboardUserData>> GetLeaderboardPlayerData(Core::Leaderboards leaderboard);
    std::string GetGamehostServicePlayerId() const;
    bool IsInternetRequired() const { return GameDesignConfig().AbTestConfig.IsInternetRequired; }

    // His records in the weekly challenge
    Core::EndlessProgressData FetchEndlessProgressData() const;
    /// Of one challenge; a new record when he has none in it.
    Core::EndlessProgressData FetchEndlessProgressData(Engine::DateTime endChallengeTime) const;
    void InformFinishEndless(int travelledDistance, float endChallengeTime, bool isPlayerQuit);
    void SetEndlessRecord(int position, int travelledDistance, Engine::DateTime endChallengeTime);
    /// Where he saw himself on the board last, in this challenge; 0 when he has not yet.
    int GetShownEndlessPosition(Engine::DateTime endChallengeTime) const;
    void SetShownEndlessPosition(int position, Engine::DateTime endChallengeTime);

    // What is given only once
    Engine::Task<> GiveDepot(int depotIndex);
    Engine::Task<> GiveVipPass();
    Engine::Task<> AddExclusiveCosmetic(Shared::ExclusiveGarageVehicles exclusiveCosmetic);
    Engine::Task<> EquipExclusiveCosmetic(Shared::ExclusiveGarageVehicles exclusiveCosmetic);

    // What waits for him
    /// The box that waits on the map before this level.
    Engine::Task<> GiveLevelLootBox(Core::LootBoxType lootBoxType, int levelIndex);
    static constexpr int HoursOfWheelRest = 3;  // after the last spin
    Engine::Task<bool> CanUseLuckyBramble();
    Engine::Task<Core::LadderData> GetLadderData();

protected:
    void OnInitialize() override;

private:
    void GiveBoosters(const std::vector<Shared::BoosterType>& boosters, Shared::RunType runType);
    Engine::Task<> IncreaseResourcesUserStatistics(Core::UserSoftCurrencies softCurrencyType, std::uint32_t amount, std::uint32_t balance);
    Engine::Task<> TrySetStatisticsUsername();
    Engine::Task<> IncreasePlaytime(float totalPlayedTime);
    static bool CheckIsNewChallengeStartedOrCheat(Engine::DateTime lastEndChallengeTime, Engine::DateTime currentEndChallengeTime);

    Persistence::UserRepository* _userRepository = nullptr;
    Persistence::UserStatisticsRepository* _userStatisticsRepository = nullptr;
    Persistence::EndlessRepository* _endlessRepository = nullptr;
    AnalyticsService* _analyticsService = nullptr;
};

}  // namespace Larkspur::Application
