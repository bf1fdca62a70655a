/*
 * Runs the interface without a real window: objects are built from JSON on a canvas, pointers and
 * keys are fed to Input, and the loop is stepped so that layout and controls respond. Results are
 * read as places measured from the sheet's upper left corner, or as strings and counts that
 * handlers fill. Input given between two steps belongs to one frame, so the tests step wherever a
 * press, a move and a release should be told apart. The expected numbers follow from a sheet of
 * 1920 x 1080, which grows in one direction when the window has another shape.
 */
#include <gtest/gtest.h>

#include "Engine/Basics/Log.h"
#include "Engine/ComponentList.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/ScrollView.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::Engine {
namespace {

/// A screen of 1920 x 1080 with canvases on it.
class InterfaceTest : public testing::Test {
protected:
    InterfaceTest() {
        // The component types must be known before a template that names them is instantiated, so
        // this comes ahead of the camera and the sheet.
        RegisterComponentTypes(ComponentTypes::Get());
        input = &loop.Add<Input>();
        loop.Add<Interface>();
        camera = Instantiate(*Asset<Template>("kit/camera")).GetComponent<Camera>();
        sheet = &Add(R"({ "name": "Sheet", "Canvas": {} })");
    }

    // Goes through Template and ParseJson, so bad data throws here just as it would from an asset.
    // Without a parent the object does not hang on the sheet.
    SceneObject& Add(const char* json, SceneObject* parent = nullptr) { return Instantiate(Template("trial", ParseJson(json, "trial")), parent); }

    // The path must exist and its object must have a T, as both pointers are followed unchecked. A
    // bare name also finds nested objects, such as "A" inside "Row", so names on the sheet should
    // differ.
    template <class T>
    T& Get(const char* path) { return *sheet->Find(path)->GetComponent<T>(); }

    /// As designers measure: from the upper left corner of the sheet.
    std::string PlaceOf(const char* path) {
        // The area counts from the middle of the sheet with y upwards and gives its lower left
        // corner. A box with x = -932, y = 406 and height 108 is therefore at 960 - 932 = 28 from
        // the left and 540 - 406 - 108 = 26 from the top.
        const auto area = Get<Rectangle>(path).AreaIn(*sheet);
        const auto size = Rectangle::Of(*sheet).Size();
        // Adding 0.0f turns a rounded -0 into 0, which would otherwise be written as "-0.0" and
        // fail the comparison.
        const auto tenths = [](float value) { return std::round(value * 10) / 10 + 0.0f; };
        return Format("{0:F1} {1:F1} {2:F1} {3:F1}", tenths(area.x + size.x / 2), tenths(size.y / 2 - area.y - area.height), area.width, area.height);
    }

    /// A place on the sheet, from its upper left corner, as a share of the window.
    static Vector2 At(float x, float y) { return {x / 1920, 1 - y / 1080}; }
    // Press and release get a frame each. Pointer 1 must be up before the call, and the place is
    // right only while the window has the shape of 1920 x 1080.
    void Tap(float x, float y) {
        input->PressPointer(1, At(x, y));
        loop.Step(0.02f);
        input->ReleasePointer(1);
        loop.Step(0.02f);
    }

    MainLoop loop;
    Input* input;
    Camera* camera;
    SceneObject* sheet;
};

}  // namespace

