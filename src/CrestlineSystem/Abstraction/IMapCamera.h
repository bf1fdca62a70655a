#pragma once
#include "Engine/Math/Vectors.h"

namespace Larkspur::CrestlineSystem {

/// The run's camera as the backgrounds see it.
class IMapCamera {
public:
    virtual ~IMapCamera() = default;
    /// How far it lags behind where it wants to be.
    virtual Engine::Vector2 CameraDisplacement() const = 0;
};

}  // namespace Larkspur::CrestlineSystem
