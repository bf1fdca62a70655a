/*
 * Tests the storage adapters for local files, saved games in the cloud and the document store,
 * first alone and then together through the persistence startup. Fakes take the place of the
 * remote services, and their trouble value sets how they misbehave. The cloud adapters reach them
 * through callbacks, so a test can change a service after the storage is built. Helpers step the
 * main loop until a task is done, and a log capture shows which failures were reported.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Common/Utilities/EncryptionUtilities.h"
#include "Core/Entities/UserStatistics.h"
#include "Core/Infrastructures/Authentication.h"
#include "Engine/Basics/ApplicationVersion.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Persistence/Repositories/UserRepository.h"
#include "Persistence/Startup.h"
#include "Presentation/Infrastructures/Storage/FirestoreDataStorage.h"
#include "Presentation/Infrastructures/Storage/GoogleServiceDataStorage.h"
#include "Presentation/Infrastructures/Storage/ObscuredPrefsStorage.h"
#include "Presentation/Infrastructures/Storage/SecureFileStorage.h"
#include "tests/Persistence/Players.h"
#include "tests/Services/TroubledServices.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using namespace Engine;
using Services::Trouble;

// A port that is ready as soon as Initialize is called. The `this->` is needed because
// FinishInitialization comes from a base class that depends on the template parameter.
template <class Port>
struct Started : Port {
    Task<> Initialize() override {
        this->FinishInitialization(true);
        co_return;
    }
};

// Gives a fixed user without any real sign-in. Prefs are ignored because nothing has to be
// remembered.
struct SignedIn : Started<Core::IAuthentication> {
    void BindDependency(Core::ILocalPrefsStorage&) override {}
    std::string GetUserId() override { return "wren"; }
    std::string GetDisplayName() override { return "Wren"; }
    Task<> SignIn() override { co_return; }
};

// The smallest record worth storing. Its default text is not empty, so a load that falls back to a
// default Letter can be told from one that read an empty text.
struct Letter {
    std::string text = "nothing yet";
    DESCRIBE(Letter, text)
};

// Steps the loop in frames of 0.02 s until the task is done or `longest` seconds have been
// stepped, about 1000 frames for the default 20. The seconds are counted in steps, not on a real
// clock, so long timeouts pass quickly.
template <class T>
T Finish(MainLoop& loop, Task<T> task, float longest = 20) {
    for (float time = 0; time < longest && !task.IsDone(); time += 0.02f) loop.Step(0.02f);
    return task.GetResult();
}

// ------------------------------------------------------------- files on this device

TEST(SecureFileStorage, KeepsFilesInTheirFormat) {
    const TemporaryDataFolder folder;
    const LogCapture log;
    SecureFileStorage files;
    const auto path = DataFolder() / "Data" / "letter_Config.kfx";
    const auto json = SealRecord("{\n  \"text\": \"Grüße\"\n}");

    EXPECT_FALSE(SecureFileStorage::HasFile("letter"));
    EXPECT_EQ(files.LoadFile<Letter>("letter", true), Letter());
    // Asking for a missing file gives a default Letter and must not create the folder as a side
    // effect.
    EXPECT_FALSE(std::filesystem::exists(DataFolder()));
    files.SaveFile("letter", Letter{"Grüße"}, false);
    // The outcome of a write is asked from Flush, which names the same file; the end of this test
    // shows it returning false.
    EXPECT_TRUE(files.Flush("letter"));
    EXPECT_TRUE(SecureFileStorage::HasFile("letter"));
    EXPECT_EQ(ReadFile(path), json);
    // This save is read back without a Flush in between, so the load has to give what was saved
    // last. By then the file holds the encrypted form of the same sealed JSON that was written
    // plainly above.
    files.SaveFile("letter", Letter{"Grüße"}, true);
    EXPECT_EQ(files.LoadFile<Letter>("letter", true).text, "Grüße");
    EXPECT_EQ(ReadFile(path), Common::EncryptionUtilities::EncryptData(json));
    EXPECT_EQ(log.Lines().size(), 0u);

    // An empty optional has no letter in it, and loading it again must give a default one.
    files.SaveFile("null", std::optional<Letter>(), false);
    EXPECT_EQ(files.LoadFile<Letter>("null", false), Letter());
    std::ofstream(path) << "damaged";
    // The backup goes as well, or the load could recover from it and the damage would not show.
    std::filesystem::remove(path.string() + ".bak");
    EXPECT_EQ(files.LoadFile<Letter>("letter", true), Letter());
    EXPECT_TRUE(log.Has(LogLevel::Error, "SaveLoadManager: Load Error: "));

    files.DeleteAllSavedData();
    EXPECT_TRUE(std::filesystem::is_empty(path.parent_path()));
    // A plain file where the data folder belongs makes the next write fail.
    std::filesystem::remove_all(DataFolder());
    std::ofstream(DataFolder()) << "in the way";
    files.SaveFile("letter", Letter(), true);
    EXPECT_FALSE(files.Flush("letter"));
    EXPECT_TRUE(log.Has(LogLevel::Error, "SaveLoadManager: Save Error: "));
}

// ------------------------------------------------------------- copies in the cloud

struct Cloud {
    // Made first and destroyed last, so the storage declared below never outlives the loop that
    // its tasks run on.
    MainLoop loop;
    LogCapture log;
    SignedIn authentication;
    std::shared_ptr<Services::TroubledSavedGames> games = std::make_shared<Services::TroubledSavedGames>();
    // The storage gets a callback instead of the client, so a test can still take `games` away or
    // set isOutOfOrder after the constructor and before the first load.
    GoogleServiceDataStorage storage{[this] {
        if (isOutOfOrder) throw std::runtime_error("no service");
        return games;
    }};
    bool isOutOfOrder = false;

    Cloud() {
        storage.BindDependency(authentication);
        authentication.Initialize().Forget();
    }
    auto Load() { return Finish(loop, storage.LoadFile<Letter>("letter", true)); }
};

TEST(GoogleServiceDataStorage, TellsWhatItReadFromWhatItCouldNot) {
    // IsReadable tells "there is no data" from "nobody knows": an empty slot and a stored null are
    // readable without data, a timeout is not. Damaged text counts as readable only if a copy of
    // it could be put aside first; when there is no room for the copy, the same text makes the
    // result unreadable.
    const struct {
        const char* name;
        std::function<void(Cloud&)> prepare;
        bool isReadable;
        std::string text;  // empty: no data
        std::string error;
    } table[] = {
        {"a letter", [](Cloud& cloud) { cloud.games->games["letter"] = R"({"text": "hello"})"; }, true, "hello", ""},
        {"nothing yet", [](Cloud&) {}, true, "", ""},
        {"null", [](Cloud& cloud) { cloud.games->games["letter"] = "null"; }, true, "", ""},
        {"slow", [](Cloud& cloud) { cloud.games->trouble = Trouble::Slow; }, false, "", "Loading from the cloud timed out."},
        {"silent", [](Cloud& cloud) { cloud.games->trouble = Trouble::Silent; }, false, "", "Loading from the cloud timed out."},
        {"failing", [](Cloud& cloud) { cloud.games->trouble = Trouble::Failing; }, false, "", "Failed to open saved game: InternalError"},
        {"damaged", [](Cloud& cloud) { cloud.games->games["letter"] = "{"; }, true, "", "Failed to parse saved game: letter: "},
        {"damaged, and no room to keep it", [](Cloud& cloud) { cloud.games->games["letter"] = "{", cloud.games->trouble = Trouble::Full; }, false, "",
         "Failed to parse saved game: letter: "},
        {"no client", [](Cloud& cloud) { cloud.games = nullptr; }, false, "", "SavedGameClient is null."},
        {"no service", [](Cloud& cloud) { cloud.isOutOfOrder = true; }, false, "", "Failed to activate Play Games: no service"},
    };
    for (const auto& row : table) {
        SCOPED_TRACE(row.name);
        Cloud cloud;
        row.prepare(cloud);
        const auto result = cloud.Load();
        EXPECT_EQ(result.IsReadable, row.isReadable);
        EXPECT_EQ(result.Data ? result.Data->text : "", row.text);
        // Exactly one error for a failing row: the same failure must not be logged again on its
        // way up. Rows without an error text must log none.
        EXPECT_EQ(cloud.log.Count(LogLevel::Error), row.error.empty() ? 0 : 1);
        EXPECT_TRUE(row.error.empty() || cloud.log.Has(LogLevel::Error, row.error));
        Finish(cloud.loop, cloud.storage.SaveFile("letter", Letter{"x"}, true));  // ends, whatever the trouble
        // The save above has written to the entry itself, so the damaged text lives on only in the
        // copy that the load put aside.
        if (row.name == std::string("damaged")) EXPECT_EQ(cloud.games->games["letter-damaged"], "{");
    }
}

TEST(GoogleServiceDataStorage, SendsOnlyTheNewestText) {
    Cloud cloud;
    cloud.games->trouble = Trouble::Slow;
    Letter letter{"1"};
    // While this save is under way, later ones send nothing themselves. Their text waits, and a
    // newer one takes its place: "1" is sent, "2" waits, "3" replaces it, which makes two commits.
    const auto first = cloud.storage.SaveFile("letter", letter, true);
    cloud.loop.Step(0.02f);  // on its way
    letter.text = "2";
    const auto second = cloud.storage.SaveFile("letter", letter, true);
    // Done at once, although its text has not been sent: a save that only leaves its text for the
    // running one has nothing to wait for.
    EXPECT_TRUE(second.IsDone());
    letter.text = "3";
    cloud.storage.SaveFile("letter", letter, true).Forget();
    // This text is not saved. It shows that the storage took the text when SaveFile was called and
    // does not look at the letter again.
    letter.text = "4";
    cloud.games->trouble = Trouble::None;
    // Waiting for the first save is enough, because that task also sends the text left waiting.
    Finish(cloud.loop, first);
    ASSERT_EQ(cloud.games->commits.size(), 2u);
    EXPECT_EQ(cloud.games->commits[0], SealRecord("{\n  \"text\": \"1\"\n}"));
    EXPECT_EQ(cloud.games->commits[1], SealRecord("{\n  \"text\": \"3\"\n}"));
    EXPECT_TRUE(cloud.games->description.starts_with("Updated at 2"));
}

TEST(GoogleServiceDataStorage, WaitsNoLongerThanTheGamePlays) {
    Cloud cloud;
    cloud.games->trouble = Trouble::Silent;
    const auto load = cloud.storage.LoadFile<Letter>("letter", true);
    // The timeout counts scaled time, so these ten seconds add nothing to it. Afterwards 6.8 s are
    // too short and 6.8 + 0.5 = 7.3 s are enough, so the limit lies between the two.
    cloud.loop.time.scale = 0;
    cloud.loop.Run(10, 0.1f);
    EXPECT_FALSE(load.IsDone());
    cloud.loop.time.scale = 1;
    cloud.loop.Run(6.8f, 0.1f);
    EXPECT_FALSE(load.IsDone());
    cloud.loop.Run(0.5f, 0.1f);
    EXPECT_TRUE(load.IsDone());

    // A save that finds no room still ends, and leaves a warning instead of an exception.
    cloud.games->trouble = Trouble::Full;
    Finish(cloud.loop, cloud.storage.SaveFile("letter", Letter(), true));
    EXPECT_TRUE(cloud.log.Has(LogLevel::Warning, "Saving to the cloud failed."));
}

// ------------------------------------------------------------- the document store

struct RemoteValues : Started<Core::IRemoteConfig> {
    // Tests change this directly. RemoteConfigData hands out a reference to it, so the storage
    // sees the change the next time it asks.
    Core::RemoteConfigData data;
    RemoteValues() { data.FirestoreRemoteConfig.IsFireStoreEnabled = true; }
    void BindDependency(const Core::GameDesignConfig&) override {}
    const Core::RemoteConfigData& RemoteConfigData() const override { return data; }
};

// The document storage with its fakes, bound but not yet started, so that a test can use it before
// Start. The folder is declared before the store because its path goes into the store's
// constructor.
struct SharedDocuments {
    TemporaryDataFolder folder;
    MainLoop loop;
    LogCapture log;
    Started<Core::IFirebaseCore> core;
    RemoteValues remoteValues;
    std::shared_ptr<Services::TroubledDocumentStore> store = std::make_shared<Services::TroubledDocumentStore>(folder.path);
    bool isOnline = true;
    FirestoreDataStorage storage{[this] { return store; }, [this] { return isOnline; }};

    SharedDocuments() {
        storage.BindDependency(core);
        storage.BinDependency(remoteValues);
        // The remote values are ready from the beginning; the Firebase core becomes ready only in
        // Start.
        remoteValues.Initialize().Forget();
    }
    void Start() {
        core.Initialize().Forget();
        Finish(loop, storage.Initialize());
    }
    // Like Finish, but it also lets 0.1 ms of real time pass before each step, so work outside the
    // loop can get on too. It has no time limit, so the task must be one that ends.
    template <class T>
    T Wait(Task<T> task) {
        while (!task.IsDone()) {
            std::this_thread::sleep_for(std::chrono::microseconds(100));
            loop.Step(0.01f);
        }
        return task.GetResult();
    }
    // Writes straight into the store, past the storage under test, so rows can exist before that
    // has started.
    void Put(const char* collection, const char* id, Services::Document document) { Wait(store->Replace(collection, id, std::move(document), "")); }
};

TEST(FirestoreDataStorage, ReadsRowsOrNothing) {
    SharedDocuments documents;
    // Asks for two rows, lowest Order first. With Orders 3, 1 and 2 in the store, TR and GB come
    // back and CH is cut off.
    const auto countries = [&] { return documents.Wait(documents.storage.GetLeaderboardTopCountries("countries", "Order", 2)); };
    documents.Put("countries", "a", {{"Country", "CH"}, {"Order", 3}, {"Record", "9 km"}});
    EXPECT_TRUE(countries().empty());  // not started
    documents.Start();
    // A null Record is allowed and reads as an empty text.
    documents.Put("countries", "b", {{"Country", "TR"}, {"Order", 1}, {"Record", Value()}});
    documents.Put("countries", "c", {{"Country", "GB"}, {"Order", 2}, {"Record", "8 km"}});
    EXPECT_EQ(countries(), (std::vector<Core::LeaderboardCountryData>{{"TR", 1, ""}, {"GB", 2, "8 km"}}));
    // The number 12 is accepted for Percentage and becomes the text "12", unlike a number in
    // Record further down.
    documents.Put("flags", "a", {{"Distance", 500}, {"Label", "500 m"}, {"Percentage", 12}});
    EXPECT_EQ(documents.Wait(documents.storage.GetEndlessFlagData("flags")), (std::vector<Shared::EndlessFlagData>{{500, "500 m", "12"}}));
    EXPECT_EQ(documents.log.Count(LogLevel::Error), 0);

    // Being offline is an ordinary state: the list is empty and no error is logged.
    documents.isOnline = false;
    EXPECT_TRUE(countries().empty());
    EXPECT_EQ(documents.log.Count(LogLevel::Error), 0);
    documents.isOnline = true;
    // A number where Record should be a text spoils the whole answer, not just its row.
    documents.Put("countries", "b", {{"Country", "TR"}, {"Order", 1}, {"Record", 7}});
    EXPECT_TRUE(countries().empty());
    documents.store->trouble = Trouble::Failing;
    EXPECT_TRUE(countries().empty());
    EXPECT_TRUE(documents.Wait(documents.storage.GetEndlessFlagData("flags")).empty());
    // One error for the row with the wrong type and one for each of the two failing queries.
    EXPECT_EQ(documents.log.Count(LogLevel::Error), 3);
}

TEST(FirestoreDataStorage, UploadsStatisticsWhereItMay) {
    SharedDocuments documents;
    Core::UserStatistics statistics;
    // An id with path characters in it: the document must be found again under this very text.
    statistics.UserId = "../wren";
    statistics.TotalCoinCount = 5;
    const auto upload = [&] { documents.Wait(documents.storage.UploadStatistics(statistics)); };
    // The application version is part of the collection's name, so each version's statistics stay
    // apart.
    const auto stored = [&] { return documents.Wait(documents.store->Read("Statistics_" + ApplicationVersion(), "../wren")); };
    upload();
    EXPECT_TRUE(documents.log.Has(LogLevel::Warning, "[FirestoreDataStorage] FirestoreDataStorage is not initialized. Cannot upload stats."));
    documents.Start();
    // Switched off by the remote config, the upload does nothing and reports no error.
    documents.remoteValues.data.FirestoreRemoteConfig.IsFireStoreEnabled = false;
    upload();
    EXPECT_EQ(documents.log.Count(LogLevel::Error), 0);
    EXPECT_FALSE(stored());

    documents.remoteValues.data.FirestoreRemoteConfig.IsFireStoreEnabled = true;
    upload();
    ASSERT_TRUE(stored());
    const Value document(*stored());
    EXPECT_EQ(*document.Find("TotalCoinCount")->As<std::int64_t>(), 5);
    EXPECT_TRUE(document.Find("LastUpdatedTimestamp"));

    statistics.UserId.reset();
    upload();
    EXPECT_TRUE(documents.log.Has(LogLevel::Error, "UserId is null or empty."));
}

TEST(FirestoreDataStorage, RanksPlayers) {
    SharedDocuments documents;
    documents.Start();
    auto& storage = documents.storage;
    // The documents are named after the record, while the user id inside is the same for all
    // three.
    for (const int record : {100, 300, 200}) documents.Wait(storage.UpdateLeaderboardUserData(std::to_string(record), {"id", "Wren", record, 0}, "players"));
    // Strictly greater: 200 and 300 count, 100 itself does not.
    EXPECT_EQ(documents.Wait(storage.GetCountOfValuesGreaterThan(100, "players", "Record")), 2);
    EXPECT_EQ(documents.Wait(storage.GetLeaderboardTopPlayers("players", "Record", 1)), (std::vector<Core::LeaderboardUserData>{{"id", "Wren", 300, 0}}));
    EXPECT_EQ(documents.Wait(storage.GetLeaderboardUserData("players", "200"))->Record, 200);
    EXPECT_FALSE(documents.Wait(storage.GetLeaderboardUserData("players", "none")));
    // With a silent store the count ends as 0. Reading one player throws on failure instead, since
    // an empty result already means that there is no such player.
    documents.store->trouble = Trouble::Silent;
    EXPECT_EQ(documents.Wait(storage.GetCountOfValuesGreaterThan(100, "players", "Record")), 0);
    documents.store->trouble = Trouble::Failing;
    EXPECT_THROW(documents.Wait(storage.GetLeaderboardUserData("players", "200")), std::runtime_error);
}

// ------------------------------------------------------------- everything together

TEST(Storage, KeepsAPlayerOnTwoDevices) {
    const TemporaryDataFolder folder;
    const auto games = std::make_shared<Services::TroubledSavedGames>();
    // One start of the game on one device. Only the folder and `games` outlive the call; the loop,
    // files and storages are built anew. XDG_DATA_HOME selects the device's data folder, so it is
    // set before DataFolder() is asked for below.
    const auto play = [&](const char* device, int levels) {
        setenv("XDG_DATA_HOME", (folder.path / device).c_str(), 1);
        MainLoop loop;
        SignedIn authentication;
        authentication.Initialize().Forget();
        SecureFileStorage files;
        Preferences preferences(DataFolder() / "preferences.json");
        ObscuredPrefsStorage prefs(preferences);
        GoogleServiceDataStorage cloud([&] { return games; });
        cloud.BindDependency(authentication);
        // The document store takes no part here: it is offline and has no client.
        FirestoreDataStorage documents([] { return nullptr; }, [] { return false; });
        Core::LevelConfig levelConfig;
        levelConfig.Chapters.push_back({1, std::vector<Core::LevelData>(40)});
        const auto repositories = Finish(loop, Persistence::Startup::Run(files, cloud, prefs, levelConfig, documents));
        auto& users = *repositories->Get<Persistence::UserRepository>();
        const auto user = Finish(loop, users.Load());
        user->Progress.GameLevel += levels;
        // The level is raised on the loaded user and then saved, so both the device and the cloud
        // can hold it for the next call.
        Finish(loop, users.Save(user));
        loop.Run(0.1f);
        return user->Progress.GameLevel;
    };
    // The phone starts at 0 and saves 3. The tablet has no files of its own, gets the 3 from the
    // cloud and adds 2.
    EXPECT_EQ(play("phone", 3), 3);
    EXPECT_EQ(play("tablet", 2), 5);
    games->trouble = Trouble::Silent;
    // The silent cloud cannot tell about the tablet's 5, so the phone goes on from its own 3.
    EXPECT_EQ(play("phone", 1), 4);  // alone
    games->trouble = Trouble::None;
    // Now the phone's 4 meets the 5 in the cloud, and the higher level wins.
    EXPECT_EQ(play("phone", 0), 5);  // the tablet was further
    EXPECT_TRUE(SecureFileStorage::HasFile("WXUserData"));
}

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