TEST_F(InterfaceTest, RectanglesHangInTheirParents) {
    // One rect, a change laid over it, and the place expected in a 1920 x 1080 window and in a
    // square one. An empty place means that the data must be refused.
    struct Row {
        const char *rect, *change, *place, *placeOnSquare;
    };
    // A square window makes the sheet 1920 x 1920. With x 10, y 120 and no side named, a 300 x 80
    // box hangs on the middle: left 960 + 10 - 150 = 820, top 540 - 120 - 40 = 380, and on the
    // square 960 - 120 - 40 = 800. In the last row x contradicts the left side that is still
    // there.
    const Row rows[]{
        {R"("fill")", "{}", "0.0 0.0 1920.0 1080.0", "0.0 0.0 1920.0 1920.0"},
        {R"({ "left": 28, "top": 26, "width": 104, "height": 108 })", "{}", "28.0 26.0 104.0 108.0", "28.0 26.0 104.0 108.0"},
        {R"({ "right": 28, "bottom": 26, "width": 500, "height": 156 })", "{}", "1392.0 898.0 500.0 156.0", "1392.0 1738.0 500.0 156.0"},
        {R"({ "left": 40, "right": 60, "bottom": 0, "height": 200 })", "{}", "40.0 880.0 1820.0 200.0", "40.0 1720.0 1820.0 200.0"},
        {R"({ "x": 10, "y": 120, "width": 300, "height": 80 })", "{}", "820.0 380.0 300.0 80.0", "820.0 800.0 300.0 80.0"},
        {R"({ "anchor": [0.25, 1], "x": 0, "y": -50, "width": 100, "height": 100 })", "{}", "430.0 0.0 100.0 100.0", "430.0 0.0 100.0 100.0"},
        // What uses a template changes only what it names, and sides keep their distance.
        {R"({ "left": 28, "top": 26, "width": 104, "height": 108 })", R"({ "width": 200 })", "28.0 26.0 200.0 108.0", "28.0 26.0 200.0 108.0"},
        {R"({ "right": 28, "top": 26, "width": 100, "height": 108 })", R"({ "width": 200, "pivot": [0, 1] })", "1692.0 26.0 200.0 108.0", "1692.0 26.0 200.0 108.0"},
        {R"("fill")", R"({ "left": 100, "bottom": 80 })", "100.0 0.0 1820.0 1000.0", "100.0 0.0 1820.0 1840.0"},
        {R"("fill")", R"({ "width": 120, "right": 0 })", "1800.0 0.0 120.0 1080.0", "1800.0 0.0 120.0 1920.0"},
        {R"({ "left": 28, "top": 26, "width": 104, "height": 108 })", R"({ "x": 0, "right": null })", "", ""},
    };
    for (const auto& row : rows) {
        // "@" holds the change that a user of the template would make, laid over the "rect" before
        // it.
        const auto json = std::string(R"({ "name": "Box", "rect": )") + row.rect + R"(, "@": { "rect": )" + row.change + " } }";
        if (*row.place == 0) {
            EXPECT_THROW(Add(json.c_str()), DataError) << json;
            continue;
        }
        auto& box = Add(json.c_str(), sheet);
        EXPECT_EQ(PlaceOf("Box"), row.place) << json;
        // The sheet takes its new shape in the Step. Going there and back shows that a rectangle
        // keeps what it was told and does not drift with each resize.
        camera->target = std::make_shared<RenderTexture>(500, 500);
        loop.Step(0.02f);
        EXPECT_EQ(PlaceOf("Box"), row.placeOnSquare) << json;
        camera->target = nullptr;
        loop.Step(0.02f);
        EXPECT_EQ(PlaceOf("Box"), row.place) << json;
        // Gone at once, so that the next row's "Box" is the one that PlaceOf finds.
        box.DestroyNow();
    }
}

TEST_F(InterfaceTest, BackgroundsCoverEveryWindowAndKeepTheirPivot) {
    Add(R"({ "name": "Road", "rect": { "pivot": [0.5, 0.25], "x": 0, "bottom": 0, "width": 1920, "height": 1080 }, "Covering": {} })", sheet);
    // On the square sheet the pivot lies 270 above the lower edge, which leaves 1920 - 270 = 1650
    // above it. That must be three quarters of the height, so the height is 1650 / 0.75 = 2200 and
    // the width 2200 * 16 / 9 = 3911.1. The left edge is then 960 - 1955.6 = -995.6.
    const std::pair<std::pair<int, int>, const char*> rows[]{
        {{1920, 1080}, "0.0 0.0 1920.0 1080.0"},
        {{2400, 1080}, "0.0 -202.5 2400.0 1350.0"},  // the pivot stays 270 above the lower edge
        {{1000, 1000}, "-995.6 0.0 3911.1 2200.0"},
    };
    for (const auto& [window, place] : rows) {
        camera->target = std::make_shared<RenderTexture>(window.first, window.second);
        loop.Step(0.02f);
        EXPECT_EQ(PlaceOf("Road"), place);
    }
}

