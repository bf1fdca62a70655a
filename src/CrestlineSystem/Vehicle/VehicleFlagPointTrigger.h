#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::CrestlineSystem {

/// Pops up the distance flags that the van passes over.
class VehicleFlagPointTrigger : public Engine::Component {
public:
    DESCRIBE(VehicleFlagPointTrigger)
    void OnFixedUpdate() override;
};

}  // namespace Larkspur::CrestlineSystem
