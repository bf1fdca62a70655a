#pragma once
// How a mesh's surface looks: a picture that repeats once a unit, moved by an offset that may scroll, and a tint.
// Authored under assets/materials; shared by everything that names it, so a change shows everywhere.
// A sprite's own name is a material too: it shows the picture at its drawn size, with its upper left corner at the uv (0, 0).
#include "Engine/Assets/Sprite.h"

namespace Larkspur::Engine {

struct Material {
    Asset<Sprite> texture;
    Vector2 scale{1, 1};  // repeats a unit
    Vector2 offset;       // a point of the picture is uv * scale + offset; tiles repeat sideways, their lowest row goes on below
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
