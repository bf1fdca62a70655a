#pragma once
// The part of the course that the run's camera shows. All depths show the same part: the camera looks straight ahead.
#include <optional>

namespace Larkspur::CrestlineSystem {

struct CameraView {
    float left = 0, right = 0;
    float Width() const { return right - left; }
    float Centre() const { return (left + right) / 2; }
};

/// None while there is no camera.
std::optional<CameraView> FindCameraView();

}  // namespace Larkspur::CrestlineSystem
