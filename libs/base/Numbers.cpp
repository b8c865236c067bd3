/*
 * Rounds doubles by scaling them up and back, and clamps conversions and 64-bit sums or
 * differences to the type's range.
 */
#include "libs/base/Numbers.h"

#include <cmath>
#include <limits>

namespace base {
namespace {

template <class T>
T Cut(double value) {
  if (std::isnan(value)) return 0;
  // A double can't hold the largest 64-bit number, only the power of two just above it.
  constexpr double limit = 2.0 * double(std::numeric_limits<T>::max() / 2 + 1);
  // For int32_t the limit is 2 * 2^30 = 2^31, so 2147483647.5 passes and is cut to the maximum.
  if (value >= limit) return std::numeric_limits<T>::max();
  if (value <= double(std::numeric_limits<T>::min())) return std::numeric_limits<T>::min();
  return T(value);
}

template <class Round>
double RoundDigits(double value, int digits, Round round) {
  if (digits == 0) return round(value);
  double scale = std::pow(10.0, digits);
  double scaled = value * scale;
  // If scaling overflows, as for 1e300 with 10 digits, the value comes back unchanged.
  return std::isfinite(scaled) ? round(scaled) / scale : value;
}

}  // namespace

double RoundToEven(double value, int digits) {
  // On a tie, remainder measures from the even neighbour: 2.5 - 0.5 = 2, but 3.5 + 0.5 = 4.
  return RoundDigits(value, digits, [](double scaled) { return scaled - std::remainder(scaled, 1.0); });
}

double RoundAwayFromZero(double value, int digits) {
  return RoundDigits(value, digits, [](double scaled) { return std::round(scaled); });
}

int32_t ToInt32(double value) { return Cut<int32_t>(value); }
int64_t ToInt64(double value) { return Cut<int64_t>(value); }
uint32_t ToUint32(double value) { return Cut<uint32_t>(value); }
uint64_t ToUint64(double value) { return Cut<uint64_t>(value); }

int64_t AddSaturating(int64_t a, int64_t b) {
  int64_t sum = 0;
  if (!__builtin_add_overflow(a, b, &sum)) return sum;
  // Only operands of the same sign can overflow, so the sign of b tells the direction.
  return b > 0 ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}

int64_t SubtractSaturating(int64_t a, int64_t b) {
  int64_t difference;
  if (!__builtin_sub_overflow(a, b, &difference)) return difference;
  return b < 0 ? INT64_MAX : INT64_MIN;
}

}  // namespace base
