/*
 * Shifts and turns the letters of a finished text layout so that they stand on a curve. It works
 * on the layout in place, so each layout must be bent only once.
 */
#include "Presentation/UI/Components/CurveText.h"

#include <cmath>

namespace Larkspur::Presentation::UI {

using namespace Engine;

void CurveText::OnLateUpdate() {
    auto* text = Object().GetComponent<Text>();
    if (!text) return;
    auto& layout = text->Layout();  // stays bent until the text or its place changes
    // A first corner that is still where the last bend left it means that this layout is already
    // bent.
    if (layout.letters.empty() || layout.letters.front().corners[0] == _lastCorner) return;
    const auto heightAt = [&](float share) { return 10 * curveScale * curve.Evaluate(share); };
    const float width = std::max(layout.bounds.width, 1.0f);
    for (auto& letter : layout.letters) {
        constexpr float step = 0.0001f;
        // The letter turns as a whole about the middle of its foot on the baseline.
        const Vector2 foot{(letter.corners[0].x + letter.corners[2].x) / 2, letter.baseline};
        const float share = (foot.x - layout.bounds.x) / width, height = heightAt(share);
        // The slope comes from two heights close together, with the step turned into pixels to
        // match them.
        const float angle = std::atan2(heightAt(share + step) - height, step * width);
        const float cosine = std::cos(angle), sine = std::sin(angle);
        for (auto& corner : letter.corners) {
            const auto from = corner - foot;
            corner = foot + Vector2{from.x * cosine - from.y * sine, from.x * sine + from.y * cosine + height};
        }
    }
    _lastCorner = layout.letters.front().corners[0];
}

}  // namespace Larkspur::Presentation::UI
