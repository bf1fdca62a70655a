// Works out what a usual player earns on the way through the campaign and when he can buy better car parts, and writes the result into
// docs/economy.md. With --check it only compares: that is a test, so the page always tells of the tables as they are.
#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <functional>
#include <iostream>

#include "Engine/Assets/Files.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"

using namespace Larkspur;
using namespace Larkspur::Core;
using Engine::Format;

namespace {

// The usual player. Each number is a guess until play has been watched; docs/economy.md names them.
constexpr double deliveriesADay = 8;
constexpr double cleanShare = 0.5;                         // of the deliveries that lose no parcel
constexpr double lossesADelivery = 0.4, lossProgress = 0.6;
constexpr double starsADelivery = 2.2;
constexpr double roadCoins = 9;
constexpr double jumps = 3, airtime = 1.3, perfectLandings = 1;
constexpr double flipsInTheEnd = 2;                        // none at first: the van has to be fast for them
constexpr double slotMachineShare = 0.5;                   // of the deliveries after which he watches the film for it
constexpr double wheelSpinsADay = 3, laddersADay = 1, freeBoxesADay = 1;

struct Purse {
    double coins = 0, gems = 0;
    Purse& operator+=(Purse other) {
        coins += other.coins;
        gems += other.gems;
        return *this;
    }
    friend Purse operator*(double times, Purse purse) { return {times * purse.coins, times * purse.gems}; }
};

Purse Money(UserSoftCurrencies currency, double amount) {
    if (currency == UserSoftCurrencies::Coin) return {amount, 0};
    if (currency == UserSoftCurrencies::Gem) return {0, amount};
    return {};
}

/// What a weighted draw gives on average.
template <class TList, class TWeight, class TValue>
Purse Average(const TList& list, TWeight weight, TValue value) {
    double sum = 0;
    Purse average;
    for (const auto& entry : list) sum += std::invoke(weight, entry);
    for (const auto& entry : list) average += std::invoke(weight, entry) / sum * value(entry);
    return average;
}

Purse AverageOfRoll(const std::vector<LootBoxRollItemRef>& items) {
    return Average(items, &LootBoxRollItemRef::Weight, [](const LootBoxRollItemRef& item) {
        if (const auto* currency = std::get_if<CurrencyLootBoxRollItem>(&item.RollItem)) return Money(currency->Currency, currency->Amount);
        if (const auto* multi = std::get_if<MultiRollItem>(&item.RollItem)) return AverageOfRoll(multi->SubRolls);
        return Purse();
    });
}

class Economy {
public:
    explicit Economy(GameDesignConfig design) : _design(design) {}

    std::string Table() {
        std::string table =
            "| Level | Delivery | Stunts, road | Lost runs | Boxes, films, days | Coins | Gems | Bought | Parts |\n"
            "|---|---|---|---|---|---|---|---|---|\n";
        _purse = {50, 3};
        for (const auto& chapter : _design.LevelConfig.Chapters) {
            for (const auto& level : chapter.Levels) table += Row(level);
        }
        return table + Format("\nAll parts together cost {0:N0} coins; the campaign pays {1:N0}.\n", PriceOfAllParts(), std::lround(_earnedCoins));
    }

private:
    std::string Row(const LevelData& level) {
        const auto& loop = _design.CoreLoopConfig;
        const int index = level.LevelIndex;
        const double reward = level.CoinReward();
        const double delivery = reward * (1 + cleanShare * loop.CleanDeliveryBonusPercent / 100);
        const double lost = lossesADelivery * lossProgress * loop.LoseDistanceRewardShare * reward;
        const auto extras = Extras(level);
        const double runs = 1 + lossesADelivery;
        const double driving = runs * (StuntCoins(index) + roadCoins);

        const Purse sum{delivery + driving + lost + extras.coins, extras.gems};
        _purse += sum;
        _earnedCoins += sum.coins;
        if (index == 0) ++_parts[0];  // the first delivery gives an engine
        const int bought = BuyParts();
        const auto whole = [](double number) { return std::lround(number); };
        return Format("| {0} | {1} | {2} | {3} | {4} | **{5}** | {6} | {7} | {8} |\n", level.LevelNumber(), whole(delivery), whole(driving), whole(lost),
                      whole(extras.coins), whole(sum.coins), whole(_purse.gems), bought == 0 ? "" : std::to_string(bought), PartsText());
    }

    double StuntCoins(int index) const {
        const auto& loop = _design.CoreLoopConfig;
        const double flips = flipsInTheEnd * index / (_design.LevelConfig.LevelsCount() - 1);
        return jumps * airtime * loop.AirtimeCoinsPerSecond + perfectLandings * loop.PerfectLandingCoins + flips * (loop.BackFlipCoins + loop.BigAirBonusCoins);
    }

    Purse BoxMoney(LootBoxType type) const {
        Purse sum;
        for (const auto& roll : _design.LootBoxConfig.GetLootBox(type)->Rolls) sum += AverageOfRoll(roll.Roll->Items);
        return sum;
    }

