/*
 * Keeps a list of the running cameras and does the arithmetic between the world and the picture.
 * Enabling and disabling maintain the list, from which the drawing order and the main camera are
 * worked out anew at each call. View is the one place that defines the mapping; both point
 * conversions go through it, so they agree with each other.
 */
#include "Engine/Graphics/Camera.h"

#include "Engine/Graphics/Renderer.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::Engine {
namespace {

std::vector<Camera*> runningCameras;

}  // namespace

void Camera::OnEnabled() { runningCameras.push_back(this); }
void Camera::OnDisabled() { std::erase(runningCameras, this); }

std::vector<Camera*> Camera::InOrder() {
    std::vector<Camera*> cameras;
    // False sorts before true, so a camera with a target and order 5 still comes before a window
    // camera with order 0. upper_bound inserts behind equals, which leaves them as they were
    // enabled.
    const auto place = [](const Camera* camera) { return std::pair(camera->target == nullptr, camera->order); };
    for (auto* camera : runningCameras) cameras.insert(std::ranges::upper_bound(cameras, place(camera), {}, place), camera);
    return cameras;
}

Camera* Camera::Main() {
    const auto found = std::find_if(runningCameras.rbegin(), runningCameras.rend(), [](const Camera* camera) { return camera->isMain; });
    return found == runningCameras.rend() ? nullptr : *found;
}

void Camera::Render() {
    if (auto* renderer = MainLoop::Current().Find<Renderer>()) renderer->Draw(*this, target.get());
}

float Camera::Aspect() const {
    const auto screen = Window::ScreenSize();
    return target ? static_cast<float>(target->Width()) / static_cast<float>(target->Height()) : screen.x / screen.y;
}

Matrix Camera::View() const {
    const float halfWidth = size * Aspect(), depth = farthest - nearest;
    // With size 5 and an aspect of 2, x = 10 lands on 1. In depth, nearest lands on -1 and
    // farthest on 1, so the two must differ.
    const Matrix projection{{1 / halfWidth, 0, 0}, {0, 1 / size, 0}, {0, 0, 2 / depth}, {0, 0, -1 - 2 * nearest / depth}};
    // Applied to the world point first, before the camera's own place counts: y grows by
    // obliqueness times z. At 0.5, a point at z = 2 rises by 1.
    const Matrix shear{{1, 0, 0}, {0, 1, 0}, {0, obliqueness, 1}, {}};
    const auto& object = Object();
    return projection * Matrix::FromParts(object.Position(), object.Rotation(), {1, 1, 1}).Inverse() * shear;
}

Vector3 Camera::ViewportToWorldPoint(Vector3 place) const {
    // Undoes the depth scaling of View, so that its inverse can take the point back, shear
    // included.
    const float depth = 2 * (place.z - nearest) / (farthest - nearest) - 1;
    return View().Inverse().Point({2 * place.x - 1, 2 * place.y - 1, depth});
}

Vector2 Camera::WorldToViewportPoint(Vector3 point) const {
    const auto seen = View().Point(point);
    return {(seen.x + 1) / 2, (seen.y + 1) / 2};
}

}  // namespace Larkspur::Engine
