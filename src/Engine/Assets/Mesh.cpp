/*
 * Builds the quad and the cube out of separate faces. Each face brings four vertices of its own,
 * since a corner of the cube needs other uvs on each side. The cube's 24 vertices and 36 indices
 * share one list of triangles, and so one material.
 */
#include "Engine/Assets/Mesh.h"

namespace Larkspur::Engine {
namespace {

/// A face from its lower left corner; clockwise as seen by whoever looks at it.
void AddFace(Mesh& mesh, Vector3 corner, Vector3 right, Vector3 up) {
    // Taken before the vertices go in: a second face starts at 4 and is drawn as 4, 5, 6 and 4, 6,
    // 7.
    const int first = static_cast<int>(mesh.vertices.size());
    mesh.vertices.insert(mesh.vertices.end(), {corner, corner + up, corner + up + right, corner + right});
    mesh.uvs.insert(mesh.uvs.end(), {{0, 0}, {0, 1}, {1, 1}, {1, 0}});
    if (mesh.triangles.empty()) mesh.triangles.emplace_back();
    for (const int index : {0, 1, 2, 0, 2, 3}) mesh.triangles[0].push_back(first + index);
}

}  // namespace

std::unique_ptr<Mesh> AssetKind<Mesh>::Open(const std::string& name) {
    if (!Exists(name)) throw std::invalid_argument("there is no mesh \"" + name + "\"");
    auto mesh = std::make_unique<Mesh>();
    constexpr Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};
    if (name == "quad") {
        AddFace(*mesh, {-0.5f, -0.5f, 0}, x, y);
    } else {
        constexpr Vector3 low{-0.5f, -0.5f, -0.5f}, high{0.5f, 0.5f, 0.5f};
        AddFace(*mesh, low, x, y);            // front
        // Seen from behind, the lower left corner is at positive x, and right is -x.
        AddFace(*mesh, high - y, -x, y);      // back
        AddFace(*mesh, low + z, -z, y);       // left
        AddFace(*mesh, low + x, z, y);        // right
        AddFace(*mesh, low + y, x, z);        // top
        AddFace(*mesh, low + z, x, -z);       // bottom
    }
    return mesh;
}

}  // namespace Larkspur::Engine
