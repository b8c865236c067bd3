/*
 * Does the longer arithmetic for vectors, rotations, colours and matrices, and reads and writes
 * such values as JSON. Angles enter and leave as degrees and are radians only inside the
 * functions. Vector normalized() returns zero for input too short to have a direction, and
 * FromAxis and Looking test for that. Matrix products, inverses and the rotation Slerp are
 * converted to glm and back. In files a rotation is three angles, so the codecs at the end pass it
 * through FromEuler and euler().
 */
#include "engine/Math.h"

#include <algorithm>
#include <glm/gtc/quaternion.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <limits>
#include <numbers>

#include "libs/base/Random.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// Degrees per radian: multiply to get degrees, divide to get radians.
constexpr float degrees = 180 / std::numbers::pi_v<float>;

// The glm constructor takes w first, while Quaternion stores it last.
glm::quat ToGlm(const Quaternion& q) { return {q.w, q.x, q.y, q.z}; }
Quaternion FromGlm(const glm::quat& q) { return {q.x, q.y, q.z, q.w}; }
glm::mat4 ToGlm(const Matrix& m) { return glm::make_mat4(m.columns.data()); }
Matrix FromGlm(const glm::mat4& m) {
  Matrix result;
  std::copy_n(glm::value_ptr(m), 16, result.columns.begin());
  return result;
}

// Rounding can push a cosine just past 1, where acos would return NaN.
float AngleOf(float cosine) { return std::acos(std::clamp(cosine, -1.0f, 1.0f)) * degrees; }

}  // namespace

// ---- vectors

Vector2 Vector2::normalized() const {
  float size = length();
  return size > 1e-5f ? *this / size : Vector2();
}

Vector3 Vector3::normalized() const {
  float size = length();
  return size > 1e-5f ? *this / size : Vector3();
}

// Equal means less than 1e-5 apart. Colours compare through this too, and one step of 1/255 still
// counts as different.
bool Vector4::operator==(const Vector4& b) const {
  float dx = x - b.x, dy = y - b.y, dz = z - b.z, dw = w - b.w;
  return dx * dx + dy * dy + dz * dz + dw * dw < 1e-10f;
}

