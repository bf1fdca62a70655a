#pragma once
// How a collider's surface grips and bounces. Authored under assets/physics-materials and shared by the colliders that name it;
// a change shows once the material is given to the collider again.
#include "Engine/Assets/Asset.h"

namespace Larkspur::Engine {

struct PhysicsMaterial {
    float friction = 0.4f;
    float bounciness = 0;
    DESCRIBE(PhysicsMaterial, friction, bounciness)
};

template <>
struct AssetKind<PhysicsMaterial> {
    static constexpr const char* Name = "physics material";
    static bool Exists(const std::string& name);
    static std::unique_ptr<PhysicsMaterial> Open(const std::string& name);
};

}  // namespace Larkspur::Engine
