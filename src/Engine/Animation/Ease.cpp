#include "Engine/Animation/Ease.h"

#include <cmath>
#include <numbers>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {
namespace {

float BounceTo(float t) {  // four parabolas, each a quarter as high as the one before
    constexpr float steepness = 7.5625f;
    for (const auto& [end, middle, low] : {Vector3(1, 0, 0), Vector3(2, 1.5f, 0.75f), Vector3(2.5f, 2.25f, 0.9375f)}) {
        const float away = t - middle / 2.75f;
        if (t < end / 2.75f) return steepness * away * away + low;
    }
    const float away = t - 2.625f / 2.75f;
    return steepness * away * away + 0.984375f;
}

/// How each family starts. The same backwards is how it ends, and half of each makes the whole.
float EaseIn(Ease family, float t, float overshoot) {
    switch (family) {
        case Ease::SineIn: return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
        case Ease::QuadraticIn: return t * t;
        case Ease::CubicIn: return t * t * t;
        case Ease::BackIn: return t * t * ((overshoot + 1) * t - overshoot);
        case Ease::ElasticIn: return t <= 0 || t >= 1 ? t : -std::exp2(10 * t - 10) * std::sin((t * 10 - 10.75f) * 2 * std::numbers::pi_v<float> / 3);
        case Ease::BounceIn: return 1 - BounceTo(1 - t);
        default: return t;
    }
}

}  // namespace

float Evaluate(Ease ease, float share, float overshoot) {
    const float t = Clamp01(share);
    if (ease == Ease::Linear) return t;
    const int number = static_cast<int>(ease) - 1;  // three to a family, in the order In, Out, InOut
    const auto family = static_cast<Ease>(number - number % 3 + 1);
    switch (number % 3) {
        case 0: return EaseIn(family, t, overshoot);
        case 1: return 1 - EaseIn(family, 1 - t, overshoot);
        default:
            if (family == Ease::BackIn) overshoot *= 1.525f;  // else it would hardly show on half the way
            return t < 0.5f ? EaseIn(family, 2 * t, overshoot) / 2 : 1 - EaseIn(family, 2 - 2 * t, overshoot) / 2;
    }
}

}  // namespace Larkspur::Engine
