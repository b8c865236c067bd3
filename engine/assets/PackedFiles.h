#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The files that the program brings along, in assets/resources/. Names are given without an ending; "\" and
// "/" mean the same, and no name leads out of the folder.

// Tries the endings in order. Returns the full path of the first file that exists, or none.
std::optional<std::string> FindPackedFile(std::string_view name, std::initializer_list<const char*> endings);

}  // namespace engine
