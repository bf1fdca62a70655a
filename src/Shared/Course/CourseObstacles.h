#pragma once
// Obstacles as course files have them: a type, a place and the fields that differ from the usual ones.
//
//   { "type": "CrashMarker", "at": 62 }                                on the road, so far from the start
//   { "type": "Bridge", "at": [100, 111], "segmentsToMake": 12 }       from there to there; its measures follow from that
//   { "type": "FailZone", "position": [105, -6], "width": 9, "height": 2 }
//
// "above" lifts what is placed on the road.
#include <memory>

#include "Engine/Data/Reading.h"
#include "Shared/Course/ObstacleData.h"
#include "Shared/Course/RoadLine.h"

namespace Larkspur::Shared {

/// A part of the road, from one x to another; a single place when both are the same.
struct RoadSpan {
    float from = 0, to = 0;
    float Length() const { return to - from; }
    bool Contains(float x) const { return x >= from && x <= to; }
    void Move(float by) {
        from += by;
        to += by;
    }
};
void ReadValue(Engine::DataReader& reader, const Engine::Value& value, RoadSpan& out);

struct PlacedObstacle {
    std::shared_ptr<ObstacleData> data;
    std::optional<RoadSpan> span;  // none when the file gives its position
};

/// `road` is the road before gaps were cut into it; places count from `origin`.
PlacedObstacle ReadObstacle(Engine::DataReader& reader, const Engine::Value& value, const RoadLine& road, Engine::Vector2 origin);

}  // namespace Larkspur::Shared
