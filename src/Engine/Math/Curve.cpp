/*
 * Builds curves from keys and reads them with one cubic formula, for which the factories choose
 * slopes. Keys must come in ascending time, since the search relies on it and nothing here sorts
 * them.
 */
#include "Engine/Math/Curve.h"

#include <algorithm>

namespace Larkspur::Engine {

Curve Curve::Line(float fromTime, float fromValue, float toTime, float toValue) {
    return Through({{fromTime, fromValue}, {toTime, toValue}});
}

Curve Curve::EaseInOut(float fromTime, float fromValue, float toTime, float toValue) {
    return Curve({{fromTime, fromValue, 0, 0}, {toTime, toValue, 0, 0}});
}

Curve Curve::Through(std::vector<std::pair<float, float>> points) {
    std::vector<Key> keys;
    for (const auto& [time, value] : points) {
        Key key{time, value, 0, 0};
        // Points that share a time keep slope 0, as there is no length to divide by; they make a
        // jump.
        if (!keys.empty() && time > keys.back().time) {
            key.slopeIn = keys.back().slopeOut = (value - keys.back().value) / (time - keys.back().time);
        }
        keys.push_back(key);
    }
    return Curve(std::move(keys));
}

float Curve::Evaluate(float time) const {
    if (_keys.empty()) return 0;
    // The first key later than `time`, so at a shared time the last key counts and `length` is
    // above 0.
    const auto next = std::ranges::upper_bound(_keys, time, {}, &Key::time);
    if (next == _keys.begin()) return next->value;
    const auto& from = *(next - 1);
    if (next == _keys.end()) return from.value;
    const float length = next->time - from.time, t = (time - from.time) / length;
    const float t2 = t * t, t3 = t2 * t;
    return from.value * (2 * t3 - 3 * t2 + 1) + next->value * (3 * t2 - 2 * t3) +
           length * (from.slopeOut * (t3 - 2 * t2 + t) + next->slopeIn * (t3 - t2));
}

}  // namespace Larkspur::Engine
