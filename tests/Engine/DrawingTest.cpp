/*
 * Draws small scenes and checks the colours at chosen places, or counts the vertices that a
 * Painter gathers without drawing them. Most tests create a MainLoop, add a Renderer on the shared
 * window, show a few squares and call TakePicture. The later tests watch how much texture memory
 * art pages take and give back, feed SDL events to the window, and count particles over time. The
 * last one runs in a process of its own without a display.
 */
#include <gtest/gtest.h>

#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/LineRenderer.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Input/Input.h"
#include "PictureTaking.h"

namespace Larkspur::Engine {
namespace {

// The lowest byte is red and the highest is alpha, so 0xFF0000FF is opaque red. ColourAt gives
// texts in the order red, green, blue, alpha instead.
constexpr std::uint32_t Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000;

Asset<Sprite> Square(std::uint32_t colour, float size) {
    Picture picture(1, 1);
    picture.pixels = {colour};
    // One pixel at 1 / size pixels per unit is size units wide: for 4 that is 0.25 pixels per
    // unit. The pivot is the middle, so the place given to Show is the centre of the square.
    return MakeSprite(std::make_shared<Texture>(picture), {0, 0, 1, 1}, {0.5f, 0.5f}, 1 / size);
}

// The scene keeps the object, so the reference lasts as long as the object does, and callers may
// change the renderer after the call. A MainLoop must exist first.
SpriteRenderer& Show(Asset<Sprite> sprite, Vector3 place, int order = 0) {
    auto& object = SceneObject::Create("Sprite");
    object.SetLocalPosition(place);
    auto& renderer = object.AddComponent<SpriteRenderer>();
    renderer.sprite = std::move(sprite);
    renderer.sortingOrder = order;
    return renderer;
}

struct Place {
    float x, y;
    const char* colour;
};

void ExpectColours(const Picture& picture, std::initializer_list<Place> places) {
    // The place is printed with a failure, since many checks share this line.
    for (const auto& place : places) EXPECT_EQ(ColourAt(picture, place.x, place.y), place.colour) << place.x << ", " << place.y;
}

TEST(Drawing, LaysThingsInTheirOrder) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    Show(Square(Green, 2), {0, 0}, 1);
    Show(Square(Red, 4), {0, 0});
    // The layer counts before the order: with -5 this still lies above the green square, which has
    // 1.
    Show(Square(Blue, 1), {-1, 0}, -5).sortingLayer = {SortingLayerNumber("Front")};
    Show(Square(Blue, 2), {2, 0, 1});             // deeper, so behind the red one
    // Over red it gives 0.6 of red and 0.4 of blue, or 99 and 66 in hexadecimal. Over nothing the
    // blue is 66 as well as the alpha, as the picture holds colours already multiplied by alpha.
    Show(Square(Blue, 2), {2, 2, -1}).colour = {1, 1, 1, 0.4f};

    auto& ground = SceneObject::Create("Ground");  // solid, at z = 0.5
    ground.SetLocalPosition({0, -4, 0.5f});
    ground.SetLocalScale({10, 2, 1});
    auto& renderer = ground.AddComponent<MeshRenderer>();
    renderer.mesh = "quad";
    Material material{Square(Green, 1), {1, 1}, {}, {1, 1, 0, 1}};
    renderer.materials = {Asset<Material>(std::make_shared<Material>(material))};
    // Against solid things depth decides, not order. This square at z = 1 is hidden behind the
    // ground in spite of its 9, and the next one at z = 0 stands before it in spite of its -9.
    Show(Square(Red, 2), {-3, -3, 1}, 9);
    Show(Square(Red, 2), {3, -3, 0}, -9);

