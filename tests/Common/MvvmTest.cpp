/*
 * Builds a small interface out of templates written as JSON and checks how screens, panels, modals
 * and the overlay come, go and get their models. The views append a mark to the common story at
 * each step of showing and hiding, so a test can compare the exact order of calls. The fixture
 * initializes MvvmRepo with these views and a presenter whose number, delay and failure can be
 * set. Tests then act through the router, the modals or simulated input, and Take() runs the loop
 * and hands over what was told meanwhile.
 */
#include <gtest/gtest.h>

#include "Common/MVVMBase/Router.h"
#include "Common/MVVMBase/ViewKeys.h"
#include "Engine/Basics/Log.h"
#include "Engine/ComponentList.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;

// Shared by the whole program, so the fixture empties it before a test begins.
std::string story;  // what all views of a test have to tell

/// Adds the calls of a view to the story: s starts showing, S is shown, h starts hiding, H is hidden.
template <class Base>
struct Telling : Base {
    std::string name;
    // Describing name lets the templates below set it, which gives each view its own letter in the
    // story.
    DESCRIBE_DERIVED(Telling, Base, name)

    void OnStartShowing() override { story += name + "s "; }
    void OnShow() override { story += name + "S "; }
    void OnStartHiding() override { story += name + "h "; }
    void OnHide() override { story += name + "H "; }
};

struct TestLayout : Telling<ILayout> {
    DESCRIBE_DERIVED(TestLayout, Telling)
    void ToggleInteraction(bool) override {}
};

struct TestPanel : Telling<Panel> {
    bool isThereAtFirst = false;
    DESCRIBE_DERIVED(TestPanel, Telling, isThereAtFirst)
    bool InitialShown() const override { return isThereAtFirst; }
};

struct PanelScreen : Telling<Screen> {
    Ref<TestPanel> a, b;
    DESCRIBE_DERIVED(PanelScreen, Telling, a, b)
    std::vector<IPanel*> Panels() const override { return {a.Get(), b.Get()}; }
};

struct NumberModel : ViewModel {
    // Shows up as -1 wherever a view is drawn without a fetched model.
    int number = -1;
};

struct NumberPresenter : Presenter<NumberModel> {
    int number = 1, fetches = 0;
    double seconds = 0.01;
    bool isBroken = false;
    Task<NumberModel> Fetch() override {
        ++fetches;
        // The number is taken before the delay, so a fetch under way brings the old one even if
        // the test changes it meanwhile.
        const int fetched = number;
        co_await Delay(seconds);
        if (isBroken) throw std::runtime_error("no service");
        co_return NumberModel{{}, fetched};
    }
};

struct NumberConfig {
    int start = 0;
};

struct NumberScreen : Telling<ConfigurableScreenOf<NumberModel, NumberConfig>> {
    DESCRIBE_DERIVED(NumberScreen, Telling)
    int drawn = 0, start = 0;
    bool isBroken = false;
    void UpdateView() override {
        // Noted before the exception, whose text then tells with which number the drawing was
        // tried.
        drawn = Model.number;
        if (isBroken) throw std::runtime_error("no room for " + std::to_string(drawn));
    }
    void OnShow() override {
        Telling::OnShow();
        start = Config ? Config->start : 0;
        // Comes last, so the story has its mark for being shown even when the view fails.
        if (isBroken) throw std::runtime_error("no show");
    }
};

struct TestModal : Telling<Modal<ModalConfig>> {
    void UpdateModal(const ModalConfig&) override {}
};
struct ModalOne : TestModal {
    DESCRIBE_DERIVED(ModalOne, TestModal)
};
struct ModalTwo : TestModal {
    DESCRIBE_DERIVED(ModalTwo, TestModal)
};

// Turns JSON text into a template in memory, so the tests need no files for their views. The name
// serves as the template's path and goes to the parser as well.
Asset<Template> Made(const std::string& name, const std::string& text) {
    return Asset<Template>(std::make_shared<Template>("tests/" + name, ParseJson(text, name)));
}