Vector3 Cross(const Vector3& a, const Vector3& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

float AngleBetween(const Vector3& a, const Vector3& b) {
  float sizes = std::sqrt(a.squaredLength() * b.squaredLength());
  return sizes < 1e-15f ? 0 : AngleOf(Dot(a, b) / sizes);
}

Vector2 RandomInDisc() {
  // Draws from the square around the disc until a point falls inside. With even draws about 79 of
  // 100 do, and the points don't crowd the centre.
  for (;;) {
    Vector2 point{Chance().Range(-1.0f, 1.0f), Chance().Range(-1.0f, 1.0f)};
    if (point.squaredLength() <= 1) return point;
  }
}

Vector3 MoveTowards(const Vector3& from, const Vector3& to, float step) {
  Vector3 way = to - from;
  float length = way.length();
  // The test for 0 matters when `step` is negative: it prevents a division by zero if both points
  // are the same.
  return length <= step || length == 0 ? to : from + way * (step / length);
}

// Halfway from (2, 0, 0) to (0, 4, 0) the result points 45 degrees between them and has length 3.
Vector3 Slerp(const Vector3& a, const Vector3& b, float t) {
  float lengthA = a.length(), lengthB = b.length();
  if (lengthA < 1e-5f || lengthB < 1e-5f) return Lerp(a, b, t);
  Vector3 from = a / lengthA, to = b / lengthB;
  float angle = AngleOf(Dot(from, to));
  // Nearly parallel directions give a cross product too short to serve as an axis.
  if (angle < 0.01f) return Lerp(a, b, t);
  Vector3 axis = Cross(from, to);
  // For opposite directions any perpendicular axis will do.
  if (axis.squaredLength() < 1e-10f)
    axis = Cross(from, std::abs(from.y) < 0.9f ? Vector3::Up() : Vector3::Right());
  return Quaternion::FromAxis(axis, angle * t) * from * Lerp(lengthA, lengthB, t);
}

// ---- rotations

Quaternion Quaternion::FromAxis(const Vector3& axis, float angle) {
  Vector3 unit = axis.normalized();
  float half = angle / degrees / 2, sine = std::sin(half);
  // Without an axis there is no turn, so the result is the identity.
  if (unit.squaredLength() == 0) return {};
  return {unit.x * sine, unit.y * sine, unit.z * sine, std::cos(half)};
}

Quaternion Quaternion::FromEuler(const Vector3& angles) {
  return FromAxis(Vector3::Up(), angles.y) * FromAxis(Vector3::Right(), angles.x) *
         FromAxis(Vector3::Forward(), angles.z);
}

// Reads the angles off the turned axes. The x angle comes from asin and lies within 90 degrees of
// 0, so other angles may come back than went in: (100, 0, 0) returns as (80, 180, 180), the same
// rotation.
Vector3 Quaternion::euler() const {
  Vector3 forward = *this * Vector3::Forward(), right = *this * Vector3::Right(), up = *this * Vector3::Up();
  float sineX = std::clamp(-forward.y, -1.0f, 1.0f);
  Vector3 angles;
  angles.x = std::asin(sineX) * degrees;
  if (std::abs(sineX) < 0.99999f) {
    angles.y = std::atan2(forward.x, forward.z) * degrees;
    angles.z = std::atan2(right.y, up.y) * degrees;
  } else {  // looking straight up or down, y and z turn about the same axis
    // Only the combined turn can be known here, so z stays 0 and y takes all of it.
    angles.y = std::atan2(-right.z, right.x) * degrees;
  }
  return {Repeat(angles.x, 360), Repeat(angles.y, 360), Repeat(angles.z, 360)};
}

Quaternion Quaternion::FromTo(const Vector3& from, const Vector3& to) {
  Vector3 a = from.normalized(), b = to.normalized();
  float cosine = Dot(a, b);
  // For opposite directions both the cross product and 1 + cosine vanish, so a perpendicular axis
  // has to be chosen.
  if (cosine < -0.99999f)
    return FromAxis(Cross(a, std::abs(a.x) < 0.9f ? Vector3::Right() : Vector3::Up()), 180);
  Vector3 axis = Cross(a, b);
  // Adding 1 to the cosine halves the angle once normalized: for perpendicular directions, axis
  // length 1 and w = 1 become 0.707 each, a turn of 90 degrees. If a direction is zero, only w = 1
  // is left, the identity.
  return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.normalized();
}

Quaternion Quaternion::Looking(const Vector3& forward, const Vector3& up) {
  Vector3 z = forward.normalized();
  if (z.squaredLength() == 0) return {};
  Vector3 x = Cross(up, z).normalized();
  // `forward` runs along `up`, so no side direction follows from them.
  if (x.squaredLength() == 0) return FromTo(Vector3::Forward(), z);
  // Computed anew because `up` needn't be perpendicular to `forward`.
  Vector3 y = Cross(z, x);
  return FromGlm(glm::quat_cast(glm::mat3(x.x, x.y, x.z, y.x, y.y, y.z, z.x, z.y, z.z)));
}

Quaternion Quaternion::normalized() const {
  float length = std::sqrt(Dot(*this, *this));
  return length < 1e-15f ? Quaternion() : Quaternion{x / length, y / length, z / length, w / length};
}

Quaternion Quaternion::operator*(const Quaternion& b) const {
  return {w * b.x + x * b.w + y * b.z - z * b.y, w * b.y + y * b.w + z * b.x - x * b.z,
          w * b.z + z * b.w + x * b.y - y * b.x, w * b.w - x * b.x - y * b.y - z * b.z};
}

// Gives q * v * inverse with fewer multiplications, which holds only for a quaternion of length 1.
Vector3 Quaternion::operator*(const Vector3& v) const {
  Vector3 axis(x, y, z), side = Cross(axis, v) * 2;
  return v + side * w + Cross(axis, side);
}

// The dot product is the cosine of half the angle between unit quaternions, so turns less than
// about 0.16 degrees apart count as equal.
bool Quaternion::operator==(const Quaternion& b) const { return std::abs(Dot(*this, b)) > 1 - 1e-6f; }

float AngleBetween(const Quaternion& a, const Quaternion& b) {
  return a == b ? 0 : 2 * AngleOf(std::min(std::abs(Dot(a, b)), 1.0f));
}

Quaternion Lerp(const Quaternion& a, const Quaternion& b, float t) {
  // q and -q are the same turn; flipping the sign picks the one nearer to `a`, or the blend would
  // go the long way round.
  float sign = Dot(a, b) < 0 ? -1 : 1;
  return Quaternion{Lerp(a.x, b.x * sign, t), Lerp(a.y, b.y * sign, t), Lerp(a.z, b.z * sign, t),
                    Lerp(a.w, b.w * sign, t)}
      .normalized();
}

Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t) {
  return FromGlm(glm::slerp(ToGlm(a), ToGlm(b), t));
}

