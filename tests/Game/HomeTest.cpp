/*
 * Plays the whole game frame by frame to check what the garage offers its player: the daily gift,
 * the wheel, the upgrade card and the question before quitting. A test stores a save, starts the
 * game and then acts through buttons, keys and focus changes, while WaitFor repeats Step until the
 * screen has caught up. Step also keeps the highest number of dialogs shown together, which
 * reveals an overlap that lasts a single frame. Results are read from the name of the top view and
 * from the user data that the running game itself uses.
 */
#include <gtest/gtest.h>

#include <source_location>

#include "Application/Shop/UpgradeService.h"
#include "Application/Shop/UserService.h"
#include "Common/MVVMBase/Router.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "InterfaceAdapter/Shop/UpgradeController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Rewards/DailyRewardModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/ShopScreen.h"
#include "Presentation/UI/Startup.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;

/// The whole game, and somebody who taps.
class HomeTest : public WholeGame {
protected:
    void Start() {
        // The load is not awaited; it proceeds with the steps that WaitFor makes.
        loop.scenes.Load("Game", SceneLoading::Single).Forget();
        WaitFor([] { return MvvmRepo::TopView() != nullptr; }, 60);  // new players see the comic
    }
    /// Of a player with this save, who stands in the garage.
    void Start(const std::string& save) {
        // The save has to be there before the scene loads, or the game would start with a new
        // player.
        StoreFirstSave(save);
        Start();
        WaitFor([] { return Home().CanBeTouched(); });
    }
    // The condition is asked before the first step, so one that already holds costs no frame, and
    // it may act as well as look, since it is called again each frame until it is true. Twenty
    // seconds are about 1000 steps. The default argument is evaluated where WaitFor is called, so
    // the message names the line of the test. A timeout is recorded as a failure, but the test
    // goes on.
    bool WaitFor(const std::function<bool()>& condition, float seconds = 20, std::source_location from = std::source_location::current()) {
        for (float time = 0; time < seconds; time += frame) {
            if (condition()) return true;
            Step();
        }
        ADD_FAILURE() << "nothing came of what line " << from.line() << " waits for; on top lies " << NameOfTop();
        return false;
    }
    void Step() {
        loop.Step(frame);
        std::size_t dialogs = 0;
        // Modals are asked only once there is a top view, because Step already runs while the game
        // is loading.
        for (const auto& row : ListScreensAndModals().ModalsDict) dialogs += MvvmRepo::TopView() && MvvmRepo::GetModal(row.type).IsShown();
        mostDialogs = std::max(mostDialogs, dialogs);
    }
    void Press(Key key) {
        Input::Current().PressKey(key);
        Step();
        Input::Current().ReleaseKey(key);
        Step();
    }
    // This refers to the live data, so a value to compare with later must be copied first, as
    // `before` is in the tests.
    static const Core::UserData& Save() { return *InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData().GetResult(); }
    static HomeScreen& Home() { return *MvvmRepo::GetScreen<HomeScreen>(); }
    static std::string NameOfTop() {
        const auto* top = MvvmRepo::TopView();
        if (!top) return "nothing";
        const auto& view = *top;
        // Taken of a reference, typeid gives the class of the actual object, for example
        // ShopScreen, and not that of the declared type.
        return ShortTypeName(typeid(view));
    }

    static constexpr float frame = 0.02f;
    std::size_t mostDialogs = 0;  // at the same time
};

TEST_F(HomeTest, ProposesOneThingAtATimeAndNoneAfterPlay) {
    Start(R"({"Progress":{"GameLevel":5}})");
    WaitFor([] { return NameOfTop() == "DailyRewardModal"; });
    // What was shown during the start is left out; from here on the gift alone may count.
    mostDialogs = 0;
    // Fifty steps are one second, time enough for a second offer to push in beside the first. The
    // same wait follows the closing.
    for (int step = 0; step < 50; ++step) Step();
    dynamic_cast<Common::IModal*>(MvvmRepo::TopView())->Close();
    for (int step = 0; step < 50; ++step) Step();
    EXPECT_EQ(mostDialogs, 1u);
    EXPECT_FALSE(MvvmRepo::AnyModalShowing());

    Home().shopButton->Tap();
    WaitFor([] { return MvvmRepo::GetScreen<ShopScreen>()->CanBeTouched(); });
    Press(Key::Escape);
    // Home needs only to be active here, not yet touchable, so that play comes before the gift has
    // had time to open.
    WaitFor([] { return Home().Object().IsActive(); });
    Home().playButton->onClick.Raise();  // quicker than the gift, which was not taken
    const auto& run = *MvvmRepo::GetScreen<GameplayScreen>();
    WaitFor([&] {
        // This stands inside the condition and is thus checked in every frame until the run is on
        // top. A gift that flashed up only briefly would fail it.
        EXPECT_NE(NameOfTop(), "DailyRewardModal");
        return run.CanBeTouched() && NameOfTop() == "GameplayScreen";
    });
}

