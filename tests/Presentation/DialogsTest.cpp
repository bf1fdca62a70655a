/*
 * Builds dialogs from their templates and plays a player's part: show a config, let the main loop
 * run, raise a button's click and look at what was answered. The fixture registers the component
 * types and holds one small dialog, while Make builds the other modals with their panels. The
 * callbacks in each config write into a local string or counter, so order and number of answers
 * can be compared at the end. Time passes only when the loop is run, so each wait between steps is
 * part of what is tested.
 */
#include <gtest/gtest.h>

#include "Common/Utilities/ComponentList.h"
#include "Engine/Basics/Log.h"
#include "Engine/ComponentList.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/ComponentList.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"
#include "Presentation/UI/Outside/LoveBrambleModals.h"
#include "Presentation/UI/Outside/UpdateModals.h"
#include "Presentation/UI/Rewards/LootBoxModal.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

class DialogsTest : public testing::Test {
protected:
    // The types are registered before the first Instantiate, which needs them to build the
    // components of a template. The loop is a member, so it already exists when this body runs.
    DialogsTest() {
        auto& types = ComponentTypes::Get();
        Engine::RegisterComponentTypes(types);
        Common::RegisterComponentTypes(types);
        Presentation::RegisterComponentTypes(types);
        dialog = Instantiate(*Asset<Template>("dialogs/small")).GetComponent<GenericSmallModal>();
        dialog->Initialize(false);
    }
    // Shows nothing yet: the modal is initialized as hidden, then each panel with its own initial
    // state. The caller follows with InternalShow.
    template <class TModal>
    TModal& Make(const char* source) {
        auto& modal = *Instantiate(*Asset<Template>(source)).GetComponent<TModal>();
        modal.Initialize(false);
        for (auto* panel : modal.Panels()) panel->Initialize(panel->InitialShown());
        return modal;
    }
    /// The buttons' words, in order.
    std::string Row() const {
        // Each word is followed by a space, so two buttons read "Stay Leave " and an empty
        // container gives "".
        std::string words;
        for (const auto& button : dialog->buttonContainer->Object().Children()) words += button->GetComponent<OverlayButton>()->buttonText->Shown() + " ";
        return words;
    }
    // Raises the click itself instead of going through input, then gives the dialog half a second
    // to answer and close. The number counts from zero in the order of Row().
    void Tap(std::size_t number) {
        dialog->buttonContainer->Object().Children()[number]->GetComponent<Button>()->onClick.Raise();
        loop.Run(0.5f);
    }

    // Declared before the dialog, so it is there when the dialog is instantiated and is destroyed
    // after the reference to it.
    MainLoop loop;
    Ref<GenericSmallModal> dialog;
};

TEST_F(DialogsTest, AnswerOnceAndGo) {
    std::string answers;
    const auto button = [&](const char* text, ButtonStyle style) { return ButtonConfig{text, [&answers, text] { answers += text; }, style}; };
    for (int opening = 0; opening < 2; ++opening) {
        // The same dialog is filled twice with fresh buttons; Row() must show three each time, not
        // six on the second opening.
        dialog->InternalShow({{{}, "Leave?", ""}, {button("Stay", ButtonStyle::Ok), button("Leave", ButtonStyle::No), button("Sing", ButtonStyle::Default)}});
        loop.Run(0.5f);
        EXPECT_EQ(Row(), "Stay Leave Sing ");
        Tap(1);
        EXPECT_FALSE(dialog->IsShown() || dialog->Object().IsActive());
    }
    // One "Leave" for each of the two openings. Had a callback of the first opening survived into
    // the second, there would be three.
    EXPECT_EQ(answers, "LeaveLeave");
    dialog->InternalShow({{{}, "", "Nothing to choose"}, {}});
    // Read without running the loop, so the old buttons must be gone as soon as InternalShow
    // returns.
    EXPECT_EQ(Row(), "");
    EXPECT_EQ(dialog->titleText->Shown(), "");  // without a title it has that of its template, not the last one
}