class MvvmTest : public testing::Test {
protected:
    MvvmTest() {
        story.clear();
        Engine::RegisterComponentTypes(ComponentTypes::Get());
        ComponentTypes::Get().Add<TestLayout, TestPanel, PanelScreen, NumberScreen, ModalOne, ModalTwo, Common::ModalOverlay>();

        MvvmRepo::Config config;
        config.MainLayout = Row<TestLayout>(Made("Layout", R"({ "TestLayout": { "name": "L" } })"));
        config.DefaultScreenType = typeid(PanelScreen);
        // Within a template "@A" refers to the child of that name. Panel a is there from the start
        // and b is not, which decides what the screen restores later on.
        config.ScreensDict = {Row<PanelScreen>(Made("PanelScreen", R"({ "Canvas": {}, "PanelScreen": { "name": "P", "a": "@A", "b": "@B" }, "children": [
                                   { "name": "A", "TestPanel": { "name": "a", "isThereAtFirst": true } }, { "name": "B", "TestPanel": { "name": "b" } } ] })")),
                              Row<NumberScreen>(Made("NumberScreen", R"({ "NumberScreen": { "name": "N" } })"))};
        // The first modal appears without an effect, the second fades by way of its own
        // CanvasGroup. That gives the input tests a time in which it is visible but not yet ready,
        // and a button to press.
        config.ModalsDict = {Row<ModalOne>(Made("One", R"({ "Canvas": {}, "ModalOne": { "name": "1" } })")),
                             Row<ModalTwo>(Made("Two", R"({ "Canvas": {}, "ModalTwo": { "name": "2", "activateAlphaEffect": true, "viewCanvasGroup": "@" }, "CanvasGroup": {},
                                                          "children": [ { "name": "Buy", "Image": {}, "Button": {} } ] })"))};
        config.ModalOverlay =
            Row<Common::ModalOverlay>(Made("Overlay", R"({ "Canvas": {}, "CanvasGroup": {}, "Button": {}, "ModalOverlay": { "button": "@", "canvasGroup": "@" } })"));
        config.PresenterDict = {presenter};
        config.UpdateProgressAction = [this](float value) { progress.push_back(value); };
        const auto task = MvvmRepo::Initialize(config, {});
        // Building takes several frames, so the loop has to run before the result can be fetched.
        loop.Run(0.5f);
        router = task.GetResult();
        // Found by its place among the roots, so the index has to follow when the views of the
        // configuration or their order of building change.
        overlay = loop.scenes.Active().Roots()[3]->GetComponent<Common::ModalOverlay>();
        // Drops whatever was told while building, so that a test sees its own events alone.
        story.clear();
    }
    // The repository is static and refers to views in the loop's scenes. This body runs before the
    // members are destroyed, so it lets go of them while they still exist.
    ~MvvmTest() override { MvvmRepo::Clear(); }

    // Runs the loop in steps of a hundredth of a second, then returns the story and empties it for
    // the next call.
    std::string Take(float seconds = 0.5f) {
        loop.Run(seconds, 0.01f);
        return std::exchange(story, {});
    }

    MainLoop loop;
    std::shared_ptr<NumberPresenter> presenter = std::make_shared<NumberPresenter>();
    std::vector<float> progress;
    Router* router = nullptr;
    Common::ModalOverlay* overlay = nullptr;
};

TEST_F(MvvmTest, BuildsEverythingHiddenAndReportsEachStep) {
    // One report of 0 at the beginning and one after each of the six views: the layout, two
    // screens, two modals and the overlay.
    ASSERT_EQ(progress.size(), 7u);
    EXPECT_EQ(progress.front(), 0);
    EXPECT_NEAR(progress.back(), 1, 1e-5);
    for (const auto& root : loop.scenes.Active().Roots()) EXPECT_FALSE(root->IsActive()) << root->Name();
    // The layout is built too but is not kept as a screen.
    EXPECT_THROW(MvvmRepo::GetScreen(typeid(TestLayout)), std::out_of_range);
}

