#pragma once

#include <string_view>
#include <vector>

namespace base {

// Splits a macro's arguments, which # has turned into text, at the commas outside of parentheses and quotes.
// Arguments are trimmed, and empty ones left out.
std::vector<std::string_view> MacroArguments(std::string_view text);

}  // namespace base
