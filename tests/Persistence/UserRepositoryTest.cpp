/*
 * Checks which save the repository takes from file and cloud, what it writes back, and what an
 * open claim holds together or undoes. A test fills the file and scripts the cloud before it
 * loads, because the load first compares the two. Calls that need frames go through Device, which
 * steps the main loop until they are done. Results are read from the shared user object, the
 * stored file and the counters of the storages.
 */
#include "Persistence/Repositories/UserRepository.h"

#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "tests/Persistence/Players.h"
#include "tests/Persistence/StandInStorages.h"

namespace Larkspur::Persistence {
namespace {

using namespace Core;
using namespace Engine;

constexpr const char* userFile = UserRepository::FileName;

/// One start of the game, up to a save on this device and whatever the cloud holds.
struct Device : StandInStorages {
    MainLoop loop;
    LogCapture log;
    UserRepository users;

    Device() { users.Initialize(files, cloud, preferences, documents); }

    // Steps at most 500 frames of 0.02 seconds, so a task that never ends cannot hang the loop. An
    // exception inside the task comes out of GetResult, which the tests with EXPECT_THROW rely on.
    template <class T>
    T Finish(Task<T> task) {
        for (int frame = 0; frame < 500 && !task.IsDone(); ++frame) loop.Step(0.02f);
        return task.GetResult();
    }
    std::shared_ptr<UserData> Load() { return Finish(users.Load()); }
    void Save(std::shared_ptr<UserData> user) { Finish(users.Save(std::move(user))); }
    int StoredLevel() { return files.LoadFile<UserData>(userFile, true).Progress.GameLevel; }
};

/// The save from the cloud: a level, or one of these.
constexpr int Unreadable = -1, Empty = -2;

// Both special values are negative, so an answer from 0 up is a level. Either leaves the cloud
// without a save; only isReadable tells a failure from a cloud that is really empty.
void Answer(StandInCloud& cloud, int answer) {
    cloud.isReadable = answer != Unreadable;
    cloud.save = answer >= 0 ? std::optional(PlayerAtLevel(answer)) : std::nullopt;
}

// While the cloud cannot be read, the local save is in use and a save asks the cloud again before
// it uploads. In "unreadable, then ahead" level 5 stays in use, the first save finds level 7 and
// uploads nothing, so better progress is not overwritten. A load that did read the cloud has
// settled the question, hence no later reads in the last four rows.
TEST(UserRepository, TakesTheCopyWithMoreProgress) {
    const struct {
        const char* name;
        int atLoad, atSave;  // what the cloud answers
        int level;           // in use after the load, from a save at level 5
        int uploaded;        // after the first save; -1 for nothing
        int laterReads;      // of the cloud, by two saves
    } table[] = {
        {"unreadable, then empty", Unreadable, Empty, 5, 5, 1},
        {"unreadable, then not ahead", Unreadable, 5, 5, 5, 1},
        {"unreadable, then ahead", Unreadable, 7, 5, -1, 1},
        {"unreadable for good", Unreadable, Unreadable, 5, -1, 2},
        {"empty", Empty, Empty, 5, 5, 0},
        {"behind", 3, 3, 5, 5, 0},
        {"equal", 5, 5, 5, 5, 0},
        {"ahead", 7, 7, 7, 7, 0},
    };
    for (const auto& row : table) {
        SCOPED_TRACE(row.name);
        Device device;
        device.files.Put(userFile, PlayerAtLevel(5));
        Answer(device.cloud, row.atLoad);
        const auto user = device.Load();
        EXPECT_EQ(user->Progress.GameLevel, row.level);
        EXPECT_EQ(user->Cosmetics.OwnedWheels, std::vector{Shared::WheelItems::DefaultWheel});

        Answer(device.cloud, row.atSave);
        const int reads = device.cloud.reads;
        device.Save(user);
        EXPECT_EQ(device.cloud.LastLevel(), row.uploaded);
        device.Save(user);
        EXPECT_EQ(device.cloud.reads - reads, row.laterReads);
        EXPECT_EQ(device.StoredLevel(), row.level);
        // The condition counts as 0 or 1: a warning is due only where a save meets a level 7 that
        // the load had not seen.
        EXPECT_EQ(device.log.Count(LogLevel::Warning), row.atSave == 7 && row.atLoad != 7);
    }
}

// The game keeps the pointer from its first load, so a recovery has to fill that object rather
// than replace it. The save in between meets level 7 in the cloud and leaves it alone; after the
// recovery, saves upload again.
TEST(UserRepository, RecoversIntoTheSameObject) {
    Device device;
    device.files.Put(userFile, PlayerAtLevel(5));
    Answer(device.cloud, Unreadable);
    const auto user = device.Load();
    EXPECT_FALSE(device.Finish(device.users.TryRecoverFromCloud()));
    Answer(device.cloud, 7);
    device.cloud.save->LastSaveTime = DateTime(2024, 5, 1, 0, 0, 0, DateTimeKind::Local);
    device.Save(user);

    EXPECT_TRUE(device.Finish(device.users.TryRecoverFromCloud()));
    EXPECT_EQ(user->Progress.GameLevel, 7);
    EXPECT_EQ(user->Cosmetics.OwnedSkins.size(), 1u);
    EXPECT_EQ(user->LastSaveTime.Year(), 2024);
    EXPECT_EQ(device.StoredLevel(), 7);
    EXPECT_EQ(device.cloud.uploads.size(), 0u);
    EXPECT_EQ(device.Load(), user);
    device.Save(user);
    EXPECT_EQ(device.cloud.LastLevel(), 7);

    const int reads = device.cloud.reads;
    EXPECT_FALSE(device.Finish(device.users.TryRecoverFromCloud()));  // nothing to recover from any more
    EXPECT_EQ(device.cloud.reads, reads);
}

// The stored time lies 400 days ahead of the clock. A save stamped with the plain clock time would
// look older than the one before it, so the new time has to pass the stored one.
TEST(UserRepository, CountsANewerSaveAsNewerWhateverTheClockSays) {
    Device device;
    auto last = PlayerAtLevel(5);
    last.LastSaveTime = DateTime::UtcNow() + TimeSpan::FromDays(400);
    device.files.Put(userFile, last);
    const auto user = device.Load();
    device.Save(user);
    EXPECT_TRUE(user->HasMoreProgressThan(last));
    last = *user;
    device.Save(user);
    EXPECT_TRUE(device.files.LoadFile<UserData>(userFile, true).HasMoreProgressThan(last));
}

TEST(UserRepository, KeepsWhatANewerVersionHasStored) {
    Device device;
    device.files.texts[userFile] = R"({"Progress":{"GameLevel":5,"Chests":[{"Id":3},null]},"Garage":{"Lamps":2.5,"Name":"Wren"},
        "Upgrades":{"CarParts":{"GripLevel":3,"HornLevel":4}},"LiveOps":{"DailyReward":{"LastClaimedDay":2,"Missed":1},"PaidEndlessPlace":null}})";
    const auto user = device.Load();
    user->Progress.GameLevel = 6;
    // A fresh object sets LastClaimedDay from 2 back to 0, yet Missed, which this object was never
    // given, has to keep its 1.
    user->LiveOps.DailyReward = DailyRewardData();
    device.Save(user);
    ASSERT_EQ(device.cloud.uploads.size(), 1u);
    for (const auto& text : {device.files.texts[userFile], device.cloud.uploads[0]}) {
        const auto stored = ParseJson(text, "save");
        // Follows the path member by member. Once a step is not found the rest is skipped, and the
        // word missing makes the comparison fail readably.
        const auto partOf = [&](std::initializer_list<const char*> path) {
            const auto* part = &stored;
            for (const auto* name : path) part = part ? part->Find(name) : nullptr;
            return part ? WriteJson(*part, JsonLayout::Compact) : "missing";
        };
        EXPECT_EQ(partOf({"Progress", "GameLevel"}), "6");
        EXPECT_EQ(partOf({"Progress", "Chests"}), R"([{"Id":3},null])");
        EXPECT_EQ(partOf({"Garage"}), R"({"Lamps":2.5,"Name":"Wren"})");
        EXPECT_EQ(partOf({"Upgrades", "CarParts", "HornLevel"}), "4");
        EXPECT_EQ(partOf({"LiveOps", "DailyReward", "LastClaimedDay"}), "0");
        EXPECT_EQ(partOf({"LiveOps", "DailyReward", "Missed"}), "1");
    }
}

