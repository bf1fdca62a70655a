#include "Application/Rewards/LiveOpsService.h"
#include "InterfaceAdapter/Home/HomePresenter.h"
#include "tests/InterfaceAdapter/GameAdapters.h"

namespace Larkspur::InterfaceAdapter {
namespace {

TEST(ViewModels, CanBeMadeForEveryPlayer) {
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
        EXPECT_EQ(map.CurrentChapterIndex, gameLevel >= 40 ? 7 : gameLevel / 5);
        ASSERT_TRUE(map.AchievementView);
        EXPECT_EQ(map.AchievementView->ChapterIndex, 1);
        int currentLevels = 0;
        for (const auto& chapter : map.Chapters) {
            currentLevels += static_cast<int>(std::ranges::count(chapter.Levels, Core::LevelProgressState::Current, &ViewLevel::ProgressState));
        }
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
    game.Presenter<HomePresenter>().onLootBoxGiven.Subscribe(story, [&](const LootBoxViewModel& model) {
        for (const auto& reward : model.LootBoxesReadyToClaim.at(0).CosmeticRewards) {
            const auto& item = reward.CosmeticView;
            story += Engine::Format("{0} {1}{2} {3}+{4}; ", item.CosmeticType, item.Item, reward.HasAd ? " for a film" : "", item.OwnedShared, item.GatheredShard);
        }
        const auto& coins = model.LootBoxesReadyToClaim[0].CurrencyRewards.at(0);
        story += Engine::Format("{0}+{1}", coins.OwnedAmount, coins.GatheredAmount);
    });
    game.Get<Application::LiveOpsService>().onLootBoxGiven.Raise(box);
    game.loop.Run(0.5f);
    EXPECT_EQ(story, "Skins 1 0+0; Wheels 9 for a film 0+0; Wheels 12 0+0; Skins 7 1+3; 50+120");
}

}  // namespace
}  // namespace Larkspur::InterfaceAdapter
