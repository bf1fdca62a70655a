/*
 * Plays the whole game on the map screen: boxes and medals that are handed out on arrival,
 * scrolling, locked and won levels, new stars, the shared picture and the end of the campaign.
 * Most tests open the map with a piece of save data, let game time pass in steps of 0.02 seconds
 * and then compare the panel with what the presenter fetches. Open leaves a medal waiting, and it
 * has to be closed before the map can be used freely.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <thread>

#include "Application/Shop/UserService.h"
#include "Common/MVVMBase/Router.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "InterfaceAdapter/Map/AchievementController.h"
#include "InterfaceAdapter/Map/MapPresenter.h"
#include "Presentation/UI/Map/AchievementGalleryScreen.h"
#include "Presentation/UI/Map/AchievementModal.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;
using Core::LevelProgressState;

class MapTest : public WholeGame {
protected:
    // `progress` is the inside of a JSON object without its braces, such as "GameLevel":3. The
    // achievement with its notification makes the medal modal appear in every test that opens the
    // map this way.
    void Open(const std::string& progress) {
        Start(R"({"Progress":{)" + progress + R"(},"Achievements":{"AchievementDatas":[{"ChapterIndex":1}],"ShouldShowNotification":true}})");
        MvvmRepo::GetScreen<GameplayScreen>()->GetRouter().ChangeState<MapScreen>();
    }
    static MapScreen& Screen() { return *MvvmRepo::GetScreen<MapScreen>(); }
    static MapPanel& Panel() { return *Screen().mapPanel; }
    static InterfaceAdapter::MapViewModel Fetch() {
        // This asks the presenter anew, so it tells what is still due by the data and not what the
        // screen happens to show.
        return dynamic_cast<InterfaceAdapter::MapPresenter&>(MvvmRepo::GetPresenter(typeid(InterfaceAdapter::MapViewModel))).Fetch().GetResult();
    }
};

TEST_F(MapTest, HasOneButtonForEachLevel) {
    Open(R"("GameLevel":6)");
    // A copy, so that the game's own configuration stays whole while chapters and levels are taken
    // away below.
    auto campaign = MvvmRepo::GameDesignConfig().LevelConfig;
    Panel().RequireLevels(campaign);
    const auto last = campaign.Chapters.back();
    campaign.Chapters.pop_back();
    EXPECT_THROW(Panel().RequireLevels(campaign), DataError);
    // The chapter is put back first, so that the next refusal can come only from the missing level
    // in the third chapter.
    campaign.Chapters.push_back(last);
    campaign.Chapters[2].Levels.pop_back();
    EXPECT_THROW(Panel().RequireLevels(campaign), DataError);
    campaign.Chapters[2].Levels.resize(6);
    EXPECT_THROW(Panel().RequireLevels(campaign), DataError);
}

TEST_F(MapTest, FetchesEveryBoxAndThenShowsTheMedal) {
    Open(R"("GameLevel":6,"IsReadyLevelLootBox":true,"LevelsWithLootBox":[2,5])");
    loop.Run(0.5f, 0.02f);
    // The boxes lie at 2 and 5, so the pointer waits at 1, one short of the lower, and reaches
    // GameLevel 6 only when both are fetched. Until then play refuses the tap.
    EXPECT_EQ(Panel().PointerLevel(), 1);  // before the first one
    EXPECT_FALSE(Panel().playButton->Tap());

    auto& boxes = *MvvmRepo::GetModal<LootBoxModal>();
    auto& medal = *MvvmRepo::GetModal<AchievementModal>();
    for (float time = 0; time < 20 && !medal.IsShown(); time += 0.02f) {
        // Each box is sent away as soon as it can be touched, which lets the next one come. The
        // loop ends with the medal or after 20 seconds.
        if (boxes.CanBeTouched()) boxes.Hide().Forget();
        loop.Step(0.02f);
    }
    EXPECT_TRUE(medal.IsShown());
    EXPECT_TRUE(Fetch().ReadyLevelRewards.empty());
    EXPECT_EQ(Panel().PointerLevel(), 6);
    loop.Run(1, 0.02f);
    medal.Close();
    loop.Run(1, 0.02f);
    // Closing the medal uses up its notification; only then does play accept a tap.
    EXPECT_FALSE(Fetch().AchievementView);
    EXPECT_TRUE(Panel().playButton->Tap());
}

TEST_F(MapTest, LaysSharedPicturesIntoThePlayersAlbum) {
    Start();
    // The album is looked up in the user-dirs.dirs of this folder, so the test does not write into
    // the pictures of whoever runs it. The variable holds for the whole process and is therefore
    // removed at the end.
    setenv("XDG_CONFIG_HOME", folder.path.c_str(), 1);
    // The stream is a temporary and is closed at the end of the statement, so the file is complete
    // before anyone reads it. The comment line and the space in the name must both be coped with.
    std::ofstream(folder.path / "user-dirs.dirs") << "# list\nXDG_PICTURES_DIR=\"" << folder.path.string() << "/My pictures\"\n";
    const auto picture = folder.path / "medal.png";
    std::ofstream(picture) << "a medal";
    auto& message = *MvvmRepo::GetModal<GenericSmallModal>();
    const auto share = [&](const std::string& path) {
        auto task = MvvmRepo::GetController<InterfaceAdapter::AchievementController>()->ShareScreenshotAsync(path, "", "");
        // The copying needs real time and the task needs frames, so each round gives both: a
        // millisecond of sleep and one step. A message that opens is closed at once, lest it hold
        // up the task.
        for (int frame = 0; frame < 5000 && !task.IsDone(); ++frame) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));  // another thread copies it
            loop.Step(0.02f);
            if (message.CanBeTouched()) message.Close();
        }
        return task.GetResult();
    };
    // The same picture shared twice gets the next number and does not overwrite the first copy.
    for (const char* copy : {"My pictures/Bramble Post 1.png", "My pictures/Bramble Post 2.png"}) {
        EXPECT_TRUE(share(picture));
        EXPECT_NE(message.bodyText->Shown().find(copy), std::string::npos) << message.bodyText->Shown();
        EXPECT_EQ(ReadFile(folder.path / copy), "a medal");
    }
    EXPECT_FALSE(share(folder.path / "none.png"));
    std::filesystem::remove_all(folder.path / "My pictures");
    // A plain file now has the name of the album, so no folder can be made there. Sharing must
    // return false, as it does for a missing picture.
    std::ofstream(folder.path / "My pictures") << "in the way";
    EXPECT_FALSE(share(picture));
    unsetenv("XDG_CONFIG_HOME");
}

TEST_F(MapTest, ScrollsAsFarAsTheLandReachesAndRefusesLockedLevels) {
    Open(R"("GameLevel":1)");
    loop.Run(2, 0.02f);
    MvvmRepo::GetModal<AchievementModal>()->Close();
    loop.Run(1, 0.02f);
    auto& land = *Panel().containerMover->scrollView;
    auto& input = Input::Current();
    EXPECT_NEAR(land.NormalizedPosition().x, 0, 0.001f);
    input.PressKey(Key::Right);
    // Twenty seconds are more than the way needs, so this also shows that the land stops at its
    // right end, 1, while the key is still held.
    loop.Run(20, 0.02f);
    EXPECT_NEAR(land.NormalizedPosition().x, 1, 0.001f);
    input.ReleaseKey(Key::Right);

    const auto flight = Panel().containerMover->PositionContainer(Panel().FindUILevelButton(0).Object().Position(), false);
    loop.Run(0.2f, 0.02f);
    land.Throw({-500, 0});  // the player has the right of way
    loop.Run(0.1f, 0.02f);
    // The flight was bound for the first level, at the left end. That it is done while the land is
    // still beyond the middle shows that it was broken off and did not arrive.
    EXPECT_TRUE(flight.IsDone());
    EXPECT_GT(land.NormalizedPosition().x, 0.5f);

    int refusals = 0;
    Panel().onLockedLevelSelected.Subscribe(refusals, [&] { ++refusals; });
    // With GameLevel 1 the button with index 5 is locked: the click is reported once and the map
    // stays.
    Panel().FindUILevelButton(5).button->onClick.Raise();
    EXPECT_EQ(refusals, 1);
    EXPECT_TRUE(Screen().IsShown());
}

TEST_F(MapTest, DrivesAWonLevelAgain) {
    Open(R"("GameLevel":3)");
    loop.Run(2, 0.02f);
    MvvmRepo::GetModal<AchievementModal>()->Close();
    loop.Run(1, 0.02f);
    EXPECT_EQ(Panel().PointerLevel(), 3);
    EXPECT_TRUE(Panel().FindUILevelButton(0).button->Tap());
    EXPECT_FALSE(Panel().playButton->Tap());  // the van is on its way to the first one
    const auto& run = *MvvmRepo::GetScreen<GameplayScreen>();
    // The run opens only after the van has arrived. Levels count from 0 here, so the first button,
    // the run and the pointer all give 0.
    for (float time = 0; time < 20 && !run.IsShown(); time += 0.02f) loop.Step(0.02f);
    EXPECT_TRUE(run.IsShown());
    EXPECT_EQ(run.LevelIndex(), 0);
    EXPECT_EQ(Panel().PointerLevel(), 0);

    Panel().onLevelButtonSelected.Raise({.LevelIndex = 1});  // a second tap, whose way over the map ends only now
    Run(1);
    // The late event must not start anything: the run goes on with level 0 and not with 1.
    EXPECT_TRUE(run.IsShown());
    EXPECT_EQ(run.LevelIndex(), 0);
}

TEST_F(MapTest, CountsNewStarsOnceTheyHaveFlown) {
    Open(R"("GameLevel":3)");
    loop.Run(2, 0.02f);
    MvvmRepo::GetModal<AchievementModal>()->Close();
    loop.Run(1, 0.02f);
    const auto count = [] { return Panel().lostBoxButtonDisplay->lostBoxAmountText->Shown(); };
    EXPECT_EQ(count(), "0/3");
    auto& router = MvvmRepo::GetScreen<GameplayScreen>()->GetRouter();
    router.ChangeState<AchievementGalleryScreen>();
    loop.Run(1, 0.02f);
    // The stars are put straight into the user data while another screen is open, so the map
    // learns of them only on its return.
    InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData().GetResult()->Resources.StarAmount = 2;
    router.ChangeState<MapScreen>();
    loop.Run(1, 0.02f);
    // A second after the return the old count must still stand, because the stars are on their
    // way. Three seconds later it must read 2.
    EXPECT_EQ(count(), "0/3");
    loop.Run(3, 0.02f);
    EXPECT_EQ(count(), "2/3");
}

TEST_F(MapTest, StandsOnTheLastLevelOfAFinishedCampaign) {
    Open(R"("GameLevel":47,"IsReadyLevelLootBox":true,"LevelsWithLootBox":[47],"GameLevelProgresses":[{"LevelIndex":39,"CollectedStars":2}])");
    auto& boxes = *MvvmRepo::GetModal<LootBoxModal>();
    // This runs for the full eight seconds and does not stop at the last box, so that the pointer
    // can come to rest.
    for (float time = 0; time < 8; time += 0.02f) {
        if (boxes.CanBeTouched()) boxes.Hide().Forget();
        loop.Step(0.02f);
    }
    EXPECT_TRUE(Fetch().ReadyLevelRewards.empty());  // given behind the last level
    const int last = MvvmRepo::GameDesignConfig().LevelConfig.LevelsCount() - 1;
    // GameLevel 47 has no button of its own. The pointer is held at the highest index, the number
    // of levels less one, and that level counts as the current one.
    EXPECT_EQ(Panel().PointerLevel(), last);
    EXPECT_EQ(Panel().FindUILevelButton(last).ProgressState(), LevelProgressState::Current);
}

}  // namespace
}  // namespace Larkspur::Game
