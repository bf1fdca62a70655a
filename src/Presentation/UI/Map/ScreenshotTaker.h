#pragma once
#include "Engine/Tasks/FrameWait.h"
#include "Engine/Interface/Canvas.h"

namespace Larkspur::Presentation::UI {

/// Makes a file of what one canvas shows, whatever the window's shape. The player sees nothing of it.
class ScreenshotTaker : public Engine::Component {
public:
    Engine::Ref<Engine::Canvas> canvas;
    std::vector<Engine::Ref<Engine::SceneObject>> objectsToExclude;  // buttons, above all
    std::string screenshotFolderName = "Screenshots";                // in the folder of the player's files
    int screenshotWidth = 1920, screenshotHeight = 1080;
    Engine::Colour backgroundColor{0, 0, 0, 1};
    DESCRIBE(ScreenshotTaker, canvas, objectsToExclude, screenshotFolderName, screenshotWidth, screenshotHeight, backgroundColor)

    /// The path of the picture; empty, with a line in the log, when it was cancelled or has failed.
    Engine::Task<std::string> CaptureScreenshotWithSpecificLayer(std::string screenshotName, Engine::CancellationToken cancellationToken);
    /// The same, but passes errors on.
    Engine::Task<std::string> CaptureScreenshotAsync(std::string screenshotName, Engine::CancellationToken cancellationToken);

private:
    Engine::Picture Photograph() const;
};

}  // namespace Larkspur::Presentation::UI
