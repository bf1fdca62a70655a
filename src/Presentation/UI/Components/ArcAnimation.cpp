/*
 * Moves a thing along a quadratic Bézier curve, whose middle point lies above or below the end.
 */
#include "Presentation/UI/Components/ArcAnimation.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Animation FlyInArc(SceneObject& thing, Vector3 start, Vector3 end, Arc arc, std::function<void(float)> onStep) {
    // With the default arc, 600 pixels of way raise this point by 300; from 800 on it stays at
    // 400.
    const Vector3 peak{end.x, start.y + std::min((end - start).Length() * arc.height, arc.highest), start.z};
    return Animate(thing, {.seconds = arc.seconds, .ease = Ease::QuadraticIn, .clock = arc.clock}, [=, &thing](float share) {
        thing.SetLocalPosition(Lerp(Lerp(start, peak, share), Lerp(peak, end, share), share));
        if (onStep) onStep(share);
    });
}

}  // namespace Larkspur::Presentation::UI
