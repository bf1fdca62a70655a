/*
 * Checks the lookups and calculations of the game's configuration types, from levels and upgrades
 * to loot boxes and maps. The configurations are filled in code or read from JSON text, then asked
 * for values inside their range, at its edges and beyond. The answer to an impossible request is
 * part of what each test fixes: null or an empty value, a default, or an exception, in some cases
 * along with a line in the log.
 */
#include <gtest/gtest.h>

#include "Core/GameDesign/GameDesignConfig.h"
#include "Engine/Basics/ApplicationVersion.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::Core {
namespace {

using Engine::DateTime;
using Engine::DayOfWeek;
using Engine::LogCapture;
using Engine::LogLevel;
using Engine::TimeSpan;

// Reads a configuration as if it came from a file. The name "test.json" serves the error messages,
// which begin with it.
template <class T>
T Read(const char* text) { return Engine::ReadAuthored<T>(Engine::ParseJson(text, "test.json"), "test.json"); }

TEST(LevelConfig, CountsOverItsChapters) {
    LevelConfig levels;
    for (const int size : {10, 10, 5}) levels.Chapters.push_back({1, std::vector<LevelData>(size)});
    // Numbers the levels straight through all chapters, here 0 to 9, 10 to 19 and 20 to 24. The
    // fifth level of the third chapter gets 10 + 10 + 4 = 24.
    levels.SetChapterLevelIndexes();
    EXPECT_EQ(levels.Chapters[2].Levels[4].LevelIndex, 24);
    EXPECT_EQ(levels.Chapters[2].Levels[4].LevelNumber(), 25);

    EXPECT_EQ(levels.LastLevel().LevelIndex, 24);
    EXPECT_EQ(levels.GetLevelByIndex(10), &levels.Chapters[1].Levels[0]);
    EXPECT_EQ(levels.GetLevelByIndex(0)->CoinReward(), 60);
    EXPECT_EQ(levels.GetLevelByIndex(19)->CoinReward(), 250);
    const int chapterStarts[] = {0, 10, 20};
    for (int chapter = 0; chapter < 3; ++chapter) {
        EXPECT_EQ(levels.GetChapterIndexByLevelIndex(chapterStarts[chapter]), chapter);
        EXPECT_FALSE(levels.IsLastLevelInChapter(chapterStarts[chapter]));
    }
    for (const int last : {9, 19, 24}) EXPECT_TRUE(levels.IsLastLevelInChapter(last));
    // Takes the level's number, which counts from one, while IsLastLevelInChapter takes its index.
    // The last level is number 25 and index 24.
    EXPECT_TRUE(levels.IsLastLevel(25));
    EXPECT_FALSE(levels.IsLastLevel(24));

    const LogCapture log;
    // Beyond the range, a level is null and the question about the chapter's end is false, both
    // with an error in the log. The chapter's index has no such way out and throws.
    EXPECT_EQ(levels.GetLevelByIndex(25), nullptr);
    EXPECT_EQ(levels.GetLevelByIndex(-1), nullptr);
    EXPECT_FALSE(levels.IsLastLevelInChapter(25));
    for (const char* line : {"index 25 is out of range", "index -1 is smaller than 0.", "index 25 is out of range [0, 24]"}) {
        EXPECT_TRUE(log.Has(LogLevel::Error, line)) << line;
    }
    EXPECT_THROW(levels.GetChapterIndexByLevelIndex(25), std::out_of_range);
    EXPECT_THROW(levels.GetChapterIndexByLevelIndex(-1), std::out_of_range);
}

TEST(EndlessChallenge, TellsWhenItsWindowCloses) {
    const EndlessChallengeConfig challenge{.ToDayOfWeek = DayOfWeek::Sunday, .ToHour = 20};
    // The window closes on Sunday at 20:00, so 25 hours are left on Saturday at 19:00. Within the
    // last second the result is already zero, and at the close itself the count starts again with
    // seven days.
    const std::pair<DateTime, TimeSpan> table[] = {
        {DateTime(2024, 5, 4, 19, 0, 0), TimeSpan::FromHours(25)},  // a Saturday
        {DateTime(2024, 5, 5, 19, 59, 0), TimeSpan::FromMinutes(1)},
        {DateTime(2024, 5, 5, 19, 59, 59) + TimeSpan(1), TimeSpan()},
        {DateTime(2024, 5, 5, 20, 0, 0), TimeSpan::FromDays(7)},
    };
    for (const auto& [now, left] : table) EXPECT_EQ(challenge.TimeToFinishInLocal(now), left) << now.ToRoundTripText();
}

TEST(CarParts, PreferRemoteEngines) {
    CarPartsConfig parts;
    // Local speeds are twice the level, so level 3 has 6 and can be told from the remote 7 below.
    for (int level = 1; level <= 10; ++level) parts.EngineDatas.push_back({level, 0, level * 2});
    EXPECT_EQ(parts.GetEngineData(10).Speed, 20);
    EXPECT_THROW(parts.GetEngineData(0), std::out_of_range);
    EXPECT_THROW(parts.GetGripData(11), std::out_of_range);
    // Level 1 is a valid level, but the grip table is empty. Levels 0 and 11 are out of range
    // whatever the table holds.
    EXPECT_THROW(parts.GetGripData(1), std::logic_error);

    const LogCapture log;
    // The null entry and the unknown fields do no harm. Level 4 is lacking, so it comes from the
    // local table as 4 * 2 = 8, with a warning.
    const char* const remote = R"([null, { "Level": 3, "MaxSpeed": 10, "Speed": 7, "Other": 1 }])";
    parts.UpdateEngineDataFromJson(remote);
    EXPECT_EQ(parts.GetEngineData(3).Speed, 7);
    EXPECT_EQ(parts.GetEngineData(4).Speed, 8);
    EXPECT_TRUE(log.Has(LogLevel::Warning, "doesn't contain level 4"));
    for (const char* broken : {"", "[]", "{}", "no JSON", R"([{ "Level": "three" }])"}) {
        // Brings the good data back before each broken text. The 6 then proves that broken data
        // throws out the earlier remote values instead of leaving them in force.
        parts.UpdateEngineDataFromJson(remote);
        parts.UpdateEngineDataFromJson(broken);
        EXPECT_EQ(parts.GetEngineData(3).Speed, 6) << broken;
    }
}

TEST(UpgradeConfig, FillsInWhatHasNoPrice) {
    const UpgradeConfig upgrades{.CarUpgradeDatas = {{1, 0}, {2, 50}, {3, 90}}, .UpgradeDesigns = {{4, 1, 1}}, .defaultUpgradeDesign = {1, 100, 50, 1, 3}};
    // Takes the current level and returns the entry of the next: 2 gives the one for 3. After the
    // last level there is none, and the result is an empty entry.
    EXPECT_EQ(upgrades.GetCarNextLevelUpgradeData(2), (CarUpgradeData{3, 90}));
    EXPECT_EQ(upgrades.GetCarNextLevelUpgradeData(3), CarUpgradeData());
    EXPECT_EQ(upgrades.GetUpgradeLevelData(4), (UpgradeLevelData{4, 1, 1}));
    // Level 5 has no design of its own and is worked out from the default one; the 300 fits 100 +
    // 4 * 50. Level 4 above has its own, which goes first.
    EXPECT_EQ(upgrades.GetUpgradeLevelData(5), (UpgradeLevelData{5, 300, 2}));
}

TEST(AppUpdate, ComparesVersions) {
    AppUpdateConfig update;
    const auto& current = Engine::ApplicationVersion();
    EXPECT_FALSE(update.ShouldShowSoftUpdate());
    update.IsSoftUpdateEnabled = update.IsForceUpdateEnabled = true;
    update.LatestVersion = "99.0";
    EXPECT_FALSE(update.ShouldShowForceUpdate());  // nobody could get it
    update.UpdateLink = "https://example.com/";
    EXPECT_TRUE(update.ShouldShowForceUpdate());
    update.IsForceUpdateEnabled = false;
    const std::pair<std::string, bool> table[] = {
        {current, false}, {current + "-beta", false}, {current + ".0", true}, {"99.0-rc1", true}, {"0.0", false}, {"0.0.99.99", false},
    };
    for (const auto& [latest, isNewer] : table) {
        update.LatestVersion = latest;
        EXPECT_EQ(update.ShouldShowSoftUpdate(), isNewer) << latest;
        EXPECT_FALSE(update.ShouldShowForceUpdate());
    }
    // A version needs two to four numbers, none of them negative. Anything else means no update
    // and exactly one warning.
    for (const char* odd : {"", "99", "99.", "v99.0", "99.0.0.0.0", "99.-1"}) {
        const LogCapture log;
        update.LatestVersion = odd;
        EXPECT_FALSE(update.ShouldShowSoftUpdate()) << odd;
        EXPECT_EQ(log.Count(LogLevel::Warning), 1) << odd;
    }
}

TEST(CosmeticConfig, TakesTheFirstSetOfARarity) {
    using enum Shared::Rarity;
    using Shared::SkinItems;
    CosmeticConfig cosmetics;
    // Two sets share a rarity. GetAll joins both, while FindSet stops at the first.
    cosmetics.Skins = {{Rare, 0, {{SkinItems::Target, "first"}}}, {Rare, 0, {{SkinItems::Flames, "second"}}}};
    EXPECT_EQ(cosmetics.GetAll<SkinItems>().size(), 2u);
    EXPECT_EQ(cosmetics.FindSet<SkinItems>(Rare)->Elements.size(), 1u);
    EXPECT_EQ(cosmetics.FindSet<SkinItems>(Epic), nullptr);
    EXPECT_EQ(cosmetics.GetIcon(SkinItems::Flames).Name(), "second");
    // With a rarity given, only its first set is searched, so Flames from the second has no icon
    // here. The lookup by item alone, one line up, does find it. A rarity without any set throws.
    EXPECT_FALSE(cosmetics.GetIcon(Rare, SkinItems::Flames));
    EXPECT_THROW(cosmetics.GetIcon(Epic, SkinItems::Flames), std::logic_error);
    EXPECT_EQ(cosmetics.GetRarity(SkinItems::Flames), Rare);
    // Taxi is in no set and counts as Common.
    EXPECT_EQ(cosmetics.GetRarity(SkinItems::Taxi), Common);
    EXPECT_EQ(cosmetics.GetAll<SkinItems>()[0].Id(), "Skins_35");

    cosmetics.CabinSprite = "cabin";
    cosmetics.Toppers = {{Common, 0, {{Shared::TopperItems::BoomBox, "box", "spring"}}}};
    cosmetics.Trails = {{Common, 0, {{Shared::TrailItems::Grass, {}, "grass"}}}};
    cosmetics.Exclusives = {{Shared::ExclusiveGarageVehicles::Taxi, {SkinItems::Flames, Shared::TopperItems::BoomBox, Shared::TrailItems::Grass}}};
    cosmetics.AvailableTrialCars = {Shared::ExclusiveGarageVehicles::Taxi};
    EXPECT_THROW(cosmetics.GetTrialVehicleCosmeticData(0), std::logic_error);  // no such wheel
    cosmetics.Wheels = {{Common, 0, {{Shared::WheelItems::DefaultWheel, "wheel"}}}};
    // Gathered from several lists: the exclusive set names skin, topper and trail, whose assets
    // come from their own sets, while the cabin is the same sprite for the whole configuration.
    // The wheel must exist too, hence the exception before it was added.
    EXPECT_EQ(cosmetics.GetTrialVehicleCosmeticData(0), (Shared::VehicleCosmeticData{SkinItems::Flames, "wheel", "box", {}, "cabin", {}, "spring", {}, "grass"}));
    EXPECT_THROW(cosmetics.GetTrialVehicleCosmeticData(1), std::out_of_range);
    EXPECT_THROW(cosmetics.GetExclusiveSet(Shared::ExclusiveGarageVehicles::Egypt), std::logic_error);
}

// Both boxes refer to the roll "money" by name, one of them twice. Its first two items give no
// weight, and the third holds a list of its own.
constexpr const char* boxFile = R"({
    "Rolls": {
        "money": [
            { "RollItem": "CurrencyLootBoxRollItem", "Currency": "Coin", "Amount": 10 },
            { "RollItem": "CurrencyLootBoxRollItem", "Currency": "Gem", "Amount": 1 },
            { "RollItem": "MultiRollItem", "Weight": 2, "SubRolls": [{ "RollItem": "WheelRollItem", "Wheel": "Cookie" }] } ] },
    "LootBoxes": [
        { "LootBoxType": "FreeBox", "Rolls": ["money", "money"] },
        { "LootBoxType": "GoldBox", "Rolls": ["money"], "HasAds": true } ],
    "LootBoxRewardCycle": ["GoldBox"] })";

