#pragma once
// How a mesh's surface looks: a picture that repeats once a unit, moved by an offset that may scroll, and a tint.
// Authored under assets/materials; shared by everything that names it, so a change shows everywhere.
#include "Engine/Assets/Sprite.h"

namespace Larkspur::Engine {

struct Material {
    Asset<Sprite> texture;
    Vector2 scale{1, 1};  // repeats a unit
    Vector2 offset;
    Colour tint;
    DESCRIBE(Material, texture, scale, offset, tint)
};

template <>
struct AssetKind<Material> {
    static constexpr const char* Name = "material";
    static bool Exists(const std::string& name);
    static std::unique_ptr<Material> Open(const std::string& name);
};

}  // namespace Larkspur::Engine
