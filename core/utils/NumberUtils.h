#pragma once

#include <bit>
#include <cstdint>

#include "engine/Math.h"
#include "libs/base/Numbers.h"

namespace core {

// ---- comparing with a tolerance of one millionth

constexpr double DoubleEps = 1e-6;
constexpr float FloatEps = 1e-6f;

inline bool IsNearlyEquals(double value, double another) { return std::abs(value - another) < DoubleEps; }
inline bool IsNearlyEquals(float value, float another) { return std::abs(value - another) < FloatEps; }
// Whether two points are at most about a thousandth apart.
inline bool IsNearlyEquals(const Vector3& value, const Vector3& another) {
  return (value - another).squaredLength() < FloatEps;
}
template <class T>
bool IsNearlyZero(T value) {
  return IsNearlyEquals(value, T(0));
}

// ---- whole numbers

// Rounds halves to the even number. Raises an OverflowError if the result doesn't fit.
int32_t RoundFloat(float value);
// Rounds halves away from zero. If the result is too large or too small for its type, returns the type's
// lowest number. Displayed prices and counts rely on this.
int32_t RoundAwayFromZeroToInt(double num);
int64_t RoundAwayFromZeroToLong(double num);

// FloorFloat and RoundNearestToZeroToInt both remove the fraction: 1.7 becomes 1, and -1.7 becomes -1.
inline int32_t FloorFloat(float value) { return ToInt32(value); }
inline int32_t RoundNearestToZeroToInt(float num) { return ToInt32(num); }
// Returns 0 for numbers below 1.
inline int32_t CountSetBits(int32_t n) { return n > 0 ? std::popcount(uint32_t(n)) : 0; }
template <class Flags>
constexpr bool CheckFlag(Flags flagValue, Flags flagToCheck) {
  return (int32_t(flagValue) & int32_t(flagToCheck)) == int32_t(flagToCheck);
}

// FloatToPercent(0.53f) is 53. FloatToPercentFloor(0.53f) is 52, because 0.53f is slightly less than 0.53.
inline int32_t FloatToPercent(float value) { return RoundFloat(value * 100); }
inline int32_t FloatToPercentFloor(float value) { return ToInt32(value * 100); }
inline double ToDoublePercent(int32_t value) { return value / 100.0; }

// ---- angles, in degrees

// The angle (0 to 180) between two directions that differ by less than 360.
float CalculateMinAngle0_180(float angle1, float angle2);
// Removes full turns, and makes angles above 180 negative: 190 and 550 become -170, but -190 stays.
float WrapAngle(float angle);
// Makes negative angles positive: -90 becomes 270. Doesn't change others.
float UnwrapAngle(float angle);

}  // namespace core
