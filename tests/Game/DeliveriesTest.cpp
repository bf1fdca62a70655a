// Whole deliveries, played through the real screens: whatever happens on the road, the player stands in the right place afterwards, with
// the right things booked and the time running.
#include <SDL.h>
#include <gtest/gtest.h>

#include <source_location>

#include "Application/Shop/UserService.h"
#include "Common/MVVMBase/Router.h"
#include "Common/MVVMBase/ViewKeys.h"
#include "Common/TimeToolkit/PauseHelper.h"
#include "CrestlineSystem/Stack/VehicleStack.h"
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Basics/Log.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Game/Game.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "InterfaceAdapter/Run/GameplayController.h"
#include "InterfaceAdapter/Settings/SettingsController.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Outside/RatingModal.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Rewards/RewardResultModal.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Shop/OffersModal.h"
#include "Presentation/UI/Shop/ResourcePurchaseModals.h"
#include "Shared/Course/CourseFile.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;

/// A player in front of the game. He drives by himself while he waits for something.
class Player {
public:
    explicit Player(int gameLevel, bool isRecorded = false) : isRecorded(isRecorded) {
        // For level 3 this gives {"Resources":{"Coins":500},"Progress":{"GameLevel":3}}. The
        // checks on coins further down count from these 500.
        StoreFirstSave(R"({"Resources":{"Coins":500},"Progress":{"GameLevel":)" + std::to_string(gameLevel) + "}}");
        StartGame();
    }
    // The driver goes first, as it works on the running game, and Close comes while the loop still
    // exists. After that the members go in reverse order, the folder last.
    ~Player() {
        driver.reset();
        Close();
    }

    // Serves as a restart, too: the folder stays, so a new game finds the save that the old one
    // left.
    void StartGame() {
        driver.reset();
        // Without this the assignment below would build the new loop while the old one is still
        // alive.
        loop.reset();  // there is only one at a time
        loop = std::make_unique<MainLoop>();
        loop->Add<Input>();
        loop->Add<Interface>();
        loop->Add<Common::ViewKeys>();
        loop->Add<PhysicsWorld>();
        // ListenForSilence depends on this output, so it works only for a player who was made with
        // isRecorded.
        if (isRecorded) loop->Add<AudioOutput>(AudioOutput::Target::Recording);
        driver = std::make_unique<Tools::HudDriver>();
        loop->scenes.Load("Game", SceneLoading::Single).Forget();
        // The driver has to exist by now, because WaitFor makes it stand still in each frame.
        WaitFor([] { return MvvmRepo::TopView() && MvvmRepo::TopView()->CanBeTouched(); }, 20, false);
    }

    // The condition is asked before each frame and not again once it holds, so it may act as well
    // as look; Tap relies on that. The default of 200 seconds is 10,000 frames of game time. A
    // wait in vain is a failure that does not stop the test, and the caller goes on.
    bool WaitFor(const std::function<bool()>& condition, float seconds = 200, bool drives = true, std::source_location from = std::source_location::current()) {
        for (float time = 0; time < seconds; time += frame) {
            if (condition()) return true;
            drives ? driver->Drive() : driver->Stand();
            loop->Step(frame);
        }
        ADD_FAILURE() << "nothing came of what line " << from.line() << " waits for; on top lies " << MvvmRepo::TopView()->Object().Name();
        return false;
    }
    // The key is down for one frame and up for the next, so the game sees both states. A press
    // therefore takes 0.04 seconds.
    void Press(Key key) {
        Input::Current().PressKey(key);
        loop->Step(frame);
        Input::Current().ReleaseKey(key);
        loop->Step(frame);
    }
    // A button that is still covered or on its way in gets 20 seconds to take the tap, while the
    // car stands. The caller's location is passed on so that a failure names the line of the test
    // and not this one.
    void Tap(Ref<Button> button, std::source_location from = std::source_location::current()) {
        WaitFor([button] { return button->Tap(); }, 20, false, from);
    }

