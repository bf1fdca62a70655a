// Whatever a disk or a stranger makes of the stored texts, reading them ends: with a record or with an error, never with the process.
#include <gtest/gtest.h>

#include <random>

#include "Core/Entities/DailyRewardData.h"
#include "Core/Entities/EndlessProgressData.h"
#include "Core/Entities/NotificationMetadata.h"
#include "Core/Entities/TrialVehicleData.h"
#include "Core/Entities/UserStatistics.h"
#include "Engine/Basics/Log.h"
#include "Persistence/LegacyDataRecovery/LegacyDataMapper.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Persistence/UserDataUpdater/UserDataPatcher.h"
#include "tests/Persistence/Players.h"

namespace Larkspur::Persistence {
namespace {

using namespace Core;
using namespace Engine;

// Tried for each record type. Try therefore wants more than 100 and fewer than 9,000 of them to be
// readable.
constexpr int DamagedTexts = 10'000;

// Spoils texts at random, but from a fixed seed: every new Damage draws the same numbers, so a
// failure comes back at the next run.
class Damage {
public:
    // Makes one to three changes, each on the result of the one before, so the text may already be
    // empty at the second. The place is drawn from 0 up to and including the size, which insert,
    // erase and resize all accept.
    std::string Of(std::string text) {
        for (int times = 1 + Below(3); times > 0; --times) {
            const auto place = static_cast<std::size_t>(Below(static_cast<int>(text.size()) + 1)), length = static_cast<std::size_t>(Below(12));
            switch (Below(6)) {
                // Any byte value may come, including zero and bytes that are not valid UTF-8.
                case 0: text.insert(place, 1, static_cast<char>(Below(256))); break;
                case 1: text.erase(place, length); break;
                // Repeats up to 33 characters from elsewhere in the text, fewer near its end. This
                // can double members or nest a piece in itself.
                case 2: text.insert(place, text.substr(static_cast<std::size_t>(Below(static_cast<int>(text.size()) + 1)), 3 * length)); break;
                // Cuts the text off as a half-written file would be, down to nothing when the
                // place is 0.
                case 3: text.resize(place); break;
                case 4: ReplaceNumber(text, place); break;
                case 5: text.insert(place, snippets[Below(std::size(snippets))]); break;
            }
        }
        return text;
    }

private:
    /// The damage that a reader does not notice.
    void ReplaceNumber(std::string& text, std::size_t place) {
        // Takes the first run of digits from the place on. In {"a":120} with place 4 the run is 5
        // to 8, so 120 may become -1. Without digits, or when they reach the end of the text,
        // nothing changes. A sign or a fraction beside the run stays.
        const auto start = text.find_first_of("0123456789", place), end = text.find_first_not_of("0123456789", start);
        if (start != std::string::npos && end != std::string::npos) text.replace(start, end - start, numbers[Below(std::size(numbers))]);
    }
    // Gives 0 to end - 1, so end must be above zero.
    int Below(int end) { return static_cast<int>(_random() % static_cast<unsigned>(end)); }

