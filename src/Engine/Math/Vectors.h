/*
 * Small value types for geometry and colour, with the arithmetic for them written inline.
 * Operators take their operands by value or const reference and return new values, so there is no
 * shared state and no order of calls to keep. A pose goes from a position, a Quaternion and a
 * scale through Matrix::FromParts into a Matrix, which then maps points and directions by plain
 * weighted sums of its columns. Matrices chain with *, and so do quaternions; in both the right
 * operand acts first. Angles are turned into radians or back at the trigonometric calls, by the
 * two constants below.
 */
#pragma once
// Points, directions, sizes, rectangles, colours and rotations. +x right, +y up, +z into the screen; angles are degrees,
// positive counter-clockwise.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <string>
#include <string_view>

namespace Larkspur::Engine {

constexpr float DegreesToRadians = std::numbers::pi_v<float> / 180;
constexpr float RadiansToDegrees = 180 / std::numbers::pi_v<float>;

struct Vector2 {
    float x = 0, y = 0;

    friend constexpr bool operator==(Vector2, Vector2) = default;
    friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator-(Vector2 a) { return {-a.x, -a.y}; }
    friend constexpr Vector2 operator*(Vector2 a, float k) { return {a.x * k, a.y * k}; }
    friend constexpr Vector2 operator*(float k, Vector2 a) { return a * k; }
    // Component by component, not a dot product: (2, 3) * (4, 5) is (8, 15).
    friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    friend constexpr Vector2 operator/(Vector2 a, float k) { return {a.x / k, a.y / k}; }
    constexpr Vector2& operator+=(Vector2 b) { return *this = *this + b; }
    constexpr Vector2& operator-=(Vector2 b) { return *this = *this - b; }
    constexpr Vector2& operator*=(float k) { return *this = *this * k; }
    // std::hypot keeps the squares from overflowing or vanishing on the way, which a plain root of
    // x * x + y * y would not.
    float Length() const { return std::hypot(x, y); }
    /// The direction with length 1; (0, 0) stays.
    Vector2 Normalized() const;
    Vector2 Rotated(float degrees) const;
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    // Not explicit, so a Vector2 passes wherever a Vector3 is expected and gets z = 0. The way
    // back loses z and has to be asked for with XY().
    constexpr Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr Vector2 XY() const { return {x, y}; }

