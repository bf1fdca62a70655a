/*
 * Runs gains and spendings of soft currencies through the started services and compares what they
 * leave behind: the balance in the user data, the stored save, the statistics, the analytics lines
 * and the change events. Wallet fills the purse with 50 coins and 5 gems before it subscribes, so
 * told holds just what a test itself sets off. Gain and Spend wait for the service's task to end,
 * whereas the claim test keeps the tasks in hand to see how two purchases overlap.
 */
#include "Application/Shop/UserService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using enum UserSoftCurrencies;
using Events = std::vector<std::string>;

struct Wallet : GameServices {
    Wallet() {
        Start();
        auto& resources = User().Resources;
        resources.Coins = 50;
        resources.Gems = 5;
        Get<UserService>().onSoftCurrencyChange.Subscribe(*this, [this](UserSoftCurrencies currency, std::uint32_t balance) {
            told.push_back(Format("{0} {1}", currency, balance));
        });
    }
    // The event belongs to the service in the base class, which outlives this part of the object,
    // so the subscription has to go before told does.
    ~Wallet() { Get<UserService>().onSoftCurrencyChange.UnsubscribeAll(this); }

    void Gain(UserSoftCurrencies currency, std::uint32_t amount, GameDomains domain = GameDomains::CampaignGame,
              GameResourceDomain source = GameResourceDomain::LevelEnd, std::optional<ShopItems> item = {}) {
        Await(Get<UserService>().IncreaseResource(currency, amount, domain, source, item));
    }
    bool Spend(UserSoftCurrencies currency, std::uint32_t amount) {
        return Await(Get<UserService>().TryDecreaseResource(currency, amount, GameDomains::Shop, GameResourceDomain::Shop, ShopItems::NewCommonBox));
    }
    UserStatistics Statistics() { return Await(Get<UserService>().GetUserStatistics()); }

    Events told;
};

TEST(Wallet, TellsAndReportsEveryGain) {
    Wallet wallet;
    wallet.Gain(Coin, 120);
    EXPECT_EQ(wallet.User().Resources.Coins, 170);
    // The save is already written when the awaited gain returns: 50 + 120 = 170 in memory and in
    // the file alike.
    EXPECT_EQ(ReadStored<UserData>(wallet.files.texts.at("WXUserData"), "save").Resources.Coins, 170);
    EXPECT_EQ(wallet.analytics.Take(), Events{"Source coin 120 game level_end"});
    EXPECT_EQ(wallet.Statistics().TotalCoinCount, 120);
    // The total counts what was gained, 120, while the balance includes the 50 coins that were
    // there before.
    EXPECT_EQ(wallet.Statistics().BalancedCoinCount, 170);

    wallet.Gain(Gem, 2, GameDomains::Shop, GameResourceDomain::Shop, ShopItems::StarterPackModal1);
    EXPECT_EQ(wallet.analytics.Take(), Events{"Source gem 2 shop StarterPackModal1"});
    EXPECT_EQ(wallet.Statistics().TotalGemCount, 2);

    wallet.Gain(Star, 3);                         // no report for stars,
    wallet.Gain(Coin, 1, GameDomains::Debugger);  // none for what was given by hand,
    wallet.Gain(Coin, 0);                         // and nothing at all for nothing
    EXPECT_EQ(wallet.analytics.Take(), Events{});
    EXPECT_EQ(wallet.told, (Events{"Coin 170", "Gem 7", "Star 3", "Coin 171"}));
}

TEST(Wallet, SpendsOnlyWhatThereIs) {
    Wallet wallet;
    EXPECT_FALSE(wallet.Spend(Gem, 6));
    EXPECT_EQ(wallet.User().Resources.Gems, 5);
    EXPECT_EQ(wallet.analytics.Take(), Events{});
    EXPECT_TRUE(wallet.Spend(Gem, 5));
    EXPECT_EQ(wallet.User().Resources.Gems, 0);
    EXPECT_EQ(wallet.analytics.Take(), Events{"Sink gem 5 shop NewCommonBox"});
    EXPECT_EQ(wallet.told, Events{"Gem 0"});
}

/// Price and goods in one claim: nobody comes between, and an error gives both back.
TEST(Wallet, WorksWithinAClaim) {
    Wallet wallet;
    auto& users = wallet.GetRepository<Persistence::UserRepository>();
    const auto buy = [](UserService& player, Persistence::UserRepository& users, bool isBroken) -> Task<bool> {
        // The claim lives in the coroutine's frame, so it spans both service calls and ends on
        // return as well as on an exception.
        const Persistence::UserRepository::Claim claim(users);
        if (!co_await player.TryDecreaseResource(Gem, 3, GameDomains::Shop, GameResourceDomain::Shop, ShopItems::CoinPack1)) co_return false;
        if (isBroken) throw std::runtime_error("the goods are gone");
        co_await player.IncreaseResource(Coin, 100, GameDomains::Shop, GameResourceDomain::Shop, ShopItems::CoinPack1);
        co_return true;
    };
    auto& player = wallet.Get<UserService>();
    EXPECT_THROW(buy(player, users, true).GetResult(), std::runtime_error);
    // The 3 gems were taken before the throw, so 5 here means that the claim has put them back.
    EXPECT_EQ(wallet.User().Resources.Gems, 5);

    const int writes = wallet.files.writes;
    // The first purchase leaves 5 - 3 = 2 gems, too few for the second, which must therefore see
    // the result of the first and be refused.
    const auto first = buy(player, users, false), second = buy(player, users, false);  // two taps in one frame
    EXPECT_TRUE(first.IsDone() && first.GetResult());
    EXPECT_TRUE(second.IsDone() && !second.GetResult());
    EXPECT_EQ(wallet.User().Resources.Gems, 2);
    EXPECT_EQ(wallet.User().Resources.Coins, 150);
    EXPECT_EQ(wallet.files.writes, writes + 2);  // of the save, and of the statistics
}

TEST(Wallet, LosesNoGainWhoseReportHasNoName) {
    Wallet wallet;
    // Without an item the report cannot name a product, yet the balance and the event must come
    // through: 50 + 10 = 60.
    wallet.Gain(Coin, 10, GameDomains::Shop, GameResourceDomain::Shop);  // nobody said which product
    EXPECT_EQ(wallet.User().Resources.Coins, 60);
    EXPECT_EQ(wallet.told, Events{"Coin 60"});
}

}  // namespace
}  // namespace Larkspur::Application
