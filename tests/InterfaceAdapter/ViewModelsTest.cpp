/*
 * Fetches whole view models for players in different states and checks what the presenters derive
 * from the save. The state is written straight into the user, then a fetch or an event of
 * LiveOpsService brings the model. For loot boxes the checks go further and compare what the view
 * promises with what a claim really pays, so both have to follow the same rules.
 */
#include "Application/Rewards/LiveOpsService.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

TEST(ViewModels, CanBeMadeForEveryPlayer) {
    // Each level gets a game of its own, so nothing that one player was given reaches the next.
    for (const int gameLevel : {0, 1, 7, 40, 60}) {  // 60: from a longer campaign
        GameAdapters game;
        game.Start();
        game.User().Progress.GameLevel = gameLevel;
        game.User().Achievements.AddAchievementData({.ChapterIndex = 1}, true);
        game.Fetch<SettingsViewModel>();
        game.Fetch<ShopViewModel>();
        game.Fetch<AchievementGalleryViewModel>();

        const auto home = game.Fetch<HomeViewModel>();
        EXPECT_EQ(home.ViewTutorial.ShouldAutoPlayFirstLevel, gameLevel == 0);
        EXPECT_EQ(home.ViewHomeButtons.IsCustomizeButtonEnabled, gameLevel >= 1);
        EXPECT_EQ(home.ViewHomeButtons.IsMapButtonEnabled, gameLevel >= 2);
        EXPECT_EQ(home.ViewUpgrade.ViewCarParts.size(), 4u);

        const auto map = game.Fetch<MapViewModel>();
        // Five levels make a chapter, so level 7 is in chapter 7 / 5 = 1. From 40 on the index
        // stays at 7, the last chapter, also for level 60.
        EXPECT_EQ(map.CurrentChapterIndex, gameLevel >= 40 ? 7 : gameLevel / 5);
        ASSERT_TRUE(map.AchievementView);
        EXPECT_EQ(map.AchievementView->ChapterIndex, 1);
        int currentLevels = 0;
        for (const auto& chapter : map.Chapters) {
            currentLevels += static_cast<int>(std::ranges::count(chapter.Levels, Core::LevelProgressState::Current, &ViewLevel::ProgressState));
        }
        // Exactly one level is current across all chapters, even for a player who has passed the
        // last one.
        EXPECT_EQ(currentLevels, 1) << gameLevel;
    }
}

TEST(LootBox, ShowsItemsBeforeShards) {
    GameAdapters game;
    game.Start();
    game.User().Resources.Coins = 50;
    game.User().Shards.IncreaseCosmeticShards(Shared::SkinItems::Flames, 1);
    const Core::LootBox box{.CurrencyRewards = {{Core::UserSoftCurrencies::Coin, 120}},
                            .SkinRewards = {Shared::SkinItems::PolkaDots, Shared::SkinItems(13)},  // 13 is no more
                            .WheelRewards = {Shared::WheelItems::Tank, Shared::WheelItems::Bling},
                            .SkinShardRewards = {{Shared::SkinItems::Flames, 3}},
                            .AdReward = Shared::CosmeticType::Wheels};
    std::string story;
    // Subscribed before the event is raised, since the model reaches only those who listen by
    // then.
    game.Presenter<HomePresenter>().onLootBoxGiven.Subscribe(story, [&](const LootBoxViewModel& model) {
        for (const auto& reward : model.LootBoxesReadyToClaim.at(0).CosmeticRewards) {
            const auto& item = reward.CosmeticView;
            story += Engine::Format("{0} {1}{2} {3}+{4}; ", item.CosmeticType, item.Item, reward.HasAd ? " for a film" : "", item.OwnedShared, item.GatheredShard);
        }
        const auto& coins = model.LootBoxesReadyToClaim[0].CurrencyRewards.at(0);
        story += Engine::Format("{0}+{1}", coins.OwnedAmount, coins.GatheredAmount);
    });
    game.Get<Application::LiveOpsService>().onLootBoxGiven.Raise(box);
    // The model is not there as soon as Raise returns; the loop has to run for it to arrive.
    game.loop.Run(0.5f);
    // Skin 13 is left out, one of the two wheels carries the film and stands first, and the shards
    // come last: 1 owned + 3 gathered. Coins show the 50 of the player beside the 120 of the box.
    EXPECT_EQ(story, "Skins 1 0+0; Wheels 9 for a film 0+0; Wheels 12 0+0; Skins 7 1+3; 50+120");
}

TEST(LootBox, SaysWhatOwnedThingsPay) {
    GameAdapters game;
    game.Start();
    auto& user = game.User();
    user.Resources.Coins = 50;
    user.Cosmetics.AddToOwnedCosmetics(Shared::SkinItems::Flames);
    // The player already owns the only skin in this box, so it turns into a second currency reward
    // after the 100 coins.
    user.Resources.AddLootBox({.ID = "box", .CurrencyRewards = {{Core::UserSoftCurrencies::Coin, 100}}, .SkinRewards = {Shared::SkinItems::Flames}});
    const auto box = game.Await(game.Presenter<HomePresenter>().GetLootBox("box"));
    ASSERT_TRUE(box && box->CurrencyRewards.size() == 2);
    EXPECT_TRUE(box->CosmeticRewards.empty());
    // The rewards count up one after another: the second starts from 50 + 100 = 150, not from the
    // balance of the save.
    EXPECT_EQ(box->CurrencyRewards[1].OwnedAmount, 150);
    game.Await(game.Get<Application::LiveOpsService>().TryClaimLootBox("box"));
    // The claim must pay just what the view announced, the first 100 coins included in the 150.
    EXPECT_EQ(static_cast<int>(user.Resources.Coins), 150 + box->CurrencyRewards[1].GatheredAmount);
    // A claimed box is gone, so asking for it again gives an empty result.
    EXPECT_FALSE(game.Await(game.Presenter<HomePresenter>().GetLootBox("box")));
}

TEST(VipRoad, ShowsStepsDepotsAndWhatThePassBrings) {
    GameAdapters game;
    game.Start();
    auto& user = game.User();
    user.Progress.GameLevel = 12;
    user.Cosmetics.AddToOwnedCosmetics(Shared::SkinItems::GoldRoyal);
    const auto road = game.Fetch<VipViewModel>();
    // Names count from one while indices count from zero, so the step at index 12 is called "13".
    EXPECT_EQ(road.FreeRewards.at(12).Name + " " + road.DepotRewards.at(1).Name, "13 20");
    // Level 12 has reached index 12 but not 13; the border lies between these two lines.
    EXPECT_EQ(road.FreeRewards[12].RewardItems[0].State, Core::RouteState::Unlocked);
    EXPECT_EQ(road.FreeRewards[13].RewardItems[0].State, Core::RouteState::Locked);
    EXPECT_TRUE(std::holds_alternative<Core::CurrencyReward>(road.VipRewards[0].RewardItems[0].Reward));  // he has that van
    // 13 rewards come at once with the pass, as many as the steps 0 to 12 already reached; the
    // other 17 wait for later levels.
    EXPECT_EQ(road.GetInstantVipRewards().size(), 13u);
    EXPECT_EQ(road.GetLevelUpVipRewards().size(), 17u);
    EXPECT_FALSE(road.IsVipPassPurchased);
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
