#pragma once

#include "libs/l10n/syntax/Arguments.h"

namespace l10n {

class IL10nManager;

// The functions that every manager has from the start:
//
//   [quant, _n, apple, apples]              3 apples; "_@" in a form is the place of the number
//   [quant_word, _n, apple, apples]         apples
//   [num_pretty, _n, ']                     1'234.5; by default groups are separated by commas
//   [quant_pretty, _n, ', apple, apples]    1'234 apples
//   [sex, _g, he, she]                      "she" if _g is 1, otherwise "he"
//   [if, _done, yes, no]
//   [l10n, key, dictionary]                 the text of another key, filled with the same values
struct StandardTagFunctions {
  static constexpr std::string_view ReplaceSymbol = "_@";

  static void Register(IL10nManager& manager);

  static std::string Quant(const FunctionArgs& args);
  static std::string QuantWord(const FunctionArgs& args);
  static std::string NumPretty(const FunctionArgs& args);
  static std::string QuantPretty(const FunctionArgs& args);
};

}  // namespace l10n
