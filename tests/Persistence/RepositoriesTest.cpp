/*
 * Checks the repositories against storages in memory: which text lands under which key, what a
 * load gives when an entry is missing or damaged, and what is left after an interrupted claim.
 * Repositories made from the same struct share its storages, so a test can write through a
 * repository and then look at the raw value, or plant a raw value and load it. The last test
 * overlaps several tasks on the main loop to see that no count is lost.
 */
#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Persistence/Repositories/NotificationRepository.h"
#include "Persistence/Repositories/PreferenceRepository.h"
#include "Persistence/Repositories/UserStatisticsRepository.h"
#include "tests/Persistence/StandInStorages.h"

namespace Larkspur::Persistence {
namespace {

using namespace Core;
using namespace Engine;

struct Repositories : StandInStorages {
    template <class Repository>
    Repository Make() {
        // Starts without anything remembered from an earlier repository, so what it loads comes
        // from the shared storages.
        Repository repository;
        repository.Initialize(files, cloud, preferences, documents);
        return repository;
    }
};

TEST(PreferenceRepositories, KeepTheirRecords) {
    Repositories stored;
    auto endless = stored.Make<EndlessRepository>();
    // Loading from empty storage gives the default record and writes nothing.
    EXPECT_EQ(endless.Load(), EndlessProgressData());
    EXPECT_TRUE(stored.preferences.values.empty());
    endless.Save({3, 4, false, DateTime(2024, 5, 1), 100, 200});
    // Spells out the stored text, so that a renamed or reordered field is noticed. Three fields
    // were not given and appear with their defaults, the date as year 1.
    EXPECT_EQ(stored.preferences.GetString("WX_Endless_Data", ""), R"({"BestEndlessPosition":3,"LastBestEndlessPosition":4,"IsFirstTimePlayChallenge":false,)"
                                                                   R"("LastEndChallengeTime":"2024-05-01T00:00:00","LastEndlessDistance":100,"BestEndlessDistance":200,)"
                                                                   R"("ShownPosition":0,"ShownEndChallengeTime":"0001-01-01T00:00:00","OtherChallenges":[]})");
    EXPECT_EQ(endless.Load().BestEndlessDistance, 200);

    // Capturing starts here, so the one error counted is that of the damaged text.
    const LogCapture log;
    stored.preferences.SetString("UserTrialVehicleData", "{\"TrialIndex\": tw");  // damaged: as if it had never been there
    EXPECT_EQ(stored.Make<TrialVehicleRepository>().Load(), TrialVehicleData());
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
}

TEST(DailyRewardRepository, MarksTheDayInTheSave) {
    Repositories stored;
    MainLoop loop;
    auto users = stored.Make<UserRepository>();
    auto days = stored.Make<DailyRewardRepository>();
    days.KeepIn(users);
    const auto user = users.Load().GetResult();
    EXPECT_EQ(days.Load(), DailyRewardData());
    // Put into the preferences directly. It is still read as long as the save has no record of its
    // own.
    SavePreference(stored.preferences, "UserDailyRewards", DailyRewardData{DateTime(2024, 5, 1), 3});  // from before
    EXPECT_EQ(days.Load().LastClaimedDay, 3);

    const auto claim = [&](bool isBroken) {
        // The claim lives until the lambda ends. When the exception unwinds it, the day saved
        // inside is taken back to 3, and when it ends normally day 4 stays.
        const UserRepository::Claim claim(users);
        days.Save({DateTime(2024, 5, 2), 4});
        if (isBroken) throw std::runtime_error("no reward");
    };
    EXPECT_THROW(claim(true), std::runtime_error);
    EXPECT_EQ(days.Load().LastClaimedDay, 3);
    claim(false);
    EXPECT_EQ(days.Load().LastClaimedDay, 4);
    // Compares with the file itself, so the day must have been written out and not only kept in
    // memory. The user loaded at the start must show it as well.
    EXPECT_EQ(stored.files.LoadFile<UserData>(UserRepository::FileName, true).LiveOps.DailyReward, user->LiveOps.DailyReward);
}

TEST(NotificationRepository, TracksWhatWasScheduled) {
    Repositories stored;
    const LogCapture log;
    auto notifications = stored.Make<NotificationRepository>();
    // "none" comes back only when the key is missing, which tells a missing index from an empty
    // one.
    const auto index = [&] { return stored.preferences.GetString("notification_meta_all_keys", "none"); };
    notifications.ClearMetadata(1);
    EXPECT_EQ(index(), "none");
    // The repeated 3 replaces its record and is listed once, at its first place.
    for (const int id : {3, 5, 3}) notifications.SaveMetadata(id, {"DailyReward", "Come, \"now\"", "channel_high", DateTime(2024, 5, 1), id});
    EXPECT_EQ(index(), "3,5");
    EXPECT_EQ(notifications.LoadMetadata(5)->Text, "Come, \"now\"");

    // A gap, a letter and the 7, which has no record, are skipped, so only 3 and 5 load.
    stored.preferences.SetString("notification_meta_all_keys", "3,,x,7,5");
    EXPECT_EQ(notifications.LoadAllMetadata().size(), 2u);
    // Only "3," is cut out. The parts that cannot be used stay in the index as they are.
    notifications.ClearMetadata(3);
    EXPECT_EQ(index(), ",x,7,5");
    // Now 3 is cleared, 7 never existed and 5 is unreadable, so nothing loads. Clearing all must
    // still remove the damaged entry.
    stored.preferences.SetString("notification_meta_5", "?");
    EXPECT_TRUE(notifications.LoadAllMetadata().empty());
    notifications.ClearAllMetadata();
    EXPECT_TRUE(stored.preferences.values.empty());

    notifications.SaveMetadata(1, {});
    notifications.ClearMetadata(1);
    // Clearing the last id leaves an empty index behind, not a missing one.
    EXPECT_EQ(index(), "");

    EXPECT_EQ(notifications.GetLastEndlessPlayTime(), DateTime());
    stored.preferences.SetString("notif_last_endless_play_time", "yesterday");
    EXPECT_EQ(notifications.GetLastEndlessPlayTime(), DateTime());
    // Counts over the whole test, from the odd index to the time that cannot be read.
    EXPECT_EQ(log.Count(LogLevel::Error), 2);
}

TEST(UserStatisticsRepository, LosesNoCount) {
    Repositories stored;
    MainLoop loop;
    auto statistics = stored.Make<UserStatisticsRepository>();
    // The wait lies between loading and adding, so all three tasks have loaded before the first
    // one adds. If each had data of its own, every save would write 1 and the file would not end
    // at 3.
    const auto count = [](UserStatisticsRepository& statistics) -> Task<> {
        const auto data = co_await statistics.Load();
        co_await NextFrame();
        ++data->TotalCoinCount;
        co_await statistics.Save(data);
    };
    for (int coin = 0; coin < 3; ++coin) count(statistics).Forget();
    loop.Run(1);
    EXPECT_EQ(stored.files.LoadFile<UserStatistics>("UserStatisticsData", true).TotalCoinCount, 3);
    EXPECT_EQ(stored.documents.uploads, 3);
}

}  // namespace
}  // namespace Larkspur::Persistence