// The cloud's 40 counts as 39 here, so the levels tie and the deliveries decide, 60 against 50.
// Compared as they stand, 40 would win and ten deliveries would be lost. The limit has to be set
// before the load, which does the comparing.
TEST(UserRepository, ComparesNoLevelsBeyondTheLast) {
    // 40 levels won; the next start puts the player on the last one again, but the cloud still says 40.
    Device device;
    device.users.SetHighestGameLevel(39);
    auto local = PlayerAtLevel(39);
    local.Progress.CompletedDeliveriesCount = 60;
    device.files.Put(userFile, local);
    auto old = PlayerAtLevel(40);
    old.Progress.CompletedDeliveriesCount = 50;
    device.cloud.Put(old);
    EXPECT_EQ(device.Load()->Progress.CompletedDeliveriesCount, 60);
}

TEST(UserRepository, LoadsOnceForEverybody) {
    Device device;
    device.cloud.isSlow = device.cloud.isBroken = true;
    // Both calls come before a frame has run, so they share one unfinished load, its single read
    // and its failure.
    const auto failing = device.users.Load(), withIt = device.users.Load();
    EXPECT_THROW(device.Finish(failing), std::runtime_error);
    EXPECT_THROW(device.Finish(withIt), std::runtime_error);
    EXPECT_EQ(device.cloud.reads, 1);

    device.cloud.isBroken = false;  // the next one tries again
    const auto one = device.users.Load(), other = device.users.Load();
    EXPECT_EQ(device.Finish(one), device.Finish(other));
    EXPECT_EQ(device.cloud.reads, 2);
    EXPECT_EQ(device.files.reads, 2);
}