TEST_F(DialogsTest, StayWhenTheAnswerOpensThemAgain) {
    const DynamicModalConfig second{{{}, "Still no connection", ""}, {{"OK", {}, ButtonStyle::Ok}}};
    // The callback shows the second config while the first is still being answered. Closing after
    // an answer must therefore not hide what the answer has just opened.
    dialog->InternalShow({{{}, "No connection", ""}, {{"Try again", [&] { dialog->InternalShow(second); }, ButtonStyle::Default}}});
    loop.Run(0.5f);
    Tap(0);
    EXPECT_TRUE(dialog->IsShown());
    EXPECT_EQ(dialog->titleText->Shown() + ": " + Row(), "Still no connection: OK ");
    // This button has an empty callback, so a tap on it does nothing but close the dialog.
    Tap(0);
    EXPECT_FALSE(dialog->IsShown());
}

TEST_F(DialogsTest, LoadingCoversTheScreenAtOnceAndLeavesWhenAsked) {
    auto& loading = *Instantiate(*Asset<Template>("dialogs/loading")).GetComponent<LoadingModal>();
    loading.Initialize(false);
    // One modal serves both rounds, so the second also proves that a hidden loading screen can be
    // shown again.
    for (const float seconds : {1.0f, 6.0f}) {  // before and after the bar has come to its end
        const auto shown = loading.Show();
        loop.Run(0.5f, 0.02f);
        EXPECT_TRUE(shown.IsDone());
        loop.Run(seconds, 0.02f);
        const auto hidden = loading.Hide();
        loop.Run(0.1f, 0.02f);
        EXPECT_FALSE(hidden.IsDone());  // the bar fills up first
        // Together with the 0.1 seconds above, hiding may take 0.7 seconds at most, however far
        // the bar had come.
        loop.Run(0.6f, 0.02f);
        EXPECT_TRUE(hidden.IsDone());
        EXPECT_FALSE(loading.Object().IsActive());
    }
}

TEST_F(DialogsTest, ButtonsOfATemplateAnswerForThePresentRecordOnly) {
    auto& love = Make<LoveBrambleModal>("dialogs/love-bramble");
    std::string answers;
    // The callbacks copy the opening's pointer, because the loop variable changes while the modal
    // lives on.
    for (const auto* opening : {"1", "2", "3"}) {
        love.InternalShow({{{{{.OnClose = [&, opening] { answers += std::string("closed") + opening; }}, "", ""}}, [&, opening] { answers += std::string("yes") + opening; }}, {}});
        loop.Run(0.5f);
        (*opening == '2' ? love.closeButtons.front() : love.confirmButton)->onClick.Raise();
        loop.Run(0.5f);
        EXPECT_FALSE(love.IsShown());
    }
    // The buttons belong to the template and outlast each record, so a listener left over from an
    // earlier one would add a second answer here. It also shows that confirming does not call
    // OnClose: the first opening gives "yes1" without "closed1".
    EXPECT_EQ(answers, "yes1closed2yes3");
}

TEST_F(DialogsTest, AForcedUpdateStays) {
    auto& update = Make<ForceUpdateModal>("dialogs/force-update");
    int visits = 0;
    update.InternalShow({{{{{.IsClosable = false}}}, [&] { ++visits; }}, "1.2"});
    loop.Run(0.5f);
    // Both taps come without a step of the loop between them, and each must count. The button
    // stays usable because a forced update does not close on its answer.
    for (int tap = 0; tap < 2; ++tap) update.updateButton->onClick.Raise();
    loop.Run(0.5f);
    EXPECT_FALSE(update.GoBack());
    EXPECT_EQ(visits, 2);
    EXPECT_TRUE(update.IsShown());
}

