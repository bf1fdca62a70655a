/*
 * Runs the screenshot taker with a real renderer in an offscreen window and reads the written PNG
 * back through libpng. The fixture puts a red card and a green button on a canvas and tells the
 * taker to leave the button out. Capture starts the task, checks that the scene is already
 * restored, then steps the loop until the path arrives.
 */
#include <SDL.h>
#include <gtest/gtest.h>
#include <png.h>

#include <fstream>

#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Image.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/UI/Map/ScreenshotTaker.h"
#include "tests/TemporaryDataFolder.h"

namespace Larkspur::Presentation::UI {
namespace {

using namespace Engine;

struct PngFile {
    explicit PngFile(const std::string& path) {
        // libpng's simplified reader wants the version set and the rest of the struct zeroed
        // before the first call; the member initialiser does the zeroing.
        image.version = PNG_IMAGE_VERSION;
        if (!png_image_begin_read_from_file(&image, path.c_str())) return;
        // Has to be read before the next line replaces the file's format with the one wanted for
        // decoding, which has no alpha.
        hasAlpha = image.format & PNG_FORMAT_FLAG_ALPHA;
        image.format = PNG_FORMAT_RGB;
        pixels.resize(PNG_IMAGE_SIZE(image));
        png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr);
    }
    /// "255 0 0"
    std::string At(unsigned x, unsigned y) const {
        // Rows have no padding and a pixel takes three bytes. at() throws if nothing was loaded.
        const auto* pixel = &pixels.at((y * image.width + x) * 3);
        return Format("{0} {1} {2}", int{pixel[0]}, int{pixel[1]}, int{pixel[2]});
    }
    png_image image{};
    bool hasAlpha = false;
    std::vector<std::uint8_t> pixels;
};

class ScreenshotTest : public testing::Test {
protected:
    ScreenshotTest() {
        loop.Add<Renderer>(window);
        eye.tag = "UICamera";
        eye.AddComponent<Camera>().size = 5.4f;
        canvas.AddComponent<Canvas>();
        auto& red = SceneObject::Create("Card", &canvas);
        Rectangle::Of(red).SetSize({1000, 600});
        red.AddComponent<Image>().colour = {1, 0, 0, 1};
        Rectangle::Of(button).SetSize({200, 200});
        button.AddComponent<Image>().colour = {0, 1, 0, 1};
        taker.canvas = canvas.GetComponent<Canvas>();
        taker.objectsToExclude = {button};
        loop.Step(0.02f);
    }
    std::string Capture(CancellationToken token) {
        const auto path = taker.CaptureScreenshotWithSpecificLayer("Medal", token);
        // Checked before the loop steps again, so the taker must put back the button, layer and
        // camera before it first waits.
        EXPECT_TRUE(button.IsActive() && canvas.layer == LayerNumber("UI") && taker.canvas->GetCamera() == eye.GetComponent<Camera>());  // at once
        while (!path.IsDone()) loop.Step(0.02f);
        return path.GetResult();
    }

    TemporaryDataFolder folder;
    /// It closes again: dialogs in other tests would wait for their art, which takes real time.
    Window window = [] {
        // SDL looks at this hint when its video starts, so it is set before the window is made.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        return Window("Test", 320, 180);
    }();
    MainLoop loop;
    SceneObject& eye = SceneObject::Create("Eye");
    SceneObject& canvas = SceneObject::Create("Canvas");
    SceneObject& button = SceneObject::Create("Button", &canvas);
    ScreenshotTaker& taker = SceneObject::Create("Taker").AddComponent<ScreenshotTaker>();
};

TEST_F(ScreenshotTest, ShowsTheCanvasWithoutItsButtonsInItsOwnSize) {
    const auto path = Capture({});
    EXPECT_EQ(path.find((DataFolder() / "Screenshots" / "Medal_").string()), 0u) << path;
    const PngFile file(path);
    EXPECT_EQ(Format("{0} x {1}, {2}", int(file.image.width), int(file.image.height), file.hasAlpha), "1920 x 1080, False");
    // The button covers the middle of the card, so red here proves that it was left out.
    EXPECT_EQ(file.At(960, 540), "255 0 0");
    // A centred card of 1000 x 600 on 1920 x 1080 starts at (460, 240): this point lies just
    // inside, the next just outside.
    EXPECT_EQ(file.At(470, 250), "255 0 0");
    EXPECT_EQ(file.At(450, 230), "0 0 0");
}

TEST_F(ScreenshotTest, GivesNoPathWithoutAPicture) {
    CancellationSource source;
    source.Cancel();
    EXPECT_EQ(Capture(source.Token()), "");
    EXPECT_FALSE(std::filesystem::exists(DataFolder() / "Screenshots"));
    std::filesystem::create_directories(DataFolder());
    // A plain file under the folder's name keeps the folder from being made, so the picture cannot
    // be written.
    std::ofstream(DataFolder() / "Screenshots") << "in the way";
    EXPECT_EQ(Capture({}), "");
}

}  // namespace
}  // namespace Larkspur::Presentation::UI
