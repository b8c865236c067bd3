#pragma once

#include "libs/base/Records.h"

namespace data {

// A fixed-point number in the data files. 1.5 is written as {"value": 15, "delimiter": 10}, or just 15 if the
// global delimiter is 10.
//
//   double price = template.hard_skip_price * seconds;
struct FloatContainer {
  int32_t number = 0;
  int32_t delimiter = 0;  // the divisor; 0: the global one
  FIELDS(As("value", number), delimiter)

  double value() const;
  operator double() const { return value(); }

  // Sets the divisor for all numbers whose `delimiter` is 0.
  static void SetGlobalDelimiter(int32_t delimiter);

  static const Codec codec;
};

}  // namespace data

template <>
struct base::detail::CodecFor<data::FloatContainer> {
  static const Codec& Get() { return data::FloatContainer::codec; }
};
