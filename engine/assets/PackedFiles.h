#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Finds a file that is packaged with the program, in assets/resources/. `name` has no extension: each of the
// `endings`, such as ".wav", is tried in turn. Returns the full path of the first file that exists, or none.
std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings);

}  // namespace engine
