#pragma once
// Triangles in space. Each list of triangles is drawn with a material of its own.
#include <vector>

#include "Engine/Assets/Asset.h"

namespace Larkspur::Engine {

struct Mesh {
    std::vector<Vector3> vertices;
    std::vector<Vector2> uvs;  // as many as vertices
    std::vector<std::vector<int>> triangles;
    DESCRIBE(Mesh, vertices, uvs, triangles)

    /// Grows by one whenever somebody has changed the lists, so that the copy on the graphics card is renewed.
    unsigned version = 0;
};

/// "quad" and "cube", both of size 1 around the origin; the quad faces the camera.
template <>
struct AssetKind<Mesh> {
    static constexpr const char* Name = "mesh";
    static bool Exists(const std::string& name) { return name == "quad" || name == "cube"; }
    static std::unique_ptr<Mesh> Open(const std::string& name);
};

}  // namespace Larkspur::Engine