// The first save is done before its slow check of the cloud has ended. What goes up must be the
// level set in between, not the state at the time of the call.
TEST(UserRepository, UploadsWhatIsTrueAfterTheCheck) {
    Device device;
    Answer(device.cloud, Unreadable);
    const auto user = device.Load();
    Answer(device.cloud, Empty);
    device.cloud.isSlow = true;
    device.Save(user);
    user->Progress.GameLevel = 1;
    device.Save(user);
    device.loop.Run(2);
    EXPECT_EQ(device.cloud.uploads.size(), 1u);  // the second save left it to the first
    EXPECT_EQ(device.cloud.LastLevel(), 1);
}

// ------------------------------------------------------------- claims

/// A shop that sells loot boxes, each for 20 of a new player's 50 coins.
struct BoxShop {
    Device& device;
    std::shared_ptr<UserData> user = device.Load();

    Task<> Pay() {
        user->Resources.Coins -= 20;
        co_await device.users.Save(user);
    }
    // Saves before it throws, so a failure also shows that a save inside a claim is not final.
    Task<> GiveBox(bool isBroken) {
        const UserRepository::Claim claim(device.users);
        user->Resources.AddLootBox({});
        co_await device.users.Save(user);
        if (isBroken) throw std::runtime_error("the box has no content");
    }
    // The claim is opened before the coins are counted and covers payment and boxes together. The
    // default -1 matches no box, so none breaks.
    Task<bool> Buy(int boxes = 1, int brokenBox = -1) {
        const UserRepository::Claim claim(device.users);
        if (user->Resources.Coins < 20) co_return false;
        co_await Pay();
        for (int box = 0; box < boxes; ++box) co_await GiveBox(box == brokenBox);
        co_return true;
    }
    std::pair<int, std::size_t> Balance() const { return {user->Resources.Coins, user->Resources.ReadyToClaimLootBoxes.size()}; }
    std::pair<int, std::size_t> Stored() const {
        const auto stored = device.files.LoadFile<UserData>(userFile, true);
        return {stored.Resources.Coins, stored.Resources.ReadyToClaimLootBoxes.size()};
    }
};

