/*
 * Steps a 64-bit state and shapes its output into whole numbers, fractions and points. The global
 * generator and the one for identities are separate, each seeded from the system at first use.
 */
#include "Engine/Math/Random.h"

#include <random>

namespace Larkspur::Engine {

namespace {

std::uint64_t SeedOfTheSystem() { return static_cast<std::uint64_t>(std::random_device()()) << 32 | std::random_device()(); }

}  // namespace

Random::Random() : _state(Randomness().Next()) {}

// SplitMix64: one addition and three mixing steps a number.
std::uint64_t Random::Next() {
    std::uint64_t mixed = _state += 0x9E3779B97F4A7C15;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
    return mixed ^ mixed >> 31;
}

int Random::Integer(int from, int to) {
    if (to <= from) return from;
    const auto range = static_cast<std::uint64_t>(static_cast<std::int64_t>(to) - from);
    // The upper 32 bits are scaled to the range: 0x80000000 with a range of 16 gives 8. Even the
    // widest range of int fits the 64-bit product.
    return static_cast<int>(from + static_cast<std::int64_t>((Next() >> 32) * range >> 32));
}

double Random::Double() { return static_cast<double>(Next() >> 11) * 0x1p-53; }

Vector2 Random::InUnitCircle() {
    // The root spreads points evenly over the area: a draw of 0.25 lies at radius 0.5, which
    // encloses a quarter of it.
    return Vector2{std::sqrt(static_cast<float>(Double())), 0}.Rotated(Number(0, 360));
}

Random& Randomness() {
    static Random random(SeedOfTheSystem());
    return random;
}

std::string NewGuid() {
    static Random random(SeedOfTheSystem());
    std::string text = "xxxxxxxx-xxxx-4xxx-Nxxx-xxxxxxxxxxxx";
    for (char& digit : text) {
        if (digit == 'x') digit = "0123456789abcdef"[random.Integer(16)];
        if (digit == 'N') digit = "89ab"[random.Integer(4)];
    }
    return text;
}

}  // namespace Larkspur::Engine
