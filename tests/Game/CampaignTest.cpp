// Players who know nothing: they drive where there is a road, tap what a lesson points at, else the main button of whatever lies on top.
// Wherever that leads nowhere any more they are lost, and the test fails.
#include <regex>
#include <source_location>

#include "Application/Shop/UserService.h"
#include "InterfaceAdapter/Abstraction/AppServices.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Map/AchievementGalleryScreen.h"
#include "Presentation/UI/Map/AchievementModal.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Modals/ForceTutorialModal.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"
#include "Presentation/UI/Run/DeliveryScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"
#include "tests/Game/WholeGame.h"
#include "tools/driver/HudDriver.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;

// Both tests are lists of milestones. Reach runs the game frame by frame until the next one holds,
// and Choose does the same with a tap as its milestone. A milestone that stays out is a fatal
// failure, which leaves Reach but not the test body.
class CampaignTest : public WholeGame {
protected:
    /// Does what the game proposes until this has come.
    void Reach(const char* step, const std::function<bool()>& hasCome, std::source_location from = std::source_location::current()) {
        constexpr int framesBetweenTaps = 25, patience = 15'000;  // five minutes, in which every road ends
        // Once a fatal failure is on record, the calls that follow run no more frames and fail at
        // once, so the first reported line is the one that matters.
        for (int frame = 0; frame < patience && !HasFatalFailure(); ++frame) {
            if (MvvmRepo::TopView()) {
                // The condition comes before driving and tapping, so the test gets the game as it
                // stood when the milestone came.
                if (hasCome()) return;
                driver.Drive();
                // At 0.02 seconds a frame, 25 frames make a tap every half second. On the road
                // nothing proposed is tapped, but the condition is still tried, which is how
                // Choose can press pause while the car drives.
                if (frame % framesBetweenTaps == 0 && !Run().IsDriving()) TapWhatIsProposed();
            }
            loop.Step(0.02f);
        }
        FAIL() << "line " << from.line() << ": no way leads to " << step << "; on top lies " << MvvmRepo::TopView()->Object().Name();
    }
    /// Taps another button than the one that is proposed.
    void Choose(const char* step, const Ref<Button>& button, std::source_location from = std::source_location::current()) {
        isChoosing = true;
        // The tap is the condition itself, tried frame after frame until the button takes it. No
        // frame follows a successful tap, so the caller can still prepare something before time
        // moves on.
        Reach(step, [&] { return button->Tap(); }, from);
        isChoosing = false;
    }

    static const Core::UserData& Save() { return *InterfaceAdapter::AppServices::Get<Application::UserService>()->FetchUserData().GetResult(); }
    static GameplayScreen& Run() { return *MvvmRepo::GetScreen<GameplayScreen>(); }
    static HomeScreen& Home() { return *MvvmRepo::GetScreen<HomeScreen>(); }
    void ExpectNoErrors() const {
        for (const auto& line : log.Lines()) {
            const bool isMeant = line.text.find("cloud timed out") != std::string::npos;  // its clock is a real one, and time flies here
            EXPECT_TRUE(line.level != LogLevel::Error || isMeant) << line.text;
        }
    }
    /// How new players come through the menus, as its readers see it: who lacks a step seems to have given up there.
    static std::string MenuSteps() {
        const auto reports = ReadFile(DataFolder() / "analytics/design-events.txt");
        // The delimiter _ is needed because the pattern itself contains )" and would end a plain
        // raw string. The first kind of report fills group 1, the second fills groups 2 and 3. The
        // lookahead drops names that begin with Splash.
        const std::regex step(R"_(Tut_01:(MainMenu_(?!Splash)\w+)|"(\w+)","progression":"Tutorial_v2:(Menu\w+|EngineUpgrade)")_");
        std::string steps;
        for (auto found = std::sregex_iterator(reports.begin(), reports.end(), step); found != std::sregex_iterator(); ++found) {
            // Group 3 goes before group 2: a report with "Start" and Tutorial_v2:MenuBackD1
            // becomes "MenuBackD1 Start".
            steps += (steps.empty() ? "" : ", ") + ((*found)[1].matched ? found->str(1) : found->str(3) + " " + found->str(2));
        }
        return steps;
    }
    static bool IsAt(const Common::View& screen) { return screen.CanBeTouched() && !MvvmRepo::AnyModalShowing(); }

private:
    void TapWhatIsProposed() {
        auto& top = *MvvmRepo::TopView();
        const auto* lesson = dynamic_cast<ForceTutorialModal*>(&top);
        const bool isDialog = dynamic_cast<Common::IModal*>(&top);
        // GoOn acts on the view, so it is asked last, and neither for a lesson nor for a plain
        // screen while Choose is at work. Dialogs are still answered then, since they would keep
        // the chosen button out of reach.
        if (!top.CanBeTouched() || (isChoosing && !isDialog) || (!lesson && top.GoOn())) return;
        for (const auto& root : top.Object().GetScene().Roots()) {
            for (auto* button : root->GetComponentsInChildren<Button>()) {
                // A lesson may point at a button outside itself, so all roots are searched.
                // Without a lesson only a dialog's own buttons count; on a plain screen GoOn was
                // the whole attempt.
                const bool isMeant = lesson ? lesson->IsTeaching(button->Object()) : isDialog && root.get() == &top.Object();
                if (isMeant && button->Tap()) return;
            }
        }
    }

