/*
 * Drives an Animator, built from JSON, through its states and compares the members it moves with
 * values worked out by hand. The fixture makes a parent object with a child called Canopy and
 * gathers state exits and moments into one string, so that their order can be checked too.
 * Triggers and bools are set first and take effect when the loop next steps. The last test feeds
 * in faulty JSON and compares the whole error text.
 */
#include "Engine/Animation/Animator.h"

#include <gtest/gtest.h>

#include "Engine/ComponentList.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

// Gives the keys something besides the object's own members to move: a colour and a whole number.
// DESCRIBE supplies the names by which the JSON finds them, as in "Cloth@Canopy".
struct Cloth : Component {
    Colour colour;
    int folds = 8;
    Asset<Sprite> sprite;
    DESCRIBE(Cloth, colour, folds, sprite)
};

/// A parachute with everything that animators can do.
struct AnimatorTest : testing::Test {
    AnimatorTest() {
        parachute->onStateExited.Subscribe(*parachute, [this](Animator&, const std::string& state) { story += "left " + state + ". "; });
        parachute->onMoment.Subscribe(*parachute, [this](const std::string& name, const std::string& argument) { story += name + argument + ". "; });
    }
    // The argument is the whole Animator record, spliced in behind the child. Component types are
    // registered before the template is instantiated, because the JSON refers to them by name.
    static SceneObject& Make(const std::string& states) {
        RegisterComponentTypes(ComponentTypes::Get());
        ComponentTypes::Get().Add<Cloth>();
        return Instantiate(Template("tests/Parachute", ParseJson(R"({ "children": [{ "name": "Canopy", "position": [0, 5], "Cloth": {} }], "Animator": )" + states + "}", "parachute")));
    }

    // The order of these members matters, since C++ initialises them from top to bottom: the loop
    // comes before the object, and the object before everything looked up in it. The constructor
    // body subscribes last, when all of them exist.
    MainLoop loop;
    SceneObject& object = Make(R"({ "start": "Folded", "states": {
        "Folded":  { "next": { "ParachuteOpen": "Opening", "Lost": "Folded" }, "keys": { "@Canopy": { "active": [[0, false]] } } },
        "Opening": { "keys": { "@Canopy": { "scale": [[0, 0], [0.4, 1]], "rotation": [[0, -20], [0.2, 0, "QuadraticIn"]] },
                               "Cloth@Canopy": { "colour": [[0.1, "#FFFFFF00"], [0.3, "#FFFFFF"]], "folds": [[0, 8], [0.4, 0]] } },
                     "moments": [{ "at": 0, "name": "Plop" }, { "at": 0.4, "name": "Ready", "argument": "!" }],
                     "next": { "end": "Open" } },
        "Open":    { "loops": true, "seconds": 0.5, "moments": [{ "at": 0.25, "name": "Flap" }], "next": { "ParachuteClose": "Closing" } },
        "Closing": { "blend": 0.2, "keys": { "@Canopy": { "position": [[0, [0, 0]], [0.4, [0, 0]]] } }, "next": { "end": "Folded" }, "tellsExit": true } } })");
    Ref<Animator> parachute = object.GetComponent<Animator>();
    SceneObject& canopy = *object.Find("Canopy");
    Cloth& cloth = *canopy.GetComponent<Cloth>();
    std::string story;
};

TEST_F(AnimatorTest, MovesMembersFromStateToState) {
    EXPECT_FALSE(canopy.IsActive());
    parachute->SetTrigger("ParachuteOpen");
    // A step without time still takes the trigger and fires the moment at 0.
    loop.Step(0);
    EXPECT_TRUE(canopy.IsActive());
    EXPECT_EQ(story, "Plop. ");
    loop.Run(0.1f, 0.01f);
    // At 0.1 of 0.4 seconds the scale is a quarter and the folds are 8 - 2 = 6. The angle is
    // halfway to its key at 0.2, and QuadraticIn makes that 0.25: -20 + 5 = -15.
    EXPECT_NEAR(canopy.LocalScale().y, 0.25f, 1e-4);
    EXPECT_NEAR(canopy.LocalAngle(), -15, 1e-3);
    EXPECT_EQ(cloth.folds, 6);
    EXPECT_EQ(cloth.colour.a, 0);
    loop.Run(0.1f, 0.01f);
    EXPECT_NEAR(cloth.colour.a, 0.5f, 1e-3);
    loop.Run(0.8f, 0.01f);
    EXPECT_EQ(parachute->State(), "Open");
    // Of the full second, Opening took 0.4. The other 0.6 make 1.2 rounds of 0.5 each, so Flap at
    // 0.25 has come once and is next due at 0.75.
    EXPECT_NEAR(parachute->Progress(), 1.2f, 0.05f);
    EXPECT_EQ(cloth.folds, 8);  // as in the template, since this state does not move it
    EXPECT_EQ(story, "Plop. Ready!. Flap. ");

    parachute->SetTrigger("ParachuteClose");
    loop.Step(0);
    loop.Run(0.1f, 0.01f);
    EXPECT_NEAR(canopy.LocalPosition().y, 2.5f, 1e-3);  // half blended
    parachute->speed = 2;
    // Closing has 0.3 of its 0.4 seconds left, and double speed covers that in 0.15. Only this
    // state has "tellsExit", which is why the story has no line for leaving the others.
    loop.Run(0.2f, 0.01f);
    EXPECT_EQ(parachute->State(), "Folded");
    EXPECT_EQ(canopy.LocalPosition().y, 5);
    EXPECT_EQ(story, "Plop. Ready!. Flap. left Closing. ");
}

