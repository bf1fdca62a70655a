// The wardrobe in the whole game, dressed by taps.
#include <gtest/gtest.h>

#include "Common/MVVMBase/Router.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/MainLayout.h"
#include "Presentation/UI/Modals/ForceTutorialModal.h"
#include "Presentation/UI/Wardrobe/ExclusiveGarageScreen.h"
#include "Presentation/UI/Wardrobe/UpgradeScreen.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Larkspur::Common::MvvmRepo;

// Starts the game with a save chosen by the test and opens one screen of the wardrobe in place of
// the home screen. The tests tap tiles and buttons there and let the loop run until the animations
// are over.
class WardrobeTest : public WholeGame {
protected:
    // Start is called here and not in a constructor, because the tests need different saves; the
    // screen is fetched only after the game has loaded.
    template <class TScreen>
    TScreen& Open(const std::string& save) {
        Start(save);
        MvvmRepo::GetScreen<HomeScreen>()->Hide().Forget();
        loop.Run(0.5f, 0.02f);
        auto& screen = *MvvmRepo::GetScreen<TScreen>();
        screen.Show().Forget();
        loop.Run(1, 0.02f);
        return screen;
    }
};

TEST_F(WardrobeTest, PutsAnOwnedThingOnAtOnce) {
    // Skin 999 is both owned and worn in this save but unknown to the game, so skin 0 has to take
    // its place.
    auto& wardrobe = Open<UpgradeScreen>(R"({"Progress":{"GameLevel":3},"Cosmetics":{"OwnedSkins":[0,5,999],"EquippedSkin":999}})");
    auto& panel = *wardrobe.cosmeticPanel;
    auto* tile = panel.FindItem(5);
    ASSERT_TRUE(tile);
    EXPECT_FALSE(tile->selectedObject->IsActiveSelf());
    EXPECT_TRUE(panel.FindItem(0)->selectedObject->IsActiveSelf());  // what does not exist here gives way to the default
    EXPECT_FALSE(panel.FindItem(999));
    EXPECT_TRUE(tile->button->Tap());
    loop.Run(0.5f, 0.02f);
    // Compares addresses: a rebuilt list would give another tile and would also leave the held
    // pointer dangling.
    EXPECT_EQ(panel.FindItem(5), tile);  // drawn into the same tile: the list stays where it is
    EXPECT_TRUE(tile->selectedObject->IsActiveSelf());
    EXPECT_EQ(wardrobe.nameLabel->Shown(), Texts::Get()("Skins_5"));
    EXPECT_FALSE(panel.FindItem(1)->button->Tap());  // not his

    panel.SelectTab(Shared::CosmeticType::Wheels);
    loop.Run(0.5f, 0.02f);
    // The save names no wheels, so the tab must mark the ones worn by default.
    EXPECT_TRUE(panel.FindItem(7)->selectedObject->IsActiveSelf());
    // The unknown skin must be passed over quietly, without a single error in the log.
    for (const auto& line : log.Lines()) EXPECT_NE(line.level, LogLevel::Error) << line.text;
}

TEST_F(WardrobeTest, TeachesToDressOnceAndThenLeadsHome) {
    // The lesson is pending, and topper 5 is owned and marked as new, so there is something to
    // teach with.
    auto& wardrobe =
        Open<UpgradeScreen>(R"({"Progress":{"GameLevel":1,"IsCosmeticTutorialPending":true},"Cosmetics":{"OwnedToppers":[1,5],"NewToppers":[5]}})");
    auto& lesson = *MvvmRepo::GetModal<ForceTutorialModal>();
    loop.Run(2.5f, 0.02f);
    ASSERT_TRUE(lesson.IsShown());
    auto* tile = wardrobe.cosmeticPanel->FindItem(5);
    // The lesson must point at the new topper and not at topper 1, which is owned as well.
    ASSERT_TRUE(tile && lesson.IsTeaching(tile->Object()));
    EXPECT_TRUE(tile->button->Tap());
    loop.Run(3, 0.02f);
    EXPECT_TRUE(tile->selectedObject->IsActiveSelf());
    MainLayout* bar = nullptr;
    for (const auto& root : loop.scenes.Active().Roots()) {
        if (auto* found = root->GetComponent<MainLayout>()) bar = found;
    }
    // Once the topper is on, the lesson moves on to the home button.
    ASSERT_TRUE(lesson.IsTeaching(bar->HomeButton().Object()));
    EXPECT_TRUE(bar->HomeButton().Tap());
    loop.Run(1.5f, 0.02f);
    EXPECT_FALSE(MvvmRepo::AnyModalShowing());

    // Hidden and shown again, the screen must not start the lesson a second time.
    wardrobe.Hide().Forget();
    loop.Run(1, 0.02f);
    wardrobe.Show().Forget();
    loop.Run(2, 0.02f);
    EXPECT_FALSE(lesson.IsShown());
}

TEST_F(WardrobeTest, LetsWhoHasNothingToPutOnGoHome) {
    // The lesson is pending as above, but no cosmetics are stored; the player must still be able
    // to leave.
    auto& wardrobe = Open<UpgradeScreen>(R"({"Progress":{"GameLevel":1,"IsCosmeticTutorialPending":true}})");
    loop.Run(2, 0.02f);
    EXPECT_TRUE(wardrobe.GoBack());
}

TEST_F(WardrobeTest, SellsTheVanInFront) {
    auto& hall = Open<ExclusiveGarageScreen>(R"({"Progress":{"GameLevel":9},"Resources":{"Gems":5000}})");
    ASSERT_TRUE(hall.buyButton->Object().IsActive());
    hall.carousel->Select(2);
    // The carousel needs time to turn before the buttons belong to the chosen van.
    loop.Run(2, 0.02f);
    EXPECT_TRUE(hall.buyButton->Tap());
    EXPECT_FALSE(hall.buyButton->Tap() && hall.unlockedCarPanel->IsShown());
    loop.Run(1, 0.02f);
    EXPECT_TRUE(hall.unlockedCarPanel->IsShown());
    hall.unlockedCarPanel->niceButton->Tap();
    loop.Run(1, 0.02f);
    // Closing the panel of the new van must bring back the hall at full strength.
    EXPECT_EQ(hall.Object().GetComponent<CanvasGroup>()->alpha, 1);  // the hall stays
    EXPECT_TRUE(hall.equipButton->Object().IsActive());
    // Van 0 was not bought, so the button to equip must go as soon as it is in front.
    hall.carousel->Select(0);
    loop.Run(2, 0.02f);
    EXPECT_FALSE(hall.equipButton->Object().IsActive());

    hall.Hide().Forget();
    loop.Run(1, 0.02f);
    hall.Show().Forget();
    loop.Run(1, 0.02f);
    EXPECT_TRUE(hall.buyButton->Object().IsActive());  // the first van is in front again
}

}  // namespace
}  // namespace Larkspur::Game
