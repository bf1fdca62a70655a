/*
 * Runs the file-based game services, the challenge documents built on them and the platform
 * sign-in inside a temporary folder. The services keep accounts and weekly scores in one file and
 * rank the player among other drivers, who come from a fake with fixed scores and a week that
 * tests can set. The documents turn those boards into query results. Building a service again over
 * the same folder plays the next start of the game.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Writing.h"
#include "Engine/Scenes/MainLoop.h"
#include "Services/ChallengeDocuments.h"
#include "Services/PlatformSignIn.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Services {
namespace {

using namespace Engine;

/// Three on the world's board, each also on that of his land.
struct ThreeDrivers : OtherDrivers {
    // Tests change this while the services are open, to move to another week or back.
    std::string week = "first";
    std::string Week() const override { return week; }
    std::vector<BoardEntry> EntriesOf(const std::string& boardId) const override {
        if (boardId == "north") return {{"ann", "Ann", 900}};
        if (boardId == "south") return {{"bob", "Bob", 500.9}, {"cat", "Cat", 100}};
        // Not in order of score, so the ranks in the tests come from sorting in the services.
        return {{"cat", "Cat", 100}, {"ann", "Ann", 900}, {"bob", "Bob", 500.9}};
    }
};

class FileGameServicesTest : public testing::Test {
protected:
    std::string ReadBoard(FileGameServices& services, const std::string& board = "world") {
        std::string text;
        // Ranks count from 0, and N0 rounds the score: 500.9 is shown as 501.
        for (const auto& entry : services.GetScores(board, 9).GetResult()) text += Format("{0}.{1} {2:N0} ", entry.rank, entry.playerName, entry.score);
        return text;
    }
    /// The next start of the game.
    std::unique_ptr<FileGameServices> Open() {
        auto services = std::make_unique<FileGameServices>(folder.path / "game-services.json", others);
        services->Initialize("production").GetResult();
        return services;
    }

    const TemporaryDataFolder folder;
    LogCapture log;
    std::shared_ptr<ThreeDrivers> others = std::make_shared<ThreeDrivers>();
};

TEST_F(FileGameServicesTest, KeepAccountsAndTheBestOfTheWeek) {
    auto services = Open();
    EXPECT_THROW(services->SignIn("Wren", "secret").GetResult(), AuthenticationError);
    // Without a signed-in player a score is refused as a wrong order of calls. Further down, a
    // signed-in player without a score gets a runtime_error instead.
    EXPECT_THROW(services->AddPlayerScore("world", 1).GetResult(), std::logic_error);
    services->SignUp("Wren", "secret").GetResult();
    const auto id = services->PlayerId();
    services->UpdatePlayerName("Wren the Quick").GetResult();
    EXPECT_THROW(services->GetPlayerScore("world").GetResult(), std::runtime_error);
    services->AddPlayerScore("world", 700).GetResult();
    // Lower than the 700 before it, so the board keeps 700.
    services->AddPlayerScore("world", 300).GetResult();
    EXPECT_EQ(ReadBoard(*services), "0.Ann 900 1.Wren the Quick 700 2.Bob 501 3.Cat 100 ");

    // Closed before the file is read and opened again, so what follows can come only from the
    // file.
    services.reset();
    // The password must not stand in the file as it was typed.
    EXPECT_EQ(ReadFile(folder.path / "game-services.json").find("secret"), std::string::npos);
    services = Open();
    // The account outlives a restart, the sign-in does not.
    EXPECT_FALSE(services->IsSignedIn());
    EXPECT_THROW(services->SignIn("Wren", "Secret").GetResult(), AuthenticationError);
    services->SignIn("Wren", "secret").GetResult();
    EXPECT_EQ(services->PlayerId(), id);
    EXPECT_EQ(services->GetPlayerScore("world").GetResult().rank, 1);
    // The player and two others. Two on each side of rank 1 would have given all four entries.
    EXPECT_EQ(services->GetPlayerRange("world", 2).GetResult().size(), 3u);

    // A new week starts without the player's score, and 50 then puts him behind Cat's 100, at rank
    // 3.
    others->week = "second";
    EXPECT_EQ(ReadBoard(*services), "0.Ann 900 1.Bob 501 2.Cat 100 ");
    services->AddPlayerScore("world", 50).GetResult();
    EXPECT_EQ(services->GetPlayerScore("world").GetResult().rank, 3);
    // Scores are kept week by week, so going back finds the 700 again. Removing it touches only
    // the first week, and the 50 of the second remains.
    others->week = "first";  // the clock was wrong
    EXPECT_EQ(services->GetPlayerScore("world").GetResult().score, 700);
    services->RemovePlayerScore("world").GetResult();
    EXPECT_EQ(ReadBoard(*services), "0.Ann 900 1.Bob 501 2.Cat 100 ");
    others->week = "second";
    EXPECT_EQ(services->GetPlayerScore("world").GetResult().score, 50);
    EXPECT_EQ(log.Lines().size(), 0u);
}

TEST_F(FileGameServicesTest, CountTogetherWhatLandsAndRoundDistancesAsk) {
    std::shared_ptr<FileGameServices> services = Open();
    services->SignInAnonymously().GetResult();
    services->AddPlayerScore("south", 350).GetResult();
    ChallengeDocuments documents(folder.path, services, "world", {{"XN", "north"}, {"XS", "south"}});
    const auto lands = documents.Query({.collection = "leaderboard_countries", .orderField = "Order", .limit = 20}).GetResult();
    ASSERT_EQ(lands.size(), 2u);
    // South adds up to 500.9 + 100 + 350 = 950.9, cut to 950, which beats north's 900 and puts it
    // first.
    EXPECT_EQ(WriteJson(lands[0], JsonLayout::Compact), R"({"Country":"XS","Order":1,"Record":"950"})");
    const auto distances = documents.Query({"endless_data"}).GetResult();
    // The player has scored only in the south, so the world has three drivers. Ann and Bob reached
    // 500, and 2 of 3 is 67%.
    EXPECT_EQ(WriteJson(distances[1], JsonLayout::Compact), R"({"Distance":500,"Label":"500 M","Percentage":"67%"})");
}

TEST(PlatformSignIn, KnowsThePlayerFromTheFirstStartOn) {
    const TemporaryDataFolder folder;
    const LogCapture log;
    // Each call builds a new sign-in over the same file. The name counts only when no readable
    // account is there, which is why "Somebody" is still Wren.
    const auto signIn = [&](const char* name) { return FilePlatformSignIn(folder.path / "account.json", name).Authenticate().GetResult(); };
    const auto first = signIn("Wren");
    EXPECT_EQ(first.status, SignInStatus::Success);
    EXPECT_EQ(signIn("Somebody").displayName, "Wren");
    EXPECT_EQ(signIn("Somebody").playerId, first.playerId);
    // A damaged account does not stop the sign-in: it starts again with the given name and logs
    // one line.
    std::ofstream(folder.path / "account.json") << "damaged";
    EXPECT_EQ(signIn("Wren").displayName, "Wren");
    EXPECT_EQ(log.Lines().size(), 1u);

    const struct {
        // The name is the first word before the first comma. A description that only repeats the
        // login, is empty, has nothing before its commas or holds control characters gives
        // "Driver".
        const char *login, *description, *name;
    } users[] = {{"ada", "Ada Byrd,room 7,,", "Ada"}, {"root", "root", "Driver"}, {"x", "", "Driver"}, {"x", ",,,", "Driver"}, {"x", "\x1b[31m", "Driver"}};
    for (const auto& user : users) EXPECT_EQ(FirstNameFrom(user.login, user.description), user.name);
}

}  // namespace
}  // namespace Larkspur::Services
