#pragma once

#include <array>
#include <cmath>

#include "libs/base/Records.h"

// Vectors, rotations and colours. X points right, y up, z forward; angles are degrees, and a positive turn
// about y goes from z to x. In files vectors and colours are lists of numbers: [1, 2.5, 0].
namespace engine {

struct Vector2 {
  float x = 0, y = 0;

  Vector2 operator+(Vector2 b) const { return {x + b.x, y + b.y}; }
  Vector2 operator-(Vector2 b) const { return {x - b.x, y - b.y}; }
  Vector2 operator-() const { return {-x, -y}; }
  Vector2 operator*(float s) const { return {x * s, y * s}; }
  Vector2 operator*(Vector2 b) const { return {x * b.x, y * b.y}; }
  Vector2 operator/(float s) const { return {x / s, y / s}; }
  Vector2& operator+=(Vector2 b) { return *this = *this + b; }
  Vector2& operator-=(Vector2 b) { return *this = *this - b; }
  Vector2& operator*=(float s) { return *this = *this * s; }
  // Ignores tiny differences.
  bool operator==(Vector2 b) const { return (*this - b).squaredLength() < 1e-10f; }

  float squaredLength() const { return x * x + y * y; }
  float length() const { return std::sqrt(squaredLength()); }
  Vector2 normalized() const;  // zero when too short to have a direction
};

struct Vector3 {
  float x = 0, y = 0, z = 0;

  Vector3() = default;
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  Vector3(Vector2 v) : x(v.x), y(v.y) {}
  explicit operator Vector2() const { return {x, y}; }
  static constexpr Vector3 One() { return {1, 1, 1}; }
  static constexpr Vector3 Right() { return {1, 0, 0}; }
  static constexpr Vector3 Up() { return {0, 1, 0}; }
  static constexpr Vector3 Forward() { return {0, 0, 1}; }

  Vector3 operator+(const Vector3& b) const { return {x + b.x, y + b.y, z + b.z}; }
  Vector3 operator-(const Vector3& b) const { return {x - b.x, y - b.y, z - b.z}; }
  Vector3 operator-() const { return {-x, -y, -z}; }
  Vector3 operator*(float s) const { return {x * s, y * s, z * s}; }
  Vector3 operator*(const Vector3& b) const { return {x * b.x, y * b.y, z * b.z}; }
  Vector3 operator/(float s) const { return {x / s, y / s, z / s}; }
  Vector3& operator+=(const Vector3& b) { return *this = *this + b; }
  Vector3& operator-=(const Vector3& b) { return *this = *this - b; }
  Vector3& operator*=(float s) { return *this = *this * s; }
  bool operator==(const Vector3& b) const { return (*this - b).squaredLength() < 1e-10f; }

  float squaredLength() const { return x * x + y * y + z * z; }
  float length() const { return std::sqrt(squaredLength()); }
  Vector3 normalized() const;
};

struct Vector4 {
  float x = 0, y = 0, z = 0, w = 0;
  bool operator==(const Vector4& b) const;
};

inline Vector2 operator*(float s, Vector2 v) { return v * s; }
inline Vector3 operator*(float s, const Vector3& v) { return v * s; }

inline float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
inline float Dot(const Vector3& a, const Vector3& b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
Vector3 Cross(const Vector3& a, const Vector3& b);
inline float Distance(const Vector3& a, const Vector3& b) { return (a - b).length(); }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).length(); }
// In degrees, from 0 to 180.
float AngleBetween(const Vector3& a, const Vector3& b);
// A random point in the circle of radius 1 around the origin.
Vector2 RandomInDisc();
// Moves `from` towards `to` by the distance `step`, but never past `to`.
Vector3 MoveTowards(const Vector3& from, const Vector3& to, float step);
// Turns from the direction of `a` to that of `b` and blends their lengths. If one is zero, this is Lerp.
Vector3 Slerp(const Vector3& a, const Vector3& b, float t);

struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  // A turn about z, then about x, then about y.
  static Quaternion FromEuler(const Vector3& degrees);
  static Quaternion FromEuler(float x, float y, float z) { return FromEuler({x, y, z}); }
  static Quaternion FromAxis(const Vector3& axis, float degrees);
  // The shortest turn that takes one direction to the other.
  static Quaternion FromTo(const Vector3& from, const Vector3& to);
  // The rotation of something that looks along `forward`, with its top towards `up`.
  static Quaternion Looking(const Vector3& forward, const Vector3& up = Vector3::Up());

  // The three angles, each from 0 to below 360.
  Vector3 euler() const;
  Quaternion inverse() const { return {-x, -y, -z, w}; }
  Quaternion normalized() const;

  // Turns first by `b`, and then by this rotation.
  Quaternion operator*(const Quaternion& b) const;
  Vector3 operator*(const Vector3& v) const;
  // Whether both are the same turn: q and -q count as equal.
  bool operator==(const Quaternion& b) const;
};

