/*
 * Plays the reward dialogs in the whole game by tapping their buttons: the wheel, the ladder of
 * prizes, the VIP pass, the dialog shown while a film loads, and the waiting boxes. The fixture
 * starts the game with the default save, opens a dialog through its sample and steps the loop
 * until a condition holds. Animations and films take game time, so the tests wait for states such
 * as CanBeTouched before they tap again.
 */
#include <gtest/gtest.h>

#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Modals/WaitBehind.h"
#include "Presentation/UI/Outside/AdvertLoadingModal.h"
#include "Presentation/UI/Preview/DialogSamples.h"
#include "Presentation/UI/Rewards/LadderModal.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Rewards/LuckyBrambleModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Rewards/VipScreen.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;

/// In the whole game, by taps.
class RewardsTest : public WholeGame {
protected:
    RewardsTest() { Start(); }

    // Looks up the sample by the type of the dialog, so a dialog without a sample would not be
    // opened here; the second that follows lets it finish appearing.
    template <class TModal>
    TModal& Open() {
        for (const auto& sample : ListDialogSamples()) {
            if (sample.Modal == typeid(TModal)) sample.Open();
        }
        loop.Run(1, 0.02f);
        return *MvvmRepo::GetModal<TModal>();
    }
    // Gives up after 3000 steps of 0.02 s, which is 60 s of game time. The condition is asked once
    // more at the end, so a timeout counts as a failure but does not stop the test.
    template <class Condition>
    void RunUntil(const Condition& isMet) {
        for (int frame = 0; frame < 3000 && !isMet(); ++frame) loop.Step(0.02f);
        EXPECT_TRUE(isMet());
    }
};

TEST_F(RewardsTest, TheWheelStopsOnWhatWasDrawnAndRestsUntilItWasSeen) {
    auto& wheel = Open<LuckyBrambleModal>();
    auto& prize = *MvvmRepo::GetModal<RewardResultModal>();
    // Three rounds, the middle one hurried, so that a normal spin is also tried after a hurried
    // one.
    for (const bool isHurried : {false, true, false}) {
        EXPECT_TRUE(wheel.spinButton->Tap());
        EXPECT_FALSE(wheel.spinButton->Tap());
        RunUntil([&] { return wheel.hurryButton->Object().IsActive(); });
        EXPECT_FALSE(wheel.IsCloseable() || wheel.closeButton->Tap());
        // Going back is accepted during the spin although the wheel is not closeable; the round
        // must still end with a prize.
        if (isHurried) EXPECT_TRUE(wheel.GoBack());
        RunUntil([&] { return prize.CanBeTouched(); });
        int onTop = 0, won = 0;
        for (const auto& display : wheel.itemDisplays) {
            // The remainder folds the angle into -180 to 180, so 359.95 becomes -0.05 and counts
            // as on top, while 45 is skipped.
            if (std::abs(std::remainder(display->Object().Angle(), 360.0f)) > 0.1f) continue;
            ++onTop;
            won = display->Amount;
        }
        // Exactly one display may stand upright, otherwise the amount taken from the loop would be
        // ambiguous.
        EXPECT_EQ(onTop, 1);
        EXPECT_EQ(prize.uiLootBoxItem->gatheredAmountLabel->Shown(), Format("X{0:N0}", won));
        // The prize is still on show, so the wheel must not spin again until GoOn and the wait
        // below.
        EXPECT_FALSE(wheel.spinButton->interactable);
        EXPECT_TRUE(prize.GoOn());
        RunUntil([&] { return wheel.IsCloseable(); });
    }
}

