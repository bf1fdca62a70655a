/*
 * Lays out, draws and hit-tests trees of interface objects. An enabled canvas enters itself in
 * runningCanvases and in the Rectangle of its object, where the tree walks and FindOuter come upon
 * it. Arrange fits an outermost canvas to its camera and lays out what is on it. DrawTree and
 * CollectHits then both go from parent to child and stop at the same hidden boxes and lifted
 * canvases, so what is drawn last is found last, and HitsAt turns the list round.
 */
#include "Engine/Interface/Canvas.h"

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

// Does not own them: OnEnabled adds and OnDisabled removes. The order is that of enabling, which
// InOrder keeps among equals.
std::vector<Canvas*> runningCanvases;

void DrawTree(SceneObject& object, const Canvas& canvas, Painter& painter) {
    if (!object.IsActive()) return;
    const auto* box = object.GetComponent<Rectangle>();
    // Kept so that a group's alpha reaches its own tree but not its siblings. A group of 0.5
    // inside another of 0.5 draws at 0.25.
    const float opacity = painter.opacity;
    if (box) {
        // A lifted canvas ends the walk of the one around it, but not its own walk, where it is
        // the canvas passed in. Without this it would be drawn twice.
        if (!box->isDrawn || (box->canvas && box->canvas != &canvas && box->canvas->overridesSorting)) return;
        if (box->group) painter.opacity *= box->group->alpha;
        if (painter.opacity <= 0) {
            painter.opacity = opacity;
            return;
        }
        for (auto* graphic : box->graphics) graphic->Draw(painter);
        for (const auto& entry : const_cast<Rectangle*>(box)->Drawables().Get()) entry.drawable->Draw(painter);
        // Pushed only after the object's own graphics, so it cuts the children alone. The pop
        // below must keep the same condition.
        if (box->clipping) painter.PushClip({object.WorldMatrix(), box->clipping->Window(), box->clipping->radius});
    }
    for (const auto& child : object.Children()) DrawTree(*child, canvas, painter);
    if (box && box->clipping) painter.PopClip();
    painter.opacity = opacity;
}

void CollectHits(SceneObject& object, const Canvas& canvas, Vector3 point, std::vector<SceneObject*>& hits) {
    if (!object.IsActive()) return;
    if (const auto* box = object.GetComponent<Rectangle>()) {
        if (!box->isDrawn || (box->canvas && box->canvas != &canvas && box->canvas->overridesSorting)) return;
        // Drops the whole tree below the group as well. Its alpha plays no part here: a group
        // faded to 0 still takes taps until blocksTaps is off.
        if (box->group && !box->group->blocksTaps) return;
        const auto isHit = [&](const Graphic* graphic) { return graphic->takesTaps && box->Contains(point, graphic->reach); };
        if (std::ranges::any_of(box->graphics, isHit)) hits.push_back(&object);
        // Comes after the object's own test, since clipping limits only the children.
        if (box->clipping && !box->clipping->Window().Contains(object.ToLocal(point).XY())) return;
    }
    for (const auto& child : object.Children()) CollectHits(*child, canvas, point, hits);
}

}  // namespace

Canvas::Canvas() {
    static const int layer = SortingLayerNumber("UI");
    sortingLayer.number = layer;
}

void Canvas::OnCreated() {
    if (Object().layer == 0) Object().layer = LayerNumber("UI");
}

void Canvas::OnEnabled() {
    Drawable::OnEnabled();
    Rectangle::Of(Object()).canvas = this;
    runningCanvases.push_back(this);
    if (StandsAlone()) Arrange();
}

void Canvas::OnDisabled() {
    std::erase(runningCanvases, this);
    Rectangle::Of(Object()).canvas = nullptr;
    Drawable::OnDisabled();
}

Canvas* Canvas::FindOuter() const {
    for (const auto* object = Object().Parent(); object; object = object->Parent()) {
        const auto* box = object->GetComponent<Rectangle>();
        if (box && box->canvas) return box->canvas;
    }
    return nullptr;
}

bool Canvas::IsDrawn() const {
    for (const auto* object = &Object(); object; object = object->Parent()) {
        const auto* box = object->GetComponent<Rectangle>();
        if (box && !box->isDrawn) return false;
    }
    return true;
}

std::vector<Canvas*> Canvas::InOrder() {
    std::vector<Canvas*> canvases;
    const auto place = [](const Canvas* canvas) { return std::pair(canvas->sortingLayer.number, canvas->sortingOrder); };
    for (auto* canvas : runningCanvases) {
        // upper_bound puts a canvas behind those of equal place, so of two equals the one enabled
        // later lies on top. The layer counts before the order within it.
        if (canvas->StandsAlone()) canvases.insert(std::ranges::upper_bound(canvases, place(canvas), {}, place), canvas);
    }
    return canvases;
}

Camera* Canvas::GetCamera() const {
    // A canvas inside another uses the outer one's camera, even if it was given one itself.
    if (const auto* outer = FindOuter()) return outer->GetCamera();
    // Searches by tag only while there is no camera, and tries again at the next call if none was
    // found.
    if (!_camera) {
        const auto* object = MainLoop::Current().scenes.FindByTag("UICamera");
        _camera = object ? object->GetComponent<Camera>() : nullptr;
    }
    return _camera.Get();
}

void Canvas::Arrange() {
    if (const auto* camera = GetCamera(); camera && !FindOuter()) {
        const float aspect = camera->Aspect(), usual = ReferenceSize.x / ReferenceSize.y;
        // The usual shape is 16:9. A window of 2:1 keeps the height of 1080 and becomes 2160 wide;
        // one of 4:3 keeps the width of 1920 and becomes 1440 high.
        const float height = aspect >= usual ? ReferenceSize.y : ReferenceSize.x / aspect;
        // The camera's size is half the height it sees, so this is how much of the world one unit
        // of the canvas takes: with a size of 5 and a height of 1080 about 0.0093.
        const float pixel = 2 * camera->size / height;
        auto& object = Object();
        const auto& eye = camera->Object();
        object.SetLocalScale({pixel, pixel, pixel});
        const auto place = eye.Position() + eye.Rotation() * Vector3{0, 0, planeDistance};
        if (object.Position() != place || object.Rotation() != eye.Rotation()) object.SetPose(place, eye.Rotation());
        Rectangle::Of(object).SetSize({height * aspect, height});
    }
    // Must follow SetSize, since the children are laid out in that size. A canvas inside another,
    // or one without a camera, gets only this step.
    ArrangeTree(Object());
}

void Canvas::Draw(Painter& painter) {
    if (!StandsAlone() || !IsDrawn()) return;
    for (const auto* object = Object().Parent(); object; object = object->Parent()) {  // a lifted part fades with what it belongs to
        const auto* box = object->GetComponent<Rectangle>();
        if (box && box->group) painter.opacity *= box->group->alpha;
    }
    DrawTree(Object(), *this, painter);
    // DrawTree puts back only the opacity it was given, which already holds the parents' alphas.
    // The next canvas must start from 1 again.
    painter.opacity = 1;
}

Vector3 Canvas::ToWorld(Vector2 point) const {
    const auto* camera = GetCamera();
    return camera ? camera->ViewportToWorldPoint({point.x, point.y, planeDistance}) : Vector3();
}

std::vector<SceneObject*> Canvas::HitsAt(Vector2 point) const {
    std::vector<SceneObject*> hits;
    if (takesTaps && GetCamera() && IsDrawn()) CollectHits(Object(), *this, ToWorld(point), hits);
    std::ranges::reverse(hits);
    return hits;
}

}  // namespace Larkspur::Engine
