#pragma once
// An authored curve through keys. Between two keys it follows a cubic with their slopes; before the first and after the last
// key it keeps their value. Authored as a list of [time, value] (straight lines) or [time, value, slope in, slope out].
#include <vector>

namespace Larkspur::Engine {

class Curve {
public:
    struct Key {
        float time = 0, value = 0, slopeIn = 0, slopeOut = 0;
        friend bool operator==(const Key&, const Key&) = default;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys) : _keys(std::move(keys)) {}
    static Curve Line(float fromTime, float fromValue, float toTime, float toValue);
    /// Flat at both ends.
    static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);
    /// Straight lines through the points.
    static Curve Through(std::vector<std::pair<float, float>> points);

    /// 0 for a curve without keys.
    float Evaluate(float time) const;
    const std::vector<Key>& Keys() const { return _keys; }
    friend bool operator==(const Curve&, const Curve&) = default;

private:
    std::vector<Key> _keys;
};

}  // namespace Larkspur::Engine
