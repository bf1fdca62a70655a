/*
 * Checks the shipped design tables in two ways. The first test runs Startup twice, shows that both
 * bundles refer to the same tables, and then follows the names and ids in one table to their
 * entries in others. The second spoils a copy of the tables in one place at a time and expects
 * FindMistakes to name just that place.
 */
#include <gtest/gtest.h>

#include "Engine/ComponentList.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/ComponentList.h"
#include "Presentation/GameDesign/DesignRules.h"
#include "Presentation/GameDesign/Startup.h"

namespace Larkspur::Presentation::GameDesign {
namespace {

using Engine::Asset;

TEST(GameDesign, ReachesEveryReaderThroughBundlesOfTheSameTables) {
    Engine::RegisterComponentTypes(Engine::ComponentTypes::Get());
    Presentation::RegisterComponentTypes(Engine::ComponentTypes::Get());
    Engine::MainLoop loop;
    loop.scenes.Create("Game");
    // A template with a single component, whose config field names the design asset.
    const Engine::Template source("test", Engine::ParseJson(R"({ "GameDesign::Startup": { "config": "design" } })", "test"));
    const auto& startup = *Instantiate(source).GetComponent<Startup>();

    const auto first = startup.Run(), second = startup.Run();
    // The bundle is const but holds references, so this writes into the table itself and the other
    // bundle reads 99 too.
    first.AbTestConfig.AdsStartLevelIndex = 99;
    EXPECT_EQ(second.AbTestConfig.AdsStartLevelIndex, 99);
    // The same for rows replaced at runtime: level 1 is read anew through one bundle and found
    // through the other.
    first.CarPartConfig.UpdateEngineDataFromJson(R"([{ "Level": 1, "MaxSpeed": 1, "Speed": 25 }])");
    EXPECT_EQ(second.CarPartConfig.GetEngineData(1).Speed, 25);

    // Goes through every level and looks up its map, stack and character by the key in its row, so
    // a misspelt key in the shipped tables fails here.
    for (int index = 0; index < first.LevelConfig.LevelsCount(); ++index) {
        const auto& level = *second.LevelConfig.GetLevelByIndex(index);
        EXPECT_EQ(second.MapDataConfig.GetMapDataByID(level.MapID)->id, level.MapID);
        EXPECT_NE(second.StackConfig.GetStackByID(level.StackID), nullptr);
        EXPECT_TRUE(second.CharacterConfig.GetCharacterByName(level.CharacterName).HouseSprite);
    }
    for (const auto vehicle : Engine::EnumValues<Shared::ExclusiveGarageVehicles>()) {
        EXPECT_TRUE(second.CosmeticConfig.GetExclusiveVehicleData(vehicle).Wheel);
    }
    // Each trail is really instantiated, because only then can it be seen whether its template
    // carries a particle system. A failure prints the trail's id.
    for (const auto& trail : second.CosmeticConfig.GetAll<Shared::TrailItems>()) {
        EXPECT_TRUE(Instantiate(*trail.TrailParticle).GetComponent<Engine::ParticleSystem>()) << trail.Id();
    }
}

TEST(DesignRules, NameTheTableAndTheMistake) {
    using Tables = GameDesignStartupConfig;
    const auto& shipped = *Asset<Tables>("design");
    // The shipped tables must be free of mistakes first; otherwise the rows below could not count
    // on finding exactly one.
    EXPECT_TRUE(FindMistakes(shipped).empty());

    // Each row pairs a way to spoil the tables with a part of the expected message. The lambdas
    // capture nothing, so they convert to plain function pointers. Messages count from one while
    // the code counts from zero: Chapters[3].Levels[1] is reported as "level 2 of chapter 4".
    const std::pair<void (*)(Tables&), const char*> table[] = {
        {[](Tables& tables) { tables.cosmeticConfig.Skins[0].Elements.pop_back(); }, "cosmetic.json: RacingStripes stands here 0 times"},
        {[](Tables& tables) { tables.lootBoxConfig.LootBoxes.erase(tables.lootBoxConfig.LootBoxes.begin()); }, "loot-box.json: TutorialBox has no design"},
        {[](Tables& tables) { tables.shopConfig.AllProducts[0].LootBoxBundle[0].CoinAmount = 5000; }, "shop.json: StarterOffer does not show what"},
        {[](Tables& tables) { tables.shopConfig.AllProducts[0].DiscountPercent = 60; }, "shop.json: StarterOffer is not worth the 75 gems"},
        {[](Tables& tables) { tables.shopConfig.AllProducts[2].BoosterBundle = {{Shared::BoosterType::TurboBoost, 3}}; }, "boosters are gone after the next run"},
        {[](Tables& tables) { tables.levelConfig.Chapters[3].Levels[1].MapID = "sea"; }, "level.json: level 2 of chapter 4: there is no course \"sea\""},
        {[](Tables& tables) { tables.stackConfig.Stacks[0].jointBreakForce.pop_back(); }, "stack.json: \"first-three\" needs a jointBreakForce"},
        {[](Tables& tables) { tables.upgradeConfig.CarUpgradeDatas.pop_back(); }, "upgrade.json: the rows of CarUpgradeData"},
        {[](Tables& tables) { tables.slotMachineRewardConfig.Items[0].Items[0].SlotMachineRewardType = {Core::SlotMachineRewardType::JumpGlide}; },
         "slot-machine-reward.json: set 1 offers JumpGlide before it is unlocked"},
        {[](Tables& tables) { tables.luckyBrambleConfig.RewardItems[1].Amount = 5; }, "lucky-bramble.json: segment 2 always gives one shard"},
        {[](Tables& tables) { tables.routeRewardConfig.VipRoute.pop_back(); }, "route-reward.json: FreeRoute and VipRoute need 30 steps each"},
    };
    for (const auto& [spoil, message] : table) {
        // A fresh copy for each row, so that mistakes do not add up and the shared asset stays as
        // it is.
        auto tables = shipped;
        spoil(tables);
        const auto mistakes = FindMistakes(tables);
        // Exactly one: a single slip must not set off a chain of further messages. It stops the
        // test here because the next line reads the first entry.
        ASSERT_EQ(mistakes.size(), 1u) << message;
        EXPECT_NE(mistakes[0].find(message), std::string::npos) << mistakes[0];
    }
}

}  // namespace
}  // namespace Larkspur::Presentation::GameDesign