TEST_F(InterfaceTest, GroupsPlaceTheirChildren) {
    Add(R"({ "name": "Row", "rect": { "left": 100, "top": 100, "width": 600, "height": 100 },
             "LayoutGroup": { "spacing": 20, "align": "Right", "verticalAlign": "Bottom", "padding": { "right": 30, "bottom": 10 } },
             "children": [ { "name": "A", "rect": { "width": 100, "height": 50 } }, { "name": "Off", "active": false, "rect": {} },
                           { "name": "B", "rect": { "width": 200, "height": 60 } } ] })", sheet);
    Add(R"({ "name": "Column", "rect": { "right": 10, "top": 0, "width": 300, "height": 10 },
             "LayoutGroup": { "direction": "Column", "spacing": 10, "stretches": true, "hugsHeight": true, "padding": { "top": 5 } },
             "children": [ { "name": "C", "rect": { "height": 50 } },
                           { "name": "D", "rect": {}, "Text": { "text": "three lines of it", "size": 100, "wraps": true, "lineHeight": 1, "hugs": true } } ] })", sheet);
    Add(R"({ "name": "Grid", "rect": { "left": 0, "bottom": 0, "width": 350, "height": 400 },
             "LayoutGroup": { "direction": "Grid", "spacing": 10, "align": "Left", "verticalAlign": "Top" },
             "children": [ { "name": "1", "rect": {} }, { "name": "2", "rect": {} }, { "name": "3", "rect": {} }, { "name": "4", "rect": { "height": 80 } } ] })", sheet);
    loop.Step(0.02f);
    // The right padding ends the row at 100 + 600 - 30 = 670, so B starts at 470 and A, 20 before
    // it, at 350. The inactive "Off" takes neither room nor spacing.
    EXPECT_EQ(PlaceOf("A"), "350.0 140.0 100.0 50.0");
    EXPECT_EQ(PlaceOf("B"), "470.0 130.0 200.0 60.0");
    EXPECT_EQ(PlaceOf("C"), "1610.0 5.0 300.0 50.0");
    // C ends at 5 + 50 = 55 and the spacing adds 10. Three lines of 100 make D 300 high, so the
    // column hugs 5 + 50 + 10 + 300 = 365.
    EXPECT_EQ(PlaceOf("D"), "1610.0 65.0 300.0 300.0");
    EXPECT_EQ(PlaceOf("Column"), "1610.0 0.0 300.0 365.0");  // grows away from the side that it hangs on
    // Three cells of 100 with gaps of 10 need 320 of the 350; a fourth would need 430 and starts a
    // new row.
    EXPECT_EQ(PlaceOf("3"), "220.0 680.0 100.0 100.0");
    // Its row starts at 680 + 100 + 10 = 790, and a height of 80 in a cell of 100 leaves 10 above
    // it.
    EXPECT_EQ(PlaceOf("4"), "0.0 800.0 100.0 80.0");
}