    friend constexpr bool operator==(Vector3, Vector3) = default;
    friend constexpr Vector3 operator+(Vector3 a, Vector3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend constexpr Vector3 operator-(Vector3 a, Vector3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend constexpr Vector3 operator-(Vector3 a) { return {-a.x, -a.y, -a.z}; }
    friend constexpr Vector3 operator*(Vector3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
    friend constexpr Vector3 operator*(float k, Vector3 a) { return a * k; }
    friend constexpr Vector3 operator*(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend constexpr Vector3 operator/(Vector3 a, float k) { return {a.x / k, a.y / k, a.z / k}; }
    constexpr Vector3& operator+=(Vector3 b) { return *this = *this + b; }
    constexpr Vector3& operator-=(Vector3 b) { return *this = *this - b; }
    float Length() const { return std::hypot(x, y, z); }
    Vector3 Normalized() const;
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
// Twice the signed area of the triangle (0, 0), a, b: positive when b lies counter-clockwise of a,
// 0 when both are on one line. (1, 0) and (0, 1) give 1; swapped, they give -1.
constexpr float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }
// The order matters, as swapping the operands flips the result. Right with up gives forward: (1,
// 0, 0) and (0, 1, 0) make (0, 0, 1).
constexpr Vector3 Cross(Vector3 a, Vector3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
// The share is not clamped: from 10 to 20 a share of 1.5 gives 25. Callers that must stay between
// the ends clamp it first.
template <class T>
constexpr T Lerp(T from, T to, float share) { return from + (to - from) * share; }
constexpr float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }
/// The same angle between -180 and 180.
inline float WrapAngle(float degrees) { return std::remainder(degrees, 360.0f); }

/// x and y are the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
    friend constexpr bool operator==(Rect, Rect) = default;
    constexpr Vector2 Centre() const { return {x + width / 2, y + height / 2}; }
    // All four edges count as inside, so a point on the border between two adjoining rectangles is
    // in both. A negative width or height contains nothing.
    constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x <= x + width && p.y >= y && p.y <= y + height; }
};

/// Red, green, blue and alpha from 0 to 1, not premultiplied. Authored as "#RRGGBB" or "#RRGGBBAA".
struct Colour {
    // The default is opaque white, which leaves another colour unchanged when multiplied with it.
    // The operators do not clamp, so sums and differences can leave the range from 0 to 1.
    float r = 1, g = 1, b = 1, a = 1;
    friend constexpr bool operator==(Colour, Colour) = default;
    friend constexpr Colour operator*(Colour c, Colour d) { return {c.r * d.r, c.g * d.g, c.b * d.b, c.a * d.a}; }
    friend constexpr Colour operator+(Colour c, Colour d) { return {c.r + d.r, c.g + d.g, c.b + d.b, c.a + d.a}; }
    friend constexpr Colour operator-(Colour c, Colour d) { return {c.r - d.r, c.g - d.g, c.b - d.b, c.a - d.a}; }
    // Alpha is scaled too; to change the brightness alone, put the old alpha back with WithAlpha.
    friend constexpr Colour operator*(Colour c, float k) { return {c.r * k, c.g * k, c.b * k, c.a * k}; }
    constexpr Colour WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    static bool TryParse(std::string_view text, Colour& colour);
    std::string ToText() const;
};

/// A rotation in space.
struct Quaternion {
    // The default is no rotation. For a turn by an angle, x, y and z are the axis times the sine
    // of half of it, and w is the cosine of that half.
    float x = 0, y = 0, z = 0, w = 1;

    friend constexpr bool operator==(Quaternion, Quaternion) = default;
    /// First b, then a.
    friend constexpr Quaternion operator*(Quaternion a, Quaternion b) {
        // Two quarter turns about z, each with z = w = 0.707, give z = 0.5 + 0.5 = 1 and w = 0.5 -
        // 0.5 = 0, which is a half turn.
        return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
                a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
    }
    // Turns v without building a matrix; holds for a quaternion of length 1. A quarter turn about
    // z takes (1, 0, 0) as follows: t is (0, 1.414, 0), t * w is (0, 1, 0), the last cross product
    // is (-1, 0, 0), and the sum is (0, 1, 0).
    friend Vector3 operator*(Quaternion q, Vector3 v) {
        const Vector3 axis{q.x, q.y, q.z};
        const Vector3 t = Cross(axis, v) * 2;
        return v + t * q.w + Cross(axis, t);
    }
    // Flipping the axis undoes the turn, but this is the inverse only at length 1; normalize other
    // quaternions first.
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    /// The turn about the z axis, between -180 and 180.
    float Angle() const { return WrapAngle(2 * std::atan2(z, w) * RadiansToDegrees); }
    static Quaternion AboutZ(float degrees);
    /// Turns about z, then x, then y.
    static Quaternion FromEuler(Vector3 degrees);
    /// A quaternion that is all zero, as records have it by default, means no rotation.
    Quaternion Normalized() const;
};

/// An affine map of space; columns are the images of the axes, the last one that of the origin.
struct Matrix {
    Vector3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, origin{};

    Vector3 Point(Vector3 p) const { return right * p.x + up * p.y + forward * p.z + origin; }
    // Leaves out the origin, since moving a space does not change directions in it. The scale in
    // the columns still counts, so the result need not have the length of d.
    Vector3 Direction(Vector3 d) const { return right * d.x + up * d.y + forward * d.z; }
    // The result maps by b first and then by a, so a parent's matrix goes on the left. The axes of
    // b go through Direction and its origin through Point, because only the origin is a place.
    friend Matrix operator*(const Matrix& a, const Matrix& b) {
        return {a.Direction(b.right), a.Direction(b.up), a.Direction(b.forward), a.Point(b.origin)};
    }
    Matrix Inverse() const;
    // Scales first, then turns, then moves. With scale (2, 1, 1), a quarter turn about z and
    // position (5, 0, 0), the point (1, 0, 0) becomes (2, 0, 0), then (0, 2, 0), then (5, 2, 0).
    static Matrix FromParts(Vector3 position, Quaternion rotation, Vector3 scale) {
        return {rotation * Vector3{scale.x, 0, 0}, rotation * Vector3{0, scale.y, 0}, rotation * Vector3{0, 0, scale.z}, position};
    }
};

}  // namespace Larkspur::Engine
