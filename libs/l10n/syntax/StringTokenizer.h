#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Enums.h"

namespace l10n {

ENUM(TokenType, uint16_t, PlainText = 0, NamedArgument, FunctionCall, Concat)

// One step in evaluating a template. A call or a concatenation takes the last `ArgsCount` results as
// operands.
struct ParsedToken {
  TokenType Type = TokenType::PlainText;
  std::string Value;  // the text, or the name of the argument or function
  size_t ArgsCount = 0;

  bool operator==(const ParsedToken& other) const;
  std::string ToString() const;  // "[Func] 'quant' 3"
};

// Reads templates:
//
//   Hello [name]!                  an argument; also [_name], [$$name], and [1] by position
//   [quant, _n, apple, apples]     a function; its operands may contain tags
//   \[ \] \\ and, in a tag, \,     these signs as plain text
struct StringTokenizer {
  // The template's steps: operands come before their function. An invalid template raises a ParseException.
  static std::vector<ParsedToken> TokenizeString(std::string_view str);
};

}  // namespace l10n
