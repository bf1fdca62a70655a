#pragma once
// Eases give movement its weight. "In" is how it starts, "Out" how it ends: a thing that falls is QuadraticIn, one that comes to rest
// QuadraticOut; Back draws back or shoots over the mark, Elastic trembles, Bounce bounces.
#include "Engine/Basics/Enum.h"

namespace Larkspur::Engine {

DEFINE_ENUM(Ease, Linear, SineIn, SineOut, SineInOut, QuadraticIn, QuadraticOut, QuadraticInOut, CubicIn, CubicOut, CubicInOut,
            BackIn, BackOut, BackInOut, ElasticIn, ElasticOut, ElasticInOut, BounceIn, BounceOut, BounceInOut)

constexpr float UsualOvershoot = 1.70158f;  // Back goes a tenth of the way too far

/// The share of the way that is done after a share of the time: 0 at 0 and 1 at 1.
float Evaluate(Ease ease, float share, float overshoot = UsualOvershoot);

}  // namespace Larkspur::Engine
