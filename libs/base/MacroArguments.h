#pragma once

#include <string_view>
#include <vector>

namespace base {

// Takes apart what a macro has made of its arguments with #: at the commas outside of brackets and quotes.
// The arguments are trimmed, and empty ones left out.
std::vector<std::string_view> MacroArguments(std::string_view text);

}  // namespace base
