#pragma once

#include <cstdint>

namespace base {

// Round to `digits` decimals. They differ in halves: RoundToEven turns 2.5 into 2, RoundAwayFromZero into 3.
double RoundToEven(double value, int digits = 0);
double RoundAwayFromZero(double value, int digits = 0);

// Turn real numbers into whole ones. The fraction is cut off, a value that is too large or too small becomes
// the nearest possible number, and NaN becomes 0. (A plain cast would be undefined there.)
int32_t ToInt32(double value);
int64_t ToInt64(double value);
uint32_t ToUint32(double value);
uint64_t ToUint64(double value);

// If the result doesn't fit, return the largest or the smallest number.
int64_t AddSaturating(int64_t a, int64_t b);
int64_t SubtractSaturating(int64_t a, int64_t b);

}  // namespace base
