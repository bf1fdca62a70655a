#pragma once
// Random numbers. Randomness() is the game's global generator; a draw that must not depend on others makes its own.
#include <cstdint>
#include <string>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {

class Random {
public:
    /// Seeded by the global one.
    Random();
    explicit Random(std::uint64_t seed) : _state(seed) {}

    /// A whole number from `from` up to but not including `to`; `from` when there is none.
    int Integer(int from, int to);
    int Integer(int to) { return Integer(0, to); }
    /// Both ends included.
    float Number(float from, float to) { return from + (to - from) * static_cast<float>(Double()); }
    /// From 0 up to but not including 1.
    double Double();
    Vector2 InUnitCircle();

private:
    std::uint64_t Next();
    std::uint64_t _state;
};

Random& Randomness();

/// A new identity, as 36 characters: "0f8fad5b-d9cb-469f-a165-70867728950e". Takes nothing from Randomness().
std::string NewGuid();

}  // namespace Larkspur::Engine
