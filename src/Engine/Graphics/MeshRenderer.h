#pragma once
// Shows a mesh. What is solid hides everything behind it that is drawn later; the rest lies among the sprites, such as water over
// the wheels.
#include "Engine/Assets/Material.h"
#include "Engine/Assets/Mesh.h"
#include "Engine/Graphics/Drawable.h"

namespace Larkspur::Engine {

class MeshRenderer : public Drawable {
public:
    Asset<Mesh> mesh;
    std::vector<Asset<Material>> materials;  // one for each list of triangles; those without one are not drawn
    bool isSolid = true;                     // then sorting layer and order do not count
    DESCRIBE_DERIVED(MeshRenderer, Drawable, mesh, materials, isSolid)

    void Draw(Painter& painter) override;
    Layering GetLayering() const override { return isSolid ? Layering::Solid : Layering::Plain; }

private:
    /// The vertices that a list of triangles uses, and how far they reach.
    struct Part {
        int first = 0;
        std::vector<int> triangles;  // counted from the first
        std::size_t count = 0;
        Vector3 low, high;
    };
    void Measure();

    const Mesh* _measured = nullptr;
    unsigned _version = 0;
    std::vector<Part> _parts;
    std::vector<MeshPoint> _points;
};

}  // namespace Larkspur::Engine
