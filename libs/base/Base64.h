#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {

std::string ToBase64(std::string_view bytes);
// The variant for URLs: "-" and "_" in place of "+" and "/", and no padding.
std::string ToBase64Url(std::string_view bytes);
// Reads the usual variant and the one for URLs. Empty if the text is no Base64.
std::optional<std::string> FromBase64(std::string_view text);

}  // namespace base