    /// What comes beside the driving, spread over the deliveries.
    Purse Extras(const LevelData& level) {
        const int index = level.LevelIndex;
        Purse sum;
        if (index == 0) sum += BoxMoney(LootBoxType::TutorialBox);

        const auto& cycle = _design.LootBoxConfig.LootBoxRewardCycle;
        for (_stars += starsADelivery; _stars >= 3; _stars -= 3) sum += BoxMoney(cycle[_starBoxes++ % cycle.size()]);
        if (level.HasReward) sum += BoxMoney(LootBoxType::NewCommonBox);
        if (_design.LevelConfig.IsLastLevelInChapter(index)) {
            sum += BoxMoney(LootBoxType::GoldBox);
            sum += {0, static_cast<double>(_design.LevelConfig.ChapterReward)};
        }
        if (const auto& route = _design.RouteRewardConfig.FreeRoute; index < static_cast<int>(route.size())) {
            const auto& step = route[index];
            if (step.rewardType == RouteRewardType::Currency) sum += Money(step.currencyReward.Currency, step.currencyReward.Amount);
            if (step.rewardType == RouteRewardType::LootBox) sum += BoxMoney(step.lootBoxReward);
        }

        sum += slotMachineShare * SlotMachine(index);
        const auto wheel = Average(_design.LuckyBrambleConfig.RewardItems, &LuckyBrambleRewardItem::Percentage, [](const LuckyBrambleRewardItem& item) {
            if (item.RewardType == LuckyBrambleRewardType::Coin) return Purse{static_cast<double>(item.Amount), 0};
            if (item.RewardType == LuckyBrambleRewardType::Gem) return Purse{0, static_cast<double>(item.Amount)};
            return Purse();
        });
        Purse day = wheelSpinsADay * wheel;
        day += freeBoxesADay * BoxMoney(LootBoxType::FreeBox);
        for (const auto& step : _design.LadderConfig.RewardItems) {
            if (step.RewardType == LadderRewardType::Coin) day += laddersADay * Purse{step.Amount + 3.0 * index, 0};
            if (step.RewardType == LadderRewardType::Gem) day += laddersADay * Purse{0, static_cast<double>(step.Amount)};
            if (step.RewardType == LadderRewardType::FreeBox) day += laddersADay * BoxMoney(LootBoxType::NewFreeBox);
        }
        for (const auto& reward : _design.DailyRewardConfig.DailyRewards) {
            for (const auto& currency : reward.CurrencyRewards) day += 1.0 / 7 * Money(currency.Currency, currency.Amount);
            for (const auto box : reward.LootBoxRewards) day += 1.0 / 7 * BoxMoney(box);
        }
        if (index >= _design.CoreLoopConfig.DailyRewardMinGameLevel) sum += 1 / deliveriesADay * day;
        return sum;
    }

    Purse SlotMachine(int index) const {
        const auto known = std::ranges::count_if(_design.BoosterConfig.BoosterDesigns, [&](const auto& booster) { return booster.UnlockLevel <= index; });
        const auto& slots = _design.SlotMachineRewardConfig.Items[std::max<std::ptrdiff_t>(known, 1) - 1].Items;
        return Average(slots, &SlotItemConfig::Weight, [](const SlotItemConfig& slot) {
            return slot.SlotMachineRewardType.front() == SlotMachineRewardType::Coin ? Purse{static_cast<double>(slot.RewardAmount), 0} : Purse();
        });
    }

    /// Takes the free part of each round, and buys the weakest part as soon as the coins are there.
    int BuyParts() {
        int bought = 0;
        for (;;) {
            auto& weakest = *std::ranges::min_element(_parts);
            if (weakest == _design.UpgradeConfig.CarUpgradeLevelCount()) return bought;
            if (weakest > _freeRounds) {
                _freeRounds = weakest;
            } else {
                const int price = _design.UpgradeConfig.GetCarNextLevelUpgradeData(weakest).CoinCost;
                if (_purse.coins < price) return bought;
                _purse.coins -= price;
                ++bought;
            }
            ++weakest;
        }
    }

    std::string PartsText() const {
        auto parts = _parts;
        std::ranges::sort(parts, std::greater());
        return Format("{0} {1} {2} {3}", parts[0], parts[1], parts[2], parts[3]);
    }

    int PriceOfAllParts() const {
        int sum = 0;
        for (const auto& step : _design.UpgradeConfig.CarUpgradeDatas) sum += step.CoinCost;
        return 4 * sum;
    }

    GameDesignConfig _design;
    Purse _purse;
    double _earnedCoins = 0, _stars = 0;
    std::size_t _starBoxes = 0;
    std::array<int, 4> _parts{1, 1, 1, 1};
    int _freeRounds = 0;  // whose free part has been taken
};

}  // namespace

int main(int argumentCount, char** arguments) {
    try {
        const auto page = Engine::AssetFolder().parent_path() / "docs/economy.md";
        const auto text = Engine::ReadFile(page);
        const std::string start = "| Level |", end = "\n<!-- end of the table -->";
        const auto from = text.find(start), to = text.find(end);
        if (from == std::string::npos || to == std::string::npos) throw std::runtime_error("docs/economy.md has lost its table");

        const Engine::Asset<Presentation::GameDesign::GameDesignStartupConfig> design("design");
        const auto renewed = text.substr(0, from) + Economy(design->Run()).Table() + text.substr(to);
        if (renewed == text) return 0;
        if (argumentCount > 1 && arguments[1] == std::string("--check")) {
            throw std::runtime_error("docs/economy.md tells of older design tables; the program economy renews it");
        }
        std::ofstream(page, std::ios::binary) << renewed;
        std::cout << "docs/economy.md is renewed\n";
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
