#include <gtest/gtest.h>

#include <set>

#include "Core/Infrastructures/Storage.h"
#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Presentation/Infrastructures/Authentication/FirebaseCore.h"
#include "Presentation/Infrastructures/Authentication/GamehostServicesCore.h"
#include "Presentation/Infrastructures/Authentication/GpgAuthentication.h"
#include "Presentation/Infrastructures/Leaderboard/Leaderboard.h"
#include "tests/Persistence/StandInStorages.h"
#include "tests/Services/TroubledServices.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::Infrastructures {
namespace {

using namespace Core;
using namespace Engine;
using Services::BoardEntry;
using Services::Trouble;

// The one rival on every board. Her score has a fraction, so the tests can see that it is cut to
// 1234 and not rounded to 1235.
struct NobodyElse : Services::OtherDrivers {
    std::string Week() const override { return "this"; }
    std::vector<BoardEntry> EntriesOf(const std::string&) const override { return {{"ann", "Ann", 1234.9}}; }
};

/// The game services as a player may meet them; its boards have trouble of their own.
class TroubledGameServices : public Services::FileGameServices, public Services::TroubledAnswers {
public:
    explicit TroubledGameServices(const std::filesystem::path& path) : FileGameServices(path, std::make_shared<NobodyElse>()) {}
    // Separate from the trouble of the accounts, so a test can sign in without trouble and then
    // meet silent boards.
    Trouble boards = Trouble::None;
    std::vector<std::string> calls;  // what has been asked of the accounts

    Task<> Initialize(std::string environment) override {
        // Noted before the wait, so a call that never gets an answer is on the list too.
        calls.push_back("Initialize " + environment);
        co_await Answer();
        co_await FileGameServices::Initialize(environment);
    }
    Task<> SignIn(std::string userName, std::string password) override {
        calls.push_back("SignIn " + userName + " " + password);
        if (trouble == Trouble::Failing) throw std::runtime_error("out of order");
        co_await FileGameServices::SignIn(userName, password);
    }
    Task<std::vector<BoardEntry>> GetScores(std::string boardId, int limit) override {
        // The condition never comes true, so this task does not finish by itself and only a
        // timeout of the caller can end the wait.
        if (boards == Trouble::Silent) co_await WaitUntil([] { return false; });
        if (boards == Trouble::Failing) throw std::runtime_error("out of order");
        co_return co_await FileGameServices::GetScores(boardId, limit);
    }
    Task<> AddPlayerScore(std::string boardId, double score) override {
        if (boards == Trouble::Silent) co_await WaitUntil([] { return false; });
        co_await FileGameServices::AddPlayerScore(boardId, score);
    }
};

// Signs in at once. The name is open to change, and its "#" is there to be replaced: the game
// services get "Wren _1".
struct KnownPlayer : Services::PlatformSignIn {
    std::string name = "Wren #1";
    Task<Services::SignInAnswer> Authenticate() override { co_return Services::SignInAnswer{Services::SignInStatus::Success, "17", name}; }
};

/// The whole way from a board to the game.
class LeaderboardTest : public testing::Test {
protected:
    // Binds the chain from the preferences over the authentication to the core and the board. Only
    // the authentication is started here; the core is left to the first request that needs it.
    LeaderboardTest() {
        authentication.BindDependency(storages.preferences);
        core.BindDependency(authentication);
        leaderboard.BindDependency(core);
        leaderboard.BindDependency(cloud);
        leaderboard.BindDependency(storages.documents);
        authentication.Initialize().Forget();
    }
    // Steps the loop by a tenth of a second until the task is done or the time is up, then hands
    // on its result or throws its exception. Timeouts under test must therefore strike within 20
    // seconds.
    template <class T>
    T Finish(Task<T> task, float longest = 20) {
        for (float time = 0; time < longest && !task.IsDone(); time += 0.1f) loop.Step(0.1f);
        return task.GetResult();
    }
    auto ReadWorld() { return leaderboard.GetTopUsers(Leaderboards::EndlessWorldLeaderboard, "", 10); }

