#pragma once
// Where the picture has to be so that one sees the road to be met within the next second, below a van that flies or is about to. Beside the
// run's camera, which asks it.
#include "Engine/Basics/Describe.h"
#include "Engine/Math/Vectors.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::CrestlineSystem {

class RoadSight : public Engine::Component {
public:
    float secondsAhead = 1.3f;
    float mostSize = 11;  // half the height of the picture that it may ask for
    DESCRIBE(RoadSight, secondsAhead, mostSize)

    /// He has fallen into a hole, and nothing but its sunken floor is below him.
    static bool IsLost(Engine::Vector2 van);
    /// Once a frame. `middle` is the centre of the picture and `size` half its height without this; `top` is what must stay in it.
    void Look(Engine::Vector2 van, float speed, float middle, float size, float top);
    /// Forgets the road that it saw: the van is elsewhere.
    void Restart() { _drop = _size = 0; }
    /// How far the picture has to sink, and how large it has to be at the least.
    float Drop() const { return _drop; }
    float Size() const { return _size; }

private:
    float _drop = 0, _size = 0;
};

}  // namespace Larkspur::CrestlineSystem