TEST_F(InterfaceTest, TheTopmostGetsTheTap) {
    std::string clicked;
    const auto add = [&](const char* json, SceneObject* parent) -> SceneObject& {
        auto& object = Add(json, parent);
        for (auto* button : object.GetComponentsInChildren<Button>(true)) {
            // The button is captured by value because the loop variable changes, while clicked is
            // shared by reference and must outlive the taps.
            button->onClick.Subscribe(*button, [&clicked, button] { clicked += button->Object().Name(); });
        }
        return object;
    };
    const auto tap = [&](float x, float y) {
        clicked.clear();
        loop.Run(0.4f);  // or it would be a double tap
        Tap(x, y);
        return clicked;
    };
    auto& low = add(R"({ "name": "a", "rect": { "left": 0, "top": 0, "width": 200, "height": 100 }, "Image": {}, "Button": {},
                         "children": [ { "name": "Label", "rect": "fill", "Image": {} } ] })", sheet);
    auto& high = add(R"({ "name": "b", "rect": { "left": 100, "top": 0, "width": 200, "height": 100 }, "Image": {}, "Button": {} })", sheet);
    // "a" spans 0 to 200 and "b" 100 to 300, so 150 lies on both and the later sibling gets it. At
    // 50 the tap lands on the Label's image and goes up to the button of its parent.
    EXPECT_EQ(tap(50, 50), "a");
    EXPECT_EQ(tap(150, 50), "b");
    EXPECT_EQ(tap(500, 50), "");
    // An image that takes no taps lets them through to what lies beneath it.
    high.GetComponent<Image>()->takesTaps = false;
    EXPECT_EQ(tap(150, 50), "a");
    high.GetComponent<Image>()->takesTaps = true;
    low.SetSiblingIndex(7);  // the last one there is
    EXPECT_EQ(tap(150, 50), "a");
    low.SetSiblingIndex(0);
    EXPECT_EQ(tap(150, 50), "b");

    // A sheet above blocks everything; one control is lifted over it, and put back.
    auto& modal = add(R"({ "name": "Modal", "Canvas": { "sortingOrder": 5 }, "children": [ { "name": "Dim", "rect": "fill", "Image": {} } ] })", nullptr);
    EXPECT_EQ(tap(50, 50), "");
    auto& lift = low.AddComponent<Canvas>();
    // Order 6 beats the modal's 5, for "a" alone: it now also wins over "b" at 150, while "b" at
    // 250 stays under the modal.
    lift.overridesSorting = true;
    lift.sortingOrder = 6;
    EXPECT_EQ(tap(50, 50), "a");
    EXPECT_EQ(tap(150, 50), "a");
    EXPECT_EQ(tap(250, 50), "");
    lift.Destroy();
    loop.Step(0.02f);
    EXPECT_EQ(tap(50, 50), "");
    modal.AddComponent<CanvasGroup>().blocksTaps = false;
    EXPECT_EQ(tap(50, 50), "a");

    // A group acts on the controls below it: both the group and the button itself must be
    // interactable for a click.
    auto& group = sheet->AddComponent<CanvasGroup>();
    group.interactable = false;
    EXPECT_EQ(tap(50, 50), "");
    group.interactable = true;
    low.GetComponent<Button>()->interactable = false;
    EXPECT_EQ(tap(50, 50), "");

    // Only what shows inside nested windows can be touched.
    add(R"({ "name": "Outer", "rect": { "left": 0, "top": 500, "width": 300, "height": 300 }, "Clipping": {}, "children": [
               { "name": "Inner", "rect": { "left": 200, "top": 0, "width": 300, "height": 300 }, "Clipping": { "inset": 20 }, "children": [
                   { "name": "c", "rect": { "left": -200, "top": 0, "width": 1000, "height": 300 }, "Image": {}, "Button": {} } ] } ] })", sheet);
    // Outer shows 0 to 300; Inner spans 200 to 500 and its inset leaves 220 to 480. Both together
    // leave 220 to 300: 210 falls into the inset, and 350 is outside Outer although Inner would
    // show it.
    EXPECT_EQ(tap(250, 650), "c");
    EXPECT_EQ(tap(210, 650), "");
    EXPECT_EQ(tap(350, 650), "");
}

TEST_F(InterfaceTest, EveryPressIsReleased) {
    std::string heard;
    for (const auto* json : {R"({ "name": "l", "rect": { "left": 0, "top": 0 }, "Image": {}, "PointerTrigger": {} })",
                             R"({ "name": "r", "rect": { "right": 0, "top": 0 }, "Image": {}, "PointerTrigger": {} })"}) {
        auto& trigger = *Add(json, sheet).GetComponent<PointerTrigger>();
        trigger.onPointerDown.Subscribe(trigger, [&] { heard += "+" + trigger.Object().Name(); });
        trigger.onPointerUp.Subscribe(trigger, [&] { heard += "-" + trigger.Object().Name(); });
    }
    input->PressPointer(1, At(50, 50));
    input->PressPointer(2, At(1900, 50));
    loop.Step(0.02f);
    // The finger slides off but stays down, so "l" hears nothing until the release, which still
    // reaches it there.
    input->MovePointer(1, At(900, 900));
    loop.Step(0.02f);
    input->ReleasePointer(1);
    loop.Step(0.02f);
    EXPECT_EQ(heard, "+l+r-l");
    // "r" must hear exactly one release, whether it comes when the object goes or when the foot
    // lifts. Coming back in between must not add a second one.
    sheet->Find("r")->SetActive(false);  // the pedals go while a foot is on them
    sheet->Find("r")->SetActive(true);
    input->ReleasePointer(2);
    loop.Step(0.02f);
    EXPECT_EQ(heard, "+l+r-l-r");

    // A foot that drums on the pedal while a frame takes long: the pedal is down as long as the foot is.
    heard.clear();
    input->PressPointer(1, At(50, 50));
    loop.Step(0.02f);
    // Release and press fall into the same frame. Comparing only the state at the frame's end
    // would miss them, as the finger is down both times.
    input->ReleasePointer(1);
    input->PressPointer(1, At(50, 50));
    loop.Step(0.02f);
    EXPECT_EQ(heard, "+l-l+l");
    input->ReleasePointer(1);
    loop.Step(0.02f);
    EXPECT_EQ(heard, "+l-l+l-l");
}

