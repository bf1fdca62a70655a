/*
 * Lowers a hole's collider and puts it back; the kept line doubles as the mark of being sunk.
 */
#include "CrestlineSystem/Map/HoleFloor.h"

#include <utility>

#include "Engine/Physics/Colliders.h"

namespace Larkspur::CrestlineSystem {

void HoleFloor::Sink(bool isSunk) {
    if (isSunk == IsSunk()) return;
    constexpr Engine::Vector2 depth{0, 20};
    auto& edge = *Object().GetComponent<Engine::EdgeCollider>();
    if (isSunk) {
        _line = edge.Points();
        // The ends stay put: a floor from (0, 5) to (10, 5) runs down to -15, across and up again.
        edge.SetPoints({_line.front(), _line.front() - depth, _line.back() - depth, _line.back()});
    } else {
        edge.SetPoints(std::exchange(_line, {}));
    }
}

}  // namespace Larkspur::CrestlineSystem