TEST_F(RewardsTest, TheLadderMovesOnAfterEveryFilm) {
    auto& wheel = Open<LuckyBrambleModal>();
    EXPECT_TRUE(wheel.ladderButton->Tap());
    loop.Run(1, 0.02f);
    auto& ladder = *MvvmRepo::GetModal<LadderModal>();
    ASSERT_TRUE(ladder.CanBeTouched());
    // Step 1 looks at display 2 as the one that comes next, so the ladder needs at least three
    // displays.
    for (std::size_t step = 0; step < 2; ++step) {
        EXPECT_TRUE(ladder.itemDisplays[step]->readyButton->Tap());
        auto& prize = *MvvmRepo::GetModal<RewardResultModal>();
        RunUntil([&] { return prize.CanBeTouched(); });
        EXPECT_TRUE(ladder.itemDisplays[step]->claimed->IsActive());
        EXPECT_TRUE(ladder.itemDisplays[step + 1]->readyButton->Object().IsActive());
        EXPECT_TRUE(prize.GoOn());
        // Waits for both, since the next tap on the ladder would be refused while the prize still
        // covers it.
        RunUntil([&] { return ladder.IsCloseable() && !prize.IsShown(); });
    }
    EXPECT_TRUE(ladder.wheelButton->Tap());
    loop.Run(1, 0.02f);
    EXPECT_TRUE(wheel.CanBeTouched());
}

TEST_F(RewardsTest, TheVipPassKeepsItsXAndTheRoadBehindIt) {
    auto& screen = *MvvmRepo::GetScreen<VipScreen>();
    auto& road = *screen.vipPanel->scrollView;
    auto& pass = *screen.vipPassPanel;
    EXPECT_TRUE(MvvmRepo::GetScreen<HomeScreen>()->vipButton->Tap());
    RunUntil([&] { return screen.CanBeTouched(); });
    EXPECT_EQ(screen.vipPanel->road->GetComponentInChildren<RewardDisplay>()->amountText->colour, Ink);  // to be read on a light board
    // On the first visit the skip button is hidden at the start and has appeared 2.5 s later; on
    // the second it is there at once.
    for (const bool isFirstVisit : {true, false}) {
        EXPECT_TRUE(screen.vipPanel->vipPassButton->Tap());
        RunUntil([&] { return pass.CanBeTouched(); });
        EXPECT_EQ(pass.skipButton->Object().IsActive(), !isFirstVisit);
        const auto place = road.NormalizedPosition();
        // The arrow key is held while the pass is open; the road behind it must not scroll along.
        Input::Current().PressKey(Key::Right);
        Run(2.5f);
        Input::Current().ReleaseKey(Key::Right);
        EXPECT_EQ(road.NormalizedPosition(), place);
        EXPECT_TRUE(pass.skipButton->Object().IsActive());
        EXPECT_TRUE(screen.GoBack());
        RunUntil([&] { return !pass.Object().IsActive(); });
    }
}

TEST_F(RewardsTest, NobodyIsAskedToWaitBehindAFilm) {
    // Stands for the end of the film: the test decides when it is reached, so the dialog can be
    // watched before, during and after.
    Completion<bool> seen;
    const auto waiting = WaitBehind<AdvertLoadingModal>(seen.GetTask(), MessageModalConfig());
    const auto& dialog = *MvvmRepo::GetModal<AdvertLoadingModal>();
    Run(1.5f);
    EXPECT_TRUE(dialog.IsShown());
    ScreenTheatre().PlayNextFilm().Forget();
    Run(0.5f);
    // The film takes the place of the dialog, yet the wait goes on, because it ends with the
    // result and not with the start of the film.
    EXPECT_FALSE(dialog.Object().IsActive() || waiting.IsDone());
    seen.SetResult(true);
    Run(0.1f);
    EXPECT_TRUE(waiting.IsDone() && waiting.GetResult());
}

/// The player shuts the window while boxes wait.
TEST_F(RewardsTest, EndWithoutAWord) {
    auto& boxes = *MvvmRepo::GetModal<LootBoxModal>();
    LootBoxModalConfig config;
    for (const char* id : {"first", "second", "third"}) config.LootBoxesReadyToClaim.push_back({.ID = id, .LootBoxType = Core::LootBoxType::NewRareBox});
    // The task is kept and never awaited: it is still open when the game is closed below.
    const auto opening = boxes.InternalShow(std::move(config));
    Run(1);
    EXPECT_TRUE(boxes.lootBoxPanel->IsShown());
    // Counted right before closing, so that errors logged earlier do not matter.
    const int errors = log.Count(LogLevel::Error);
    Close();
    EXPECT_EQ(log.Count(LogLevel::Error), errors);
}

}  // namespace
}  // namespace Larkspur::Game