    GameplayScreen& Screen() const { return *MvvmRepo::GetScreen<GameplayScreen>(); }
    void Play() {
        Tap(MvvmRepo::GetScreen<HomeScreen>()->playButton);
        // The driver's run is asked for as well, because Topple and several tests use it without a
        // check.
        WaitFor([this] { return Screen().IsDriving() && driver->Run(); });
    }
    /// Whatever is proposed there or on the way, such as an offer or a card for his opinion: no, thanks.
    void ComeHome() {
        WaitFor([] {
            auto* dialog = dynamic_cast<Common::IModal*>(MvvmRepo::TopView());
            if (dialog && dialog->CanBeTouched() && dialog->IsCloseable()) dialog->Close();
            // In the frame in which a dialog is closed the pointer is still set, so the wait goes
            // on and sees what lies beneath, which may be the next dialog.
            return MvvmRepo::GetScreen<HomeScreen>()->CanBeTouched() && !dialog;
        }, 30, false);
    }
    /// A gust takes all parcels off the roof.
    void Topple() {
        std::vector<CrestlineSystem::VehicleStack*> stacks;
        for (const auto& root : driver->Run()->Object().GetScene().Roots()) std::ranges::copy(root->GetComponentsInChildren<CrestlineSystem::VehicleStack>(), std::back_inserter(stacks));
        // A copy taken before the stack breaks, so that the gust reaches the parcels that were on
        // it until then.
        const auto parcels = stacks.front()->ActiveStackPackages();
        stacks.front()->BreakStack();
        // The road runs towards larger x, so -8 throws the parcels back behind the vehicle, and 5
        // lifts them.
        for (auto* parcel : parcels) parcel->Body().SetVelocity({-8, 5});
        // Returns once the run is over, so callers can go straight to the panels that follow a
        // loss.
        WaitFor([&] { return !Screen().Presenter().IsGameRunning(); }, 10, false);
    }
    /// Stands still until the last star has gone.
    void LetTimeRunOut() {
        WaitFor([this] { return !Screen().Presenter().IsGameRunning(); }, 120, false);
    }
    const Core::UserData& Save() const {
        const auto save = InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData();
        return *save.GetResult();
    }

    /// Does nothing for a while, and tells for how many seconds of it there was nothing to hear.
    float ListenForSilence(float seconds) {
        // Sound is judged in blocks of a quarter second. One sample above the threshold makes the
        // whole block heard, so a gap that fills no block counts as nothing.
        constexpr float block = 0.25f, silence = 0.003f;  // 50 dB below the loudest
        auto& output = *loop->Find<AudioOutput>();
        // Drops what was recorded before, so that the measure begins now.
        output.TakeRecording();
        float longest = 0, silent = 0;
        for (float time = 0; time < seconds; time += block) {
            driver->Stand();
            loop->Run(block, frame);
            const auto sound = output.TakeRecording();
            const bool isHeard = std::ranges::any_of(sound, [](Vector2 sample) { return std::abs(sample.x) > silence; });
            // Quiet blocks add up until one is heard. Quiet, quiet, loud, quiet gives 0.25, 0.5, 0
            // and 0.25, and the longest silence is 0.5 seconds. A block without samples counts as
            // quiet.
            silent = isHeard ? 0 : silent + block;
            longest = std::max(longest, silent);
        }
        return longest;
    }

    static constexpr float frame = 0.02f;
    const bool isRecorded;
    // Declared before the loop, so it is there before a game starts and goes after the loop has
    // gone.
    TemporaryDataFolder folder;
    std::unique_ptr<MainLoop> loop;
    std::unique_ptr<Tools::HudDriver> driver;
};

bool IsStanding(Common::View& screen) { return screen.CanBeTouched() && !MvvmRepo::AnyModalShowing(); }
template <class TScreen>
auto IsAt() {
    // The screen is looked up when the condition is asked, not when it is made. The table of rows
    // below needs this, since it is filled before there is a game.
    return [] { return IsStanding(*MvvmRepo::GetScreen<TScreen>()); };
}

class DeliveriesTest : public testing::Test {
protected:
    static void SetUpTestSuite() { RegisterComponentTypes(); }
    // Each test has its own capture, but the rows of a table share it, so errors from all of its
    // games are found at the end.
    LogCapture log;
};

