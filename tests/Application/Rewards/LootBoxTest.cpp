/*
 * Checks loot boxes from the draw to the claim. LootBoxRoller fills a box with regard to what the
 * player owns, collects in shards or has waiting in other boxes. LiveOpsService puts it among
 * ReadyToClaimLootBoxes, tells its listeners if asked to, and pays it out when it is claimed by
 * its ID. What the player has by then is paid in coins. Some tests draw directly from a list of
 * rolls, others go through the services and compare coins, stars and the boxes waiting.
 */
#include "Application/Rewards/LiveOpsService.h"
#include "Application/Rewards/LootBoxRoller.h"
#include "Application/Shop/UserService.h"
#include "tests/Application/GameServices.h"

namespace Larkspur::Application {
namespace {

using namespace Core;
using namespace Engine;
using namespace Shared;

// Gives each item a roll of its own, so a box made from the list draws once for each entry, in the
// order given.
std::vector<LootBoxRollRef> Rolls(std::vector<LootBoxRollItem> items) {
    std::vector<LootBoxRollRef> rolls;
    for (auto& item : items) rolls.push_back({std::make_shared<LootBoxRoll>(LootBoxRoll{{{std::move(item)}}})});
    return rolls;
}

struct LootBoxesTest : testing::Test {
    LootBoxesTest() {
        // A short cycle of two entries makes the order of the boxes predictable in the test of the
        // stars.
        game.design.lootBoxConfig.LootBoxRewardCycle = {LootBoxType::NewRareBox, LootBoxType::NewEpicBox};
        game.Start();
        LiveOps().onLootBoxGiven.Subscribe(*this, [this](const LootBox& box) { told.push_back(box.LootBoxType); });
    }
    // told is destroyed before game, so its handler must not outlive this point.
    ~LootBoxesTest() override { LiveOps().onLootBoxGiven.UnsubscribeAll(this); }

    LiveOpsService& LiveOps() { return game.Get<LiveOpsService>(); }
    std::vector<LootBox>& Waiting() { return game.User().Resources.ReadyToClaimLootBoxes; }
    // Draws a box without giving it: it is neither put among the waiting ones nor announced. A
    // test that wants it to wait has to add it itself.
    LootBox Roll(std::vector<LootBoxRollItem> items) { return LootBoxRoller(design, game.User()).Roll({.Rolls = Rolls(std::move(items))}); }

    // Replaces what the player owned of this kind with the whole enum and then takes out the
    // missing ones. An empty list means that he owns everything.
    template <class TItem>
    void OwnAllBut(std::vector<TItem> missing) {
        auto& owned = game.User().Cosmetics.GetOwnedCosmetics<TItem>();
        owned = EnumValues<TItem>();
        for (const auto item : missing) std::erase(owned, item);
    }

