// Everything that takes a price: pressed twice in one frame, and cut off after every single write of the save. The player always has the
// price or the goods, never neither, never both.
#include "Application/Run/GameplayService.h"
#include "InterfaceAdapter/Rewards/LiveOpsController.h"
#include "InterfaceAdapter/Shop/ShopController.h"
#include "InterfaceAdapter/Shop/UpgradeController.h"
#include "InterfaceAdapter/Shop/UserController.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

using namespace Core;
using namespace Engine;
using enum UserSoftCurrencies;
using Shared::BoosterType;

struct Purchase {
    std::string name;
    std::map<UserSoftCurrencies, int> price;  // none: a film, a voucher, or what the player was given
    std::function<void()> press;
    std::function<void(UserData&)> prepare;
};

class Purchases : public testing::Test {
protected:
    Purchases() {
        game.Start();
        game.files.onWrite = [this](const std::string& fileName, const std::string& text) {
            if (fileName == Persistence::UserRepository::FileName) _written.push_back(Comparable(ReadStored<UserData>(text, fileName)));
        };
        Randomness() = Random(7);  // or the ladder may promise an item that a purchase brings, and draw another one after it
        game.Fetch<HomeViewModel>();  // draws what there is to draw for a new player
        newPlayer = game.User();
    }

    template <class TController, class TPress>
    void Add(std::string name, std::map<UserSoftCurrencies, int> price, TPress press, std::function<void(UserData&)> prepare = {}) {
        table.push_back({std::move(name), std::move(price), [this, press] { _tasks.push_back(Run(press(game.Controller<TController>()))); }, std::move(prepare)});
    }

    struct Belongings {
        UserData save;
        std::map<BoosterType, int> boosters;  // which no save holds
        bool operator==(const Belongings&) const = default;
    };

    /// What so many presses in one frame leave.
    Belongings Press(const Purchase& purchase, int presses) {
        auto& user = game.User();
        auto& boosters = game.Get<Application::GameplayService>();
        user = newPlayer;
        boosters.ClearBoosters();
        for (const auto currency : {Coin, Gem, Star}) user.Resources.TryDecreaseResource(currency, user.Resources.GetResourceAmount(currency));
        for (const auto& [currency, amount] : purchase.price) user.Resources.IncreaseResource(currency, static_cast<std::uint32_t>(amount));
        if (purchase.prepare) purchase.prepare(user);
        before = Comparable(user);
        _written.clear();
        Randomness() = Random(7);
        for (int press = 0; press < presses; ++press) purchase.press();
        for (const auto& task : std::exchange(_tasks, {})) game.Await(task);
        game.loop.Run(0.6f);  // until the next one may be made
        return {Comparable(user), boosters.GetBoosterAmounts()};
    }

    /// Boxes are named anew at every start, and the time of a save is its own.
    static UserData Comparable(UserData user) {
        user.LastSaveTime = {};
        for (auto& box : user.Resources.ReadyToClaimLootBoxes) box.ID.clear();
        return user;
    }

    GameAdapters game;
    std::vector<Purchase> table;
    UserData newPlayer, before;
    std::vector<UserData> _written;

private:
    template <class T>
    static Task<> Run(Task<T> task) { co_await task; }

    std::vector<Task<>> _tasks;
};

TEST_F(Purchases, TakeThePriceAndGiveTheGoodsTogetherAndOnce) {
    const auto& design = game.design;
    const auto part = CarFeature::Engine;
    const int partPrice = design.upgradeConfig.GetCarNextLevelUpgradeData(1).CoinCost;
    Add<UpgradeController>("a part", {{Coin, partPrice}}, [&](auto& upgrades) { return upgrades.UpgradeCarPartToNextLevelIfPossible(part); });
    Add<UpgradeController>("a part for gems", {{Coin, partPrice - 20}, {Gem, 1}}, [&](auto& upgrades) { return upgrades.UpgradeCarPartToNextLevelWithGemAsync(part, 1); });
    Add<UpgradeController>("a part for a film", {}, [&](auto& upgrades) { return upgrades.UpgradeCarPartToNextLevel(game.User().Upgrades.GetCurrentFreeUpgrade().Feature); });
    for (const auto& booster : design.boosterConfig.BoosterDesigns) {
        const auto type = booster.BoosterType;
        Add<UserController>(EnumName(type), {{Coin, booster.CoinPrice}}, [=](auto& user) { return user.TryPurchaseBoosterByCoin(type, Shared::RunType::Normal); });
    }
    Add<UserController>("a booster for gems", {{Gem, 3}}, [&](auto& user) { return user.TryPurchaseBoosterByGem(BoosterType::TurboBoost, Shared::RunType::Normal, 3); });
    Add<UserController>("boosters that are kept", {{Gem, 1}}, [&](auto& user) { return user.TrySaveBoosterByGem({BoosterType::JumpGlide}, Shared::RunType::Normal); });
    Add<LiveOpsController>("a lost box", {{Star, 3}}, [](auto& liveOps) { return liveOps.ClaimLostBox(); });
    for (const auto& product : design.shopConfig.AllProducts) {
        std::map<UserSoftCurrencies, int> price;
        if (product.PayType == ShopPayType::Gem) price[Gem] = product.GemPrice;
        Add<ShopController>(EnumName(product.Item), price, [item = product.Item](auto& shop) { return shop.Purchase(item); });
    }

    for (const auto& purchase : table) {
        SCOPED_TRACE(purchase.name);
        const auto once = Press(purchase, 1);
        EXPECT_EQ(Press(purchase, 2), once);
        EXPECT_FALSE(_written.empty());
        for (const auto& written : _written) EXPECT_TRUE(written == before || written == once.save);

        auto refunded = once;
        for (const auto& [currency, amount] : purchase.price) {
            EXPECT_EQ(once.save.Resources.GetResourceAmount(currency), 0u);
            refunded.save.Resources.IncreaseResource(currency, static_cast<std::uint32_t>(amount));
        }
        const auto isThere = [](const auto& booster) { return booster.second > 0; };
        EXPECT_TRUE(refunded.save != before || std::ranges::any_of(once.boosters, isThere)) << "nothing came for the price";
    }
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