TEST_F(MvvmTest, ScreensRestoreTheirPanels) {
    auto& screen = *MvvmRepo::GetScreen<PanelScreen>();
    router->ShowDefaultScreen();
    EXPECT_EQ(Take(), "Ps as aS PS ");  // the first panel was shown from the start: it only hears of it
    // Turns the panels round, a hidden and b shown, so that the return to the screen has something
    // to restore.
    screen.a->Hide().Forget();
    screen.b->Show().Forget();
    Take();
    router->ChangeState<NumberScreen>();
    // Panel a is hidden already and stays silent, b is hidden along with its screen. The new
    // screen starts before the old one has gone and reports last.
    EXPECT_EQ(Take(), "Ph Ns bh bH PH NS ");
    EXPECT_FALSE(screen.Object().IsActive());
    router->ChangeState<PanelScreen>();
    Take();
    EXPECT_TRUE(screen.a->IsShown() && screen.a->Object().IsActive());
    EXPECT_FALSE(screen.b->IsShown() || screen.b->Object().IsActive());  // hidden while the screen slept, and it stays away
}

TEST_F(MvvmTest, AScreenStaysUntilTheNextCoversIt) {
    auto& panels = *MvvmRepo::GetScreen<PanelScreen>();
    auto& numbers = *MvvmRepo::GetScreen<NumberScreen>();
    // The screen's template has no CanvasGroup, and the fade needs one to work on.
    auto& fading = numbers.Object().AddComponent<CanvasGroup>();
    numbers.activateAlphaEffect = true;
    router->ShowDefaultScreen();
    Take();
    // A slow fetch on top of the fade stretches the change over many of the 50 frames, each of
    // which is checked for a gap with nothing to see.
    presenter->seconds = 0.1;
    router->ChangeState<NumberScreen>();
    for (int frame = 0; frame < 50; ++frame) {
        Take(0.01f);
        EXPECT_TRUE(panels.Object().IsActive() || (numbers.Object().IsActive() && fading.alpha == 1));
    }
    EXPECT_FALSE(panels.Object().IsActive() || panels.CanBeTouched());
}

TEST_F(MvvmTest, AQuickHideLeavesNoTraceOfAShow) {
    auto& modal = *MvvmRepo::GetModal<ModalOne>();
    modal.InternalShow({});
    modal.Hide().Forget();
    // Neither S nor H is told: hiding within the same frame cancels the show before it is
    // complete, and a view that never was shown is not reported as hidden.
    EXPECT_EQ(Take(), "1s 1h ");
    EXPECT_FALSE(modal.Object().IsActive() || MvvmRepo::AnyModalShowing());
    modal.InternalShow({});
    Take();
    modal.Hide().Forget();
    modal.InternalShow({});
    EXPECT_EQ(Take(), "1h 1s 1H 1S ");  // the other way round both are heard, in order
    EXPECT_TRUE(modal.Object().IsActive());
}