    ExpectColours(TakePicture(), {{0, 0, "#00FF00FF"}, {0, 1.5f, "#FF0000FF"}, {-1, 0, "#0000FFFF"}, {1.5f, 0, "#FF0000FF"}, {2.5f, 0, "#0000FFFF"},
                                  {1.5f, 1.5f, "#990066FF"}, {2.5f, 2.5f, "#00006666"}, {-4, 4, "#00000000"},
                                  {0, -4, "#00FF00FF"}, {-3, -2.5f, "#FF0000FF"}, {-3, -3.5f, "#00FF00FF"}, {3, -3.5f, "#FF0000FF"}});
}

TEST(Drawing, CutsByMasksAndClips) {
    struct Card : Drawable {
        void Draw(Painter& painter) override {
            // The card is turned by 90 degrees and stands at (0, -2), so the point (x, y) on it
            // appears at (-y, x - 2). The checks below use the turned places.
            const auto& plane = Object().WorldMatrix();
            const Look blue{.colour = {0, 0, 1, 1}};
            // A radius of 2 turns the 4 by 4 square into a circle. The point (1.7, -1.7) on the
            // card is 2.4 from the middle and so is cut off, though it is within the square.
            painter.PushClip({plane, {-2, -2, 4, 4}, 2});
            // Clips add up: only the half of the circle with x above 0 is left. That is the upper
            // half once the card is turned.
            painter.PushClip({plane, {0, -2, 2, 4}});
            painter.Draw(blue, CornersOf(plane, {-2, -2, 4, 4}));
            painter.PopClip();
            painter.PopClip();
            // Both clips are gone by now, so this bar outside the circle must show in full. Each
            // PushClip needs its PopClip, or later drawing would be cut too.
            painter.Draw(blue, CornersOf(plane, {-3, -2, 0.5f, 4}));
            const auto strip = CornersOf(plane, {2.2f, -4, 0.6f, 8});
            // The strip is marked as a mask, then the mark is taken off its half with y above 0.
            // The third call covers the whole strip but shows just where the mark is left, at y
            // below 0.
            painter.Draw({.layering = Layering::Mask}, strip);
            painter.Draw({.layering = Layering::NoMask}, CornersOf(plane, {2.2f, 0, 0.6f, 4}));
            painter.Draw({.colour = {0, 0, 1, 1}, .layering = Layering::InsideMasks}, strip);
        }
    };
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    auto& mask = SceneObject::Create("Mask");
    mask.SetLocalPosition({-2, 3});
    mask.AddComponent<SpriteMask>().sprite = Square(Red, 2);
    // The mask reaches from x = -3 to -1. The green square is seen within it and is gone at -4;
    // the red one is drawn above the green but leaves the mask's area free, so green shows at -2.
    Show(Square(Green, 4), {-3, 3}).maskInteraction = SpriteMaskInteraction::VisibleInsideMask;
    Show(Square(Red, 4), {-1, 3}).maskInteraction = SpriteMaskInteraction::VisibleOutsideMask;
    auto& card = SceneObject::Create("Card");
    card.SetLocalPosition({0, -2});
    card.SetLocalAngle(90);  // what was right is up
    card.AddComponent<Card>();
    ExpectColours(TakePicture(), {{-2, 3, "#00FF00FF"}, {-4, 3, "#00000000"}, {0, 3, "#FF0000FF"}, {0, -1, "#0000FFFF"}, {0, -3, "#00000000"},
                                  {1.7f, -0.3f, "#00000000"}, {-1.7f, -0.3f, "#00000000"}, {1.5f, -4.8f, "#0000FFFF"}, {2, 0.5f, "#0000FFFF"}, {-2, 0.5f, "#00000000"}});
}

TEST(Drawing, JoinsLinesAtTheirCorners) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    auto& object = SceneObject::Create("Rope");
    object.SetLocalPosition({1, 0});
    auto& line = object.AddComponent<LineRenderer>();
    // The corner is there twice on purpose. A piece without length has no direction and must not
    // spoil the joint.
    line.points = {{-3, -2}, {1, -2}, {1, -2}, {1, 2}};
    line.startWidth = line.endWidth = 1;
    line.colour = {1, 0, 0, 1};
    // The object's place moves all points by 1. At (2.3, -2.3) neither straight piece reaches, so
    // red there proves that the corner is filled; at -2.5 the line has not begun, as its ends are
    // cut straight.
    const std::initializer_list<Place> moved{{-1.7f, -2, "#FF0000FF"}, {2.3f, -2.3f, "#FF0000FF"}, {2, 1.5f, "#FF0000FF"}, {1, -1, "#00000000"}, {-2.5f, -2, "#00000000"}};
    ExpectColours(TakePicture(), moved);
    // Now the object's place no longer counts, and a third side runs from (1, 2) back to (-3, -2),
    // through (-1, 0). The inside stays empty.
    line.isInWorldSpace = line.isClosed = true;  // a triangle where the numbers say
    ExpectColours(TakePicture(), {{-2.7f, -2, "#FF0000FF"}, {-1, 0, "#FF0000FF"}, {0, -1, "#00000000"}, {2, 1.5f, "#00000000"}});
}