TEST_F(HomeTest, GivesWhatTheDayBrings) {
    Start(R"({"Progress":{"GameLevel":5}})");
    WaitFor([] { return NameOfTop() == "DailyRewardModal"; });
    const int before = Save().Resources.Coins;
    // Tap tells whether the button took it, so it is repeated until the modal is ready.
    WaitFor([] { return MvvmRepo::GetModal<DailyRewardModal>()->claimButton->Tap(); });
    WaitFor([] { return NameOfTop() != "DailyRewardModal"; });
    // The amount comes from the configuration and follows its changes, but the first reward of day
    // 1 has to be coins.
    EXPECT_EQ(Save().Resources.Coins, before + MvvmRepo::GameDesignConfig().DailyRewardConfig.GetDay(1).CurrencyRewards.front().Amount);
}

TEST_F(HomeTest, ProposesWhatHasBecomeDueWhileThePlayerWasAway) {
    const auto now = DateTime::UtcNow();
    Start(R"({"Progress":{"GameLevel":5},"LiveOps":{"DailyReward":{"LastClaimedDay":1,"LastClaimedTime":")" + now.ToJsonText() + R"("}}})");
    // Focus goes and returns, and then 100 steps give the game two seconds to propose something.
    const auto comeBack = [&] {
        for (const bool hasFocus : {false, true}) loop.onFocusChanged.Raise(hasFocus);
        for (int step = 0; step < 100; ++step) Step();
    };
    const auto letADayPass = [&] {
        // 25 hours are more than a full day and always reach an earlier date, whichever of the two
        // the game goes by.
        InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData().GetResult()->LiveOps.DailyReward->LastClaimedTime = now - TimeSpan::FromHours(25);
    };
    comeBack();
    EXPECT_EQ(NameOfTop(), "HomeScreen");

    // The wheel was open all night. Its spins fetch home anew.
    Home().luckyBrambleButton->Tap();
    WaitFor([] { return NameOfTop() == "LuckyBrambleModal"; });
    letADayPass();
    comeBack();
    EXPECT_EQ(NameOfTop(), "LuckyBrambleModal");
    // Fetching home anew under the open wheel must neither put the gift on top of it nor use it
    // up: it has to come once the wheel is closed.
    MvvmRepo::UpdateViews<InterfaceAdapter::HomeViewModel>().Forget();
    Step();
    dynamic_cast<Common::IModal*>(MvvmRepo::TopView())->Close();
    WaitFor([] { return NameOfTop() == "DailyRewardModal"; });

    // So was the gift: once it is claimed, the next one is due.
    comeBack();
    MvvmRepo::GetModal<DailyRewardModal>()->claimButton->Tap();
    // The time is set back after the tap, so that the claim just made counts as a day old.
    letADayPass();
    // Home must be seen in between. Otherwise the modal that is still closing would already
    // satisfy the next wait.
    WaitFor([] { return NameOfTop() == "HomeScreen"; });
    WaitFor([] { return NameOfTop() == "DailyRewardModal"; });
}

TEST_F(HomeTest, RaisesPartsOncePerPriceThatWasRead) {
    Start(R"({"Progress":{"GameLevel":2},"Resources":{"Coins":1000,"Gems":500}})");
    auto& card = *Home().nextUpgradeCard;
    // The sum of both levels rises by one whichever of the two parts is raised.
    const auto levels = [] { return Save().Upgrades.CarParts.HandlingLevel + Save().Upgrades.CarParts.SuspensionLevel; };
    const int price = MvvmRepo::GameDesignConfig().UpgradeConfig.GetCarNextLevelUpgradeData(1).CoinCost, before = levels();
    const auto free = InterfaceAdapter::AppServices::Get<Application::UpgradeService>()->GetFreeUpgradeVoucher().GetResult().Feature;
    // One part may be free by voucher. The test needs one that costs coins, so it takes Handling
    // unless that is the free one.
    const auto part = free == Core::CarFeature::Handling ? Core::CarFeature::Suspension : Core::CarFeature::Handling;

    // The part that a lost run has recommended: its card opens by itself, and only once.
    MvvmRepo::GetController<InterfaceAdapter::UpgradeController>()->FocusUpgradePart(part);
    Home().shopButton->Tap();
    WaitFor([] { return MvvmRepo::GetScreen<ShopScreen>()->CanBeTouched(); });
    Press(Key::Escape);
    WaitFor([&] { return card.SelectedFeature() == part && Home().CanBeTouched(); });

    // The taps come a frame apart, faster than the card may show its new price. Only the first may
    // buy: one level more, and 1000 coins less one price.
    for (int tap = 0; tap < 3; ++tap) {
        card.button->Tap();
        Step();
    }
    for (int step = 0; step < 50; ++step) Step();
    EXPECT_EQ(levels(), before + 1);
    EXPECT_EQ(Save().Resources.Coins, 1000 - price);

    // Escape closes the card, then asks; a second one stays.
    Press(Key::Escape);
    EXPECT_FALSE(card.IsShown());
    Press(Key::Escape);
    // The question must be touchable before the third Escape, which is to close it and not to
    // quit.
    WaitFor([] { return NameOfTop() == "GenericSmallModal" && MvvmRepo::TopView()->CanBeTouched(); });
    Press(Key::Escape);
    WaitFor([] { return !MvvmRepo::AnyModalShowing(); });
    EXPECT_FALSE(loop.IsQuitting());
}

}  // namespace
}  // namespace Larkspur::Game
