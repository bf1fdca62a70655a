#pragma once
// A sheet of the interface. It lies in front of the interface's camera and is 1920 x 1080 large; where the window has another shape,
// the sheet grows on two sides, so that nothing is ever cut.
//
// The sorting order says which canvas lies on top, and that one gets the tap. A canvas inside another one is a part of it, unless it
// overrides the sorting: so one control can be lifted above everything else.
#include "Engine/Graphics/Camera.h"
#include "Engine/Interface/Graphic.h"

namespace Larkspur::Engine {

class Canvas : public Drawable {
public:
    static constexpr Vector2 ReferenceSize{1920, 1080};

    Canvas();
    float planeDistance = 100;       // from its camera
    bool overridesSorting = false;
    bool takesTaps = true;
    DESCRIBE_DERIVED(Canvas, Drawable, planeDistance, overridesSorting, takesTaps)

    /// The one that draws it; at first that of the object tagged "UICamera". Without a camera it is neither seen nor touched.
    Camera* GetCamera() const;
    void SetCamera(Camera* camera) { _camera = camera; }

    /// Those that stand for themselves, the lowest first.
    static std::vector<Canvas*> InOrder();
    bool StandsAlone() const { return overridesSorting || !FindOuter(); }

    /// Takes its place before the camera, and lays out everything on it.
    void Arrange();
    void Draw(Painter& painter) override;
    /// Whatever takes taps at a point of the window (0 to 1 from the lower left), the topmost first.
    std::vector<SceneObject*> HitsAt(Vector2 point) const;
    /// The same point on the canvas, in the world.
    Vector3 ToWorld(Vector2 point) const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    DrawingOrder& FindOrder() const override { return DrawingOrder::World(); }

private:
    Canvas* FindOuter() const;
    bool IsDrawn() const;

    mutable Ref<Camera> _camera;
};

}  // namespace Larkspur::Engine