TEST_F(MvvmTest, ModalsAndTheOverlayStack) {
    auto& one = *MvvmRepo::GetModal<ModalOne>();
    auto& two = *MvvmRepo::GetModal<ModalTwo>();
    const auto orders = [&] {
        // Higher orders lie in front. The array lists the first modal, the second modal and the
        // overlay.
        const auto order = [](View& view) { return view.Object().GetComponent<Canvas>()->sortingOrder; };
        return std::array{order(one), order(two), order(*overlay)};
    };
    const auto tap = [&] {
        // Raises the click directly, so neither a pointer nor the loop's input handling takes
        // part.
        overlay->button->onClick.Raise();
        Take();
    };
    one.InternalShow({});
    Take();
    EXPECT_EQ(orders()[0], 5);
    EXPECT_EQ(orders()[2], 4);
    two.InternalShow({.IsClosable = false});
    Take();
    // The top modal has 6 and the overlay lies right below it at 5, which puts it in front of the
    // older modal, now at 4.
    EXPECT_EQ(orders(), (std::array{4, 6, 5}));
    tap();
    EXPECT_TRUE(two.IsShown());  // the top one may not be closed like that

    one.Hide().Forget();  // not the top one
    Take();
    // With one modal left, the order goes back to the 5 that a single one has.
    EXPECT_EQ(orders()[1], 5);
    EXPECT_TRUE(two.IsShown() && overlay->IsShown());
    // A default configuration may be closed, so from here on the same tap works.
    two.InternalUpdate({});
    tap();
    EXPECT_FALSE(two.IsShown() || overlay->IsShown() || MvvmRepo::AnyModalShowing());
    EXPECT_EQ(orders()[2], 3);

    one.InternalShow({});
    Take();
    one.Hide().Forget();
    Take(0.1f);  // the overlay begins to fade
    two.InternalShow({});
    Take();
    EXPECT_EQ(overlay->canvasGroup->alpha, 1);  // and comes back
    EXPECT_TRUE(overlay->Object().IsActive());
    // Hiding and showing fall into the same frame, so the overlay must not begin to fade out at
    // all. The loop below looks at it after every step.
    two.Hide().Forget();
    one.InternalShow({});
    for (int step = 0; step < 50; ++step) {
        Take(0.01f);
        EXPECT_EQ(overlay->canvasGroup->alpha, 1);  // nothing flashes up when one makes way for another
    }
    one.Hide().Forget();
    two.InternalShow({});
    Take();
    // This holds against modals that open later: the second keeps the highest order although the
    // first is shown after it.
    two.SetShowOnTopOfEverything(true);
    one.InternalShow({});
    Take();
    EXPECT_EQ(orders()[1], IModal::HighestOrder);
}

TEST_F(MvvmTest, WhatComesOrLeavesTakesNoPresses) {
    auto& input = loop.Add<Input>();
    loop.Add<Interface>();
    Instantiate(*Asset<Template>("kit/camera"));
    auto& modal = *MvvmRepo::GetModal<ModalTwo>();
    int bought = 0;
    modal.Object().Find("Buy")->GetComponent<Button>()->onClick.Subscribe(modal, [&] {
        ++bought;
        // Hiding begins with the first press that counts, so the other three of four taps reach a
        // modal on its way out and buy nothing.
        modal.Hide().Forget();
    });
    const auto press = [&] {
        input.PressPointer(1, {0.5f, 0.5f});
        // A step between pressing and releasing lets the interface see both as separate events.
        loop.Step(0.01f);
    };
    const auto release = [&] {
        input.ReleasePointer(1);
        loop.Step(0.01f);
    };
    const auto tapFourTimes = [&] {
        for (int tap = 0; tap < 4; ++tap) press(), release();
    };
    modal.InternalShow({});
    Take(0.03f);  // it fades in
    // Four taps take 0.08 seconds after the 0.03 above, so they all fall into the fade.
    tapFourTimes();
    EXPECT_EQ(bought, 0);
    Take();
    tapFourTimes();
    EXPECT_EQ(bought, 1);
    Take();

    modal.InternalShow({});
    Take();
    press();
    // The press began on a fully shown modal, but it leaves before the finger is lifted, and that
    // is enough to void the click.
    modal.Hide().Forget();
    release();
    EXPECT_EQ(bought, 1);
}