    Tools::HudDriver driver;
    bool isChoosing = false;
};

/// From the first start to the second chapter.
TEST_F(CampaignTest, LeadsNewPlayersFromStepToStep) {
    loop.scenes.Load("Game", SceneLoading::Single).Forget();
    Reach("the first road", [] { return Run().IsDriving(); });
    Reach("the outro", [] { return Run().outroPanel->IsShown(); });
    Reach("the result", [] { return IsAt(*MvvmRepo::GetScreen<DeliveryScreen>()); });
    Reach("the first box", [] { return MvvmRepo::GetModal<LootBoxModal>()->CanBeTouched(); });
    EXPECT_TRUE(Home().IsShown());
    // The tuple copies the values, so what is kept in before stays the same while the save
    // changes.
    const auto worn = [] { return std::tuple(Save().Cosmetics.EquippedSkin, Save().Cosmetics.EquippedTopper, Save().Cosmetics.EquippedTrail, Save().Cosmetics.EquippedWheel); };
    const auto before = worn();
    Reach("the wardrobe", [] { return MvvmRepo::GetScreen<UpgradeScreen>()->CanBeTouched(); });
    Reach("the second road", [] { return Run().IsDriving(); });
    EXPECT_NE(worn(), before);
    Reach("home with all its doors", [] { return Save().Progress.GameLevel == 2 && IsAt(Home()); });

    const auto part = std::ranges::find_if(Home().carPartButtons, [](const auto& button) { return button->notificationObject->IsActive(); });
    ASSERT_NE(part, Home().carPartButtons.end());
    const auto level = [feature = (*part)->carFeature] { return Save().Upgrades.GetCarUpgradeLevel(feature); };
    const int levelBefore = level();
    Choose("the first upgrade", (*part)->button);
    Choose("its card", Home().nextUpgradeCard->button);
    Reach("the upgrade", [&] { return level() > levelBefore; });

    Reach("the chapter's end", [] { return Save().Progress.GameLevel == 5; });
    Reach("the second chapter", [] { return Run().IsDriving() && Run().LevelIndex() == 5; });
    Choose("a pause", Run().hudPanel->pauseButton);
    Choose("the way home", Run().pausePanel->homeButton);
    Reach("home", [] { return Home().CanBeTouched(); });
    EXPECT_TRUE(Home().mapNotificationObject->IsActive());

    Choose("the map", Home().mapButton);
    const auto& medal = *MvvmRepo::GetModal<AchievementModal>();
    int boxes = 0;
    // Subscribed right after the tap on the map, before another frame runs, so the boxes that open
    // on the way to the medal are counted.
    MvvmRepo::GetModal<LootBoxModal>()->onShow.Subscribe(boxes, [&] { ++boxes; });
    Reach("the medal", [&] { return medal.CanBeTouched(); });
    EXPECT_EQ(boxes, 2);
    Choose("the gallery", MvvmRepo::GetScreen<MapScreen>()->mapPanel->galleryButton);
    const auto& gallery = *MvvmRepo::GetScreen<AchievementGalleryScreen>();
    Reach("the medal on its quilt", [&] { return IsAt(gallery) && gallery.countText->Shown() == "1 / 8"; });
    EXPECT_EQ(MenuSteps(), "MenuBackD1 Start, MenuBackD2 Complete, MenuToUpgrade Start, MenuToUpgrade Complete, EngineUpgrade Start, EngineUpgrade Complete, "
                           "MainMenu_OpenBox, MainMenu_Nice");
    ExpectNoErrors();
}

/// All other chapters in one go, and then every box that has waited on the map.
TEST_F(CampaignTest, GoesOnToItsEnd) {
    Start(R"({"Progress":{"GameLevel":5},"AreCarLevelsInitialized":true,"Upgrades":{"CarParts":{"EngineLevel":8,"HandlingLevel":8,"SuspensionLevel":8,"GripLevel":8}}})");
    const int levels = MvvmRepo::GameDesignConfig().LevelConfig.LevelsCount();
    // Starts at 6 because the save begins at 5. Each delivery has five minutes of its own.
    for (int level = 6; level <= levels; ++level) Reach("the next delivery", [&] { return Save().Progress.GameLevel == level; });
    Reach("home", [] { return Home().CanBeTouched(); });
    Choose("the map", Home().mapButton);
    // The flag ends the wait; the list of waiting boxes is a record of its own and has to be empty
    // as well.
    Reach("the last box", [] { return !Save().Progress.IsReadyLevelLootBox; });
    EXPECT_TRUE(Save().Progress.LevelsWithLootBox.empty());
    ExpectNoErrors();
}

}  // namespace
}  // namespace Larkspur::Game
