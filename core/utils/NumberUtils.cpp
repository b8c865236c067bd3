/*
 * Rounds numbers to integers and brings angles in degrees into other ranges. RoundFloat raises an
 * error if the result doesn't fit, while the functions that round away from zero return the lowest
 * integer.
 */
#include "core/utils/NumberUtils.h"

#include <limits>

#include "libs/base/Errors.h"

namespace core {
namespace {

template <class T>
T RoundOrLowest(double num) {
  double rounded = RoundAwayFromZero(num);
  // A power of two, so it is exact as a double, unlike the largest int64_t. NaN fails both
  // comparisons and gives the lowest value.
  constexpr double end = -double(std::numeric_limits<T>::lowest());  // one more than the largest
  return rounded >= -end && rounded < end ? T(rounded) : std::numeric_limits<T>::lowest();
}

}  // namespace

int32_t RoundFloat(float value) {
  double rounded = RoundToEven(value);
  if (rounded != ToInt32(rounded)) throw OverflowError("The value doesn't fit 32 bits");
  return int32_t(rounded);
}

int32_t RoundAwayFromZeroToInt(double num) { return RoundOrLowest<int32_t>(num); }
int64_t RoundAwayFromZeroToLong(double num) { return RoundOrLowest<int64_t>(num); }

float CalculateMinAngle0_180(float angle1, float angle2) {
  float difference = std::abs(angle1 - angle2);
  return difference < 180 ? difference : 180 - std::fmod(difference, 180.0f);
}

float WrapAngle(float angle) {
  float rest = std::fmod(angle, 360.0f);
  return rest > 180 ? rest - 360 : rest;
}

// For example, -450 gives 360 - 90 = 270.
float UnwrapAngle(float angle) { return angle >= 0 ? angle : 360 - std::fmod(-angle, 360.0f); }

}  // namespace core