TEST_F(AnimatorTest, ForgetsEverythingWhenSwitchedOff) {
    parachute->Play("Closing");
    loop.Step(0.1f);
    parachute->SetTrigger("ParachuteOpen");
    object.SetActive(false);
    // Neither the trigger from before the switch-off nor this one may open the parachute later.
    // The animator begins again at its start state.
    parachute->SetTrigger("ParachuteOpen");
    object.SetActive(true);
    loop.Run(1);
    EXPECT_EQ(parachute->State(), "Folded");
    EXPECT_EQ(story, "");

    // Switching the object off from inside its own exit event must work, and the exit is told just
    // once.
    parachute->onStateExited.Subscribe(*parachute, [&](Animator&, const std::string&) { object.SetActive(false); });
    parachute->Play("Closing");
    loop.Run(1);
    EXPECT_FALSE(object.IsActive());
    EXPECT_EQ(story, "left Closing. ");
}

TEST_F(AnimatorTest, FollowsBools) {
    auto& point = *Make(R"({ "start": "Dark", "clock": "Unscaled", "states": {
        "Dark": { "next": { "Active": "Lit" } }, "Lit": { "next": { "not Active": "Dark" } } } })").GetComponent<Animator>();
    loop.time.scale = 0;
    std::string states;
    // The repeated true shows that a bool which has not changed leaves the state alone.
    for (const bool isActive : {false, true, true, false}) {
        point.SetBool("Active", isActive);
        loop.Step(0.02f);
        states += point.State() + " ";
    }
    EXPECT_EQ(states, "Dark Lit Lit Dark ");
}

TEST_F(AnimatorTest, NamesThePlaceOfEveryMistake) {
    const std::pair<const char*, const char*> table[] = {
        {R"({"start": "In", "states": {"Out": {}}})", ": has no state \"In\" to start with"},
        {R"({"start": "A", "states": {"A": {"next": {"end": "B"}}}})", ".states.A: leads to a state \"B\" that is not there"},
        {R"({"start": "A", "states": {"A": {"keys": {"@Canop": {}}}}})", ".states.A.keys.@Canop: there is no such object below \"Parachute\""},
        {R"({"start": "A", "states": {"A": {"keys": {"Clot@Canopy": {}}}}})", ".states.A.keys.Clot@Canopy: the object \"Canopy\" has no such component"},
        {R"({"start": "A", "states": {"A": {"keys": {"@Canopy": {"hue": []}}}}})", ".states.A.keys.@Canopy.hue: there is no such member that can be moved"},
        {R"({"start": "A", "states": {"A": {"keys": {"@Canopy": {"rotation": [[0, "far"]]}}}}})", ".states.A.keys.@Canopy.rotation[0]: expected a number, found a text"},
        {R"({"start": "A", "states": {"A": {"keys": {"@Canopy": {"rotation": [[1, 0], [0, 0]]}}}}})", ".states.A.keys.@Canopy.rotation[1]: times must grow"},
    };
    for (const auto& [states, mistake] : table) {
        try {
            Make(states);
            // Reached only if Make accepts the faulty text, as a mistake throws before it returns.
            ADD_FAILURE() << states;
        } catch (const DataError& error) {
            EXPECT_EQ(error.what(), std::string("assets/templates/tests/Parachute.json: Animator") + mistake);
        }
    }
}

}  // namespace
}  // namespace Larkspur::Engine