TEST_F(InterfaceTest, ADoubleTapPressesNothingThatItHasBroughtUp) {
    std::string heard;
    for (const auto* json : {R"({ "name": "Settings", "rect": { "left": 0, "top": 0, "width": 100, "height": 100 }, "Image": {}, "Button": {} })",
                             R"({ "name": "Home", "rect": { "left": 0, "top": 0, "width": 100, "height": 100 }, "Image": {}, "Button": {} })"}) {
        auto& button = *Add(json, sheet).GetComponent<Button>();
        button.onClick.Subscribe(button, [&] {
            heard += button.Object().Name() + " ";
            // Each button hides itself and shows the other in the same place, so a quick second
            // tap lands on a button that was not there at the first.
            for (const auto& each : sheet->Children()) each->SetActive(each.get() != &button.Object());
        });
    }
    sheet->Find("Home")->SetActive(false);
    loop.Step(0.02f);
    Tap(50, 50);
    loop.Run(0.1f);
    // 0.1 s later and some 11 units off, this still counts as a double tap, and "Home" must not
    // hear it. After a further 0.3 s a tap is a new one.
    Tap(60, 45);
    EXPECT_EQ(heard, "Settings ");
    loop.Run(0.3f);
    Tap(50, 50);
    EXPECT_EQ(heard, "Settings Home ");
}

TEST_F(InterfaceTest, SurvivesAFailingButton) {
    auto& button = *Add(R"({ "name": "Buy", "rect": { "left": 0, "top": 0, "width": 100, "height": 100 }, "Image": {}, "Button": {} })", sheet)
                        .GetComponent<Button>();
    int taps = 0;
    button.onClick.Subscribe(button, [&] {
        if (++taps == 1) throw std::runtime_error("no such parcel");
    });
    loop.Step(0.02f);
    // Must exist before the first tap to catch what is logged then.
    LogCapture log;
    Tap(50, 50);
    // Follows without a pause and still counts, since this button was already there at the first
    // tap. The exception must neither leave the loop nor stop later clicks.
    Tap(50, 50);
    EXPECT_EQ(taps, 2);
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
    EXPECT_TRUE(log.Has(LogLevel::Error, "Button of \"Buy\" has failed: no such parcel"));
}