TEST(LootBoxes, ShareRollsAndDrawByWeight) {
    const auto boxes = Read<LootBoxConfig>(boxFile);
    const auto& rolls = boxes.GetLootBox(LootBoxType::FreeBox)->Rolls;
    EXPECT_EQ(rolls.size(), 2u);
    // The boxes share one roll instead of having a copy each.
    EXPECT_EQ(rolls[1].Roll, boxes.GetLootBox(LootBoxType::GoldBox)->Rolls[0].Roll);
    EXPECT_EQ(boxes.GetLootBox(LootBoxType::TutorialBox), nullptr);

    std::map<std::size_t, int> counts;
    // A fresh generator for each seed makes the 4000 draws the same on every run. They are counted
    // by the type of the item drawn.
    for (std::uint64_t seed = 0; seed < 4000; ++seed) ++counts[DrawRollItem(rolls[0].Roll->Items, Engine::Random(seed)).index()];
    const auto share = [&]<class T>(T item) { return counts[LootBoxRollItem(item).index()] / 4000.0; };
    // A missing weight counts as 1, so the two currency items have 2 of 4 together. The
    // MultiRollItem has the other 2 and passes the draw on to its wheel.
    EXPECT_NEAR(share(CurrencyLootBoxRollItem()), 0.5, 0.05);
    EXPECT_NEAR(share(WheelRollItem()), 0.5, 0.05);  // from within the MultiRollItem

    const LootBoxRollItemRef multi{MultiRollItem{{{WheelRollItem()}}}};
    EXPECT_THROW(DrawRollItem({}), std::invalid_argument);
    // One negative weight is enough for a refusal, although the sum of 4 would be positive.
    // Weights that add up to nothing are a different error.
    EXPECT_THROW(DrawRollItem({{WheelRollItem(), 5}, {WheelRollItem(), -1}}), std::invalid_argument);
    EXPECT_THROW(DrawRollItem({{WheelRollItem(), 0}}), std::logic_error);
    // A MultiRollItem within another one is refused.
    EXPECT_THROW(DrawRollItem({{MultiRollItem{{multi}}}}), std::logic_error);
}

