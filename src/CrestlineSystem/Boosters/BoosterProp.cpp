/*
 * Scales an object in and out, stopping the animation in hand first, so that a late shrink cannot
 * switch off a prop just shown.
 */
#include "CrestlineSystem/Boosters/BoosterProp.h"

namespace Larkspur::CrestlineSystem {

using namespace Engine;

void BoosterProp::Show(float seconds) {
    _animation.Stop();
    object->SetLocalScale({0.2f, 0.2f, 1});
    object->SetActive(true);
    _animation = ScaleTo(*object, {1, 1, 1}, {.seconds = seconds, .ease = Ease::BackOut});
}

void BoosterProp::PutAway(float seconds) {
    _animation.Stop();
    _animation = Animate(*object, {.seconds = seconds, .ease = Ease::QuadraticIn}, [this](float share) {
        object->SetLocalScale({1 - share, 1 - share, 1});
        // Only at the very end, so that the shrinking is seen.
        if (share == 1) object->SetActive(false);
    });
}

void BoosterProp::Hide() {
    _animation.Stop();
    object->SetActive(false);
}

}  // namespace Larkspur::CrestlineSystem