TEST_F(InterfaceTest, ListsScrollAndSettle) {
    auto& view = *Add(R"({ "name": "List", "rect": { "left": 0, "top": 0, "width": 300, "height": 400 }, "Image": {}, "Clipping": {},
                           "ScrollView": { "content": "@Content" }, "children": [
                               { "name": "Content", "rect": { "left": 0, "right": 0, "top": 0, "height": 100 }, "LayoutGroup": { "direction": "Column", "hugsHeight": true }, "children": [
                                   { "name": "1", "rect": { "width": 300, "height": 300 }, "Image": {}, "Button": {} }, { "name": "2", "rect": { "width": 300, "height": 300 } },
                                   { "name": "3", "rect": { "width": 300, "height": 300 } } ] } ] })", sheet).GetComponent<ScrollView>();
    loop.Step(0.02f);
    int clicks = 0;
    Get<Button>("1").onClick.Subscribe(view, [&] { ++clicks; });
    // A y of 1 is the start of the list and 0 its end.
    EXPECT_EQ(view.NormalizedPosition(), (Vector2{0, 1}));

    const auto drag = [&](float from, float to) {
        input->PressPointer(1, At(150, from));
        loop.Step(0.02f);
        for (int step = 1; step <= 10; ++step) {
            input->MovePointer(1, At(150, Lerp(from, to, static_cast<float>(step) / 10)));
            loop.Step(0.02f);
        }
        // The finger rests before it lifts, so the list has no speed left and does not glide on.
        loop.Run(0.5f);
        input->ReleasePointer(1);
        loop.Step(0.02f);
    };
    drag(250, 50);
    EXPECT_EQ(clicks, 0);  // a button under the finger is let go
    // The content follows the finger one to one: from 250 up to 50 is 200.
    EXPECT_EQ(PlaceOf("1"), "0.0 -200.0 300.0 300.0");
    drag(50, 390);  // beyond the start it gives way a little, and comes back
    // y is the lower edge counted from the middle of the sheet, 540 - top - 300, so this holds
    // while the top of "1" is less than 240 down.
    EXPECT_GT(Get<Rectangle>("1").AreaIn(*sheet).y, 0);
    loop.Run(2);
    EXPECT_EQ(PlaceOf("1"), "0.0 0.0 300.0 300.0");
    Tap(150, 50);
    EXPECT_EQ(clicks, 1);
    view.SetNormalizedPosition({0, 0});
    // The content is 3 * 300 = 900 high in a view of 400, so the end is 500 further on and "3"
    // moves from 600 to 100. No Step is needed for it.
    EXPECT_EQ(PlaceOf("3"), "0.0 100.0 300.0 300.0");

    view.snaps = true;
    std::string heard;
    view.onSelectionChangeStarted.Subscribe(view, [&] { heard += "start "; });
    view.onSelectionChangeEnded.Subscribe(view, [&](int page) { heard += std::to_string(page); });
    // Goes back 150 from the end, to 350. There the middle of "2" is nearest to the middle of the
    // view, so the list settles with "2" centred: (400 - 300) / 2 = 50.
    drag(50, 200);
    loop.Run(2);
    EXPECT_EQ(heard, "start 1");
    EXPECT_EQ(PlaceOf("2"), "0.0 50.0 300.0 300.0");
    // Each drag of 180 is more than half of a 300 page, so the next page is nearer when the finger
    // lifts.
    for (const auto& [from, to] : {std::pair(50.0f, 230.0f), {230.0f, 50.0f}}) {  // to the first page, and from there over half a page back
        drag(from, to);
        loop.Run(2);
    }
    EXPECT_EQ(heard, "start 1start 0start 1");
}

// Touches come 60 times a second whatever the frame rate, so at 240 frames most frames bring no
// move and at 30 each brings two. The speed at release must not depend on that.
TEST_F(InterfaceTest, AFlickGlidesAsFarWhereFramesComeMoreOftenThanTouches) {
    auto& view = *Add(R"({ "name": "List", "rect": { "left": 0, "top": 0, "width": 300, "height": 1000 }, "Image": {}, "ScrollView": { "content": "@Content" },
                           "children": [{ "name": "Content", "rect": { "left": 0, "right": 0, "top": 0, "height": 9000 } }] })", sheet).GetComponent<ScrollView>();
    const auto flick = [&](int framesASecond) {
        // Twelve moves of 30 units in 0.2 s make 1800 a second. Even unslowed, 4 s of that cover
        // 7200, which with the 360 dragged stays within the 8000 the list can scroll.
        constexpr int touches = 12, touchesASecond = 60;
        const float frame = 1 / static_cast<float>(framesASecond);
        view.SetNormalizedPosition({0, 1});
        input->PressPointer(1, At(150, 900));
        loop.Step(frame);
        for (int step = 1, told = 0; told < touches; ++step) {
            while (told < touches && step * touchesASecond / framesASecond > told) input->MovePointer(1, At(150, 900 - 30 * static_cast<float>(++told)));
            loop.Step(frame);
        }
        input->ReleasePointer(1);
        // Taken after the drag, so that only the glide is measured.
        const float start = Get<Rectangle>("Content").AreaIn(*sheet).y;
        loop.Run(4, frame);
        return Get<Rectangle>("Content").AreaIn(*sheet).y - start;
    };
    const float usual = flick(60);
    for (const int framesASecond : {30, 144, 240}) EXPECT_NEAR(flick(framesASecond) / usual, 1, 0.2f) << framesASecond;
}

