#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {

std::string ToBase64(std::string_view bytes);
// The variant for URLs: "-" and "_" in place of "+" and "/", and no padding.
std::string ToBase64Url(std::string_view bytes);
// Reads usual Base64 and the variant for URLs. Empty if the text is neither.
std::optional<std::string> FromBase64(std::string_view text);

}  // namespace base
