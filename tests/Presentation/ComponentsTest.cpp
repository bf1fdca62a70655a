/*
 * Checks small interface components by running the main loop for a given time and then reading
 * positions, angles or a recorded story. The fixture registers the component types first and
 * creates one object for the tests to equip. Where a movement is sampled the steps are fine, since
 * a coarse frame could jump past a peak or a turning point.
 */
#include <gtest/gtest.h>

#include "Engine/ComponentList.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Scenes/MainLoop.h"
#include "Presentation/UI/Components/ArcAnimation.h"
#include "Presentation/UI/Components/ContainerMover.h"
#include "Presentation/UI/Components/CurveText.h"
#include "Presentation/UI/Components/HierarchyUtils.h"
#include "Presentation/UI/Components/InputHandlers.h"
#include "Presentation/UI/Components/Rotators.h"
#include "Presentation/UI/Components/StackAnimation.h"
#include "Presentation/UI/Run/CoinAnimationHelper.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

class ComponentsTest : public testing::Test {
protected:
    ComponentsTest() { Engine::RegisterComponentTypes(ComponentTypes::Get()); }
    MainLoop loop;
    SceneObject& object = SceneObject::Create("Thing");
};

TEST_F(ComponentsTest, TheTrackStopsAtTheLevel) {
    // The fields are filled in while the object is inactive, so that the mover does not start with
    // half of them.
    object.SetActive(false);
    auto& mover = object.AddComponent<ContainerMover>();
    mover.container = Rectangle::Of(object);
    mover.singleItemWidth = 100;
    mover.depotWidth = 50;
    mover.amountOfItemsInContainer = 30;
    object.SetActive(true);
    // Up to level 3 the track rests at -118. From 4 on a level moves it by 100, and after each ten
    // a depot adds 50, so 10 to 11 goes from -1296 to -1446. Level 99 counts as the last one, 30:
    // from level 20 that is ten items and one depot, -2346 - 1050 = -3396.
    const struct {
        int level;
        float x;
    } table[] = {{-5, -118}, {3, -118}, {4, -696}, {10, -1296}, {11, -1446}, {20, -2346}, {99, -3396}};
    for (const auto& [level, x] : table) {
        mover.PositionContainer(level);
        loop.Run(1);
        EXPECT_NEAR(mover.container->AnchoredPosition().x, x, 0.01f) << level;
    }
}

TEST_F(ComponentsTest, AnArcRisesNoHigherThanItMay) {
    float highest = 0;
    // For a way of 200 the peak is a quarter of it. At that rate 5000 would rise to 1250, but 200
    // is the limit.
    for (const auto& [way, peak] : {std::pair{200.0f, 50.0f}, {5000.0f, 200.0f}}) {
        highest = 0;
        const auto flight = FlyInArc(object, {}, {way, 0}, {}, [&](float) { highest = std::max(highest, object.LocalPosition().y); });
        loop.Run(0.6f, 0.005f);
        EXPECT_FALSE(flight.IsRunning());
        EXPECT_NEAR(highest, peak, peak * 0.02f);
        EXPECT_EQ(object.LocalPosition(), Vector3(way, 0));
    }
}

struct Card : Component, IAnimatableUI {
    std::string* story = nullptr;
    Vector2 place;
    void Show() override { *story += "shown "; }
    void SetPosition(Vector2 position, float) override { place = position; }
};

TEST_F(ComponentsTest, AStackAppearsCardByCard) {
    std::string story;
    std::vector<Ref<IAnimatableUI>> cards;
    for (int card = 0; card < 4; ++card) {
        auto& added = SceneObject::Create("Card").AddComponent<Card>();
        added.story = &story;
        cards.emplace_back(added);
    }
    const auto stack = PlayStackAnimation(object.AddComponent<Rectangle>(), cards);
    // The places are set in the call itself, before a frame has run; only the appearing is spread
    // over time.
    EXPECT_EQ(dynamic_cast<Card&>(*cards[3]).place, Vector2(75, 11.25f));
    loop.Run(0.3f);
    EXPECT_EQ(story, "shown shown ");
    loop.Run(0.6f);
    EXPECT_EQ(story, "shown shown shown shown ");
    EXPECT_TRUE(stack.IsDone());
}

