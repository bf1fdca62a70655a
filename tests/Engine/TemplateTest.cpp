/*
 * Builds scene objects from templates written as JSON in the tests, and checks the finished tree
 * or the message of the error. Make registers the component types, parses the text and
 * instantiates it into the active scene, so a MainLoop must exist before it is called. Menu
 * records during its creation what it can already see of its labels, which shows in what order the
 * tree is built.
 */
#include "Engine/Scenes/Template.h"

#include <gtest/gtest.h>

#include "Engine/Scenes/ComponentTypes.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

struct Label : Component {
    std::string text = "?";
    DESCRIBE(Label, text)
};

// A template can set only the members listed in DESCRIBE; seenWhenCreated is left out because the
// component fills it itself.
struct Menu : Component {
    Ref<SceneObject> panel;
    std::vector<Ref<Label>> labels;
    std::string seenWhenCreated;
    DESCRIBE(Menu, panel, labels)

    void OnCreated() override { seenWhenCreated = labels.empty() ? "" : labels[0]->text; }
};

// Registers the types at every call, which must do no harm when they are known already. The last
// part of the path, "Menu", becomes the name of the root.
SceneObject& Make(const std::string& text) {
    ComponentTypes::Get().Add<Label, Menu>();
    return Instantiate(Template("tests/Menu", ParseJson(text, "menu")));
}

TEST(Template, BuildsTheWholeTreeBeforeAnythingWakes) {
    MainLoop loop;
    // Paths after '@' start at the root of the template. The two entries at the end reach down
    // from there: "Label@Hint" changes a component of the child, "@Hint" the child itself.
    auto& menu = Make(R"({
        "layer": "UI", "position": [1, 2], "rotation": 90,
        "Menu": { "panel": "@Panel", "labels": ["@Panel/Title", "@Hint"] },
        "children": [
            { "name": "Panel", "active": false, "children": [ { "use": "scenes/Empty", "name": "Title", "Label": { "text": "Hello" } } ] },
            { "name": "Hint", "Label": {} }
        ],
        "Label@Hint": { "text": "changed" },
        "@Hint": { "tag": "hint", "scale": 2 }
    })");
    const auto& component = *menu.GetComponent<Menu>();
    EXPECT_EQ(menu.Name(), "Menu");
    EXPECT_EQ(menu.layer, 5);
    EXPECT_NEAR(menu.Angle(), 90, 1e-3);
    // The title lies below a panel that is not active, and its text is there all the same.
    EXPECT_EQ(component.seenWhenCreated, "Hello");
    EXPECT_EQ(component.labels[1]->text, "changed");
    EXPECT_EQ(component.labels[1]->Object().LocalScale(), Vector3(2, 2, 2));
    EXPECT_FALSE(component.panel->IsActive());
    EXPECT_EQ(menu.Parent(), nullptr);
    EXPECT_EQ(loop.scenes.Active().Roots().size(), 1u);
}

TEST(Template, NamesFileAndPlaceOfEveryMistake) {
    MainLoop loop;
    // Each row pairs a template with the message expected after the file name: first the path to
    // the mistake, then what is wrong. One message contains the full C++ name of Label, so moving
    // that type to another namespace changes the expected text.
    const std::pair<const char*, const char*> table[] = {
        {R"({"children": [{"Labl": {}}]})", "children[0].Labl: there is no component type \"Labl\", and an object has no such member"},
        {R"({"Label": {"txt": "a"}})", "Label: does not know \"txt\"; it has text"},
        {R"({"Menu": {"panel": "@Panel"}})", "Menu.panel: there is no object \"Panel\" below \"Menu\""},
        {R"({"Menu": {"labels": ["@"]}})", "Menu.labels[0]: the object \"Menu\" has no component of the type Larkspur::Engine::(anonymous namespace)::Label"},
        {R"({"children": [{"name": "Panel", "Menu": {"panel": "@"}}]})", "children[0].Menu.panel: \"@\" is the whole template, not \"Panel\""},
        {R"({"children": [{"use": "kit/nothing"}]})", "children[0].use: there is no template \"kit/nothing\""},
        {R"({"layer": "Sky"})", "layer: there is no layer \"Sky\" in assets/layers.json"},
    };
    for (const auto& [text, mistake] : table) {
        try {
            Make(text);
            // Reached only if the template was accepted, which is itself the failure.
            ADD_FAILURE() << text;
        } catch (const DataError& error) {
            EXPECT_EQ(error.what(), std::string("assets/templates/tests/Menu.json: ") + mistake);
        }
    }
    EXPECT_TRUE(loop.scenes.Active().Roots().empty());  // nothing half-made is left
}

}  // namespace
}  // namespace Larkspur::Engine
