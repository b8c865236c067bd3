#pragma once

#include "libs/l10n/syntax/Arguments.h"

namespace l10n {

// Knows which form of a counted word each language takes for a number.
struct QuantRulesProvider {
  // A form that isn't given repeats the one before it, and fractions take the second. A number beyond 32 bits
  // raises an OverflowError.
  static std::string QuantWordCommon(const FunctionArgs& args, size_t valueIdx = 0, size_t firstArgIndex = 1);
};

}  // namespace l10n