// ---- colours

std::optional<Color> Color::Parse(std::string_view text) {
  if (text.starts_with('#')) text.remove_prefix(1);
  if (text.size() != 6 && text.size() != 8) return std::nullopt;
  float parts[4] = {0, 0, 0, 1};
  for (size_t i = 0; i < text.size(); ++i) {
    size_t digit =
        std::string_view("0123456789abcdef").find(char(std::tolower(static_cast<unsigned char>(text[i]))));
    if (digit == std::string_view::npos) return std::nullopt;
    float& part = parts[i / 2];
    // The first digit of a pair waits as a multiple of 16 until the second completes it: "80"
    // gives 8 * 16 = 128, then (128 + 0) / 255 = 0.502. With six digits alpha keeps its 1.
    part = i % 2 == 0 ? float(digit) * 16 : (part + float(digit)) / 255;
  }
  return Color{parts[0], parts[1], parts[2], parts[3]};
}

std::string Color::ToHex() const {
  // Clamping keeps each part to two digits, and rounding makes a parsed colour return to the same
  // digits.
  auto byte = [](float part) { return int32_t(std::lround(Clamp01(part) * 255)); };
  return Format("{0:X2}{1:X2}{2:X2}{3:X2}", byte(r), byte(g), byte(b), byte(a));
}

bool Color::operator==(const Color& c) const { return Vector4{r, g, b, a} == Vector4{c.r, c.g, c.b, c.a}; }

// ---- matrices

Matrix Matrix::Placing(const Vector3& position, const Quaternion& q, const Vector3& scale) {
  // The columns are the turned axes, each stretched by its scale, and then the position. So
  // scaling comes first, then turning, then moving.
  Vector3 x = q * Vector3::Right() * scale.x, y = q * Vector3::Up() * scale.y,
          z = q * Vector3::Forward() * scale.z;
  return {{x.x, x.y, x.z, 0, y.x, y.y, y.z, 0, z.x, z.y, z.z, 0, position.x, position.y, position.z, 1}};
}

Matrix Matrix::operator*(const Matrix& b) const { return FromGlm(ToGlm(*this) * ToGlm(b)); }

Vector4 Matrix::operator*(const Vector4& v) const {
  auto row = [&](int i) {
    return (*this)(i, 0) * v.x + (*this)(i, 1) * v.y + (*this)(i, 2) * v.z + (*this)(i, 3) * v.w;
  };
  return {row(0), row(1), row(2), row(3)};
}

Vector3 Matrix::Direction(const Vector3& v) const {
  const auto& m = columns;
  return {m[0] * v.x + m[4] * v.y + m[8] * v.z, m[1] * v.x + m[5] * v.y + m[9] * v.z,
          m[2] * v.x + m[6] * v.y + m[10] * v.z};
}

// Doesn't divide by w, so it suits matrices whose last row is 0, 0, 0, 1. For a projection,
// multiply by a Vector4 instead.
Vector3 Matrix::Point(const Vector3& p) const {
  return Direction(p) + Vector3(columns[12], columns[13], columns[14]);
}

Matrix Matrix::Inverse() const {
  glm::mat4 matrix = ToGlm(*this);
  // A scale of 0 along one axis, for example, leaves nothing to invert.
  return FromGlm(glm::determinant(matrix) == 0 ? glm::mat4(0) : glm::inverse(matrix));
}

// ---- numbers

bool Approximately(float a, float b) {
  constexpr float smallest = std::numeric_limits<float>::denorm_min();
  // The tolerance grows with the numbers: 1000000 and 1000000.5 are equal. The tiny second term
  // lets 0 equal 0, as the comparison is strict.
  return std::abs(a - b) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * smallest);
}

float Repeat(float value, float length) {
  float rest = value - std::floor(value / length) * length;
  // Adding `length` to a tiny negative value can round up to `length` itself, which must become 0.
  // Otherwise -30 with length 360 gives 330.
  return rest < 0 || rest >= length ? 0 : rest;
}