TEST(Drawing, KeepsBordersAndRepeatsTheRest) {
    Painter painter;
    painter.Start(Matrix::FromParts({}, {}, {0.01f, 0.01f, 0.01f}));
    auto sprite = *Square(Red, 1);
    sprite.size = {100, 100};
    // The order is left, bottom, right, top. As the top is 0, there are two rows and not three.
    sprite.border = {10, 20, 30, 0};
    const struct {
        // Sliced at 300 wide has 3 columns by 2 rows. At 20 wide the borders of 10 and 30 shrink
        // by half to 5 and 15, which leaves no middle and 4 quads. Tiled at 190 fills the 150
        // between the borders with pieces of 60, 60 and 30: 5 columns by 2 rows, the last
        // beginning at 160.
        SpriteDrawMode mode;
        Rect rect;
        std::size_t quads;
        float secondX, lastX;  // where the second and the last column begin
    } table[] = {{SpriteDrawMode::Simple, {0, 0, 300, 100}, 1, 0, 0}, {SpriteDrawMode::Sliced, {0, 0, 300, 100}, 6, 10, 270},
                 {SpriteDrawMode::Sliced, {0, 0, 20, 100}, 4, 5, 5}, {SpriteDrawMode::Tiled, {0, 0, 190, 100}, 10, 10, 160}};
    for (const auto& expected : table) {
        painter.Start(Matrix::FromParts({}, {}, {0.001f, 0.001f, 0.001f}));
        DrawSprite(painter, {}, sprite, {}, expected.rect, expected.mode, 1);
        EXPECT_EQ(painter.Vertices().size(), expected.quads * 4);
        if (expected.quads > 1) {
            // Each quad has four vertices, so number 4 begins the second quad. The factor 1000
            // undoes the scale given to Start.
            EXPECT_NEAR(painter.Vertices()[4].place.x * 1000, expected.secondX, 0.01f);
            EXPECT_NEAR(painter.Vertices()[painter.Vertices().size() - 4].place.x * 1000, expected.lastX, 0.01f);
        }
    }
}

TEST(Drawing, LeavesOutWhatIsCovered) {
    struct Sheet : Texture {
        explicit Sheet(bool isOpaque) : Texture(1, 1, NotYet(), Format::Colour, isOpaque) {}
    };
    Sheet opaque(true), unknown(false);
    const Corners whole = CornersOf({}, {-1, -1, 2, 2});
    Corners tooFar = whole;
    for (auto& corner : tooFar) corner.z = 2;
    // The view reaches from -1 to 1 both ways. A sheet hides what came before only if it is
    // opaque, in view, and covers all of that: the larger square turned by 10 degrees does, but
    // the smaller one turned by 45 misses the corners.
    const struct {
        const char* what;
        Look look;
        Corners corners;
        float opacity = 1;
        bool isCovered = false;
    } table[] = {{"a colour", {}, whole, 1, true},
                 {"an opaque picture", {&opaque}, CornersOf(Matrix::FromParts({}, Quaternion::AboutZ(10), {1, 1, 1}), {-2, -2, 4, 4}), 1, true},
                 {"a hair's breadth", {}, CornersOf({}, {-1, -0.99998f, 2, 2}), 1, true},
                 {"holes", {&unknown}, whole},
                 {"glass", {nullptr, {1, 1, 1, 0.9f}}, whole},
                 {"a fading panel", {}, whole, 0.9f},
                 {"a gap", {}, CornersOf({}, {-1, -1, 2, 1.99f})},
                 {"a corner", {}, CornersOf(Matrix::FromParts({}, Quaternion::AboutZ(45), {1, 1, 1}), {-1, -1, 2, 2})},
                 {"not seen", {}, tooFar},
                 {"a mask", {.layering = Layering::Mask}, whole}};
    Painter painter;
    for (const auto& sheet : table) {
        painter.Start({});
        // Something small to be covered. If the sheet hides it, its four vertices are dropped and
        // just the sheet's four remain; otherwise there are eight.
        painter.Draw({&unknown}, CornersOf({}, {0, 0, 0.5f, 0.5f}));
        painter.opacity = sheet.opacity;
        painter.Draw(sheet.look, sheet.corners);
        EXPECT_EQ(painter.Vertices().size(), sheet.isCovered ? 4u : 8u) << sheet.what;
    }
    painter.Start({});
    painter.Draw({.layering = Layering::Solid}, CornersOf({}, {0, 0, 0.5f, 0.5f}));
    painter.PushClip({{}, {0, 0, 1, 1}});
    painter.Draw({}, whole);
    painter.PopClip();
    painter.Draw({}, whole);
    // All three quads stay, which makes 12. The one drawn inside the clip also fills just a part
    // of the view, so it could not cover anything by itself.
    EXPECT_EQ(painter.Vertices().size(), 12u);  // what is solid may stand nearer
}