TEST_F(InterfaceTest, SwitchesAndSlidersTellOfThePlayerOnly) {
    std::string heard;
    auto& toggle = *Add(R"({ "use": "kit/switch", "name": "Switch", "rect": { "left": 0, "top": 0 } })", sheet).GetComponent<Switch>();
    toggle.onChanged.Subscribe(toggle, [&](bool isOn) { heard += isOn ? "on " : "off "; });
    auto& slider = *Add(R"({ "name": "Slider", "rect": { "left": 100, "top": 500, "width": 400, "height": 50 }, "Image": {}, "Slider": { "handle": "@Handle" },
                             "children": [ { "name": "Handle", "rect": { "anchor": [0, 0.5], "width": 20, "height": 20 } } ] })", sheet).GetComponent<Slider>();
    slider.onChanged.Subscribe(slider, [&](float value) { heard += Format("{0:F2} ", value); });
    Tap(30, 30);
    // The slider runs from 100 to 500, so 200 is (200 - 100) / 400 = 0.25. Press and release
    // together tell it once.
    Tap(200, 525);
    input->PressPointer(1, At(300, 525));
    loop.Step(0.02f);
    // The finger has left the slider but still holds it, and the value stops at 1.
    input->MovePointer(1, At(900, 100));  // past its end
    loop.Step(0.02f);
    // Set by code, so no "off" may be heard.
    toggle.isOn = false;
    EXPECT_EQ(heard, "on 0.25 0.50 1.00 ");
    // The finger is still down at 900 but does not move, so it must not pull the value back. The
    // handle's middle goes to 100 + 0.75 * 400 = 400, its left edge to 390.
    slider.value = 0.75f;
    loop.Step(0.02f);
    EXPECT_EQ(PlaceOf("Handle"), "390.0 515.0 20.0 20.0");
}

TEST_F(InterfaceTest, FieldsTakeWhatIsTyped) {
    auto& field = *Add(R"({ "name": "Field", "rect": { "left": 0, "top": 0 }, "Image": {}, "InputField": { "label": "@Label", "characters": "0123456789.é", "longest": 5 },
                            "children": [ { "name": "Label", "rect": "fill", "Text": { "hasTags": false } } ] })", sheet).GetComponent<InputField>();
    int submits = 0;
    field.onSubmit.Subscribe(field, [&] { ++submits; });
    // Text and key get frames of their own, so that the key acts on a field that already holds the
    // text.
    const auto type = [&](const char* text, Key key) {
        input->Type(text);
        loop.Step(0.02f);
        input->PressKey(key);
        loop.Step(0.02f);
        input->ReleaseKey(key);
        loop.Step(0.02f);
        return field.text;
    };
    EXPECT_EQ(type("1", Key::Enter), "");  // nobody has touched it
    Tap(50, 50);
    // The x is not among the allowed characters. Backspace takes the whole é, although it is two
    // bytes in UTF-8.
    EXPECT_EQ(type("1x.5é", Key::Backspace), "1.5");
    // Only 2 and 3 still fit: the longest text is 5 characters, and the point counts.
    EXPECT_EQ(type("23456", Key::Enter), "1.523");
    EXPECT_EQ(submits, 1);
    // The field is already full, so the 7 finds no room.
    EXPECT_EQ(type("7", Key::Enter), "1.523");
}

TEST_F(InterfaceTest, FilledImagesKeepTheirEnds) {
    auto& image = *Add(R"({ "name": "Bar", "rect": { "width": 400, "height": 27 }, "Image": { "sprite": "kit/bar-fill" } })", sheet).GetComponent<Image>();
    // The length is asked directly after setting the fill, without a Step.
    const auto length = [&](float fill) {
        image.fill = fill;
        return image.FilledArea().width;
    };
    EXPECT_NEAR(length(1), 400, 0.01);
    // Only the part between the ends shrinks: 32 + 0.5 * (400 - 32) = 216. A tiny fill still shows
    // both ends, but exactly 0 shows nothing.
    EXPECT_NEAR(length(0.5f), 216, 1);  // its two round ends are always there, 16 each
    EXPECT_NEAR(length(0.0001f), 32, 1);
    EXPECT_EQ(length(0), 0);
    image.sprite = Asset<Sprite>("items/coin");
    // This sprite has no ends to keep, so half the fill is simply half the width.
    EXPECT_NEAR(length(0.5f), 200, 0.01);
}

}  // namespace Larkspur::Engine
