#pragma once

#include "libs/base/Records.h"

namespace commands {

// An amount that may grow large. It travels as {"s": "12"}, and 0 as null; "12" and 12 are read, too. A text
// that is no number reads as 0.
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
// In a map, 0 is written like any other number.
template <>
struct base::detail::CodecFor<base::OrderedMap<std::string, commands::LongAsText>> {
  static const Codec& Get() { return commands::LongAsText::mapCodec; }
};