TEST(Camera, StacksCullsAndFindsPlaces) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    Show(Square(Red, 4), {0, 0});
    Show(Square(Green, 2), {0, 0}, -1).Object().layer = LayerNumber("UI");
    // At a depth of 5 an obliqueness of 0.4 lifts it by 2, so it appears at y = 2, level with the
    // camera.
    Show(Square(Blue, 1), {0, 0, 5}, 9);  // drawn higher by an oblique camera

    auto& eye = SceneObject::Create("Eye");
    eye.SetLocalPosition({1, 2, -10});
    auto& camera = eye.AddComponent<Camera>();
    camera.isMain = true;
    camera.obliqueness = 0.4f;
    camera.layers.mask = ~(1u << LayerNumber("UI"));
    camera.target = std::make_shared<RenderTexture>(200, 100);
    auto& overlay = SceneObject::Create("Interface").AddComponent<Camera>();
    overlay.Object().SetLocalPosition({0, 0, -10});
    overlay.isOverlay = true;
    // The two masks are opposites, so the green square on the UI layer is drawn by the overlay
    // alone, and everything else by the main camera alone.
    overlay.layers.mask = ~camera.layers.mask;
    camera.overlays = {overlay};
    camera.background = Colour{0, 0, 0, 0};
    EXPECT_EQ(Camera::Main(), &camera);
    camera.Render();
    const auto picture = camera.target->Read();
    // Turns units from the middle of the picture into pixels, ten to a unit. Rows count downward,
    // hence the minus.
    const auto at = [&](float x, float y) { return picture.At(static_cast<int>(100 + x * 10), static_cast<int>(50 - y * 10)); };
    EXPECT_EQ(at(0, 0), Green);              // the overlay's own place and middle
    EXPECT_EQ(at(-1, -3.5f), Red);
    EXPECT_EQ(at(-1.3f, 0.1f), Blue);

    const auto corner = camera.ViewportToWorldPoint({1, 0, 15});
    EXPECT_NEAR(corner.x, 11, 1e-3f);
    // The lower edge is 5 below the camera at y = 2. A depth of 5 shows things 2 higher than they
    // are, so the place itself lies another 2 lower.
    EXPECT_NEAR(corner.y, 2 - 5 - 0.4f * 5, 1e-3f);
    EXPECT_NEAR(corner.z, 5, 1e-3f);
}

TEST(ArtPage, StaysWithinTheBudget) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    auto& shown = Show("backgrounds/green", {0, 0});
    shown.Object().SetLocalScale({0.1f, 0.1f, 1});
    const auto first = TakePicture();
    std::size_t most = 0;
    for (const auto& [name, sprite] : BakedArt::Index().sprites) {
        if (!name.starts_with("backgrounds/") && !name.starts_with("comic/")) continue;
        // Each sprite gets a frame of its own, so pages from earlier frames may be given back to
        // make room.
        ArtPage::StartFrame();
        shown.sprite = name;
        TakePicture();
        most = std::max(most, Texture::MemoryInUse());
    }
    // Without this lower bound the test would also pass if too little art were loaded to fill the
    // budget.
    EXPECT_GT(most, ArtPage::MemoryBudget * 9 / 10);
    EXPECT_LE(most, 160'000'000u);  // other textures may come after the last page
    shown.sprite = "backgrounds/green";
    // The first page has to look the same after all the others have been shown.
    EXPECT_EQ(TakePicture().pixels, first.pixels);
}

