#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The files that the program brings along, in assets/resources/. Names are given without an ending; "\" and
// "/" mean the same, and no name leads out of the folder.

// The full path of the file with the first of these endings that exists; none when there is no such file.
std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings);

}  // namespace engine
