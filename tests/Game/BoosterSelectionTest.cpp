/*
 * Opens the booster selection of a started game, taps its buttons and compares what the callbacks
 * report. They all write to one string, so their order is checked along with their content. The
 * configuration belongs to the fixture and is passed anew at each opening, which lets a test
 * change it before opening or open a second time. After each opening and closing the game runs for
 * half a second, so that the modal has settled before it is examined.
 */
#include "Presentation/UI/Run/BoosterSelectionModal.h"
#include "Presentation/UI/Shop/BoostersPurchaseModal.h"
#include "tests/Game/WholeGame.h"

namespace Larkspur::Game {
namespace {

using namespace Engine;
using namespace Presentation::UI;
using Common::MvvmRepo;
using Shared::BoosterType;
using enum BoosterType;

class BoosterSelectionTest : public WholeGame {
protected:
    BoosterSelectionTest() {
        // The game has to be running before its modal can be fetched.
        Start();
        modal = MvvmRepo::GetModal<BoosterSelectionModal>();
        // The order in this list is the order of the buttons: place 0 is StackFreeze, 1
        // MonsterMini, 2 JumpGlide and 3 TurboBoost.
        for (const auto type : {StackFreeze, MonsterMini, JumpGlide, TurboBoost}) config.Boosters.push_back({.BoosterType = type, .CoinPrice = 45, .Count = 2, .IsUnlocked = true});
        config.OnUserResponse = [this](bool isPlaying, const std::vector<BoosterType>& boosters) { answer += Format("{0}:", isPlaying) + Names(boosters); };
        config.OnClose = [this] { answer += "closed"; };
    }

    static std::string Names(const std::vector<BoosterType>& boosters) {
        std::string names;
        for (const auto booster : boosters) names += " " + EnumName(booster);
        return names;
    }
    void Open(std::vector<BoosterType> selected) {
        // The list is shared with the modal, so changes made there can be read here through the
        // configuration. Each opening gets a new list.
        config.SelectedBoosters = std::make_shared<std::vector<BoosterType>>(std::move(selected));
        modal->InternalShow(config);
        Run(0.5f);
    }
    BoosterButton& Button(std::size_t place) { return *modal->boostersParent->Children()[place]->GetComponent<BoosterButton>(); }
    std::string CloseByX() {
        modal->closeButton->Tap();
        Run(0.5f);
        // Hands out the answer and empties it, so the next one is not appended to it.
        return std::exchange(answer, {});
    }

    BoosterSelectionModalConfig config;
    std::string answer;
    Ref<BoosterSelectionModal> modal;
};

TEST_F(BoosterSelectionTest, TakesThreeAlong) {
    // Five entries, one of them twice, are cut to the first three. MonsterMini finds no place, so
    // its button is disabled.
    Open({TurboBoost, JumpGlide, StackFreeze, MonsterMini, TurboBoost});
    EXPECT_EQ(config.SelectedBoosters->size(), 3u);  // the caller sees it
    EXPECT_FALSE(Button(1).selectButton->interactable);
    // Giving up StackFreeze frees a place, and MonsterMini can be chosen; after that StackFreeze
    // is the one shut out.
    Button(0).selectButton->Tap();
    EXPECT_TRUE(Button(1).selectButton->interactable);
    Button(1).selectButton->Tap();
    EXPECT_FALSE(Button(0).selectButton->interactable);
    EXPECT_EQ(CloseByX(), "closedFalse: TurboBoost JumpGlide MonsterMini");

    config.PreserveSelectedBoosters = true;
    // The boosters chosen before are TurboBoost, JumpGlide and MonsterMini. The new one goes in
    // front of them, and the limit of three drops the last.
    Open({StackFreeze});
    EXPECT_EQ(Names(*config.SelectedBoosters), " StackFreeze TurboBoost JumpGlide");
    modal->playButton->Tap();
    Run(0.5f);
    EXPECT_EQ(answer, "True: StackFreeze TurboBoost JumpGlide");
}

TEST_F(BoosterSelectionTest, SellsWhatIsMissing) {
    // A count of zero makes a booster one to be bought, while the next one is locked and must name
    // its level.
    config.Boosters[0].Count = 0;
    config.Boosters[1].IsUnlocked = false;
    config.Boosters[1].UnlockLevel = 5;
    std::string bought;
    config.OnBoosterCoinPurchaseClick = [&](BoosterType type, Core::GameMode) { bought += EnumName(type); };
    Open({});
    EXPECT_EQ(Button(1).lockDescription->Shown(), "Unlocks at 5th delivery");
    Button(0).addStackButton->Tap();
    Run(0.5f);
    auto& sale = *MvvmRepo::GetModal<BoostersPurchaseModal>();
    ASSERT_TRUE(sale.IsShown());
    EXPECT_EQ(sale.bodyText->Shown(), "You are purchasing booster: Ice!");
    // Both taps come before another frame has run, yet only one purchase may be reported.
    for (int tap = 0; tap < 2; ++tap) sale.coinPurchaseButton->button->Tap();
    Run(0.5f);
    EXPECT_EQ(bought, "StackFreeze");
    // The sale closes by itself after the purchase and leaves the selection open beneath it.
    EXPECT_TRUE(modal->IsShown() && !sale.IsShown());
}

}  // namespace
}  // namespace Larkspur::Game