TEST_F(MvvmTest, KeysDoWhatAFingerCould) {
    auto& input = loop.Add<Input>();
    loop.Add<Interface>();
    loop.Add<ViewKeys>();
    Instantiate(*Asset<Template>("kit/camera"));
    // Runs for half a second after the key is released, so whatever it set off has ended before
    // the next key.
    const auto press = [&](Key key) {
        input.PressKey(key);
        loop.Step(0.01f);
        input.ReleaseKey(key);
        Take();
    };
    std::string told;
    auto& screen = *MvvmRepo::GetScreen<PanelScreen>();
    // Hung below the screen, so the button is shown and hidden together with it.
    auto& play = Instantiate(*Made("Play", R"({ "Image": {}, "Button": {} })"), &screen.Object());
    screen.enterButton = play.GetComponent<Button>();
    screen.enterButton->onClick.Subscribe(screen, [&] { told += "play "; });
    auto& modal = *MvvmRepo::GetModal<ModalTwo>();
    modal.enterButton = modal.Object().Find("Buy")->GetComponent<Button>();
    modal.enterButton->onClick.Subscribe(modal, [&] { told += "buy "; });

    // No screen is shown yet, so the enter button of a hidden one must stay silent.
    press(Key::Enter);
    EXPECT_EQ(told, "");
    router->ShowDefaultScreen();
    Take();
    press(Key::Enter);
    EXPECT_EQ(std::exchange(told, {}), "play ");
    modal.InternalShow({.IsClosable = false, .OnClose = [&] { told += "close "; }});
    Take(0.03f);
    press(Key::Escape);  // it still comes
    // The press above has let half a second pass, so the modal is fully there by now. It may not
    // be closed, so this Escape does nothing either.
    press(Key::Escape);  // and wants an answer
    // Goes to the modal's button and not to that of the screen behind it, so "play" is missing
    // from the answer.
    press(Key::Enter);
    EXPECT_EQ(std::exchange(told, {}), "buy ");
    // Replaces the configuration as a whole: the dialog may be closed again, and OnClose has to be
    // given anew.
    modal.InternalUpdate({.OnClose = [&] { told += "close "; }});
    press(Key::Escape);
    EXPECT_EQ(std::exchange(told, {}), "close ");
    EXPECT_FALSE(modal.IsShown());
    // An image over the full area, added after the button and thus drawn in front of it, where it
    // would catch a finger too.
    Instantiate(*Made("Film", R"({ "rect": "fill", "Image": {} })"), &screen.Object());
    press(Key::Enter);  // something lies over the button
    EXPECT_EQ(told, "");
}

TEST_F(MvvmTest, OnlyShownViewsFetch) {
    auto& screen = *MvvmRepo::GetScreen<NumberScreen>();
    // Starts the count afresh, so that it covers this test alone.
    presenter->fetches = 0;
    MvvmRepo::UpdateViews<NumberModel>().Forget();
    Take();
    // The screen is hidden, so the update has nobody to fetch for.
    EXPECT_EQ(presenter->fetches, 0);
    router->ChangeState<NumberScreen>(NumberConfig{7});
    Take();
    EXPECT_EQ(std::tuple(presenter->fetches, screen.drawn, screen.start), std::tuple(1, 1, 7));
    presenter->number = 2;
    MvvmRepo::UpdateViews<NumberModel>().Forget();
    Take();
    EXPECT_EQ(std::tuple(presenter->fetches, screen.drawn), std::tuple(2, 2));
    presenter->number = 3;
    MvvmRepo::UpdateViews<NumberModel>().Forget();
    // The fetch brings 3 to a view that has been disabled in the meantime, so that model is
    // dropped and 2 remains.
    screen.SetEnabled(false);  // while it is fetched
    Take();
    EXPECT_EQ(screen.drawn, 2);
}

TEST_F(MvvmTest, TheNewestModelWins) {
    auto& screen = *MvvmRepo::GetScreen<NumberScreen>();
    presenter->seconds = 0.2;
    router->ChangeState<NumberScreen>();
    Take(0.05f);
    presenter->number = 2;  // while the screen still comes
    presenter->seconds = 0.01;
    // The first fetch still carries 1 and needs about 0.15 seconds more, while this one brings 2
    // after 0.01. The late arrival of the older model must not overwrite the newer.
    MvvmRepo::UpdateViews<NumberModel>().Forget();
    Take();
    EXPECT_EQ(screen.drawn, 2);
    EXPECT_EQ(presenter->fetches, 2);
}

