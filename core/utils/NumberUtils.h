#pragma once

#include <bit>
#include <cstdint>

#include "engine/Math.h"
#include "libs/base/Numbers.h"

namespace core {

// ---- nearly equal: up to a millionth apart

constexpr double DoubleEps = 1e-6;
constexpr float FloatEps = 1e-6f;

inline bool IsNearlyEquals(double value, double another) { return std::abs(value - another) < DoubleEps; }
inline bool IsNearlyEquals(float value, float another) { return std::abs(value - another) < FloatEps; }
// Whether the values differ by at most about a thousandth.
inline bool IsNearlyEquals(const Vector3& value, const Vector3& another) {
  return (value - another).squaredLength() < FloatEps;
}
template <class T>
bool IsNearlyZero(T value) {
  return IsNearlyEquals(value, T(0));
}

// ---- whole numbers

// Halves go to the even neighbour. What doesn't fit raises an OverflowError.
int32_t RoundFloat(float value);
// Halves go away from zero. What doesn't fit, infinity included, becomes the smallest number of the type:
// shown prices and counts rely on it.
int32_t RoundAwayFromZeroToInt(double num);
int64_t RoundAwayFromZeroToLong(double num);

// The fraction is cut off, also below zero.
inline int32_t FloorFloat(float value) { return ToInt32(value); }
inline int32_t RoundNearestToZeroToInt(float num) { return ToInt32(num); }
// 0 for numbers below 1.
inline int32_t CountSetBits(int32_t n) { return n > 0 ? std::popcount(uint32_t(n)) : 0; }
template <class Flags>
constexpr bool CheckFlag(Flags flagValue, Flags flagToCheck) {
  return (int32_t(flagValue) & int32_t(flagToCheck)) == int32_t(flagToCheck);
}

// 0.53 is 53 percent; computed in single precision, as the server's numbers are.
inline int32_t FloatToPercent(float value) { return RoundFloat(value * 100); }
inline int32_t FloatToPercentFloor(float value) { return ToInt32(value * 100); }
inline double ToDoublePercent(int32_t value) { return value / 100.0; }

// ---- angles, in degrees

// The smallest angle between two directions within one turn.
float CalculateMinAngle0_180(float angle1, float angle2);
// Positive angles come out between -180 and 180, negative ones between -360 and 0.
float WrapAngle(float angle);
// Negative angles come out between 0 and 360, others as they are.
float UnwrapAngle(float angle);

}  // namespace core
