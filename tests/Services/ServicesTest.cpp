/*
 * Runs the file-backed services against a temporary folder and looks at both their answers and the
 * files they leave. Where tasks need time, Finish steps a MainLoop until they are done. Several
 * tests build a second object on the same path, so that what it knows must come from the disk.
 * Others overwrite the files with rubbish and expect the service to go on as if it had none.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>
#include <thread>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Services/Achievements.h"
#include "Services/DocumentStore.h"
#include "Services/EventCollector.h"
#include "Services/FileNames.h"
#include "Services/SavedGames.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Services {
namespace {

using namespace Engine;

/// Gives the disk its time.
template <class T>
T Finish(MainLoop& loop, Task<T> task) {
    // There is no limit on the rounds: a task that does not complete hangs the test instead of
    // failing it.
    while (!task.IsDone()) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        loop.Step(0.01f);
    }
    return task.GetResult();
}

TEST(FileNames, NeverLeadElsewhereNorMeet) {
    // 400 characters are more than the 255 bytes usual file systems allow for a name. The two long
    // ids differ in their last character alone, so merely cutting them short would make them meet.
    const std::string longId(400, '/');
    std::set<std::string> names;
    // The length 3 keeps the zero byte in "a\0b". "a%00b" is how percent-encoding would write that
    // same id, so a plain percent sign must not pass through unchanged.
    for (const auto& id : {std::string(), std::string(".."), std::string("../../save"), std::string("/etc"), std::string("a\0b", 3), std::string("a%00b"),
                                 std::string("Wren 1"), std::string("Grüße"), longId, longId + "."}) {
        const auto name = FileNameOf(id);
        EXPECT_EQ(name.find_first_of(std::string("/.\0", 3)), std::string::npos) << name;
        EXPECT_LT(name.size(), 230u);
        EXPECT_TRUE(names.insert(name).second) << name;
    }
    EXPECT_EQ(FileNameOf("WXUserData"), "WXUserData");
}

TEST(FileSavedGames, LastFromStartToStart) {
    const TemporaryDataFolder around;
    const auto folder = around.path / "saved-games";
    MainLoop loop;
    {
        // The inner scope ends this object before the next one opens the folder, so the later Read
        // cannot be answered from its memory.
        FileSavedGames games(folder);
        EXPECT_EQ(Finish(loop, games.Open("../save")), SavedGameStatus::Success);
        EXPECT_EQ(Finish(loop, games.Read("../save")).bytes, "");
        EXPECT_EQ(Finish(loop, games.Commit("../save", "two\nlines", "{\n}")), SavedGameStatus::Success);
    }
    FileSavedGames games(folder);
    EXPECT_EQ(Finish(loop, games.Read("../save")).bytes, "{\n}");
    // Taken literally, "../save" would have led from saved-games to this very place.
    EXPECT_FALSE(std::filesystem::exists(around.path / "save"));

    const LogCapture log;
    for (const auto& file : std::filesystem::directory_iterator(folder)) std::ofstream(file.path()) << "damaged";
    EXPECT_EQ(Finish(loop, games.Read("../save")).bytes, "");
    EXPECT_TRUE(log.Has(LogLevel::Error, "cannot be read"));
    EXPECT_EQ(Finish(loop, games.Commit("../save", "", "new")), SavedGameStatus::Success);
    const std::filesystem::directory_iterator files(folder);
    EXPECT_TRUE(std::any_of(begin(files), end(files), [](const auto& file) { return ReadFile(file.path()) == "damaged"; }));  // kept aside
}

TEST(FileDocumentStore, KeepsAndFindsDocuments) {
    const TemporaryDataFolder folder;
    MainLoop loop;
    FileDocumentStore store(folder.path);
    // Joins the names in the order of the answer, so one string shows both which documents came
    // and how they were sorted.
    const auto names = [&](DocumentQuery query) {
        std::string all;
        for (const auto& document : Finish(loop, store.Query(query))) all += *Value(document).Find("Name")->As<std::string>();
        return all;
    };
    EXPECT_EQ(names({"towns"}), "");
    // The order of A does not fit into 32 bits, and that of D is null. The ids start with "../" to
    // show that they are not used as paths.
    for (const auto& [name, order] : {std::pair("B", Value(2)), {"A", Value(std::int64_t{5'000'000'000})}, {"C", Value(1)}, {"D", Value()}}) {
        Finish(loop, store.Replace("towns", std::string("../") + name, {{"Name", name}, {"Order", order}}, ""));
    }
    // Both go to the same id, so F takes the place of E and five documents remain, not six.
    Finish(loop, store.Replace("towns", "no order", {{"Name", "E"}}, "Time"));
    Finish(loop, store.Replace("towns", "no order", {{"Name", "F"}}, "Time"));
    EXPECT_EQ(names({"towns"}).size(), 5u);
    // Ascending, 1, 2 and 5,000,000,000 give C, B, A. Descending, the null of D comes before the
    // numbers, and F is left out because it has no Order.
    EXPECT_EQ(names({"towns", "Order", false, 3}), "CBA");
    EXPECT_EQ(names({"towns", "Order", true}), "DABC");
    // B and A are above 1; C equals it and D is null, so neither counts.
    EXPECT_EQ(Finish(loop, store.CountAbove("towns", "Order", 1)), 2);
    EXPECT_FALSE(Finish(loop, store.Read("towns", "G")));
    const auto document = Finish(loop, store.Read("towns", "no order"));
    ASSERT_TRUE(document);
    EXPECT_TRUE(Value(*document).Find("Time"));
}

TEST(EventFile, GrowsByALineAndStartsAnewWhenItIsLarge) {
    const TemporaryDataFolder folder;
    const auto path = folder.path / "analytics/events.txt";
    EventFile(path).Add("UI:Home:Play", {});
    EventFile(path).Add("level_end", {{"work_order", "WO_001"}, {"score", 3}});
    const auto text = ReadFile(path);
    EXPECT_EQ(std::ranges::count(text, '\n'), 2);
    EXPECT_TRUE(text.ends_with(R"(  level_end {"work_order":"WO_001","score":3})" "\n")) << text;
    // The two lines are longer than 20, so they move to events-before.txt and the new event starts
    // a file of its own.
    EventFile(path, 20).Add("new", {});
    EXPECT_EQ(ReadFile(folder.path / "analytics/events-before.txt"), text);
    EXPECT_EQ(std::ranges::count(ReadFile(path), '\n'), 1);

    const LogCapture log;
    // The path leads through events.txt, which is a file and no folder, so nothing can be written
    // there. Three lost events may log just one line.
    EventFile lost(path / "nowhere");
    for (int event = 0; event < 3; ++event) lost.Add("lost", {});
    EXPECT_EQ(log.Lines().size(), 1u);
}

TEST(FileAchievements, AreNewOnlyOnce) {
    const TemporaryDataFolder folder;
    const auto path = folder.path / "achievements.json";
    // No loop is stepped here: the answer must be there as soon as Unlock returns.
    EXPECT_EQ(FileAchievements(path).Unlock("parcels-10").GetResult(), UnlockAnswer::IsUnlocked);
    EXPECT_EQ(FileAchievements(path).Unlock("parcels-10").GetResult(), UnlockAnswer::WasUnlockedBefore);
    const LogCapture log;
    for (const auto& file : std::filesystem::directory_iterator(folder.path)) std::ofstream(file.path()) << "[";
    FileAchievements damaged(path);
    // A lone bracket is broken JSON. The earlier unlocking is lost with it, so the same
    // achievement counts as new again.
    EXPECT_EQ(damaged.Unlock("parcels-10").GetResult(), UnlockAnswer::IsUnlocked);
}

}  // namespace
}  // namespace Larkspur::Services
