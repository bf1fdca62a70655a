#include <gtest/gtest.h>

#include "Common/Utilities/ComponentList.h"
#include "Engine/ComponentList.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/ComponentList.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Presentation/UI/Modals/LoadingModal.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

class DialogsTest : public testing::Test {
protected:
    DialogsTest() {
        auto& types = ComponentTypes::Get();
        Engine::RegisterComponentTypes(types);
        Common::RegisterComponentTypes(types);
        Presentation::RegisterComponentTypes(types);
        dialog = Instantiate(*Asset<Template>("dialogs/small")).GetComponent<GenericSmallModal>();
        dialog->Initialize(false);
    }
    /// The buttons' words, in order.
    std::string Row() const {
        std::string words;
        for (const auto& button : dialog->buttonContainer->Object().Children()) words += button->GetComponent<OverlayButton>()->buttonText->Shown() + " ";
        return words;
    }
    void Tap(std::size_t number) {
        dialog->buttonContainer->Object().Children()[number]->GetComponent<Button>()->onClick.Raise();
        loop.Run(0.5f);
    }

    MainLoop loop;
    Ref<GenericSmallModal> dialog;
};

TEST_F(DialogsTest, AnswerOnceAndGo) {
    std::string answers;
    const auto button = [&](const char* text, ButtonStyle style) { return ButtonConfig{text, [&answers, text] { answers += text; }, style}; };
    for (int opening = 0; opening < 2; ++opening) {
        dialog->InternalShow({{{}, "Leave?", ""}, {button("Stay", ButtonStyle::Ok), button("Leave", ButtonStyle::No), button("Sing", ButtonStyle::Default)}});
        loop.Run(0.5f);
        EXPECT_EQ(Row(), "Stay Leave Sing ");
        Tap(1);
        EXPECT_FALSE(dialog->IsShown() || dialog->Object().IsActive());
    }
    EXPECT_EQ(answers, "LeaveLeave");
    dialog->InternalShow({{{}, "", "Nothing to choose"}, {}});
    EXPECT_EQ(Row(), "");
    EXPECT_EQ(dialog->titleText->Shown(), "");  // without a title it has that of its template, not the last one
}

TEST_F(DialogsTest, StayWhenTheAnswerOpensThemAgain) {
    const DynamicModalConfig second{{{}, "Still no connection", ""}, {{"OK", {}, ButtonStyle::Ok}}};
    dialog->InternalShow({{{}, "No connection", ""}, {{"Try again", [&] { dialog->InternalShow(second); }, ButtonStyle::Default}}});
    loop.Run(0.5f);
    Tap(0);
    EXPECT_TRUE(dialog->IsShown());
    EXPECT_EQ(dialog->titleText->Shown() + ": " + Row(), "Still no connection: OK ");
    Tap(0);
    EXPECT_FALSE(dialog->IsShown());
}

TEST_F(DialogsTest, LoadingCoversTheScreenAtOnceAndLeavesWhenAsked) {
    auto& loading = *Instantiate(*Asset<Template>("dialogs/loading")).GetComponent<LoadingModal>();
    loading.Initialize(false);
    for (const float seconds : {1.0f, 6.0f}) {  // before and after the bar has come to its end
        const auto shown = loading.Show();
        loop.Run(0.5f, 0.02f);
        EXPECT_TRUE(shown.IsDone());
        loop.Run(seconds, 0.02f);
        const auto hidden = loading.Hide();
        loop.Run(0.1f, 0.02f);
        EXPECT_FALSE(hidden.IsDone());  // the bar fills up first
        loop.Run(0.6f, 0.02f);
        EXPECT_TRUE(hidden.IsDone());
        EXPECT_FALSE(loading.Object().IsActive());
    }
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
