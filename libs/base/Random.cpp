/*
 * Derives bounded numbers from a 64-bit Mersenne Twister and keeps the one shared generator in a
 * resettable singleton.
 */
#include "libs/base/Random.h"

#include <algorithm>
#include <cmath>

#include "libs/base/ResettableSingleton.h"

namespace base {
namespace {

struct SharedRandom {
  Random random{std::random_device{}() | uint64_t(std::random_device{}()) << 32};
};

}  // namespace

int32_t Random::Range(int32_t min, int32_t max) {
  if (max <= min) return min;
  // Subtracting as doubles avoids the overflow that a wide int32_t span would cause.
  return int32_t(min + int64_t(Unit() * (double(max) - double(min))));
}

float Random::Range(float min, float max) {
  // Dividing by 2^53 - 1 lets `unit` reach 1, so `max` is possible.
  double unit = double(Bits() >> 11) / double((uint64_t(1) << 53) - 1);
  return std::clamp(float(min + (double(max) - min) * unit), std::min(min, max), std::max(min, max));
}

double Random::Unit() { return double(Bits() >> 11) / double(uint64_t(1) << 53); }

Random& Chance() { return ResettableSingleton<SharedRandom>().random; }

}  // namespace base