    const TemporaryDataFolder folder;
    LogCapture log;
    MainLoop loop;
    Persistence::StandInStorages storages;
    std::shared_ptr<KnownPlayer> player = std::make_shared<KnownPlayer>();
    std::shared_ptr<TroubledGameServices> services = std::make_shared<TroubledGameServices>(folder.path / "game-services.json");
    // XA stands here twice on purpose: the first row wins, so its id is "a".
    const SocialLeaderboardConfig boards{{{"World", "w"}, {"ROW", "r"}, {"XA", "a"}, {"XA", "b"}}};
    GpgAuthentication authentication{player};
    GamehostServicesCore core{services, "abcd"};
    FirebaseCore cloud;
    Leaderboard leaderboard{GamehostLeaderboard(services, boards)};
};

TEST_F(LeaderboardTest, SignsInOnceForAllWhoAsk) {
    // A slow answer keeps the sign-in open while both requests arrive, which is the case where it
    // could be started twice.
    services->trouble = Trouble::Slow;
    const auto one = ReadWorld(), other = ReadWorld();
    EXPECT_EQ(Finish(one).size(), 1u);
    EXPECT_EQ(Finish(other)[0], (LeaderboardUserData{"ann", "Ann", 1234, 1}));
    // One "Initialize" and one "SignIn" for two readers.
    ASSERT_EQ(services->calls.size(), 2u);
    const auto password = services->calls[1].substr(std::string("SignIn Wren _1 ").size());
    EXPECT_EQ(password.size(), 30u);
    EXPECT_TRUE(password.starts_with("abcd"));
    // The first four characters are the fixed beginning given to the core, so only the other 26
    // are searched for. They must not turn up in any line of the log.
    for (const auto& line : log.Lines()) EXPECT_EQ(line.text.find(password.substr(4)), std::string::npos);

    // Without a score of one's own there is no rank, rather than a last place.
    EXPECT_FALSE(Finish(leaderboard.GetPlayerRank(Leaderboards::EndlessLocalLeaderboard, "XA")));
    Finish(leaderboard.UpdateLeaderboard("XA", 500));
    const auto own = Finish(leaderboard.GetPlayerRank(Leaderboards::EndlessLocalLeaderboard, "XA"));
    ASSERT_TRUE(own);
    // 500 is below Ann's 1234, hence the second place.
    EXPECT_EQ(*own, (LeaderboardUserData{core.PlayerId(), "Wren _1", 500, 2}));
    // The score was sent for XA alone, yet it stands on the world board as well: one update serves
    // both.
    EXPECT_EQ(Finish(leaderboard.GetSurroundingPlayers(Leaderboards::EndlessWorldLeaderboard, "", 10)).back(), *own);
    EXPECT_THROW(Finish(leaderboard.GetTopUsers(Leaderboards::CampaignLeaderboard, "", 10)), std::invalid_argument);
}

TEST_F(LeaderboardTest, LetsNobodyWaitForGood) {
    services->trouble = Trouble::Silent;
    EXPECT_THROW(Finish(ReadWorld()), TimedOut);

    // Calls the base class by name to get past the override, which would stay silent like the
    // accounts.
    Finish(services->FileGameServices::Initialize("production"));
    services->SignInAnonymously().Forget();
    GamehostLeaderboard players(services, boards);
    // With scaled time standing still, a timeout counted in scaled time would never come.
    Time().scale = 0;  // as between a loss and the revive
    services->boards = Trouble::Silent;
    // Reading and writing differ: a board that cannot be read is shown as empty, while a score
    // that was not delivered must be reported to the caller.
    EXPECT_EQ(Finish(players.GetTopUsers("World", 10)).size(), 0u);
    EXPECT_THROW(Finish(players.UpdateLeaderboard(5, "XB")), TimedOut);
    services->boards = Trouble::Failing;
    EXPECT_EQ(Finish(players.GetTopUsers("World", 10)).size(), 0u);
}

TEST_F(LeaderboardTest, KnowsWhomItCannotSignInByName) {
    const struct {
        const char* name;
        std::function<void()> prepare;
        bool isSignedIn;
    } table[] = {
        {"without a name", [&] { player->name = ""; }, true},
        {"out of order", [&] { services->trouble = Trouble::Failing; }, true},
    };
    for (const auto& row : table) {
        SCOPED_TRACE(row.name);
        row.prepare();
        // Signs in again so that the authentication takes up the changed name before the new core
        // asks for it.
        Finish(authentication.SignIn());
        GamehostServicesCore other(services, "abcd");
        // Before the core is initialized there is no id to give, and asking for it is an error of
        // the caller.
        EXPECT_THROW(other.PlayerId(), std::logic_error);
        other.BindDependency(authentication);
        Finish(other.Initialize());
        EXPECT_EQ(other.IsInitialized(), row.isSignedIn);
        // A player who cannot be signed in by name still ends up with an id of some kind.
        EXPECT_FALSE(other.PlayerId().empty());
    }
}

TEST_F(LeaderboardTest, FindsTheBoardOfALand) {
    const struct {
        const char *code, *id;
    } table[] = {{"XA", "a"}, {"xa", "r"}, {"", "r"}, {"XB", "r"}, {"World", "w"}};
    for (const auto& row : table) EXPECT_EQ(boards.GetId(row.code), row.id);
    // Without a "ROW" line there is nothing to fall back to, and the id is empty.
    EXPECT_EQ((SocialLeaderboardConfig{{{"XA", "a"}}}.GetId("XB")), "");
}

TEST(DriverConfig, HasSomebodyWithinReachAllWeek) {
    const auto& design = *Asset<Presentation::GameDesign::GameDesignStartupConfig>("design");
    const auto& config = design.driverConfig;
    std::set<std::string> leaders;
    for (int week = 0; week < 20; ++week) {
        const auto end = DateTime(2027, 3, 8) + TimeSpan::FromDays(7 * week);
        // Serves as the floor for the first sample: at the start of the week each driver must
        // already have at least half of the worst final distance.
        std::vector<int> before(config.Drivers.size(), config.WorstDistance / 2);  // everybody has driven when the week begins
        int changes = 0;
        // Counts the hours left, from 168 down to 0, so the samples run forward in time to the end
        // of the week.
        for (int hour = 7 * 24; hour >= 0; --hour) {
            const auto distances = config.GetDistances(end, end - TimeSpan::FromHours(hour));
            for (std::size_t driver = 0; driver < distances.size(); ++driver) {
                ASSERT_GE(distances[driver], before[driver]) << config.Drivers[driver].Name;
                // The first sample differs from the made-up floor, not from an earlier hour, so it
                // is not counted.
                changes += hour < 7 * 24 && distances[driver] != before[driver];
            }
            before = distances;
        }
        int leaps = 0;
        for (const auto& driver : config.Drivers) leaps += static_cast<int>(driver.Days.size());
        // Each entry in Days must show as one change of its own: two leaps within the same hour
        // would be seen as one and make the sum too small.
        EXPECT_EQ(changes, leaps);
        // Has to come before the sorting, while an index still belongs to its driver.
        leaders.insert(config.Drivers[static_cast<std::size_t>(std::ranges::max_element(before) - before.begin())].Name);
        std::ranges::sort(before);
        EXPECT_EQ(before.front(), config.WorstDistance);
        EXPECT_EQ(before.back(), config.BestDistance);
        // Neighbours lie about 11 percent apart, so after 1000 the next should have between 1090
        // and 1130. That leaves somebody within reach at every place.
        for (std::size_t place = 1; place < before.size(); ++place) EXPECT_NEAR(static_cast<double>(before[place]) / before[place - 1], 1.11, 0.02);
    }
    EXPECT_GE(leaders.size(), 2u);
}

}  // namespace
}  // namespace Larkspur::Presentation::Infrastructures
