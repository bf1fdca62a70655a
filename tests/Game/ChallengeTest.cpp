// The boards of the weekly challenge in the whole game.
#include <gtest/gtest.h>

#include "Application/Run/LevelService.h"
#include "Application/Shop/UserService.h"
#include "Core/Infrastructures/Leaderboard.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "CrestlineSystem/Facade/CrestlineFacade.h"
#include "Presentation/UI/Challenge/EndlessLeaderboardScreen.h"
#include "Presentation/UI/Challenge/EndlessTutorialModal.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;

/// Lets a test reach what the services stand on.
struct Insight : Application::AppService {
    // Taking the member's address through the derived Insight satisfies the access check, while
    // the resulting pointer fits an AppService and so works on the LevelService. No Insight object
    // is needed.
    static Core::ILeaderboard& Boards() {
        const Application::AppService& service = *InterfaceAdapter::AppServices::Get<Application::LevelService>();
        return *(service.*&Insight::Infrastructures)().Get<Core::ILeaderboard>();
    }
};

/// Another week, as when the last one has run out. The design tables outlive the game, so it gives them back.
struct OtherWeek {
    OtherWeek() { window.ToDayOfWeek = DayOfWeek::Saturday; }
    // Sunday is set here, not a remembered value, so the table must have said Sunday before. The
    // other week lasts as long as the object lives.
    ~OtherWeek() { window.ToDayOfWeek = DayOfWeek::Sunday; }
    Core::EndlessChallengeConfig& window = const_cast<Core::EndlessChallengeConfig&>(MvvmRepo::GameDesignConfig().ChallengeConfig.EndlessConfig);
};

class ChallengeTest : public WholeGame {
protected:
    // Works from home and from the boards themselves, which are hidden first so that showing them
    // is a new visit. Show is not waited for: the caller decides how far the row may get before it
    // looks.
    EndlessLeaderboardScreen& Open() {
        auto& home = *MvvmRepo::GetScreen<HomeScreen>();
        auto& screen = *MvvmRepo::GetScreen<EndlessLeaderboardScreen>();
        if (screen.IsShown()) screen.Hide().Forget();
        else home.Hide().Forget();
        Run(0.5f);
        screen.Show().Forget();
        return screen;
    }
    static std::vector<std::string> Names(const LeaderboardList& list) {
        std::vector<std::string> names;
        // The children come in drawing order, so the last name belongs to the row on top. Inactive
        // rows are not on the board and are left out.
        for (const auto* row : list.Object().GetComponentsInChildren<LeaderboardItem>()) {
            if (row->Object().IsActive()) names.push_back(row->nameText->Shown());
        }
        return names;
    }
    static int Coins() { return static_cast<int>(InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData().GetResult()->Resources.Coins); }
};