float DeltaAngle(float from, float to) {
  // From 350 to 10, Repeat(-340) is 20; the way back is 340, which becomes -20.
  float turn = Repeat(to - from, 360);
  return turn > 180 ? turn - 360 : turn;
}

Rect Rect::Overlap(const Rect& b) const {
  Vector2 low{std::max(x, b.x), std::max(y, b.y)},
      high{std::min(xMax(), b.xMax()), std::min(yMax(), b.yMax())};
  // Raising `high` to at least `low` keeps the size from going negative when the rectangles are
  // apart.
  return Between(low, {std::max(low.x, high.x), std::max(low.y, high.y)});
}

}  // namespace engine

// ---- values in files

namespace base::detail {
namespace {

using namespace engine;

// How many numbers describe a T in a file.
template <class T>
constexpr size_t countOf = sizeof(T) / sizeof(float);
// How many numbers a file must give: a Color's alpha and a Vector3's z may be missing.
template <class T>
constexpr size_t minCountOf =
    std::is_same_v<T, Color> || std::is_same_v<T, Vector3> ? countOf<T> - 1 : countOf<T>;
// Four floats in memory, but three angles in a file.
template <>
constexpr size_t countOf<Quaternion> = 3;

template <class T>
void ReadNumbers(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  // These defaults fill what a list may omit: z becomes 0 and alpha 1.
  float numbers[4] = {0, 0, 0, 1};
  JsonKind kind = in.Peek();
  if (std::is_same_v<T, Color> && kind == JsonKind::text) {
    std::optional<Color> color = Color::Parse(in.ReadText());
    // Fail must not return, since the next line reads the colour. The same goes for the check in
    // the loop, which protects the array's end.
    if (!color) in.Fail("a colour is \"#RRGGBB\", \"#RRGGBBAA\" or a list of numbers");
    std::memcpy(value, &*color, sizeof(Color));
    return;
  }
  if (kind == JsonKind::whole || kind == JsonKind::real) {
    // Alpha is included: 0.5 for a Color means [0.5, 0.5, 0.5, 0.5].
    std::fill_n(numbers, countOf<T>, float(in.ReadReal()));
  } else {
    size_t count = 0;
    for (in.BeginArray(); in.NextItem(); ++count) {
      if (count == countOf<T>) in.Fail("too many numbers: " + std::to_string(countOf<T>) + " are enough");
      numbers[count] = float(in.ReadReal());
    }
    if (count < minCountOf<T>) in.Fail("too few numbers: it takes " + std::to_string(countOf<T>));
  }
  // The other types consist only of floats in the order of the file, so the array can be copied
  // straight over them.
  if constexpr (std::is_same_v<T, Quaternion>)
    *static_cast<Quaternion*>(value) = Quaternion::FromEuler(numbers[0], numbers[1], numbers[2]);
  else
    std::memcpy(value, numbers, sizeof(T));
}

// Writes the full list even where reading would accept less, so z and alpha are there even at
// their defaults.
template <class T>
void WriteNumbers(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  float numbers[4];
  if constexpr (std::is_same_v<T, Quaternion>) {
    Vector3 euler = static_cast<const Quaternion*>(value)->euler();
    std::memcpy(numbers, &euler, sizeof euler);
  } else {
    std::memcpy(numbers, value, sizeof(T));
  }
  out.BeginArray();
  for (size_t i = 0; i < countOf<T>; ++i) out.Real(numbers[i]);
  out.EndArray();
}

template <class T>
void CopyNumbers(const Codec&, void* to, const void* from) {
  *static_cast<T*>(to) = *static_cast<const T*>(from);
}

}  // namespace

template <class T>
const Codec& NumbersCodec<T>::Get() {
  static constexpr Codec codec{.read = ReadNumbers<T>, .write = WriteNumbers<T>, .copy = CopyNumbers<T>};
  return codec;
}
// The body of Get is visible only in this file, so each type with a NumbersCodec needs its line
// here, or linking fails where its codec is used.
template struct NumbersCodec<Vector2>;
template struct NumbersCodec<Vector3>;
template struct NumbersCodec<Vector4>;
template struct NumbersCodec<Quaternion>;
template struct NumbersCodec<Color>;
template struct NumbersCodec<Rect>;

}  // namespace base::detail
