#pragma once

#include <algorithm>

#include "libs/base/OrderedMap.h"
#include "libs/base/Random.h"

namespace economy {

// Draws a random key of a table, each as often as its weight says. For choices that the server doesn't make,
// too.
//
//   Behaviour next = WeightedRandomizer(weights).TakeOne();
template <class T>
class WeightedRandomizer {
 public:
  // The table isn't copied, and must outlive it.
  explicit WeightedRandomizer(const OrderedMap<T, int32_t>& weights [[clang::lifetimebound]])
      : _weights(weights) {}

  // Returns the last key when no key has any weight. An empty table raises an error.
  T TakeOne() const {
    if (_weights.empty()) throw InvalidOperationError("There is nothing to draw from");
    int64_t total = 0;
    for (const auto& [key, weight] : _weights) total += std::max(weight, 0);
    auto roll = int64_t(Chance().Unit() * double(total));
    for (const auto& [key, weight] : _weights)
      if ((roll -= std::max(weight, 0)) < 0) return key;
    return _weights.back().key;
  }

 private:
  const OrderedMap<T, int32_t>& _weights;
};

}  // namespace economy
