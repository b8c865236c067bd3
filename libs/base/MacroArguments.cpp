/*
 * Cuts the text at its top-level commas in one pass and returns views into it, so the text must
 * outlive them.
 */
#include "libs/base/MacroArguments.h"

#include "libs/base/Text.h"

namespace base {

std::vector<std::string_view> MacroArguments(std::string_view text) {
  std::vector<std::string_view> arguments;
  int depth = 0;
  bool quoted = false;
  size_t begin = 0;
  for (size_t i = 0; i <= text.size(); ++i) {
    // The comma added past the end closes the last argument: `a, f(b, c)` gives `a` and `f(b, c)`.
    char c = i < text.size() ? text[i] : ',';
    if (c == '"') quoted = !quoted;
    if (c == '(') ++depth;
    if (c == ')') --depth;
    if (c != ',' || depth > 0 || (quoted && i < text.size())) continue;
    std::string_view argument = Trim(text.substr(begin, i - begin));
    begin = i + 1;
    if (!argument.empty()) arguments.push_back(argument);
  }
  return arguments;
}

}  // namespace base
