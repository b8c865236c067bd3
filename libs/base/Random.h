#pragma once

#include <cstdint>
#include <random>
#include <span>

#include "libs/base/Namespaces.h"

namespace base {

// A generator of random numbers. Don't use it if the server must get the same result: use the random numbers
// that the server has sent.
class Random {
 public:
  explicit Random(uint64_t seed) : _engine(seed) {}

  // Whole numbers are less than `max`, or `min` if `max` isn't larger. Real numbers can also be `max`.
  int32_t Range(int32_t min, int32_t max);
  float Range(float min, float max);
  double Unit();  // from 0 to below 1
  uint64_t Bits() { return _engine(); }

  template <class T>
  void Shuffle(std::span<T> items) {
    for (size_t i = items.size(); i > 1; --i) std::swap(items[i - 1], items[size_t(Range(0, int32_t(i)))]);
  }

  void Seed(uint64_t seed) { _engine.seed(seed); }

 private:
  std::mt19937_64 _engine;
};

// The generator that all code shares: seeded at random, or by a test through Seed.
Random& Chance();

}  // namespace base