TEST(ArtPage, LoadedAheadShowsTheSame) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    auto& shown = Show("backgrounds/green", {0, 0});
    shown.Object().SetLocalScale({0.1f, 0.1f, 1});
    const auto drawnAtOnce = TakePicture();
    ArtPage::StartFrame();
    // Lets go of the page that the first picture loaded, so that loading ahead has something to do
    // and its memory can be measured.
    ArtPage::ReleaseUnseen();
    const auto before = Texture::MemoryInUse();
    const auto loading = ArtPage::LoadAhead({shown.sprite->texture.get()});
    while (!loading.IsDone()) loop.Step(0.02f, false);
    const auto loaded = Texture::MemoryInUse();
    EXPECT_GT(loaded, before);
    EXPECT_EQ(TakePicture().pixels, drawnAtOnce.pixels);
    // A page loaded a second time for drawing would take more than this allowance.
    EXPECT_LT(Texture::MemoryInUse(), loaded + 1'000'000);  // the page was there; the picture itself takes a little
}

TEST(ArtPage, LoadedAheadStaysUntilItsScreenHasShownIt) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    auto& shown = Show("backgrounds/green", {0, 0});
    const auto loading = ArtPage::LoadAhead({shown.sprite->texture.get()});
    while (!loading.IsDone()) loop.Step(0.02f, false);
    // Takes a picture, begins the next frame and tells whether releasing unseen pages freed
    // memory. The amount is read after the picture, so that the picture's own needs do not count.
    const auto leavesAfterPicture = [] {
        TakePicture();
        const auto before = Texture::MemoryInUse();
        ArtPage::StartFrame();
        ArtPage::ReleaseUnseen();
        return Texture::MemoryInUse() < before;
    };
    EXPECT_FALSE(leavesAfterPicture());  // that was still the screen before
    // After this many frames the page loses its protection as one loaded ahead, and normal release
    // applies.
    for (int frame = 0; frame < 100; ++frame) ArtPage::StartFrame();
    EXPECT_TRUE(leavesAfterPicture());
}

/// Two screens' art may be there at once, but not for as long as the second one stands.
TEST(ArtPage, GivesBackWhatIsBeyondTheBudget) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    std::vector<Texture*> textures;
    for (const auto& [name, sprite] : BakedArt::Index().sprites) {
        // The same art as in the budget test, but requested all at once, which is what carries the
        // memory past the budget.
        if (name.starts_with("backgrounds/") || name.starts_with("comic/")) textures.push_back(Asset<Sprite>(name)->texture.get());
    }
    const auto loading = ArtPage::LoadAhead(std::move(textures));
    while (!loading.IsDone()) loop.Step(0.02f, false);
    EXPECT_GT(Texture::MemoryInUse(), ArtPage::MemoryBudget);
    // ReleaseUnseen is not called here: starting frames must be enough to bring the memory back
    // down.
    for (int frame = 0; frame < 200; ++frame) ArtPage::StartFrame();
    EXPECT_LE(Texture::MemoryInUse(), ArtPage::MemoryBudget);
}

TEST(ArtPage, ShowsNothingWhereItsFileIsMissing) {
    MainLoop loop;
    loop.Add<Renderer>(SharedWindow());
    auto& shown = Show("backgrounds/green", {0, 0});
    // A copy is changed, so the shared sprite keeps its real page for other tests.
    auto lost = *shown.sprite;
    lost.texture = std::make_shared<ArtPage>("no-such-page", BakedArt::Page{.width = 64, .height = 64}, false);
    shown.sprite = Asset(std::make_shared<Sprite>(lost));
    const auto picture = TakePicture();
    // All pixels equal the first one, so no part of the picture shows through where the page would
    // be, and drawing does not throw.
    EXPECT_TRUE(std::ranges::all_of(picture.pixels, [&](const auto& pixel) { return pixel == picture.pixels.front(); }));
}

TEST(Window, EndsTheGameWhenItIsClosed) {
    MainLoop loop;
    SDL_Event close{};
    close.window = {.type = SDL_WINDOWEVENT, .event = SDL_WINDOWEVENT_CLOSE};
    SharedWindow();
    SDL_PushEvent(&close);
    // The window takes the event from SDL's queue here and passes the wish to close on to the
    // loop.
    SharedWindow().OnFrameStart();
    EXPECT_TRUE(loop.IsQuitting());
}