TEST_F(ComponentsTest, ThingsSwingAndSpinUntilTheyAreStopped) {
    auto& swinging = object.AddComponent<UIElementRotator>();
    // Sits on an object of its own, because both rotators turn the object they belong to.
    auto& spinning = SceneObject::Create("Rays").AddComponent<UIElementContinuousRotator>();
    loop.Run(1.5f, 0.01f);
    EXPECT_NEAR(object.LocalAngle(), 25, 1);
    EXPECT_NEAR(spinning.Object().LocalAngle(), 45, 1);
    loop.Run(1.5f, 0.01f);
    EXPECT_NEAR(object.LocalAngle(), -25, 1);
    // Stopped at the far end of the swing, from where it would otherwise turn back during the next
    // 0.7 seconds.
    swinging.StopRotation();
    loop.Run(0.7f, 0.01f);
    EXPECT_NEAR(object.LocalAngle(), -25, 1);
}

TEST_F(ComponentsTest, ATextBendsAlongItsCurve) {
    auto& text = object.AddComponent<Text>();
    text.SetText("mmmmmmm");
    auto& bending = object.AddComponent<CurveText>();
    bending.curve = Curve::Through({{0, 0}, {0.5f, 2}, {1, 0}});
    const float flat = text.Layout().letters[3].corners[0].y;
    for (int frame = 0; frame < 5; ++frame) loop.Step(0.02f);
    const auto& letters = text.Layout().letters;
    // Letter 3 is the middle of seven, where the curve reaches 2, and that lifts it by about 20.
    // The mean of two corners takes out the tilt.
    EXPECT_NEAR((letters[3].corners[0].y + letters[3].corners[3].y) / 2, flat + 20, 2);
    EXPECT_LT(letters[0].corners[0].y, flat + 5);
    EXPECT_GT(letters[1].corners[3].y, letters[1].corners[0].y);  // it leans uphill
}

TEST_F(ComponentsTest, ExtraCoinsAreDoneWhenTheyHaveBeenSeen) {
    const auto card = ParseJson(R"({ "Animator": { "start": "Card", "states": {
        "Card": { "next": { "Show Extra Coins": "Show Extra Coins" } }, "Show Extra Coins": { "seconds": 1 } } } })", "card");
    auto& helper = object.AddComponent<CoinAnimationHelper>();
    helper.coinInformationAnimator = Instantiate(Template("card", card)).GetComponent<Animator>();
    const auto coins = helper.ShowExtraCoinsAnimation();
    // The state lasts 1 second, so 0.8 is too early and 1.2 is enough.
    loop.Run(0.8f);
    EXPECT_FALSE(coins.IsDone());
    loop.Run(0.4f);
    EXPECT_TRUE(coins.IsDone());
}

TEST_F(ComponentsTest, TheCommonAncestorIsTheDeepest) {
    auto& child = SceneObject::Create("Child", &object);
    auto& grandchild = SceneObject::Create("Grandchild", &child);
    auto& other = SceneObject::Create("Other", &child);
    auto& stranger = SceneObject::Create("Stranger");
    using HierarchyUtils::FindCommonAncestor;
    EXPECT_EQ(FindCommonAncestor({}), nullptr);
    // An object counts as its own ancestor, so for a parent and its child the answer is the
    // parent.
    EXPECT_EQ(FindCommonAncestor({&grandchild}), &grandchild);
    EXPECT_EQ(FindCommonAncestor({&grandchild, &other}), &child);
    EXPECT_EQ(FindCommonAncestor({&grandchild, &child}), &child);
    EXPECT_EQ(FindCommonAncestor({&grandchild, &stranger}), nullptr);
}

TEST(BackButtonHandler, OpensAndClosesTheQuestion) {
    BackButtonHandler handler;
    // No callback is set yet, so this call has to pass without effect.
    handler.Back();
    std::string story;
    bool mayOpen = false;
    handler.OnShowQuitRequested = [&] { return story += "show ", mayOpen; };
    handler.OnHideQuitRequested = [&] { story += "hide "; };
    handler.Back();
    mayOpen = true;
    // The refused request left the question closed, so the first of these asks to show it again.
    // The second hides it and the third shows it once more.
    for (int step = 0; step < 3; ++step) handler.Back();
    EXPECT_EQ(story, "show show hide show ");
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