TEST_F(DialogsTest, ABoxLandsOpensAndShowsEachRewardByTaps) {
    auto& boxes = Make<LootBoxModal>("dialogs/loot-box");
    const auto& panel = *boxes.lootBoxPanel;
    bool isClaimed = false;
    LootBoxModalConfig config;
    // The assignment notes the claim and is at the same time the result of the finished task, so
    // the claim succeeds at once.
    config.LootBoxActions.TryClaimLootBoxFunc = [&](std::string) { return Finished(isClaimed = true); };
    // Two shards are gathered, but with 3 owned of 4 only one more fits, so the story below says
    // "X1" and not "X2".
    const InterfaceAdapter::CosmeticView almostThere{.CosmeticType = Shared::CosmeticType::Skins, .Item = 7, .GatheredShard = 2, .OwnedShared = 3, .MaxShared = 4};
    // 250 coins on top of the 1000 already owned give the "1,250" in the story.
    config.LootBoxesReadyToClaim = {{.ID = "box", .CurrencyRewards = {{Core::UserSoftCurrencies::Coin, 250, 1000}}, .CosmeticRewards = {{.CosmeticView = almostThere}}}};
    boxes.InternalShow(config);
    std::string story;
    // Each round notes the animator's state and the reward on display before it taps. The five
    // rounds are the box landing, the box waiting, the coins, the skin and the summary.
    for (int tap = 0; tap < 5; ++tap) {
        loop.Run(2, 0.02f);
        story += panel.animator->State() + " ";
        if (panel.itemToAnimate->Object().IsActive()) {
            const auto& item = *panel.itemToAnimate;
            story += item.nameLabel->Shown() + " " + item.gatheredAmountLabel->Shown() + " ";
            // The total is shown for the coins only; for the skin this label is inactive, so its
            // part of the story ends with "X1".
            if (item.ownedCurrencyAmountLabel->Object().IsActive()) story += item.ownedCurrencyAmountLabel->Shown() + " ";
        }
        (panel.doneButton->Object().IsActive() ? panel.doneButton : panel.tapButton)->onClick.Raise();
    }
    // Both rewards have their place in the summary, one child each.
    EXPECT_EQ(panel.items->Object().Children().size(), 2u);
    loop.Run(1);
    EXPECT_EQ(story, "Idle IdleLeft OpenIdle Coins X250 1,250 OpenIdle " + Texts::Get()("Skins_7") + " X1 LootIdle ");
    EXPECT_TRUE(isClaimed);
}

TEST_F(DialogsTest, BoxesAreOpenedOneAfterTheOther) {
    const LogCapture log;
    auto& boxes = Make<LootBoxModal>("dialogs/loot-box");
    std::string story;
    const auto record = [&](std::vector<std::string> ids) {
        LootBoxModalConfig config;
        config.OnClose = [&] { story += "closed "; };
        // The id is written down before the claim is answered, so the story also names a box whose
        // claim fails.
        config.LootBoxActions.TryClaimLootBoxFunc = [&](std::string id) -> Task<bool> {
            story += id + " ";
            co_return id != "broken";
        };
        for (const auto& id : ids) config.LootBoxesReadyToClaim.push_back({.ID = id, .CurrencyRewards = {{.GatheredAmount = 200}}});
        return config;
    };
    // Skips the animation of each box and confirms it, with time before each click for the panel
    // to be ready. The last second lets the modal close or go on to the next box.
    const auto open = [&](int count) {
        for (int box = 0; box < count; ++box) {
            loop.Run(0.3f);
            boxes.lootBoxPanel->skipButton->onClick.Raise();
            loop.Run(0.3f);
            boxes.lootBoxPanel->doneButton->onClick.Raise();
        }
        loop.Run(1);
    };
    boxes.InternalShow(record({"one", "broken"}));
    loop.Run(0.1f);
    // The second record comes while the first box is still on screen. The longer list must replace
    // the queue without starting again, or "one" would be claimed twice.
    boxes.InternalShow(record({"one", "broken", "new"}));  // one has arrived meanwhile
    open(3);
    // A failed claim does not stop the queue: "new" still comes after "broken". Two records were
    // shown, yet "closed" is reported once. The exchange empties the story for the next part.
    EXPECT_EQ(std::exchange(story, {}), "one broken new closed ");
    EXPECT_TRUE(log.Has(LogLevel::Error, "broken"));
    EXPECT_FALSE(boxes.IsShown() || boxes.Object().IsActive());

    // An empty list still has to report its closing, or whoever waits for OnClose would wait for
    // good.
    boxes.InternalShow(record({}));  // nothing to open
    loop.Run(0.5f);
    EXPECT_EQ(std::exchange(story, {}), "closed ");
    EXPECT_FALSE(boxes.IsShown() || boxes.Object().IsActive());

    boxes.InternalShow(record({"one", "two"}));
    open(1);
    boxes.Hide().Forget();  // from outside
    loop.Run(0.5f);
    // "two" is missing although a second has passed since the first box was done, so a box is not
    // claimed just because its turn has come. Hiding from outside reports the closing as well.
    EXPECT_EQ(story, "one closed ");
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