TEST(Claim, RunsThroughAndWritesOnce) {
    Device device;
    BoxShop shop{device};
    // The coins go from 50 to 30 for two boxes, then to 10 for one, and the third purchase is
    // refused. No frame is run, so all three have to finish within the call.
    const auto taps = {shop.Buy(2), shop.Buy(), shop.Buy()};  // in one frame
    std::vector<bool> answers;
    for (const auto& tap : taps) {
        ASSERT_TRUE(tap.IsDone());
        answers.push_back(tap.GetResult());
    }
    EXPECT_EQ(answers, (std::vector{true, true, false}));
    EXPECT_EQ(shop.Balance(), std::pair(10, std::size_t{3}));
    EXPECT_EQ(shop.Stored(), shop.Balance());
    // The purchases call Save three times and twice, but the file is written once for each
    // outermost claim.
    EXPECT_EQ(device.files.writes, 2);
    EXPECT_EQ(device.cloud.uploads.size(), 2u);
}

TEST(Claim, PutsTheSaveBackAfterAnError) {
    Device device;
    BoxShop shop{device};
    const auto before = *shop.user;
    // The second box breaks when the payment and the first box have been saved already. The
    // exception leaves both claims, so all of it is undone.
    EXPECT_THROW(shop.Buy(2, 1).GetResult(), std::runtime_error);
    EXPECT_EQ(*shop.user, before);
    EXPECT_EQ(device.files.writes, 0);

    // Buy leaves 30 coins and 1 box. The broken second box is taken back, and the rest is written
    // when the outer claim ends.
    const auto buyWhatWorks = [](BoxShop& shop) -> Task<> {
        const UserRepository::Claim claim(shop.device.users);
        co_await shop.Buy();
        try {
            co_await shop.GiveBox(true);
        } catch (const std::runtime_error&) {  // only the inner claim is put back
        }
    };
    buyWhatWorks(shop).GetResult();
    EXPECT_EQ(shop.Stored(), std::pair(30, std::size_t{1}));
    EXPECT_EQ(device.files.writes, 1);
    EXPECT_EQ(device.Load(), shop.user);
    EXPECT_EQ(device.log.Count(LogLevel::Error), 0);
}

TEST(Claim, LosesNothingWhenItWaits) {
    Device device;
    BoxShop shop{device};
    const auto buyAfterAFilm = [](BoxShop& shop) -> Task<> {
        const UserRepository::Claim claim(shop.device.users);
        co_await shop.Pay();
        co_await Delay(1);
        throw std::runtime_error("the film was closed");
    };
    const auto purchase = buyAfterAFilm(shop);
    device.loop.Run(0.5f);
    // A payment from elsewhere while the claim waits: 50 less 20 less 20 leaves 10. Putting the
    // old save back after the error would return to 50 and wipe out this payment too, so nothing
    // is undone and an error is logged.
    shop.Pay().GetResult();
    device.loop.Run(1);
    EXPECT_TRUE(purchase.HasFailed());
    EXPECT_EQ(shop.Stored().first, 10);  // what others have done meanwhile stays
    EXPECT_EQ(device.log.Count(LogLevel::Error), 1);
}

}  // namespace
}  // namespace Larkspur::Persistence
