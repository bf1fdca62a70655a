#pragma once
// Looks at a part of the scene and draws it, every frame while it runs, or on demand with Render.
//
// It stands in front of the scene and looks along +z, without perspective. An oblique camera looks down a little: what lies deeper is
// drawn higher, so that the tops of things show, while wheels stay round. z = 0 stays where it is.
#include <optional>

#include "Engine/Graphics/RenderTexture.h"
#include "Engine/Scenes/Component.h"
#include "Engine/Scenes/Layers.h"

namespace Larkspur::Engine {

class Camera : public Component {
public:
    float size = 5;               // half of the height that it sees, in units
    float obliqueness = 0;        // how much higher a point is drawn that lies one unit deeper
    float nearest = 0.1f, farthest = 1000;  // units before the camera
    LayerSet layers;              // which objects it sees
    int order = 0;                // cameras with a higher one draw later
    std::optional<Colour> background = Colour{0, 0, 0, 1};  // none: draws over what is there. Overlays never clear
    bool isMain = false;          // the one that the scene's things turn to
    DESCRIBE(Camera, size, obliqueness, nearest, farthest, layers, order, background, isMain)

    /// The running main camera that was enabled last; none without one.
    static Camera* Main();
    /// All running cameras as they draw; those that draw into a texture first.
    static std::vector<Camera*> InOrder();

    /// Draws into this instead of the window.
    std::shared_ptr<RenderTexture> target;
    /// Draws right now.
    void Render();

    // ---- stacks: a base camera draws, then its overlays over the same picture, in this order
    bool isOverlay = false;  // draws only as part of a stack
    std::vector<Ref<Camera>> overlays;

    // ---- places
    /// Width by height of its picture.
    float Aspect() const;
    /// The point that is seen at a place of the picture (0 to 1 from the lower left), so many units before the camera.
    Vector3 ViewportToWorldPoint(Vector3 place) const;
    Vector2 WorldToViewportPoint(Vector3 point) const;
    /// Maps the world into the picture: -1 to 1 from left to right, bottom to top, near to far.
    Matrix View() const;

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace Larkspur::Engine
