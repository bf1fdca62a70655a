/*
 * Paints a plain ground and then the seams over it, either as level lines or as upright boards
 * that may spread towards the lower edge.
 */
#include "Presentation/UI/Components/Boards.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

void Boards::Draw(Painter& painter) {
    const auto area = Box().Area();
    const auto& plane = Object().WorldMatrix();
    painter.Draw({.colour = colour}, CornersOf(plane, area));
    if (isLevel) {
        for (float y = area.y; y < area.y + area.height; y += pitch) painter.Draw({.colour = seamColour}, CornersOf(plane, {area.x, y, area.width, seam}));
        return;
    }
    const float middle = area.Centre().x, top = area.y + area.height;
    // An area 200 high with a vanishing height of 100 gives 3: the lower edge lies three times as
    // far from the meeting point as the upper one.
    const float spread = vanishingHeight > 0 ? 1 + area.height / vanishingHeight : 1;  // as much wider is a board at the lower edge
    const auto draw = [&](Colour paint, float from, float width) {
        const auto corner = [&](float x, float y, float factor) { return plane.Point({middle + x * factor, y}); };
        const float half = area.width / 2, to = std::min(from + width, half);
        from = std::max(from, -half);
        if (from >= to) return;
        painter.Draw({.colour = paint}, Corners{corner(from, area.y, spread), corner(from, top, 1), corner(to, top, 1), corner(to, area.y, spread)});
    };
    // One board more than fits on each side covers a broken one at the rim; `draw` cuts off what
    // goes past it.
    const int reach = static_cast<int>(area.width / 2 / pitch) + 1;
    for (int board = -reach; board < reach; ++board) {
        const float from = static_cast<float>(board) * pitch;
        // Odd boards left of the middle give -1 here, so the test is against 0.
        if (board % 2 != 0 && everySecond.a > 0) draw(everySecond, from, pitch);
        draw(seamColour, from, seam);
    }
}

}  // namespace Larkspur::Presentation::UI
