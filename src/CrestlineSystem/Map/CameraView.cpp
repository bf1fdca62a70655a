#include "CrestlineSystem/Map/CameraView.h"

namespace Larkspur::CrestlineSystem {

std::optional<CameraView> FindCameraView() { return std::nullopt; }

}  // namespace Larkspur::CrestlineSystem
