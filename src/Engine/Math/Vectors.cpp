/*
 * Does the longer arithmetic of vectors, colours, turns and matrices. Input without length is not
 * divided by: a vector comes back as it is, a quaternion becomes the default one. Colours pass
 * through text in steps of 1/255.
 */
#include "Engine/Math/Vectors.h"

#include <cstdio>

namespace Larkspur::Engine {

Vector2 Vector2::Normalized() const {
    const float length = Length();
    return length > 0 ? *this / length : *this;
}

Vector2 Vector2::Rotated(float degrees) const {
    const float sine = std::sin(degrees * DegreesToRadians), cosine = std::cos(degrees * DegreesToRadians);
    return {x * cosine - y * sine, x * sine + y * cosine};
}

Vector3 Vector3::Normalized() const {
    const float length = Length();
    return length > 0 ? *this / length : *this;
}

bool Colour::TryParse(std::string_view text, Colour& colour) {
    // Every failure returns before `colour` is written, so the caller's value survives it.
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
    std::uint32_t value = 0;
    for (const char digit : text.substr(1)) {
        const auto place = std::string_view("0123456789ABCDEFabcdef").find(digit);
        if (place == std::string_view::npos) return false;
        // Small letters stand at 16 to 21: 'a' is found at 16 and counts as 10.
        value = value * 16 + static_cast<std::uint32_t>(place < 16 ? place : place - 6);
    }
    // Six digits mean opaque; FF8000 becomes FF8000FF, so the same shifts serve both lengths.
    if (text.size() == 7) value = value << 8 | 0xFF;
    const auto channel = [value](int shift) { return static_cast<float>(value >> shift & 0xFF) / 255; };
    colour = {channel(24), channel(16), channel(8), channel(0)};
    return true;
}

std::string Colour::ToText() const {
    const auto channel = [](float value) { return static_cast<unsigned>(std::lround(Clamp01(value) * 255)); };
    char text[10];
    std::snprintf(text, sizeof text, "#%02X%02X%02X%02X", channel(r), channel(g), channel(b), channel(a));
    // Only an alpha of exactly 1 is dropped: 0.999 rounds to FF too, but keeps its digits.
    return a == 1 ? std::string(text, 7) : text;
}

Quaternion Quaternion::AboutZ(float degrees) {
    // A quaternion holds half the angle: 90 degrees give a sine and cosine of 45.
    const float half = degrees * DegreesToRadians / 2;
    return {0, 0, std::sin(half), std::cos(half)};
}

Quaternion Quaternion::FromEuler(Vector3 degrees) {
    const Vector3 half = degrees * (DegreesToRadians / 2);
    const Quaternion aboutX{std::sin(half.x), 0, 0, std::cos(half.x)}, aboutY{0, std::sin(half.y), 0, std::cos(half.y)};
    return aboutY * aboutX * AboutZ(degrees.z);
}

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(x * x + y * y + z * z + w * w);
    return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

Matrix Matrix::Inverse() const {
    const float determinant = Dot(right, Cross(up, forward));
    if (determinant == 0) return {{}, {}, {}, {}};  // something is flat: everything maps to the origin
    // These are the rows of the inverse, so the next line spreads them over its columns. A `right`
    // of length 2 gives an `a` of length 0.5 if the axes are perpendicular.
    const Vector3 a = Cross(up, forward) / determinant, b = Cross(forward, right) / determinant, c = Cross(right, up) / determinant;
    Matrix inverse{{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {}};
    // Needs the finished axes, and makes the old origin map to zero.
    inverse.origin = -inverse.Direction(origin);
    return inverse;
}

}  // namespace Larkspur::Engine
