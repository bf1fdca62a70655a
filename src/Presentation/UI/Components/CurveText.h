#pragma once
#include "Engine/Interface/Text.h"
#include "Engine/Math/Curve.h"

namespace Larkspur::Presentation::UI {

/// Bends the text of its object along a curve from its left end (0) to its right one (1).
class CurveText : public Engine::Component {
public:
    Engine::Curve curve;
    float curveScale = 1;  // ten pixels for each unit of the curve
    DESCRIBE(CurveText, curve, curveScale)

    void OnLateUpdate() override;

private:
    Engine::Vector2 _lastCorner;  // of the first letter, since it was bent
};

}  // namespace Larkspur::Presentation::UI