    GameServices game;
    // Has to stand after game, from which it is made. It is also made before the constructor's
    // body runs, so the cycle set there is not in it.
    const GameDesignConfig design = game.design.Run();
    std::vector<LootBoxType> told;
};

TEST_F(LootBoxesTest, WaitUntilTheyAreClaimed) {
    game.Await(LiveOps().GiveLootBox(LootBoxType::TutorialBox, true));
    game.Await(LiveOps().GiveLootBox(LootBoxType::TutorialBox, false));
    game.Await(LiveOps().GiveLootBox(LootBoxType::LostBox, false));  // has no design
    game.loop.Run(0.1f);
    // Two boxes wait but one was announced: the flag decides whether listeners hear of it, not
    // whether the box is given.
    EXPECT_EQ(told, std::vector{LootBoxType::TutorialBox});
    ASSERT_EQ(Waiting().size(), 2u);

    const auto box = Waiting()[0];
    const int coins = game.User().Resources.Coins;
    // The box must leave the list before the second claim looks for its ID, or its coins would be
    // paid twice.
    const auto first = LiveOps().TryClaimLootBox(box.ID), second = LiveOps().TryClaimLootBox(box.ID);  // two taps
    EXPECT_TRUE(game.Await(first));
    EXPECT_FALSE(game.Await(second));
    EXPECT_EQ(Waiting().size(), 1u);
    EXPECT_EQ(game.User().Resources.Coins, coins + box.CurrencyRewards.at(0).Amount);
    EXPECT_TRUE(std::ranges::count(game.User().Cosmetics.OwnedWheels, box.WheelRewards.at(0)));
    EXPECT_EQ(game.analytics.Take().at(0), Format("Source coin {0} extra box_tutorial_box", box.CurrencyRewards[0].Amount));

    // The second one holds the same things: they pay their worth.
    const int before = game.User().Resources.Coins;
    // An item that is already owned pays as much as the four shards it is made of, by its rarity.
    // The coins in the box come on top.
    const int worth = 4 * (design.CosmeticConfig.GetShardWorth(*design.CosmeticConfig.FindRarity(box.WheelRewards[0])) +
                           design.CosmeticConfig.GetShardWorth(*design.CosmeticConfig.FindRarity(box.TopperRewards.at(0))));
    const int change = Waiting()[0].CurrencyRewards.at(0).Amount;
    game.Await(LiveOps().TryClaimLootBox(Waiting()[0].ID));
    EXPECT_EQ(game.User().Resources.Coins, before + change + worth);
}

TEST_F(LootBoxesTest, HoldOnlyWhatCanStillBeGiven) {
    const auto& rareTrails = design.CosmeticConfig.FindSet<TrailItems>(Rarity::Rare)->Elements;
    OwnAllBut<SkinItems>({});
    OwnAllBut<TopperItems>({});
    OwnAllBut<WheelItems>({});
    // Three trails are missing, two rare ones and an exclusive one. The exclusive one must never
    // turn up in a draw.
    OwnAllBut<TrailItems>({rareTrails[0].Item, rareTrails[1].Item, design.CosmeticConfig.FindSet<TrailItems>(Rarity::Exclusive)->Elements.front().Item});
    // Three of four shards make this trail the nearest to completion.
    game.User().Shards.IncreaseCosmeticShards(rareTrails[1].Item, 3);

    // Skins are all there, so the roll draws its other entry; nothing comes twice; exclusive things are only sold.
    const auto wardrobe = Roll({MultiRollItem{{{CosmeticRollItem{CosmeticType::Skins}, 99}, {CosmeticRollItem{CosmeticType::Trails}, 1}}},
                                CosmeticRollItem{CosmeticType::Trails}, CosmeticRollItem{CosmeticType::Trails}});
    // Three rolls ask for a trail but two can be given, so the last one leaves nothing in the box.
    EXPECT_EQ(wardrobe.TrailRewards.size(), 2u);
    EXPECT_NE(wardrobe.TrailRewards.at(0), wardrobe.TrailRewards.at(1));

    // The guaranteed roll finishes the trail that has 3 of 4 shards, so it gives 1 and not 4. The
    // second roll gives 2 to the other trail. The third finds no rare item that this box does not
    // already name, and pays 2 shards in coins.
    const auto shards = Roll({CosmeticShardRollItem{Rarity::Rare, 4, true}, CosmeticShardRollItem{Rarity::Rare, 2}, CosmeticShardRollItem{Rarity::Rare, 2}});
    EXPECT_EQ(shards.TrailShardRewards, (std::vector<TrailShard>{{rareTrails[1].Item, 1}, {rareTrails[0].Item, 2}}));  // the nearest is finished
    EXPECT_EQ(shards.CurrencyRewards, (std::vector<CurrencyReward>{{UserSoftCurrencies::Coin, 2 * design.CosmeticConfig.GetShardWorth(Rarity::Rare)}}));

    // What waits in a box is not drawn again.
    Waiting().push_back(wardrobe);
    // Both rare trails now lie in the waiting box, so none is left to draw although the player
    // does not own them yet.
    EXPECT_EQ(Roll({CosmeticRollItem{CosmeticType::Trails}}).TrailRewards.size(), 0u);
}

TEST_F(LootBoxesTest, GoOnForThoseWhoHaveEverything) {
    OwnAllBut<SkinItems>({});
    OwnAllBut<TopperItems>({});
    OwnAllBut<WheelItems>({});
    OwnAllBut<TrailItems>({});
    // A guaranteed roll stands for a whole item, so with nothing left to finish it pays for all
    // the shards that one takes.
    const int worth = design.CosmeticConfig.RequiredShards * design.CosmeticConfig.GetShardWorth(Rarity::Epic);
    EXPECT_EQ(Roll({CosmeticShardRollItem{.Rarity = Rarity::Epic, .IsGuaranteed = true}}).CurrencyRewards, (std::vector<CurrencyReward>{{UserSoftCurrencies::Coin, worth}}));
    // What has no weight is never drawn, also when nothing else is left.
    EXPECT_TRUE(Roll({MultiRollItem{{{CosmeticRollItem{CosmeticType::Skins}, 1}, {CurrencyLootBoxRollItem{}, 0}}}}).CurrencyRewards.empty());
}

TEST_F(LootBoxesTest, ShardsBecomeTheItem) {
    const auto item = design.CosmeticConfig.FindSet<WheelItems>(Rarity::Epic)->Elements.front().Item;
    const int worth = design.CosmeticConfig.GetShardWorth(Rarity::Epic);
    const int coins = game.User().Resources.Coins;
    game.Await(LiveOps().IncreaseShardById(CosmeticId(item), 3));
    EXPECT_FALSE(std::ranges::count(game.User().Cosmetics.OwnedWheels, item));
    // 3 + 2 = 5: four shards make the wheel, and the fifth is paid in coins.
    game.Await(LiveOps().IncreaseShardById(CosmeticId(item), 2));  // one more than it takes
    EXPECT_TRUE(std::ranges::count(game.User().Cosmetics.OwnedWheels, item));
    EXPECT_EQ(game.User().Resources.Coins, coins + worth);
    game.Await(LiveOps().IncreaseShardById(CosmeticId(item), 1));
    EXPECT_EQ(game.User().Resources.Coins, coins + 2 * worth);
    // Shards that were paid in coins are not added, so the count stays at the four that made the
    // wheel.
    EXPECT_EQ(game.Await(LiveOps().GetUserShardAmount(item)), 4);
    // An id of an unknown kind is logged as an error and does not throw.
    game.Await(LiveOps().IncreaseShardById("Hats_3", 1));
    EXPECT_TRUE(game.log.Has(LogLevel::Error, "Unsupported or missing cosmetic type for id: Hats_3"));
}

TEST_F(LootBoxesTest, WaitOnTheMapOneByOne) {
    auto& progress = game.User().Progress;
    progress.ReachLevel(5, true);
    progress.ReachLevel(10, true);
    const auto give = [&](LootBoxType type, int level) { game.Await(game.Get<UserService>().GiveLevelLootBox(type, level)); };
    give(LootBoxType::LostBox, 5);  // has no design: the level's box goes on waiting
    EXPECT_EQ(progress.ReadyLevelLootBoxes(), (std::vector{5, 10}));
    // The second tap finds the box of level 5 already taken, so it gives nothing and leaves the
    // one of level 10 alone.
    for (int tap = 0; tap < 2; ++tap) give(LootBoxType::NewCommonBox, 5);
    EXPECT_EQ(progress.ReadyLevelLootBoxes(), std::vector{10});
    give(LootBoxType::NewCommonBox, 10);
    EXPECT_FALSE(progress.IsReadyLevelLootBox);
    // One box for each level, in spite of the failed try and the double tap.
    EXPECT_EQ(Waiting().size(), 2u);
}

TEST_F(LootBoxesTest, CostStars) {
    game.User().Resources.StarAmount = 8;
    // Each box costs three stars: 8 - 3 - 3 = 2, which is too little for the third claim. The
    // stars must be taken before the next claim counts them.
    const auto first = LiveOps().TryClaimLostBox(), second = LiveOps().TryClaimLostBox(), third = LiveOps().TryClaimLostBox();
    game.loop.Run(0.1f);
    EXPECT_EQ(game.User().Resources.StarAmount, 2);
    EXPECT_EQ(game.User().LiveOps.LootBoxCounter, 2);
    EXPECT_EQ(told, (std::vector{LootBoxType::NewRareBox, LootBoxType::NewEpicBox}));

    // Every second epic box finishes an item for certain. The next entry stands behind the end of a cycle that was longer once.
    game.User().LiveOps.LootBoxCycleCounter = 7;
    game.User().Resources.StarAmount = 3;
    // The counter of 7 lies beyond the two entries and must still lead to one of them. The type
    // named here is the one in the cycle; what is then given is the guaranteed box, as this is the
    // second epic one.
    EXPECT_EQ(game.Await(LiveOps().GetNextLootBoxRewardType()), LootBoxType::NewEpicBox);
    game.Await(LiveOps().TryClaimLostBox());
    game.loop.Run(0.1f);
    EXPECT_EQ(told.back(), LootBoxType::GuaranteeEpicBox);

    // A box that cannot be made costs nothing.
    game.design.lootBoxConfig.LootBoxes.clear();
    game.User().Resources.StarAmount = 3;
    // The box has to be made before the stars are taken, so that a failure leaves them untouched.
    EXPECT_THROW(game.Await(LiveOps().TryClaimLostBox()), std::logic_error);
    EXPECT_EQ(game.User().Resources.StarAmount, 3);
}

}  // namespace
}  // namespace Larkspur::Application