TEST_F(MvvmTest, WhatFailsIsLoggedAndStrandsNobody) {
    LogCapture log;
    auto& screen = *MvvmRepo::GetScreen<NumberScreen>();
    presenter->isBroken = true;
    screen.isBroken = true;
    router->ChangeState<NumberScreen>();
    // Fetching, drawing and showing fail one after another, yet the screen goes through its usual
    // steps and stays visible.
    EXPECT_EQ(Take(), "Ns NS ");
    EXPECT_TRUE(screen.Object().IsActive());
    // The number is -1 because the fetch failed and the view was drawn with the default model.
    for (const auto* failure : {"no service", "no room for -1", "no show"}) EXPECT_TRUE(log.Has(LogLevel::Error, failure)) << failure;

    const auto update = MvvmRepo::UpdateViews<NumberModel>();  // what the player has bought stays bought
    Take();
    // The presenter and the view still throw, but whoever waits for the update gets a normal end
    // and can carry on.
    EXPECT_TRUE(update.IsDone() && !update.HasFailed());
}

TEST_F(MvvmTest, AViewWithAModelCanBeBuiltAlone) {
    // Without the repository there is no presenter to ask, so showing must not wait for a model.
    MvvmRepo::Clear();
    auto& screen = *Instantiate(*Made("Alone", R"({ "NumberScreen": { "name": "N" } })")).GetComponent<NumberScreen>();
    screen.Initialize(false);
    screen.Show().Forget();
    EXPECT_EQ(Take(), "Ns NS ");
    // drawn starts at 0, so -1 proves that the view was drawn, with a model that was never
    // fetched.
    EXPECT_EQ(screen.drawn, -1);
}

TEST_F(MvvmTest, ADialogClosesOnceHoweverThatComesAbout) {
    auto& modal = *MvvmRepo::GetModal<ModalOne>();
    int closed = 0;
    const ModalConfig config{.OnClose = [&] { ++closed; }};
    // Two calls in a row and a tap on the overlay: both ways must end in a single OnClose.
    const std::function<void()> ways[]{[&] { modal.Close(); modal.Close(); }, [&] { overlay->button->onClick.Raise(); }};
    for (const auto& way : ways) {
        const auto opening = modal.InternalShow(config);
        Take();
        // The task of InternalShow lasts as long as the dialog is open and ends when it closes.
        EXPECT_FALSE(opening.IsOver());
        closed = 0;
        way();
        Take();
        EXPECT_EQ(closed, 1);
        EXPECT_TRUE(opening.IsOver() && !modal.IsShown());
    }
    const auto first = modal.InternalShow(config);
    // Showing the dialog anew replaces its configuration and ends the task of the earlier opening
    // at once, without waiting for a frame.
    const auto second = modal.InternalShow({.OnClose = [&] { modal.InternalShow(config); }});
    EXPECT_TRUE(first.IsOver());
    Take();
    // Calls the OnClose of the second opening, which shows the dialog again. The task of that
    // opening must end nevertheless, although the modal is visible afterwards.
    modal.Close();  // opens it again
    Take();
    EXPECT_TRUE(second.IsOver() && modal.IsShown());
    const auto hidden = modal.InternalShow(config);
    // Hiding directly instead of closing must also release whoever awaits the opening.
    modal.Hide().Forget();
    Take();
    EXPECT_TRUE(hidden.IsOver());
}

TEST_F(MvvmTest, TheRouterRemembersWhereItWas) {
    std::vector<std::pair<IScreen*, IScreen*>> changes;
    router->OnScreenChanged.Subscribe(changes, [&](IScreen* from, IScreen* to) { changes.emplace_back(from, to); });
    IScreen* const panels = MvvmRepo::GetScreen<PanelScreen>();
    IScreen* const numbers = MvvmRepo::GetScreen<NumberScreen>();
    router->ShowDefaultScreen();
    router->ChangeState<NumberScreen>();
    router->ChangeState<NumberScreen>(NumberConfig{9});  // there already: takes the configuration and does nothing else
    router->ChangeState(nullptr);
    // Four calls make three changes, as the repeated one is not announced. A null pointer stands
    // for no screen, both before the first and after the last.
    EXPECT_EQ(changes, (std::vector<std::pair<IScreen*, IScreen*>>{{nullptr, panels}, {panels, numbers}, {numbers, nullptr}}));
    EXPECT_EQ(router->Previous(), numbers);
}

}  // namespace
}  // namespace Larkspur::Common
