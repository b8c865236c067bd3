/*
 * Splits a name at both kinds of slash and joins the remaining parts with single forward slashes.
 */
#include "engine/device/SafeName.h"

#include "libs/base/Text.h"

namespace engine {

std::optional<std::string> SafeName(std::string_view name) {
  // As a signed char, the bytes of non-ASCII UTF-8 letters would be negative and count as control
  // characters.
  for (unsigned char letter : name)
    if (letter < ' ' || letter == 0x7f) return std::nullopt;
  bool absolute = name.starts_with('/') || name.starts_with('\\');
  bool drive = name.size() > 1 && name[1] == ':';
  if (absolute || drive) return std::nullopt;

  std::string safe;
  for (const std::string& part : Split(ReplaceAll(name, "\\", "/"), '/')) {
    if (part == "..") return std::nullopt;
    if (part.empty() || part == ".") continue;
    if (!safe.empty()) safe += '/';
    safe += part;
  }
  // An empty name or "." gives an empty string, not none.
  return safe;
}

}  // namespace engine
