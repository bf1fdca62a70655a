#pragma once
#include "Engine/Basics/Describe.h"
#include "Engine/Scenes/SceneObject.h"

namespace Larkspur::CrestlineSystem {

/// Ground that only catches what falls into a hole. Nobody sees it: no shadow lies on it, and nothing stands there.
class HoleFloor : public Engine::Component {
public:
    DESCRIBE(HoleFloor)

    /// Far below the picture, or back where it was: a lost van would stand in the air on it.
    void Sink(bool isSunk);
    bool IsSunk() const { return !_line.empty(); }

private:
    std::vector<Engine::Vector2> _line;  // that it had before
};

}  // namespace Larkspur::CrestlineSystem
