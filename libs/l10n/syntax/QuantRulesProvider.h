#pragma once

#include "libs/l10n/syntax/Arguments.h"

namespace l10n {

// Chooses the form of a counted word that fits a number, such as "apple" or "apples".
struct QuantRulesProvider {
  // The operand `valueIdx` is the number, those from `firstArgIndex` on are the word's forms: "apple",
  // "apples". If the needed form is missing, the last one is used. Fractions take the second form, if the
  // language has one. A number beyond 32 bits raises an OverflowError.
  static std::string QuantWordCommon(const FunctionArgs& args, size_t valueIdx = 0, size_t firstArgIndex = 1);
};

}  // namespace l10n