    // Besides stray brackets there are half of a surrogate pair, an unfinished comment, deeper
    // nesting and a number too large for a double.
    static constexpr const char* snippets[] = {"null", "[", "]", "{", "}", "\"", ",", "\\u0000", "\\ud800", "/*", "[[[[[[[[", "{\"\":", "true", "1e400"};
    // Mostly values at or past the limits of number types: the largest and smallest 32-bit int, 2
    // to the power of 32, and twenty nines, which no 64-bit integer holds.
    static constexpr const char* numbers[] = {"-1", "2147483647", "-2147483648", "4294967296", "99999999999999999999", "1e308", "0.5", "0001", "null", "10"};
    std::mt19937 _random{7};
};

/// Reads damaged texts of the record, and uses what comes out. Some must be readable, and some not, or the damage is none.
template <class TRecord>
void Try(const TRecord& record, const std::function<void(TRecord&)>& use = [](TRecord&) {}) {
    const auto text = WriteJson(ToValue(record), JsonLayout::Compact);
    // The undamaged text must survive reading and writing at full length. Otherwise failures
    // further down would say nothing about the damage.
    ASSERT_EQ(WriteJson(ToValue(ReadStored<TRecord>(text, "record")), JsonLayout::Compact).size(), text.size());
    Damage damage;
    int readable = 0;
    for (int each = 0; each < DamagedTexts; ++each) {
        try {
            // DataError is the one accepted refusal, and any other exception escapes and fails the
            // test. The same goes for use, which runs inside the same try after the record has
            // been counted as readable.
            auto damaged = ReadStored<TRecord>(damage.Of(text), "record");
            ++readable;
            use(damaged);
        } catch (const DataError&) {
        }
    }
    EXPECT_GT(readable, DamagedTexts / 100) << TRecord::RecordName();
    EXPECT_LT(readable, DamagedTexts * 9 / 10) << TRecord::RecordName();
}

TEST(DamagedRecords, OfTheSave) {
    const LogCapture log;
    LevelConfig levels;
    for (int chapter = 1; chapter <= 4; ++chapter) levels.Chapters.push_back({chapter, std::vector<LevelData>(10)});
    // Every list gets at least one entry where it can, because damage only reaches the readers of
    // nested records when the text contains such records.
    auto user = PlayerAtLevel(3);
    user.Progress.UpdateGameLevelProgress(1, 20.5f, 3);
    user.Progress.GetLevelAttempt(2);
    user.Progress.SeenHooks = {"garage"};
    user.Resources.Depots = {0};
    user.Resources.AddLootBox({.CurrencyRewards = {{UserSoftCurrencies::TokenGrip, 3}}, .SkinShardRewards = {{Shared::SkinItems::Taxi, 2}}});
    user.Upgrades.InitializeFreeUpgradesIfNeeded();
    user.Cosmetics.UnlockData.resize(1);
    user.LiveOps.FreeRouteRewards = {{1, 1, RouteState::Claimed}};
    user.Achievements.AchievementDatas = {{1, CosmeticSet(), true}};
    // Text that still parses may hold negative levels or huge numbers, so the record also has to
    // get through the repair, the patches and the comparison. The result of the comparison does
    // not matter, only that it returns.
    Try<UserData>(user, [&](UserData& damaged) {
        UserRepository::EnsureUserDataIntegrity(damaged);
        UserDataPatcher::PatchUserData(damaged, levels);
        damaged.HasMoreProgressThan(user, 39);
    });
}

TEST(DamagedRecords, BesideTheSave) {
    UserStatistics statistics;
    statistics.UserId = "wren";
    // These records are only read. The default for use does nothing with them.
    Try(statistics);
    Try(DailyRewardData{DateTime::UtcNow(), 3});
    Try(EndlessProgressData());
    Try(TrialVehicleData{DateTime::UtcNow(), 1});
    Try(NotificationMetadata{"DailyReward", "Come back", "channel_high", DateTime::Now(), 12});
}

TEST(DamagedRecords, OfThePreviousVersion) {
    LegacyGamePlayerData player;
    player.PlayerLevel = 7;
    // One default entry is enough to bring the fields of the nested record into the text.
    player.SlotData.resize(1);
    player.WorkOrderRecords.resize(1);
    player.RatingPromptLevels = {3, 9};
    player.RatingPopupBools = {true, false};
    player.TapToUnlockData.resize(1);
    const LegacyUserItemsData items{{}, {{"GoldConsumable", 120}}, {{"CommonSkinNonConsumable", {"ADwi9vwuk"}, {"ADwi9vwuk"}}, {"VipRewardNonConsumable", {"Vc1OCNBI"}, {}}}};
    const LegacyAnalyticsUserData analytics;
    // Only one of the three records is damaged at a time and the other two stay whole, so a
    // failure points at the reader or the mapping of that one.
    Try<LegacyGamePlayerData>(player, [&](LegacyGamePlayerData& damaged) { LegacyDataMapper::Map(damaged, items, analytics, 0, 0); });
    Try<LegacyUserItemsData>(items, [&](LegacyUserItemsData& damaged) { LegacyDataMapper::Map(player, damaged, analytics, 0, 0); });
    Try<LegacyAnalyticsUserData>(analytics, [&](LegacyAnalyticsUserData& damaged) { LegacyDataMapper::Map(player, items, damaged, 0, 0); });
    Try(LegacyUserPropertyEventHelperData());
}

}  // namespace
}  // namespace Larkspur::Persistence
