#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Makes a name of a file or an asset safe: such names come from servers, archives and other players, and must
// stay inside one root folder. Turns "dict\\a//b.json" into "dict/a/b.json", and returns none for names that
// would lead out ("..", absolute names, drive letters) or contain control characters. An empty name stands
// for the root itself.
std::optional<std::string> SafeName(std::string_view name);

}  // namespace engine