// Each row plays one course of events with a game of its own, waits for the place where it should
// end, and then compares the booked level and losses with what the row expects.
TEST_F(DeliveriesTest, EndAsTheyShould) {
    const auto crossLine = [](Player& player) { player.WaitFor([&] { return player.Screen().hudPanel->hudEffects->deliveredSuccess->IsActive(); }); };
    // The rows that go on to a revive offer all get past a respawn point first, by this or by
    // position.
    const auto reachRespawnPoint = [](Player& player) { player.WaitFor([&] { return player.Screen().IsReachedRespawnPoint; }); };
    const auto loseForGood = [](Player& player) {
        player.LetTimeRunOut();
        player.Tap(player.Screen().retryPanel->quitButton);
    };
    // levelsWon is added to gameLevel to give the level expected in the save. lossStreak is what
    // should be booked for the level that was played.
    struct Row {
        const char* name;
        int gameLevel;
        std::function<void(Player&)> play;
        std::function<bool()> end;
        int levelsWon, lossStreak;
    };
    const Row rows[] = {
        {"a win", 3, crossLine, IsAt<DeliveryScreen>(), 1, 0},
        {"a win, with pause pressed in the confetti", 3,
         [&](Player& player) {
             crossLine(player);
             player.Press(Key::P);
             player.Press(Key::Escape);
             // A pause here would come between the crossed line and the result, which the row
             // still expects to reach by itself.
             EXPECT_FALSE(player.Screen().pausePanel->IsShown());
         },
         IsAt<DeliveryScreen>(), 1, 0},
        {"out of time", 3,
         [](Player& player) {
             player.WaitFor([&] { return player.Screen().retryPanel->CanBeTouched(); }, 200, false);
             // The reason may appear after the panel can already be touched, so it is waited for
             // and not read at once.
             player.WaitFor([&] { return player.Screen().retryPanel->reasonText->Shown() == "You ran out of time"; }, 5, false);
             player.Tap(player.Screen().retryPanel->quitButton);
         },
         IsAt<HomeScreen>(), 0, 1},
        {"lost, revived for a film, lost again, revived for coins, and a win", 21,
         [&](Player& player) {
             reachRespawnPoint(player);
             // Switched off behind the pause panel's back, so the check after the revive shows
             // that its toggle follows the setting.
             MvvmRepo::GetController<InterfaceAdapter::SettingsController>()->ToggleMusic(false).Forget();
             player.LetTimeRunOut();
             player.Tap(player.Screen().reviveAdPanel->reviveButton);
             player.WaitFor([&] { return player.Screen().IsDriving(); });
             EXPECT_FALSE(player.Screen().pausePanel->soundToggleHandler->music->isOn);
             // std::stof reads the leading number and stops at the unit: "12s" gives 12.
             const float secondsLeft = std::stof(player.Screen().hudPanel->hudStarTimer->remainingTimeText->Shown());
             const double start = player.loop->time.Unscaled();
             player.LetTimeRunOut();
             // Measured in unscaled time, so slow motion would not distort it. The two seconds of
             // leeway cover the rounded text and the frames around the start and the end.
             EXPECT_NEAR(player.loop->time.Unscaled() - start, secondsLeft, 2);  // also those that the revive has added
             player.Tap(player.Screen().reviveCoinPanel->reviveButton);
             player.WaitFor([&] { return player.Screen().IsDriving(); });
             // The film has cost nothing and the second revive 25 coins: 500 - 25 = 475.
             EXPECT_EQ(player.Save().Resources.Coins, 475);
             crossLine(player);
         },
         IsAt<DeliveryScreen>(), 1, 0},
        {"out of time on a late road, revived where only seconds were left, and a win", 21,
         [&](Player& player) {
             constexpr float brakingDistance = 12;
             const float lastRespawnPoint = Shared::LoadCourse("frog-ponds")->respawnPoints.back().x;
             // The inner condition outlives the call that makes it, so it keeps a copy of x and
             // refers only to the player.
             const auto isPast = [&](float x) { return [&player, x] { return player.driver->Run()->vehicleSubsystem->Vehicle().GetPosition().x > x; }; };
             // Letting go 12 units before the point leaves room to come to rest in front of it.
             player.WaitFor(isPast(lastRespawnPoint - brakingDistance));
             // Waits in front of the point until three seconds are left, then drives past it. The
             // revive thus leads back to a moment with hardly any time on the clock, and the line
             // must still be within reach.
             player.WaitFor([&] { return player.Screen().hudPanel->hudStarTimer->remainingTimeText->Shown() == "3s"; }, 60, false);
             player.WaitFor(isPast(lastRespawnPoint), 3);
             player.LetTimeRunOut();
             player.Tap(player.Screen().reviveAdPanel->reviveButton);
             player.WaitFor([&] { return player.Screen().IsDriving(); });
             crossLine(player);
             EXPECT_EQ(player.Screen().hudPanel->hudStarTimer->ExpiredStarCount(), 2);  // he was given time, not stars
         },
         IsAt<DeliveryScreen>(), 1, 0},
        {"toppled, revived for a film, toppled again, revived for coins, and a win", 4,
         [&](Player& player) {
             const auto lostStars = [&] { return player.Screen().hudPanel->hudStarTimer->ExpiredStarCount(); };
             reachRespawnPoint(player);
             // Stars and coins are noted at the respawn point, because that is the state to which
             // both revives have to return.
             const int lostBefore = lostStars();
             const auto coins = [&] { return player.Screen().hudPanel->walletIndicators->increasedCoinAmount->Shown(); };
             const auto coinsBefore = coins();
             // Raised by hand, so that there is a coin to lose whatever the car has picked up on
             // the way.
             player.driver->Run()->Events().onCoinCollected().Raise();
             EXPECT_NE(coins(), coinsBefore);
             // Standing still costs a star after the respawn point, so the revive has something to
             // give back.
             player.WaitFor([&] { return lostStars() > lostBefore; }, 120, false);  // dawdles
             player.Topple();
             player.Tap(player.Screen().reviveAdPanel->reviveButton);
             player.WaitFor([&] { return player.Screen().IsDriving(); });
             EXPECT_EQ(lostStars(), lostBefore);
             EXPECT_EQ(coins(), coinsBefore);
             player.Topple();
             player.Tap(player.Screen().reviveCoinPanel->reviveButton);
             player.WaitFor([&] { return player.Screen().IsDriving(); });
             EXPECT_EQ(lostStars(), lostBefore);
             EXPECT_EQ(player.Save().Resources.Coins, 475);
             crossLine(player);
         },
         IsAt<DeliveryScreen>(), 1, 0},
        {"toppled, no revive, and home", 4,
         [&](Player& player) {
             reachRespawnPoint(player);
             player.Topple();
             // Declining the offer does not lead home by itself. The retry panel follows, and its
             // quit button ends the attempt.
             player.Tap(player.Screen().reviveAdPanel->closeButton);
             player.Tap(player.Screen().retryPanel->quitButton);
         },
         IsAt<HomeScreen>(), 0, 1},
        {"out of time, no revive, and home", 4,
         [&](Player& player) {
             reachRespawnPoint(player);
             player.LetTimeRunOut();
             player.WaitFor([&] { return player.Screen().retryPanel->CanBeTouched(); }, 12, false);  // the offer ends by itself
             player.Tap(player.Screen().retryPanel->quitButton);
         },
         IsAt<HomeScreen>(), 0, 1},
        {"once more, in slow motion", 3,
         [&](Player& player) {
             Common::PauseHelper::Instance().StartSlowMotion(0.3f);
             player.Press(Key::Escape);
             player.Tap(player.Screen().pausePanel->retryButton);
             player.WaitFor([&] { return player.Screen().IsDriving(); });
             // Slow motion was started outside the pause, so a restart has to end it as well and
             // not just undo the pause.
             EXPECT_EQ(player.loop->time.scale, 1);
             // The row expects a streak of 1: the restart from the pause panel is not booked as a
             // loss, the lost attempt after it is.
             loseForGood(player);
         },
         IsAt<HomeScreen>(), 0, 1},
        {"the last level, and Next", 39,
         [&](Player& player) {
             crossLine(player);
             player.Tap(MvvmRepo::GetScreen<DeliveryScreen>()->deliveryPanel->nextButton);
             // Offers may lie on the way, so they are declined before the row checks that home
             // stands free.
             player.ComeHome();
         },
         IsAt<HomeScreen>(), 1, 0},
        {"home from the pause panel", 3,
         [](Player& player) {
             player.Press(Key::P);
             // Leaving from the pause panel books neither a win nor a loss.
             player.Tap(player.Screen().pausePanel->homeButton);
         },
         IsAt<HomeScreen>(), 0, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // Lives for one turn of the loop, so its game is closed before the next row starts one.
        Player player(row.gameLevel);
        player.Play();
        row.play(player);
        player.WaitFor(row.end, 20, false);
        const auto& progress = player.Save().Progress;
        EXPECT_EQ(progress.GameLevel, row.gameLevel + row.levelsWon);
        const auto attempt = std::ranges::find(progress.LevelAttempts, row.gameLevel, &Core::LevelAttemptProgress::LevelIndex);
        // A level without an entry has no losses yet and counts as 0.
        EXPECT_EQ(attempt == progress.LevelAttempts.end() ? 0 : attempt->LossStreak, row.lossStreak);
        // One more second lets late effects run out before the time scale is checked, so nothing
        // may leave the game slow or frozen.
        player.loop->Run(1, Player::frame);
        EXPECT_EQ(player.loop->time.scale, 1);
    }
    for (const auto& line : log.Lines()) {
        if (line.text.find("cloud timed out") != std::string::npos) continue;  // its clock is a real one, and time flies here
        EXPECT_NE(line.level, LogLevel::Error) << line.text;
    }
}

// The win must be in the save from the moment the line is crossed, before any result is shown.
TEST_F(DeliveriesTest, CountFromTheLineOn) {
    Player player(5);
    player.Play();
    player.WaitFor([&] { return player.Screen().hudPanel->hudEffects->deliveredSuccess->IsActive(); });
    player.driver->Rest();
    Close();  // the player shuts the window in the confetti
    // Starts anew on the same folder, so what is read next comes from the save and not from
    // memory.
    player.StartGame();
    EXPECT_EQ(player.Save().Progress.GameLevel, 6);
}

/// From the tap on a button, in the seconds of a clock on the wall.
TEST_F(DeliveriesTest, BeginSoon) {
    Player player(3);  // later ones begin with the boosters' shop
    // Counts from the call. Tap runs no frame after the button has taken it, so the measure begins
    // with the tap itself.
    const auto secondsTo = [&](const std::function<bool()>& condition) {
        const double start = player.loop->time.Unscaled();
        player.WaitFor(condition);
        return player.loop->time.Unscaled() - start;
    };
    player.Tap(MvvmRepo::GetScreen<HomeScreen>()->playButton);
    EXPECT_LT(secondsTo([&] { return player.Screen().IsDriving(); }), 4);
    player.Press(Key::Escape);
    player.Tap(player.Screen().pausePanel->retryButton);
    // The limit is for the first figure of the countdown, not for the start of the drive.
    EXPECT_LT(secondsTo([&] { return player.Screen().hudPanel->hudCountdown->countdownText->Shown() == "3"; }), 1.5);
}

TEST_F(DeliveriesTest, LeadToTheShopOnceItIsOpen) {
    for (const int gameLevel : {1, 2}) {
        Player player(gameLevel);
        player.Play();
        // The same tap has to be refused on level 1 and accepted on level 2.
        EXPECT_EQ(player.Screen().hudPanel->walletIndicators->coinButton->Tap(), gameLevel == 2);
    }
}

TEST_F(DeliveriesTest, BeginWithBoostersForWhoeverIsThere) {
    Player player(7);
    const auto& shop = *player.Screen().boosterShopPanel;
    // Play would wait for the drive while the shop still lies in the way, so the button is tapped
    // directly.
    player.Tap(MvvmRepo::GetScreen<HomeScreen>()->playButton);
    player.WaitFor([&] { return shop.CanBeTouched(); }, 20, false);
    player.loop->onFocusChanged.Raise(false);
    // The shop must not close by itself while the window is out of focus, even over 20 seconds.
    player.loop->Run(20, Player::frame);
    EXPECT_TRUE(shop.IsShown());
    player.loop->onFocusChanged.Raise(true);
    EXPECT_EQ(shop.closeText->Shown(), "No thanks");
    player.Tap(shop.leftShopItem->price->button);
    // The way out is worded as a refusal until something has been bought.
    player.WaitFor([&] { return shop.closeText->Shown() == "Let's go"; }, 5, false);
    // A driving key is enough to leave the shop, and it takes effect within the two frames of the
    // press.
    player.Press(Key::D);
    EXPECT_FALSE(shop.IsShown());
}

/// Nobody is asked for his opinion before he has seen his stars.
TEST_F(DeliveriesTest, ShowTheirStarsFirst) {
    constexpr int lastOfChapter = 9;  // here he is asked whatever his stars
    Player player(lastOfChapter);
    player.Play();
    player.WaitFor([] { return MvvmRepo::GetModal<RatingModal>()->IsShown(); });
    const int earned = player.Save().Progress.TryGetGameLevelProgressByIndex(lastOfChapter)->CollectedStars;
    // Stars count from 1 and displays from 0: with three earned, the last one lit is display 2. At
    // least one star must have been earned, or the index would be out of range.
    const auto& star = *MvvmRepo::GetScreen<DeliveryScreen>()->deliveryPanel->resultHandler->starHandler->starDisplays.at(static_cast<std::size_t>(earned - 1));
    EXPECT_EQ(star.starImage->sprite, star.starOn);
}

/// Whoever has watched a film for the slot machine sees what it gives before he goes on.
TEST_F(DeliveriesTest, WaitForThePrize) {
    Player player(3);
    player.Play();
    player.WaitFor(IsAt<DeliveryScreen>());
    const auto& result = *MvvmRepo::GetScreen<DeliveryScreen>()->deliveryPanel;
    player.WaitFor([&] { return result.CanBeTouched(); }, 20, false);
    // With a single prize the machine can only stop at 40 coins, so the amount is known
    // beforehand.
    result.slotMachine->SetConfig({.Items = {{.SlotMachineRewardType = Core::SlotMachineRewardType::Coin, .RewardAmount = 40}}});
    // Read after the delivery has been booked, so that the difference is the prize alone.
    const int coins = player.Save().Resources.Coins;
    player.Tap(result.slotMachineClaimButton);
    // One frame lets the claim take effect before the first check inside the wait.
    player.loop->Step(Player::frame);
    auto& prize = *MvvmRepo::GetModal<RewardResultModal>();
    // The checks in this condition run in every frame of the wait: Next stays locked until the
    // prize can be touched, and the coins are already booked while the machine spins.
    player.WaitFor([&] {
        EXPECT_FALSE(result.nextButton->interactable);
        const bool isSpinning = !result.slotMachine->IsIdle();
        if (isSpinning) EXPECT_EQ(player.Save().Resources.Coins, coins + 40);  // he may close the game now
        return prize.CanBeTouched();
    }, 20, false);
    player.Tap(prize.niceButton);
    // Once the prize is closed the button has to be usable again within five seconds.
    player.WaitFor([&] { return result.nextButton->Tap(); }, 5, false);
    player.WaitFor(IsAt<HomeScreen>(), 20, false);
}

/// The way home waits until the player has seen what was in an offer.
TEST_F(DeliveriesTest, LeaveTimeForAnOffer) {
    Player player(6);
    auto& wallet = *InterfaceAdapter::AppServices::Get<Application::UserService>();
    // Gems for the offer, given before the drive so that it can be paid for when it appears.
    wallet.IncreaseResource(Core::UserSoftCurrencies::Gem, 50, Core::GameDomains::Shop, Core::GameResourceDomain::Shop).Forget();
    player.Play();
    player.WaitFor(IsAt<DeliveryScreen>());
    player.Tap(MvvmRepo::GetScreen<DeliveryScreen>()->deliveryPanel->nextButton);
    player.Tap(MvvmRepo::GetModal<OffersModal>()->buyButton->button);
    auto& box = *MvvmRepo::GetModal<LootBoxModal>();
    player.WaitFor([&] { return box.CanBeTouched(); }, 10, false);
    // Three idle seconds with the box open: the way home must not begin behind it.
    player.loop->Run(3, Player::frame);
    EXPECT_TRUE(MvvmRepo::GetScreen<DeliveryScreen>()->IsShown());
    EXPECT_FALSE(MvvmRepo::GetModal<ResourcePurchasedModal>()->IsShown());  // the box says it all
    // GoBack is repeated frame after frame, as the box may need more than one step before it
    // closes.
    player.WaitFor([&] {
        box.GoBack();
        return !box.IsShown();
    }, 20, false);
    player.WaitFor(IsAt<HomeScreen>(), 20, false);
}

/// However long the player looks at what came of them.
TEST_F(DeliveriesTest, LeaveNobodyInSilence) {
    constexpr float pause = 1.5f;  // between a phrase and the music
    Player player(3, true);
    player.Play();
    player.WaitFor(IsAt<DeliveryScreen>());
    // Silence is counted in quarter seconds, so five quiet blocks in a row, 1.25 seconds, still
    // pass and six do not.
    EXPECT_LT(player.ListenForSilence(15), pause);
    player.Tap(MvvmRepo::GetScreen<DeliveryScreen>()->deliveryPanel->nextButton);
    player.ComeHome();
    player.Play();
    player.LetTimeRunOut();
    player.WaitFor([&] { return player.Screen().retryPanel->CanBeTouched(); }, 20, false);
    // The same measure after a loss, with the retry panel left open.
    EXPECT_LT(player.ListenForSilence(15), pause);
    player.Tap(player.Screen().retryPanel->quitButton);
    player.WaitFor(IsAt<HomeScreen>(), 20, false);
    EXPECT_LT(player.ListenForSilence(5), pause);
}

TEST_F(DeliveriesTest, WaitForThePlayer) {
    Player player(5);
    const auto look = [&](bool isHere) { player.loop->onFocusChanged.Raise(isHere); };
    const auto& pause = *player.Screen().pausePanel;
    player.Tap(MvvmRepo::GetScreen<HomeScreen>()->playButton);
    player.WaitFor([&] { return player.Screen().hudPanel->CurrentCountDownState() == CountDownState::Counting; });
    look(false);
    // Losing focus during the countdown does not open the pause at once; it is owed until the
    // drive begins.
    EXPECT_FALSE(pause.IsShown());
    player.WaitFor([&] { return pause.CanBeTouched(); }, 5);  // once the countdown is over
    look(true);
    // With the pause open the same key closes it and the drive goes on.
    player.Press(Key::P);
    EXPECT_TRUE(player.Screen().IsDriving());
    look(false);
    // While driving, the panel has to be there as soon as focus is lost; no frame runs in between.
    EXPECT_TRUE(pause.IsShown());
}

/// He has asked for a free box, and did not wait for its film.
TEST_F(DeliveriesTest, WaitForAFilm) {
    Player player(3);
    const auto& home = *MvvmRepo::GetScreen<HomeScreen>();
    player.Tap(home.freeBoxButton->openButton);
    // The drive is asked for while the film for the box is still to come, so the box opens over
    // the road.
    player.Tap(home.playButton);
    player.WaitFor([] { return MvvmRepo::GetModal<LootBoxModal>()->CanBeTouched(); }, 30, false);
    player.loop->Run(10, Player::frame);
    // Ten seconds later the run must still be held behind the pause panel and not have gone on
    // unseen.
    EXPECT_FALSE(player.Screen().IsDriving());
    EXPECT_TRUE(player.Screen().pausePanel->IsShown());
}

/// A revive gives them back, also when the wreck has slid past the next respawn point without them.
TEST_F(DeliveriesTest, ReturnTheStarsThatWentWithTheParcels) {
    Player player(21);
    player.Play();
    player.WaitFor([&] { return player.Screen().IsReachedRespawnPoint; });
    const auto& stars = *player.Screen().hudPanel->hudStarTimer;
    const int before = stars.ExpiredStarCount();
    player.Topple();
    EXPECT_GT(stars.ExpiredStarCount(), before);
    // Raised by hand after the loss: if the point were noted now, the revive would return to the
    // state with the stars already gone.
    player.Screen().Presenter().onRespawnPointReached.Raise({});
    player.Tap(player.Screen().reviveAdPanel->reviveButton);
    player.WaitFor([&] { return player.Screen().IsDriving(); });
    EXPECT_EQ(stars.ExpiredStarCount(), before);
}

/// However hastily the player taps: each of two of a kind works, and its button comes back for the second.
TEST_F(DeliveriesTest, FireEachOfTwoBoosters) {
    using enum Shared::BoosterType;
    for (const auto type : {TurboBoost, MonsterMini}) {
        SCOPED_TRACE(EnumName(type));
        Player player(20);  // who has all kinds
        player.Play();
        // Two of the same kind are granted, so both end up on one button.
        for (int booster = 0; booster < 2; ++booster) MvvmRepo::GetController<InterfaceAdapter::GameplayController>()->GrantTutorialBooster(type).Forget();
        int fired = 0;
        float last = 2;
        player.driver->Run()->Events().onActiveBoosterElapsedTime().Subscribe(player.Screen(), [&](Shared::BoosterType, float share) {
            // The share grows while a booster lasts, so a drop marks a new one. With 0, 0.5, 1, 0
            // the first 0 is below the starting value 2 and the last is below 1: two have fired.
            if (share < last) ++fired;
            last = share;
        });
        const auto& button = *player.Screen().hudPanel->hudBoosters->boosterHUDButtons.front();
        player.WaitFor([&] {
            // Each try presses the key for two frames and the wait adds a third, so the key comes
            // down far more often than a booster can start. Those extra presses must not use up
            // the second one.
            player.Press(Key::Digit1);
            return button.State() == BoosterState::Finished;
        }, 40, false);
        EXPECT_EQ(fired, 2);
    }
}

TEST_F(DeliveriesTest, KeepBoostersThatAreTappedInTheConfetti) {
    Player player(20);
    player.Play();
    MvvmRepo::GetController<InterfaceAdapter::GameplayController>()->GrantTutorialBooster(Shared::BoosterType::TurboBoost).Forget();
    player.WaitFor([&] { return player.Screen().hudPanel->hudEffects->deliveredSuccess->IsActive(); });
    player.Press(Key::Digit1);
    // The tap after the line must neither take the booster nor report its use.
    EXPECT_EQ(player.Screen().hudPanel->hudBoosters->boosterHUDButtons.front()->Count(), 1);
    EXPECT_FALSE(log.Has(LogLevel::Information, "Used_Booster"));
}

/// The lesson of the first booster holds the run. Whoever looks away meanwhile, and begins anew, gets the lesson anew as well.
TEST_F(DeliveriesTest, TeachBoostersAgainAfterARestart) {
    Player player(3);
    const auto booster = Shared::BoosterType::MonsterMini;  // without one a lesson behind the loss would end by itself
    MvvmRepo::GetController<InterfaceAdapter::GameplayController>()->GrantTutorialBooster(booster).Forget();
    player.Play();
    const auto& lesson = *player.Screen().hudPanel->hudBoosterTutorial;
    player.Topple();
    // Raised while the run is already lost. The lesson must not hold the time then, or the retry
    // below would not come.
    player.driver->Run()->Events().onTutorialPointReached().Raise(lesson.tutorialPointId);  // a wreck that rolls past the sign is not held
    player.Tap(player.Screen().retryPanel->retryButton);
    // Two rounds: the second shows that a restart in the middle of the lesson does not count as
    // having learned it.
    for (int attempt = 0; attempt < 2; ++attempt) {
        player.WaitFor([&] { return lesson.boosterTutorialParent->IsActive(); });
        player.loop->Run(1, Player::frame);
        // Losing focus brings up the pause panel over the lesson, and its retry button is the way
        // out used here.
        player.loop->onFocusChanged.Raise(false);
        player.loop->onFocusChanged.Raise(true);
        player.Tap(player.Screen().pausePanel->retryButton);
        player.WaitFor([&] { return player.Screen().IsDriving(); });
        EXPECT_FALSE(lesson.boosterTutorialParent->IsActive());
        // The lesson had stopped the time, so the restart has to release it together with the
        // panel.
        EXPECT_EQ(player.loop->time.scale, 1);
    }
}

/// With a window the road's screen waits for its art. Who is led elsewhere meanwhile leaves no run behind, or he could never drive again.
TEST_F(DeliveriesTest, EndWhenNobodyComes) {
    Player player(5);
    auto& router = player.Screen().GetRouter();
    player.Tap(MvvmRepo::GetScreen<HomeScreen>()->playButton);
    player.WaitFor([] { return MvvmRepo::GetModal<LoadingModal>()->IsShown(); });
    {
        // Set before the window is made, so that SDL renders without a display. The window lives
        // only within these braces; outside them the game runs without one.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        const Window window("Test", 320, 180);
        player.WaitFor([&] { return router.Current() == &player.Screen(); });
        // The router already names the road's screen while that is still waiting for its art. This
        // gap is where the player is led away.
        ASSERT_FALSE(player.Screen().IsShown());
        router.ChangeState<MapScreen>();
        while (ArtPage::IsLoadingAhead()) player.loop->Step(Player::frame, false);
    }
    player.WaitFor(IsAt<MapScreen>());
    // The run that was being prepared has to be gone, although its screen never appeared.
    EXPECT_FALSE(player.Screen().Presenter().IsGameRunning());
    router.ChangeState<HomeScreen>();
    player.WaitFor(IsAt<HomeScreen>());
    // Fails if anything of the abandoned run is left to block a new one.
    player.Play();
}

TEST_F(DeliveriesTest, LeaveThePlayerAtHomeWhenTheRoadIsClosed) {
    Player player(5);
    auto& home = *MvvmRepo::GetScreen<HomeScreen>();
    // The save stands at level 5, so level 30 is refused, but only after some frames; this start
    // is still pending when the next one comes.
    const auto first = player.Screen().StartLevel(30);  // not reached yet
    const auto second = player.Screen().StartLevel(0);  // at the same time
    // No frame has run since the call: a start during another start is turned down on the spot.
    EXPECT_TRUE(second.IsDone() && second.GetResult() == RoadStart::Refused);
    player.WaitFor([&] { return first.IsDone(); });
    EXPECT_EQ(first.GetResult(), RoadStart::Refused);
    auto& dialog = *MvvmRepo::GetModal<GenericErrorModal>();
    player.WaitFor([&] { return dialog.CanBeTouched(); });
    dialog.Hide().Forget();
    player.WaitFor([&] { return IsStanding(home); });
    EXPECT_EQ(player.loop->time.scale, 1);
    // Two refused starts must leave nothing behind that keeps the player from driving a road that
    // is open.
    player.Play();
}

}  // namespace
}  // namespace Larkspur::Game
