/*
 * Renders one canvas through a short-lived camera into a texture and writes that to a PNG file.
 * The outer method wraps the inner one and turns its errors into a line in the log and an empty
 * path. The canvas is changed, drawn and restored without a suspension in between; packing and
 * writing are left to a worker.
 */
#include "Presentation/UI/Map/ScreenshotTaker.h"

#include <fstream>
#include <utility>

#include "Engine/Assets/Files.h"
#include "Engine/Basics/Log.h"
#include "Engine/Time/DateTime.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<std::string> ScreenshotTaker::CaptureScreenshotWithSpecificLayer(std::string screenshotName, CancellationToken cancellationToken) {
    try {
        co_return co_await CaptureScreenshotAsync(screenshotName, cancellationToken);
    } catch (const Cancelled&) {
        // A cancellation that comes after this component has ended is passed on; otherwise it
        // becomes an empty path.
        if (HasEnded()) throw;
        LogWarning("Screenshot operation '{0}' was cancelled.", screenshotName);
    } catch (const std::exception& error) {
        LogError("An error occurred during screenshot capture: {0}", error.what());
    }
    co_return "";
}

Task<std::string> ScreenshotTaker::CaptureScreenshotAsync(std::string screenshotName, CancellationToken cancellationToken) {
    cancellationToken.ThrowIfCancelled();
    const auto folder = DataFolder() / screenshotFolderName;
    const auto path = folder / Format("{0}_{1:yyyyMMdd_HHmmss}.png", screenshotName, DateTime::Now());
    // Photograph runs while the closure is built, so before the worker starts. The worker has
    // copies of all it needs and touches neither the scene nor this component.
    co_await RunOnWorker([folder, path, picture = Photograph()] {  // packing takes longer than a frame
        std::filesystem::create_directories(folder);
        std::ofstream file(path, std::ios::binary);
        file << EncodePng(picture);
        if (!file.flush()) throw std::runtime_error(path.string() + " cannot be written");
    });
    // A cancellation during the write leaves the finished file on the disk, but the caller gets no
    // path.
    cancellationToken.ThrowIfCancelled();
    co_return path.string();
}

/// In one go: the canvas is back before anybody draws it.
Picture ScreenshotTaker::Photograph() const {
    auto& camera = SceneObject::Create("TemporaryScreenshotCamera").AddComponent<Camera>();
    const int layer = LayerNumber("ScreenshotOnly");  // where no other camera looks, and nothing else is
    camera.size = canvas->GetCamera()->size;
    camera.layers.mask = 1u << layer;
    camera.background = backgroundColor;
    camera.target = std::make_shared<RenderTexture>(screenshotWidth, screenshotHeight);

    std::vector<SceneObject*> hidden;
    for (const auto& object : objectsToExclude) {
        // What is already off is not noted, or the loop below would switch it on.
        if (!object || !object->IsActiveSelf()) continue;
        object->SetActive(false);
        hidden.push_back(object.Get());
    }
    const int usualLayer = std::exchange(canvas->Object().layer, layer);
    canvas->SetCamera(&camera);
    canvas->Arrange();
    camera.Render();
    canvas->SetCamera(nullptr);
    canvas->Object().layer = usualLayer;
    for (auto* object : hidden) object->SetActive(true);
    canvas->Arrange();

    auto picture = camera.target->Read();
    camera.Object().DestroyNow();
    return picture;
}

}  // namespace Larkspur::Presentation::UI