inline float Dot(const Quaternion& a, const Quaternion& b) {
  return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}
// Degrees from one rotation to the other, 0 to 180.
float AngleBetween(const Quaternion& a, const Quaternion& b);
// Both turn from `a` to `b` the shortest way. `t` is from 0 to 1.
Quaternion Lerp(const Quaternion& a, const Quaternion& b, float t);
Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t);

struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  static constexpr Color White() { return {}; }
  static constexpr Color Black() { return {0, 0, 0, 1}; }
  static constexpr Color Clear() { return {0, 0, 0, 0}; }
  // Reads "FFF9EE" or "FFF9EE80", also after a "#"; returns none for other texts.
  static std::optional<Color> Parse(std::string_view text);
  std::string ToHex() const;  // "FFF9EEFF"

  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  Color operator*(const Color& c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
  Color operator*(float s) const { return {r * s, g * s, b * s, a * s}; }
  Color operator+(const Color& c) const { return {r + c.r, g + c.g, b + c.b, a + c.a}; }
  Color operator-(const Color& c) const { return {r - c.r, g - c.g, b - c.b, a - c.a}; }
  bool operator==(const Color& c) const;
};

// A rectangle: x and y are its lowest coordinates.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  static constexpr Rect Between(Vector2 min, Vector2 max) {
    return {min.x, min.y, max.x - min.x, max.y - min.y};
  }
  float xMax() const { return x + width; }
  float yMax() const { return y + height; }
  Vector2 min() const { return {x, y}; }
  Vector2 max() const { return {xMax(), yMax()}; }
  Vector2 size() const { return {width, height}; }
  Vector2 center() const { return {x + width / 2, y + height / 2}; }
  // The point at this part of the width and height: (0.5, 0.5) is the center.
  Vector2 At(Vector2 part) const { return {x + width * part.x, y + height * part.y}; }
  bool Contains(Vector2 p) const { return p.x >= x && p.y >= y && p.x < xMax() && p.y < yMax(); }
  // The area that both rectangles share; its width or height is 0 when they don't overlap.
  Rect Overlap(const Rect& b) const;
  bool operator==(const Rect& b) const = default;
};

// A 4x4 transformation. `a * b` applies b first.
struct Matrix {
  std::array<float, 16> columns{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};  // column by column

  static Matrix Placing(const Vector3& position, const Quaternion& rotation, const Vector3& scale);

  float& operator()(int row, int column) { return columns[size_t(column * 4 + row)]; }
  float operator()(int row, int column) const { return columns[size_t(column * 4 + row)]; }
  Matrix operator*(const Matrix& b) const;
  Vector4 operator*(const Vector4& v) const;
  Vector3 Point(const Vector3& p) const;      // moved, turned and scaled
  Vector3 Direction(const Vector3& v) const;  // turned and scaled
  Matrix Inverse() const;                     // all zero when there is none
};

// ---- numbers

template <class T>
T Lerp(const T& a, const T& b, float t) {
  return a + (b - a) * t;
}
inline float Clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }
// Whether the numbers are equal except for rounding.
bool Approximately(float a, float b);
// `value` modulo `length`, never negative.
float Repeat(float value, float length);
// The shortest way from one angle to the other: -180 to 180.
float DeltaAngle(float from, float to);

}  // namespace engine

namespace base::detail {
// In files, all types below are lists of numbers. A single number stands for all: 2 is [2, 2, 2].
template <class T>
struct NumbersCodec {
  static const Codec& Get();
};
template <>
struct CodecFor<engine::Vector2> : NumbersCodec<engine::Vector2> {};
template <>
struct CodecFor<engine::Vector3> : NumbersCodec<engine::Vector3> {};
template <>
struct CodecFor<engine::Vector4> : NumbersCodec<engine::Vector4> {};
// [x, y, width, height]
template <>
struct CodecFor<engine::Rect> : NumbersCodec<engine::Rect> {};
// [x, y, z]: Euler angles in degrees.
template <>
struct CodecFor<engine::Quaternion> : NumbersCodec<engine::Quaternion> {};
// [r, g, b] or [r, g, b, a], or a text: "#FFF9EE".
template <>
struct CodecFor<engine::Color> : NumbersCodec<engine::Color> {};
}  // namespace base::detail
