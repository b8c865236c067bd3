#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Checks the name of a file or an asset that comes from a server, an archive or another player. Turns
// "dict\a//b.json" into "dict/a/b.json". Returns none for unsafe names: those with "..", a drive letter or
// control characters, and absolute paths.
std::optional<std::string> SafeName(std::string_view name);

}  // namespace engine