// Three visits: one before the score, one after it with the climb and the reward, and one more
// where neither may come again.
TEST_F(ChallengeTest, TheRowClimbsOnceAndItsPlaceIsPaid) {
    Start(R"({"Progress":{"GameLevel":12},"Settings":{"Country":"XA"}})");
    auto& screen = Open();
    Run(2);
    EXPECT_EQ(Names(*screen.worldList).size(), 10u);
    EXPECT_FALSE(screen.loadingFailed->IsActive());

    const int before = Coins();
    Insight::Boards().UpdateLeaderboard("XA", 20'000).Forget();
    Open();
    // Early enough to find the row at its start, late enough for the list to be filled. The third
    // visit looks after the same 0.4 seconds.
    Run(0.4f);
    ASSERT_FALSE(Names(*screen.worldList).empty());
    const auto& rows = screen.worldList->Object().GetComponentsInChildren<LeaderboardItem>();
    const auto& own = *rows.back();  // drawn above the others
    const float start = own.Object().LocalPosition().y;
    EXPECT_FALSE(own.rankIcon->Object().IsActive());
    // Kept as a row, not as a name, so that the same object can be seen to slip from 1 to 2 below.
    const auto leader = std::ranges::find_if(rows, [](const auto* row) { return row->Object().IsActive() && row->rankText->Shown() == "1"; });
    EXPECT_NE(*leader, &own);  // nobody has lost his place yet
    Run(4);
    EXPECT_EQ((*leader)->rankText->Shown(), "2");
    EXPECT_GT(own.Object().LocalPosition().y, start + 300);
    EXPECT_TRUE(own.rankIcon->Object().IsActive());
    EXPECT_EQ(Coins(), before + 2500);
    auto& reward = *MvvmRepo::GetModal<ResourcePurchasedModal>();
    ASSERT_TRUE(reward.IsShown());
    // At least one of the two tabs is locked while the reward is open.
    EXPECT_FALSE(screen.countryButton->interactable && screen.worldButton->interactable);
    reward.Close();
    Run(0.5f);

    EXPECT_TRUE(screen.countryButton->Tap());
    Run(0.5f);
    EXPECT_EQ(Names(*screen.countryList).back(), "Candy Coast");  // above the others, too
    const float there = own.Object().LocalPosition().y;
    Open();
    Run(0.4f);
    // At this moment of the second visit the row had yet to climb. An unchanged place now means
    // that it does not start from below again.
    EXPECT_EQ(own.Object().LocalPosition().y, there);
    Run(3);
    EXPECT_FALSE(reward.IsShown());
    EXPECT_EQ(Coins(), before + 2500);
}

TEST_F(ChallengeTest, AWeekEndsWhileHeLooksAtIt) {
    Start(R"({"Progress":{"GameLevel":12}})");
    Insight::Boards().UpdateLeaderboard("", 20'000).Forget();
    const int before = Coins();
    auto& screen = Open();
    // Looks for the score of 20'000 in the form in which a row shows it, whatever name stands
    // beside it.
    const auto isOnBoard = [&] {
        return std::ranges::any_of(screen.worldList->Object().GetComponentsInChildren<LeaderboardItem>(),
                                   [](const auto* row) { return row->Object().IsActive() && row->scoreText->Shown() == "20,000 M"; });
    };
    Run(0.4f);
    EXPECT_TRUE(isOnBoard());
    {
        // The closing brace ends the other week and brings the first one back.
        const OtherWeek week;  // while his row still climbs
        Run(4);
        EXPECT_FALSE(isOnBoard());
        EXPECT_EQ(Coins(), before);
        // A climb that is broken off must not leave the tabs locked.
        EXPECT_TRUE(screen.countryButton->interactable);
    }
    Run(5);  // boards that come while he is there are as good as those that he finds
    EXPECT_TRUE(isOnBoard());
    // The score belongs to the first week, so the reward withheld above is paid once that week is
    // back.
    EXPECT_EQ(Coins(), before + 2500);
}

/// From home onto the road and back: he hears what his place has brought, also when the week of the first run has ended meanwhile.
TEST_F(ChallengeTest, ARunLeadsBackToTheBoards) {
    Start(R"({"Progress":{"GameLevel":12}})");
    auto& boards = *MvvmRepo::GetScreen<EndlessLeaderboardScreen>();
    auto& run = *MvvmRepo::GetScreen<GameplayScreen>();
    // Waits up to 200 times 0.2 seconds, 40 in all, and clears the rules and revive offers out of
    // the way. The condition is asked again for the return value, so it must not change anything.
    const auto goOnUntil = [&](const std::function<bool()>& condition) {
        for (int wait = 0; wait < 200 && !condition(); ++wait) {
            if (auto* rules = MvvmRepo::GetModal<EndlessTutorialModal>(); rules->CanBeTouched()) rules->Close();
            for (const auto& offer : run.Panels()) {
                if (auto* revive = dynamic_cast<RevivePanel*>(offer); revive && revive->CanBeTouched()) revive->closeButton->Tap();
            }
            Run(0.2f);
        }
        return condition();
    };
    EXPECT_TRUE(MvvmRepo::GetScreen<HomeScreen>()->endlessButton->Tap());
    ASSERT_TRUE(goOnUntil([&] { return boards.CanBeTouched(); }));
    auto& reward = *MvvmRepo::GetModal<ResourcePurchasedModal>();
    // Empty until the first run is under way, then kept to the end of the test. The first run thus
    // spans both weeks, and the second lies wholly in the other one.
    std::optional<OtherWeek> nextWeek;
    for (int weeks = 1; weeks <= 2; ++weeks) {
        EXPECT_TRUE(boards.playButton->Tap());
        ASSERT_TRUE(goOnUntil([&] { return run.IsDriving(); }));
        if (!nextWeek) nextWeek.emplace();
        const int before = Coins();
        auto& events = loop.scenes.Find("CrestlineScene")->Roots().front()->GetComponentInChildren<CrestlineSystem::CrestlineFacade>()->Events();
        // The distance is reported before the fail zone, so that it is known when the run ends.
        events.onTravelledDistanceCalculated().Raise(20'000);
        events.onEnterFailZone().Raise();
        ASSERT_TRUE(goOnUntil([&] { return boards.CanBeTouched(); }));
        ASSERT_TRUE(goOnUntil([&] { return reward.CanBeTouched(); }));
        EXPECT_EQ(Coins(), before + 2500);
        reward.Close();
        Run(1);
    }
}

}  // namespace
}  // namespace Larkspur::Game
