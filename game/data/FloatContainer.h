#pragma once

#include "libs/base/Records.h"

namespace data {

// A number with decimals as the data files write it, in whole numbers: 15, or {"value": 15, "delimiter": 10}
// for 1.5.
//
//   double price = template.hard_skip_price * seconds;
struct FloatContainer {
  int32_t number = 0;
  int32_t delimiter = 0;  // 0: the one that all data shares
  FIELDS(As("value", number), delimiter)

  double value() const;
  operator double() const { return value(); }

  // The data's settings tell it when they are read.
  static void SetGlobalDelimiter(int32_t delimiter);

  static const Codec codec;
};

}  // namespace data

template <>
struct base::detail::CodecFor<data::FloatContainer> {
  static const Codec& Get() { return data::FloatContainer::codec; }
};
