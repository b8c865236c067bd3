#pragma once

#include <algorithm>

#include "libs/base/OrderedMap.h"
#include "libs/base/Random.h"

namespace economy {

// Chooses a random key of a table. The table has a weight for each key: a key with twice the weight is chosen
// twice as often.
//
//   Behaviour next = WeightedRandomizer(weights).TakeOne();
template <class T>
class WeightedRandomizer {
 public:
  // The table isn't copied: it must exist as long as this object.
  explicit WeightedRandomizer(const OrderedMap<T, int32_t>& weights [[clang::lifetimebound]])
      : _weights(weights) {}

  // Returns the last key if all weights are 0. Throws if the table is empty.
  T TakeOne() const {
    if (_weights.empty()) throw InvalidOperationError("The table of weights is empty");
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