TEST(LootBoxes, NameTheMistakeInTheirFile) {
    // Each row gives a piece of the file, the mistake that replaces it, and the start of the
    // expected message, which leads to the spot.
    const std::tuple<const char*, const char*, const char*> table[] = {
        {R"(["money", "money"])", R"(["money", "honey"])", R"(test.json: LootBoxes[0]: there is no roll "honey")"},
        {"WheelRollItem", "WheelItem", R"(test.json: Rolls.money[2].SubRolls[0]: there is no roll item "WheelItem")"},
        {R"("Amount": 10)", R"("Amuont": 10)", R"(test.json: Rolls.money[0]: does not know "Amuont")"},
    };
    for (const auto& [right, wrong, message] : table) {
        std::string text = boxFile;
        // Replaces the first match only, so the misspelt roll is the one in LootBoxes[0].
        text.replace(text.find(right), std::string_view(right).size(), wrong);
        try {
            Read<LootBoxConfig>(text.c_str());
            ADD_FAILURE() << wrong;
        } catch (const Engine::DataError& error) {
            EXPECT_TRUE(std::string(error.what()).starts_with(message)) << error.what();
        }
    }
}

TEST(ShopConfig, KnowsItsStarterPacks) {
    const ShopConfig shop{{{.Item = ShopItems::CoinPack1, .Category = ProductCategory::Coins},
                           {.Item = ShopItems::StarterPackModal2},
                           {.Item = ShopItems::CoinPack2, .Category = ProductCategory::Coins}}};
    EXPECT_EQ(shop.GetProducts(ProductCategory::Coins).back()->Item, ShopItems::CoinPack2);
    EXPECT_TRUE(shop.GetProducts(ProductCategory::Gems).empty());
    EXPECT_EQ(shop.GetStarterPackByIndex(1).Item, ShopItems::StarterPackModal2);
    // The index belongs to the pack and not to its place in the shop: StarterPackModal3 has one
    // without being for sale here. StarterPack has none at all.
    EXPECT_EQ(shop.GetStarterPackIndex(ShopItems::StarterPackModal3), 2);
    EXPECT_EQ(shop.GetStarterPackIndex(ShopItems::StarterPack), std::nullopt);
    // Index 0 is a valid pack that this shop doesn't offer, while 3 belongs to no pack.
    EXPECT_THROW(shop.GetStarterPackByIndex(0), std::logic_error);
    EXPECT_THROW(shop.GetStarterPackByIndex(3), std::out_of_range);
}

TEST(MapDataConfig, FallsBackToTheFirstCourse) {
    MapDataConfig maps;
    // Without any maps there is no first one to fall back to, so the result is null.
    EXPECT_EQ(maps.GetMapDataByID("hills"), nullptr);
    for (const char* id : {"city", "hills"}) (maps.Maps.emplace_back(std::make_shared<Shared::MapData>()))->id = id;
    EXPECT_EQ(maps.GetMapDataByID("hills"), maps.Maps[1]);
    const LogCapture log;
    EXPECT_EQ(maps.GetMapDataByID("sea"), maps.Maps[0]);
    EXPECT_TRUE(log.Has(LogLevel::Error, "Map sea not found"));
}

}  // namespace
}  // namespace Larkspur::Core
