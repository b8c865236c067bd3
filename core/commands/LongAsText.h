#pragma once

#include "libs/base/Records.h"

namespace commands {

// A whole number that is written to JSON as an object with a text: 12 as {"s": "12"}, but 0 as null. It can
// also be read from "12" or 12. A text that isn't a number is read as 0.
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
// In a map, the number 0 is written as {"s": "0"}. Outside of maps, it is written as null.
template <>
struct base::detail::CodecFor<base::OrderedMap<std::string, commands::LongAsText>> {
  static const Codec& Get() { return commands::LongAsText::mapCodec; }
};