/// It was the first one that was for the window; the system repeats it as long as it is held.
TEST(Window, KeepsTheEnterOfFullScreenToItself) {
    MainLoop loop;
    auto& input = loop.Add<Input>();
    // Sends one press of Enter through the window and a step of the loop, and tells whether the
    // game sees it. SDL marks presses repeated by holding the key with a repeat other than 0.
    const auto hold = [&](int repeat, int modifier) {
        SDL_Event enter{};
        enter.key = {.type = SDL_KEYDOWN, .state = SDL_PRESSED, .repeat = static_cast<Uint8>(repeat),
                     .keysym = {.scancode = SDL_SCANCODE_RETURN, .sym = SDLK_RETURN, .mod = static_cast<Uint16>(modifier)}};
        SDL_PushEvent(&enter);
        SharedWindow().OnFrameStart();
        loop.Step(0.02f, false);
        return input.WasPressed(Key::Enter);
    };
    EXPECT_FALSE(hold(1, KMOD_LALT));
    EXPECT_FALSE(hold(1, 0));  // Alt is up already
    // A fresh press without Alt belongs to the game again, so the key is not swallowed for ever.
    EXPECT_TRUE(hold(0, 0));
}

TEST(ParticleSystem, LivesAsAuthored) {
    MainLoop loop;
    auto& object = SceneObject::Create("Exhaust");
    // Switched off while it is set up, so that playing begins with the finished settings and not
    // with the defaults.
    object.SetActive(false);
    auto& system = object.AddComponent<ParticleSystem>();
    auto& child = SceneObject::Create("Sparks", &object).AddComponent<ParticleSystem>();
    for (auto* each : {&system, &child}) {
        each->sprites = {Square(Red, 0.1f)};
        each->rate = 20;
        each->lifetime = {0.5f, 0.5f};
        each->bursts = {{0, 5}};
        each->duration = 1;
    }
    child.playsOnCreation = false;
    child.isLooping = false;
    object.SetActive(true);
    const auto countAfter = [&](float seconds) {
        loop.Run(seconds);
        return system.Count();
    };
    // 0.4 seconds at 20 a second are 8, and the burst adds 5.
    EXPECT_NEAR(countAfter(0.4f), 13, 1);    // the burst and eight more
    // With a life of 0.5 seconds the burst is gone, and 20 * 0.5 = 10 are alive.
    EXPECT_NEAR(countAfter(0.5f), 10, 1);
    EXPECT_NEAR(countAfter(0.2f), 15, 1);    // the next round has begun with its burst
    EXPECT_EQ(child.Count(), 0);
    system.maximumCount = 4;
    EXPECT_LE(countAfter(1), 4);
    system.Pause();
    const int count = system.Count();
    // A pause also stops ageing: after a whole second, twice a particle's life, all are still
    // there.
    EXPECT_EQ(countAfter(1), count);
    // Play reaches the child too, although it did not start by itself. The parent emits nothing
    // more and is empty after 0.6 seconds, yet as a looping system it still counts as playing.
    system.Play();
    system.isEmitting = false;
    EXPECT_EQ(countAfter(0.6f), 0);
    EXPECT_GT(child.Count(), 0);
    EXPECT_TRUE(system.IsPlaying());
    // The child has now run for 1.6 seconds. It does not loop, so its duration of 1 and the last
    // particle's 0.5 are over.
    loop.Run(1);
    EXPECT_FALSE(child.IsPlaying());
    system.Stop();
    EXPECT_FALSE(system.IsPlaying());
}

// In a process of its own: this one has a window already.
TEST(DrawingDeathTest, DoesNothingWithoutGraphics) {
    // In this style the test program is started afresh for the child process, which therefore does
    // not inherit the window.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto isQuiet = [] {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "none such");
        try {
            // An invented video driver makes opening a window fail. The constructor must throw the
            // expected message; if it succeeds, the test fails.
            Window("Test", 10, 10);
            return false;
        } catch (const std::runtime_error& error) {
            if (!std::string_view(error.what()).starts_with("The game found no display")) return false;
        }
        MainLoop loop;
        Show("van/body", {0, 0});
        loop.Step(0.02f);
        const auto picture = TakePicture();
        // Without a renderer the picture still has its full size, but each pixel is 0, that is,
        // transparent.
        return picture.pixels.size() == 10000 && std::ranges::all_of(picture.pixels, [](auto pixel) { return pixel == 0; });
    };
    // _Exit ends the child without running destructors of globals, so the exit code depends on
    // isQuiet alone.
    EXPECT_EXIT(std::_Exit(isQuiet() ? 0 : 1), testing::ExitedWithCode(0), "");
}

}  // namespace
}  // namespace Larkspur::Engine
