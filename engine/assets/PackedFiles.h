#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Finds one of the files that are packaged with the program, in assets/resources/. `name` has no extension:
// each of the `endings`, such as ".wav", is added to it in turn. Returns the full path of the first file that
// exists, or none if there is no such file in the folder.
std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings);

}  // namespace engine
