#pragma once

#include "libs/base/Records.h"

namespace commands {

// A whole number that is written to JSON as {"s": "12"}, and 0 as null. "12" and 12 can be read, too. A text
// that isn't a number is read as 0.
struct LongAsText {
  int64_t number = 0;
  LongAsText(int64_t number = 0) : number(number) {}
  operator int64_t() const { return number; }

  static const Codec codec, mapCodec;
};

}  // namespace commands

template <>
struct base::detail::CodecFor<commands::LongAsText> {
  static const Codec& Get() { return commands::LongAsText::codec; }
};
// In a map, 0 is written as {"s": "0"}, elsewhere as null.
template <>
struct base::detail::CodecFor<base::OrderedMap<std::string, commands::LongAsText>> {
  static const Codec& Get() { return commands::LongAsText::mapCodec; }
};
